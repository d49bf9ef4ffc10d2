import { SkillModel } from '#net/models/SkillModel';
import { charm } from '../world/boons';
import { Buff } from '../world/buffKinds';
import { BASIC_ATTACK } from '../world/cast';
import { when } from '../world/happenings';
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

/** Who knows the shield of light better is spared more. */
const SHIELD = { skill: 12091, perLevel: 0.05 } as const;
charm({
  softens(hero, hurt) {
    const practice = (hero.skills.get(SHIELD.skill) ?? 1) - 1;
    return hero.buffs.has(Buff.SHIELD) ? hurt * (1 - SHIELD.perLevel * practice) : hurt;
  },
});
