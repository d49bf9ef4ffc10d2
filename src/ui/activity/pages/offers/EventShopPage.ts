/*
 * Runs an event's shop, where the activity's param gives the store to list and the item that
 * serves as money. refr() shows the money held and hands the list a source whose offers() reads
 * the goods anew, adapts their wording, then filters and orders them by the kind of shop. The
 * button for more money either follows the activity's link or opens the quick way to get the item.
 */
import { onSale } from '#data/trade/onSale';
import { ItemColumn } from '#config/rows/item';
import { FOREVER } from '#data/trade/StoreData';
import { quickGetItem } from '#logic/items/quickGet';
import { nameOf } from '#logic/items';
import { follow } from '#logic/links';
import { entries, numbers } from '#logic/text/joined';
import { StoreModel } from '#net/models/StoreModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { goodsOffer } from '#ui/units/offers/goods';
import { isSoldOut, type OfferSource } from '#ui/units/offers/Offer';
import { ActivityPage } from '#ui/activity/ActivityPage';

/**
 * Text, because it is compared with a piece cut from singleLimit: "2#1" yields "2".
 */
const FOR_LIFE = '2';
/** What an event sells is gone with it. */
const WORDS: Readonly<Record<string, string>> = { 今日: '每日', [FOREVER]: '活动' };
const Kind = { PEACH: 880_002, DRAGON: 21005 } as const;

/** The shop of an event, for the money of the event. Its activity names both: "shop#item". */
export class EventShopPage extends skinned(ActivityPage, 'EventShopPageSkin') {
  static readonly showTypes = [88, Kind.DRAGON, Kind.PEACH];
  protected override subjects = () => [];
  protected override readonly rulesId = 3812;

  private get coin(): number {
    // For a param of "30#501" the money is item 501 and the shop is 30. Without a second number it
    // is 0.
    return numbers(this.row.param)[1] ?? 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_get, () => {
      const { showType, link } = this.row;
      const { iconLink } = cm.wayGeter[cm.item[this.coin]?.[ItemColumn.wayGet] ?? 0] ?? {};
      // One of several ways may be sold out.
      const isOnly = entries(iconLink).length < 2;
      // The link is followed when the item has at most one configured way; with two or more, or in
      // the PEACH shop, the player gets the quick choice instead.
      if (link && isOnly && showType !== Kind.PEACH) follow(link);
      else quickGetItem(this.coin);
    });
  }

  override refr(): void {
    super.refr();
    this.held.show(this.coin);
    this.btn_get.label = `获得${nameOf(this.coin)}`;
    this.list.show(this.source());
  }

  private source(): OfferSource {
    const { row: activity } = this;
    const { showType, param } = activity;
    const [shop = 0] = numbers(param);
    return {
      from: [gd.store],
      ask: () => StoreModel.ins().send2(shop),
      offers() {
        const goods = onSale(shop).map((row) => {
          const kind = row.singleLimit.split('#')[0];
          const offer = goodsOffer(row, false, true);
          // A period without an entry in WORDS keeps its own text.
          const period = WORDS[offer.period ?? ''] ?? offer.period;
          return { kind, row, offer: { ...offer, activity, period } };
        });
        // What can be bought once in a life goes with that; the dragon's shop puts last what isn't counted.
        const isGone = ({ kind, offer }: (typeof goods)[number]): boolean =>
          showType === Kind.PEACH && kind === FOR_LIFE && isSoldOut(offer);
        // Goods with a limit count of 0 or less go to the end in the DRAGON shop. The sort is
        // stable, so within both halves the order of onSale remains.
        const isLast = ({ row }: (typeof goods)[number]): boolean =>
          showType === Kind.DRAGON && gd.store.getLimitCount(row) <= 0;
        return goods
          .filter((one) => !isGone(one))
          .toSorted((a, b) => Number(isLast(a)) - Number(isLast(b)))
          .map(({ offer }) => offer);
      },
    };
  }
}
