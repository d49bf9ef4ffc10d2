import { SkillModel } from '#net/models/SkillModel';
import { when } from '../world/happenings';
import { BASIC_ATTACK } from '../world/cast';
import type { Hero } from '../world/Hero';

/** All that a hero can do. */
export function tellSkills(hero: Hero): void {
  const skills = [[BASIC_ATTACK, 1] as const, ...hero.skills];
  hero.send(
    SkillModel,
    1,
    skills.map(([skillId, level]) => ({ skillId, level })),
  );
}
when('entered', tellSkills);
