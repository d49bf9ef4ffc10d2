import type { IncomingMessage, ServerResponse } from 'node:http';
import { UserModel } from '#net/models/UserModel';
import { order as buy } from '../features/orders';
import type { Hero } from '../world/Hero';
import { spawn } from '../world/Lair';
import type { World } from '../world/World';
import { isOwn } from './ownPage';

/** What an order says besides its `do`. */
interface Order {
  do: string;
  /** The hero's name; without one, whoever plays. */
  hero?: string;
  [detail: string]: unknown;
}

const LONGEST = 10_000;

type Run = (hero: Hero, detail: (name: string, otherwise?: number) => number, order: Order) => void;

/** Orders for tests and for tinkering, each with its details. */
const orders: Readonly<Record<string, Run>> = {
  /** item, count */
  give: (hero, detail) => hero.gain(detail('item'), detail('count', 1)),
  /** level */
  level(hero, detail) {
    hero.level = detail('level');
    hero.exp = 0;
    hero.rise();
    hero.learn(0);
  },
  /** product: a row of `recharge`, paid at once */
  pay: (hero, detail) => buy(hero, detail('product')),
  /** map, x, y */
  go(hero, detail) {
    const place = hero.world.places.get(detail('map', hero.place?.id));
    if (!place) throw new Error('there is no such map');
    if (place === hero.place) hero.jump(detail('x'), detail('y'));
    else hero.headFor(place, detail('x'), detail('y'));
  },
  /** monster, count */
  spawn(hero, detail) {
    if (!hero.place) return;
    const home = { x: hero.x, y: hero.y, range: detail('range', 5) };
    for (let i = 0; i < detail('count', 1); i++) spawn(hero.place, detail('monster'), home);
  },
  /** hp */
  health(hero, detail) {
    hero.hp = Math.max(1, Math.min(hero.maxHp, detail('hp')));
    hero.tellHealth();
  },
  /** The hero falls, by his own hand. */
  die(hero) {
    hero.lose(hero.hp);
    hero.feel(0, hero);
  },
  /** Ends the connection, as a bad network would. */
  drop: (hero) => hero.client?.close(),
  /** ms: what his line takes from now on, there and back */
  delay(hero, detail) {
    const account = hero.client?.account;
    if (account) account.delay = detail('ms');
  },
  /** text */
  restart: (hero, _, { text }) =>
    hero.send(UserModel, 13, typeof text === 'string' ? text : '服务器即将重启，请稍后再来'),
};

/** Takes a JSON order by POST: `{"do": "give", "item": 101, "count": 5}`. */
export async function takeOrders(
  world: World,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const answer = (status: number, text: string): void => {
    response.writeHead(status, { 'Content-Type': 'text/plain; charset=utf-8' }).end(`${text}\n`);
  };
  if (!isOwn(request)) return answer(403, 'only the own page gives orders');
  if (request.method !== 'POST' || !request.headers['content-type']?.startsWith('application/json')) {
    return answer(400, `POST JSON, with "do" one of ${Object.keys(orders).join(', ')}`);
  }
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request.iterator({ destroyOnReturn: false })) {
    chunks.push(chunk as Buffer);
    size += (chunk as Buffer).length;
    if (size <= LONGEST) continue;
    response.setHeader('Connection', 'close');
    return answer(413, `an order has ${LONGEST} bytes at most`);
  }
  try {
    obey(world, JSON.parse(Buffer.concat(chunks).toString()) as Order);
    answer(200, 'done');
  } catch (error) {
    answer(400, error instanceof Error ? error.message : String(error));
  }
}

/** Carries an order out. Tests call it without the web. */
export function obey(world: World, order: Order): void {
  // For all at once: so many days later.
  if (order.do === 'day') return world.skip(numberOf(order, 'count', 1));
  const run = Object.hasOwn(orders, order.do) && orders[order.do];
  if (!run) throw new Error(`"do" is one of day, ${Object.keys(orders).join(', ')}`);
  const players = [...world.heroes].filter(
    ({ client, name }) => client && (!order.hero || name === order.hero),
  );
  if (players.length === 0) throw new Error('nobody plays');
  for (const hero of players) {
    run(hero, (name, otherwise) => numberOf(order, name, otherwise), order);
    hero.tellChanges();
  }
}

function numberOf(order: Order, name: string, otherwise?: number): number {
  const value = order[name] ?? otherwise;
  if (typeof value !== 'number') throw new Error(`"${order.do}" needs the number "${name}"`);
  return value;
}
