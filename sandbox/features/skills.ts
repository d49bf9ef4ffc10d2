import { SkillModel } from '#net/models/SkillModel';
import { on } from '../server/messages';
import { when } from '../world/happenings';
import { BASIC_ATTACK } from '../world/cast';

when('entered', (hero) => {
  const skills = [[BASIC_ATTACK, 1] as const, ...hero.skills];
  hero.send(
    SkillModel,
    1,
    skills.map(([skillId, level]) => ({ skillId, level })),
  );
});

on(SkillModel, 8, (hero) => hero.send(SkillModel, 9, []));
