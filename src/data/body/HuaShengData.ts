/*
 * Keeps the current row id of `huasheng`, derives the level from it and announces updates with
 * 612.
 */
import { cm } from '#registry';
import { DataBase } from '../DataBase';

/** The level of transformation. */
export class HuaShengData extends DataBase {
  cfgId = 0;

  get lv(): number {
    return cm.huasheng[this.cfgId]?.level ?? 0;
  }

  updateInfo(cfgId: number): void {
    this.cfgId = cfgId;
    this.sendNotif(612);
  }
}
