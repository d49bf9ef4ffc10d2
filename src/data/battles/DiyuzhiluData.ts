import type { Reply } from '#net/defineModel';
import type { DiyuzhiluModel } from '#net/models/DiyuzhiluModel';
import type { WudichengjindiModel } from '#net/models/WudichengjindiModel';
import { DataBase } from '../DataBase';

/** The road to hell and the forbidden land: the own score, the rankings and what is left to kill. */
export class DiyuzhiluData extends DataBase {
  diyuzhiluInfo?: Reply<typeof DiyuzhiluModel, 4>;
  diyuzhiluRankInfo?: Reply<typeof DiyuzhiluModel, 6>;
  wudichengjindiInfo?: Reply<typeof WudichengjindiModel, 2>;

  updateDiyuzhiluInfo(info: Reply<typeof DiyuzhiluModel, 4>): void {
    this.diyuzhiluInfo = info;
    this.sendNotif(683);
  }

  updateDiyuzhiluRankInfo(ranks: Reply<typeof DiyuzhiluModel, 6>): void {
    this.diyuzhiluRankInfo = ranks;
    this.sendNotif(684);
  }

  updateWudichengjindiInfo(info: Reply<typeof WudichengjindiModel, 2>): void {
    this.wudichengjindiInfo = info;
    this.sendNotif(690);
  }
}
