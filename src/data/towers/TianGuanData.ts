/*
 * Holds what the server last told of the passes, by continent, and works out from it which box is
 * filling, whether a box waits and whether a sweep can be paid. A request goes out at login, and
 * updateTianGuanInfo stores the reply before it notifies, so a listener reads the new state. The
 * box and sweep checks are computed afresh on each call, and the red hint asks for the shown
 * continent alone.
 */
import { Global } from '#logic/globals';
import { checkCostItems } from '#logic/items/costs';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { TianguanModel } from '#net/models/TianguanModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

type Passes = NonNullable<Reply<typeof TianguanModel, 1>[number]>;
type BoxRow = (typeof cm.tianguanbaoxiang)[number];

interface BoxInfo {
  cfg: BoxRow | undefined;
  /** The points of the current box, and how many it takes. */
  progress: number;
  maxValue: number;
  /** Some box can be claimed. */
  canGet: boolean;
}

/** The heavenly passes of each continent: how far the player has come, and the boxes that his blessings fill. */
export class TianGuanData extends DataBase {
  /** The continent that is shown. */
  readonly TianGuanDaLu = 1000;
  private _tianguanInfoList: Record<number, Passes> = {};

  override sendLoginReq(): void {
    TianguanModel.ins().send2();
  }

  updateTianGuanInfo(list: Reply<typeof TianguanModel, 1>): void {
    // A continent that is absent from the list keeps its earlier record.
    for (const passes of present(list)) this._tianguanInfoList[passes.dalu] = passes;
    this.sendNotif(734);
  }

  updateSaoDangRewards(rewards: Reply<typeof TianguanModel, 6>): void {
    this.sendNotif(735, rewards);
  }

  getTianguanInfo(continent: number): Passes | null {
    return this._tianguanInfoList[continent] ?? null;
  }

  getTianGuanBaoXiangCfg(id: number): BoxRow | undefined {
    return cm.tianguanbaoxiang[id];
  }

  /** A layer, from 0. Beyond the last one they begin again. */
  getTianGuanNextLayerCfg(
    continent: number,
    layer: number,
  ): (typeof cm.tianguan)[number][number] | undefined {
    const layers = cm.tianguan[continent] ?? [];
    // With three layers the divisor is 2: layer 3 gives index 1, layer 4 index 0. The minimum of 1
    // avoids a remainder by zero.
    return layers[layer] ?? layers[layer % Math.max(1, layers.length - 1)];
  }

  getBoxRewardInfo(continent: number): BoxInfo {
    const boxes = inOrder(cm.tianguanbaoxiang);
    const { boxProgress = 0, boxReward = [] } = this.getTianguanInfo(continent) ?? {};
    const last = boxes.at(-1)?.expUp ?? 0;
    // The points fold at the last threshold: with boxes at 10 and 30, 34 points count as 4.
    const next = boxProgress < last ? boxProgress : boxProgress % (last || 1);
    const place = boxes.findIndex(({ expUp }) => expUp > next);
    const cfg = boxes[place];
    if (!cfg || !this.getTianguanInfo(continent))
      return { cfg: undefined, progress: 0, maxValue: 0, canGet: false };
    // Thresholds are running totals, so 15 points show as 5 of 20 in the second box.
    const before = boxes[place - 1]?.expUp ?? 0;
    // Uses the unfolded points, so a filled box stays claimable after the count has begun again.
    const canGet = boxes.some(({ id, expUp }) => expUp <= boxProgress && !boxReward.includes(id));
    return { cfg, progress: next - before, maxValue: cfg.expUp - before, canGet };
  }

  checkCanSweep(): boolean {
    const left = this.getTianguanInfo(this.TianGuanDaLu)?.saoDang ?? 0;
    return left > 0 && checkCostItems(cm.global[Global.QUICK_SWEEP]?.value, true);
  }

  checkRedHint(): boolean {
    return this.getBoxRewardInfo(this.TianGuanDaLu).canGet || this.checkCanSweep();
  }
}
