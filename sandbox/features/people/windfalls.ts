/** Squares where things fall from the sky while somebody is there: whoever comes first picks them up. */
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { content, setting } from '../../content';
import { Drop } from '../../world/Drop';
import { when } from '../../world/happenings';
import { Lair } from '../../world/Lair';
import { ofEach } from '../../world/ofHero';
import type { Place } from '../../world/Place';
import { closes } from '../../world/travel';
import type { World } from '../../world/World';

const MINUTE = 60_000;
const SPREAD = 7;
/** Milliseconds until the first ones fall for somebody who has just come. */
const FIRST = 2000;

interface Shower {
  /** The row of `activitys` that names what falls, or the items as such. */
  activity?: number;
  items?: string;
  count: number;
  every: number;
  /** So often a day: else nobody would earn his money elsewhere. */
  most?: number;
  /** The row of `global` with what falls now and then instead of one of them. */
  prizes?: number;
}
const LUCK = 0.04;

const showers: Readonly<Record<number, Shower>> = {
  2234: { activity: 440001, count: 8, every: MINUTE, most: 5 },
  2235: { activity: 411004, count: 6, every: 5 * MINUTE, prizes: 46256 },
  177002: { items: '302#1&8011#1&301#1', count: 5, every: 5 * MINUTE },
  177003: { items: '499#20&301#1&302#1', count: 5, every: 5 * MINUTE },
};

const clouds = ofEach((_place: Place) => ({ next: 0, isWaiting: false, day: 0, falls: 0 }));

/** Whether something is left to fall today. */
function hasMore(place: Place, { most = Infinity }: Shower): boolean {
  const cloud = clouds(place);
  const { midnight } = place.world;
  if (cloud.day !== midnight) Object.assign(cloud, { day: midnight, falls: 0 });
  return cloud.falls < most;
}

function fall(place: Place, { activity = 0, items, count, prizes = 0 }: Shower): void {
  const { world, entrance } = place;
  const things = itemCounts(items ?? content.tables.activitys[activity]?.param ?? '');
  const large = itemCounts(setting(prizes));
  const hasPrize = large.length > 0 && world.chance(LUCK);
  for (let i = 0; i < count && things.length > 0; i++) {
    const thing = world.pick(hasPrize && i === 0 ? large : things);
    const [x, y] = place.somewhere(entrance[0], entrance[1], SPREAD);
    place.add(new Drop(thing.itemId, thing.count, undefined, { x, y }), x, y);
  }
}

function wait(place: Place, shower: Shower): void {
  const cloud = clouds(place);
  const { clock } = place.world;
  if (cloud.isWaiting) return;
  cloud.isWaiting = true;
  clock.after(Math.max(FIRST, cloud.next - clock.now), () => {
    cloud.isWaiting = false;
    const heroes = [...place.heroes()];
    if (heroes.length === 0) return;
    if (!hasMore(place, shower)) {
      for (const hero of heroes) hero.inform('今天的红包撒完了，明天再来');
      return;
    }
    fall(place, shower);
    cloud.falls += 1;
    cloud.next = clock.now + shower.every;
    wait(place, shower);
  });
}

/** The square of the red packets, and the row of `global` with the minute of the day at which it closes. */
const SQUARE = 2234;
const CLOSES = 46061;

const openFor = (world: World): number =>
  world.midnight + numberAt(setting(CLOSES), 1) * MINUTE - world.timeAt();
export const isSquareOpen = (world: World): boolean =>
  openFor(world) > 0 && hasMore(world.places.get(SQUARE)!, showers[SQUARE]!);
closes(({ world }, mapId) =>
  mapId === SQUARE && !isSquareOpen(world) ? '红包广场打烊了，明天再来' : undefined,
);

/** Sends everybody home once it closes. */
function awaitClosing(world: World): void {
  world.clock.after(Math.max(0, openFor(world)), () => {
    const heroes = [...(world.places.get(SQUARE)?.heroes() ?? [])];
    if (heroes.length > 0 && openFor(world) > 0) return awaitClosing(world);
    for (const hero of heroes) {
      hero.inform('红包广场打烊了，明天再来');
      hero.goBack();
    }
  });
}

when('arrived', ({ place, world }) => {
  if (place?.id === SQUARE) awaitClosing(world);
});

when('arrived', ({ place }) => {
  const shower = place && showers[place.id];
  if (shower) wait(place, shower);
});

/** Who waits in places off the road. They come when somebody looks in for the first time. */
const dens: Readonly<Record<number, readonly { monster: number; count: number; seconds: number }[]>> = {
  177001: [
    { monster: 130011, count: 1, seconds: 180 },
    { monster: 6007, count: 6, seconds: 20 },
  ],
  5279: [{ monster: 6502, count: 8, seconds: 20 }],
};
const HOME = { x: 21, y: 14, range: 5 } as const;

when('arrived', ({ place }) => {
  if (!place || place.lairs.length > 0) return;
  for (const { monster, count, seconds } of dens[place.id] ?? [])
    for (let i = 0; i < count; i++) place.lairs.push(new Lair(place, monster, HOME, seconds * 1000));
});
