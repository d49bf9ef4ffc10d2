/*
 * Checks when data objects are made, when they ask the server and when they ask again, by moving a
 * simulated clock and counting calls on spied senders. `DataManager.Instance` and `gd` are shared
 * by the tests, so `start` empties `gd` before each of them. `init` replaces most objects, so a
 * test that calls it has to fetch from `gd` afterwards whatever it wants to watch. The last test
 * runs no game code of its own but searches source files for uses of `gd`.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MingwenModel } from '#net/models/MingwenModel';
import { FateModel } from '#net/models/FateModel';
import { NetManager } from '#net/NetManager';
import { StoreModel } from '#net/models/StoreModel';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { TestHero } from '../../tests/harness/hero';
import { DataManager } from './DataManager';
import { laterTable } from './laterTable';

let hero: TestHero;
const start = (tables: object) => {
  // `make` fills only empty places, so objects left by the test before would stay in use.
  for (const name of Object.keys(gd)) delete (gd as Record<string, unknown>)[name];
  // `gd.player` is gone at this point, so `add` merely extends the table: it makes no object and
  // asks for nothing.
  DataManager.Instance.add(laterTable);
  hero = new TestHero({ global: {}, ...tables });
};
beforeEach(() => start({}));
afterEach(() => clock.clear());

it('makes new data at each login but the connection’s, ends what the old ones ran, and asks bit by bit', () => {
  const { serv, angler, store } = gd;
  const tick = vi.fn();
  // Observes the old `angler`, which `init` disposes of. A timer of it that went on running would
  // reach `tick` within the minute at the end.
  angler.addObserver({ update: tick });
  const ask = vi.spyOn(StoreModel.ins(), 'send2');
  DataManager.Instance.init();
  const dots = vi.spyOn(gd.angler, 'checkAllAngler');
  expect([gd.serv === serv, gd.store === store]).toEqual([true, false]);
  expect(hero.sent).toEqual([]);
  // With a step every 100 ms, only the first few objects have had their turn by now.
  clock.advance(250);
  const early = hero.sent.length;
  clock.advance(10_000);
  expect(early).toBeLessThan(hero.sent.length);
  expect(ask.mock.calls.filter(([shop]) => shop === 80)).toHaveLength(1);
  // The red dots are checked 2000 ms after the queue has run empty, so it must be empty by 13,250
  // ms of the 15,250 that have passed by then.
  clock.advance(5000);
  expect(dots, 'with all answers').toHaveBeenCalled();
  clock.advance(60_000);
  expect(tick).not.toHaveBeenCalled();

  // Requests may be lost with a connection.
  const inscriptions = vi.spyOn(MingwenModel.ins(), 'send1');
  gd.mingwenData.sendLoginReq();
  DataManager.Instance.sendLoginReqs();
  clock.advance(20_000);
  expect(inscriptions).toHaveBeenCalledTimes(1);
});

it('asks for what windows alone show when one of them opens, and again after a lost connection', () => {
  const ask = vi.spyOn(FateModel.ins(), 'send1');
  // The count is never reset, so the 2 at the end contains the 1 from opening the windows.
  const asked = (): number => {
    clock.advance(20_000);
    return ask.mock.calls.length;
  };
  DataManager.Instance.init();
  expect(asked()).toBe(0);
  const [window, page] = [{ update() {} }, { update() {} }];
  gd.chouqian.addObserver(window);
  gd.chouqian.addObserver(page);
  expect(asked()).toBe(1);
  // An earlier test spies on this method too; clearing drops any calls counted before this point.
  const stones = vi.spyOn(MingwenModel.ins(), 'send1').mockClear();
  DataManager.Instance.sendLoginReqs();
  gd.mingwenData.addObserver(window);
  // Room for two steps of 100 ms, so neither request may wait behind the rest of the table.
  clock.advance(250);
  expect(
    [ask, stones].map(({ mock }) => mock.calls.length),
    'what is looked at comes first',
  ).toEqual([2, 1]);
});

it('red dots ask once for what they need, and anew after a lost connection although they know something', () => {
  const ask = vi.spyOn(NetManager.Instance, 'sendMessage').mockImplementation(() => {});
  const look = (): number => {
    ask.mockClear();
    // Two rounds, yet 3 requests are expected: one for each object, not one for each check.
    for (let i = 0; i < 2; i++) {
      gd.inherit.checkData();
      gd.recharged.checkMillionHint(1);
      gd.draws.checkZaJinDanHint(1);
    }
    return ask.mock.calls.length;
  };
  const first = look();
  gd.inherit.updateInheritInfo({ lineageUnionId: 0, lineageRoleBeanList: [{ type: 1, level: 1 }] });
  gd.recharged.updateMillionMoney({ activityId: 1, bean: [], alreadyRewardList: [] });
  gd.draws.updateZaJinDan({ activityId: 1, rechargeCount: 0, count: 0, zaJinDanRewardBean: [] });
  const known = look();
  // The objects hold data by now. They must ask again all the same, since what they know may be
  // out of date.
  for (const data of [gd.inherit, gd.recharged, gd.draws]) data.askAnew();
  expect([first, known, look()]).toEqual([3, 0, 3]);
});

it('asks at login for what the main screen, rules and red dots read', () => {
  const rooms = ['data/angler', 'logic', 'scene', 'ui/framework', 'ui/hud'];
  const code = rooms
    .flatMap((room) =>
      (readdirSync(`src/${room}`, { recursive: true }) as string[]).map((name) => `src/${room}/${name}`),
    )
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => readFileSync(file, 'utf8'))
    .join('');
  const read = new Set(Array.from(code.matchAll(/\bgd\.(\w+)/g), ([, name]) => name));
  // Also catches destructuring: `{ store, chat } = gd` adds both names. With a renamed one, as in
  // `{ chat: talk }`, the new name is added too.
  for (const [, names = ''] of code.matchAll(/\{([^{}]*)\} = gd\b/g))
    for (const name of names.match(/\w+/g) ?? []) read.add(name);
  // Without an observer these are not asked for at login, so the code searched above would read
  // them unfilled.
  const late = Object.entries(gd).filter(([, data]) => 'isForWindows' in data && data.isForWindows);
  expect(late.map(([name]) => name).filter((name) => read.has(name))).toEqual([]);
});
