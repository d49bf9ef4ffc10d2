import { toNumber } from '#logic/text/joined';
import { DAY_SECONDS } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { PacksPage } from './PacksPage';

/** A pack of the day; some say how many times their price they are worth. */
class DailyPackCard extends skinned(OfferRow, 'DailyPackCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    const { activity, key } = offer;
    const worth = typeof activity === 'object' ? toNumber(cm.purchase[activity.id]?.[key]?.desc1) : 0;
    this.grp_worth.visible = worth > 0;
    this.txt_worth.text = worth;
  }
}

/** Packs that come anew every day. */
export class DailyPacksPage extends PacksPage {
  static override readonly showTypes = [41002];
  protected override subjects = () => [gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRendererSkinName = undefined;
    this.list.itemRenderer = DailyPackCard;
    Object.assign(this.txt_time, { before: '距离礼包刷新：', ended: '距离礼包刷新：马上就好' });
  }

  override refr(): void {
    super.refr();
    if (gd.offers.dailyPurchaseHint) gd.offers.dailyPurchaseHint = false;
  }

  /** The new day begins when the server says so. */
  protected override draw(): void {
    super.draw();
    this.txt_time.until(gd.serv.curZeroTime / 1000 + DAY_SECONDS);
  }
}
