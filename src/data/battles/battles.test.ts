/*
 * Plays server replies into a test hero and checks what the battle data stores, which
 * notifications it sends and which windows or requests follow. A fresh hero is set up before each
 * test; tests that need configuration tables call start again with their own. Many expectations
 * are arrays whose elements act as well as read, so their order is part of the test: the reply
 * comes first, then the state, then the windows.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CanyonHegemonyModel } from '#net/models/CanyonHegemonyModel';
import { BestOneModel } from '#net/models/BestOneModel';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { NestModel } from '#net/models/NestModel';
import { RoleModel } from '#net/models/RoleModel';
import { StayPointModel } from '#net/models/StayPointModel';
import { XiuluozhanchangcjModel } from '#net/models/XiuluozhanchangcjModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { emIns, gd } from '#registry';
import { blankReply } from '../../../sandbox/server/blank';
import { FAILS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { AutoFight } from '../world/ArpgInstanceData';
import { DaKuafuType } from './HonourBattleData';

const long = (n: number) => Long.fromNumber(n);
const ME = 1;

let hero: TestHero;
/**
 * Replaces the hero made by beforeEach when a test calls it again. The player's id is 1, and
 * server time is set to 1,000,000 ms, from which the ring test counts.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, ...tables });
  gd.player.uid = long(ME);
  gd.serv.sync(1_000_000);
  clock.clear();
}
beforeEach(() => start());
afterEach(() => clock.clear());

/**
 * Empties the list as it reads, so each call reports only the windows since the call before.
 */
const windows = () => hero.windows.splice(0).map(([id]) => id);

describe('matching', () => {
  // Delivers a match state and returns what `data` announced. Replies for strongholds and spots
  // need gd.strongholds passed in, since the default watches gd.honourbattle.
  const match = (
    matchType: number,
    state: number,
    data: Parameters<typeof notifications>[0] = gd.honourbattle,
  ) => notifications(data, () => hero.receive(GamepvpModel, 2, { matchType, state, beanList: [] }));

  it('changes the state of its kind, before and after the panel of that has come', () => {
    const { honourbattle } = gd;
    const states = () => [
      honourbattle.panelInfo?.matchState,
      honourbattle.wzzbCountInfo.matchState,
      gd.strongholds.qzjdmatchState,
      gd.strongholds.paodiancountinfo?.state,
    ];
    expect([match(DaKuafuType.ryzc, 1), states(), windows()]).toEqual([[271], [1, 0, 0, undefined], []]);
    // The second reply also sets the first kind back to 0, and opens window 582.
    expect([match(DaKuafuType.wzzb, 1), states(), windows()]).toEqual([[696], [0, 1, 0, undefined], [582]]);
    const { strongholds } = gd;
    // No panel has come for the spots yet, so this reply has to create paodiancountinfo by itself.
    const told = [match(DaKuafuType.qdjd, 2, strongholds), match(DaKuafuType.dqpd, 3, strongholds)];
    expect([told, states()]).toEqual([
      [[271], [271]],
      [0, 1, 2, 3],
    ]);
    // Now the panel comes first: the match state after it may change only `state`, while leftCount
    // 4 and score 5 must survive.
    hero.receive(StayPointModel, 5, { state: 0, leftCount: 4, score: 5 });
    match(DaKuafuType.dqpd, 1);
    expect(gd.strongholds.paodiancountinfo).toEqual({ state: 1, leftCount: 4, score: 5 });
  });
});

describe('the arena', () => {
  it('tells the hero that he is out of the fight while he is still there', () => {
    start({ map: { 1: { cls: 58 }, 2: {} } });
    const out = (mapId: number, exist: boolean) => {
      gd.map.curMapId = mapId;
      const fighter = { rid: long(ME), camp: 1, exist, roleName: '', KillCount: 0, KillPlayerCount: 0 };
      const fight = { duplicateInfoBean: [fighter], qiZhiRid: Long.Zero };
      return notifications(gd.arpgInst, () => gd.honourbattle.updateWzzbFightInfo(fight));
    };
    // Without an entity there is nobody to mark with the flag, which keeps this test to the
    // notification.
    Object.assign(emIns, { getEntity: () => undefined });
    // Only the second case announces 282: the hero is listed with `exist` true and stands on map
    // 1, whose cls is 58. Map 2 has no cls, so the same reply says nothing there.
    expect([out(1, false), out(1, true), out(2, true)]).toEqual([[], [282], []]);
  });

  it('ends what a fallen hero does by himself when he stands up again to watch', () => {
    start({ map: { 1: { cls: 58 }, 2: {} } });
    const does = (mapId: number) => {
      gd.map.curMapId = mapId;
      gd.arpgInst.setAutoFight(AutoFight.FIGHT);
      gd.arpgInst.relived();
      return gd.arpgInst.autoFightType;
    };
    // Both maps start from FIGHT. The second one shows that standing up again does not end it
    // everywhere, only on the map with cls 58.
    expect([does(1), does(2)]).toEqual([AutoFight.MANUAL, AutoFight.FIGHT]);
  });

  it('ranks by contribution; equals keep their order', () => {
    const player = (id: number, contribution: number) => ({
      rid: long(id),
      roleName: '',
      camp: 2,
      contribution,
      score: id * 10,
    });
    // Players 3 and 2 both have 5 and stay in the order received, behind 4 with 9. The null entry
    // is dropped, so the hero with 4 comes fourth, and his score is 1 * 10.
    hero.receive(GamepvpModel, 7, [player(3, 5), player(2, 5), null, player(ME, 4), player(4, 9)]);
    const { RankArr, myRank, myScore, myCamp } = gd.honourbattle;
    expect(RankArr.map(({ rid }) => rid.toNumber())).toEqual([4, 3, 2, ME]);
    expect([myRank, myScore, myCamp]).toEqual([4, 10, 2]);
  });

  // Delivers the arena's counts with the hero's own card at rank `dan`; `todayCount` is the fights
  // of the day and `recHis` the chests taken.
  const counts = (dan: number, todayCount = 0, recHis: number[] = []) => {
    const card = { ...blankReply(GamepvpModel, 22)[0], playerId: long(ME), dan } as never;
    const none = { leftBuyCount: 0, leftCount: 0, matchState: 0, recoverTime: 0, todayWinCount: 0 };
    hero.receive(GamepvpModel, 18, { ...none, playerBean: card, todayCount, recHis });
  };

  it('keeps the rank that the player has seen, and marks a higher one as new', () => {
    const requestAt = (dan: number) => {
      // Cleared first, so that a request left from an earlier rank is not mistaken for a new one.
      hero.sent.length = 0;
      counts(dan);
      return hero.sent.length > 0 ? hero.lastRequest(RoleModel) : null;
    };
    // Setting 3019 does not exist yet, and nothing is sent.
    expect(requestAt(3)).toBeNull();
    gd.setting.settingDic[3019] = { key: 3019, state: false, value: 3 } as never;
    const change = (state: boolean, value: number) => ({ key: 3019, state, state1: false, value, value2: 0 });
    // With 3 stored, rank 3 sends nothing, rank 5 sends state true with value 5, and rank 2 sends
    // state false with value 1.
    expect([3, 5, 2].map(requestAt)).toEqual([null, change(true, 5), change(false, 1)]);
  });

  it('has chests for the fights of the day', () => {
    start({ global: { 43150: { value: '1#9|3#9|0#9' } } });
    const hint = (fights: number, taken: number[]) => {
      counts(1, fights, taken);
      return gd.honourbattle.XiuLuoDailyRewardHint();
    };
    // With no fights the hint is off, although the third chest wants 0: such a chest does not
    // count. One fight readies the first chest; two fights are short of the second, which wants 3.
    // Once chests 1 and 2 are taken, the hint goes out again.
    expect([hint(0, []), hint(1, []), hint(2, [1]), hint(3, [1]), hint(3, [1, 2])]).toEqual([
      false,
      true,
      false,
      true,
      false,
    ]);
  });

  it('asks for a choice of skills only who is in its scene and has not chosen', () => {
    const choice = (id: number, roleName: string, select = 0) => ({
      rId: long(id),
      roleName,
      camp: 1,
      cfgId: [id],
      select,
    });
    const ask = (chosen = 0) =>
      notifications(gd.honourbattle, () =>
        hero.receive(GamepvpModel, 38, [choice(ME, '甲', chosen), choice(2, '乙'), choice(3, '')]),
      );
    // There is no first player yet, so the reply is ignored altogether: no notification, no
    // window, nothing stored.
    expect([ask(), windows(), gd.honourbattle.myBuffPanelInfo]).toEqual([[], [], undefined]);
    Object.assign(emIns, { firstPlayer: {} });
    expect([ask(), windows(), gd.honourbattle.myBuffPanelInfo?.cfgId]).toEqual([[301], [752], [ME]]);
    // The third choice has an empty roleName and is left out.
    expect(Object.keys(gd.honourbattle.allBuffPanelInfo)).toEqual(['1', '2']);
    // A choice already made still notifies, but does not open the window again.
    expect([ask(1), windows()]).toEqual([[301], []]);
  });

  it('marks who carries the flag, and finds ranks by their ids', () => {
    start({ xiuluoduanwei: { 1: { 1: { id: 11, name: '青铜' } }, 2: { 1: { id: 21, name: '白银' } } } });
    const marked = vi.fn();
    Object.assign(emIns, { getEntity: (uid: string) => ({ setFlag: (on: boolean) => marked(uid, on) }) });
    const fighter = { camp: 1, exist: false, roleName: '', KillCount: 0, KillPlayerCount: 0 };
    const duplicateInfoBean = [2, 3].map((id) => ({ ...fighter, rid: long(id) }));
    // The flag's carrier is 3. Fighter 2 must be told `false` as well, or a mark from an earlier
    // carrier would stay on him.
    hero.receive(GamepvpModel, 21, { duplicateInfoBean, qiZhiRid: long(3) });
    expect(marked.mock.calls).toEqual([
      ['2', false],
      ['3', true],
    ]);
    // Ranks lie two levels deep in the table, so id 21 has to be searched for and cannot be used
    // as a key.
    expect(gd.honourbattle.getXiuLuoDuanWeiConfigByID(21)?.name).toBe('白银');
  });

  it('has achievements: tasks to claim come first, done ones last', () => {
    start({
      xiuluochengjiu: { 1: {}, 2: {}, 3: {} },
      xiuluochengjiulevel: { 0: { level: 0 }, 1: { level: 1 }, 2: { level: 2 } },
      open_level: { 318: { 3: { openCondition: FAILS } } },
    });
    const level = (reached: number, receiveRec: number[]) => {
      hero.receive(XiuluozhanchangcjModel, 2, { level: reached, count: 0, receiveRec });
      return gd.xiuLuoAchievement.getAchievementPanelRedHint();
    };
    // At level 0 there is no reward; at level 2 with only 1 taken, level 2 is waiting; with both
    // taken, in whatever order, nothing is.
    expect([level(0, []), level(2, [1]), level(2, [2, 1])]).toEqual([false, true, false]);
    // A level far beyond the table adds no hint, because only levels that have a row are looked
    // at.
    expect(level(2 ** 31 - 1, [2, 1])).toBe(false);
    const task = (id: number, state: number) => ({ id, state }) as never;
    // Task 9 has no row among the achievements and drops out. State 4 sorts as 0, so the order is
    // state 3, state 2, then state 4.
    gd.task.dailyTaskDic = { 1: task(1, 4), 2: task(2, 2), 3: task(3, 3), 4: task(9, 3) };
    expect(gd.xiuLuoAchievement.getTaskList().map(({ info }) => info.id)).toEqual([3, 2, 1]);
    // All level rewards are taken by now, so the hint comes from task 3 alone.
    expect(gd.xiuLuoAchievement.getAchievementPanelRedHint()).toBe(true);
    // The condition of page 3 in window 318 fails, which keeps the main screen's hint off.
    expect(gd.xiuLuoAchievement.getAchievementPanelRedHint_2()).toBe(false);
  });
});

it('taking a place fills the ring of the main screen', () => {
  const rings: unknown[] = [];
  gd.arpgInst.addObserver({ update: (id, data) => void rings.push([id, data]) });
  hero.receive(CanyonHegemonyModel, 10, { targetProcess: 8000, process: 3000, belong: 2 });
  hero.receive(CanyonHegemonyModel, 12, undefined);
  hero.receive(StayPointModel, 1, 1_004_100);
  const ring = (typeStr: string, totalTime: number, limitTime: number) => ({
    typeStr,
    totalTime,
    limitTime,
    callback: null,
  });
  // Each start closes its own ring first, hence 398 before 397 and 400 before 399. The first ring
  // has 8000 - 3000 ms, or 5 seconds, left; the second ends 4,100 ms after server time, rounded up
  // to 5.
  expect(rings).toEqual([
    [398, undefined],
    [397, ring('镇压中', 8, 5)],
    [398, undefined],
    [400, undefined],
    [399, ring('', 5, 5)],
  ]);
});

it('the tournament shows its first area until the server names one, and fights by round', () => {
  // An area of 0 means that none was named, and area 1 is shown.
  hero.receive(BestOneModel, 16, 0);
  expect(gd.bestOne.nowareaId).toBe(1);
  const fight = (areaId: number, round: number) => ({
    areaId,
    round,
    rid: long(areaId),
    roleName: '',
    win: true,
  });
  hero.receive(BestOneModel, 15, [fight(1, 1), fight(2, 1), null, fight(1, 2), fight(1, 1)]);
  // Two fights share area 1 and round 1, and both are kept; the null entry is skipped.
  expect(gd.bestOne.allbestoneKnockoutInfo[1]?.[1]).toHaveLength(2);
});

it('a nest has a score for each instance and greets who joins a team', () => {
  hero.receive(NestModel, 2, { duplicateId: [5], currentScore: 1, rewardScore: ['5#30'] });
  // The entry 5#30 gives instance 5 a score of 30; instance 6 has no entry and gets -1.
  expect([5, 6].map((id) => gd.nest.getScoreById(id))).toEqual([30, -1]);
  const join = (leader: number, ...members: number[]) =>
    hero.receive(NestModel, 6, {
      groupId: long(1),
      leaderId: long(leader),
      membersInfo: members.map((id) => ({ id: long(id), name: '', career: 1, level: 1 })),
    });
  // The hero is not among these members, so only the second reply greets him: one notice in all.
  // He leads that team, which makes him captain.
  join(2, 2);
  join(ME, 2, ME);
  expect([hero.notices, gd.nest.imCaptain]).toEqual([['加入队伍成功！'], true]);
});
