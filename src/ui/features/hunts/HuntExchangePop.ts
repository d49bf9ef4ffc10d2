/*
 * Lists what one type of hunt offers in exchange and lets the player trade for it. The popup picks
 * the rows of cm.treasuryBonus by the number it was opened with, and ExchangeRow reads cost and
 * reward from their strings. A tap sends request 136; the outcome comes back through a later
 * dataChanged, where the row's Asking tells whether an answer was awaited. Both the colour of the
 * price and the check before sending rest on the count in the bag.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { itemPicture } from '#ui/framework/pictures';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { tipOn } from '#ui/framework/tipOn';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';
import { showSource } from '#ui/units/common/Act';
import { Asking } from '#ui/units/common/Asking';
import { flyToBag } from '#ui/units/common/flyToBag';

type Exchange = RowOf<'treasuryBonus'>[number];

/**
 * Text that itemCount can't read gives item 0 with a count of 0 instead of an error.
 */
const itemOf = (text: string) => {
  const { itemId = 0, count = 0 } = itemCount(text) ?? {};
  return GridFactory.createItemGridVo(itemId, null, count);
};

/** Something that is given for so many of a hunt's finds. */
class ExchangeRow extends skinned(ItemRenderer<Exchange>, 'HuntExchangeRowSkin') {
  private readonly asking = new Asking();
  private readonly title = new ScrollerLabel(this.txt_name, this.rect);

  constructor() {
    super();
    onTap(this.btn_exchange, () => this.exchange());
    tipOn(this.grp_cost, (place) => this.data && openCellTip(itemOf(this.data.costId), place));
  }

  /**
   * Counted anew from the bag at every read, so the colour and the check in exchange() can't drift
   * apart.
   */
  private get held(): number {
    return this.data ? gd.bag.getCount(itemOf(this.data.costId).itemId) : 0;
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { costId, rewardId } = this.data;
    const cost = itemOf(costId);
    const reward = itemOf(rewardId);
    this.item.data = reward;
    this.title.text = nameOf(reward.itemId);
    this.icon.source = itemPicture(cost.itemId);
    this.txt_change.text = cost.count;
    // Exactly enough is enough: with a cost of 10, holding 10 is 'good' and holding 9 is 'bad'.
    this.txt_change.textStyle = this.held >= cost.count ? 'good' : 'bad';
    // What is held has changed: the server has answered.
    if (this.asking.answered()) flyToBag(rewardId, this.item);
  }

  /**
   * With too little in the bag nothing is sent; the player gets an error and is shown where the
   * cost item comes from.
   */
  private exchange(): void {
    if (!this.data) return;
    const { id, actType, costId } = this.data;
    if (this.held < itemOf(costId).count) {
      ncm.err('材料不足');
      showSource({ price: costId, unbound: true });
    } else this.asking.once(() => this.asking.ask(id, () => ActivityModel.ins().send136(id, actType)));
  }
}

/** What hunts have brought can be exchanged: the window is opened with the type of the hunt. */
export class HuntExchangePop extends skinned(PopUpBase<number>, 'HuntExchangePopSkin') {
  protected override subjects = () => [gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.list_duihuan.itemRenderer = ExchangeRow;
  }

  protected override draw(): void {
    // Opened without a type, the window looks up key 0.
    this.list_duihuan.show(inOrder(cm.treasuryBonus[this.opd.data ?? 0]));
  }
}
