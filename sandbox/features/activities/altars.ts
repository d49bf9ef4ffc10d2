/*
 * Lets all heroes of a world fill shared altars with offerings, and brings a boss when every altar
 * is full. Request 215 takes the price, adds to the shared counts, calls the boss if it is time
 * and tells everybody. The state is kept per world and should be read through `offered`, which
 * clears it once the day of the boss's death is over.
 */
import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { spawn } from '../../world/Lair';
import { ofEach } from '../../world/ofHero';
import type { World } from '../../world/World';
import { activityOf, endless, telling } from './shapes';

type Altar = RowOf<'landopen4'>[number];

const PAGE = 221;
const Boss = { NONE: 0, CALLED: 1, KILLED: 2 } as const;
/**
 * Read anew at each call, because loading the content again replaces the tables.
 */
const altars = (): Altar[] => content.tables.landopen4[1] ?? [];

interface Offered {
  boss: number;
  counts: Map<number | undefined, number>;
  /** The midnight after which the boss was brought down. */
  killed: number;
}

/** What the whole server has offered. The first altar is full, the second half-way, when the world begins. */
const gathered: (world: World) => Offered = ofEach(() => {
  const [first, second] = altars();
  return {
    boss: Boss.NONE,
    killed: 0,
    counts: new Map([
      [first?.order, first?.count ?? 0],
      [second?.order, (second?.count ?? 0) >> 1],
    ]),
  };
});
/** On the day after the boss's end the altars are empty, and he can be called again. */
function offered(world: World): Offered {
  const state = gathered(world);
  // `killed` holds the midnight that began the day of his death. It equals `world.midnight` until
  // the next midnight, so the altars stay full for the rest of that day.
  const isOver = state.boss === Boss.KILLED && state.killed < world.midnight;
  return isOver ? Object.assign(state, { boss: Boss.NONE, counts: new Map() }) : state;
}
const countOf = (world: World, { order }: Altar): number => offered(world).counts.get(order) ?? 0;

/** Also full altars take offerings. */
const offerings = endless(
  altars,
  ({ order }) => order,
  ({ needItems, reward }) => ({ price: needItems, reward }),
);

const tellAltars = telling(ActivityModel, 214, ({ world }) => ({
  taskInfo: altars().map((altar) => ({ order: altar.order, count: countOf(world, altar) })),
}));
function tell(hero: Hero, activityId: number): void {
  tellAltars(hero, activityId);
  hero.send(ActivityModel, 235, { isAlive: offered(hero.world).boss });
}
on(ActivityModel, 236, (hero, { activityId }) => tell(hero, activityId));
when('dawned', (hero) => tell(hero, activityOf(PAGE)));

/** Full altars call a boss, once, to where bosses live. */
function call(world: World): void {
  const state = offered(world);
  const lair = [...world.places.values()].flatMap(({ lairs }) => lairs).find(({ isBoss }) => isBoss);
  // Full altars still take offerings, and each of those leads here again; only the first finds
  // `NONE` and calls him.
  if (!lair || state.boss !== Boss.NONE) return;
  state.boss = Boss.CALLED;
  const boss = content.tables.monster[lair.monsterId]?.name ?? '首领';
  for (const hero of world.heroes) hero.inform(`灯坛都点满了，${boss}到${lair.place.row.name}道谢来了！`);
  spawn(lair.place, lair.monsterId, lair.home, () => {
    // Runs when the boss falls. It changes the same object that `offered` hands out, so all
    // readers see it.
    Object.assign(state, { boss: Boss.KILLED, killed: world.midnight });
    for (const hero of world.heroes) tell(hero, activityOf(PAGE));
  });
}

on(ActivityModel, 215, (hero, { activityId, phase, order, count }) => {
  const { world } = hero;
  const altar = altars().find((one) => one.phase === phase && one.order === order);
  // Nothing is counted unless the price was paid.
  if (!offerings.take(hero, altar, count)) return;
  offered(world).counts.set(order, countOf(world, altar) + count);
  // At least full, not exactly: altars can hold more than they need.
  if (altars().every((one) => countOf(world, one) >= one.count)) call(world);
  for (const one of world.heroes) tell(one, activityId);
});
