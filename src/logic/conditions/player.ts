/*
 * Answers, for a condition's type number, whether the player meets it. Each test takes the
 * condition's parsed parameters and reads the registry when it is called, so a result holds only
 * for that moment. Missing attributes, skills and cards count as 0.
 */
import { present } from '../lists';
import { gd } from '#registry';
import { getOperLv } from '../host/operator';
import { type ConditionTests, between } from './Param';

const attribute = (id: number): number => gd.player.attribute[id] || 0;
/** The attack, magic or spirit that a career fights with. */
const mainAttack = (): number => attribute([5, 93, 95][gd.player.career - 1] ?? 0);
const skillLevel = (id: number): number => gd.skill.roleSkillObject.skillDic[id]?.level ?? 0;

/** Tests of the character: level, power, attributes, skills, cards and titles. */
export const playerTests: ConditionTests = {
  1: ({ n }) => gd.player.level >= n,
  2: ({ n }) => gd.player.level < n,
  6: ({ n }) => gd.player.level >= n,
  8: ({ n }) => gd.player.vipLevel >= n,
  12: ({ n }) => gd.player.vipLevel <= n,
  15: ({ n }) => gd.player.totalPower >= n,
  16: ({ n }) => gd.player.totalPower < n,
  28: () => (gd.times.yuekaInfo?.cardId ?? 0) > 0,
  29: () => (gd.times.ZZyuekaInfo?.cardId ?? 0) > 0,
  32: ({ n }) => gd.worn.equipBasePower >= n,
  // The cap p4 applies only where the fourth field is filled.
  33: ({ p1, p2, p4, fields }) => between(p1, gd.player.level, p2) && (!fields[3] || gd.player.level <= p4),
  41: ({ n }) => attribute(63) >= n,
  42: ({ n }) => attribute(65) >= n,
  43: ({ n }) => attribute(64) >= n,
  44: ({ n }) => attribute(66) >= n,
  48: ({ n }) => gd.goalVipData.lv >= n,
  54: ({ n }) => getOperLv() >= n,
  // A fraction in the threshold is dropped: 100.9 is met by a power of 100.
  61: ({ n }) => gd.player.totalPower >= Math.trunc(n),
  62: ({ p1, p2 }) => attribute(p1) >= p2,
  64: ({ n }) => gd.player.career === n,
  65: ({ text }) => !!gd.privilege.privilegeInfo[text],
  66: ({ text }) => !!gd.fame.titleDic?.[text],
  72: ({ n }) => gd.player.sex === n,
  73: ({ n }) => mainAttack() >= n,
  202: ({ n }) => gd.goalVipData.lv < n,
  203: ({ n }) => gd.goalVipData.lv >= n,
  // This and 255 are exact opposites, even with p2 = 0: level 0 passes here by the first half
  // alone, while level 3 passes only there.
  254: ({ p1, p2 }) => skillLevel(p1) === 0 || skillLevel(p1) < p2,
  255: ({ p1, p2 }) => skillLevel(p1) > 0 && skillLevel(p1) >= p2,
  265: ({ text }) => !gd.fame.titleDic?.[text],
  // Without a parameter the condition holds, and no skill is looked up.
  311: ({ text, n }) => !text || gd.skill.checkSkillIsLearn(n),
  320: ({ text, n }) => !text || present(gd.hostGifts.killBossData).some(({ key }) => key === n),
  322: ({ text }) => !gd.privilege.privilegeInfo[text],
  // An empty second parameter sets no limit.
  333: ({ row }) => !row.conditionParam2 || gd.player.roleCreateTime <= Number(row.conditionParam2),
};
