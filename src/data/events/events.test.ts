/*
 * These tests feed server replies and small config tables to the event data classes and check the
 * states, hints and lists that come out. `start` builds a new hero from the tables a test names,
 * and `hero.receive` then plays a reply by model and message number, after which the test reads
 * the matching object on `gd`. The tests share `hero` and `held`, which `start` resets, so items
 * must be put into `held` after the last `start`. Replies inside a test build on each other, so
 * the order of the expectations matters.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ActivityModel } from '#net/models/ActivityModel';
import { FakevipModel } from '#net/models/FakevipModel';
import { FreevipModel } from '#net/models/FreevipModel';
import { InfiniteredpacketModel } from '#net/models/InfiniteredpacketModel';
import { LonghunzhanlingModel } from '#net/models/LonghunzhanlingModel';
import { PlatformgiftModel } from '#net/models/PlatformgiftModel';
import { TimegiftModel } from '#net/models/TimegiftModel';
import { Vars } from '#platform/Vars';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { FAILS, HOLDS } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

/**
 * Server time in seconds; the offers of timed gifts are dated relative to it.
 */
const NOW = 1_000_000;

let hero: TestHero;
let held: Record<number, number>;
/**
 * `tables` is spread last, so a test that brings its own `global` replaces the empty one instead
 * of merging with it.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, ...tables });
  held = {};
  // The closure reads `held` at each call, so assigning a new object changes the item counts at
  // once, without another `start`.
  gd.bag.getCount = (id: number) => held[id] ?? 0;
  // `sync` is given milliseconds, while `NOW` and the gift times count in seconds.
  gd.serv.sync(NOW * 1000);
}
beforeEach(() => start());
afterEach(() => clock.clear());

it('the free membership begins at its first level, and its last reached gift decides the hint', () => {
  const level = (id: number) => ({ id, lv: id, item: 60, showNum: 10, costGift: `${70 + id}#1` });
  start({ freevip: { 1: level(1), 2: level(2), 3: level(3), 4: level(4) } });
  const { freeVipData: vip } = gd;
  // Before any reply the level is 0 and there is no row for it.
  expect([vip.getCurVipLevel(), vip.getCurLvConfig()]).toEqual([0, undefined]);
  // Plays one membership reply and returns the gift states, the place of the last unlocked level
  // and the hint. The numbers after `cfgId` are the levels whose free gift is already taken.
  const come = (cfgId: number, ...freeVipFreeGift: number[]) => {
    hero.receive(FreevipModel, 2, { cfgId, exp: 4, freeVipFreeGift, freeVipPayGift: [] });
    return [
      vip.data.map((one) => one.freegiftState),
      vip.data.map((one) => one.unlocked).lastIndexOf(true),
      vip.isHint,
    ];
  };
  // With `cfgId` 0 the first gift can already be claimed (state 1), and the last unlocked place is
  // 1, which is level 2.
  expect(come(0)).toEqual([[1, 0, 0, 0], 1, true]);
  // Level 3 is reached and gifts 1 and 3 are taken (state 2). Gift 2 is still open with state 1,
  // yet the hint is off because the gift of the last reached level is gone.
  expect(come(3, 1, 3)).toEqual([[2, 1, 2, 0], 3, false]);
  expect([vip.getAllFreeVipRedPoint(), vip.canUpgrade(4)]).toEqual([false, false]);
  // The 4 exp of the reply and 6 of item 60 make exactly the 10 of `showNum`. Item 73 is the
  // `costGift` of level 3. Both arrive together, so the red point is not pinned to one of them.
  held = { 60: 6, 73: 1 };
  expect([vip.getAllFreeVipRedPoint(), vip.canUpgrade(4)]).toEqual([true, true]);
});

it('the artifact privilege gives one reward a day, whatever its levels', () => {
  const level = (id: number, more: object) => ({ id, level: id, storeid: id, ...more });
  start({
    killVip: {
      1: level(1, { showCondition: HOLDS }),
      2: level(2, { showCondition: FAILS }),
      3: level(3, { store: '60#2' }),
    },
    store: { 1: { singleLimit: '1#1' }, 2: { singleLimit: '4#1' } },
  });
  // Each number stands for one level, counted from 1: -1 is a level without its prize, 0 one whose
  // daily reward is still open, 1 one whose daily reward is taken.
  const states = (...days: number[]) => {
    const fakeVipList = days.map((dayReward, place) => ({
      level: place + 1,
      isReceivePrize: Number(dayReward >= 0),
      dayReward: Math.max(0, dayReward),
    }));
    hero.receive(FakevipModel, 2, { fakeVipList });
    return [gd.goalVipData.lv, gd.goalVipData.dayReward > 0];
  };
  // A single taken reward uses up the day: `states(0, 1)` leaves nothing although level 1 shows 0,
  // while `states(0, 0)` still has one to give.
  expect([states(-1), states(0, -1), states(0, 1), states(0, 0)]).toEqual([
    [0, false],
    [1, true],
    [2, false],
    [2, true],
  ]);
  // With both daily rewards taken, the red hint can only come from elsewhere: it appears once the
  // 2 of item 60 in level 3's `store` are held.
  states(1, 1);
  expect(gd.goalVipData.checkRedhint()).toBe(false);
  held = { 60: 2 };
  expect(gd.goalVipData.checkRedhint()).toBe(true);

  for (const claimed of [1, 2]) hero.receive(FakevipModel, 4, { level: claimed, isReceivePrize: 2 });
  expect(gd.goalVipData.checkGRewardHint()).toBe(false);
  // Store row 2 belongs to level 2, whose `showCondition` fails, so a purchase count of 0 raises
  // no hint. Row 1 below belongs to level 1, whose condition holds, and there a count of 0 does.
  gd.store.storeInfoDic = { 2: { weekBuyNum: 0 } } as never;
  expect(gd.goalVipData.checkGRewardHint()).toBe(false);
  gd.store.storeInfoDic = { 1: { dayBuyNum: 0 } } as never;
  expect(gd.goalVipData.checkGRewardHint()).toBe(true);
});

it('gifts are on offer to their last second, group by group', () => {
  const gift = (id: number, group: number, conditions = '') => ({
    id,
    group,
    number: 1,
    overtime: 10,
    conditions,
  });
  start({ timeGifg: { 1: gift(1, 1), 2: gift(2, 1), 3: gift(3, 2, FAILS) } });
  const { timeGift } = gd;
  // `tips` is cleared before each reply, so the value returned was set by that reply and not by an
  // earlier one.
  const come = (...offers: [id: number, count: number, time: number][]) => {
    timeGift.tips = false;
    hero.receive(
      TimegiftModel,
      1,
      offers.map(([configId, count, time]) => ({ configId, count, time })),
    );
    return [timeGift.giftBuy, timeGift.giftIsOpen, timeGift.tips];
  };
  // Gift 1 began 9 seconds ago and lasts 10, so one second is left and group 1 is not bought out.
  // Gift 3 fails its condition, which makes group 2 count as done.
  expect(come([1, 0, NOW - 9], [3, 0, NOW])).toEqual([{ 1: false, 2: true }, true, true]);
  // Gift 1 has reached its `number` of 1, and gift 2 began 10 seconds ago and so ends exactly now;
  // group 1 has nothing left to offer.
  expect(come([1, 1, NOW], [2, 0, NOW - 10])).toEqual([{ 1: true, 2: true }, false, false]);
  expect(come()).toEqual([{ 1: true, 2: true }, false, true]);
});

it('a token pass opens a track with each amount recharged', () => {
  start({
    activitys: { 7: { id: 7, param: '100#200' } },
    milin: {
      7: [
        { id: 1, count: 5 },
        { id: 2, count: 9 },
      ],
    },
  });
  const hint = (zlCount: number, recharge: number, ...claimed: number[][]) => {
    // Tracks that a call leaves out become empty lists, meaning nothing claimed.
    const [reward1 = [], reward2 = [], reward3 = []] = claimed;
    hero.receive(LonghunzhanlingModel, 1, { activityId: 7, zlCount, recharge, reward1, reward2, reward3 });
    return [gd.longHunZhanLing.getUnlockState(7), gd.longHunZhanLing.getRedHint(7)];
  };
  // A count of 4 misses the first row's 5. At 5 with row 1 claimed, a recharge of 99 opens
  // nothing, but 100 opens the second track, whose row 1 is unclaimed. At 200 the third track
  // opens and still has row 2 to give.
  expect([hint(4, 0), hint(5, 99, [1]), hint(5, 100, [1]), hint(9, 200, [1, 2], [1, 2], [1])]).toEqual([
    [0, false],
    [0, false],
    [1, true],
    [2, true],
  ]);
});

it('red packets of a day grow with a recharge and with privilege cards', () => {
  start({
    wuxianhongbao: { 1: { id: 1, cost: '60#1', singleCount: 9, recoveryCount: 2, addCount: '50#3' } },
    mengzhuling: { 1: { wuxianhongbao: 4 }, 2: { wuxianhongbao: 9 } },
  });
  const { recharge, privilege, wuxianhongbao } = gd;
  const allowed = (yuan: number, cards: object) => {
    // The recharge total is kept in hundredths, so 50 yuan is stored as 5000.
    recharge.dayTotalRechargeNew = yuan * 100;
    privilege.privilegeInfo = cards as never;
    return wuxianhongbao.getRecycleCount();
  };
  // The base is 2; from 50 yuan on `addCount` adds 3, making 5, and card 1 adds its 4, making 9.
  // The last call leaves the limit at 9 for the hints below.
  expect([allowed(49, {}), allowed(50, {}), allowed(50, { 1: {} })]).toEqual([2, 5, 9]);
  held = { 60: 1 };
  const used = (recycleCount: number) => {
    const counts = {
      rewardCount: 0,
      rechargeCount: 0,
      moneyCount: 0,
      singleCountBeanList: [{ key: 1, value: 8 }],
    };
    hero.receive(InfiniteredpacketModel, 3, { recycleCount, ...counts });
    return wuxianhongbao.checkHint();
  };
  // No hint before the first reply. Then 8 of 9 used leaves one packet, and 9 of 9 leaves none;
  // item 60 is held throughout, so the price does not decide.
  expect([wuxianhongbao.checkHint(), used(8), used(9)]).toEqual([false, true, false]);
  expect([gd.infiniteredpacketData.getCountById(1), gd.infiniteredpacketData.getCountById(2)]).toEqual([
    8, 0,
  ]);
});

it('the hero road lists what can be claimed first and what is claimed last', () => {
  const layers = { 1: 1, 2: 2, 3: 3, 4: 4 };
  start({
    xiakeConfig: Object.fromEntries(
      Object.entries(layers).map(([id, layer]) => [id, { id: Number(id), layer }]),
    ),
  });
  hero.receive(ActivityModel, 190, { level: 3, count: 0, receiveRec: [1] });
  // Levels 2 and 3 are reached and unclaimed, 4 is not reached yet, and 1 is already in
  // `receiveRec`, so it drops to the end.
  expect(gd.xiakeData.getXiakeList().map(({ id }) => id)).toEqual([2, 3, 4, 1]);
  expect(gd.xiakeData.checkRewardRed()).toBe(true);
});

it('sponsors exchange what the settings say', () => {
  start({
    global: { 42963: { value: '60#5&100&61#2' }, 42964: { value: '60#7&62#1' } },
    item: { 60: { 2: 'P' }, 61: { 2: 'Q' } },
  });
  // The setting splits at "&" into a price, a recharge amount and the item received: 5 of item 60,
  // '100', then item 61. The second setting has no recharge part, so its item comes directly after
  // the price.
  expect(gd.zanZhu.getDuiHuan1Message()).toMatchObject({
    dianCount: 5,
    dianName: 'P',
    chongZhi: '100',
    itemId: 61,
    itemName: 'Q',
  });
  expect(gd.zanZhu.getDuiHuan2Message()).toMatchObject({ dianCount: 7, itemId: 62, itemCount: 1 });
});

it('buttons of the membership show what the player has, on some channels in pictures of their own', () => {
  const channel = vi.spyOn(Vars, '$channel', 'get').mockReturnValue(1);
  const dressed = (yearPay: boolean, luxury: boolean) => {
    hero.receive(PlatformgiftModel, 4, { level: 1, isMember: false, yearPay, luxury });
    const buttons = [{ skinName: '' }, { skinName: '' }] as const;
    gd.operData.setBlueBtnSkin(...buttons);
    return buttons.map(({ skinName }) => skinName.replace('mivo_btn', ''));
  };
  expect([dressed(false, false), dressed(true, true)]).toEqual([
    ['1', '2'],
    ['3', '4'],
  ]);
  // The channel changes under the same hero, so the skins must follow its current value. Year pay
  // without luxury gives 5 and 8 here, neither of them a picture used on channel 1.
  channel.mockReturnValue(155);
  expect(dressed(true, false)).toEqual(['5', '8']);
  // The spies replace getters on the shared `Vars`, so they are put back before another test reads
  // them.
  vi.restoreAllMocks();
});

it('gifts of the channel are claimed one after another, and their state is the launcher’s', () => {
  start({ supervip: { 1: { channel: '113', icon1: '4#5' } } });
  vi.spyOn(Vars, '$channel', 'get').mockReturnValue(113);
  const client = vi.spyOn(Vars, 'client', 'get').mockReturnValue(2);
  const come = (status: number) =>
    hero.receive(PlatformgiftModel, 1, [{ group: 4, gifts: [{ giftId: 1, status }] }]);
  come(1);
  expect(gd.operData.checkHideActBtn(0)).toBe(false);
  come(2);
  // Button 0 stands for group 4, the first number of `icon1`, and hides once its gift has status
  // 2. Button 1 stands for group 5, which has no gifts in the reply, and stays.
  expect([gd.operData.checkHideActBtn(0), gd.operData.checkHideActBtn(1)]).toEqual([true, false]);
  client.mockReturnValue(1);
  expect(gd.operData.checkHideActBtn(0)).toBe(false);

  gd.operData.sendLQFerinRewardMsg(1);
  clock.advance(500);
  gd.operData.sendLQFerinRewardMsg(2);
  clock.advance(1100);
  // Two claims 500 apart bring one notice, but the second is not lost: after a further 1100 gift 2
  // is the last request.
  expect([hero.lastRequest(PlatformgiftModel), hero.notices]).toEqual([{ giftId: 2 }, ['操作频繁！！！']]);
  vi.restoreAllMocks();
});
