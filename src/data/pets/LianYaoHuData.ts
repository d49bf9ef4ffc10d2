import type { RowOf } from '#config/tables';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { secondsLeft, serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

type Furnace = Reply<typeof LianyaohuModel, 2>;
type Stage = RowOf<'lianyaohu'>;

const SLOTS = 3;
/** The stage whose reward is the first. */
const FIRST_STAGE = 2;

/** The demon-refining furnace: its level and what its slots refine. */
export class LianYaoHuData extends DataBase {
  data?: Furnace;
  private endWait: (() => void) | undefined;

  override sendLoginReq(): void {
    LianyaohuModel.ins().send1();
  }

  updateLianYaoHuData(furnace: Furnace): void {
    this.data = furnace;
    this.sendNotif(828);
    this.awaitSoul();
  }

  /** A soul is done without any message: what shows it hears of it. */
  private awaitSoul(): void {
    const waits = this.slots()
      .filter(({ itemId }) => itemId > 0)
      .map(({ endTime }) => secondsLeft(endTime))
      .filter((left) => left > 0);
    this.endWait?.();
    const done = (): void => {
      this.sendNotif(828);
      this.awaitSoul();
    };
    this.endWait = waits.length > 0 ? clock.after(Math.min(...waits) * 1000, done, this) : undefined;
  }

  /** What a slot's finished refining gives. */
  isLianYaoHuShow(index: number) {
    return present(this.slots().find((slot) => slot.lianYaoHuIndex === index)?.reward);
  }

  /** The bag holds something to refine. */
  lianYaoHuAddRed(): boolean {
    return checkOpenLevel(555, 4) && inOrder(cm.lianyaohu_item).some(({ id }) => gd.bag.getCount(id) > 0);
  }

  /** A slot has finished, or one is free for something in the bag. */
  checkLianyaoRed(): boolean {
    if (!this.data || !checkOpenLevel(555, 4)) return false;
    const busy = this.slots().filter(({ itemId }) => itemId > 0);
    const now = Math.ceil(serverNow() / 1000);
    return busy.some(({ endTime }) => endTime <= now) || (busy.length < SLOTS && this.lianYaoHuAddRed());
  }

  checkUpRed(): boolean {
    if (!this.data || !checkOpenLevel(555, 4)) return false;
    const row = cm.lianyaohu[this.data.lianYaoHu];
    return canStep(row?.costitem, row?.condition);
  }

  /** The stage whose reward is the next to take; none once all are taken. */
  get nextStage(): Stage | undefined {
    const last = Math.max(0, ...(this.data?.levelReward ?? []));
    const next = cm.lianyaohu[last ? (cm.lianyaohu[last]?.nextRewardid ?? 0) : FIRST_STAGE];
    return next?.reward ? next : undefined;
  }

  /** The reward of a stage waits. */
  checkStageRed(): boolean {
    const { nextStage, data } = this;
    return !!data && !!nextStage && data.lianYaoHu >= nextStage.id && checkOpenLevel(555, 4);
  }

  lianYaoHuHint(): boolean {
    return this.checkLianyaoRed() || this.checkUpRed() || this.checkStageRed();
  }

  private slots() {
    return present(this.data?.LianYaoHuBean);
  }
}
