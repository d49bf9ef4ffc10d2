/*
 * Plays each request that the client knows against the server's handlers and passes the answers to
 * the client's own models, so both ends are checked without a browser or a socket. The requests
 * come from the models' codecs, and the same codecs build their contents, either blank or filled
 * with ones. Answers travel from a `Client` through a `FrameReader` to the model whose group the
 * id names. All cases share one sandbox, started before them and closed after them, so what one
 * case changes in its world is there for the next.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { ModelClass } from '#net/defineModel';
import type { Codec } from '#net/fields';
import { FrameReader } from '#net/frames';
import * as models from '#net/models/index';
import { ByteReader } from '#platform/ByteReader';
import { Long } from '#platform/Long';
import { install } from '#registry';
import { GameSceneManager } from '#scene/GameSceneManager';
import { startGame } from '../tests/harness/game';
import { content } from './content';
import { blank } from './server/blank';
import { Client } from './server/Client';
import { handlers } from './server/messages';
import { type Sandbox, startSandbox } from './startSandbox';
import { happened } from './world/happenings';
import type { Hero } from './world/Hero';
import { newHero } from './world/newHero';

/** Reads the number 1 wherever there is one to read: the first row of each table, one of each thing. */
class OneReader extends ByteReader {
  constructor() {
    // The overridden readers never look at these bytes; the base class just needs some to be built
    // on.
    super(new Uint8Array(1));
  }
  override readVarInt = () => 1;
  override readLong = () => Long.fromNumber(1);
  override readString = () => '1';
  override readShort = () => 1;
  override readByte = () => 1;
  override readBoolean = () => true;
}
const ones = <T>(codec: Codec<T>): T => codec.read(new OneReader());

const all = Object.values(models) as unknown as ModelClass<Record<number, []>, Record<number, object>>[];
/**
 * An id is the group times 1000 plus the number within it: 1010 is reply 10 of group 1.
 */
const byGroup = new Map(all.map((model) => [model.group, model]));
/** Every request of the client: its id and how it goes over the line. */
const requests = all.flatMap((model) =>
  Object.keys(model.requests).map(
    (n) => [model.group * 1000 + Number(n), model.requestCodec(Number(n))!] as const,
  ),
);

let sandbox: Sandbox;

beforeAll(async () => {
  // Pictures that the client still asks for when a test ends never come.
  globalThis.fetch = () => new Promise(() => {});
  sandbox = await startSandbox({ runs: false, page: false, crowd: 3, random: () => 0.45 });
});
afterAll(() => sandbox.close());

test('every request of the client is answered', () => {
  // The ids themselves are compared with an empty list, so a failure names the requests that lack
  // a handler.
  expect(requests.map(([id]) => id).filter((id) => !handlers.has(id))).toEqual([]);
});

test.each([
  ['nothing', 1, blank],
  ['the first of everything', 1, ones],
  ['the first of everything', 60, ones],
])(
  'requests that name %s fail nowhere at level %i, and the client takes all answers',
  async (_what, level, make) => {
    // Problems are gathered and compared at the end, so one run shows all of them and not just the
    // first.
    const problems: string[] = [];
    vi.spyOn(console, 'log').mockImplementation(() => {});
    for (const level of ['warn', 'error'] as const) {
      vi.spyOn(console, level).mockImplementation((...told) => {
        const text = told.map(String).join(' ');
        // What the client says of a page without a red dot, and of a window that is still to come.
        if (!/^(没有对应检测方法|There is no window)/.test(text)) problems.push(text);
      });
    }
    const game = await startGame({ tables: content.tables });
    install({ emIns: GameSceneManager.Instance.entities });
    const heard = new Set<number>();
    const frames = new FrameReader((id, body) => {
      heard.add(id);
      const ins = byGroup.get(Math.floor(id / 1000))!.ins() as unknown as TestIns;
      ins.dealBufferMessage(id, body);
    });
    const { world } = sandbox;
    const hero = newHero(world, { name: '问路人', sex: 1, career: 1 });
    const client = new Client(world, { send: (frame) => frames.take(frame), close: () => {} });
    // Login is skipped, so hero and client are tied to each other by hand, as entering the world
    // would do.
    client.hero = hero;
    hero.client = client;
    world.heroes.add(hero);
    if (level > 1) makeRich(hero, level);
    happened('entered', hero);
    hero.arrive();
    for (const [id, codec] of requests) {
      const handler = handlers.get(id);
      // Handlers without `ofHero` need more than a hero and are passed over here.
      if (!handler || !('ofHero' in handler)) continue;
      try {
        handler.ofHero(hero, make(codec) as never);
        // Inside the `try`, so that a failure while telling changes is blamed on the request that
        // caused them.
        hero.tellChanges();
      } catch (error) {
        problems.push(`request ${id}: ${(error as Error).stack}`);
      }
    }
    world.clock.advance(5000, 100);
    hero.leave();
    game.end();
    expect(problems).toEqual([]);
    // Without this the test would also pass if hardly anything were answered. The set counts
    // kinds, not messages.
    expect(heard.size, 'kinds of answers').toBeGreaterThan(250);
  },
);

/** Somebody who has everything there is. */
function makeRich(hero: Hero, level: number): void {
  hero.level = level;
  // Room comes first, since 50 of each item follow.
  hero.bag.cells = 5000;
  for (const itemId of Object.keys(content.tables.item)) hero.bag.add(Number(itemId), 50);
  hero.refresh();
}

interface TestIns {
  dealBufferMessage(id: number, body: Uint8Array): void;
}
