/*
 * Feeds server replies to a TestHero and checks what the boss data on gd makes of them: state,
 * notification ids, windows, notices and requests. Before each case start builds a new hero, and a
 * case that needs its own config tables calls start again ahead of its first reply. Replies within
 * a case build on each other. The order inside an expected array matters as well, since later
 * entries read what the calls in earlier ones changed.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BossModel } from '#net/models/BossModel';
import { CrossModel } from '#net/models/CrossModel';
import { HolyLandModel } from '#net/models/HolyLandModel';
import { ImperialedictchallengeModel } from '#net/models/ImperialedictchallengeModel';
import { LunhuitaModel } from '#net/models/LunhuitaModel';
import { PlayModel } from '#net/models/PlayModel';
import { RoleModel } from '#net/models/RoleModel';
import { WorldBossModel } from '#net/models/WorldBossModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { Vars } from '#platform/Vars';
import { cm, gd, install } from '#registry';
import { blankReply } from '../../../sandbox/server/blank';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

const long = (n: number) => Long.fromNumber(n);

let hero: TestHero;
/**
 * The server's time is set to 1,000,000 ms, which is second 1000, so that end times such as 1051
 * can be written by hand. The clock is cleared last, to drop timers that were set on the way.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, ...tables });
  gd.serv.sync(1_000_000);
  clock.clear();
}
beforeEach(() => start());
afterEach(() => clock.clear());

describe('field bosses', () => {
  const boss = (mapId: number, hp = 5, dieState = 0) => ({
    mapId,
    hp: long(hp),
    totalHp: long(9),
    dieState,
    reliveTime: 0,
    ownerName: '甲',
    num: 1,
    forgeryId: 0,
  });
  const counts = { mapType: 1, curNum: 2, maxNum: 3, leftTime: 0 };
  beforeEach(() => {
    start({
      mapPlay: { 5: { id: 5, mapType: 1, monsterId: 77 }, 6: { id: 6, mapType: 6, condition: FAILS } },
    });
    // Map 404 has no mapPlay row and the last entry is null: the reply may hold both, and neither
    // may reach a list.
    hero.receive(PlayModel, 10, { ...counts, bossList: [boss(5), boss(6), boss(404), null] });
  });

  it('are listed by their kind of play, if they have a row', () => {
    const listed = [1, 6, 2].map((type) => gd.boss.getBossListByType(type).map(({ mapcfg }) => mapcfg.id));
    expect(listed).toEqual([[5], [6], []]);
  });

  it('die with their last health; a map without a boss is told all the same', () => {
    const told = (mapId: number, hp: number) =>
      notifications(gd.boss, () => hero.receive(PlayModel, 25, { mapId, hp: long(hp), totalHp: long(9) }));
    expect([told(5, 0), told(404, 3)]).toEqual([[98], [98]]);
    // The reply carries health and no state, so dieState 1 is derived from health 0. getmonsterHp
    // takes monster 77 from row 5, not the map.
    expect([gd.boss.arpgBossInfoDic[5]?.dieState, gd.boss.getmonsterHp(77)]).toEqual([1, 0]);
  });

  it('are counted down to their return; their window hears of that and of their death', () => {
    const { boss: data } = gd;
    hero.receive(PlayModel, 10, {
      ...counts,
      leftTime: 3,
      bossList: [{ ...boss(5, 0, 1), reliveTime: 60 }],
    });
    // After 5 seconds the boss has 60 - 5 = 55 left, while the 3 of its map type stop at 0 instead
    // of going negative.
    clock.advance(5000);
    expect([data.arpgBossTimeDic[5], data.arpgMapTimeDic[1]]).toEqual([55, 0]);
    // The state is read after the reply, because the argument of concat is evaluated once
    // notifications has returned. A map that is not known adds nothing to the ids.
    const told = (n: 16 | 19, mapId: number) =>
      notifications(data, () => hero.receive(PlayModel, n, mapId)).concat(
        data.arpgBossInfoDic[mapId]?.dieState ?? [],
      );
    expect([told(16, 5), data.arpgBossTimeDic[5]]).toEqual([[96, 0], 0]);
    expect([told(19, 5), told(19, 404)]).toEqual([[96, 1], []]);
  });

  it('call only players who want it and can still fight them', () => {
    const calls = () => [5, 6, 404].map((id) => gd.boss.checkCanShowDialog(id));
    expect(calls()).toEqual([false, false, false]);
    hero.receive(
      PlayModel,
      15,
      [5, 6].map((mapId) => ({ mapId, follow: 1, auto: 0 })),
    );
    // Maps 5 and 6 are both followed, but the condition of 6 fails; 404 is not followed and has no
    // row.
    expect(calls()).toEqual([true, false, false]);
    hero.receive(PlayModel, 21, { ...counts, curNum: 0 });
    expect(calls()).toEqual([false, false, false]);
  });
});

it('bosses of a group share their drops', () => {
  start({
    monster: { 1: { group: '7#3' }, 2: {} },
    bossTiaoZhan: { 401: { showid: '1#2' }, 402: { showid: '2' } },
  });
  const counts = () =>
    [1, 2, 404].map((id) => [gd.bossDrops.getBossDropCount(id), gd.bossDrops.getBossMaxCountById(id)]);
  // '7#3' allows group 7 three drops and one is taken, so row 401, which names monster 1, has 2
  // left. Monster 2 has no group, which gives row 402 a 0.
  hero.receive(BossModel, 3, [{ group: 7, count: 1 }]);
  expect([counts()[0], gd.bossDrops.getYsValleyCount(401), gd.bossDrops.getYsValleyCount(402)]).toEqual([
    [1, 3],
    2,
    0,
  ]);
  hero.receive(BossModel, 4, { group: 7, count: 9 });
  // Reply 6 raises the limit to 3 + 2 = 5, and the 9 taken are then reported as 5, never above the
  // limit.
  hero.receive(BossModel, 6, { group: 7, count: 2 });
  expect(counts()).toEqual([
    [5, 5],
    [null, 0],
    [null, 0],
  ]);
});

it('holy lands change only once they are listed', () => {
  const land = (duplicateId: number, leftCount: number) => ({ duplicateId, leftCount, state: 0 });
  const update = (duplicateId: number) => hero.receive(HolyLandModel, 6, land(duplicateId, 1));
  update(3);
  expect([gd.bossMaps.holyLandList, gd.bossMaps.checkHolyLandHint()]).toEqual([{}, false]);
  hero.receive(HolyLandModel, 1, { toDayScore: 1, rewardCount: 1, holyLandList: [land(3, 0)] });
  expect(gd.bossMaps.checkHolyLandHint()).toBe(false);
  // The same update was ignored before the list came. Now it lifts leftCount from 0 to 1 and
  // lights the hint.
  update(3);
  expect(gd.bossMaps.checkHolyLandHint()).toBe(true);
});

it('refusals and ends of boss instances are shown', () => {
  for (const code of [0, 1, 3, 9]) hero.receive(LunhuitaModel, 4, code);
  expect(hero.notices).toEqual(['进入失败,没有可挑战任务', '奖励未领取！']);
  hero.receive(WorldBossModel, 2, { playerRankList: [], selfHurt: long(3) });
  expect([hero.windows.length, gd.bossMaps.worldBossResultHurtRank?.selfHurt]).toEqual([1, long(3)]);
});

describe('drops of challenge bosses', () => {
  it('count what was taken and bought; each purchase has its price', () => {
    start({
      droplimit: {
        1: { freeCount: 3, buyCount: 2, costType: 2, buyCost: '1#2#50&2#2#80' },
        2: { freeCount: 3, buyCount: 2, buyCost: '2#50' },
      },
    });
    // 3 free and 1 bought minus 5 taken is -1, and it is reported like that: callers have to
    // compare with <= 0. Drop 2 has no record and keeps everything, drop 3 has no row and gets 0.
    hero.receive(RoleModel, 70, [{ configId: 1, count: 5, buyCount: 1 }]);
    const { bossChallengeData: drops } = gd;
    expect([1, 2, 3].map((id) => [drops.getRemianDropNum(id), drops.getRemianBuyNum(id)])).toEqual([
      [-1, 1],
      [3, 2],
      [0, 0],
    ]);
    // With costType 2 an entry starts with the number of the purchase it prices: one was bought,
    // so the second gives '2#80'. Drop 2 has no costType and returns buyCost unchanged.
    expect([drops.getDropBuyCost(1), drops.getDropBuyCost(2), hero.notices]).toEqual(['2#80', '2#50', []]);
    hero.receive(RoleModel, 70, [{ configId: 1, count: 5, buyCount: 2 }]);
    expect([drops.getDropBuyCost(1), hero.notices]).toEqual([undefined, ['配置错误']]);
  });

  it('of mounts grow by conditions and light the highest group that can be fought', () => {
    const row = (type2: number, conditionTab: string, type = type2) => ({
      type,
      type1: 3,
      type2,
      conditionTab,
      dropid: 1,
    });
    start({
      droplimit: { 1: { freeCount: 1, conditionCount: `${HOLDS}#2|${FAILS}#9` } },
      bossTiaoZhan: { 1: row(2, HOLDS), 2: row(1, ''), 3: row(3, FAILS), 4: row(2, FAILS, 4) },
      open_level: { 549: {} },
    });
    // 1 free and 2 from the condition that holds make 3; the 9 behind the failing one does not
    // count. Group 3 is higher than 2 but cannot be fought.
    expect([gd.bossChallengeData.getZuoQiDropLeftNum(1), gd.bossChallengeData.checkZuoQiBossHint()]).toEqual([
      3, 2,
    ]);
    // 1 + 2 - 9 stops at 0 here, unlike getRemianDropNum, and a hint for no group is -1.
    hero.receive(RoleModel, 70, [{ configId: 1, count: 9, buyCount: 0 }]);
    expect([gd.bossChallengeData.getZuoQiDropLeftNum(1), gd.bossChallengeData.checkZuoQiBossHint()]).toEqual([
      0, -1,
    ]);
  });
});

describe('bounties and boss lists', () => {
  it('know what can be claimed and what is done', () => {
    start({ xuanShang: { 1: { type: 1 }, 2: { type: 2 }, 3: { type: 3, condition2: FAILS } } });
    const tell = (...bounties: [type: number, hasDraw: boolean, kills: number[]][]) => {
      hero.receive(
        XuanshangModel,
        1,
        bounties.map(([type, hasDraw, killInfoList]) => ({ type, hasDraw, killInfoList })),
      );
      const { minType, finishXuanShang } = gd.xuanShang;
      return [minType, finishXuanShang, gd.xuanShang.checkHint(), gd.xuanShang.isXsAllComplete()];
    };
    // Type 2 is the first unclaimed one, but its second kill is still 0. Type 3 has its kills and
    // fails condition2, so the hint stays off.
    expect(tell([1, true, [1]], [2, false, [1, 0]], [3, false, [1]])).toEqual([2, false, false, false]);
    expect(tell([2, false, [1, 1]])).toEqual([2, false, true, false]);
    expect(tell([1, true, [1]], [2, true, [1]], [3, true, [1]])).toEqual([undefined, true, false, true]);
  });

  it('tell of a new total only when it differs; who is to return does not live', () => {
    hero.receive(XuanshangModel, 7, [{ totalCount: 9, liveCount: 3, type: 4 }]);
    const count = (n: number) => ({ mapId: n, count: n, sumCount: n, isAlive: 1 });
    const told = (...maps: number[]) =>
      notifications(gd.xuanShang, () =>
        hero.receive(XuanshangModel, 4, { type: 4, countList: maps.map(count) }),
      );
    // 1 + 2 equals the known 3 and sends 174 alone; 1 + 3 = 4 differs and sends 175 first. The
    // total is summed from the reply, so map 2, still stored from before, is not added.
    expect([told(1, 2), told(1, 3), gd.xuanShang.allNumData[4]?.liveCount]).toEqual([[174], [175, 174], 4]);
    const bossInfo = [0, 0, 99].map((reliveTime, i) => ({ monsterId: i === 2 ? 8 : 7, reliveTime }));
    hero.receive(XuanshangModel, 5, [{ mapId: 5, bossInfo }]);
    expect([gd.xuanShang.mapMonster1Num, gd.xuanShang.mapMonster1Time[8]?.reliveTime]).toEqual([
      { 5: { 7: 2 } },
      99,
    ]);
  });

  it('put a boss on top and back, by the server or here', () => {
    hero.receive(XuanshangModel, 9, [5, 6]);
    // 5 is pinned, so the request asks to unpin it. The list itself waits for the server's answer.
    gd.xuanShang.setshoulingtop(5);
    expect([hero.lastRequest(XuanshangModel), gd.xuanShang.shoulingtoparr]).toEqual([
      { bossType: 5, pinned: false },
      [5, 6],
    ]);
    gd.xuanShang.isShouLingTopLocal = true;
    // 7 goes to the front, [7, 5, 6]; then 5, already pinned, is taken out, [7, 6].
    for (const id of [7, 5]) gd.xuanShang.setshoulingtop(id);
    expect([gd.xuanShang.shoulingtoparr, gd.xuanShang.shoulingtopdic]).toEqual([
      [7, 6],
      { 7: true, 6: true },
    ]);
  });

  it.each([
    ['90000', 2],
    ['60000#3|120000#9|600000#20', 2],
    ['60000#3', 0],
    [0, 0],
  ])('a delay of %s is %i minutes on the fifth day', (delay, minutes) => {
    // On day 5 the stage up to day 3 is over, so the one up to day 9 gives 120,000 ms. 90,000 ms
    // are 1.5 minutes and round up. If no stage reaches the day, the delay is 0.
    gd.serv.openDay = 5;
    expect(gd.xuanShang.getRelTime(delay)).toBe(minutes);
  });

  it('bosses return in half the time while the event runs that says so', () => {
    Object.assign(cm, {
      activitys: { 9: { id: 9, showType: 100199, timeType: 3, fixStartTime: 0, fixOverTime: 4e9 } },
    });
    expect([gd.xuanShang.returnDelay('90000'), gd.xuanShang.getRelTime('600000')]).toEqual([45_000, 5]);
  });

  it('have groups sorted by type, and a dot while drops are left', () => {
    const row = (type: number, type2: number, more: object = {}) => ({
      type,
      type1: 1,
      type2,
      showid: `${type}`,
      ...more,
    });
    // Sorting puts type 3 before 9 in group 1, and that first row has no dropid. The dot therefore
    // comes from group 2.
    start({
      droplimit: { 1: { freeCount: 1 } },
      bossTiaoZhan: { 1: row(9, 1, { dropid: 1 }), 2: row(3, 1), 3: row(4, 2, { dropid: 1 }) },
    });
    expect(gd.xuanShang.fmtConfig[1]?.[1]?.map(({ type }) => type)).toEqual([3, 9]);
    expect(gd.xuanShang.checkTiaoZhanHint()).toBe(true);
    hero.receive(RoleModel, 70, [{ configId: 1, count: 1, buyCount: 0 }]);
    expect(gd.xuanShang.checkTiaoZhanHint()).toBe(false);
    // JavaScript lists integer-like keys in ascending order, so '9' comes last although its row is
    // the first one added.
    expect([Object.keys(gd.xuanShang.getConfigsByType1(1)), gd.xuanShang.getConfigsByType1(8)]).toEqual([
      ['3', '4', '9'],
      {},
    ]);
    expect(hero.notices).toEqual(['bossTiaoZhan表没有type1=8的配置']);
  });
});

it('an order of the edict token opens its window when it has just begun, and when it is done', () => {
  start({ huangbanglingCfg: { 1: { times: 60 } } });
  const order = (state: number, time: number, configId = 1) => {
    const before = hero.windows.length;
    hero.receive(ImperialedictchallengeModel, 4, {
      ...blankReply(ImperialedictchallengeModel, 4),
      configId,
      state,
      time,
    });
    return [hero.windows.length - before, gd.huangbangling.checkData()];
  };
  // It is second 1000 and a hunt takes 60: an end at 1050 means 10 seconds have passed, one at
  // 1051 means 9, which still counts as just begun. A finished order opens its window once, not
  // again for a repeated reply.
  expect([order(2, 1050), order(2, 1051), order(3, 1051), order(3, 1051)]).toEqual([
    [0, true],
    [1, true],
    [1, true],
    [0, true],
  ]);
  // The time is for the hunt: what is done waits for its player.
  expect([order(2, 0, 0), order(2, 999), order(3, 999)]).toEqual([
    [0, false],
    [0, false],
    [1, true],
  ]);
});

it('the own server leads the list of servers, each once', () => {
  const own = vi.spyOn(Vars, 'serverid', 'get').mockReturnValue(3);
  install({ ActivityRemindManager: { instance: { settime() {}, setCloseStatue() {} } } } as never);
  // Server 1 comes twice and keeps its first entry, mapId 0. Server 3 is the own one and moves
  // ahead; 1 and 2 keep their order because the sort is stable.
  hero.receive(
    CrossModel,
    2,
    [1, 2, 3, 1].map((sid, mapId) => ({ sid, mapId })),
  );
  expect(gd.kuafu.bossList).toEqual([
    { sid: 3, mapId: 2 },
    { sid: 1, mapId: 0 },
    { sid: 2, mapId: 1 },
  ]);
  own.mockRestore();
});
