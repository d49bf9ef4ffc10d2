/*
 * Feeds server replies to a test hero and checks what the data behind `gd` makes of them: reward
 * states, red dots, notifications and requests sent back. A new hero with a fixed server time is
 * built before each test, and tests that need config rows build another one before they send
 * anything. Small helpers send one reply and return what can be seen afterwards. Several of them
 * run in a row inside one `expect`, where later calls build on the state that earlier ones left,
 * so their order matters.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ActivityModel } from '#net/models/ActivityModel';
import { BagModel } from '#net/models/BagModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { TaskModel } from '#net/models/TaskModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { blankReply } from '../../../sandbox/server/blank';
import { FAILS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

/**
 * Both are in seconds, as the replies carry them; the server clock and `curZeroTime` take
 * milliseconds, hence the factor 1000 in `start`.
 */
const DAY = 86400;
const TODAY = 20_000 * DAY;

let hero: TestHero;
/**
 * Tables given here override the empty `global`. The clock stands one hour after midnight, so a
 * moment given as `TODAY` is already past.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, ...tables });
  gd.serv.sync((TODAY + 3600) * 1000);
  Object.assign(gd.serv, { curZeroTime: TODAY * 1000, openDay: 5, createDay: 3 });
}
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  start();
});
afterEach(() => clock.clear());

describe('first recharges', () => {
  // Each tuple is one level, counted from 1: first the second at which its amount was reached,
  // then 0 or 1 for each day, with days counted from 1 too.
  const come = (...levels: [reachTime: number, ...claimed: number[]][]) =>
    hero.receive(RechargeModel, 19, {
      firstTime: 0,
      recordNum: 0,
      newFirstRecBean: [],
      firstRechargeBean: levels.map(([reachTime, ...claimed], place) => ({
        level: place + 1,
        reachTime,
        rewardState: claimed.map((value, day) => ({ key: day + 1, value })),
      })),
    });

  // The edges of `openDays`: the next midnight still counts as today, one second before midnight
  // opens two days, and one second more than a whole day before it opens all three. A time of 0
  // means that the amount was not reached, so each day stays at 3.
  it.each([
    ['today', TODAY, [1, 3, 3]],
    ['at the next midnight', TODAY + DAY, [1, 3, 3]],
    ['yesterday', TODAY - 1, [1, 1, 3]],
    ['before', TODAY - DAY - 1, [1, 1, 1]],
    ['not yet', 0, [3, 3, 3]],
  ])('open a day after another: reached %s', (_, reached, states) => {
    come([reached, 0, 0, 0]);
    expect(gd.recharge.firstCharge).toEqual([states]);
  });

  // The tables hold 2 levels of 2 days, so 4 claims complete them. The first reply has 3 and also
  // marks the state as known; without it the second would count as a login with everything
  // claimed, and 639 would not be sent. The third finds all claimed before, so 639 is not
  // repeated.
  it('lead on to the adventure fund at the moment when the last day is claimed', () => {
    const days = { 1: {}, 2: {} };
    start({ firstpay: { 1: days, 2: days } });
    const told = (last: number) =>
      notifications(gd.recharge, () => come([TODAY - 9 * DAY, 1, 1], [TODAY - 9 * DAY, 1, last]));
    expect([told(0), told(1), told(1)]).toEqual([[153], [153, 213, 639], [153, 213]]);
    expect(gd.funds.qiYuFirstRedhint).toBe(true);
  });
});

// Offer 72 fails its condition and is left out; otherwise its missing limit would make activity 7
// look sold out from the start. Buying 71 twice uses up its limit of 2, and the reply about 98
// must leave that count in place.
it('purchases are added up until an empty list clears them; an offer without a limit is sold out', () => {
  const offer = (id: number, time: number, showcondition = '') => ({
    id,
    index: id % 10,
    time,
    showcondition,
  });
  start({ purchase: { 7: { 71: offer(71, 2), 72: offer(72, 0, FAILS) }, 8: { 81: offer(81, 0) } } });
  const { recharge } = gd;
  const buy = (...ids: number[]) => {
    hero.receive(
      RechargeModel,
      11,
      ids.map((cfgId) => ({ cfgId, state: 0, count: 2 })),
    );
    return [recharge.checkActivityHasBuyAll(7), recharge.hasPurchaseLeft(7)];
  };
  expect([buy(99), buy(71), buy(98), buy()]).toEqual([
    [false, true],
    [true, false],
    [true, false],
    [false, true],
  ]);
  expect(recharge.checkActivityHasBuyAll(8)).toBe(true);
});

// The total goes from 0 to 100, so both activities ask; the same total again asks for nothing. At
// 200 the dot on 7 ends the loop before 8 is looked at. Number keys are visited in ascending
// order, so the dot has to be on 7: with it on 8, a request for 7 would already have gone out.
it('a new total of the day asks for goals that it may reach, unless something can be claimed already', () => {
  start({
    activitys: { 7: { id: 7, group: 5, activityType: 129 }, 8: { id: 8, group: 5, activityType: 129 } },
    activitygoals: { 7: [{ goal: 1, type: 1 }], 8: [{ goal: 1, type: 1 }] },
  });
  const bean = { goal: 1, goalType: 1, rewardState: 0 };
  // Only a goal whose `rewardState` is 0 is asked for, so both activities need such a bean.
  gd.activity.activitygroups = { 5: { 7: { goalBean: [bean] }, 8: { goalBean: [bean] } } } as never;
  const asked = (total: number, dots: Record<number, number>) => {
    gd.activityDots.activity_groups = { 5: dots };
    hero.sent.length = 0;
    hero.receive(RechargeModel, 106, { infos: [], dayTotalRecharge: total, lifeTotalRecharge: 0 });
    return hero.sent.length;
  };
  expect([asked(100, { 7: 0, 8: 0 }), asked(100, { 7: 0, 8: 0 }), asked(200, { 7: 1, 8: 0 })]).toEqual([
    2, 0, 0,
  ]);
});

describe('funds', () => {
  // `superBonus` is filled because this activity has no `showType`, and without either there would
  // be no last prize. `activityType` must be 0 for `bOverTouzi` to hold.
  const row = (id: number, group: number, limit: number, CollectionCondition = '') => ({
    id,
    activityId: 7,
    group,
    limit,
    reward: '',
    recharge: 90 + group,
    CollectionCondition,
    activityType: 0,
    superBonus: '1#1',
  });
  const rows = [row(1, 1, 1), row(2, 1, 3), row(3, 2, 1), row(4, 2, 2, FAILS)];
  // Bought yesterday, so today is day 2 of each fund.
  const bought = (activityID: number, groups: Record<number, number[]>, bigReward = false) => {
    const beanList = Object.entries(groups).map(([group, rewardList]) => ({
      group: Number(group),
      rewardList,
      day: TODAY - DAY,
      day2: 0,
    }));
    hero.receive(ActivityModel, 275, { activityID, beanList, bigReward });
  };
  // Runs after the outer `beforeEach` and replaces its hero with one that knows the fund rows.
  beforeEach(() =>
    start({
      touzinew: Object.fromEntries(rows.map((one) => [one.id, one])),
      activitys: { 7: { id: 7, startTime: 5 } },
    }),
  );
  const states = () => rows.map(({ id }) => gd.touziData.getBoxState1(cm.touzinew[id]!));

  // 0 is ready, 1 ahead, 2 claimed. On day 2 row 1 is claimed, row 2 waits for day 3 and row 3 is
  // ready. Row 4 stays ahead although its claim was sent, since its condition fails.
  it('count their days from the purchase, group by group', () => {
    expect(states()).toEqual([1, 1, 1, 1]);
    bought(7, { 1: [1], 2: [4] });
    expect(states()).toEqual([2, 1, 0, 1]);
    expect([gd.touziData.getDay(7, 1), gd.touziData.getDay(7, 9)]).toEqual([2, 0]);
    // An empty list leaves one fund under group 1 that is not bought, so the earlier purchase and
    // its claims are gone.
    bought(7, {});
    expect([states(), Object.keys(gd.touziData.groupData[7] ?? {})]).toEqual([[1, 1, 1, 1], ['1']]);
  });

  // With group 2 missing the prize is ahead; with both it is ready, and the flag in the reply
  // turns it to claimed.
  it('give a last prize once every group is bought', () => {
    const state = (groups: Record<number, number[]>, taken = false) => {
      bought(7, groups, taken);
      return [gd.touziData.getBigRewardState(7), gd.touziData.getMaxRewardRedPoint(7)];
    };
    expect([state({ 1: [] }), state({ 1: [], 2: [] }), state({ 1: [], 2: [] }, true)]).toEqual([
      [1, false],
      [0, true],
      [2, false],
    ]);
  });

  // Rows 1 and 3 share day 1, so counting days instead of rows would go wrong. Row 4 is due on day
  // 2 and keeps the fund going until it is claimed; its failing condition plays no part here,
  // because `getBoxState` doesn't check it.
  it('bought as a whole are over when every row is claimed, however many share a day', () => {
    const isOver = (claimed: number[]) => {
      bought(7, { 1: claimed });
      return gd.touziData.bOverTouzi({ id: 7 } as never);
    };
    expect([isOver([1, 2, 3]), isOver([1, 2, 3, 4])]).toEqual([false, true]);
  });

  it('of a tower are bought round by round', () => {
    start({ global: { 43237: { value: '0#11#12' } }, recharge: { 11: { id: 11 }, 12: { id: 12 } } });
    const { linglongtouziData: towers } = gd;
    expect([towers.getRecharge(7)?.id, towers.getRecharge(7, 2)?.id]).toEqual([11, 12]);
  });

  // Only the task of round 1 is reported. Its free reward lights the dot without a purchase; once
  // that is claimed, the other reward does so only when the round's `seniorList` value is 1.
  it('of a tower give free rewards to all, the others for a bought round', () => {
    start({
      linglongtouzi: {
        1: { id: 1, activityId: 7, rounds: 1, task: 5 },
        2: { id: 2, activityId: 7, rounds: 2, task: 6 },
      },
    });
    const hint = (freeRewardList: number[], rewardList: number[], value: number) => {
      const taskBean = [{ taskId: 5, state: 3, goalDataList: [], subTaskInfo: undefined }];
      const message = {
        activityId: 7,
        round: 1,
        freeRewardList,
        rewardList,
        taskBean,
        seniorList: [{ key: 1, value }],
      };
      hero.receive(TaskModel, 29, { ...blankReply(TaskModel, 29), ...message } as never);
      return gd.linglongtouziData.checkHint({ id: 7 } as never);
    };
    expect([hint([], [], 0), hint([1], [], 0), hint([1], [], 1), hint([1], [1], 1)]).toEqual([
      true,
      false,
      true,
      false,
    ]);
  });
});

// A count of 9 misses the first goal of 10 even with the pass. At 10 the free side lights up, and
// after its claim only the pass brings the dot back.
it('the road of cultivation lights up for steps reached, on the paid side for who has bought the pass', () => {
  start({
    activitys: { 7: { id: 7, activityType: 35101, startTime: 1, overTime: 3 } },
    xiuxingroad: { 1: { id: 1, activityId: 7, goalsCount: 10 }, 2: { id: 2, activityId: 7, goalsCount: 20 } },
  });
  const hint = (count: number, touzi: boolean, free: number[], paid: number[]) => {
    const beanList = [
      { key: 1, valueList: free },
      { key: 2, valueList: paid },
    ];
    hero.receive(ActivityModel, 297, { activityId: 7, count, touzi, beanList });
    return gd.newTouziData.showDrawRedPoint(7);
  };
  expect([
    hint(9, true, [], []),
    hint(10, false, [], []),
    hint(10, false, [1], []),
    hint(10, true, [1], []),
  ]).toEqual([false, true, false, true]);
  // The character's day 3 was the last one by `overTime`; on day 4 the dot goes out although the
  // paid reward is still unclaimed.
  gd.serv.createDay = 4;
  expect(gd.newTouziData.showDrawRedPoint(7)).toBe(false);
});

// Card 2 has a `firstReward` of 1 and grants nothing, so the reach is 3 and not 12.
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
  // The bag must be filled before the cards arrive, because held items are used during
  // `updateInfo`. Item 71 is not held, so the one request is for all 4 of item 70.
  gd.bag.itemList = [{ itemId: 70, lid: Long.fromNumber(1), count: 4 } as never];
  gd.privilege.updateInfo([
    { cid: 1, firstReward: 0 },
    { cid: 2, firstReward: 1 },
  ] as never);
  expect([gd.privilege.pickup, gd.privilege.use]).toEqual([3, '70#71']);
  expect(hero.lastRequest(BagModel)).toMatchObject({ count: 4, itemId: 70 });
});
