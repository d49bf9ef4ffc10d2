/*
 * Feeds server messages into the hero's bag and checks what comes of them: counts, told lines,
 * notices, alerts, windows and the requests sent back. `change` stands for the server's word that
 * something in the bag is different; a `TestHero` supplies the config tables and records what the
 * game shows and sends. Time stands still until a test advances the clock, so delays are stepped
 * through by hand. The tables are shared objects that some tests extend, and the messages of one
 * test build on each other, so their order matters.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, uim } from '#registry';
import { FAILS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import type { BagItem } from './BagData';
import { RecyclePick } from './RecyclePick';

type Change = Reply<typeof BagModel, 3>;

/**
 * Small numbers serve as unique ids, so a test can compare them as short strings such as '101'.
 */
const lid = (n: number): Long => Long.fromNumber(n);
/** An item of the bag: its unique id is its item id unless told otherwise. */
const item = (itemId: number, count = 1, more: Partial<BagItem> = {}): BagItem =>
  ({ itemId, lid: lid(itemId), count, gridIndex: 1, ...more }) as BagItem;

/**
 * Empty lists mean that nothing of that sort has changed. The 20 free cells keep automatic
 * recycling quiet, which sets in at 5, so a test that wants it has to name a lower number.
 */
const lists = {
  coinList: [],
  rockList: [],
  baoShiList: [],
  shouJueList: [],
  tuLuBean: [],
  shengZhuangEquipList: [],
  otherbagList: [],
  itemList: [],
  emptyFastGridCount: 20,
};
/**
 * `more` is spread last and so wins over the defaults. A message holds just the differences: an
 * item that it doesn't name stays in the bag until its unique id comes in `removedIdList`.
 */
const change = (more: Partial<Change>, ...flags: boolean[]): void =>
  gd.bagNews.change({ ...lists, action: 1, removedIdList: [], ...more }, ...flags);
/**
 * Money is counted in `Long` in these messages, while the count of a bag item is a plain number.
 */
const coins = (...counts: [itemId: number, count: number][]) =>
  counts.map(([itemId, count]) => ({ itemId, count: lid(count) }));

/**
 * A config row is keyed by column number: 1 is the kind, and the name goes into both 2 and 3.
 * `more` adds further columns or overrides these.
 */
const row = (kind: number, name: string, more: object = {}) => ({ 1: kind, 2: name, 3: name, ...more });
const SWORD = 100;
const SOUL = 300;
/**
 * Column 14 links a bound item to its free twin: 6 to 2, and 11 to 10. Column 23 is the slot of
 * gear, 4 its grade, and 33 marks what is used as soon as it comes. Tests that add rows here leave
 * them for those that follow.
 */
const rows = {
  1: row(1, '金币'),
  2: row(1, '元宝'),
  6: row(1, '绑元', { 14: 2 }),
  61: row(1, '积分'),
  10: row(3, '药水'),
  11: row(3, '绑药', { 14: 10 }),
  12: row(3, '自动', { 33: 1 }),
  13: row(3, '钥匙'),
  [SWORD]: row(2, '剑', { 4: 3, 23: 1 }),
  [SOUL]: row(5, '魂石'),
  999: row(1, '?'),
};

let hero: TestHero;
beforeEach(() => {
  hero = new TestHero({ item: rows, textstyle: {}, global: {} });
});
// The clock is shared by the whole module; a delayed line or notification still waiting in it
// would otherwise go off during the next test.
afterEach(() => clock.clear());

describe('what the server tells', () => {
  it('is neither gain nor loss when gear is put on or taken off, and nothing to offer', () => {
    // The spy still runs the real method. It counts the pieces looked at for an offer: one call
    // for the first gain, and none when the sword comes back from the hero's body.
    const shown = vi.spyOn(gd.wearOffers, 'checkEquipGet');
    const sword = item(SWORD);
    // Without a piece the slot becomes empty. The change of worn gear has to come before that of
    // the bag, as the bag's message alone looks like an ordinary gain or loss.
    const wears = (piece?: BagItem) =>
      gd.worn.changeEquip([{ equipIndex: 1, changeEquip: piece && { ...piece, index: 1 } }]);
    change({ itemList: [sword] });
    expect(gd.bag.showArrs).toEqual([{ gain: true, text: '剑' }]);
    wears(sword);
    change({ removedIdList: [sword.lid] });
    expect(gd.bag.showArrs).toEqual([]);
    wears();
    change({ itemList: [sword] });
    expect([gd.bag.showArrs, shown.mock.calls.length]).toEqual([[], 1]);
    // The warehouse takes it.
    vi.spyOn(uim, 'getUI').mockImplementation((id) => (id === 542 ? ({} as never) : null));
    // Window 542 is now reported as open, which is enough to keep the loss of a piece from being
    // told.
    change({ removedIdList: [sword.lid] });
    expect(gd.bag.showArrs).toEqual([]);
  });

  it('is counted, with bound twins on request, and told in lines', () => {
    change({ coinList: coins([1, 100], [6, 5], [2, 7], [61, 9]), itemList: [item(10, 5), item(11, 2)] });
    const { bag } = gd;
    // With the flag, the free twin is added: 5 of item 6 and 7 of item 2 make 12, 2 of item 11 and
    // 5 of item 10 make 7.
    expect([bag.getCount(6), bag.getCount(6, true), bag.getCount(11), bag.getCount(11, true)]).toEqual([
      5, 12, 2, 7,
    ]);
    expect([bag.allmoney, bag.gold]).toEqual([12, 100]);
    // Item 61 was gained as well but gets no line. The others follow the order of the message,
    // money before items.
    expect(hero.lines).toEqual([
      '获得 金币 *100',
      '获得 绑元 *5',
      '获得 元宝 *7',
      '获得 药水*5',
      '获得 绑药*2',
    ]);

    hero.lines.length = 0;
    // Counts in a message are new totals, and the lines tell the difference: 100 to 150 gives 50,
    // and 5 to 2 costs 3. A difference of one is told without a number.
    change({ coinList: coins([1, 150]), itemList: [item(10, 2), item(11, 1)] });
    expect(hero.lines).toEqual(['获得 金币 *50', '消耗 药水*3', '消耗 绑药']);
    hero.lines.length = 0;
    // The same count again makes no line, yet windows are still notified once.
    expect(notifications(bag, () => change({ itemList: [item(10, 2)] }))).toEqual([5]);
    // An id that the bag doesn't hold, here 777, is passed over without harm to the rest of the
    // message.
    change({ removedIdList: [lid(10), lid(777)] });
    expect([hero.lines, bag.getCount(10), bag.itemList.length]).toEqual([['消耗 药水*2'], 0, 1]);
  });

  it('replaces the whole bag at login and leaves out what has no row', () => {
    // The complaint about the missing row is expected, so it is caught here and kept out of the
    // test's output.
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    change({ itemList: [item(10, 5)] });
    gd.bagNews.setBagInfo({
      ...lists,
      maxGridCount: 192,
      addGridCount: 3,
      neiDanList: [],
      coinList: coins([1, 4]),
      rockList: [{ configId: SOUL, uniqueId: lid(1), count: 2 }] as never,
      itemList: [item(SWORD), item(10, 1, { gridIndex: 10001 }), item(5555)],
    });
    const { bag } = gd;
    expect([bag.getCount(10), bag.getCount(SWORD), bag.getCount(SOUL), bag.gold]).toEqual([1, 1, 2, 4]);
    // Keys that look like whole numbers are listed in ascending order, so '10' stands before '100'
    // although the sword came first. The soul stone is counted but isn't among these cells. What
    // has a grid index of 10001 is also found in `handItems`.
    expect([Object.keys(bag.bagDic), bag.handItems[10001]?.itemId]).toEqual([['10', '100'], 10]);
    expect(error).toHaveBeenCalledExactlyOnceWith('itemId + 5555');
    error.mockRestore();
  });

  it('is told to windows at most once in 800 ms while gains come in bursts', () => {
    const told = notifications(gd.bag, () => {
      for (let i = 1; i <= 5; i++) change({ action: 1018, itemList: [item(10, i)] }, false);
      expect(gd.bag.getCount(10)).toBe(5);
      clock.advance(2000);
    });
    // The first change is told at once, and the other four share one later notification. The count
    // itself doesn't wait: it is 5 before the clock moves.
    expect(told).toEqual([5, 5]);
  });

  it('is told of even when another change ends a burst', () => {
    for (const count of [1, 2]) change({ action: 1018, itemList: [item(10, count)] }, false);
    const update = vi.fn();
    // The observer joins after the burst, so it hears nothing of the first notification, only what
    // follows from here.
    gd.bag.addObserver({ update });
    change({ coinList: coins([1, 7]) });
    expect(update).toHaveBeenLastCalledWith(5, true);
  });

  it('shows delayed lines of their own change, and boxes in an alert', () => {
    change({ action: 572, itemList: [item(10, 1)] });
    // The two changes are a second apart and each has its own delay. At 3100 ms the first line is
    // out, while the second has waited just 2100 ms; it follows by 4100 ms.
    clock.advance(1000);
    change({ action: 572, itemList: [item(13, 1)] });
    expect(hero.lines).toEqual([]);
    clock.advance(2100);
    expect(hero.lines).toEqual(['获得 药水']);
    clock.advance(1000);
    expect(hero.lines).toEqual(['获得 药水', '获得 钥匙']);

    // Action 134 puts the gains into one alert without separators: 1 to 3 potions is '*2', and the
    // single bound one has no number. The key that went is left out.
    change({ action: 134, itemList: [item(10, 3), item(11, 1)], removedIdList: [lid(13)] });
    expect(hero.alerts).toMatchObject([{ id: 60, args: ['药水*2绑药'] }]);
  });

  it('uses what is to be used at once, but not what came back or out of a burst', () => {
    change({ itemList: [item(12, 4)] });
    expect(hero.lastRequest(BagModel)).toMatchObject({ count: 4, itemId: 12 });
    const { length } = hero.sent;
    // Action 27 is the one that `WearOffersData` calls `RETURNED`. Using such items at once would
    // spend what the player has just got back.
    change({ action: 27, itemList: [item(12, 6)] }, false);
    expect(hero.sent).toHaveLength(length);
  });

  it('changes the offers of a trade', () => {
    // `tradeItemChange` tells the two sides apart by this id, so it must be set before the first
    // offer.
    gd.player.uid = lid(1);
    const offer = (more: object) =>
      gd.storage.tradeItemChange({ uid: lid(1), coinList: [], itemList: [], ...more } as never);
    offer({ itemList: [item(10, 2)], coinList: coins([1, 5]) });
    // Items add up by unique id, while money is replaced: 9 follows 5 and doesn't become 14. A
    // count of 0 takes an item out again, and a notice appears just when the other side does that.
    offer({ itemList: [item(13, 1)], coinList: coins([1, 9]) });
    expect(Object.keys(gd.storage.myTradeItemByLid)).toEqual(['10', '13']);
    offer({ itemList: [item(10, 0)] });
    expect(Object.keys(gd.storage.myTradeItemByLid)).toEqual(['13']);
    offer({ uid: lid(2), itemList: [item(10, 2)] });
    offer({ uid: lid(2), itemList: [item(10, 0)] });
    expect(hero.notices.splice(0)).toEqual([expect.stringContaining('对方收回了')]);
    expect(gd.storage.tradeItem['1']?.coinList).toMatchObject([{ itemId: 1, count: lid(9) }]);
  });
});

describe('using and wearing', () => {
  // Row 50 is written anew for each call, because `useItem` looks the row up by item id. The
  // notices are taken out as they are read, so each call returns its own.
  const use = (itemId: number, count: number, columns: object) => {
    Object.assign(rows, { 50: row(3, '道具', columns) });
    const cell = item(itemId, count);
    gd.using.useItem({ ...cell, config: rows[50 as never] } as never);
    return hero.notices.splice(0);
  };

  it('uses by the kind of the item, or says why not', () => {
    // Column 21 is the way of use and 22 its parameter. Here ten pieces make one use: 25 pieces
    // give 2 uses, and 9 are too few for any.
    expect(use(50, 25, { 21: 34, 22: '10#1' })).toEqual([]);
    expect(hero.lastRequest(BagModel)).toMatchObject({ count: 2, itemId: 50 });
    expect(use(50, 9, { 21: 34, 22: '10#1' })).toEqual(['材料数量不足']);
    expect(use(50, 3, { 65: FAILS })).toEqual(['等级不足']);
    use(50, 3, { 32: 1 });
    expect(hero.lastRequest(BagModel)).toMatchObject({ count: 1 });
    expect(use(50, 1, { 21: 222, 24: gd.player.level + 1 })).toEqual([`需要${gd.player.level + 1}级`]);
    use(50, 1, { 21: 222 });
    expect(hero.windows).toMatchObject([[559, { 3: '道具' }]]);
  });

  it('caps what is counted by the day', () => {
    Object.assign(rows, { 950053: row(3, '日用') });
    const useDaily = (count: number) =>
      gd.using.useItem({ ...item(950053, count), config: rows[950053 as never] } as never);
    // As long as nothing is known of the uses left today, the item counts as used up. Once 3 are
    // known, a stack of 5 is cut to 3.
    useDaily(5);
    expect(hero.notices).toEqual(['今日次数已用完，明日再来！']);
    gd.using.updateItemUseNum(950053, 3);
    useDaily(5);
    expect(hero.lastRequest(BagModel)).toMatchObject({ count: 3, itemId: 950053 });
  });

  it('wears when level or rebirth is reached, and only what fits the hero', () => {
    // Returns the refusal, or else the number of requests sent, so 1 means that the piece was put
    // on.
    const wear = (columns: object, level: number, rebirth: number) => {
      gd.player.level = level;
      gd.zhuansheng.cfgId = rebirth;
      hero.sent.length = 0;
      gd.using.wearEquip({ 0: 100, 1: 2, 2: '剑', 23: 1, ...columns } as never, lid(100));
      return hero.notices.splice(0)[0] ?? hero.sent.length;
    };
    // `cfgId` points to a row of `zhuanshengtype`, whose `level` is the rebirth level that is
    // compared, hence the table of its own.
    hero = new TestHero({
      item: rows,
      global: {},
      zhuanshengtype: { 1: { level: 1 }, 3: { level: 3 } },
    });
    gd.player.sex = 1;
    change({ itemList: [item(SWORD)] });
    // Columns 24, 25 and 58 are level, rebirth and sex. Level 90 misses 100, but rebirth 3 reaches
    // 2, and one of the two is enough; with rebirth 1 both fail.
    expect(wear({ 24: 100, 25: 2 }, 90, 3)).toBe(1);
    expect(wear({ 24: 100, 25: 2 }, 90, 1)).toBe('角色等级不足');
    expect(wear({ 25: 2 }, 200, 1)).toBe('转生等级不足');
    expect(wear({ 58: 2 }, 200, 1)).toBe('角色性别不符');
  });

  it('never trades or throws away what is insured', () => {
    change({ itemList: [item(SWORD)] });
    gd.insure.setInsureInfo([lid(100)]);
    gd.using.sendReqGiveUpItem(SWORD, lid(100), 1);
    gd.using.sendReqTradeItem(lid(100), SWORD, 1);
    expect(hero.sent).toEqual([]);
    expect(hero.notices[0]).toBe('此装备处于在保状态,弃保后才可丢弃!');
  });
});

describe('making room', () => {
  const recycle = { 1: { type: 1, type1: 1, condition: '' }, 2: { type: 2, type1: 2, condition: '' } };
  beforeEach(() => {
    // Column 90 is what smelting a piece takes: '13#3' is three of item 13. Piece 102 has a power
    // in column 39, which makes it better than the worn 101.
    const piece = (grade: number, more = {}) => row(2, 'x', { 4: grade, 23: 1, 54: 1, 90: '13#3', ...more });
    hero = new TestHero({
      item: { ...rows, 101: piece(1), 102: piece(2, { 39: 50 }), 103: piece(1, { 90: '13#4' }) },
      huishou: { 101: recycle, 102: recycle, 103: recycle },
      global: {},
    });
    gd.player.career = 1;
    gd.worn.equipInfo = { 1: { itemId: 101 } } as never;
    const recycleInfo = [1, 2].flatMap((type) => [101, 102, 103].map((id) => ({ id, type, state: true })));
    gd.recycling.updateRecycleLog({ recycleInfo, autoRecycle: true });
    // Requests that the preparation itself may have sent must not count in the tests.
    hero.sent.length = 0;
  });
  const requests = () => hero.sent.splice(0);

  it('recycles only with few free cells, and keeps what the hero could wear', () => {
    change({ emptyFastGridCount: 6, itemList: [item(101), item(102)] });
    expect(requests()).toEqual([]);
    change({ emptyFastGridCount: 5 });
    expect(requests()).toEqual([10007]);
    expect(gd.recycling.lidss.map(String)).toEqual(['101']);
  });

  it('keeps what the story will still ask for', () => {
    // Task 5 leads to 6, whose goals both name 101, and then to 7, which has none. The piece is
    // thus kept during 5 by looking ahead, and during 6 itself.
    Object.assign(cm, {
      task: { 5: { next: 6 }, 6: { next: 7, goals: '61&62' }, 7: {} },
      goals: { 61: { aim: 2, param: '101' }, 62: { aim: 3, param: '100#101' } },
    });
    const goes = (task: number): boolean => {
      gd.task.currentMainTask = { id: task } as never;
      change({ emptyFastGridCount: 5, itemList: [item(101)] });
      return requests().length > 0;
    };
    expect([5, 6, 7].map(goes)).toEqual([false, false, true]);
    gd.task.currentMainTask = undefined;
  });

  // A recycling request sent by itself silences one answer: the first 675 gives lines, and the
  // next one, with no such request before it, opens a window. After ten seconds without an answer
  // the silence has lapsed, too.
  it('opens no window over a fight for what went by itself', () => {
    const recycled = (count: number) => change({ action: 675, itemList: [item(13, count)] });
    change({ emptyFastGridCount: 5, itemList: [item(101)] });
    recycled(3);
    clock.advance(300);
    expect([hero.windows, hero.lines]).toEqual([[], ['获得 x', '获得 钥匙*3']]);
    recycled(6);
    clock.advance(300);
    expect(hero.windows).toHaveLength(1);
    // An answer that never came is forgotten.
    change({ emptyFastGridCount: 5, itemList: [item(101)] });
    clock.advance(10_000);
    recycled(9);
    clock.advance(300);
    expect(hero.windows).toHaveLength(2);
  });

  it('leaves out what the switches spare, and what lies in a quick slot', () => {
    gd.recycling.fuHunRecycleBoo = false;
    change({ emptyFastGridCount: 5, itemList: [item(101, 1, { gemId: 7 })] });
    // The same piece now comes without a gem, so the quick slot alone holds it back.
    change({ emptyFastGridCount: 5, itemList: [item(101, 1, { gridIndex: 10002 })] });
    expect(requests()).toEqual([]);
  });

  it('spares of each kind only the best for recipes and to be worn, and nothing that was worked on', () => {
    const needs = { type4: 1, product: '10#1', itemid1: '101#2' };
    Object.assign(cm, { compound_id: { 1: needs } });
    const more = (id: number, itemId: number, fields = {}) => item(itemId, 1, { lid: lid(id), ...fields });
    const raised = { jingLianLevel: 3 };
    // Nine free cells let the bag fill up before anything is picked; the next message, with 5,
    // starts the recycling.
    change({
      emptyFastGridCount: 9,
      itemList: [more(1, 101), more(2, 101, raised), more(3, 101), more(4, 101)],
    });
    change({ emptyFastGridCount: 5, itemList: [more(5, 102), more(6, 102), more(7, 103, raised)] });
    // The recipe takes two of 101, so 2, which was raised, and 4 stay. One 102 stays to be worn,
    // and 7 stays because it was raised.
    expect(gd.recycling.lidss.map(String)).toEqual(['1', '3', '6']);
    // What recipes ask for goes, too, once nothing else makes room.
    change({ emptyFastGridCount: 5, removedIdList: [lid(1), lid(3), lid(6)] });
    expect(gd.recycling.lidss.map(String)).toEqual(['4']);
  });

  it('lets what others would buy go last, the cheapest first, and no more than it must', () => {
    const dear = (first: number) => row(2, 'x', { 4: 1, 9: 50, 23: 1, 53: `2#0#${first}` });
    Object.assign(cm.item, { 102: dear(80), 103: dear(140) });
    gd.worn.equipInfo = { 1: { itemId: 103 } } as never;
    // Unique ids 1 and 6 are the dear 103, and 2 to 5 the cheaper 102. Piece 101 has no price and
    // goes alone at first; then the four cheap ones go, followed by 1, while 6 remains.
    const dears = [103, 102, 102, 102, 102, 103].map((itemId, i) =>
      item(itemId, 1, { lid: lid(i + 1), business: 1 }),
    );
    change({ emptyFastGridCount: 9, itemList: [...dears, item(101)] });
    change({ emptyFastGridCount: 5 });
    expect(gd.recycling.lidss.map(String)).toEqual(['101']);
    change({ emptyFastGridCount: 5, removedIdList: [lid(101)] });
    expect(gd.recycling.lidss.map(String)).toEqual(['2', '3', '4', '5', '1']);
  });

  it('leaves one piece for what can be made but once, until it is made', () => {
    const rare = { id: 7, type4: 1, product: '10#1', itemid1: '101#1', time: 1 };
    Object.assign(cm, { compound_id: { 7: rare } });
    change({
      emptyFastGridCount: 9,
      itemList: [item(101, 1, { lid: lid(1) }), item(101, 1, { lid: lid(2) })],
    });
    const picked = () => Object.keys(gd.recycling.recyclePick.lids()).length;
    expect(picked()).toBe(1);
    // Now the recipe counts as made once, which is its limit, so the piece held back for it is
    // free to go.
    vi.spyOn(gd.countData, 'getCount').mockReturnValue(1);
    expect(picked()).toBe(2);
  });

  it('never takes what the player took out of the pick, even later', () => {
    const { recyclePick } = gd.recycling;
    change({ emptyFastGridCount: 9, itemList: [item(101), item(103), item(10), item(102)] });
    const held = (itemId: number) => gd.bag.bagDic[itemId]!;
    expect(Object.keys(recyclePick.lids())).toEqual(['101', '103']);
    // A potion can't be recycled, so `toggle` refuses it; 101 is in the pick and is taken out.
    expect([recyclePick.toggle(held(10)), recyclePick.toggle(held(101))]).toEqual([false, true]);
    recyclePick.toggle(held(102));
    expect(Object.keys(recyclePick.lids())).toEqual(['102', '103']);
    // Ending the pick forgets 102, which was put in by hand, but not that 101 was taken out.
    recyclePick.end();
    expect(Object.keys(recyclePick.lids())).toEqual(['103']);
    // A new pick over the same bag still leaves 101 out, so that choice outlives the object that
    // took it.
    const afterLogin = new RecyclePick(() => Object.values(gd.bag.bagDic), 'bag');
    expect(Object.keys(afterLogin.lids())).toEqual(['103']);
    change({ emptyFastGridCount: 5 });
    expect(gd.recycling.lidss.map(String)).toEqual(['103']);
    // What he only puts in by hand waits for his own word.
    gd.recycling.recycleLog = {};
    recyclePick.toggle(held(103));
    change({ emptyFastGridCount: 5 });
    expect(gd.recycling.lidss).toEqual([]);
  });

  it('smelts first, and switches smelting off when its cost runs short', () => {
    gd.recycling.autoRonglianBoo = true;
    change({ emptyFastGridCount: 9, itemList: [item(13, 6), item(101), item(103)] });
    change({ emptyFastGridCount: 5 });
    // The two pieces would take 3 + 4 = 7 of item 13, and there are 6. Request 10063 goes out in
    // either case, so `ronglianlidArr` has to show whether anything was smelted. With 7 both are,
    // and nothing is left for 10007.
    expect(requests()).toEqual([8023, 10063, 10007]);
    expect(gd.recycling.ronglianlidArr).toEqual([]);
    change({ emptyFastGridCount: 5, itemList: [item(13, 7)] });
    expect(requests()).toEqual([10063]);
    expect(gd.recycling.ronglianlidArr.map(String)).toEqual(['101', '103']);
    // Pieces that stay cost nothing.
    gd.recycling.recycleLog = { 103: gd.recycling.recycleLog[103]! };
    change({ emptyFastGridCount: 5, itemList: [item(13, 5)] });
    expect([requests(), gd.recycling.ronglianlidArr.map(String)]).toEqual([[10063], ['103']]);
  });
});

it('makes a recipe with fewer of the listed materials while the discount item is worn', () => {
  hero = new TestHero({
    item: { ...rows, 105: row(2, '戒指', { 23: 8 }) },
    global: { 35602: { value: '105#2000' }, 35603: { value: '13#14' } },
  });
  const recipe = {
    id: 1,
    product: '10#1',
    probability: 10_000,
    itemid1: '13#10',
    condition: '',
    condition3: '',
    prompt: '',
  } as never;
  // Eight pieces fall short of the ten in the recipe, but are enough once ring 105 is worn.
  change({ itemList: [item(13, 8)] });
  expect(gd.crafting.checkCompoundInGroup(recipe)).toBe(false);
  gd.worn.equipInfo = { 8: { itemId: 105 } } as never;
  expect(gd.crafting.checkCompoundInGroup(recipe)).toBe(true);
});

it('asks to make gear only when nothing in the bag is as good', () => {
  hero = new TestHero({ item: { ...rows, 105: row(2, '戒指', { 4: 10, 23: 8 }) } });
  const recipe = {
    id: 1,
    product: '105#1',
    probability: 10_000,
    itemid1: '13#1',
    condition: '',
    condition3: '',
    prompt: '',
    showLevel: 10,
  } as never;
  change({ itemList: [item(13, 8)] });
  expect(gd.crafting.checkCompoundInGroup(recipe)).toBe(true);
  // What mostly fails is no advice, unless it costs nothing then.
  const asks = (luck: object) =>
    gd.crafting.checkCompoundInGroup({ ...(recipe as object), ...luck } as never);
  expect([asks({ probability: 6000 }), asks({ probability: 6000, itemSave: 1 })]).toEqual([false, true]);
  change({ itemList: [item(105)] });
  expect(gd.crafting.checkCompoundInGroup(recipe)).toBe(false);
  // One that waits to be worn is enough of any piece.
  expect(gd.crafting.checkCompoundInGroup({ ...(recipe as object), showLevel: 0 } as never)).toBe(false);
});

it('spares no box, and of each piece as many as a recipe takes', () => {
  const [BOX, RING] = [106, 105];
  const recipe = { id: 1, type4: 1, product: '10#1', itemid1: `${RING}#2` };
  const kinds = { [BOX]: row(3, '匣', { 21: 222 }), [RING]: row(2, '戒指', { 23: 8 }) };
  hero = new TestHero({ item: { ...rows, ...kinds }, compound_id: { 1: recipe } });
  const sparable = (...held: BagItem[]): boolean[] => {
    change({ itemList: held });
    return [BOX, RING, 10].map((itemId) => gd.recycling.canSpare(itemId));
  };
  // Both rings are needed by the recipe, and of item 10 there is none. The next call adds to the
  // same bag: a third ring makes one to spare.
  expect(sparable(item(BOX, 5), item(RING), item(RING, 1, { lid: lid(7) }))).toEqual([false, false, false]);
  expect(sparable(item(RING, 1, { lid: lid(8) }), item(10))).toEqual([false, true, true]);
});

it('never asks to take apart what makes the hero stronger, also if he has to grow first', () => {
  const recipe = { id: 1, type4: 2, product: '13#1', itemid1: '105#1', probability: 10_000 } as never;
  const isAsked = (power: number): boolean => {
    // Power is the one difference between the two runs. Level 99 in column 24 stands for a piece
    // that has to wait until the hero has grown, and still it is kept when it has power.
    hero = new TestHero({ item: { ...rows, 105: row(2, '戒指', { 4: 10, 23: 8, 24: 99, 39: power }) } });
    change({ itemList: [item(105)] });
    return gd.crafting.checkCompoundInGroup(recipe);
  };
  expect([isAsked(0), isAsked(5)]).toEqual([true, false]);
});
