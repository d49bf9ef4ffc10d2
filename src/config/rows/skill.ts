import { id, int, record, text } from '../shapes';

export const SkillTarget = { SELF: 0, ENEMY: 1, PLACE: 2, FRIEND: 3 } as const;

/** A skill, as the client shows it and checks it before asking the server. */
export const skill = record({
  id: int,
  name: text,
  /** For the basic attack one a career, "a#b#c". */
  icon: text,
  text: text,
  /** 1: it works by itself and can't be cast. */
  passive: int,
  /** 1: casting it starts the cooldown that all such skills share. */
  commonCd: int,
  /** Milliseconds. */
  cd: int,
  /** Inner power that a cast takes. */
  cost: int,
  /** Cells from which it reaches its target. */
  distance: int,
  /** One of `SkillTarget`; a friend or the caster himself. */
  target: int,
  /** Cells around the target that it strikes too; the automatic fight waits for a group. */
  radius: int,
  /** 1 to 3; 0 for every career. */
  career: int,
  level: int,
  /** Percent of the caster's attack that it does or heals. */
  power: int,
  /** What it leaves on whom it reaches. */
  buff: id('buff'),
});
