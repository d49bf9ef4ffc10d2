/*
 * Puts a half-trained hero straight into the shared game data before windows 504 and 3530 open,
 * and gives both the same null as their data.
 */
import { of, type Openings } from '../../../../../tests/harness/opening';
import { gd } from '#registry';

/** A warrior who has learned some of his skills and follows no school yet. */
const learn = () => {
  Object.assign(gd.player, { career: 1, level: 45 });
  const skills = [10101, 11031, 11041, 11071, 11061, 11081];
  gd.skill.setSkillList(skills.map((skillId) => ({ skillId, level: 2 })));
  // Skips the first skill, so the levels pair as 11031 with 7, 11041 with 20, 11071 with 0, and so
  // on.
  gd.skill.setSkillJueXin(skills.slice(1).map((skill, i) => ({ skill, lv: [7, 20, 0, 4, 0][i]! })));
  gd.skillJinJieData.updateSkillData({ type: 2, point: 3, leanSkill: [11102], restCount: 0 });
  [10101, 11031, 11041].forEach((param, i) => gd.shortcuts.changeHandyKey({ index: 20 + i, type: 1, param }));
  return of(null);
};

export const openings: Openings = {
  504: learn,
  3530: learn,
};
