/** The events of the day, rows of `dailyActivityTime`. */
import type { RowOf } from '#config/tables';
import { lists } from '#logic/text/joined';
import { content } from '../content';
import { DAY, openDay, WEEK } from './days';
import { happened } from './happenings';
import { ofEach } from './ofHero';
import type { World } from './World';

const MINUTE = 60_000;

/** In the server's first week its own days count, later those of the week. */
function takesPlace(row: RowOf<'dailyActivityTime'>, day: number, midnight: number): boolean {
  if (day < row.serviceStart || day > row.serviceFinish) return false;
  if (day <= WEEK) return lists(row.serviceTime, day);
  return !row.weekday || lists(row.weekday, new Date(midnight).getDay() || WEEK);
}

/** Milliseconds of the calendar at which an event starts and ends: the run that goes on, or the next one. */
export function nextRun(world: World, eventId: number): { start: number; end: number } | undefined {
  const row = content.tables.dailyActivityTime[eventId];
  if (!row) return undefined;
  for (let ahead = 0; ahead <= WEEK; ahead++) {
    const midnight = world.midnight + ahead * DAY * 1000;
    const end = midnight + row.overTime * MINUTE;
    if (takesPlace(row, openDay(world) + ahead, midnight) && end >= world.timeAt())
      return { start: midnight + row.startTime * MINUTE, end };
  }
  return undefined;
}

export function isRunning(world: World, eventId: number): boolean {
  const run = nextRun(world, eventId);
  return !!run && run.start <= world.timeAt();
}

/** What the calendar calls an event, and what it says of it. */
export function eventWords(eventId: number): [name: string, text: string] {
  const [name = '', text = ''] = content.tables.dailyActivityShow[eventId]?.descShow.split('：') ?? [];
  return [name, text];
}

const known = ofEach((_world: World) => ({ second: 0, running: [] as number[] }));

/** From when on an event goes, for players who come too early. */
export const startOf = (eventId: number): string =>
  `每晚${(content.tables.dailyActivityTime[eventId]?.startTime ?? 0) / 60}点开战`;

/** Tells when events begin and end; looks once a second. */
export function followEvents(world: World): void {
  const last = known(world);
  if (last.second === world.seconds()) return;
  const running = Object.keys(content.tables.dailyActivityTime)
    .map(Number)
    .filter((id) => isRunning(world, id));
  const over = last.running.filter((id) => !running.includes(id));
  // What runs when the world begins has begun before.
  const begun = last.second ? running.filter((id) => !last.running.includes(id)) : [];
  Object.assign(last, { second: world.seconds(), running });
  for (const id of over) happened('over', world, id);
  for (const id of begun) happened('began', world, id);
}
