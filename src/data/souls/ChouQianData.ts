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

  /** A lot can be drawn, or has been and waits to be taken. */
  redHin(): boolean {
    const { surplusCount = 0, configId = 0 } = this.cfgData ?? {};
    return surplusCount > 0 || configId > 0;
  }
}
