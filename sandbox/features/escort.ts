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

type CartRow = RowOf<'biaoche'>;

/** Rows of `mapnpc`: who sends carts off and who receives them. */
const Post = { START: 29, END: 2020 } as const;
const CART = 6501;
const ROBBER = 6502;
const ROBBERS = 3;
/** Where on the way they wait, as shares of it. */
const AMBUSHES = [0.25, 0.5, 0.75];
const DAILY = 3;
const SECONDS = 600;
const OWN_SERVER = 1;
/** The event of the day that doubles the pay. */
const DOUBLE_PAY = 2;
const MOVES = 1;

interface Escort {
  row: CartRow;
  cart: Cart;
  robbers: Robber[];
  /** Clock time of its end. */
  end: number;
  stopWatch: () => void;
}
const escorts = ofHero((): { count: number; raised: number; now?: Escort | undefined } => ({
  count: 0,
  raised: 0,
}));

function tell(hero: Hero): void {
  const { count, now } = escorts(hero);
  hero.send(EscortModel, 2, {
    countLimit: DAILY,
    count,
    insure: 0,
    localCfgId: now?.row.id ?? 0,
    lid: now?.cart.lid ?? Long.Zero,
    endTime: now ? Math.floor(hero.world.timeAt(now.end) / 1000) : 0,
    auto: Number(!!now),
    type: OWN_SERVER,
    crossCountLimit: 0,
    crossCount: 0,
    crossCfgId: 0,
  });
}
when('entered', tell);
when('dawned', (hero) => {
  escorts(hero).count = 0;
  tell(hero);
});

/** The road between the posts: carts keep to it. */
function road(): Cell[] {
  const [from, to] = [Post.START, Post.END].map((id) => content.tables.mapnpc[id]!) as [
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
  if (!wanted || escort.now) return;
  if (hero.level < wanted.level) return hero.warn(`${wanted.level}级才能押送${wanted.name}`);
  if (escort.count >= DAILY) return hero.warn('今日押镖次数已用完');
  const carts = inOrder(content.tables.biaoche).filter(({ group }) => group === wanted.group);
  const row = carts[Math.min(carts.indexOf(wanted) + escort.raised, carts.length - 1)]!;
  const place = hero.world.places.get(content.tables.mapnpc[Post.START]!.mapid)!;
  const [first, ...way] = road();
  const cart: Cart = new Cart(CART, hero, row.name, way, {
    went: (share) => went(hero, share),
    fell(by) {
      if (by instanceof Hero) rob(by, row);
      finish(hero, false);
    },
  });
  place.add(cart, ...first!);
  const { clock } = hero.world;
  const end = clock.now + SECONDS * 1000;
  escort.now = { row, cart, robbers: [], end, stopWatch: clock.every(1000, () => watch(hero)) };
  escort.raised = 0;
  tell(hero);
}

/** The counter of the carts that somebody has robbed today. */
const ROBBED = 185;

/** Whoever fells a cart takes as much of its load as is left to the guard, a few times a day. */
function rob(robber: Hero, { failreward }: CartRow): void {
  if (counted(robber, ROBBED) >= numberAt(setting(Global.ROBBERIES), 0))
    return robber.warn('今日劫镖次数已用完');
  count(robber, ROBBED);
  robber.gainAll(failreward);
}

/** Tells whether the cart moves, and ends an escort that takes too long. */
function watch(hero: Hero): void {
  const { now } = escorts(hero);
  if (!now) return;
  if (hero.world.clock.now >= now.end) return finish(hero, false);
  hero.send(MapModel, 39, now.cart.isMoving ? MOVES : 0);
}

function went(hero: Hero, share: number): void {
  const { cart, robbers } = escorts(hero).now!;
  if (share >= 1) return finish(hero, true);
  if (robbers.length >= ROBBERS * AMBUSHES.filter((at) => at <= share).length) return;
  for (let i = 0; i < ROBBERS; i++) {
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
  escort.count++;
  now.stopWatch();
  for (const thing of [...now.robbers, now.cart]) if (!thing.isDead) thing.place?.remove(thing);
  const isDouble = isRunning(hero.world, DOUBLE_PAY);
  for (const { itemId, count } of itemCounts(isSuccess ? now.row.reward : now.row.failreward)) {
    hero.gain(itemId, isDouble ? count * 2 : count);
  }
  hero.send(EscortModel, 3, { isSuccess, isDouble });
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
