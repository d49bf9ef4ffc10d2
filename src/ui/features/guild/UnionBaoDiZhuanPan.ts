/*
 * Runs the prize wheel of the treasure land. The button offers a draw whose price comes from deal,
 * and luck sends the request. The server's answer reaches update as the place that was won, and
 * luck then has the wheel run to it and the prize fly off. refr asks for the current state, which
 * draw shows.
 */
import { numberAt } from '#logic/text/joined';
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Deal } from '#ui/units/common/Act';
import { Draw } from '#ui/units/draws/Draw';

const CELLS = 8;
const WON = 728;

/** The wheel at the gate of the treasure land: each prize can be won once. */
export class UnionBaoDiZhuanPan extends skinned(PopUpBase, 'UnionBaoDiZhuanPanSkin') {
  private readonly luck = new Draw<number>(this, {
    send: () => UnionbaodiModel.ins().send7(),
    play: (place, done) => this.wheel.run([place], done),
    over: (place) => this.wheel.fly([place]),
    changed: () => this.redraw(),
  });

  protected override subjects = () => [gd.baodi, gd.bag];

  override refr(): void {
    UnionbaodiModel.ins().send3();
  }

  override update(id: number, data?: unknown): void {
    // Place 0 is a valid cell, so only negative numbers are turned away, along with anything that
    // is not a number.
    if (id === WON && Number(data) >= 0) this.luck.take(Number(data));
  }

  protected override draw(): void {
    const { rewardItems = [], rewardedList = [], turnedCount = 0 } = gd.baodi.zhuanPan ?? {};
    this.luck.offer(this.btn_draw, this.deal());
    // While a draw runs the cells and the count stay as they are, since fresh data could mark the
    // prize as taken before the wheel has stopped. The button above is still renewed.
    if (this.luck.busy) return;
    this.wheel.show(
      rewardItems.map((id, key) => ({
        key,
        item: cm.baoDiZhuanPan[id]?.item,
        taken: rewardedList.includes(id),
      })),
    );
    this.txt_left.text = `已转 ${turnedCount}/${CELLS} 次`;
  }

  private deal(): Deal {
    const price = gd.baodi.turnPrice;
    // No price means that no turns are left, so the deal has only a caption and nothing to run.
    if (price === undefined) return { caption: '次数已用完' };
    // The number at index 1 of the price is the amount; at 0 the turn is free and the button
    // carries a dot.
    const isFree = numberAt(price, 1) === 0;
    // What it does is the draw's.
    const deal = { run: () => {} };
    return isFree
      ? { ...deal, caption: '免费', dot: true }
      : { ...deal, caption: '转一次', price, lack: '灵符不足' };
  }
}
