/** Tests of growth systems whose data comes with the features. Until then what asks for them doesn't hold. */
import { cm, gd } from '#registry';
import { present } from '../lists';
import { rechargedToday } from './offers';
import { type ConditionTests, type Param, between } from './Param';

/**
 * The sum starts at 0, so with no entries a threshold of 0 still holds.
 */
const sumOfLevels = (list: readonly ({ level: number } | null)[] | undefined): number =>
  present(list).reduce((sum, { level }) => sum + level, 0);

/** A level within bounds, and so many levels reached in one of the four rebirth lists within them. */
const reachedWithin =
  (list: number, level?: () => number) =>
  ({ p1, p2, p3 }: Param): boolean =>
    (!level || between(p1, level(), p2)) &&
    (gd.zhuansheng.zhuanshengData[list] ?? []).filter((reached) => between(p1, reached, p2)).length >= p3;

/**
 * These have to be assigned into `tests`; until then `ask` finds no test for their kinds and
 * answers "" while `backlog.isOpen`, otherwise true. For the kinds built by `reachedWithin`, `p1`
 * and `p2` are inclusive bounds and `p3` a number of entries: with levels 1, 3 and 5 reached and a
 * current level of 5, kind 294 holds for "1#5#3" but not for "2#5#3", where only two entries fit.
 */
export const laterTests: ConditionTests = {
  53: ({ n }) => sumOfLevels(gd.forge.mineStrength?.list) >= n,
  69: ({ p1, p2 }) => gd.forge.getStengthenLevel(p1) >= p2,
  // `rechargedToday` has already divided by 100, while `rechargeCount` is added as it is.
  112: ({ text, n }) => !text || rechargedToday() + gd.infiniteredpacketData.rechargeCount >= n,
  // From day `p3` on this holds regardless of the target; before that the target must be complete.
  206: ({ p1, p3 }) => gd.serv.openDay >= p3 || !!gd.targets.getFengyunDataByID(p1)?.complete,
  224: ({ n }) => {
    const stones = Object.values(gd.xinfa.xinfaInfo ?? {}).flatMap((places) =>
      present(Object.values(places)),
    );
    return stones.reduce((sum, { lingShiId }) => sum + (cm.xinfacfg[lingShiId]?.xinfaLevel ?? 0), 0) >= n;
  },
  // The level must also be above 0, so a `p2` of 0 does not admit level 0.
  252: ({ p1, p2 }) => gd.inherit.getLvByType(p1) > 0 && gd.inherit.getLvByType(p1) >= p2,
  // `p1` counts from 1. The -1 for missing data keeps even a `p2` of 0 from holding.
  258: ({ p1, p2 }) => (gd.zhenfa.zhenFaData?.magicCircleBeanList[p1 - 1]?.level ?? -1) >= p2,
  260: ({ n }) => gd.shenwei.getShenWeiLvByType(1) >= n,
  271: ({ n }) => gd.weiwang.getWeiWangLevel() >= n,
  272: ({ n }) => gd.tianming.sumLv() >= n,
  // The table and `getCfgIdByGroupId` take `p2` before `p1`, the reverse of the order in the text.
  273: ({ p1, p2, p3 }) =>
    gd.shengqi.checkIsActivate(2, p1) &&
    (cm.shengqi[p2]?.[p1]?.[gd.shengqi.getCfgIdByGroupId(p2, p1)]?.rank ?? -1) >= p3,
  // `p4` is an upper limit here, so a missing row has to fail explicitly.
  274: ({ p1, p2, p3, p4 }) => {
    const row = cm.shengqishenzhu[p1]?.[p2]?.[p3]?.[gd.shengqi.getShenZhuConfigId(p1, p2, p3)];
    return !!row && row.level <= p4;
  },
  292: ({ n }) => gd.zhenfamijing.getChallengeLevel() >= (n || 1),
  293: ({ p1, p2 }) => (gd.mochong.data?.mochong[p1] ?? 0) >= p2,
  294: reachedWithin(1, () => gd.zhuansheng.lv),
  295: reachedWithin(2, () => gd.zhenfa.getZHenFaLevel()),
  296: reachedWithin(3),
  298: ({ n }) => gd.freeVipData.getCurVipLevel() >= n,
  299: ({ p1, p2 }) => (p1 === 2 ? gd.shengqi.checkSuitLevel(p2) : gd.worn.checkSuitLevel(p1, p2)),
  300: reachedWithin(4, () => gd.zhenfa.getZuJiData().level),
  // Without an entry the value counts as 1, which passes for any `p2` of 1 or more.
  303: ({ p1, p2 }) => (gd.liantiData.getInfoByType(p1)?.value ?? 1) <= p2,
  315: ({ p1, p2 }) => gd.shengqi.getTotleLevelByType(p1) >= p2,
  324: ({ p2 }) => gd.zhenfa.getZHenFaLevel() < p2,
  334: ({ p2, p3 }) => (gd.jianghunData.GetConfigByType(p2)?.lv ?? -1) >= p3,
};
