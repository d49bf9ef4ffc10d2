/*
 * Drives the data of the wild zones through server replies and checks what its getters and hints
 * then answer. Each test calls `start` with just the config rows it needs, feeds replies through
 * the shared `hero`, and reads the result from `gd`. Small helpers combine a reply with a reading,
 * so the arrays of calls are sequences: state left by one entry carries into the next, and their
 * order matters.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { RoleModel } from '#net/models/RoleModel';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { FAILS, HOLDS } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

let hero: TestHero;
/**
 * Must run before anything uses `hero` or `gd`. A test's own `global` replaces the empty one, as
 * `tables` is spread after it. Server time is set to 1,000,000 ms, which is second 1000 for the
 * expiry checks.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, ...tables }, { recharge: { dayTotalRecharge: 0, firstCharge: [] } });
  gd.serv.sync(1_000_000);
  clock.clear();
}
afterEach(() => clock.clear());

/**
 * Reply 11 replaces the whole record of purchases, so every call has to name all gifts bought so
 * far, not just the new one.
 */
const gifts = (bought: Record<number, number>, zuoQiCount = 0) => {
  const beanList = Object.entries(bought).map(([key, value]) => ({ key: Number(key), value }));
  hero.receive(HonghuangModel, 11, { beanList, zuoQiCount });
};

describe('the primordial world', () => {
  it('sells entries one row after another', () => {
    const row = (id: number, time: number) => ({ id, time, type: 1 });
    start({
      honghuangtehui: { 1: row(1, 1), 2: row(2, 2), 3: row(3, 1), 4: row(4, 9) },
      global: { 46250: { value: '5' }, 46249: { value: '0#3' } },
    });
    // The row is found by running sums of `time`: 1, 3, 4. With 3 bought, the first sum above it
    // is 4, so row 3 is next; with 4 bought there is none. Row 4 lies past the last entry row, so
    // its purchase isn't counted.
    const next = (bought: Record<number, number>) => {
      gifts(bought);
      return gd.honghuang.getWanShouMiJingBuyConfig()?.id;
    };
    const tiers = [next({}), next({ 1: 1 }), next({ 1: 1, 2: 2 }), next({ 1: 1, 2: 2, 3: 1, 4: 1 })];
    expect(tiers).toEqual([1, 2, 3, undefined]);
    const { honghuang } = gd;
    // Relies on the purchases left by the last `next`: 5 daily entries and 4 bought make 9. The
    // mount's 3, from `0#3`, come on top only once its power is active.
    expect([honghuang.getWanShouMiJingMaxBuyTimes(), honghuang.getWanShouMiJingMaxTimes()]).toEqual([4, 9]);
    vi.spyOn(gd.zuoqi, 'isActiveTongLingZhiLi').mockReturnValue(true);
    expect(honghuang.getWanShouMiJingMaxTimes()).toBe(12);
    expect([honghuang.getTeHuiGiftCountById(4), honghuang.getTeHuiGiftCountById(99)]).toEqual([
      [1, 9],
      [0, 0],
    ]);
  });

  it('has free gifts that wait', () => {
    // Row 1 is not among the gifts looked at, and row 4 costs 50, so the hint hangs on row 5
    // alone.
    start({
      honghuangtehui: {
        1: { type: 1, time: 9 },
        4: { type: 1, cost: '2#50', time: 1 },
        5: { type: 1, time: 1 },
      },
    });
    expect(gd.honghuang.checkTeHuiHint()).toBe(true);
    gifts({ 5: 1 });
    expect(gd.honghuang.checkTeHuiHint()).toBe(false);
  });

  it('collects more demon value for a recharge; its halls are open as their conditions say at the time', () => {
    start({
      global: { 46208: { value: '100' }, 46209: { value: '30#20' } },
      honghuangconfig: {
        1: { type: 3, mapCfgId: 5, showCondition: HOLDS },
        2: { type: 3, mapCfgId: 6, showCondition: FAILS },
        3: { type: 1, mapCfgId: 7 },
      },
      map: { 5: {}, 6: {} },
    });
    // The recharge is kept in hundredths of a yuan. The last call leaves it at 30, so the limit
    // stays 120 for the hints below.
    const value = (yuan: number) => {
      gd.recharge.dayTotalRecharge = yuan * 100;
      return gd.generalHalls.getMaxXinMoValue();
    };
    expect([value(29), value(30)]).toEqual([100, 120]);
    hero.receive(HonghuangModel, 22, 119);
    expect(gd.generalHalls.checkShenJiangHint()).toBe(true);
    hero.receive(HonghuangModel, 22, 120);
    expect(gd.generalHalls.checkShenJiangHint()).toBe(false);
    expect(gd.generalHalls.getShenJiangDianTangCfg()).toHaveLength(1);
    // The list of halls is kept after the first call, but conditions are checked anew each time,
    // so a changed row shows at once. The tab index counts shown halls, not row ids.
    cm.honghuangconfig[2]!.showCondition = '';
    expect([
      gd.generalHalls.getShenJiangDianTangCfg().length,
      gd.generalHalls.getShenJiangTabIndex(6),
    ]).toEqual([2, 1]);
  });

  it('lets fairies be challenged once their boss is ready', () => {
    start({ xianlingmijing: { 7: { times: 1, times2: '2#0#1' } } });
    // In `2#0#1` a count of 2 grants 1 more try. With one used, a count of 1 leaves 1 - 1 = 0
    // tries, a count of 2 leaves 2 - 1 = 1.
    const boss = (progress: number, call: boolean, used: number, counted = 0) => {
      hero.receive(HonghuangModel, 18, [{ configId: 7, progress, call }]);
      hero.receive(HonghuangModel, 20, [{ key: 7, value: used }]);
      gd.countData.countMap[70] = { countNum: counted } as never;
      return gd.fairyRealms.checkXianLingMiJingHint();
    };
    expect([boss(99, true, 0), boss(100, false, 0), boss(100, true, 0)]).toEqual([false, false, true]);
    expect([boss(100, true, 1), boss(100, true, 1, 1), boss(100, true, 1, 2)]).toEqual([false, false, true]);
  });

  it('has training grounds that some enter by privilege only', () => {
    const limit = (type: number) => ({ type, freeCount: 1, conditionCount: '3#2' });
    start({
      droplimit: { 6: limit(5), 7: limit(6) },
      chuangong: { 1: [{ tequan: 1, deliverId: 1 }], 2: [{ deliverId: 2 }] },
      deliver: { 1: { toMapId: 4 }, 2: { toMapId: 5 } },
      map: { 4: {}, 5: { condition: FAILS } },
    });
    // The first ground needs the privilege and the second leads to a map whose condition fails, so
    // a free visit alone raises no hint.
    expect([gd.training.getGongFaDianCount(), gd.training.chuanGongAllRedPoint()]).toEqual([1, false]);
    hero.receive(RoleModel, 74, 60);
    expect([gd.training.getChuanGongTaCount(), gd.training.chuanGongAllRedPoint()]).toEqual([3, true]);
    // The privilege makes it 1 + 2 = 3 visits; three used leave none.
    for (const id of [6, 7]) gd.bossChallengeData.dropdatas[id] = { dropNum: 3 } as never;
    expect(gd.training.chuanGongAllRedPoint()).toBe(false);
  });

  it('has privileges that run out and give something a day', () => {
    start({ zhuzai: { 1: { id: 1, condition: HOLDS }, 2: { id: 2, condition: FAILS } } });
    const privilege = (configId: number, overdueTime: number, count: number) => {
      // Reply 15 merges by `configId`, so earlier privileges stay. Expiry is strict: second 1000
      // has already run out, 1001 still runs. The hint ignores the row's condition, which is why
      // privilege 2 raises it without counting as privilege time.
      hero.receive(HonghuangModel, 15, [{ configId, overdueTime, count }]);
      return [gd.honghuang.isPrivilegeTime(), gd.honghuang.checkPrivilegeHint()];
    };
    expect([
      privilege(1, 1000, 0),
      privilege(2, 1001, 0),
      privilege(2, 1001, 1),
      privilege(1, 1001, 1),
    ]).toEqual([
      [false, false],
      [false, true],
      [false, false],
      [true, false],
    ]);
  });
});
