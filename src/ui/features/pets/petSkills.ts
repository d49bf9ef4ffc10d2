import { Html } from '#logic/Html';
import { careerPart } from '#logic/text/career';
import { cm, gd } from '#registry';

/** Worn pieces of a kind that make their skill work. */
const NEEDED = 3;
const COLOURS: Readonly<Record<number, number>> = { 40: 0xc77dff, 50: 0xff8a2e };

/** Enough worn pieces have the skill. */
export const isAwake = (skillId: number): boolean => gd.chongWuEquip.getCountBySkillId(skillId) >= NEEDED;

/** The name of a skill with how many worn pieces have it, and what it does, as marked-up lines. */
export function skillLines(skillId: number): string {
  const skill = cm.petSkill[skillId];
  if (!skill) return '';
  const count = gd.chongWuEquip.getCountBySkillId(skillId);
  const state = isAwake(skillId) ? Html.str('已激活', Html.New101) : Html.str('未激活', 0x9a8a6c);
  const worn = Html.str(`(${count}/${NEEDED})`, COLOURS[skill.quality] ?? 0xe8d9b8);
  const head = `${Html.str('技能效果:', 0xff9d00)}${skill.name}${worn}${state}`;
  return `${head}\n${careerPart(skill.desc, '|', 'strict')}`;
}
