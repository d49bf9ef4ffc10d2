import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { ShenmoModel } from '#net/models/ShenmoModel';
import { DataBase } from '../DataBase';

type Info = Reply<typeof ShenmoModel, 2>;
type Step = Reply<typeof ShenmoModel, 4>;

/** God-demon body tempering: levels by part of the body. */
export class ShenMoData extends DataBase {
  info?: Info;
  /** How the last step ended. */
  upInfo?: Step;

  setInfo(info: Info): void {
    this.info = info;
    this.sendNotif(660);
  }

  updateInfo(step: Step): void {
    this.upInfo = step;
    this.sendNotif(669);
  }

  getLevelByType(type: number): number | undefined {
    if (!this.info) return 0;
    return present(this.info.shenMoDuanTiBeanList).find((part) => part.type === type)?.level;
  }
}
