import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { getConditionListShow } from '../conditions/show';
import { lists } from '../text/joined';
import { countedDay, isRunning } from '../time/dailyEvents';

const NOT_OPEN = '活动未开启';
const FIRST_WEEK = 7;

/** Why the player can't take part in an event of the day now: "" without a word for it, nothing when he can. */
export function eventRefusal(id: number | string): string | undefined {
  const event = cm.dailyActivityTime[id];
  if (!event) return undefined;
  const { openDay } = gd.serv;
  if (openDay <= FIRST_WEEK && !lists(event.serviceTime, openDay)) return NOT_OPEN;
  const day = countedDay(event);
  if (day < event.serviceStart || day > event.serviceFinish) return '';
  const conditions = cm.dailyActivityShow[id]?.showConditions;
  if (!checkCondition(conditions)) return getConditionListShow(conditions);
  return isRunning(id) ? undefined : NOT_OPEN;
}
