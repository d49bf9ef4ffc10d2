import { id, int, record } from '../shapes';

/** How a skill looks and sounds; the row's id is the skill's. Monsters have rows of their own in `monsterSkillEffects`. */
export const skillEffects = record({
  id: int,
  /** The caster's pose: 4 a blow, 5 a spell. */
  action: int,
  /** At the caster, when the cast begins. */
  startEffect: id('effect'),
  /** Flies from the caster to the target. */
  flyEffect: id('effect'),
  /** Milliseconds of the flight for a cell. */
  flyTime: int,
  /** On each one hit. */
  hitEffect: id('effect'),
  /** On the ground at the target. */
  groundEffect: id('effect'),
  sound: int,
  hitSound: int,
  /** 1: the ground shakes when it lands. */
  shake: int,
});
