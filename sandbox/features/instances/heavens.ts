import type { RowOf } from '#config/tables';
import { itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { JiutianModel } from '#net/models/JiutianModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { isRunning } from '../../world/calendar';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { Place } from '../../world/Place';
import { closes } from '../../world/travel';
import { Offers } from '../activities/shapes';
import { paysPlaces } from '../podium';
import { contest } from './contest';
import { visit } from './visits';

/** The settings that list the floors, and the entries with their maps. */
const Setting = { FLOORS: 43053, ENTRIES: 43055 } as const;
const EVENT = 17;
const RISE = 3000;
/** Milliseconds that the goddess stays, and the share of his health that a hero has back at each breath. */
const STAY = 60_000;
const BREATH = 2000;
const BALM = 0.05;
/** Groups of rows. */
const Rows = { FLOORS: 1, KILLS: 2, PLACES: 4 } as const;

const floors = (): number[] => numbers(setting(Setting.FLOORS));
const isFloor = (mapId: number): boolean => floors().includes(mapId);

const heavens = contest(
  isFloor,
  (hero) => {
    tell(hero);
    rise(hero);
  },
  { name: '九重天', rows: () => Object.values(content.tables.jiutian[Rows.KILLS] ?? {}) },
);

paysPlaces((world) => [
  {
    title: '九重天击杀榜',
    ranked: heavens.best(world, 'kills'),
    prizeOf: (place) =>
      Object.values(content.tables.jiutian[Rows.PLACES] ?? {}).find(({ param }) => param === place)?.reward,
  },
]);

/** What a floor gives to whoever reaches it, once a day. */
const arrivals = new Offers<RowOf<'jiutian'>[number]>(
  ({ num }) => num,
  ({ reward }) => ({ reward }),
).daily();

function tell(hero: Hero): void {
  hero.send(JiutianModel, 5, heavens.scores(hero));
}
on(JiutianModel, 3, tell);
on(JiutianModel, 4, (hero) => hero.send(JiutianModel, 6, heavens.ranking(hero, 'killCount')));

/** What has fallen can be seen, and picked up, before he rises. */
const rise = (hero: Hero): void => void hero.world.clock.after(RISE, () => climb(hero));

/** Enough points lift a hero to the next floor. */
function climb(hero: Hero): void {
  const floor = floors().indexOf(hero.place?.id ?? 0);
  const next = content.tables.jiutian[Rows.FLOORS]?.[floor + 1];
  if (floor >= 0 && next && heavens.scores(hero).jiFen >= next.param) visit(hero, floors()[floor + 1]!);
}

/** Nobody comes to a floor for which he hasn't the points, by whatever way. */
closes((hero, mapId) => {
  const { param = 0 } = content.tables.jiutian[Rows.FLOORS]?.[floors().indexOf(mapId)] ?? {};
  return heavens.scores(hero).jiFen < param ? `积分满${param}才能上这一重，先从一重打起` : undefined;
});

on(JiutianModel, 1, (hero, { entryId }) => {
  // An entry and its map read like an item and its count.
  const entry = itemCounts(setting(Setting.ENTRIES)).find(({ itemId }) => itemId === entryId);
  if (!entry || !isRunning(hero.world, EVENT)) hero.warn('活动未开启');
  else visit(hero, entry.count);
});

/** Everybody's points begin anew, and so does his way. */
when('dawned', (hero) => {
  const floor = floors().indexOf(hero.place?.id ?? 0);
  if (floor > 0 && visit(hero, floors()[0]!)) hero.inform('新的一天，九重天从一重打起');
});

on(JiutianModel, 2, (hero, { rewardId }) => heavens.claim(hero, rewardId));

/** The bosses of the top floor: who lives, and in how many seconds the others return. */
function tellBosses(hero: Hero): void {
  const { clock, places } = hero.world;
  const bosses = places.get(floors().at(-1) ?? 0)?.lairs.filter(({ isBoss }) => isBoss) ?? [];
  hero.send(
    JiutianModel,
    8,
    bosses.map(({ lives, monsterId, returnsAt }) => ({
      mcid: monsterId,
      time: returnsAt && Math.ceil((returnsAt - clock.now) / 1000),
      exit: Number(lives),
    })),
  );
}
when('arrived', (hero) => {
  if (!hero.place || !isFloor(hero.place.id)) return;
  tell(hero);
  tellBosses(hero);
  if (!hero.client) return;
  const floor = content.tables.jiutian[Rows.FLOORS]?.[floors().indexOf(hero.place.id)];
  const hasRisen = !!floor && heavens.scores(hero).jiFen >= floor.param;
  if (hasRisen && arrivals.count(hero, floor) === 0) arrivals.take(hero, floor);
  // Who comes back begins below, with the points that he has.
  rise(hero);
});
when('returned', ({ place, isBoss }) => {
  if (isBoss && isFloor(place.id)) for (const hero of place.heroes()) tellBosses(hero);
});

/** Until when the goddess is on a floor. */
const goddess = new WeakMap<Place, number>();

/** Whoever fights where she is recovers quickly. */
function soothe(place: Place): void {
  const { clock } = place.world;
  if (clock.now >= (goddess.get(place) ?? 0)) return void goddess.delete(place);
  for (const hero of place.heroes()) {
    if (hero.isDead || hero.heal(hero.maxHp * BALM) <= 0) continue;
    hero.tellHealth();
  }
  clock.after(BREATH, () => soothe(place));
}

/** With a boss of the top floor the goddess shows herself for a minute. */
when('killed', ({ place, world }, monster) => {
  if (!monster.isBoss || !place || !isFloor(place.id)) return;
  const isThere = goddess.has(place);
  goddess.set(place, world.clock.now + STAY);
  if (!isThere) soothe(place);
  const second = world.seconds();
  for (const hero of place.heroes()) {
    hero.send(JiutianModel, 7, second);
    tellBosses(hero);
  }
});
