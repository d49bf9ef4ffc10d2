/** Tells everybody who can go there that an event of the day begins. */
import { content } from '../../content';
import { eventWords, nextRun } from '../../world/calendar';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import { proclaim } from '../../world/say';

/** The announcement, which names the event, its end and what it is. */
const BEGINS = 1007;
const DAY_MINUTES = 1439;

when('began', (world, eventId) => {
  const { startTime = 0, overTime = 0 } = content.tables.dailyActivityTime[eventId] ?? {};
  const shown = content.tables.dailyActivityShow[eventId];
  if (!shown || overTime - startTime >= DAY_MINUTES) return;
  const end = new Date(nextRun(world, eventId)?.end ?? 0).toTimeString().slice(0, 5);
  const [name, text] = eventWords(eventId);
  const invited = [...world.heroes].filter((hero) => !missing(hero, shown.showConditions));
  proclaim(invited, BEGINS, name, end, text);
});
