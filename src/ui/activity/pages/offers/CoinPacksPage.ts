/*
 * Fills activity pages with packs sold for in-game coins. A page's refr() hands its list an
 * OfferSource, which bundles the stores to watch, the request to send and an offers() function
 * that works out the goods when called. CoinPacksPage takes that source from coinPacks, while its
 * two subclasses override source() and go through goodsOf to narrow the rows down. BlessingPage
 * stands apart: it sorts its packs in refr() and builds the row of claimable gears in draw(), from
 * the progress kept in gd.feasts.
 */
import type { ActivityRow } from '#logic/activities/running';
import type { RowOf } from '#config/tables';
import { BLESSING_GEARS } from '#data/activity/FeastsData';
import type { Claim } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { rowsBy, rowsWith } from '#logic/rows';
import { ENDLESS } from '#logic/time/server';
import { ActivityModel } from '#net/models/ActivityModel';
import { StoreModel } from '#net/models/StoreModel';
import { skinned } from '#platform/ui/skin/skinned';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { coinPacks, packGroups } from '#ui/units/offers/coinPacks';
import { goodsOffer } from '#ui/units/offers/goods';
import { isSoldOut, type Offer, type OfferSource, soldOutLast } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { ActivityPage } from '#ui/activity/ActivityPage';

const DAY_GIFT = '每日特惠';
/** Its gears count purchases, those of others blessings. */
const WEEKEND = 147;

/**
 * Flattens the groups and drops repeated coins through the Set, which keeps the order of first
 * appearance. Packs priced in coins 5, 5 and 2 give [5, 2].
 */
const coinsOf = (row: ActivityRow): number[] => [
  ...new Set(
    packGroups(row)
      .flat()
      .map(({ moneyType }) => moneyType),
  ),
];

/** Packs for what players have earned: each that is sold out makes the others cheaper. */
export class CoinPacksPage extends skinned(ActivityPage, 'PacksPageSkin') {
  static readonly showTypes: readonly number[] = [145, 146];
  protected override subjects = () => [];

  override refr(): void {
    super.refr();
    // Gifts of the day come again.
    this.txt_time.visible = this.row.name !== DAY_GIFT;
    this.list.show(this.source());
    this.held.show(...coinsOf(this.row));
  }

  /**
   * Subclasses change what is sold by overriding this; refr() picks it up, and the coins held
   * still come from all packs of the row.
   */
  protected source(): OfferSource {
    return coinPacks(this.row);
  }
}

/** One thing, of which the player says how many. */
export class GoldBarPage extends CoinPacksPage {
  static override readonly showTypes = [21071];
  protected override subjects = () => [];

  protected override source(): OfferSource {
    // The slice runs after goodsOf has dropped rows whose condition fails, so this is the first
    // row that the player may see, not simply the first configured.
    return goodsOf(this.row, (rows) => rows.slice(0, 1));
  }
}

/** Of each group of packs the first that can still be bought. */
export class PreferencePage extends CoinPacksPage {
  static override readonly showTypes = [1];
  protected override subjects = () => [];

  override refr(): void {
    super.refr();
    // Has to follow super.refr(), which sets the same visibility from the row's name; this result
    // replaces it. When no last time is found, 0 is compared.
    const left = ActivityTimeUtil.checkActivityLastTime(this.row)?.timedis ?? 0;
    this.txt_time.visible = left < ENDLESS;
  }

  protected override source(): OfferSource {
    const groups = packGroups(this.row);
    return goodsOf(this.row, (rows) =>
      present(
        groups.map((group) => {
          // Compares rows by identity, so packGroups must yield the same row objects here as in
          // goodsOf. Rows hidden by their condition are already gone from the list.
          const own = rows.filter((row) => group.includes(row));
          // With a group of A, B and C where A is sold out, B is shown. Once all three are sold
          // out, C stays as the sold-out card. A group with no visible row gives undefined, which
          // present has to remove.
          return own.find((row) => !isSoldOut(goodsOffer(row))) ?? own.at(-1);
        }),
      ),
    );
  }
}

type Goods = RowOf<'store'>;

function goodsOf(activity: ActivityRow, choose: (rows: Goods[]) => Goods[]): OfferSource {
  // The rows are fixed when the source is made, but conditions and choose run again at each
  // offers() call, so a purchase can bring up the next pack without a new source.
  const rows = packGroups(activity).flat();
  return {
    from: [gd.store],
    // One request with the first row's sellId serves the whole list; without rows nothing is sent.
    ask: () => rows[0] && StoreModel.ins().send2(rows[0].sellId),
    offers: () =>
      choose(rows.filter(({ showCondition }) => checkCondition(showCondition))).map((row) => ({
        ...goodsOffer(row),
        activity,
      })),
  };
}

/** A pack, with the blessing that it gives. */
class BlessingCard extends skinned(OfferRow, 'BlessingCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    const { activity } = offer;
    const countsPurchases = typeof activity === 'object' && activity.showType === WEEKEND;
    // Both 0 and a missing value end in an empty text, so the card never promises a blessing of
    // nothing.
    const integral = countsPurchases ? 0 : cm.store[offer.key]?.integral;
    this.txt_blessing.text = integral ? `赠送${integral}祝福值` : '';
  }
}

/** A gear that purchases reach: of its rows the last that suits the player, unless he has claimed another. */
function gearClaim(rows: readonly RowOf<'activityBenediction'>[], { id, showType }: ActivityRow): Claim {
  const { progress = 0, rewardList = [] } = gd.feasts.huiKuiHaoli[id] ?? {};
  const isWeekend = showType === WEEKEND;
  // A claimed row wins over the one that suits now, so a player whose conditions have changed
  // since still sees the reward he took.
  const claimed = rows.find((row) => rewardList.includes(row.id));
  const suiting = isWeekend ? undefined : rows.findLast(({ condition }) => checkCondition(condition));
  // Weekend gears skip the conditions and fall back to the first row. The assertion holds as long
  // as the group has at least one row.
  const row = claimed ?? suiting ?? rows[0]!;
  // Progress 7 against gear 5 is marked "5/5" and is ready, as the mark is capped at the gear;
  // progress 3 gives "3/5" and is ahead. The weekend mark names just the gear.
  return {
    key: `blessing ${row.id}`,
    reward: row.show,
    title: '',
    mark: isWeekend ? `${row.gear}次` : `${Math.min(progress, row.gear)}/${row.gear}`,
    state: claimed ? 'claimed' : progress >= row.gear ? 'ready' : 'ahead',
    now: progress,
    target: row.gear,
    claim: () => ActivityModel.ins().send223(id, row.id),
  };
}

/** Packs that bring blessings, and what these bring. */
export class BlessingPage extends skinned(ActivityPage, 'BlessingPageSkin') {
  static readonly showTypes = [WEEKEND, 21008];
  protected override subjects = () => [gd.activity, gd.feasts];
  protected override readonly rulesId = 3811;

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRendererSkinName = undefined;
    this.list.itemRenderer = BlessingCard;
  }

  override refr(): void {
    if (this.row.showType === WEEKEND) this.txt_time.before = '';
    super.refr();
    ActivityModel.ins().send224(this.row.id);
    this.held.show(...coinsOf(this.row));
    this.list.show(this.source());
  }

  /** Those that bless least come first. */
  private source(): OfferSource {
    const packs = coinPacks(this.row);
    if (this.row.showType === WEEKEND) return packs;
    const blessing = ({ key }: Offer): number => cm.store[key]?.integral ?? 0;
    // Sorts on each call, by blessing and then by key: keys 1, 2, 3 with blessings 10, 5, 5 come
    // out as 2, 3, 1. Sold-out packs are moved afterwards, so that step has the last word.
    const offers = (): Offer[] =>
      soldOutLast(packs.offers().toSorted((a, b) => blessing(a) - blessing(b) || a.key - b.key));
    return { ...packs, offers };
  }

  protected override draw(): void {
    const { id, showType } = this.row;
    const gears = rowsBy(
      Object.fromEntries(rowsWith(cm.activityBenediction, 'activityId', id).map((row) => [row.id, row])),
      'gear',
    );
    // The numeric comparison matters, since a plain sort would put 10 before 5. Cutting after the
    // sort keeps the lowest gears.
    const inTurn = [...gears.entries()].sort(([a], [b]) => a - b).slice(0, BLESSING_GEARS);
    this.gears.show(inTurn.map(([, rows]) => gearClaim(rows, this.row)));
    const progress = gd.feasts.huiKuiHaoli[id]?.progress ?? 0;
    this.txt_progress.text = showType === WEEKEND ? `累计${progress}次` : `祝福值：${progress}`;
  }
}
