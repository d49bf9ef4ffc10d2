/*
 * Fills the gift windows of the formation realm: daily rewards in one, rewards for progress and
 * purchases in the other. Claims come from `realmClaims` and are sorted with the ready ones first.
 * Offers are built from the realm's level table, which names a pack and a store item for its rows.
 * The second window leaves tabs and switching to `GiftTabs`.
 */
import { type Claim, readyFirst } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { goodsOffer } from '#ui/units/offers/goods';
import type { Offer } from '#ui/units/offers/Offer';
import { packOffer } from '#ui/units/offers/packs';
import { Gifts, GiftTabs } from './GiftTabs';
import { dailyClaims, onceClaims } from './realmClaims';

const PURCHASES = 405001;
/** The first ones are recommended. */
const MARKED = 2;

/** What the levels of the realm give every day. */
export class ZhenFaMiJingDailyPanel extends skinned(PopUpBase, 'ZhenFaMiJingDailyPopSkin') {
  protected override subjects = () => [gd.zhenfamijing];

  protected override draw(): void {
    this.list.show(readyFirst(dailyClaims()));
  }
}

/** What the levels of the realm give back, and what they let buy. */
export class ZhenFaMiJingGiftPopPanel extends GiftTabs {
  protected override subjects = () => [gd.zhenfamijing, gd.store, gd.recharge, gd.angler];

  protected override choices(): Choice[] {
    this.txt_title.text = '灵境豪礼';
    const given = { key: Gifts.GIVEN, name: '灵境回馈', dot: gd.zhenfamijing.checkHuiKuiRewardRedPoint() };
    const sold = { key: Gifts.SOLD, name: '灵境豪礼', unseen: gd.zhenfamijing.checkHuiKuiGiftRedPoint() };
    // The tab for purchases exists only while its activity may be shown; the one for rewards is
    // always there.
    return gd.zhenfamijing.checkShowActivityLayer() ? [given, sold] : [given];
  }

  /**
   * Turning to the purchases records them as seen, and the redraw that follows reads the mark
   * afresh.
   */
  protected override looked(tab: number): void {
    if (tab === Gifts.SOLD) gd.zhenfamijing.seeGifts();
  }

  protected override claims(): Claim[] {
    return readyFirst(onceClaims());
  }

  /**
   * Walks the levels from highest to lowest. Each may give a pack, a store item, both or neither,
   * depending on whether the row exists and its condition holds.
   */
  protected override offers(): Offer[] {
    const levels = Object.values(cm.zhenFaMiJing).toSorted((a, b) => b.level - a.level);
    const offers = levels.flatMap(({ storeid, purchaseid }) => {
      const pack = cm.purchase[PURCHASES]?.[purchaseid];
      const goods = cm.store[storeid];
      return [
        ...(pack && checkCondition(pack.showcondition) ? [packOffer(undefined, pack)] : []),
        ...(goods && checkCondition(goods.showCondition) ? [goodsOffer(goods)] : []),
      ];
    });
    // Sold-out offers go before the marks are set, so both marks fall on offers that can be
    // bought. With 0, 3, none and 1 left, the second and third are marked; an offer without a
    // count stays, as only an exact 0 is dropped.
    return offers
      .filter(({ left }) => left !== 0)
      .map((offer, place) => (place < MARKED ? { ...offer, mark: 'label_hot' } : offer));
  }
}
