import { present } from '#logic/lists';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { JiutianModel } from '#net/models/JiutianModel';
import { DataBase } from '../DataBase';

type Heavens<N extends keyof (typeof JiutianModel)['replies']> = Reply<typeof JiutianModel, N>;

/** The nine heavens: the player's points, the ranking and what lives there. */
export class JiuTianData extends DataBase {
  jiuTianInfo?: Heavens<5>;
  jiuTianMonsterInfo: NonNullable<Heavens<8>[number]>[] = [];
  /** The server second at which that was told: the times of bosses count from there. */
  monstersTold = 0;
  ranking: NonNullable<Heavens<6>[number]>[] = [];
  nvshenTime = 0;

  updateJiuTianInfoMsg(info: Heavens<5>): void {
    this.jiuTianInfo = info;
    this.sendNotif(447);
  }

  updateJiuTianMonsterInfoMsg(monsters: Heavens<8>): void {
    this.jiuTianMonsterInfo = present(monsters);
    this.monstersTold = Math.floor(serverNow() / 1000);
    this.sendNotif(448);
  }

  updateCommonRankingMsg(ranking: Heavens<6>): void {
    this.ranking = present(ranking);
    this.sendNotif(449);
  }

  updateNvShenTimeMsg(time: Heavens<7>): void {
    this.nvshenTime = time;
    this.sendNotif(450);
  }
}
