import type { Reply } from '#net/defineModel';
import { FateModel } from '#net/models/FateModel';
import { DataBase } from '../DataBase';

/** The daily lots: the one drawn, and the draws and purchases left. */
export class ChouQianData extends DataBase {
  override readonly isForWindows = true;
  cfgData?: Reply<typeof FateModel, 7>;
  /** Draws go without their animation. */
  ChouQianPanTick = false;

  override sendLoginReq(): void {
    FateModel.ins().send1();
  }

  updateInfo(info: Reply<typeof FateModel, 7>): void {
    this.cfgData = info;
    this.sendNotif(629);
  }

  redHin(): boolean {
    return (this.cfgData?.surplusCount ?? 0) > 0;
  }
}
