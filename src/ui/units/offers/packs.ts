/*
 * Builds offers for money from the purchase table, for one pack or for those that an activity
 * shows. What was bought is read from gd.recharge at each draw, so a source keeps no counts of its
 * own.
 */
import { checkCondition } from '#logic/conditions/check';
import type { ActivityRow } from '#logic/activities/running';
import { inOrder } from '#logic/rows';
import type { RowOf } from '#config/tables';
import { cm, gd } from '#registry';
import { money, type Offer, type OfferSource, soldOutLast } from './Offer';

type Pack = RowOf<'purchase'>[number];

/** A pack for money, which an activity may sell. */
export function packOffer(activity: ActivityRow | undefined, pack: Pack): Offer {
  const { id, desc, reward, recharge, rmb, time, condition, mark } = pack;
  const left = gd.recharge.getPurchaseLeftBuyCount(pack);
  // Looked up by the pack's id, while boxes look up by recharge. No entry means 0 bought.
  const bought = gd.recharge.PurchaseInfo[id]?.count ?? 0;
  const price = money(recharge, rmb);
  return { key: id, title: desc, reward, price, bought, left, total: time, mark, condition, activity };
}

/** The packs that an activity sells for money. */
export const packs = (activity: ActivityRow): OfferSource => ({
  from: [gd.recharge],
  offers() {
    const shown = inOrder(cm.purchase[activity.id]).filter(({ showcondition }) =>
      checkCondition(showcondition),
    );
    const sorted = shown.toSorted((a, b) => a.index - b.index);
    // Comes after the sort by index, which would otherwise mix the sold out ones in again.
    return soldOutLast(sorted.map((pack) => packOffer(activity, pack)));
  },
});
