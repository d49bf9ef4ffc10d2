import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import type { List } from '#platform/controls/List';
import type { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import type { Skins } from '#platform/ui/skin/Skins';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { BagEquipRender40bg1 } from '#ui/framework/cells/variants';
import { ViewHint } from '#ui/framework/ViewHint';
import type { TimeLeft } from '../common/TimeLeft';
import { flyToBag } from '../common/flyToBag';
import { itemCells, rewardCells } from '../rewardCells';
import { isSoldOut, isWaiting, type Offer, refusalOf } from './Offer';
import { Orders } from './Orders';
import type { PriceButton } from './PriceButton';

const GONE = 0.5;
/** Nobody sells what is free. */
const TAKEN = 'stamp_claimed';

/** A pennant, a struck price: a part with a text of its own. */
type Note = Component & Skins['DiscountSkin'];

/**
 * An offer in a row, on a card, or large in a window. Its skin has what it wants to show of the parts below; the skins
 * "OfferRowSkin", "OfferCardSkin" and "OfferPanelSkin" are there. Pages that add something override `draw`.
 */
export class OfferRow extends ItemRenderer<Offer> {
  declare readonly txt_title?: Label;
  /** The first thing that it gives; the others stand in `list`, or all without `item`. */
  declare readonly item?: ItemRenderer<GridData>;
  declare readonly list?: List<GridData>;
  declare readonly btn_buy?: PriceButton;
  /** Buys as well. */
  declare readonly img_ground?: View;
  /** How many are left; without `txt_condition` first of all what is missing. */
  declare readonly txt_limit?: Label;
  declare readonly txt_condition?: Label;
  /** Stands in the button's place until the next one can be had. */
  declare readonly txt_wait?: TimeLeft;
  declare readonly grp_was?: Note;
  declare readonly grp_discount?: Note;
  declare readonly img_mark?: Picture;
  declare readonly img_sold?: Picture;
  /** The rows of a list share them. */
  orders = new Orders();
  private readonly dots = new ViewHint();
  private soldOut: Picture['source'] = null;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.soldOut = this.img_sold?.source ?? null;
    this.own(() => this.dots.dispose());
    if (this.list) this.list.itemRenderer = this.item ? BagEquipRender40bg1 : BagEquipRender;
    for (const part of [this.btn_buy, this.img_ground]) {
      if (part) onTap(part, () => this.data && this.orders.place(this.data));
    }
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    this.draw(data);
    if (this.orders.isFilled(data)) flyToBag(data.reward, this.item ?? this);
  }

  protected draw(offer: Offer): void {
    const isGone = isSoldOut(offer);
    this.drawReward(offer, isGone);
    this.drawTexts(offer);
    if (this.img_mark) this.img_mark.source = offer.mark;
    if (this.img_sold)
      Object.assign(this.img_sold, { visible: isGone, source: offer.price ? this.soldOut : TAKEN });
    const waits = !isGone && isWaiting(offer);
    this.drawWait(offer, waits);
    if (!this.btn_buy) return;
    this.btn_buy.visible = !isGone && !waits;
    this.btn_buy.show(offer.price);
    this.dots.updateHint(this.btn_buy, !!offer.dot && refusalOf(offer) === undefined);
  }

  private drawWait({ wait }: Offer, waits: boolean): void {
    const { txt_wait } = this;
    if (!txt_wait) return;
    txt_wait.visible = waits;
    if (!wait || !waits) return;
    txt_wait.over = () => {
      this.dataChanged();
      wait.over();
    };
    txt_wait.until(wait.until);
  }

  private drawReward({ reward }: Offer, isGone: boolean): void {
    const { item, list } = this;
    // One cell shows a box itself, not the first thing in it.
    const cells = list ? rewardCells(reward) : itemCells(reward);
    if (item) item.data = cells.shift() ?? null;
    list?.show(cells);
    for (const part of [item, list]) if (part) part.alpha = isGone ? GONE : 1;
  }

  private drawTexts(offer: Offer): void {
    const { title, left, total, period = '', condition, earned = '' } = offer;
    const { txt_title, txt_limit, txt_condition } = this;
    const holds = checkCondition(condition);
    const need = holds ? earned : getConditionListShow(condition);
    const limit = total === undefined ? '' : `${period}限购 : ${Math.max(0, left ?? total)}/${total}`;
    if (txt_title) txt_title.textFlow = Html.toEle(title);
    tell(txt_condition, need, holds);
    if (txt_condition || holds) tell(txt_limit, limit, left !== 0);
    else tell(txt_limit, need, false);
    note(this.grp_was, offer.was && `原价${offer.was}`);
    note(this.grp_discount, offer.discount);
  }
}

function tell(label: Label | undefined, text: string, isGood: boolean): void {
  if (!label) return;
  label.text = text;
  label.visible = text !== '';
  label.textStyle = isGood ? 'good' : 'bad';
}

/** Writes a text into a part that shows only with one. */
function note(part: Note | undefined, text = ''): void {
  if (!part) return;
  part.txt.text = text;
  part.visible = text !== '';
}
