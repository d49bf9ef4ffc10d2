import { ResUrl } from '#config/ResUrl';
import { LEAD } from '#logic/activities/ActivityRemindManager';
import { type DailyEvent, secondsUntil } from '#logic/time/dailyEvents';
import { cm } from '#registry';

const EVENT_PICTURE = 35;

/** How an event of the day is named and pictured. */
export function faceOf({ id }: DailyEvent): { name: string; picture: string } {
  const { icon = '', descShow = '' } = cm.dailyActivityShow[id] ?? {};
  return { name: descShow.split('：')[0] ?? '', picture: icon && ResUrl.url(icon, EVENT_PICTURE) };
}

/** The seconds until an event begins, and once it has, until it ends: 0 when it is over for today. */
export function stateOf(event: DailyEvent): { ahead: boolean; left: number } {
  const end = Math.max(0, secondsUntil(event, 'end'));
  const start = end && secondsUntil(event, 'start');
  return start > 0 ? { ahead: true, left: start } : { ahead: false, left: end };
}

/** A page that has slept over the end of an announced event counts to the next day's already. */
export function isNextOne(event: DailyEvent): boolean {
  const { ahead, left } = stateOf(event);
  return ahead && left > LEAD;
}
