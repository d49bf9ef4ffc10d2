/*
 * Checks escorts, gathering and treasure maps by handing server replies to a test hero or calling
 * `gd.yabiao` and `gd.cangbaotu` directly. The outcome is read from the requests sent, the notices
 * shown, the notifications and the state of the automatic fight. Each test begins with a fresh
 * hero on map 5; one that needs other tables or another map calls `start` again, which discards
 * what was set before. Time moves only through `clock.advance`, so the watch over a cart runs
 * under the test's control.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { EscortModel } from '#net/models/EscortModel';
import { MapModel } from '#net/models/MapModel';
import { TreasuremapModel } from '#net/models/TreasuremapModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { emIns, gd, ncm } from '#registry';
import { notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

const long = (n: number) => Long.fromNumber(n);

let hero: TestHero;
/**
 * The player's uid is fixed at 1, which the merchant test relies on. Map 6 has the class that
 * counts as shared between servers.
 */
function start(tables: object = {}, mapId = 5): void {
  hero = new TestHero({ global: {}, map: { 5: { cls: 1 }, 6: { cls: 43 }, 550: { cls: 3 } }, ...tables });
  gd.player.uid = long(1);
  gd.map.curMapId = mapId;
  gd.serv.sync(1_000_000);
  clock.clear();
}
beforeEach(() => start());
afterEach(() => clock.clear());

describe('an escort', () => {
  // `type` 1 has map 121003 on its road, so `isWithCart` holds there. A `lid` of 0 means that no
  // cart is under way.
  const cart = (lid: number, auto = 0) => ({
    countLimit: 3,
    count: 1,
    insure: 0,
    localCfgId: 2,
    endTime: 0,
    type: 1,
    crossCountLimit: 1,
    crossCount: 0,
    crossCfgId: 0,
    lid: long(lid),
    auto,
  });

  it('tells whether a cart is under way, and when that goes out of sight', () => {
    // The test decides what is in sight by changing this set, which the replaced `getEntity` reads
    // at each look.
    const sight = new Set(['9']);
    gd.map.curMapId = 121003;
    Object.assign(emIns, { changeAI() {}, getEntity: (uid: string) => sight.has(uid) });
    const hidden = vi.spyOn(ncm, 'hideImage');
    const told = (lid: number, auto?: number) =>
      notifications(gd.yabiao, () => hero.receive(EscortModel, 2, cart(lid, auto)));
    // With `auto` at 1 the hero begins to follow the cart (4) between the two notifications.
    expect([told(9, 1), gd.arpgInst.autoFightType]).toEqual([[330, 332], 4]);
    clock.advance(2000);
    sight.clear();
    // Five looks pass without the cart, but the notice comes once, at the change from seen to
    // unseen.
    clock.advance(5000);
    expect(hero.notices).toEqual(['镖车已离开视野范围']);
    // The end of the escort turns following (4) back to manual (3) and hides the sign.
    expect([told(0), hidden.mock.calls.length, gd.arpgInst.autoFightType]).toEqual([[331, 332], 1, 3]);
    // The cart is out of sight when this watch starts, so that is no change to report. It must be
    // seen once before its loss could count.
    told(9);
    sight.add('9');
    clock.advance(2000);
    sight.clear();
    // Disposing ends the watch: the cart is lost again, yet the number of notices stays at 1.
    gd.yabiao.dispose();
    clock.advance(5000);
    expect(hero.notices).toHaveLength(1);
  });

  it('signs over all names of the hero that he follows his cart', () => {
    const signed = vi.spyOn(ncm, 'showImage');
    for (const nameLines of [1, 2, 4]) {
      Object.assign(emIns, { firstPlayer: { nameLines } });
      gd.yabiao.showAutoMark(true);
    }
    // Two lines of names fit under the sign. Four lines are two too many: 135 - 2 × 20 = 95.
    expect(signed.mock.calls.map(([, height]) => height)).toEqual([135, 135, 95]);
  });

  it('has carts for the rank of the player and the kind of map', () => {
    const row = (group: number, type: number, level: number, reinlv = 0) => ({ group, type, level, reinlv });
    start({
      biaoche: {
        1: row(1, 0, 10),
        2: row(2, 1, 40),
        3: row(3, 2, 45),
        4: row(4, 0, 50, 1),
        5: row(5, 0, 60),
      },
    });
    // Map 5 leaves out type 2. Of the other rows the last one whose demands are met wins: 4 asks
    // for a `reinlv` of 1 and 5 for level 60, so group 2 remains.
    expect([gd.yabiao.getBiaoCheGroup(), gd.yabiao.getBiaoCheConCfg()?.group]).toEqual([2, 1]);
    // On a shared map type 1 is left out instead, which makes row 3 the last that fits.
    gd.map.curMapId = 6;
    expect(gd.yabiao.getBiaoCheGroup()).toBe(3);
    // Even the lowest row asks for level 10.
    gd.player.level = 9;
    expect(gd.yabiao.getBiaoCheGroup()).toBe(0);
  });

  it('buys a better cart before it starts', () => {
    gd.yabiao.requestStart(1);
    gd.yabiao.emsId = 2;
    for (const id of [2, 3]) gd.yabiao.requestStart(id);
    // Cart 1 is never bought, and cart 2 is already at hand. Cart 3 is better than that, so its
    // purchase (105005) goes ahead of the start.
    expect(hero.sent).toEqual([105001, 105001, 105005, 105001]);
  });
});

describe('gathering', () => {
  const monster = (monsterid: number, more: object = {}) =>
    ({ monsterid, config: { name: '草药' }, isDead: 0, canSearchCorpse: false, ...more }) as never;
  // State 2 is an accepted task; its goal lists monsters 6 and 7, so 7 may be gathered and 8 is
  // left to the server.
  const task = { id: 3, state: 2 } as never;

  it.each([
    ['what a task wants', monster(7), 1],
    ['what lies elsewhere, as the server decides', monster(8), -2],
    ['a corpse that may be searched', monster(8, { isDead: 1, canSearchCorpse: true }), 1],
    ['no other corpse', monster(8, { isDead: 1 }), -3],
    ['nothing of a group that has given all', monster(9), -4],
  ])('takes %s', (_, target, answer) => {
    start({
      monster: { 9: { group: '1#0' } },
      task: { 3: { goals: '30' } },
      goals: { 30: { aim: 10, param: '6#7' } },
    });
    gd.task.dailyTaskDic[5] = task;
    expect(gd.cangbaotu.checkCanPick(target)).toBe(answer);
    gd.cangbaotu.sendCaiji(long(4), target);
    // Both 1 and -2 send the request, since the server decides the latter. A corpse that may not
    // be searched is passed over without a notice.
    expect([hero.sent, hero.notices]).toEqual([
      answer === 1 || answer === -2 ? [67041] : [],
      answer === -4 ? ['次数不足'] : [],
    ]);
  });

  it('ends where the day has no more of it, instead of trying again and again', () => {
    start({ global: { 43310: { value: '7' }, 45502: { value: '8#1#2' } } }, 7);
    Object.assign(emIns, { changeAI() {} });
    gd.arpgInst.autoFightType = AutoFight.FIGHT;
    // Monster 8 may be gathered twice a day here. With one taken the request goes out; with two
    // the notice comes and the automatic fight stops, or the hero would go on to the next one.
    for (const count of [1, 2]) {
      gd.honghuang.collectData = { 1: count };
      gd.cangbaotu.sendCaiji(long(4), monster(8));
    }
    expect([hero.sent, hero.notices]).toEqual([[67041], ['今日采集次数已用完']]);
    expect(gd.arpgInst.autoFightType).toBe(AutoFight.MANUAL);
  });

  it('knows statues, and takes all while an instance runs', () => {
    gd.running.dupstate = 1;
    const statue = monster(8, { config: { name: '城主雕像' } });
    expect([gd.cangbaotu.checkCanPick(statue), gd.cangbaotu.isMoBai]).toEqual([1, true]);
    // The mark for statues is set anew by each check, so an ordinary plant clears it.
    expect([gd.cangbaotu.checkCanPick(monster(8)), gd.cangbaotu.isMoBai]).toEqual([1, false]);
  });

  it('takes room in the bag for some things, and a price for the chests of a treasure book', () => {
    start(
      { jindutime: { 8: { restrict1: 1 } }, baotucost: { 70: { 1: { cost: '2#5' }, 2: { cost: '2#9' } } } },
      550,
    );
    Object.assign(emIns, { changeAI() {} });
    gd.bag.emptyItemGridCount = 0;
    const dig = () => {
      gd.cangbaotu.sendCaiji(long(4), monster(8));
      return hero.notices.at(-1);
    };
    // With no chest open the next is number 1, which costs 5 of item 2.
    hero.receive(DuplicateModel, 13, { bookItemid: 70, bookDugIndexs: [], bookReward: [] });
    // The bag is full as well, but the missing payment is named first.
    expect(dig()).toBe('道具不足');
    // Five are enough for the first chest, which leaves the lack of room as the obstacle.
    vi.spyOn(gd.bag, 'getCount').mockReturnValue(5);
    gd.arpgInst.autoFightType = AutoFight.FIGHT;
    expect([dig(), gd.arpgInst.autoFightType]).toEqual(['背包空间不足', AutoFight.MANUAL]);
    gd.bag.emptyItemGridCount = 1;
    dig();
    expect([hero.sent, hero.lastRequest(MapModel)]).toEqual([[67041], { type: 1, targetId: long(4) }]);
    // One open chest makes number 2 the next. It costs 9, more than the 5 at hand, but the book
    // isn't finished.
    hero.receive(DuplicateModel, 14, { bookDugIndexs: [0] });
    expect([gd.cangbaotu.checkCost(), gd.cangbaotu.bookIsEnd]).toEqual([false, false]);
    // An unfinished book opens nothing elsewhere.
    gd.map.curMapId = 1;
    expect(gd.cangbaotu.checkCanPick(monster(8))).not.toBe(1);
    // There is no third chest in the table, and that is what ends the book.
    hero.receive(DuplicateModel, 14, { bookDugIndexs: [0, 1] });
    expect(gd.cangbaotu.bookIsEnd).toBe(true);
  });
});

describe('treasure maps', () => {
  it('show what they gave: boxes first, common coins last', () => {
    // Column 9 holds the grade and 21 the kind of use. Item 3 is a box and leads in spite of grade
    // 1; item 20 is a common coin and goes last in spite of grade 9.
    start({ item: { 1: { 9: 3 }, 2: { 9: 5 }, 3: { 9: 1, 21: 2 }, 20: { 9: 9 } } });
    const found = [20, 1, 2, 3].map((itemId) => ({ itemId, count: 1 }));
    hero.receive(TreasuremapModel, 3, found);
    const [[id, data]] = hero.windows as [[number, { param: { itemId: number }[] }]];
    expect([id, data.param.map(({ itemId }) => itemId)]).toEqual([860, [3, 2, 1, 20]]);
  });

  it('lead the player to the merchant that he dug up, not to those of others', () => {
    const keeper = (rid: number) => ({
      rid: long(rid),
      name: '',
      npcCfgId: 8,
      npcId: long(3),
      mapCfgId: 5,
      x: 7,
      y: 9,
    });
    // Someone else's merchant is recorded under map and cell, but the hero isn't sent there, as
    // `rid` 2 differs from his uid 1.
    hero.receive(TreasuremapModel, 8, keeper(2));
    expect([gd.cangbaotu.cangbaotuNpcInfoMap['5_7_9']?.length, gd.cangbaotu.gotoNpcPoint]).toEqual([
      1,
      undefined,
    ]);
    hero.receive(TreasuremapModel, 8, keeper(1));
    expect(gd.cangbaotu.gotoNpcPoint).toMatchObject({ mapId: 5, x: 7, y: 9, id: 8 });
  });
});
