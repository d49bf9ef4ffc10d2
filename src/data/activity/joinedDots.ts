/** The red dots of pages that lead through several activities, each by its place. */
import { isRunning, withCompanions } from '#logic/activities/running';
import { gd } from '#registry';

type Dot = (activityId: number) => boolean;

const hasFund: Dot = (id) => gd.touziData.getTouZiRedPoint(id);
const hasSurprise: Dot = (id) => gd.feasts.getXianShiJingXiTabRedPoint(id);
const hasPurchase: Dot = (id) => gd.gifts.shenBingZhiGouRedPoint(id);

const anyDot = (activityIds: readonly number[], dots: readonly Dot[]): boolean =>
  activityIds.some((id, place) => isRunning(id) && !!dots[place]?.(id));

export const landRiseWaits = (): boolean =>
  anyDot(gd.hubs.daluActivityids, [hasFund, (id) => gd.activity.quanMinChongFengRedPoint(id)]);

export const weaponGiftsWait = (): boolean =>
  anyDot(gd.hubs.getShenBingActivityids(), [hasSurprise, hasSurprise, hasFund, hasPurchase]);

/** Some hosts have a second page of gifts. */
export const demonGiftsWait = (activityId: number): boolean =>
  anyDot(withCompanions(activityId), [hasSurprise, hasFund, hasPurchase, hasPurchase]);
