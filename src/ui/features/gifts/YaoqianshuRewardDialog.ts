/*
 * Lists the fruits of the tree level by level, the common ones beside those of the month card,
 * with buttons to take them and to buy the card. All of it is drawn from gd.yaoqianshu, which the
 * window only reads; it requests nothing on opening. fruitsOf works out the states, FruitRow
 * merely shows them.
 */
import { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';
import { buyCard, cardPrice, type Fruits, fruitsOf, hasCard, isRipe } from './tree';

const TAKEN = 2;

/** A level of the tree: fruits for everybody, and more with the month card. */
class FruitRow extends skinned(ItemRenderer<Fruits>, 'FruitRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { row, basic, extra, isOpen } = this.data;
    this.txt_level.text = `lv.${row.lv}`;
    // State 2 marks the cells as taken, state 1 lights them up below, and the two halves of a row
    // are judged apart.
    this.list_item1.show(rewardCells(row.reward, { getShow: basic === TAKEN }));
    this.list_item2.show(rewardCells(row.extraReward, { getShow: extra === TAKEN }));
    this.img_light1.visible = basic === 1;
    this.img_light2.visible = extra === 1;
    this.img_rock.visible = !isOpen;
  }
}

/** What the money tree bears at all its levels. */
export class YaoqianshuRewardDialog extends skinned(PopUpBase, 'YaoqianshuRewardDialogSkin') {
  protected override subjects = () => [gd.yaoqianshu];

  protected override myCreated(): void {
    super.myCreated();
    this.list_render.itemRenderer = FruitRow;
    onTap(this.btn_buy, buyCard);
    onTap(this.btn_get, () => YaoqianshuModel.ins().send4(0, 0));
    this.txt_time.over = () => this.redraw();
  }

  protected override draw(): void {
    const tree = gd.yaoqianshu.yaoqianshuInfo;
    const isOpen = !!tree && hasCard(tree);
    // Without a tree the list is empty and the button has no dot, yet the card's price is still
    // shown.
    const fruits = tree ? fruitsOf(tree) : [];
    this.btn_buy.label = `${cardPrice()?.rmb ?? 0}元${isOpen ? '续费' : '激活'}月卡`;
    this.txt_time.visible = isOpen;
    if (isOpen) this.txt_time.until(tree.endTime);
    this.list_render.show(fruits);
    this.updateHint(this.btn_get, fruits.some(isRipe));
  }
}
