import type { RowOf } from '#config/tables';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import { money, type Offer, type OfferSource } from './Offer';

type Box = RowOf<'m_spbox'>[number];

/** A gift box of an activity: for money, or free. */
function boxOffer(activity: ActivityRow, box: Box, bought: number): Offer {
  const { id, name, reward, buy, recharge, limit, condition } = box;
  return {
    key: id,
    title: name,
    reward,
    price: buy > 0 ? money(recharge, buy) : undefined,
    bought,
    left: limit ? limit - bought : undefined,
    total: limit || undefined,
    condition,
    activity,
    dot: buy === 0,
    take: () => ActivityModel.ins().send115(activity.id, id),
  };
}

/** How often the player has paid for a box. */
const paidFor = ({ recharge }: Box): number => gd.recharge.PurchaseInfo[recharge]?.count ?? 0;

/** The gift boxes that an activity sells, in their order. */
export const boxes = (activity: ActivityRow, boughtOf: (box: Box) => number = paidFor): OfferSource => ({
  from: [gd.recharge, gd.activity],
  offers: () =>
    inOrder(cm.m_spbox[activity.id])
      .filter(({ showcondition }) => checkCondition(showcondition))
      .map((box) => boxOffer(activity, box, boughtOf(box))),
});
