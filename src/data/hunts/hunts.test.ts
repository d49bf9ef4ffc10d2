/*
 * Checks the hunt data from the outside: a test hero receives server replies, and the tests look
 * at the stored state, the requests sent and the items on the ground. Drops are replaced by fakes
 * that note their item and cell in a shared map. Time passes only by advancing the clock, which
 * makes the delayed scattering testable. Tests that need config tables call start again, which
 * builds a new hero and an empty ground.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { DeliverModel } from '#net/models/DeliverModel';
import { HuntModel } from '#net/models/HuntModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd, type Installed, install } from '#registry';
import { blankReply } from '../../../sandbox/server/blank';
import { notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { ringCells } from './looseDrops';

const me = Long.fromNumber(5);
/**
 * Item rows are keyed by column number. The value in column 1 is the kind, which turns up in the
 * link of a find as item|2|1 for kind 2 and item 1.
 */
const item = (kind: number, more: object = {}) => ({ 1: kind, 2: 'Sword', 9: 1, ...more });

/** What lies on the ground: items by their cells. */
let ground: Map<object, [itemId: number, x: number, y: number]>;
let hero: TestHero;

/**
 * Passing null as the first player stands for a map without a hero; the default hero is at cell
 * 50, 50.
 */
function start(
  tables: object = {},
  firstPlayer: object | null = { gameObject: { gridX: 50, gridY: 50, dir: 0 } },
): void {
  hero = new TestHero({ global: {}, ...tables });
  gd.player.uid = me;
  gd.map.curMapId = 9;
  ground = new Map();
  const pop = () => {
    const drop = {
      gameObject: {} as { itemId: number },
      createComponents: (record: { itemId: number }) => (drop.gameObject = record),
      // The item id is read from the record that createComponents has stored, so a drop must be
      // given its record before its position.
      setPosition: (x: number, y: number) => void ground.set(drop, [drop.gameObject.itemId, x, y]),
      addToView() {},
      doTween() {},
      dispose: () => void ground.delete(drop),
    };
    return drop;
  };
  install({
    emIns: { firstPlayer, dropPools: { pop }, enterToMapLayer() {} },
  } as unknown as Partial<Installed>);
}
/**
 * Starts from a blank reply, so that a test names only the fields that matter to it.
 */
const sent = <N extends keyof (typeof HuntModel)['replies']>(n: N, fields: object) =>
  hero.receive(HuntModel, n, { ...(blankReply(HuntModel, n) as object), ...fields } as never);

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  start();
});
// Scattering that is still waiting would otherwise run in the next test and put items on its
// ground.
afterEach(() => clock.clear());

it('tells of finds newest first, without names that could lead anywhere', () => {
  start({ item: { 1: item(2) } });
  const find = (id: number, itemId: number, name: string) => ({ id, itemId, name });
  // Item 404 has no row, so the find with id 2 is left out and the ids come back as 3, 1.
  sent(7, { records: [find(1, 1, 'a'), find(2, 404, 'b'), find(3, 1, '<a href="x">c</a>')], huntCount: 3 });
  expect(gd.xunbao.records.map(({ id }) => id)).toEqual([3, 1]);
  expect(gd.xunbao.records[0]?.desc).toContain('&lt;a href=');
  expect(gd.xunbao.records[0]?.desc).toContain('<a href="event:item|2|1">');
});

it('gives a hunt for every ten yuan of the day, up to a number', () => {
  start({ activitys: { 7: { id: 7 } }, fortreasureCost: { 7: [{ times: 1 }, { times: 10 }] } });
  const left = (cents: number, used: number) => {
    gd.recharge.dayTotalRecharge = cents;
    gd.huntCounts.fuXiXunBaoDailyCount[7] = used;
    return [gd.huntCounts.getFuXiXunBaoLeftCount(7), ...gd.huntCounts.checkFuXiXunBaoCountHint(7)];
  };
  // The last case reaches the limit: the recharge would give 99,999 hunts, the default limit makes
  // it 500, and 400 used leave 100.
  expect([left(9999, 0), left(9999, 9), left(10_000, 0), left(99_999_999, 400)]).toEqual([
    [9, true, false],
    [0, false, false],
    [10, true, true],
    [100, true, true],
  ]);
});

it('recycles what the player marked, but nothing better than what he wears, nor what he keeps by hand', () => {
  const gear = (power: number) => item(2, { 23: 5, 39: power, 54: 1 });
  // The worn item 4 has a power of 20. Item 1 is marked and weaker, so it goes; item 2 is marked
  // but has 30 and stays; item 3 is as weak as item 1 but not marked.
  start({ item: { 1: gear(10), 2: gear(30), 3: gear(10), 4: gear(20) } });
  gd.worn.equipInfo = { 5: { itemId: 4 } as never };
  gd.recycling.recycleLog = { 1: { 1: true }, 2: { 1: true } };
  const held = [1, 2, 3].map((itemId) => ({ itemId, count: 1, uniqueId: Long.fromNumber(itemId) }));
  sent(5, { warehouseType: 1, item: held });
  gd.huntStorage.autoRecycle();
  expect(hero.lastRequest(HuntModel)).toEqual({ type: 1, uniqueIds: [Long.fromNumber(1)] });
  const { recyclePick } = gd.huntStorage;
  // Taking item 1 out of the pick leaves nothing to recycle, and an empty list must not send a
  // request.
  recyclePick.set(recyclePick.picked()[0]!, false);
  hero.sent.length = 0;
  gd.huntStorage.autoRecycle();
  expect(hero.sent).toEqual([]);
});

it('asks once what lies in the warehouse: its dot also tells of finds before the last login', () => {
  const look = () => gd.huntStorage.checkXunbaoRecycleHint();
  // The elements are evaluated in order, so the requests are compared after both looks: two
  // questions, one request.
  expect([look(), look(), hero.sent]).toEqual([false, false, [11004]]);
  sent(5, { warehouseType: 1, item: [{ itemId: 1, count: 1, uniqueId: me }] });
  expect(look()).toBe(true);
});

describe('won items', () => {
  const won = (count: number) => ({
    item: Array.from({ length: count }, (_, itemId) => ({ itemId, count: 1 })),
  });

  it('lie in rings around the hero', () => {
    const cells = ringCells();
    const first = Array.from({ length: 28 }, () => cells.next().value);
    expect(first.slice(0, 3)).toEqual([
      [0, -2],
      [1, -2],
      [1, -1],
    ]);
    // The tenth cell lies beside the first, and the twenty-eighth beside the eleventh, so a ring
    // of 10 and one of 18 have closed.
    expect([first[9], first[10], first[27]]).toEqual([
      [-1, -2],
      [-1, -3],
      [-2, -3],
    ]);
    // Arrays are compared by identity in a set, so the cells are turned into text for duplicates
    // to show.
    expect(new Set(first.map(String)).size).toBe(28);
  });

  it('are scattered half a second after a hunt; nothing is without a hero', () => {
    sent(3, won(1));
    expect(ground.size).toBe(0);
    // 600 is past the delay of 500, after which the single item lies on a cell near the hero.
    clock.advance(600);
    expect([...ground.values()]).toEqual([[0, 49, 49]]);
    gd.digMap.clearXunbaoEntity();
    expect(ground.size).toBe(0);
    start({}, null);
    sent(3, won(3));
    clock.advance(600);
    expect(ground.size).toBe(0);
  });
});

describe('a dig', () => {
  // The position is text of the form x#y, so spot 2 lies at cell 2, 1. With an empty itemId the
  // item comes from the pool that reply 34 brings.
  const spot = (fortreasureId: number, more: object = {}) => [
    { fortreasureId, pos: `${fortreasureId}#1`, itemId: '', ...more },
  ];
  const digs = (...ids: number[]) => ids.map((treasureId) => ({ treasureId, count: 1 }));
  // Role 6 is not the hero, who is 5, so these digs take finds off the ground without moving him.
  const others = (...ids: number[]) =>
    sent(31, { roleId: Long.fromNumber(6), specialList: digs(...ids), summaryCount: 1 });
  const own = (...ids: number[]) => sent(31, { roleId: me, specialList: digs(...ids), summaryCount: 1 });
  const flights = () => hero.sent.filter((id) => id === 72004).length;

  beforeEach(() => {
    // Spot 2 carries its own item and the highest priority, 9 against 5, which makes it the best
    // find.
    start({
      item: { 91: item(1), 92: item(1) },
      activityxunbaomap: { 9: { 1: spot(1), 2: spot(2, { itemId: '92#1' }), 3: spot(3) } },
      fortreasures: { 1: { subPriority: 5 }, 2: { subPriority: 9 }, 3: { subPriority: 5 } },
    });
    gd.digMap.xunbaoWaAct = { id: 7, showType: 12, param: '' } as never;
    const pool = [1, 3].map((treasureId) => ({ treasureId, itemId: 91 }));
    sent(34, { activityId: 7, activityItemPoolBean: pool });
  });

  it('shows what lies on the spots until somebody takes it', () => {
    // Spot 3 is already taken, so only the items of spots 1 and 2 appear.
    others(3);
    expect([...ground.values()]).toEqual([
      [91, 1, 1],
      [92, 2, 1],
    ]);
    others(3, 1);
    expect([...ground.values()]).toEqual([[92, 2, 1]]);
    // Without an argument the finds on the spots stay; only true removes them too.
    gd.digMap.clearXunbaoEntity();
    expect(ground.size).toBe(1);
    gd.digMap.clearXunbaoEntity(true);
    expect([ground.size, flights()]).toEqual([0, 0]);
  });

  it('of the player’s own flies him to the best find, and scatters what it gave', () => {
    others();
    sent(12, { activityId: 7, item: [{ itemId: 91, count: 1 }] });
    own(1, 2);
    // Of the dug spots 1 and 2 the hero goes to the second, at 2, 1, because of its priority.
    expect(hero.lastRequest(DeliverModel)).toEqual({ x: 2, y: 1, type: 0 });
    clock.advance(1100);
    // Spot 3 hasn't been dug and keeps its item, while the other 91 is what the dig gave,
    // scattered near the hero.
    expect([...ground.values()]).toEqual([
      [91, 3, 1],
      [91, 49, 49],
    ]);
    own(1, 2, 3);
    expect(flights()).toBe(1);
  });

  it('of a new round is asked for once, though the answer tells of none either', () => {
    hero.sent.length = 0;
    // A summaryCount of 0 with no digs marks the new round. Three such replies must lead to one
    // request, or each empty answer would cause another.
    for (let i = 0; i < 3; i++) sent(31, { roleId: Long.fromNumber(6), specialList: [], summaryCount: 0 });
    expect(hero.sent).toEqual([11035]);
  });
});

it('counts a hunt only for who has hunted, but tells of it in any case', () => {
  start({ activitys: { 7: { id: 7, showType: 103702 } } });
  const come = (...counts: number[]) =>
    notifications(gd.huntCounts, () =>
      sent(32, { activityId: 7, specialPersonList: counts.map((count) => ({ treasure: '', count })) }),
    );
  // The show type sends the second entry's count, 8, to zhongYuanXunBaoCount.
  expect([come(3, 8), gd.huntCounts.zhongYuanXunBaoCount]).toEqual([[648], 8]);
  // A list of one entry has none for the player, so the 8 stays, but notification 648 still goes
  // out.
  expect([come(4), gd.huntCounts.activityXunBaoCountList[7]]).toEqual([[648], 8]);
});

it('runes keep their slots, and positions tell how far they were raised', () => {
  const { runes } = gd;
  runes.setRunesInfo([{ index: 1, itemId: 5 }]);
  // Index 1 exists and is overwritten, index 2 is new, so both runes end up with item 9.
  runes.changeRunesInfo([1, 2].map((index) => ({ index, itemId: 9 })));
  expect(runes.runsArr.map(({ itemId }) => itemId)).toEqual([9, 9]);
  const raised = (level: number) => ({ index: 15, level, luck: 0 });
  runes.runesPosition({ fightPower: 1, runePositionList: [raised(2)] });
  // Only position 15 was sent; the seven others up to 22 are filled in at level 0.
  expect(runes.runesPositionInfo.runePositionList.map(({ level }) => level)).toEqual([
    2, 0, 0, 0, 0, 0, 0, 0,
  ]);
  const told = vi.fn();
  runes.addObserver({ update: told });
  const message = { fightPower: 2, runesPositionBean: raised(5) };
  runes.runesImprove(message);
  expect(told).toHaveBeenCalledWith(80, { msg: message, levelNum: 3 });
});
