import { BEST_SKILL_LEVEL } from '#logic/states';
import { SkillModel } from '#net/models/SkillModel';
import { content } from '../content';
import { happened } from './happenings';
import type { Hero } from './Hero';

/** Learns a skill, or knows it better. Says whether the book was worth reading. */
export function learnSkill(hero: Hero, skillId: number): boolean {
  const row = content.tables.skill[skillId];
  if (!row || (row.career !== 0 && row.career !== hero.career)) return false;
  const level = (hero.skills.get(skillId) ?? 0) + 1;
  if (level > BEST_SKILL_LEVEL) {
    hero.warn(`${row.name}已经练到头了`);
    return false;
  }
  hero.skills.set(skillId, level);
  hero.send(SkillModel, 2, { skillId, level });
  happened('learned', hero, skillId);
  return true;
}
