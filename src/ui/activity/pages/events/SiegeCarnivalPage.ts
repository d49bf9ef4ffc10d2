/*
 * Lets the player pick one piece at a time from a table and claim it, as often as today's
 * recharges allow. The choice is kept in the page alone: a tap on a cell changes it and redraws,
 * and the claim sends it and clears it. Goals come from the activity's param, progress from
 * gd.recharge and gd.recharged.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { BagEquipRender68 } from '#ui/framework/cells/variants';
import { ActivityPage } from '#ui/activity/ActivityPage';

const GOOD = 4013;

type Choice = RowOf<'sbKuangHuan'>[number];

/** Today's recharges let the player choose so many pieces. */
export class SiegeCarnivalPage extends skinned(ActivityPage, 'SiegeCarnivalPageSkin') {
  static readonly showTypes = [100_007];
  protected override subjects = () => [gd.recharged, gd.recharge];
  /**
   * The id of the chosen row, where 0 means that nothing is chosen.
   */
  private chosen = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = BagEquipRender68;
    onTap(this.btn_claim, () => this.claim());
  }

  private claim(): void {
    if (!this.chosen) return ncm.err('请先选择神兵');
    ActivityModel.ins().send206(this.row.id, this.chosen);
    // Cleared at once, without waiting for the answer, so a second tap finds nothing chosen and is
    // refused instead of sending the same piece again.
    this.chosen = 0;
    this.redraw();
  }

  private cellOf({ id, itemId }: Choice): GridData {
    const { itemId: item = 0, count = 1 } = itemCount(itemId) ?? {};
    const clickCallback = (): void => {
      // A second tap on the same piece takes the choice back. The redraw makes all cells anew,
      // which also removes the mark from the piece chosen before.
      this.chosen = this.chosen === id ? 0 : id;
      this.redraw();
    };
    const cell = GridFactory.createItemGridVo(item, null, count);
    return Object.assign(cell, { selected: id === this.chosen, isLongPressShowTip: true, clickCallback });
  }

  protected override draw(): void {
    const { id, param } = this.row;
    const goals = numbers(param);
    const good = (text: string | number): string => Html.str1(text, GOOD);
    this.txt_paid.textFlow = Html.toEle(`今日累计充值：${good(`${gd.recharge.dayTotalRecharge / 100}元`)}`);
    // One piece for each goal: three goals with one piece taken leave 2.
    const left = goals.length - gd.recharged.sbkuanghuan;
    this.txt_left.textFlow = Html.toEle(`今日剩余领取次数：${good(left)}`);
    this.txt_goals.text = `每日累充${goals.map((goal) => goal / 100).join('、')}元，各可选一件`;
    this.list.show(inOrder(cm.sbKuangHuan[id]).map((row) => this.cellOf(row)));
    // Tells whether a piece may be claimed, not whether one is chosen. The button can therefore
    // work with no choice made, and claim() answers that case with a notice.
    const isReady = gd.recharged.checkSBKuangHuanHint(id);
    this.btn_claim.label = isReady ? '立即领取' : '暂未达成';
    this.btn_claim.enabled = isReady;
    this.btn_claim.currentState = isReady ? 'up' : 'disabled';
    this.updateHint(this.btn_claim, isReady);
  }
}
