/*
 * Awakens skills step by step on a ladder that has one track for each skill. The places reached
 * feed two further effects: their sum picks a bonus row, and a single skill that is far enough
 * along can strike again on a hit.
 */
import { lastReached } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { SkillModel } from '#net/models/SkillModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { strikeAgain } from './blades';

/**
 * Limits how many steps one message can ask for.
 */
const MOST_STEPS = 20;

const awakening = new Ladder({
  rows: (skillId) => Object.values(content.tables.skillawareness[skillId] ?? {}),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});

/** The skills of a hero's career that can awaken, learned or not. */
const skillsOf = (hero: Hero): number[] =>
  Object.keys(content.tables.skillawareness)
    .map(Number)
    .filter((id) => content.tables.skill[id]?.career === hero.career);

export const tellAwakenings = (hero: Hero): void =>
  hero.send(
    SkillModel,
    9,
    skillsOf(hero).map((skill) => ({ skill, lv: awakening.placeOf(hero, skill) })),
  );
on(SkillModel, 8, tellAwakenings);

on(SkillModel, 10, (hero, { skillId, steps }) => {
  if (!hero.skills.has(skillId)) return hero.warn('请先学习该技能');
  // Stops at the first step that does not succeed; the steps before it stay, and the list is sent
  // either way.
  for (let i = 0; i < Math.min(steps, MOST_STEPS); i++) if (!awakening.climb(hero, skillId)) break;
  tellAwakenings(hero);
});

boon((hero) => {
  const sum = skillsOf(hero).reduce((all, skill) => all + awakening.placeOf(hero, skill), 0);
  // Two skills at 6 and 4 make 10, which reaches rows whose first number in `lv` is at most 10.
  return [lastReached(content.tables.skillawarenesssuit, ({ lv }) => numberAt(lv, 0) <= sum)?.attribute];
});

/** Far enough awake, a skill now and then counts twice. */
const Twice = { FROM: 15, CHANCE: 0.1 } as const;
when('hit', (hero, target, skillId) => {
  // Below place 15 no chance is drawn at all.
  if (awakening.placeOf(hero, skillId) >= Twice.FROM && hero.world.chance(Twice.CHANCE))
    strikeAgain(hero, target, skillId);
});
