/*
 * Two windows for trading points. The first exchange takes points together with recorded
 * recharges, the second takes points alone and has a limit for the day. tellFirst writes the texts
 * of the first exchange for both windows, and lots ties buttons to amounts. The larger window
 * tests each request against gd.zanZhu and the bag before it sends, while the smaller one sends at
 * once.
 */
import { toNumber } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import type { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { Asking } from '#ui/units/common/Asking';
import { rules } from '#ui/units/common/rules';

const RULES = 2720;
/** Exchanges all that is possible. */
const ALL = 0;
/**
 * Points that must be held when all is asked for: ALL is 0, so "lot || LEAST" gives 10 there and
 * the lot itself otherwise.
 */
const LEAST = 10;

const held = (itemId: number): number => gd.bag.getCount(itemId, true);

/** Points and real recharges for an item: how much is left, and what it costs. */
function tellFirst(window: ZanZhuDuiHuanMinPop | ZanZhuDuiHuanPop): void {
  const { itemName, dianCount, dianName, chongZhi, itemCount, dianItemId, itemId } =
    gd.zanZhu.getDuiHuan1Message();
  window.txt_title1.text = `${itemName}兑换`;
  window.txt_rate1.text = `${itemName}兑换比例：${dianCount}${dianName}+${chongZhi}元充值记录=${itemCount}${itemName}`;
  window.txt_left1.text = `剩余真实充值：${gd.zanZhu.duiHuanRechargeLeft}元`;
  // The set drops repeated items, so one that serves both exchanges is shown once.
  window.held.show(...new Set([dianItemId, itemId, gd.zanZhu.getDuiHuan2Message().itemId]));
}

/** Each button exchanges a lot, once for a double tap. */
function lots(buttons: readonly (readonly [Button, number])[], exchange: (lot: number) => void): void {
  // The buttons of one group share this guard, and each call of lots makes its own, so the two
  // exchanges do not share one.
  const asking = new Asking();
  for (const [button, lot] of buttons) onTap(button, () => asking.once(() => exchange(lot)));
}

/** What sponsors exchange their points for. */
export class ZanZhuDuiHuanPop extends skinned(PopUpBase, 'ZanZhuDuiHuanPopSkin') {
  protected override subjects = () => [gd.zanZhu, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_desc, RULES);
    const { btn_ten1, btn_fifty1, btn_all1, btn_ten2, btn_fifty2, btn_all2 } = this;
    lots(
      [
        [btn_ten1, 10],
        [btn_fifty1, 50],
        [btn_all1, ALL],
      ],
      (lot) => this.withRecharge(lot),
    );
    lots(
      [
        [btn_ten2, 10],
        [btn_fifty2, 50],
        [btn_all2, ALL],
      ],
      (lot) => this.withPoints(lot),
    );
    BagModel.ins().send52();
  }

  private withRecharge(lot: number): void {
    const { dianItemId, dianName, dianCount, chongZhi } = gd.zanZhu.getDuiHuan1Message();
    // Recharge needed for the lot: for 50 points at a rate of 10 points and 2 yuan it is 50 / 10 *
    // 2 = 10. For ALL the amount is not known here, so a single yuan is enough to ask.
    const yuan = lot === ALL ? 1 : (lot / dianCount) * toNumber(chongZhi);
    // Points are tested before recharges, so a player short of both is told of the points. What is
    // sent is the plain lot, 0 for ALL, and not the 10 that was tested.
    if (held(dianItemId) < (lot || LEAST)) ncm.err(`${dianName}不足，无法兑换`);
    else if (gd.zanZhu.duiHuanRechargeLeft < yuan) ncm.err('真实充值金额不足，无法兑换');
    else BagModel.ins().send54(lot);
  }

  private withPoints(lot: number): void {
    const { dianName, dianCount, itemCount, itemName } = gd.zanZhu.getDuiHuan2Message();
    // The yield is tested against the day's rest as well. At 10 points for 20 items, a lot of 50
    // yields 50 / 10 * 20 = 100 and is refused if only 80 are left. For ALL just the yield of 10
    // points is tested.
    const points = lot || LEAST;
    // Both exchanges take the same points.
    if (held(gd.zanZhu.getDuiHuan1Message().dianItemId) < points) ncm.err(`${dianName}不足，无法兑换`);
    else if ((points / dianCount) * itemCount > this.leftToday)
      ncm.err(`今日剩余可兑换${itemName}不足，无法兑换`);
    else BagModel.ins().send58(lot);
  }

  /**
   * Worked out at each reading, so the test in withPoints and the text in draw follow the same two
   * numbers.
   */
  private get leftToday(): number {
    return gd.zanZhu.getYuanBaoMax() - gd.zanZhu.exchangedItem2;
  }

  protected override draw(): void {
    tellFirst(this);
    const { itemName, dianCount, dianName, itemCount } = gd.zanZhu.getDuiHuan2Message();
    this.txt_title2.text = `${itemName}兑换`;
    this.txt_rate2.text = `${itemName}兑换比例：${dianCount}${dianName}=${itemCount}${itemName}`;
    this.txt_left2.text = `今日剩余可兑换${itemName}：${this.leftToday}${itemName}`;
  }
}

/** The first exchange alone, which leaves all tests to the server. */
export class ZanZhuDuiHuanMinPop extends skinned(PopUpBase, 'ZanZhuDuiHuanMinPopSkin') {
  protected override subjects = () => [gd.zanZhu, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    const { btn_ten1, btn_fifty1, btn_hundred1, btn_all1 } = this;
    lots(
      [
        [btn_ten1, 10],
        [btn_fifty1, 50],
        [btn_hundred1, 100],
        [btn_all1, ALL],
      ],
      (lot) => BagModel.ins().send54(lot),
    );
    BagModel.ins().send52();
  }

  protected override draw(): void {
    tellFirst(this);
  }
}
