import { JinjieModel } from '#net/models/JinjieModel';
import { SkillModel } from '#net/models/SkillModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { learnSkill } from '../../world/learnSkill';
import { ofHero } from '../../world/ofHero';

/** A hero gets his first point at this level, and another one every few levels, as long as his school has something to teach. */
const Points = { FIRST: 25, EVERY: 5 } as const;
const SWITCH_COST = 46099;

/** The school that a hero follows, and how often he has left one. */
const advancement = ofHero(() => ({ school: 0, switches: 0 }));

const rowsOf = (hero: Hero) => Object.values(content.tables.jinjie[hero.career] ?? {}).flat();
const learnedBy = (hero: Hero) => rowsOf(hero).filter(({ skill }) => hero.skills.has(skill));

function pointsOf(hero: Hero): number {
  const earned = Math.max(0, Math.floor((hero.level - Points.FIRST) / Points.EVERY) + 1);
  const schools = Object.values(content.tables.jinjie[hero.career] ?? {});
  const taught = schools.map((rows) => rows.reduce((sum, { cost }) => sum + cost, 0));
  const all = Math.min(earned, Math.max(0, ...taught));
  return learnedBy(hero).reduce((left, { cost }) => left - cost, all);
}

function tell(hero: Hero): void {
  const { school, switches } = advancement(hero);
  hero.send(JinjieModel, 2, {
    type: school,
    point: pointsOf(hero),
    leanSkill: learnedBy(hero).map(({ skill }) => skill),
    restCount: switches,
  });
}
on(JinjieModel, 1, tell);
when('levelled', (hero) => {
  if (hero.level >= Points.FIRST) tell(hero);
});

on(JinjieModel, 3, (hero, { skillId: id }) => {
  const state = advancement(hero);
  const { school } = state;
  const row = rowsOf(hero).find((one) => one.id === id);
  if (!row || learnedBy(hero).includes(row)) return hero.warn('当前技能已学习!');
  if (school !== 0 && school !== row.type) return hero.warn('请选择进阶重修后再学习!');
  if (pointsOf(hero) < row.cost) return hero.warn('进阶点数不足，无法学习!');
  if (!hero.pays('', row.condition) || !learnSkill(hero, row.skill)) return;
  // The first skill decides on the school.
  state.school = row.type;
  tell(hero);
});

const isSchool = (hero: Hero, type: number): boolean => rowsOf(hero).some((row) => row.type === type);

/** The first school is free. */
on(JinjieModel, 5, (hero, { choice }) => {
  if (hero.level < Points.FIRST) return hero.warn(`技能进阶${Points.FIRST}级开放`);
  if (advancement(hero).school !== 0 || !isSchool(hero, choice)) return hero.warn('已经选过进阶职业了');
  advancement(hero).school = choice;
  tell(hero);
});

/** Another career has schools of its own. */
export function leaveSchool(hero: Hero): void {
  advancement(hero).school = 0;
  tell(hero);
}

/** Whoever changes schools forgets what he has learned there, and gets his points back. The first time is free. */
on(JinjieModel, 4, (hero, { type }) => {
  const state = advancement(hero);
  if (type === state.school || !isSchool(hero, type)) return hero.warn('当前已是该进阶职业，无需重修!');
  if (state.switches > 0 && !hero.pays(setting(SWITCH_COST))) return;
  for (const { skill: skillId } of learnedBy(hero)) {
    hero.skills.delete(skillId);
    hero.send(SkillModel, 2, { skillId, level: 0 });
  }
  state.school = type;
  state.switches++;
  tell(hero);
});
