/*
 * Prepares the data that boss windows need before they are opened, keyed by window number. An
 * entry fills the gd stores and then returns the window's argument through of(), with null where
 * there is none to give. The helpers above the table are shared by windows that show the same
 * bosses. Server time is in milliseconds, so it is divided by 1000 for the stores that count in
 * seconds.
 */
import { collect } from '../cards/openings';
import { know, of, type Openings } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

/** All bosses live but one of each few, which returns soon. */
function knowBosses(): void {
  // Rows without a map are left out.
  const rows = inOrder(cm.bossTiaoZhan).filter(({ mapid }) => mapid);
  const now = Math.floor(gd.serv.servertime / 1000);
  // Totals alternate between 1 and 2, and every third row has none alive: the first three read 1
  // of 1, 1 of 2 and 0 of 1.
  gd.xuanShang.setAllCsNumData(
    rows.map(({ type }, i) => ({ type, totalCount: 1 + (i % 2), liveCount: Number(i % 3 !== 2) })),
  );
  gd.xuanShang.setMapMonsterTime([
    { mapId: 1, bossInfo: [270032, 270002, 6104].map((monsterId) => ({ monsterId, reliveTime: now + 754 })) },
  ]);
  gd.xuanShang.updateshoulingtop([103, 204]);
  gd.bossChallengeData.refreshDropData([
    { configId: 1, count: 2, buyCount: 1 },
    { configId: 2, count: 3, buyCount: 0 },
    { configId: 8, count: 1, buyCount: 0 },
  ]);
}

/** The first beast is beaten but for its last step, and the second has begun. */
function knowBeasts(): void {
  // One hour ago, in seconds.
  const start = Math.floor(gd.serv.servertime / 1000) - 3600;
  // All three groups began at the same moment. The empty reward list means that no prize counts as
  // taken.
  gd.xiongshou.updateXiongShouInfo({
    duplicate: [8711, 8712, 8713, 8714, 8715, 8721],
    reward: [],
    startTime: [1, 2, 3].map((key) => ({ key, value: start })),
    complete: [],
  });
}

/** Bosses of the fields call: one lies dead, one is somebody's. */
function callBosses(): void {
  // The first is dead and returns in 95, the second has an owner, and num falls from 3 to 1, so
  // the rows differ in each of these.
  const bossList = [220001, 220002, 220003].map((mapId, i) => {
    const health = { hp: Long.fromNumber(80), totalHp: Long.fromNumber(100) };
    const dead = { dieState: Number(i === 0), reliveTime: i === 0 ? 95 : 0 };
    return { mapId, ...health, ...dead, ownerName: i === 1 ? '雷大锤' : '', num: 3 - i, forgeryId: 0 };
  });
  gd.boss.updateARPGBoss({ mapType: 1, curNum: 7, maxNum: 10, leftTime: 754, bossList });
}

export const openings: Openings = {
  452: () => {
    const now = Math.floor(gd.serv.servertime / 1000);
    // Takes the first key of the table, so the order refers to a row that exists.
    const order = {
      configId: Number(Object.keys(cm.huangbanglingCfg)[0]),
      monsterConfigId: 6102,
      linkID: '2#1303',
    };
    const counts = { killCount: 2, aidCount: 0, refreshCount: 0, type: 1 };
    // The time lies 1500 seconds ahead, which is 25 minutes.
    know('huangbangling', { data: { ...order, ...counts, state: 2, time: now + 1500 } });
    return of(null);
  },
  460: () => {
    collect();
    const mapId = 210001;
    // Stays in milliseconds, unlike the times above: 40 seconds ago. The entry pairs it with
    // monster 270002, which is also in monsterList.
    const died = gd.serv.servertime - 40_000;
    const monsterTimeList = [`270002#${died}`];
    gd.inst.monsterPanelInfo2[mapId] = { mapId, monsterList: ['270001#1', '270002#0'], monsterTimeList };
    return of(null);
  },
  744: () => {
    callBosses();
    return of(1);
  },
  854: () => {
    callBosses();
    // The argument is a map from callBosses(), the one whose boss has an owner.
    return of(220002);
  },
  509: () => {
    knowBosses();
    gd.bossDrops.bossAffiliation = 2;
    // The same "monster#time" form as for window 460, with a death 10 seconds ago.
    gd.inst.monsterPanelInfo2[220041] = {
      mapId: 220041,
      monsterList: ['270061#0'],
      monsterTimeList: [`270061#${gd.serv.servertime - 10_000}`],
    };
    return of(null);
  },
  3461: () => {
    knowBosses();
    return of(null);
  },
  3462: () => {
    knowBosses();
    return of(null);
  },
  3463: () => {
    // One instance is used up and two still have challenges, so both states of the button can be
    // seen.
    gd.bossMaps.setDuplicateCount([
      { key: 8601, value: 0 },
      { key: 8602, value: 2 },
      { key: 8603, value: 1 },
    ]);
    return of(null);
  },
  601: () => {
    knowBeasts();
    return of(null);
  },
  549: () => {
    // Only these three fields are given, hence the cast to the full type.
    gd.hostGifts.fulixiezhuInfo = {
      fuLiGuiShuCount: 1,
      beanList: [{ itemId: 302, count: 2 }],
      tips: [280002],
    } as typeof gd.hostGifts.fulixiezhuInfo;
    knowBosses();
    knowBeasts();
    return of(null);
  },
};
