import { of, type Openings } from '../../../../tests/harness/opening';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

/** All bosses live but one of each few, which returns soon. */
export function knowBosses(): void {
  const rows = inOrder(cm.bossTiaoZhan).filter(({ mapid }) => mapid);
  const now = Math.floor(gd.serv.servertime / 1000);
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

export const openings: Openings = {
  509: () => {
    knowBosses();
    gd.boss.bossAffiliation = 2;
    gd.arpgInst.monsterPanelInfo2[2213] = {
      mapId: 2213,
      monsterList: ['270021#1', '270022#0'],
      monsterTimeList: ['270021#-1', `270022#${gd.serv.servertime - 10_000}`],
    };
    return of(null);
  },
  3401: () => {
    knowBosses();
    return of(null);
  },
  3402: () => {
    knowBosses();
    return of(null);
  },
  3403: () => {
    gd.boss.setDuplicateCount([
      { key: 8601, value: 0 },
      { key: 8602, value: 2 },
      { key: 8603, value: 1 },
    ]);
    return of(null);
  },
  549: () => {
    knowBosses();
    return of(null);
  },
};
