/*
 * Sells packs named by store id in the activity's `param` and shows which coins they cost. The
 * plain page hands an offer source to its list on each refresh, and its subclasses replace that
 * source: `goodsOf` turns the param into store rows, drops those whose condition fails and lets
 * the subclass choose among the rest. The blessing page shows coin packs on cards of its own and,
 * when drawn, adds claims for the lowest gears, which `gearClaim` builds from the progress and the
 * rewards already taken.
 */
import type { ActivityRow } from '#logic/activities/running';
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { rowsBy, rowsWith } from '#logic/rows';
import { fields, numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { StoreModel } from '#net/models/StoreModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { coinPacks } from '../../units/offers/coinPacks';
import { goodsOffer } from '../../units/offers/goods';
import { isSoldOut, type Offer, type OfferSource } from '../../units/offers/Offer';
import { OfferRow } from '../../units/offers/OfferRow';
import { ActivityPage } from '../ActivityPage';

const DAY_GIFT = '每日特惠';
/** Gears that have room over the bar. */
const MOST_GEARS = 5;

/**
 * The set keeps one entry for each `moneyType`, so three packs paid in two sorts of coin give two
 * numbers. Ids with no row in the store are dropped before their coin is read.
 */
const coinsOf = ({ param }: ActivityRow): number[] => [
  ...new Set(present(numbers(param).map((id) => cm.store[id])).map(({ moneyType }) => moneyType)),
];

/** Packs for what players have earned: each that is sold out makes the others cheaper. */
export class CoinPacksPage extends skinned(ActivityPage, 'PacksPageSkin') {
  static readonly showTypes: readonly number[] = [145, 146];

  override refr(): void {
    super.refr();
    // Gifts of the day come again.
    this.txt_time.visible = this.row.name !== DAY_GIFT;
    // The source is built anew on each refresh, since it is bound to the row that the page has at
    // that moment.
    this.list.show(this.source());
    this.held.show(...coinsOf(this.row));
  }

  protected source(): OfferSource {
    return coinPacks(this.row);
  }
}

/** One thing, of which the player says how many. */
export class GoldBarPage extends CoinPacksPage {
  static override readonly showTypes = [21071];

  /**
   * The choice falls after the conditions are checked, so this is the first pack that the player
   * may see, which need not be the first in the param.
   */
  protected override source(): OfferSource {
    return goodsOf(this.row, (rows) => rows.slice(0, 1));
  }
}

/** Of each group of packs the first that can still be bought. */
export class PreferencePage extends CoinPacksPage {
  static override readonly showTypes = [1];

  /**
   * Groups are parted by '|' and each holds ids of its own. The order of the groups is the order
   * of the offers, while within a group the order of the rows decides.
   */
  protected override source(): OfferSource {
    const groups = fields(this.row.param, '|').map((group) => numbers(group));
    return goodsOf(this.row, (rows) =>
      present(
        groups.map((group) => {
          const own = rows.filter(({ id }) => group.includes(id));
          // A group that is wholly sold out still shows its last pack. A group without visible
          // rows gives undefined, which `present` takes out.
          return own.find((row) => !isSoldOut(goodsOffer(row))) ?? own.at(-1);
        }),
      ),
    );
  }
}

type Goods = RowOf<'store'>;

/**
 * Group marks are turned into '#', so '1#2|3' is read as the flat list 1, 2, 3; grouping is left
 * to `choose`.
 */
function goodsOf({ param }: ActivityRow, choose: (rows: Goods[]) => Goods[]): OfferSource {
  const rows = present(numbers(param.replaceAll('|', '#')).map((id) => cm.store[id]));
  return {
    from: [gd.store],
    // Asks once, with the `sellId` of the first row; with no rows nothing is sent.
    ask: () => rows[0] && StoreModel.ins().send2(rows[0].sellId),
    // Conditions are checked at each call, not when the source is built, so a pack can appear or
    // go while the page stays open.
    offers: () =>
      choose(rows.filter(({ showCondition }) => checkCondition(showCondition))).map((row) => goodsOffer(row)),
  };
}

/** A pack, with the blessing that it gives. */
class BlessingCard extends skinned(OfferRow, 'BlessingCardSkin') {
  protected override draw(offer: Offer): void {
    super.draw(offer);
    // An offer whose key has no store row, or whose row brings no blessing, leaves the label empty
    // rather than showing a zero.
    const { integral = 0 } = cm.store[offer.key] ?? {};
    this.txt_blessing.text = integral ? `赠送${integral}祝福值` : '';
  }
}

/** A gear that purchases reach: of its rows the last that suits the player, unless he has claimed another. */
function gearClaim(rows: readonly RowOf<'activityBenediction'>[], activityId: number): Claim {
  // Before there is data for the activity, progress counts as 0 and nothing as claimed.
  const { progress = 0, rewardList = [] } = gd.activity.huiKuiHaoli[activityId] ?? {};
  const claimed = rows.find(({ id }) => rewardList.includes(id));
  // A claimed row wins even if its condition no longer holds, so the gear keeps showing what was
  // taken. Otherwise, if the first two of three rows pass, the second is chosen; if none passes,
  // the first row stands in. `rows` must therefore not be empty, which holds for groups made from
  // existing rows.
  const row = claimed ?? rows.findLast(({ condition }) => checkCondition(condition)) ?? rows[0]!;
  return {
    key: `blessing ${row.id}`,
    reward: row.show,
    title: `${row.gear}次`,
    state: claimed ? 'claimed' : progress >= row.gear ? 'ready' : 'ahead',
    now: progress,
    target: row.gear,
    claim: () => ActivityModel.ins().send223(activityId, row.id),
  };
}

/** Packs that bring blessings, and what these bring. */
export class BlessingPage extends skinned(ActivityPage, 'BlessingPageSkin') {
  static readonly showTypes = [147, 21008];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRendererSkinName = undefined;
    this.list.itemRenderer = BlessingCard;
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send224(this.row.id);
    this.held.show(...coinsOf(this.row));
    this.list.show(coinPacks(this.row));
  }

  protected override draw(): void {
    const { id } = this.row;
    // `rowsBy` is given a table keyed by id, hence the detour through `Object.fromEntries`.
    // Several rows may share a gear, one for each sort of player.
    const gears = rowsBy(
      Object.fromEntries(rowsWith(cm.activityBenediction, 'activityId', id).map((row) => [row.id, row])),
      'gear',
    );
    // Sorted by number before the cut, so with seven gears the five lowest stay and the two
    // highest are left out.
    const inTurn = [...gears.entries()].sort(([a], [b]) => a - b).slice(0, MOST_GEARS);
    this.gears.show(inTurn.map(([, rows]) => gearClaim(rows, id)));
    this.txt_progress.text = `祝福值：${gd.activity.huiKuiHaoli[id]?.progress ?? 0}`;
  }
}
