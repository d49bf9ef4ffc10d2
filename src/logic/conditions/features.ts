import { cm, gd } from '#registry';
import { present } from '../lists';
import { toNumber } from '../text/joined';
import { type ConditionTests, type Param, between } from './Param';

const sumOfLevels = (list: readonly ({ level: number } | null)[] | undefined): number =>
  present(list).reduce((sum, { level }) => sum + level, 0);

/** A level within bounds, and so many levels reached in one of the four rebirth lists within them. */
const reachedWithin =
  (list: number, level?: () => number) =>
  ({ p1, p2, p3 }: Param): boolean =>
    (!level || between(p1, level(), p2)) &&
    (gd.zhuansheng.zhuanshengData[list] ?? []).filter((reached) => between(p1, reached, p2)).length >= p3;

/** Tests of guild, rebirth, growth systems and world features. */
export const featureTests: ConditionTests = {
  3: ({ p1, p2, fields }) => {
    const { lv } = gd.zhuansheng;
    if (fields.length === 1) return lv >= p1;
    return fields.length !== 2 || between(p1, lv, p2);
  },
  4: ({ n }) => gd.zhuansheng.lv < n,
  5: ({ n }) => gd.union.unionLevel >= n,
  13: () => Number(gd.honourbattle.isopen) === 1,
  31: ({ n }) => gd.lilian.junxian_lev >= n,
  53: ({ n }) => sumOfLevels(gd.forge.mineStrength?.list) >= n,
  69: ({ p1, p2 }) => gd.forge.getStengthenLevel(p1) >= p2,
  106: ({ n }) => gd.zhuansheng.lv >= n,
  125: () => gd.zhenying.chooseZhenYing > 0,
  126: ({ p1 }) => gd.zhenying.chooseZhenYing === p1,
  212: () => !gd.xuanShang.isXsAllComplete(),
  215: ({ n }) => gd.lilian.curFengHaoId >= n,
  224: ({ n }) => {
    const stones = Object.values(gd.xinfa.xinfaInfo ?? {}).flatMap((places) =>
      present(Object.values(places)),
    );
    return stones.reduce((sum, { lingShiId }) => sum + (cm.xinfacfg[lingShiId]?.xinfaLevel ?? 0), 0) >= n;
  },
  227: ({ n }) => !!gd.running.lltData?.duplicateIdRecordUnClear.includes(n),
  231: ({ text, n }) => !text || (gd.zuoqi.zuoqiInfo?.cfgId ?? 0) >= n,
  248: ({ n }) => gd.linggentianmingData.getHasNum() >= n,
  252: ({ p1, p2 }) => gd.inherit.getLvByType(p1) > 0 && gd.inherit.getLvByType(p1) >= p2,
  257: ({ n }) => gd.chongWu.getChongWuLevel() >= n,
  258: ({ p1, p2 }) => (gd.zhenfa.zhenFaData?.magicCircleBeanList[p1 - 1]?.level ?? -1) >= p2,
  260: ({ n }) => gd.shenwei.getShenWeiLvByType(1) >= n,
  271: ({ n }) => gd.weiwang.getWeiWangLevel() >= n,
  272: ({ n }) => gd.tianming.sumLv() >= n,
  273: ({ p1, p2, p3 }) =>
    gd.shengqi.checkIsActivate(2, p1) &&
    (cm.shengqi[p2]?.[p1]?.[gd.shengqi.getCfgIdByGroupId(p2, p1)]?.rank ?? -1) >= p3,
  274: ({ p1, p2, p3, p4 }) => {
    const row = cm.shengqishenzhu[p1]?.[p2]?.[p3]?.[gd.shengqi.getShenZhuConfigId(p1, p2, p3)];
    return !!row && row.level <= p4;
  },
  275: ({ n }) => (gd.cuitiData.danyaoData?.fengHaoId ?? -1) >= n,
  290: ({ text, fields, p1, p2 }) => {
    if (!text) return false;
    const layer = gd.tongtianroad.getLayernum();
    return fields.length === 1 ? p1 === 0 || layer >= p1 : between(p1, layer, p2);
  },
  292: ({ n }) => gd.zhenfamijing.getChallengeLevel() >= (n || 1),
  293: ({ p1, p2 }) => (gd.mochong.data?.mochong[p1] ?? 0) >= p2,
  294: reachedWithin(1, () => gd.zhuansheng.lv),
  295: reachedWithin(2, () => gd.zhenfa.getZHenFaLevel()),
  296: reachedWithin(3),
  297: ({ text, n }) => {
    const pills = gd.cuitiData.danyaoData;
    return !!pills && (!text || pills.fengHaoId >= n);
  },
  299: ({ p1, p2 }) => (p1 === 2 ? gd.shengqi.checkSuitLevel(p2) : gd.worn.checkSuitLevel(p1, p2)),
  300: reachedWithin(4, () => gd.zhenfa.getZuJiData().level),
  303: ({ p1, p2 }) => (gd.liantiData.getInfoByType(p1)?.value ?? 1) <= p2,
  314: ({ p2, p3 }) => {
    const needed = cm.skills_condition[p2]?.[p3];
    const held = needed && gd.skill.roleSkillObject.skillDic[needed.skill];
    return !held || held.level >= needed.level;
  },
  315: ({ p1, p2 }) => gd.shengqi.getTotleLevelByType(p1) >= p2,
  323: ({ text, n }) => {
    const cleared = gd.xiongshou.xiongShouInfo?.duplicate;
    return !text || !cleared || cleared.includes(n);
  },
  324: ({ p2 }) => gd.zhenfa.getZHenFaLevel() < p2,
  331: ({ n }) => {
    const gifts = gd.zhenying.zhenYingGiftInfo;
    return gifts ? present(gifts).some(({ key }) => key === n) : '';
  },
  334: ({ p2, p3 }) => (gd.jianghunData.GetConfigByType(p2)?.lv ?? -1) >= p3,
  340: ({ text }) =>
    !text ||
    text.split('|').some((entry) => {
      const [id, count] = entry.split('#').map(toNumber);
      const bought = gd.countData.countMap1[262]?.[id ?? 0];
      return !!bought && bought.countNum >= (count ?? 0);
    }),
};
