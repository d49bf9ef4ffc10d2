import { Notif } from '#data/Notif';
import { entries } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Gift, gifts } from '#ui/units/offers/gifts';
import type { OfferSource } from '#ui/units/offers/Offer';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** The gifts of an activity: free, for items or for money. */
export class GiftsPage extends skinned(ActivityPage, 'GiftsPageSkin') {
  protected readonly note: string = '';

  override refr(): void {
    super.refr();
    this.txt_note.text = this.note;
    this.list.show(this.source());
  }

  protected source(): OfferSource {
    return gifts(this.row);
  }
}

export class CoinGiftsPage extends GiftsPage {
  protected override readonly note = '礼包限购次数每日00:00点刷新';
}

/** Settings that the server keeps: the day on which the page was first seen, and the hero's rebirth level then. */
const [SEEN_DAY, SEEN_LEVEL] = [8, 9];
/** Kinds of conditions: a rebirth level at least, and one below. */
const [FROM_LEVEL, BELOW_LEVEL] = [3, 4];

/** Gifts by the rebirth level that the hero had when he first looked today. */
export class RebirthGiftsPage extends GiftsPage {
  protected override readonly note = '礼包内容每日00:00点刷新';
  protected override subjects = () => [gd.activity, gd.serv];

  override refr(): void {
    super.refr();
    this.remember();
  }

  override update(id: number): void {
    if (id === Notif.NEW_DAY) this.remember();
  }

  private remember(): void {
    const { openDay } = gd.serv;
    const isNewDay = gd.kept.getClientSet(SEEN_DAY) !== openDay;
    if (isNewDay) RoleModel.ins().send77(SEEN_DAY, openDay);
    if (isNewDay || gd.kept.getClientSet(SEEN_LEVEL) < 0) {
      RoleModel.ins().send77(SEEN_LEVEL, gd.zhuansheng.lv);
    }
  }

  protected override source(): OfferSource {
    // The server's settings come with the red dots.
    return { ...gifts(this.row, suitsLevel), from: [gd.gifts, gd.angler] };
  }
}

function suitsLevel({ show }: Gift): boolean {
  const level = gd.kept.getClientSet(SEEN_LEVEL);
  return entries(show).every((id) => {
    const { conditionType, conditionParam } = cm.conditions[id] ?? {};
    const wanted = Number(conditionParam);
    if (conditionType === FROM_LEVEL) return level >= wanted;
    return conditionType === BELOW_LEVEL && level < wanted;
  });
}
