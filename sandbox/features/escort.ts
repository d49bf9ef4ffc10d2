/** Escorts: a cart goes along the road from one post to the next, wolves wait for it, and its guard is paid at the end. */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { Global } from '#logic/globals';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { EscortModel } from '#net/models/EscortModel';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { type Cell, MapGrid } from '#scene/map/MapGrid';
import { PathFinder } from '#scene/map/PathFinder';
import { content, setting } from '../content';
import { on } from '../server/messages';
import { isRunning } from '../world/calendar';
import { Cart, Robber } from '../world/Cart';
import { count, counted } from '../world/counters';
import { when } from '../world/happenings';
import { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';
import { go } from '../world/travel';
import { quarrel } from './fighting';

type CartRow = RowOf<'biaoche'>;

interface Way {
  /** Rows of `mapnpc`: who sends it off and who receives it. */
  start: number;
  end: number;
  /** What bears the load, and the counter of those that somebody has robbed today. */
  bearer: number;
  robbed: number;
}
const [OWN_SERVER, BETWEEN_SERVERS] = [1, 2];
/** By the type of what is escorted: carts on the own server, and whales of the clouds between servers. */
const ways: Readonly<Record<number, Way>> = {
  [OWN_SERVER]: { start: 29, end: 2020, bearer: 6501, robbed: 185 },
  [BETWEEN_SERVERS]: { start: 2930, end: 2931, bearer: 6503, robbed: 199 },
};
const wayOf = ({ type }: CartRow): Way => ways[type] ?? ways[OWN_SERVER]!;
const ROBBER = 6502;
/** Where on the way they wait, as shares of it. */
const AMBUSHES = [0.25, 0.5, 0.75];
const DAILY = 3;
const SECONDS = 600;
/** The event of the day that doubles the pay. */
const DOUBLE_PAY = 2;
const MOVES = 1;

interface Escort {
  row: CartRow;
  cart: Cart;
  robbers: Robber[];
  /** Clock time of its end. */
  end: number;
  /** The midnight before it: it counts for the day on which he set out. */
  midnight: number;
  stopWatch: () => void;
}
const escorts = ofHero(() => ({
  /** Of today, by type. */
  counts: { [OWN_SERVER]: 0, [BETWEEN_SERVERS]: 0 } as Record<number, number>,
  raised: 0,
  /** The type of the last one. */
  type: OWN_SERVER,
  now: undefined as Escort | undefined,
}));

function tell(hero: Hero): void {
  const { counts, type, now } = escorts(hero);
  const idOn = (way: number): number => (now && type === way ? now.row.id : 0);
  hero.send(EscortModel, 2, {
    countLimit: DAILY,
    count: counts[OWN_SERVER]!,
    insure: 0,
    localCfgId: idOn(OWN_SERVER),
    lid: now?.cart.lid ?? Long.Zero,
    endTime: now ? Math.floor(hero.world.timeAt(now.end) / 1000) : 0,
    auto: Number(!!now),
    type,
    crossCountLimit: DAILY,
    crossCount: counts[BETWEEN_SERVERS]!,
    crossCfgId: idOn(BETWEEN_SERVERS),
  });
}
/** How many loads he has taken from others today. */
function tellRobberies(hero: Hero): void {
  const [localRobCount = 0, kfRobCount = 0] = [OWN_SERVER, BETWEEN_SERVERS].map((type) =>
    counted(hero, ways[type]!.robbed),
  );
  hero.send(EscortModel, 10, { localRobCount, kfRobCount });
}
when('entered', (hero) => {
  tell(hero);
  tellRobberies(hero);
});
when('dawned', (hero) => {
  escorts(hero).counts = { [OWN_SERVER]: 0, [BETWEEN_SERVERS]: 0 };
  tell(hero);
  tellRobberies(hero);
});

/** The road between the posts: carts keep to it. */
function road(way: Way): Cell[] {
  const [from, to] = [way.start, way.end].map((id) => content.tables.mapnpc[id]!) as [
    RowOf<'mapnpc'>,
    RowOf<'mapnpc'>,
  ];
  const { columns, rows, ground } = content.maps.get(from.mapid)!;
  const isRoad = (kind: string) => kind === 'path' || kind === 'planks';
  const grid = new MapGrid(
    columns,
    rows,
    Uint8Array.from(ground.flat(), (kind) => Number(!isRoad(kind))),
  );
  const start = nearRoad(grid, from);
  return [start, ...new PathFinder().find(grid, start, nearRoad(grid, to))];
}

/** A cell of the road before somebody who stands beside it. */
function nearRoad(grid: MapGrid, { x, y }: { x: number; y: number }): Cell {
  for (let reach = 1; reach < 8; reach++)
    for (let dx = -reach; dx <= reach; dx++) if (grid.canStand(x + dx, y + reach)) return [x + dx, y + reach];
  return [x, y];
}

function start(hero: Hero, cartId: number): void {
  const escort = escorts(hero);
  const wanted = content.tables.biaoche[cartId];
  if (!wanted) return;
  if (escort.now) return hero.warn('你的镖车还在路上');
  if (hero.level < wanted.level) return hero.warn(`${wanted.level}级才能押送${wanted.name}`);
  if (escort.counts[wanted.type]! >= DAILY) return hero.warn('今日押镖次数已用完');
  const way = wayOf(wanted);
  const carts = inOrder(content.tables.biaoche).filter(({ group }) => group === wanted.group);
  carts.sort((a, b) => a.biaolv - b.biaolv);
  const row = carts[Math.min(carts.indexOf(wanted) + escort.raised, carts.length - 1)]!;
  const place = hero.world.places.get(content.tables.mapnpc[way.start]!.mapid)!;
  const [first, ...cells] = road(way);
  const cart: Cart = new Cart(way.bearer, hero, row.name, cells, {
    went: (share) => went(hero, share),
    struck(by) {
      if (!quarrel(by, hero)) return;
      hero.warn(`${by.name}在劫你的${row.name}`);
      if (by instanceof Hero && !mayRob(by, row)) by.warn('今日劫镖次数已用完，劫下来也分不到东西');
    },
    fell(by) {
      if (by instanceof Hero) {
        rob(by, row);
        hero.warn(`${by.name}劫了你的${row.name}`);
      }
      finish(hero, false);
    },
  });
  place.add(cart, ...first!);
  const { clock, midnight } = hero.world;
  const end = clock.now + SECONDS * 1000;
  escort.now = { row, cart, robbers: [], end, midnight, stopWatch: clock.every(1000, () => watch(hero)) };
  Object.assign(escort, { raised: 0, type: row.type });
  tell(hero);
}

const mayRob = (robber: Hero, row: CartRow): boolean =>
  counted(robber, wayOf(row).robbed) < numberAt(setting(Global.ROBBERIES), 0);

/** Whoever fells a cart takes as much of its load as is left to the guard, a few times a day. */
function rob(robber: Hero, row: CartRow): void {
  if (!mayRob(robber, row)) return robber.warn('今日劫镖次数已用完');
  count(robber, wayOf(row).robbed);
  tellRobberies(robber);
  robber.gainAll(row.failreward);
}

/** Tells whether the cart moves, and ends an escort that takes too long. */
function watch(hero: Hero): void {
  const { now } = escorts(hero);
  if (!now) return;
  if (hero.world.clock.now >= now.end) return finish(hero, false);
  hero.send(MapModel, 39, now.cart.isMoving ? MOVES : 0);
}

function went(hero: Hero, share: number): void {
  const { cart, robbers, row } = escorts(hero).now!;
  if (share >= 1) return finish(hero, true);
  // The better the load, the more of them.
  if (robbers.length >= row.biaolv * AMBUSHES.filter((at) => at <= share).length) return;
  for (let i = 0; i < row.biaolv; i++) {
    const robber = new Robber(ROBBER, cart);
    robbers.push(robber);
    cart.place!.add(robber, ...cart.place!.somewhere(cart.x, cart.y, 6));
  }
}

function finish(hero: Hero, isSuccess: boolean): void {
  const escort = escorts(hero);
  const { now } = escort;
  if (!now) return;
  escort.now = undefined;
  if (now.midnight === hero.world.midnight) escort.counts[now.row.type]!++;
  now.stopWatch();
  for (const thing of [...now.robbers, now.cart]) if (!thing.isDead) thing.place?.remove(thing);
  const isDouble = isRunning(hero.world, DOUBLE_PAY);
  for (const { itemId, count } of itemCounts(isSuccess ? now.row.reward : now.row.failreward)) {
    hero.gain(itemId, isDouble ? count * 2 : count);
  }
  hero.send(EscortModel, 3, { isSuccess, isDouble });
  if (hero.isAway)
    hero.inform(`${now.row.name}${isSuccess ? '送到了，报酬' : '没有送到，剩下的报酬'}已放进背包`);
  tell(hero);
}

on(EscortModel, 1, (hero, { cartId }) => start(hero, cartId));
/** The next cart is a better one. */
on(EscortModel, 5, (hero) => {
  escorts(hero).raised++;
});
on(EscortModel, 6, (hero) => finish(hero, false));
on(EscortModel, 7, (hero) => {
  const cart = escorts(hero).now?.cart;
  if (cart?.place) go(hero, cart.place.id, cart.x, cart.y);
  else hero.warn('没有正在押送的镖车');
});
/** He has seen what he was paid. */
on(EscortModel, 11, () => {});
