/*
 * Checks the rules of the store, tasks, patrol, idle rewards, privilege cards and login requests
 * on a TestHero built from small config tables. Cases hand in data as a reply or through the
 * update methods on gd, then read state, alerts, windows and the requests sent. What runs on
 * timers is moved on with clock.advance, and the clock is cleared after each case so that no timer
 * reaches the next. One case reads the source tree and depends on the working directory being the
 * project's root.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SuitUtil } from '#logic/SuitUtil';
import { BagModel } from '#net/models/BagModel';
import { GuajiModel } from '#net/models/GuajiModel';
import { MingwenModel } from '#net/models/MingwenModel';
import { FateModel } from '#net/models/FateModel';
import { RoleModel } from '#net/models/RoleModel';
import { StoreModel } from '#net/models/StoreModel';
import { TaskModel } from '#net/models/TaskModel';
import { Long } from '#platform/Long';
import { AutoFight } from '../world/ArpgInstanceData';
import { clock } from '#platform/services/Clock';
import { gd, uim } from '#registry';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { DataManager } from '../DataManager';

let hero: TestHero;
const start = (tables: object) => {
  hero = new TestHero({ global: {}, ...tables });
};
beforeEach(() => start({}));
afterEach(() => clock.clear());

const bought = (storeId: number, more = {}) => ({
  storeId,
  dayBuyNum: 0,
  weekBuyNum: 0,
  lifeBuyNum: 0,
  serverDayBuyNum: 0,
  serverLifeBuyNum: 0,
  week2BuyNum: 0,
  buyState: 0,
  isDiscount: 0,
  serverMonthNum: 0,
  ...more,
});

it('counts what can still be bought by the kind of the limit', () => {
  const limit = (id: number, singleLimit: string, more = {}) => ({ id, singleLimit, ...more });
  const store = {
    1: limit(1, '1#5'),
    2: limit(2, '4#5'),
    3: limit(3, '2#5'),
    4: limit(4, '7#5', { buChongLimit: `${HOLDS}#3|${HOLDS}#8|${FAILS}#20` }),
    5: limit(5, '7#5', { buChongLimit: `${FAILS}#20` }),
    6: limit(6, ''),
    7: limit(7, '1#5', { allLimit: '1#10' }),
    311: limit(311, '1#5'),
  };
  start({ store });
  const counts = { dayBuyNum: 1, weekBuyNum: 2, lifeBuyNum: 3, week2BuyNum: 4, serverDayBuyNum: 9 };
  gd.store.updateStore({
    state: 0,
    nextFreshTime: 0,
    storeClassId: 3,
    storeInfo: [1, 2, 3, 4, 5, 6, 311, 404].map((id) => bought(id, counts)),
  });
  // Each kind of limit has its own counter: 5 - 1 by day, 5 - 2 by week, 5 - 3 for life. Row 7 has
  // no record yet and keeps all 5. An empty limit, as in row 6, gives -1, which must not be read
  // as sold out.
  const left = Object.values(store).map((row) => gd.store.getLimitCount(row as never));
  expect(left).toEqual([4, 3, 2, 4, -1, -1, 5, -1]);
  // allLimit is counted by serverDayBuyNum, 10 - 9 = 1, apart from the player's own purchases.
  gd.store.changeStore(bought(7, counts));
  expect([
    gd.store.getAllLimitCount(store[7] as never),
    gd.store.getAllLimitCount(store[1] as never),
  ]).toEqual([1, -1]);
  // 404 has no row and is dropped; row 7, changed by itself, does not join the list.
  expect(gd.store.getStroeListById(3)?.map(({ id }) => id)).toEqual([1, 2, 3, 4, 5, 6, 311]);
});

it('buys after a question, and offers coupons that the total reaches', () => {
  start({ item: { 2: { 2: '元宝' }, 70: { 1: 3, 21: 53, 22: '200#20' } } });
  const row = { id: 8, price: '100#80', moneyType: 2, remind: 1, singleLimit: '' } as never;
  // A count of 0 and a missing row both end before the question is asked.
  gd.store.commonBuy(row, 0);
  gd.store.commonBuy(undefined, 3);
  expect(hero.alerts).toEqual([]);
  gd.store.commonBuy(row, 1);
  expect(hero.alerts[0]).toMatchObject({ id: 87, args: [100, '元宝'] });
  hero.alerts[0]?.answer(2);
  expect(hero.lastRequest(StoreModel)).toMatchObject({ storeId: 8, count: 1 });

  gd.bag.itemList = [{ itemId: 70, lid: Long.fromNumber(1), count: 1 } as never];
  // Two at today's price of 100 make 200, just enough for the coupon, so window 727 opens. Once
  // one is bought, 2 × 80 = 160 falls short.
  gd.store.commonBuy(row, 2);
  expect(hero.windows).toMatchObject([[727, { count: 2 }]]);
  // The second one of a day costs less: the coupon's threshold is out of reach.
  gd.store.changeStore(bought(8, { dayBuyNum: 1 }));
  gd.store.commonBuy(row, 2);
  expect([hero.windows.length, hero.sent.length]).toEqual([1, 2]);
});

it('asks for the whole price, which falls to its last step and stays there', () => {
  start({ item: { 2: { 2: '元宝' } } });
  const row = { id: 8, price: '200', moneyType: 2, remind: 1, singleLimit: '5#9#100#90#80' } as never;
  const priceAfter = (dayBuyNum: number) => {
    gd.store.changeStore(bought(8, { dayBuyNum }));
    return gd.store.getPriceToday(row);
  };
  // The percentages 100, 90 and 80 are picked by the number bought today: 200, 180, 160. Past the
  // end of the list the last one holds.
  expect([0, 1, 2, 3, 8, 9].map(priceAfter)).toEqual([200, 180, 160, 160, 160, 160]);
  gd.store.commonBuy(row, 3);
  // A price that is handed in replaces today's: 3 × 150 = 450 instead of 3 × 160 = 480.
  gd.store.commonBuy(row, 3, 150);
  expect(hero.alerts.map(({ args }) => args)).toEqual([
    [480, '元宝'],
    [450, '元宝'],
  ]);
});

it('counts the looks whose rows name a suit', () => {
  const look = (suitId: number) => ({ 0: { suitId }, 1: { suitId } });
  start({ fashionSuit: { 1: { 51: look(401), 52: look(401), 53: look(401) }, 2: { 61: look(402) } } });
  Object.assign(gd, { fame: { titleDic: { 51: {}, 53: {}, 61: {} } } });
  // A title has two rows with the same suit and still counts once: 51 and 53 make 2, and 52 is not
  // owned.
  expect([401, 402, 1].map((suitId) => SuitUtil.isTitleSuitInfo(suitId))).toEqual([2, 1, 0]);
});

it('opens the page of idle rewards by itself when one is earned', () => {
  start({ global: { 46036: { value: '900' }, 46038: { value: '100' } } });
  gd.player.getSetState = () => true;
  hero.receive(GuajiModel, 3, { onlineGuaJiStartTime: 0, activePoint: 100, privilegeEndTime: 0 });
  expect(hero.windows.map(([id]) => id)).toEqual([244]);
});

it('patrols the chosen maps in the order of their slots until the settings change', () => {
  start({ patrolMap: { 300001: { param: '0#0#3#10#3' } } });
  const { autopatrol } = gd;
  const settings = (setPatrolMap: string[]) => ({
    setType: ['200001#1', '200002#0'],
    setPatrolMap,
    jiHuo: 1,
    randomCount: 0,
  });
  // An entry is slot#map, given out of order here and sorted by slot. selcetMap goes from slot to
  // map, 2 to 20, with 0 for an unknown slot, while checkMap takes the map itself.
  autopatrol.updateAutoPatrolInfo(settings(['3#30', '1#10', '2#20']));
  expect([autopatrol.patrolMap, autopatrol.isAutoFuhuo, autopatrol.isAutoFanji]).toEqual([
    ['1#10', '2#20', '3#30'],
    true,
    false,
  ]);
  expect([autopatrol.selcetMap(2), autopatrol.selcetMap(9), autopatrol.checkMap(30)]).toEqual([20, 0, true]);
  autopatrol.guajiState = true;
  autopatrol.changeIndex();
  autopatrol.changeIndex();
  expect(autopatrol.curIndex).toBe(2);
  for (let i = 0; i < 4; i++) autopatrol.AutoPatrolRandom();
  expect(hero.sent).toEqual([288005, 288005, 288005]);

  // Other settings during a patrol cancel it and put curIndex back to 0.
  expect(notifications(autopatrol, () => autopatrol.updateAutoPatrolInfo(settings(['1#10'])))).toEqual([
    666, 665,
  ]);
  expect([hero.lines, autopatrol.curIndex]).toEqual([['开始自动巡航', '取消自动巡航'], 0]);
});

it('makes new data at each login but the connection’s, ends what the old ones ran, and asks bit by bit', () => {
  const { serv, angler, store } = gd;
  const tick = vi.fn();
  // The observer sits on the angler data that init is about to replace; a call to it later would
  // mean that a timer of the old data is still running.
  angler.addObserver({ update: tick });
  const ask = vi.spyOn(StoreModel.ins(), 'send2');
  DataManager.Instance.init();
  // This spy has to come after init, since gd.angler is a new object from then on.
  const dots = vi.spyOn(gd.angler, 'checkAllAngler');
  expect([gd.serv === serv, gd.store === store]).toEqual([true, false]);
  expect(hero.sent).toEqual([]);
  // Nothing was sent inside init, and more is out after ten seconds than after 250 ms: the
  // requests are spread over time.
  clock.advance(250);
  const early = hero.sent.length;
  clock.advance(10_000);
  expect(early).toBeLessThan(hero.sent.length);
  expect(ask.mock.calls.filter(([shop]) => shop === 80)).toHaveLength(1);
  clock.advance(5000);
  expect(dots, 'with all answers').toHaveBeenCalled();
  clock.advance(60_000);
  expect(tick).not.toHaveBeenCalled();

  // Requests may be lost with a connection.
  const inscriptions = vi.spyOn(MingwenModel.ins(), 'send1');
  // The login request is made by hand and the manager's round follows at once. send1 must then
  // have run one time, neither lost nor doubled.
  gd.mingwenData.sendLoginReq();
  DataManager.Instance.sendLoginReqs();
  clock.advance(20_000);
  expect(inscriptions).toHaveBeenCalledTimes(1);
});

it('asks for what windows alone show when one of them opens, and again after a lost connection', () => {
  const ask = vi.spyOn(FateModel.ins(), 'send1');
  // The count adds up over the whole case, so 1 after two observers means that the second one did
  // not ask again. The 20 seconds give delayed requests time to leave.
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
  DataManager.Instance.sendLoginReqs();
  expect(asked()).toBe(2);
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
  // Names are also taken from destructuring of gd. A renamed one such as { boss: data } adds both
  // words, which is harmless unless the alias equals the name of late data.
  for (const [, names = ''] of code.matchAll(/\{([^{}]*)\} = gd\b/g))
    for (const name of names.match(/\w+/g) ?? []) read.add(name);
  // Data with isForWindows is not asked for at login, so code that runs without a window would
  // read it empty. A failure prints the names concerned.
  const late = Object.entries(gd).filter(([, data]) => 'isForWindows' in data && data.isForWindows);
  expect(late.map(([name]) => name).filter((name) => read.has(name))).toEqual([]);
});

it('leads the hero to the next thing that a task wants', () => {
  start({
    task: { 1: { type: 1, goals: '11&12', fnpc: 5, tnpc: 6 }, 2: { type: 1, goals: '13', fnpc: 5 } },
    goals: {
      11: { count: 3 },
      12: { count: 1, aim: 2 },
      13: { count: 1, link: '1#520|1#541', linkCondition: `${FAILS}|${HOLDS}` },
    },
    mapnpc: { 5: { mapid: 7, x: 3, y: 4 }, 6: { mapid: 8, x: 1, y: 1 } },
  });
  gd.map.curMapId = 7;
  const walk = vi.spyOn(gd.map, 'gotoStagePoint').mockImplementation(() => {});
  const mode = vi.spyOn(gd.arpgInst, 'setAutoFight').mockImplementation(() => {});
  const goalDataList = [
    { goalId: 11, curCount: 3 },
    { goalId: 12, curCount: 0 },
  ];
  const go = (taskId: number, state: number) => {
    gd.task.UpdateTaskProcess({ taskId, state, goalDataList } as never);
    if (gd.task.currentMainTask) gd.task.gotask(gd.task.currentMainTask);
    return hero.lastRequest(TaskModel);
  };
  go(1, 1);
  expect(walk.mock.lastCall?.slice(0, 3)).toEqual([3, 4, 7]);
  // Goal 11 has its 3 of 3, so the request names 12, the first goal still open.
  expect(Object.values(go(1, 2) ?? {})).toEqual([12, 0, 1]);
  expect(mode, 'he hunts').toHaveBeenLastCalledWith(AutoFight.FIGHT);
  expect(Object.values(go(1, 3) ?? {})).toEqual([1, 1, 1]);
  expect(mode).toHaveBeenLastCalledWith(AutoFight.MANUAL);
  // The condition of the first link fails, so the second link decides and opens window 541.
  go(2, 2);
  expect(hero.windows.map(([id]) => id)).toContain(541);
  // Spying starts once 541 is open. Repeating state 2 must leave it open, and state 3 closes it.
  const closed = vi.spyOn(uim, 'hide');
  go(2, 2);
  expect(closed).not.toHaveBeenCalledWith(541);
  go(2, 3);
  expect(closed, 'when he sets out').toHaveBeenCalledWith(541);
});

it('tells of a new goal of the main task, not of every step towards it', () => {
  start({
    task: { 1: { id: 1, type: 1, goals: '11&12' } },
    goals: { 11: { count: 2 }, 12: { count: 1 } },
  });
  // 323 goes out when the task appears and when 2 of 2 finish goal 11, which makes 12 the current
  // goal. The step to 1 of 2 leaves the goal as it is.
  const steps = [0, 1, 2].map((curCount) =>
    notifications(gd.task, () => {
      gd.task.UpdateTaskProcess({ taskId: 1, state: 2, goalDataList: [{ goalId: 11, curCount }] } as never);
    }).includes(323),
  );
  expect(steps).toEqual([true, false, true]);
});

it('grants what unclaimed privilege cards give and uses their items at once', () => {
  const card = (id: number, more = {}) => ({
    id,
    autoUseItem: '',
    moChong: '',
    condition: '',
    pickIngregion: 0,
    ...more,
  });
  start({
    mengzhuling: { 1: card(1, { pickIngregion: 3, autoUseItem: '70#71' }), 2: card(2, { pickIngregion: 9 }) },
    item: { 70: { 1: 3, 2: '令' } },
  });
  // The bag is filled first because updateInfo uses the items at once, here the whole stack of 4.
  gd.bag.itemList = [{ itemId: 70, lid: Long.fromNumber(1), count: 4 } as never];
  gd.privilege.updateInfo([
    { cid: 1, firstReward: 0 },
    { cid: 2, firstReward: 1 },
  ] as never);
  // Card 2 has its firstReward taken, so its 9 is not added to the 3 of card 1.
  expect([gd.privilege.pickup, gd.privilege.use]).toEqual([3, '70#71']);
  expect(hero.lastRequest(BagModel)).toMatchObject({ count: 4, itemId: 70 });
});

it('keeps the hero fighting on the chosen map until he has died too often', () => {
  const fight = vi.spyOn(gd.arpgInst, 'setAutoFight').mockImplementation(() => {});
  const set = (key: number, value: number) =>
    gd.player.changeRoleSettingInfo({ key, state: true, state1: false, value, value2: -1 });
  gd.map.curMapId = 7;
  set(1179, 2);
  set(1178, 7);
  clock.advance(4100);
  expect(fight).toHaveBeenCalledTimes(3);
  // Setting 1179 allows two deaths, and 236 reports them. Nothing is sent at that moment: setting
  // 1178 is switched off by a later tick, within the next 2 seconds.
  gd.arpgInst.sendNotif(236);
  gd.arpgInst.sendNotif(236);
  expect(hero.sent).toEqual([]);
  clock.advance(2000);
  expect(hero.lastRequest(RoleModel)).toMatchObject({ key: 1178, state: false });
});

it('lists what the handbook has still to unlock, and hides what is used up', () => {
  // '2#1' allows one purchase for life. Row 3 fails both conditions and is listed as still to
  // unlock; row 4 fails showCondition alone and stays hidden. Row 2 waits until row 1 is used up,
  // and the result is ordered by index.
  const goods = { sellId: 80, singleLimit: '2#1' };
  const store = {
    1: { ...goods, id: 1, index: 3 },
    2: { ...goods, id: 2, index: 2, storeGroup: 1 },
    3: { ...goods, id: 3, index: 1, showCondition: FAILS, buyCondition: FAILS },
    4: { ...goods, id: 4, showCondition: FAILS },
  };
  start({ store });
  const shown = (lifeBuyNum: number) => {
    const storeInfo = [1, 2, 3, 4].map((id) => bought(id, { lifeBuyNum: id === 1 ? lifeBuyNum : 0 }));
    gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId: 80, storeInfo });
    return gd.store.onSale(80).map(({ id }) => id);
  };
  // The second one belongs to the group of the first.
  expect([shown(0), shown(1), shown(2)]).toEqual([
    [3, 1],
    [3, 2],
    [3, 2],
  ]);
});
