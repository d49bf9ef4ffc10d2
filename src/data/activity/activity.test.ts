/*
 * Feeds server messages to the activity stores and checks what they answer, which notifications
 * they tell and which requests go out. A test lays out its tables with start, pushes replies
 * through the hero, and then reads the stores under gd. The hero, the server time and the silenced
 * console.error are shared, so they are set up before each test and the clock is cleared after it.
 * A test with tables of its own calls start again before it sends messages, and several cases
 * build on the state that the case before them left.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ActivityModel } from '#net/models/ActivityModel';
import { TaskModel } from '#net/models/TaskModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd, type Installed, install } from '#registry';
import { blankReply } from '../../../sandbox/server/blank';
import type { Claim } from '../shapes/claims';
import { untilTomorrow } from './untilTomorrow';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

const DAY = 86400;
const TODAY = 20_000 * DAY;
/**
 * In seconds, one hour after TODAY begins. A time only 3601 seconds back therefore belongs to the
 * day before, which the tests of day counts rely on.
 */
const NOW = TODAY + 3600;

/**
 * Replaced by each start. The helpers below read it when they are called, so they reach the newest
 * hero.
 */
let hero: TestHero;
/** Activities with a time run; others don't. */
function start(tables: object = {}): void {
  // The empty global table comes before the spread, so a test that passes its own global replaces
  // it.
  hero = new TestHero({ global: {}, ...tables });
  // Decides by timeType alone and ignores begin and end: 0 means not running, anything else
  // running.
  const checkActivityState = ({ timeType }: { timeType: number }) => !!timeType;
  install({ ActivityTimeUtil: { checkActivityState } } as unknown as Partial<Installed>);
  // The server clock is set in milliseconds, as is curZeroTime below, while NOW and TODAY are
  // seconds.
  gd.serv.sync(NOW * 1000);
  Object.assign(gd.serv, { curZeroTime: TODAY * 1000, openDay: 5, createDay: 5 });
}
/**
 * Counts over all that the present hero has sent so far. A test of a single step has to compare
 * with an earlier count.
 */
const asked = (n: number) => hero.sent.filter((id) => id === 4000 + n).length;
/**
 * The columns are spread last, so a test can override each default; timeType 0 turns the activity
 * into one that doesn't run.
 */
const running = (id: number, columns: object = {}) => ({
  id,
  group: 1,
  showType: 0,
  activityType: 0,
  param: '',
  showGroup: '',
  timeType: 1,
  ...columns,
});
/**
 * In these tests rewardState 1 is a reward that waits to be claimed and 2 one that is done with.
 * Goal and goalType together tell beans apart.
 */
const bean = (goal: number, rewardState: number, goalType = 1) => ({
  goal,
  goalType,
  now: 0,
  total: 0,
  leftCount: 0,
  rewardState,
  rewardState2: 0,
});
/**
 * Sends the beans of one group in one message. Object keys are strings, so the activity ids are
 * turned back into numbers.
 */
const goals = (groupId: number, activities: Record<number, ReturnType<typeof bean>[]>) =>
  hero.receive(ActivityModel, 4, {
    groupId,
    activityList: Object.entries(activities).map(([id, goalBean]) => ({ activityId: Number(id), goalBean })),
  });
const pushed = (activityId: number, beginTime: number, endTime: number) => ({
  activityId,
  beginTime,
  endTime,
});
/**
 * Lays the given fields over a blank reply, so that handlers find the other fields too. The casts
 * switch off type checks here: a misspelt field would not be reported, and the blank value would
 * stay in force.
 */
const sent = <N extends keyof (typeof ActivityModel)['replies']>(n: N, fields: object) =>
  hero.receive(ActivityModel, n, { ...(blankReply(ActivityModel, n) as object), ...fields } as never);

beforeEach(() => {
  // Keeps expected errors out of the output, and lets the test of digs count the calls.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  start();
});
afterEach(() => clock.clear());

describe('goals', () => {
  it('change one by one; a change of what is not there is told all the same', () => {
    start({ activitys: { 7: running(7) } });
    goals(1, { 7: [bean(10, 0), bean(10, 0, 2)] });
    const change = { group: 1, activityId: 7, goal: 10, type: 2, state: 1, state2: 0 };
    const told = (activityId: number, group = 1) => [
      notifications(gd.activity, () => sent(2, { ...change, group, activityId, leftCount: 3 })),
      notifications(gd.activity, () => sent(12, { ...change, group, activityId, now: 5, total: 9 })),
    ];
    // An activity without beans, 8, is told exactly like 7. In group 4, for which no goals came,
    // message 2 is still told but message 12 is silent.
    expect([told(7), told(8), told(7, 4)]).toEqual([
      [[136, 165], [137]],
      [[136, 165], [137]],
      [[136, 165], []],
    ]);
    // Both messages land in the same bean: leftCount 3 comes from message 2 and now 5 from message
    // 12, neither wiping out the other.
    expect(gd.activity.getActivityBean(7, 10, 2)).toMatchObject({ rewardState: 1, leftCount: 3, now: 5 });
    // Has the same goal of 10 but type 1, so the changes for type 2 must pass it by.
    expect(gd.activity.getActivityBean(7, 10, 1)?.rewardState).toBe(0);
  });

  it('lead through chapters by their index, whatever the order of their rows', () => {
    // Goals are ten times the index, so the bean at place 0, with goal 10, belongs to index 1
    // although its row stands second.
    const rows = [3, 1, 2].map((index) => ({ id: 7, goal: index * 10, type: 1, index }));
    start({ activitys: { 7: running(7) }, activitygoals: { 7: rows } });
    const chapter = (...states: number[]) => {
      goals(1, { 7: states.map((state, place) => bean((place + 1) * 10, state)) });
      return gd.activity.getZhangJieTaskState(running(7) as never);
    };
    // States 2, 1, 2 give 3 although the middle goal is still at 1: a gap does not hold the answer
    // back.
    expect([chapter(), chapter(2, 0, 0), chapter(2, 1, 2), chapter(0)]).toEqual([0, 1, 3, 0]);
    // The table must keep its own order; sorting it in place would change it for whoever reads it
    // next.
    expect(rows.map(({ index }) => index)).toEqual([3, 1, 2]);
  });

  it('of the first activity with something left are shown, though the tables lack another', () => {
    start({ activitys: { 5: running(5, { showType: 39 }), 6: running(6, { showType: 39 }) } });
    // Activity 4 has a bean but no row and must be skipped without failing. Activity 5 is done, so
    // 6 is the first with something left.
    goals(1, { 4: [bean(1, 0)], 5: [bean(1, 2)], 6: [bean(1, 1)] });
    expect(gd.activity.getfanliAct()?.id).toBe(6);
    goals(1, { 4: [bean(1, 0)], 5: [bean(1, 2)], 6: [bean(1, 2)] });
    // With nothing left anywhere the answer stays at the last activity, 6, instead of becoming
    // empty.
    expect(gd.activity.getfanliAct()?.id).toBe(6);
  });
});

describe('requests', () => {
  it('ask once for each group and shop of the running activities', () => {
    start({
      activitys: {
        1: running(1, { showType: 19903, param: '71' }),
        2: running(2, { activityType: 1091, param: '8#9#404' }),
        3: running(3, { group: 4, showType: 1, param: '9#5&8#5' }),
        4: running(4, { group: 6, timeType: 0 }),
      },
      store: { 8: { id: 8, sellId: 72 }, 9: { id: 9, sellId: 73 } },
    });
    gd.hubs.checkReqActivityData();
    // Groups 1 and 4 are asked for, group 1 once although two activities share it. Group 6 is left
    // out because its activity has timeType 0.
    expect([asked(3), hero.sent.filter((id) => id === 16002).length]).toEqual([2, 4]);
    gd.hubs.isFirstOpenLim[3] = true;
    gd.hubs.anotherDayAcitivityDeal();
    // A new day asks for both groups again, which takes the count from 2 to 4, and forgets the
    // mark set for 3.
    expect([asked(3), gd.hubs.isFirstOpenLim]).toEqual([4, {}]);
  });

  it('after a login ask for the states of running activities only', () => {
    start({
      activitys: { 1: running(1, { activityType: 221 }), 2: running(2, { activityType: 221, timeType: 0 }) },
      choujiangcost: { 1: { id: 1, activityid: 2 }, 2: { id: 2, activityid: 1 } },
    });
    gd.hubs.sendLoginReq();
    expect([asked(236), asked(309), hero.lastRequest(ActivityModel)]).toEqual([1, 1, { activityId: 1 }]);
  });

  it('for money and eggs go out once, however often the dots are looked at', () => {
    for (let i = 0; i < 3; i++) {
      // No reply has come yet, so the answers are 0 and false. Looking is what sends the request,
      // and the second and third look must not send it again.
      expect([gd.recharged.checkMillionHint(7), gd.draws.checkZaJinDanHint(8)]).toEqual([0, false]);
    }
    expect([asked(239), asked(245)]).toEqual([1, 1]);
  });
});

describe('times of the server', () => {
  it('begin at their first second and are over at their last', () => {
    hero.receive(ActivityModel, 37, [
      pushed(1, NOW, NOW + 1),
      pushed(2, 0, NOW),
      pushed(3, NOW + 1, NOW + 9),
      null,
    ]);
    const open = [1, 2, 3, 4, 461001].map((id) => gd.openings.checkConditionActivityOpen(id));
    // The begin counts and the end doesn't: 1 runs from NOW to NOW + 1 and is open, 2 ends at NOW
    // and is over, 3 starts a second later. 4 was not pushed and is closed, while 461001 is open
    // without a push.
    expect(open).toEqual([true, false, false, false, true]);
    // Four entries were sent; the null one is dropped.
    expect(gd.openings.conditionActivity).toHaveLength(3);
  });

  it('lead along a chain to what is open and not bought out, also when it runs in a circle', () => {
    const offer = (id: number) => ({ [id]: { id, index: 1, time: 1 } });
    start({
      activitys: { 1: running(1, { nextAct: 2 }), 2: running(2, { nextAct: 1 }) },
      purchase: { 1: offer(11), 2: offer(12) },
    });
    hero.receive(ActivityModel, 37, [pushed(1, 0, NOW + 9), pushed(2, 0, NOW + 9)]);
    const bought = (...ids: number[]) => {
      // A count of 1 uses up an offer whose time is 1.
      gd.recharge.PurchaseInfo = Object.fromEntries(ids.map((id) => [id, { cfgId: id, state: 0, count: 1 }]));
      return gd.openings.getCurConditionActivityData(1);
    };
    // With 11 bought the chain moves from 1 to 2. With both bought, 2 points back to 1, and the
    // search has to end with null instead of going round for ever.
    expect([bought(), bought(11), bought(11, 12)]).toEqual([1, 2, null]);
  });
});

it('dots are looked at anew after whatever is told of activities, once a frame', () => {
  // Lets time pass before the counting starts, so that the single 93 below can be put down to the
  // three messages.
  clock.advance(1000);
  const told = notifications(gd.angler, () => {
    sent(84, { activityId: 7, jiFen: 5 });
    sent(150, { activityId: 7, onlineTime: 60 });
    sent(315, { activityId: 7 });
    clock.advance(100);
  });
  expect(told).toEqual([93]);
});

it('the holiday boss calls for attention for half an hour each evening', () => {
  start();
  const lit = (hours: number) => {
    clock.advance(hours * 3_600_000, 60_000);
    return gd.eventBosses.checkJiaRiBossH;
  };
  gd.hubs.checkReqActivityData();
  // The test starts one hour into the day, so the four looks fall at 17.9, 18.1, 18.4 and 18.6
  // hours. The boss is lit at the middle two, which fits a span from 18:00 to 18:30.
  expect([lit(16.9), lit(0.2), lit(0.3), lit(0.2)]).toEqual([false, true, true, false]);
});

describe('investments', () => {
  const plan = (kind: number, columns: object) => {
    start({
      activitys: { 7: running(7, { startTime: 5, overTime: 9, ...columns }) },
      activitytouzi: {
        7: [
          { id: 7, day: 3, activityType: kind },
          { id: 7, day: 1, activityType: kind },
        ],
      },
    });
  };
  // The purchase state is sent anew at each call, while beans sent by goals stay from one call to
  // the next.
  const shown = (openDay: number, isBought = false) => {
    gd.serv.openDay = openDay;
    hero.receive(ActivityModel, 71, [{ activityId: 7, buy: isBought }]);
    return gd.investments.checkTouziShow(7);
  };

  it('are listed while they can be bought, and then while a day can be claimed', () => {
    plan(1, {});
    // Both ends count: days 5 and 9 are listed, 4 and 10 are not.
    expect([shown(4), shown(5), shown(9), shown(10)]).toEqual([false, true, true, false]);
    goals(1, { 7: [bean(1, 2), bean(2, 0), bean(3, 1)] });
    // Day 10 is past the sale, but the bean of goal 3 waits at state 1 and keeps the plan listed
    // even for who has not bought it.
    expect(shown(10)).toBe(true);
    // Bought late, their days go on when the activity's are over.
    goals(1, { 7: [bean(1, 2), bean(2, 0)] });
    // Goal 2 is still at 0, which keeps the plan for a buyer; without the purchase nothing can be
    // claimed and it goes.
    expect([shown(12, true), shown(12)]).toEqual([true, false]);
  });

  it('for buyers are offered on their first day only, and stay for who has bought them', () => {
    plan(2, {});
    // Unbought, it is gone by day 6. Bought, it is still there on day 10, beyond the overTime of
    // 9.
    expect([shown(5), shown(6), shown(6, true), shown(10, true)]).toEqual([true, false, true, false]);
    // With timeType 2 the plan also depends on hefuCount: it is hidden at 1 and shown at 2, the
    // hftime of the row.
    plan(2, { timeType: 2, startTime: 0, overTime: 9, hftime: 2 });
    gd.serv.hefuCount = 1;
    expect(shown(5)).toBe(false);
    gd.serv.hefuCount = 2;
    expect(shown(5)).toBe(true);
  });
});

describe('cards', () => {
  it('begin anew after thirty days; two new ones are both kept', () => {
    start({
      valuecardCfg: { 1: { 1: { id: 101 }, 30: { id: 130 } }, 2: { 30: { id: 230 } } },
      valuecardrewardCfg: { 5: { actId: 200018, type: 1, rateItem: '61#1' } },
    });
    // Begins ten seconds short of the given number of days ago, so the card is in exactly that
    // day: with 31, thirty whole days have passed and the next one runs.
    const card = (type: number, days: number) => ({
      type,
      beginTime: NOW - days * DAY + 10,
      endTime: NOW + 9,
      reward: [101],
    });
    sent(244, { dayFreeGiftCount: 1, valueCarBean: [card(1, 31), card(2, 30)] });
    // Day 31 of the first card counts as day 1 again and finds 101; day 30 of the second is still
    // the last of its round and finds 230.
    expect([gd.funds.valueCardCfgMap[1]?.id, gd.funds.valueCardCfgMap[2]?.id]).toEqual([101, 230]);
    // Card 1 has 101 among its rewards already, but card 2 lacks its own 230, so something is
    // left.
    expect(gd.funds.checkChaoZhiShuangKaHint()).toBe(true);
    // Item 61 is the one in the row's rateItem and 62 is in no row; 0 passes without naming an
    // item.
    const holds = [0, 61, 62].map((item) => gd.funds.checkOpenYuekaByActId(200018, item));
    expect(holds).toEqual([true, true, false]);
    sent(244, { dayFreeGiftCount: 1, valueCarBean: [{ ...card(2, 30), reward: [230] }] });
    expect(gd.funds.checkChaoZhiShuangKaHint()).toBe(false);
  });

  // Days change at midnight, not 24 hours after the purchase: one second before TODAY is already
  // day 2, and so is the whole day before, down to its first second.
  it.each([
    [TODAY, 1],
    [NOW, 1],
    [TODAY - 1, 2],
    [TODAY - DAY, 2],
    [TODAY - DAY - 1, 3],
  ])('bought at %i are in day %i', (buyTime, day) => expect(gd.funds.checkDay(buyTime)).toBe(day));
});

describe('prizes for days', () => {
  // The sequence falls as the id rises, so a list sorted by it shows the higher id first.
  const prize = (id: number, showgroup: number, collection: number, showcondition = '') => ({
    id,
    activityid: 7,
    showgroup,
    collection,
    sequence: -id,
    showcondition,
  });
  beforeEach(() => {
    // Prizes 1 and 2 form the first group, 3 to 5 the second. The condition of prize 5 fails,
    // which hides it until it is claimed.
    const rows = [prize(1, 1, 1), prize(2, 1, 2), prize(3, 2, 3), prize(4, 2, 4), prize(5, 2, 5, FAILS)];
    start({ daysrewards: Object.fromEntries(rows.map((row) => [row.id, row])) });
  });
  const flags = (day: number, leijiRewardList: number[]) => {
    sent(282, { activityID: 7, day, leijiRewardList });
    return [
      gd.recharged.getLeijiPrizeInfo().map(({ id, flag }) => [id, flag]),
      gd.recharged.getCurDayReward()?.id,
    ];
  };

  it('show the first group with something left, and at the end that of the day', () => {
    // Flags here are 0 for a day still ahead, 1 for claimed and 2 for ready to claim, unlike the
    // states of beans.
    expect(flags(0, [])).toEqual([
      [
        [2, 0],
        [1, 0],
      ],
      undefined,
    ]);
    expect(flags(1, [])).toEqual([
      [
        [2, 0],
        [1, 2],
      ],
      1,
    ]);
    // On day 3 with prize 1 claimed, the current reward is 2, the earliest one still owed, and not
    // the one of day 3.
    expect(flags(3, [1])).toEqual([
      [
        [2, 2],
        [1, 1],
      ],
      2,
    ]);
    // The first group is used up, so the second takes its place. Prize 5 is missing because its
    // condition fails.
    expect(flags(3, [1, 2])).toEqual([
      [
        [4, 0],
        [3, 2],
      ],
      3,
    ]);
    // Nothing is left, so the group of day 4 stays on show. Prize 5 now appears, being claimed,
    // although its condition still fails.
    expect(flags(4, [1, 2, 3, 4, 5])).toEqual([
      [
        [5, 1],
        [4, 1],
        [3, 1],
      ],
      4,
    ]);
  });
});

it('a million-money day is claimed, reached or open by its own recharge', () => {
  start({
    activityMillion: {
      7: {
        1: { 1: { id: 1, day2: 5, money: 10 }, 2: { id: 2, day2: 6, money: 10 } },
        2: { 3: { id: 3, day2: 7, money: 10 } },
      },
    },
  });
  sent(241, {
    activityId: 7,
    bean: [
      { key: 5, value: 10 },
      { key: 6, value: 99 },
      { key: 7, value: 9 },
    ],
    alreadyRewardList: [5],
  });
  // Day 5 is claimed, which outweighs its reached 10 and gives 2. Day 6 has 99 of 10 and gives 3;
  // day 7 has 9 of 10 and gives 1, as the surplus of day 6 doesn't carry over. The result is keyed
  // by row id, not by day.
  expect([gd.recharged.millionTaskStatusArr[7], gd.recharged.checkMillionHint(7)]).toEqual([
    { 1: 2, 2: 3, 3: 1 },
    1,
  ]);
});

describe('draws and digs', () => {
  it('light up when the next draw of the round can be paid', () => {
    const prize = (id: number, round: number) => ({ id, activityid: 7, round });
    // The first cost row belongs to activity 8, so for 7 the first draw costs 1 and the second 5.
    start({
      activitys: { 7: running(7) },
      choujiang: { 1: prize(1, 1), 2: prize(2, 1), 3: prize(3, 2) },
      choujiangcost: {
        1: { activityid: 8, cost: '9#1' },
        2: { activityid: 7, cost: '9#1' },
        3: { activityid: 7, cost: '9#5' },
      },
    });
    vi.spyOn(gd.bag, 'getCount').mockReturnValue(2);
    const drawn = (round: number, rewardList: number[]) => {
      sent(310, { round, rewardList });
      return [gd.draws.getDrawAllRewardCount(7), gd.draws.luckyDrawRedPoint(7), gd.draws.isDrawAllRewards(7)];
    };
    // The bag holds 2. The first draw costs 1 and lights up; after one prize the next costs 5 and
    // doesn't. In round 2 the claimed prize 2 belongs to round 1, so counting starts at 1 again.
    // Round 3 has no prizes, which counts as all drawn.
    expect([drawn(1, []), drawn(1, [2]), drawn(2, [2]), drawn(3, [])]).toEqual([
      [1, true, false],
      [2, false, false],
      [1, true, false],
      [1, false, true],
    ]);
  });

  it('are free again after their time; what the tables lack is told once', () => {
    start({
      activitys: { 7: running(7), 8: running(8) },
      wabao: {
        7: [
          { id: 70, freeTime: 100 },
          { id: 71, cost: '9#1' },
        ],
      },
    });
    const free = (last: number) => {
      sent(341, { activityId: 7, lastFreeTimeBeanList: [{ key: 70, value: last }] });
      return [gd.digs.checkNewWaBaoHint(7), gd.digs.getLastFreeWaBao(7, 70)];
    };
    // No message has come yet, and a dig without a last free time counts as free.
    expect(gd.digs.checkNewWaBaoHint(7)).toBe(true);
    // With a freeTime of 100, a dig 99 seconds ago leaves 1 second to wait, and one 100 seconds
    // ago leaves 0 and is free.
    expect([free(NOW - 99), free(NOW - 100)]).toEqual([
      [false, 1],
      [true, 0],
    ]);
    for (let i = 0; i < 3; i++) expect(gd.digs.checkNewWaBaoHint(8)).toBe(false);
    // Three looks at activity 8, which has no rows, leave a single error.
    expect(vi.mocked(console.error).mock.calls).toEqual([['wabao配置表种无actId=8的配置']]);
  });
});

describe('a day pass', () => {
  const reward = (id: number, limit: number, lingQuCard = 0) => ({ id, limit, lingQuCard });
  const state = (id: number) =>
    gd.passes.getZhanLingRewardState(
      7,
      [reward(1, 1), reward(2, 1, 5), reward(3, 3)].find((row) => row.id === id) as never,
    );

  it('counts its days from the first, and has none before it', () => {
    const dayOf = (beginTime: number) => {
      hero.receive(ActivityModel, 37, [pushed(7, beginTime, NOW + 99 * DAY)]);
      return gd.passes.getActivityZhanLingOpenDay(7);
    };
    // The first day is 1, so a begin two days ago gives 3; a begin that lies ahead gives 0 and no
    // negative number.
    expect([dayOf(NOW + DAY), dayOf(NOW), dayOf(NOW - 2 * DAY)]).toEqual([0, 1, 3]);
  });

  it('gives rewards by day and card; what is ahead stays so though it is claimed', () => {
    // Begun a day ago, the pass is in its second day, so rewards with limit 1 are reached and the
    // one with limit 3 is not.
    hero.receive(ActivityModel, 37, [pushed(7, NOW - DAY, NOW + DAY)]);
    sent(357, { activityId: 7, rewardList: [3] });
    // Here 0 is ready to claim, 1 locked and 2 claimed. Reward 2 lacks card 5, and reward 3 stays
    // locked although the list names it, because its day is checked first.
    expect([1, 2, 3].map(state)).toEqual([0, 1, 1]);
    sent(357, { activityId: 7, rewardList: [1], cardBeanList: [{ key: 5, value: Long.fromNumber(1) }] });
    expect([1, 2, 3].map(state)).toEqual([2, 0, 1]);
  });
});

describe('bosses of events', () => {
  it('are looked after until they are gone', () => {
    start({ global: { 38601: { value: '25' } } });
    const told = notifications(gd.eventBosses, () => {
      hero.receive(ActivityModel, 125, NOW);
      expect(gd.eventBosses.specialActivityBossAlive).toBe(true);
      // Stops a tenth of a second short of the 25 seconds from the global table. The single 537 is
      // thus that of the arrival, and the one after the next advance marks the end.
      clock.advance(24_900, 100);
    });
    expect(told).toEqual([537]);
    expect(notifications(gd.eventBosses, () => clock.advance(60_000, 100))).toEqual([537]);
    expect(gd.eventBosses.specialActivityBossAlive).toBe(false);
  });

  it('are announced when their state changes', () => {
    const come = () => notifications(gd.eventBosses, () => sent(235, { isAlive: 1 }));
    // The second message repeats isAlive 1 and changes nothing, so it must stay silent.
    expect([come(), come()]).toEqual([[718, 705], []]);
  });
});

it('a target counts when its tasks are done and, if it leans on another, that one too', () => {
  // The first two parts of show are titles, so '1#2' is the only task. A TTnumble of 0 and the
  // absent condition leave the task and last to decide.
  const target = (id: number, last: number) => ({
    id,
    activityId: 7,
    show: 'a&b&1#2',
    targetShow: '',
    TTnumble: 0,
    last,
  });
  start({ activitylandopen: { 1: target(1, 0), 2: target(2, 1) } });
  const progress = (cfgId: number, done: boolean) => ({
    cfgId,
    id: cfgId,
    complete: false,
    taskData: [{ complete: done, count: 1 }],
  });
  const claimable = (first: boolean, second: boolean) => {
    // Target 1 comes twice, first undone: the later entry for the same cfgId has to win.
    hero.receive(ActivityModel, 131, [progress(1, false), progress(1, first), progress(2, second)]);
    return [1, 2].map((id) => gd.targets.checkFengyunIsCanRecvByID(target(id, id - 1) as never));
  };
  // Target 1 has last 0 and so also needs target 2 to be claimable. Target 2 stands for itself,
  // which is why the second case gives false and true.
  expect([claimable(true, false), claimable(false, true), claimable(true, true)]).toEqual([
    [false, false],
    [false, true],
    [true, true],
  ]);
});

describe('small events', () => {
  it('earn a wish an hour, up to a number', () => {
    start({ global: { 45520: { value: '5' } } });
    const hint = (hours: number, made: number) => {
      sent(288, { onlineTime: hours * 3600, rewardList: Array(made).fill(1) });
      return gd.draws.checkWishInfoRed();
    };
    // Three hours earn three wishes, so one made leaves some and three made leave none. Seven
    // hours are cut to the limit of 5, all of them made.
    expect([hint(3, 1), hint(3, 3), hint(7, 5)]).toEqual([true, false, false]);
  });

  it('keep a page whose packs come one after the other while a later one is left', () => {
    const row = (id: number) => ({ id, singleLimit: '2#1' });
    start({ store: { 8: row(8), 9: row(9), 10: row(10) } });
    const page = running(1, { showType: 1, param: '8#9&10' });
    const left = (...bought: number[]) => {
      for (const id of bought) gd.store.storeInfoDic[id] = { lifeBuyNum: 1 } as never;
      return gd.offers.checkStoreAngler(page as never);
    };
    // Purchases add up from call to call. After 8 and 10 are bought, 9 is still to come behind 8;
    // once it is bought too, nothing is left.
    expect([left(), left(8, 10), left(9)]).toEqual([true, true, false]);
  });

  it('call for a gear that suits the player until one of its rows is claimed', () => {
    const row = (id: number, gear: number, condition: string) => ({ id, activityId: 7, gear, condition });
    start({ activityBenediction: { 1: row(1, 5, HOLDS), 2: row(2, 5, HOLDS), 3: row(3, 9, FAILS) } });
    const hint = (progress: number, ...rewardList: number[]) => {
      sent(225, { activityId: 7, progress, rewardList });
      return gd.feasts.checkHuiKuiHaoLiRed(7);
    };
    // Gear 5 is reached at 5, not at 4. Claiming either of its two rows finishes it, and at 9 the
    // other gear is reached but its condition fails.
    expect([hint(4), hint(5), hint(9, 2), hint(9, 1)]).toEqual([false, true, false, false]);
  });

  it('name the server by its first days, then by the day of the month', () => {
    start({ activitys: { 180001: running(180001), 180002: running(180002) } });
    // The day of the month depends on the local time zone, so it is worked out here and not
    // written down as a number.
    const date = new Date(NOW * 1000).getDate();
    const named = (openDay: number) => {
      gd.serv.openDay = openDay;
      return gd.feasts.getQuFuNameCurConfig()?.id;
    };
    // Counted back, the second server had its 15th day on the fourth of this month and keeps the
    // first name. The last had it on the third and already goes by the month.
    expect([named(14), named(15 + date - 4), named(15 + date - 3)]).toEqual([180001, 180001, 180002]);
  });

  it('ask for the race of attack when the next goal is reached, and not for one that waits', () => {
    const goal = { id: 119, type: 1 };
    start({
      activitys: { 119: running(119, { group: 2 }) },
      activitygoals: {
        119: [
          { ...goal, goal: 20 },
          { ...goal, goal: 40 },
        ],
      },
    });
    goals(2, { 119: [bean(20, 1), bean(40, 0)] });
    gd.player.career = 2;
    const askedAt = (attack: number): number => {
      const before = asked(3);
      // At career 2 the value under 93 counts. If the 90 under 5 did, the goal of 40 would be
      // reached in both cases and the first would ask as well.
      gd.player.attribute = { 5: 90, 93: attack };
      gd.feasts.updateGongJiAlthletic();
      return asked(3) - before;
    };
    // At 39 the goal of 20 is reached, but it already waits at state 1, so nothing is asked. At 40
    // the next goal is reached, and one request goes out.
    expect([askedAt(39), askedAt(40)]).toEqual([0, 1]);
  });

  it('call a task done that has gone beyond its aim', () => {
    const tasks = [4, 5, 6].map((progress, i) => ({ id: i + 1, progress, target: 5 }));
    sent(186, { dailyTaskInfoList: tasks });
    // Of 4, 5 and 6 against a target of 5, the last two count as done. Task 4 is not in the list
    // and gives 0, not an error.
    expect([1, 2, 3, 4].map((id) => gd.trials.getCrossTaskState(id))).toEqual([0, 1, 1, 0]);
  });

  it('keep the dots of the groups that a message leaves out', () => {
    start({
      activitys: { 7: running(7) },
      xianshijingxi: { 1: { id: 1, showgroup: 1 }, 2: { id: 2, showgroup: 2 } },
    });
    const task = (taskId: number, state: number) => ({
      taskId,
      state,
      goalDataList: [],
      subTaskInfo: undefined,
    });
    const come = (...beanList: object[]) => {
      hero.receive(TaskModel, 33, { ...blankReply(TaskModel, 33), activityId: 7, beanList } as never);
      return gd.feasts.xianshijingxihint[7];
    };
    // State 3 lights a group, while 2 and 4 don't. The second message has no task of group 1,
    // whose dot stays lit, and task 99 has no row and is passed over.
    expect([come(task(1, 3), task(2, 2)), come(task(2, 4), task(99, 3))]).toEqual([
      { 1: true, 2: false },
      { 1: true, 2: false },
    ]);
    expect(gd.feasts.getXianShiJingXiTabRedPoint(7)).toBe(true);
  });

  it.each([
    ['pays today', 0, 1, 2, undefined],
    ['goes on tomorrow', 600, 1, 2, '明日继续'],
    ['has no tomorrow left', 600, 0, 2, '天数不够'],
    ['has begun too late', 0, 1, 3, '天数不够'],
  ])('who gathers days with a recharge %s', (_, today, ahead, goal, word) => {
    start({ activitys: { 7: running(7, { param: '600' }) } });
    // With ahead at 0 the activity ends with today; with 1 it has tomorrow as well.
    const endtime = TODAY + (1 + ahead) * DAY;
    install({ ActivityTimeUtil: { checkActivityLastTime: () => ({ endtime }) } } as never);
    gd.recharge.dayTotalRecharge = today;
    // A recharge today has already been counted in now, so only the days after today can still add
    // to it.
    goals(1, { 7: [{ ...bean(goal, 0), now: today ? 1 : 0 }] });
    const claim = { state: 'ahead', go: () => {} } as Claim;
    const { go, ...told } = untilTomorrow(claim, { id: 7, goal, type: 1 } as never);
    // In the last case two days remain, today and tomorrow, for a goal of 3, so it can't be met.
    // Wherever a word is given, go has to be gone, so that the button leads nowhere.
    expect([told.word, !!go]).toEqual([word, !word]);
  });
});
