/*
 * Lets the player shake a tree for money and shows its level, the shakes left and the month card.
 * Opening the page asks for the tree; until the answer is there, draw shows only what the config
 * knows, such as the card's price. drawTree then picks the price of the next shake and hands shake
 * to the deal button. The falling coins are started by the server's notice in update, not by the
 * tap.
 */
import { Html } from '#logic/Html';
import { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import { clock } from '#platform/services/Clock';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { type Deal, isHeld } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import { buyCard, card, cardPrice, fruitsOf, hasCard, isRipe, type Tree } from './tree';

const REWARDS = 746;
const RULES = 2763;
const SHAKEN = 689;
/** So long the coins fall. */
const FALL = 1500;

/** The tree that is shaken for money. */
class YaoqianshuPanel extends skinned(UIBase, 'YaoqianshuPanelSkin') {
  protected override subjects = () => [gd.yaoqianshu, gd.bag];
  private isFalling = false;

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_help, RULES);
    onTap(this.txt_look, () => uim.showOrHide(REWARDS));
    onTap(this.btn_buy, buyCard);
    // When the card's time runs out, a redraw hides the countdown and words the button for a first
    // purchase again.
    this.txt_time.over = () => this.redraw();
  }

  override refr(): void {
    super.refr();
    YaoqianshuModel.ins().send1();
  }

  override update(id: number): void {
    if (id === SHAKEN && !this.btn_skip.selected) celebrate(this.grp_tree, 'yaoqianshu/yaoqianshu_diaoluo');
  }

  protected override draw(): void {
    const tree = gd.yaoqianshu.yaoqianshuInfo;
    const price = cardPrice();
    const isOpen = !!tree && hasCard(tree);
    this.txt_tips.textFlow = Html.toEle(card()?.desc);
    this.btn_buy.label = `${isOpen ? '续费' : '充值'}${price?.name ?? ''} ${price?.rmb ?? 0}元`;
    this.txt_time.visible = isOpen;
    if (isOpen) this.txt_time.until(tree.endTime);
    this.grp_state.visible = !!tree;
    this.updateHint(this.txt_look, !!tree && fruitsOf(tree).some(isRipe), 28);
    if (tree) this.drawTree(tree);
  }

  private drawTree(tree: Tree): void {
    const { level, point, totalCount, usedCount, totalFreeCount, usedFreeCount } = tree;
    // A tree at level 0 borrows the row of level 1, while the label still shows 0.
    const row = cm.yaoqianshu[level || 1];
    const left = totalCount - usedCount;
    const isFree = totalFreeCount > usedFreeCount;
    this.txt_level.text = `当前等级：${level}`;
    this.txt_count.textFlow = Html.toEle(`剩余次数：${Html.str(left, left > 0 ? Html.New101 : Html.New106)}`);
    if (!row) return;
    this.txt_desc.textFlow = Html.toEle(row.desc + (isFree ? '<br>免费摇一次' : ''));
    // The highest level has no nextId and shows a full bar, 1 of 1.
    this.bar.maximum = row.nextId ? row.num : 1;
    this.bar.value = row.nextId ? point : 1;
    this.bar.labelFunction = () => (row.nextId ? `${point}/${row.num}` : '已满级');
    // A free shake goes first, then the first price if the player holds it, else the second. With
    // a first price of 10 coins, 10 coins pay it, and 9 coins turn to the second.
    const isCheap = isHeld({ caption: '', price: row.cost1 });
    const price = isFree ? undefined : isCheap ? row.cost1 : row.cost2;
    const deal: Deal = { caption: '摇一摇', price, run: () => this.shake(left) };
    // The dot calls only for a shake that is free or payable with the first price, never for the
    // second.
    this.deal.show({ ...deal, dot: isFree || (isCheap && left > 0) });
  }

  private shake(left: number): void {
    // A further tap is swallowed until the coins have fallen, unless the player has chosen to skip
    // that.
    if (this.isFalling && !this.btn_skip.selected) return;
    if (left <= 0) return ncm.err('次数不足');
    YaoqianshuModel.ins().send3();
    this.isFalling = true;
    clock.after(FALL, () => (this.isFalling = false), this);
  }
}

/** The money tree. */
export class YaoqianshuPop extends PopCommon {
  override radioName = ['摇钱树'];
  override pages = [YaoqianshuPanel];
}
