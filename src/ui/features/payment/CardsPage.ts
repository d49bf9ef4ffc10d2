/*
 * Lists the privilege cards and tells for each whether it can be activated, bought or only
 * recharged for. `CardsPage` asks the server for the state in `refr` and hands the table's rows to
 * the list. `CardView` draws a row against `gd.privilege`, takes its button from `dealOf`, and
 * remembers its last draw to notice when a card becomes the player's for good.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow, getDiscontentCondition } from '#logic/conditions/show';
import { Html } from '#logic/Html';
import { openPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { secondsLeft } from '#logic/time/server';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { type Deal, isHeld } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rewardCells } from '#ui/units/rewardCells';

type Card = RowOf<'mengzhuling'>;

/** Activates a card whose item is held. Who can buy the item is led to it, and only who can't to the recharge. */
function dealOf({ id, cost, condition }: Card): Deal {
  const price = cost || undefined;
  // Nobody pays for a card before he can have it.
  if (!checkCondition(condition)) return { caption: '激活', price, hint: getDiscontentCondition(condition) };
  if (isHeld({ caption: '', price }))
    return { caption: '激活', price, run: () => PrivilegeModel.ins().send3(id), dot: true };
  // The first item that isn't held in its full count decides where the button leads. Each item is
  // tested by itself, as `id#count`.
  const lack = itemCounts(cost).find(
    (item) => !isHeld({ caption: '', price: `${item.itemId}#${item.count}` }),
  );
  const isSold = !!lack && gd.store.canGet(lack);
  const run = (): boolean => {
    if (isSold) gd.using.showLack(lack.itemId, lack.count);
    else openPay();
    // Both ways only lead on to getting the item; the card isn't activated by this tap.
    return false;
  };
  return { caption: isSold ? '购买令牌' : '立即充值', price, run, dot: false };
}

/** A privilege card: what it grants for good, and what comes with it. */
class CardView extends skinned(ItemRenderer<Card>, 'PrivilegeCardSkin') {
  /**
   * `undefined` until the first draw, which is not the same as `false`: a card that is owned from
   * the start isn't celebrated.
   */
  private wasOwned: boolean | undefined;
  private shown = 0;

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { id, name, desc, firstReward, condition } = data;
    const parts = entries(desc, '|');
    // Several parts are meant one for each career, counted from 1: career 2 reads the second. A
    // single part serves all careers.
    const part = parts.length > 1 ? parts[gd.player.career - 1] : parts[0];
    const lines = (part ?? '').split(/<br\s*\/?>/);
    this.img_card.source = `sponsorship_bg_card_${id}`;
    this.txt_name.text = name;
    this.txt_desc.textFlow = Html.toEle(lines.map((line) => `· ${line}`).join('<br>'));
    const owned = gd.privilege.privilegeInfo[id];
    const isOwned = !!owned;
    // Only a time that still runs makes a card lent. An entry with no seconds left counts as owned
    // for good.
    const isLent = isOwned && secondsLeft(owned.time) > 0;
    this.txt_trial.visible = isLent;
    if (isLent) this.txt_trial.until(owned.time);
    // What is only lent can be had for good meanwhile.
    this.img_owned.visible = isOwned && !isLent;
    this.deal.show(isOwned && !isLent ? undefined : dealOf(data));
    this.txt_missing.text = isOwned || checkCondition(condition) ? '' : getConditionListShow(condition);
    if (this.shown !== id) this.rewards.show(rewardCells(firstReward));
    const isBought = isOwned && !isLent;
    // Three things have to meet: the view showed this same card before, it wasn't owned for good
    // then, and it is now. A view that is given another card therefore stays quiet, while a lent
    // card that is bought does celebrate.
    if (this.shown === id && isBought && this.wasOwned === false) {
      celebrate(this, 'celebrate/burst');
      flyToBag(firstReward, this.rewards);
    }
    // Set last, because the checks above compare with the draw before.
    this.shown = id;
    this.wasOwned = isBought;
  }
}

/** The privilege cards side by side. */
export class CardsPage extends skinned(UIBase, 'CardsPageSkin') {
  protected override subjects = () => [gd.privilege, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = CardView;
  }

  override refr(): void {
    super.refr();
    PrivilegeModel.ins().send1();
  }

  protected override draw(): void {
    this.list.show(inOrder(cm.mengzhuling));
  }
}
