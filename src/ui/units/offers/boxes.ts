import type { RowOf } from '#config/tables';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import { money, type Offer, type OfferSource } from './Offer';

type Box = RowOf<'m_spbox'>[number];

/** A gift box of an activity: for money, or free. */
function boxOffer(activity: ActivityRow, { id, name, reward, buy, recharge, limit, condition }: Box): Offer {
  const bought = gd.recharge.PurchaseInfo[recharge]?.count ?? 0;
  return {
    key: id,
    title: name,
    reward,
    price: buy > 0 ? money(recharge, buy) : '',
    bought,
    left: limit ? limit - bought : undefined,
    total: limit || undefined,
    condition,
    activity,
    take: () => ActivityModel.ins().send115(activity.id, id),
  };
}

/** The gift boxes that an activity sells, in their order. */
export const boxes = (activity: ActivityRow): OfferSource => ({
  from: [gd.recharge, gd.activity],
  offers: () =>
    inOrder(cm.m_spbox[activity.id])
      .filter(({ showcondition }) => checkCondition(showcondition))
      .map((box) => boxOffer(activity, box)),
});
