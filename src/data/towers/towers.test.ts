/*
 * Checks the tower data end to end: a test loads small config tables, feeds in server replies
 * through a test hero, and compares the states, hints and requests that follow. The data objects
 * are reached through the shared registry, so the setup before each test starts a new hero with
 * its own tables. Helpers such as tower and realm stand for one server reply each, and the order
 * of these replies within a test is part of what is checked.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { RoleModel } from '#net/models/RoleModel';
import { TianguanModel } from '#net/models/TianguanModel';
import { TianmoModel } from '#net/models/TianmoModel';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { XiongshouModel } from '#net/models/XiongshouModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { getShowArr, getShowArr2 } from './milestonePages';
import { pageKey } from '../angler/AnglerData';
import { FAILS, HOLDS } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

let hero: TestHero;
/**
 * The player's id 1 is the key under which seen milestones are kept. The server time of 1,000,000
 * ms makes it second 1000, against which the start times of the beast groups are measured.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, ...tables });
  gd.player.uid = Long.fromNumber(1);
  gd.serv.sync(1_000_000);
  clock.clear();
}
beforeEach(() => start());
afterEach(() => clock.clear());

/**
 * The first value is the id of a floor row, not the floor number, and a receive of 0 means that
 * the daily reward still waits.
 */
const tower = (configId: number, rewardList: number[] = [], receive = 0) =>
  hero.receive(TongtianroadModel, 4, { type: 1, configId, receive, rewardList });
const realm = (configId: number, rewardList: number[] = [], dailyRewardList: number[] = []) =>
  hero.receive(TongtianroadModel, 8, { configId, rewardList, dailyRewardList });

describe('milestones', () => {
  const row = (id: number, num: number, more: object = {}) => ({ id, systemType: 1, type: 1, num, ...more });
  // Ids equal floor numbers here, so tower(2) means that floor 2 is reached.
  const floors = Object.fromEntries([0, 1, 2, 3, 9].map((num) => [num, { id: num, num }]));
  const withRows = (rows: object[], more: object = {}) =>
    start({ tongtian: floors, linglonghuikui: rows, ...more });
  const states = () =>
    (gd.milestones.fmtHuiKuiConfig[1] ?? []).map((each) => gd.milestones.getRewardState(each));

  it('stay claimed, whatever is reached', () => {
    withRows([row(1, 1), row(2, 2), row(3, 3)]);
    // Before any reply the floor is 0, so all three milestones are still ahead.
    expect([states(), gd.tongtianroad.getLayernum()]).toEqual([[1, 1, 1], 0]);
    tower(2, [2]);
    expect(states()).toEqual([0, 2, 1]);
    // The floor falls back to 0, yet milestone 2 stays claimed, because the claimed list outranks
    // progress.
    tower(0, [2]);
    expect(states()).toEqual([1, 2, 1]);
  });

  it('of the realm follow its levels and what it gave back', () => {
    withRows([row(1, 5, { systemType: 2 }), row(2, 5, { systemType: 2 })], {
      zhenFaMiJing: { 7: { level: 5 } },
    });
    // Row 7 has level 5, which is just enough for both milestones: reaching the number exactly
    // counts.
    realm(7);
    expect([gd.angler.getHint(pageKey(354, 0)), gd.angler.getHint(354)]).toEqual([true, true]);
    realm(7, [2]);
    const rows = gd.milestones.fmtHuiKuiConfig[2] ?? [];
    expect(rows.map((each) => gd.milestones.getRewardState(each))).toEqual([0, 2]);
  });

  it('fill five places: what can be claimed comes first, what was claimed last', () => {
    const ids = (rows: readonly ({ id: number } | undefined)[]) => rows.map((each) => each?.id);
    withRows([row(1, 1), row(2, 1), row(7, 1), row(8, 9), row(9, 1)]);
    const shown = () => ids(getShowArr2(gd.milestones.fmtHuiKuiConfig[1] ?? []));
    tower(1, [1, 2]);
    // Ready are 7 and 9, whose ids end in more than 5 and so come backwards. Then follows 8, which
    // is ahead, and last the claimed ones in reverse.
    expect(shown()).toEqual([9, 7, 8, 2, 1]);
    withRows([row(1, 1), row(2, 9)]);
    // Two rows can't fill five places, so the rest are undefined.
    expect(shown()).toEqual([1, 2, undefined, undefined, undefined]);
    withRows(Array.from({ length: 7 }, (_, i) => row(i + 1, i === 6 ? 9 : 1)));
    tower(1);
    // Six rows are ready, and a full list of ready ones is not cut to five. Row 7 is ahead and
    // gets no place.
    expect(shown()).toEqual([6, 1, 2, 3, 4, 5]);
    tower(1, [1, 2, 3, 4, 5]);
    // The first five are all claimed, so the page moves on to the next five, of which two exist.
    expect(ids(getShowArr(gd.milestones.fmtHuiKuiConfig[1] ?? []))).toEqual([6, 7]);
  });

  it('light until they were seen; each is noted once, and only what is new is sent', () => {
    withRows([row(1, 1), row(2, 1, { type: 2 }), row(3, 9)]);
    tower(1);
    const { milestones } = gd;
    const look = () => {
      hero.sent.length = 0;
      // Without isCache the update returns at once. Only the given milestones of the first system
      // count as shown, not its packs.
      Object.assign(milestones, { isCache: true, ishk: [true, false] });
      milestones.updateShiLian();
      return hero.sent;
    };
    // This text is not valid JSON, so it must read as nothing seen, and both kinds light up.
    hero.receive(RoleModel, 84, [{ key: 3, value: 'no record' }]);
    expect([milestones.checkShiLianHint(1, 1), milestones.checkShiLianHint(1, 2)]).toEqual([true, true]);
    expect(look()).toEqual([8082]);
    const { value } = hero.lastRequest(RoleModel) as { value: string };
    // The pack in row 2 was not on show and row 3 is not reached, so the record holds the first
    // row alone, under the player's id.
    expect(JSON.parse(value)).toEqual({ 1: [cm.linglonghuikui[0]] });
    // A second look finds nothing fresh and therefore sends no request, while the pack still
    // calls.
    expect([milestones.checkShiLianHint(1, 1), milestones.checkShiLianHint(1, 2), look()]).toEqual([
      false,
      true,
      [],
    ]);
    expect(gd.angler.getHint(354)).toBe(true);
    Object.assign(milestones, { isCache: true, islb: [true, false] });
    milestones.updateShiLian();
    expect(gd.angler.getHint(354)).toBe(false);
  });

  it('that are sold light until they were seen, those for coins while these are held', () => {
    const pack = (id: number, payType: number) => row(id, 1, { type: 2, payType, cost: '5' });
    withRows([pack(1, 1), pack(2, 2)]);
    tower(1);
    const hints = () =>
      (gd.milestones.fmtHuiKuiConfig[1] ?? []).map((each) => gd.milestones.checkHintByConfig(each));
    // With no coins the first pack is silent. The second is not paid in coins, so its cost isn't
    // checked.
    expect(hints()).toEqual([false, true]);
    vi.spyOn(gd.bag, 'getCount').mockReturnValue(5);
    expect(hints()).toEqual([true, true]);
    Object.assign(gd.milestones, { isCache: true, islb: [true, false] });
    gd.milestones.updateShiLian();
    // Once seen, a pack stops calling even though it can still be paid for.
    expect(hints()).toEqual([false, false]);
  });
});

it('a floor of the tower has the daily reward of its band', () => {
  const floor = (num: number) => [100_000 + num, { id: 100_000 + num, type: 1, num }];
  start({ tongtian: Object.fromEntries([1, 50, 51, 100].map(floor)) });
  const { tongtianroad } = gd;
  const at = (num: number, receive = 0) => {
    // Floor 0 must stay config id 0, the sign that no floor was beaten, and not become 100,000.
    tower(num && 100_000 + num, [], receive);
    return [tongtianroad.getlltzDailyReward()?.num, tongtianroad.getlltzisReceive()];
  };
  // Floors round up to the end of their band: 1 and 50 lead to row 100,050, and 51 leads to row
  // 100,100. Once the reward is taken the row is still found, but nothing can be received.
  expect([at(0), at(1), at(50), at(51), at(51, 1)]).toEqual([
    [undefined, false],
    [50, true],
    [50, true],
    [100, true],
    [100, false],
  ]);
  expect([tongtianroad.getFirstId(), tongtianroad.getMaxLayerNum()]).toEqual([100_001, 100]);
  // What is told of the other tower changes nothing in this one.
  hero.receive(TongtianroadModel, 4, { type: 2, configId: 0, receive: 0, rewardList: [] });
  // Progress is kept by tower type, so the first tower remains at floor 51.
  expect([tongtianroad.getLayernum(), tongtianroad.getLayernum(2)]).toEqual([51, 0]);
});

it('the formation realm tells of rewards, and of new offers while there are some', () => {
  start({
    zhenFaMiJing: {
      1: { id: 1, level: 1, dailyrewards: '1#1', giveback: '1#1' },
      2: { id: 2, level: 2, purchaseid: 8 },
      3: { id: 3, level: 3, giveback: '1#1' },
    },
    purchase: { 405001: { 8: { time: 1 } } },
  });
  const { zhenfamijing } = gd;
  const hints = () => [zhenfamijing.checkHuiKuiRewardRedPoint(), zhenfamijing.checkHuiKuiGiftRedPoint()];
  // The tag starts raised, so it is lowered by hand to show that a new level raises it.
  zhenfamijing.giftHintTag = false;
  realm(1);
  // Row 1 is not above the starting row, so the tag stays down while both of its rewards wait.
  expect([hints(), zhenfamijing.checkDailyRedPoint()]).toEqual([[true, false], true]);
  realm(2, [1], [1]);
  // Row 2 sells something and raises the tag. The reward of level 3 is not reached yet and must
  // not light.
  expect([hints(), zhenfamijing.checkDailyRedPoint()]).toEqual([[false, true], false]);
  gd.recharge.PurchaseInfo = { 8: { count: 1 } } as never;
  // The one permitted purchase is made, which silences the hint although the tag is still up.
  expect(hints()).toEqual([false, false]);
});

describe('the heavenly passes', () => {
  const box = (id: number, expUp: number) => ({ id, expUp });
  const at = (boxProgress: number, boxReward: number[], saoDang = 0) => {
    const progress = { boxRound: 1, boxProgress, boxReward, saoDang, yuanWangList: [] };
    const layers = { layer: 0, rewards: [], layerRewards: [], rewardReceiveds: [], extBoss: 0, isEnter: 0 };
    hero.receive(TianguanModel, 1, [{ dalu: 1000, ...layers, ...progress }]);
    const { cfg, progress: points, maxValue, canGet } = gd.tianguanData.getBoxRewardInfo(1000);
    return [cfg?.id, points, maxValue, canGet];
  };
  it('fill one box after another and begin again after the last', () => {
    start({
      tianguanbaoxiang: { 1: box(1, 10), 2: box(2, 30) },
      tianguan: { 1000: [{ layer: 1 }, { layer: 2 }, { layer: 3 }] },
    });
    expect(gd.tianguanData.getBoxRewardInfo(1000).canGet).toBe(false);
    // At 15 points the first box is full and the second holds 5 of its 20. At 34 the count has
    // passed 30 and begins again with 4 in the first box.
    expect([at(4, []), at(15, []), at(15, [1]), at(34, [1, 2])]).toEqual([
      [1, 4, 10, false],
      [2, 5, 20, true],
      [2, 5, 20, false],
      [1, 4, 10, false],
    ]);
    // Index 3 is past the end and wraps by 2 to index 1, index 4 to 0 and index 5 to 1.
    expect([1, 3, 4, 5].map((layer) => gd.tianguanData.getTianGuanNextLayerCfg(1000, layer)?.layer)).toEqual([
      2, 2, 1, 2,
    ]);
  });

  it('are swept while there are turns that can be paid', () => {
    start({ global: { 43229: { value: '2#5' } } });
    at(0, [], 1);
    // One turn is left, but the bag doesn't cover the price of five.
    expect(gd.tianguanData.checkRedHint()).toBe(false);
    vi.spyOn(gd.bag, 'getCount').mockReturnValue(5);
    expect(gd.tianguanData.checkRedHint()).toBe(true);
    at(0, [], 0);
    expect(gd.tianguanData.checkRedHint()).toBe(false);
  });
});

it('a task of the demon invasion calls once it is done, until its reward is taken', () => {
  // Task 2 is never reported by the server, so it counts as below its rate and can't light the
  // hint.
  start({ tianmoTask: { 1: { id: 1, rate: 5 }, 2: { id: 2, rate: 1 } } });
  const hint = (value: number, reward: number[]) => {
    hero.receive(TianmoModel, 2, { taskInfo: [{ key: 1, value }], reward });
    return gd.tianmo.getTianMoRedHint();
  };
  expect([hint(4, []), hint(5, []), hint(5, [1])]).toEqual([false, true, false]);
});

describe('the beast challenge', () => {
  // Group 3 has ids 31 to 35, which double as instance ids, so one list of numbers tells what was
  // cleared. The prize sits on the fifth step alone, and group 4 fails its start condition.
  const steps = (group: number) =>
    Object.fromEntries(
      [1, 2, 3, 4, 5].map((step) => [
        step,
        {
          id: group * 10 + step,
          duplicateid: group * 10 + step,
          time: 100,
          victoryReward: step === 5 ? '1#1' : '',
          startCondition: group === 4 ? FAILS : HOLDS,
        },
      ]),
    );
  const cleared = (...groups: number[]) =>
    groups.flatMap((group) => [1, 2, 3, 4, 5].map((step) => group * 10 + step));
  // Places in the lists become group keys from 1. Starts are in seconds: 990 opened ten seconds
  // ago, and 0 means not started.
  const tell = (duplicate: number[], reward: number[], starts: number[], complete: number[] = []) => {
    const records = (values: number[]) => values.map((value, i) => ({ key: i + 1, value }));
    hero.receive(XiongshouModel, 3, {
      duplicate,
      reward,
      startTime: records(starts),
      complete: records(complete),
    });
  };
  beforeEach(() => start({ xiongshoutiaozhan: { 1: steps(1), 2: steps(2), 3: steps(3), 4: steps(4) } }));
  const redHint = () => [1, 2, 3, 4].map((group) => gd.xiongshou.redHint(group));

  it('calls for groups that are new and for prizes that can still be claimed', () => {
    // Key 102 belongs to group 2, which thus counts as looked at.
    vi.spyOn(gd.kept, 'getClientSet').mockImplementation((key) => (key === 102 ? 1 : -1));
    tell([], [], [990, 990, 0, 990]);
    expect(redHint()).toEqual([true, false, false, false]);
    tell(cleared(1, 2, 3), [25], [990, 990, 900, 990]);
    // Group 1 is open with its prize unclaimed, and 25 was taken from group 2. Group 3 started
    // exactly 100 seconds ago, which already counts as closed.
    expect(redHint()).toEqual([true, false, false, false]);
    tell(cleared(1, 2, 3), [25], [990, 990, 900, 990], [0, 0, 1]);
    // Marked as complete, group 3 keeps its prize after closing.
    expect([redHint(), gd.xiongshou.redHints()]).toEqual([[true, false, true, false], true]);
  });

  it('is over when all was fought and no prize waits', () => {
    const all = cleared(1, 2, 3, 4);
    const left = () => [gd.xiongshou.checkListAll(), gd.xiongshou.isTimeEnd()];
    tell(cleared(1), [], [990, 990, 990, 990]);
    expect(left()).toEqual([true, false]);
    tell(all, [15, 25, 35], [800, 800, 800, 901]);
    // Group 4 has been open for 99 of its 100 seconds, so its unclaimed prize still counts.
    expect(left()).toEqual([true, false]);
    tell(all, [15, 25, 35], [800, 800, 800, 900]);
    // One second more closes it, and the prize is gone with it.
    expect(left()).toEqual([false, true]);
  });

  it('shows how a fight ended and asks where the player stands now', () => {
    hero.receive(XiongshouModel, 4, 3);
    expect([hero.sent, hero.windows]).toEqual([[278001], [[889, 3]]]);
  });
});
