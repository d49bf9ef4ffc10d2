import { checkShowPageBtn } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { Magiccircle2Model } from '#net/models/Magiccircle2Model';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { canStep } from '../shapes/steps';
import { type Circles, ZhenFaPopRadio } from './ZhenFaData';

type Line = NonNullable<(typeof cm.wxsb)[number][number]>[];

/** The divine-weapon formations: levels by line. */
export class ZhenFaData2 extends DataBase {
  zhenFaData?: Circles;

  override sendLoginReq(): void {
    Magiccircle2Model.ins().send1();
  }

  updateCMDResMagicCircleInfoMessage(circles: Circles): void {
    this.zhenFaData = circles;
    this.sendNotif(Notif.FORMATION);
  }

  get suitLevel(): number {
    return this.zhenFaData?.circleSuitConfigId ?? 0;
  }

  /** The rows of each line, in order. */
  initShenBingCfg(): Line[] {
    return inOrder(cm.wxsb).map((rows) => inOrder(rows));
  }

  getShenBingData(type: number) {
    return present(this.zhenFaData?.magicCircleBeanList).find((circle) => circle.type === type) ?? null;
  }

  /** Whether a line, by its place in the list, can be raised; one not held yet can be if any level is paid for. */
  checkShenBingHint(index: number, type: number): boolean {
    if (!checkShowPageBtn(241, ZhenFaPopRadio.shenbing)) return false;
    const rows = this.initShenBingCfg()[index] ?? [];
    const circle = this.getShenBingData(type);
    if (!circle) return rows.some((row) => canStep(row.costitem));
    return circle.level < rows.length - 1 && canStep(rows[circle.level]?.costitem);
  }

  checkShenBingAllHint(): boolean {
    return this.initShenBingCfg().some((rows, index) => this.checkShenBingHint(index, rows[0]?.type ?? 0));
  }
}
