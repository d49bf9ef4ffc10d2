/*
 * Keeps only the id of the medal's config row and looks up model, levels, stars and cost through
 * it on each read, so one new id changes them all together.
 */
import { XunzhangModel } from '#net/models/XunzhangModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

/** The battlefield medal. */
export class XiuluoxunzhangData extends DataBase {
  cfgId = 0;

  override sendLoginReq(): void {
    XunzhangModel.ins().send1();
  }

  updateInfo(cfgId: number): void {
    this.cfgId = cfgId;
    this.sendNotif(613);
  }

  get Mollv(): number {
    return this.row?.model ?? 0;
  }

  get lv(): number {
    return this.row?.xunzhanglv ?? 0;
  }

  get jlv(): number {
    return this.row?.level ?? 0;
  }

  get xxnum(): number {
    return this.row?.star ?? 0;
  }

  get redHint(): boolean {
    return canStep(this.row?.cost);
  }

  /**
   * Without a row for the id, the numeric getters give 0.
   */
  private get row() {
    return cm.xiuluoxunzhang[this.cfgId];
  }
}
