import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { checkCostItems } from '#logic/items/costs';
import { nameOf } from '#logic/items';
import { numbers } from '#logic/text/joined';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { gd } from '#registry';
import { canPay } from '../common/Act';
import { money, type Offer, type OfferSource, soldOutLast } from './Offer';

export type Gift = RowOf<'tongyong'>;

const [FREE, PAID] = [1, 2];

/** A gift of an activity: free, for items or for money. */
export function giftOffer(gift: Gift): Offer {
  const { id, activityid: activity, type, desc, itemquantity: cost, mark, condition } = gift;
  const isHeld = checkCostItems(cost, true);
  const [left, bought, total] = gd.gifts.getGiftCountData(gift);
  return {
    key: id,
    title: desc,
    reward: gift.showReward || gift.reward,
    price: type === PAID ? money(gift.recharge, gift.rmb) : cost,
    was: formerPrice(gift),
    bought,
    left,
    total,
    mark,
    condition,
    activity,
    wait: waitOf(gift),
    refusal: type === PAID && !gift.recharge ? '配置错误' : undefined,
    // What the server doesn't list can't be had yet.
    dot: type === FREE && !cost && id in gd.gifts.getTongYongGiftInfoMapByActivityId(activity),
    asks: !isHeld,
    take() {
      if (canPay(cost)) ZhuanshengModel.ins().send5(activity, id);
    },
  };
}

/** When the next one can be had, after the last. */
function waitOf({ id, activityid, accepttime }: Gift): Offer['wait'] {
  if (!accepttime) return undefined;
  const last = gd.gifts.getTongYongGiftBuyTimeMapByActivityId(activityid)[id]?.value;
  const bought = gd.gifts.getTongYongGiftInfoMapByActivityId(activityid)[id]?.value;
  const { isAcceptTime, endTime } = gd.gifts.isAcceptTime(accepttime, last, bought);
  return isAcceptTime ? undefined : { until: endTime, over: () => gd.gifts.sendNotif(Notif.RED_DOTS) };
}

/** Yuan stand in a column of their own, items behind the price. */
function formerPrice({ type, itemquantity, originallyRmb }: Gift): string | undefined {
  if (!originallyRmb) return undefined;
  if (type === PAID) return `${originallyRmb}元`;
  const [itemId = 0, , count] = numbers(itemquantity);
  return count ? count + nameOf(itemId) : undefined;
}

/** The gifts of an activity, free and sold; those whose `show` holds, unless told otherwise. */
export const gifts = (
  { id }: ActivityRow,
  isShown = ({ show }: Gift): boolean => checkCondition(show),
): OfferSource => ({
  from: [gd.gifts],
  ask: () => gd.gifts.reqTongYongGiftInfo(id),
  offers() {
    const shown = gd.gifts.getConfigByActId(id).filter(isShown);
    return soldOutLast(shown.toSorted((a, b) => a.index - b.index).map(giftOffer));
  },
});
