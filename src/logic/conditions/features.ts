/*
 * Answers condition rows from the guild, rebirth and growth state in `gd`. check.ts spreads this
 * map into `tests`, where `ask` picks an entry by the row's `conditionType` and hands it the
 * parsed `Param`, so the keys have to match the kinds in the table. An error thrown here is caught
 * by `ask`, which then counts the row as not holding.
 */
import { cm, gd } from '#registry';
import { present } from '../lists';
import { toNumber } from '../text/joined';
import { type ConditionTests, between } from './Param';

/** Tests of guild, rebirth, growth systems and world features. */
export const featureTests: ConditionTests = {
  // One field is a lowest level, two are inclusive bounds, and any other number of fields holds.
  // At level 5, "2#5" holds and "6" fails.
  3: ({ p1, p2, fields }) => {
    const { lv } = gd.zhuansheng;
    if (fields.length === 1) return lv >= p1;
    return fields.length !== 2 || between(p1, lv, p2);
  },
  4: ({ n }) => gd.zhuansheng.lv < n,
  5: ({ n }) => gd.union.unionLevel >= n,
  13: () => Number(gd.honourbattle.isopen) === 1,
  31: ({ n }) => gd.lilian.junxian_lev >= n,
  106: ({ n }) => gd.zhuansheng.lv >= n,
  125: () => gd.zhenying.chooseZhenYing > 0,
  126: ({ p1 }) => gd.zhenying.chooseZhenYing === p1,
  212: () => !gd.xuanShang.isXsAllComplete(),
  215: ({ n }) => gd.lilian.curFengHaoId >= n,
  227: ({ n }) => !!gd.running.lltData?.duplicateIdRecordUnClear.includes(n),
  231: ({ text, n }) => !text || (gd.zuoqi.zuoqiInfo?.cfgId ?? 0) >= n,
  248: ({ n }) => gd.linggentianmingData.getHasNum() >= n,
  257: ({ n }) => gd.chongWu.getChongWuLevel() >= n,
  275: ({ n }) => (gd.cuitiData.danyaoData?.fengHaoId ?? -1) >= n,
  // Empty text fails here, while a lone 0 holds on every layer. On layer 4, "2#4" holds and "5"
  // fails.
  290: ({ text, fields, p1, p2 }) => {
    if (!text) return false;
    const layer = gd.tongtianroad.getLayernum();
    return fields.length === 1 ? p1 === 0 || layer >= p1 : between(p1, layer, p2);
  },
  297: ({ text, n }) => {
    const pills = gd.cuitiData.danyaoData;
    return !!pills && (!text || pills.fengHaoId >= n);
  },
  314: ({ p2, p3 }) => {
    const needed = cm.skills_condition[p2]?.[p3];
    const held = needed && gd.skill.roleSkillObject.skillDic[needed.skill];
    return !held || held.level >= needed.level;
  },
  323: ({ text, n }) => {
    const cleared = gd.xiongshou.xiongShouInfo?.duplicate;
    return !text || !cleared || cleared.includes(n);
  },
  // Kind 331 is in `TELLING`, so false would show the row's text; "" fails silently while the
  // gifts are not there.
  331: ({ n }) => {
    const gifts = gd.zhenying.zhenYingGiftInfo;
    return gifts ? present(gifts).some(({ key }) => key === n) : '';
  },
  340: ({ text }) =>
    !text ||
    text.split('|').some((entry) => {
      const [id, count] = entry.split('#').map(toNumber);
      const bought = gd.countData.countMap1[262]?.[id ?? 0];
      return !!bought && bought.countNum >= (count ?? 0);
    }),
};
