import { ShenbingModel } from '#net/models/ShenbingModel';
import { DataBase } from '../DataBase';

/** The berserk privilege: 1 not opened, 2 opened; 0 while the server has told nothing. */
export class ShenbingData extends DataBase {
  override readonly isForWindows = true;
  tequanInfo = 0;

  override sendLoginReq(): void {
    ShenbingModel.ins().send10(0);
  }

  SetXinTequan(state: number): void {
    this.tequanInfo = state;
    this.sendNotif(593, state);
  }
}
