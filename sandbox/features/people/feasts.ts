/** Events at which monsters carry something more, as the calendar says. */
import { entries, numbers } from '#logic/text/joined';
import { content } from '../../content';
import { eventWords, isRunning } from '../../world/calendar';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { leavesMore } from '../../world/loot';
import type { Monster } from '../../world/Monster';

/**
 * The chance that a common monster leaves something at an event that isn't daily.
 */
const SHARE = 0.2;
interface Feast {
  /** A row of `dailyActivityShow`. */
  event: number;
  mapId: number;
  isForBoss?: boolean;
  /** It goes on all day: each of its things is there once. */
  isDaily?: boolean;
}
const feasts: readonly Feast[] = [
  { event: 11, mapId: 1002 },
  { event: 12, mapId: 1002, isForBoss: true },
  { event: 13, mapId: 1004 },
  { event: 10, mapId: 180003, isForBoss: true, isDaily: true },
  { event: 17, mapId: 171008, isForBoss: true, isDaily: true },
  { event: 54, mapId: 220011, isDaily: true },
];

/**
 * A boss on map 1002 belongs to both event 11 and event 12, and can leave a gift for each; a
 * common monster there counts for 11 only. Plants never count.
 */
const feastsWith = ({ place, isBoss, isPlant }: Monster): Feast[] =>
  feasts.filter(({ mapId, isForBoss }) => mapId === place?.id && !isPlant && (isBoss || !isForBoss));

/** How often somebody there has fallen to a hero today, by event. */
const today = ofDay(() => ({ fallen: new Map<number, number>() }));
const fallen = (hero: Hero, event: number): number => today(hero).fallen.get(event) ?? 0;
// This count is also the index of the next daily gift.
when('killed', (hero, monster) => {
  for (const { event } of feastsWith(monster)) today(hero).fallen.set(event, fallen(hero, event) + 1);
});

leavesMore((hero, monster) =>
  feastsWith(monster).flatMap(({ event, isDaily }) => {
    const { world } = hero;
    // Daily events and bosses need no luck.
    const isLucky = isDaily || monster.isBoss || world.chance(SHARE);
    if (!isRunning(world, event) || !isLucky) return [];
    const gifts = entries(content.tables.dailyActivityShow[event]?.showReward, '&');
    // With no kills yet today the first gift is due, after one kill the second. Past the end of
    // the list there is no gift, the item id falls back to 0 and nothing is left. Loot must
    // therefore be worked out before the kill is counted.
    const gift = isDaily ? gifts[fallen(hero, event)] : world.pick(gifts);
    const [itemId = 0, count = 1] = numbers(gift);
    return itemId ? [[itemId, count] as [number, number]] : [];
  }),
);

when('over', (world, eventId) => {
  const feast = feasts.find(({ event }) => event === eventId);
  // An event that isn't a feast leads to map 0 here.
  for (const hero of world.places.get(feast?.mapId ?? 0)?.heroes() ?? [])
    hero.inform(`${eventWords(eventId)[0]}结束了，下次再来。`);
});
