/*
 * Runs challenges against beasts: groups of steps open by a condition, each step is won in an
 * instance, and a win in time earns a further prize that has to be claimed. A win fills `cleared`
 * and `complete`; the claim checks both and fills `claimed`. The sets hold different ids:
 * instances in `cleared`, groups in `opened` and `complete`, steps in `claimed`.
 */
import type { RowOf } from '#config/tables';
import { XiongshouModel } from '#net/models/XiongshouModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { onInstance } from './entries';

type Step = RowOf<'xiongshoutiaozhan'>[number];

const BEASTS = 87;
const WON = 1;

const challenges = ofHero(() => ({
  /** Since when each group is open to him. */
  opened: new Map<number, number>(),
  cleared: new Set<number>(),
  /** Groups whose prize was won in time: it waits for him. */
  complete: new Set<number>(),
  claimed: new Set<number>(),
  prompt: 0,
}));

const groups = (): (readonly [group: number, steps: Step[]])[] =>
  Object.entries(content.tables.xiongshoutiaozhan).map(([group, steps]) => [
    Number(group),
    Object.values(steps),
  ]);

/**
 * The first step speaks for its whole group, so no group may be empty.
 */
const isOpen = (hero: Hero, steps: Step[]): boolean => missing(hero, steps[0]!.startCondition) === undefined;

/**
 * Also records openings: a newly open group starts at the world's midnight, in seconds, and keeps
 * that start later on.
 */
function tell(hero: Hero): void {
  const { opened, cleared, complete, claimed } = challenges(hero);
  for (const [group, steps] of groups())
    if (!opened.has(group) && isOpen(hero, steps)) opened.set(group, Math.floor(hero.world.midnight / 1000));
  hero.send(XiongshouModel, 3, {
    duplicate: [...cleared],
    reward: [...claimed],
    startTime: [...opened].map(([key, value]) => ({ key, value })),
    complete: [...complete].map((key) => ({ key, value: 1 })),
  });
}
on(XiongshouModel, 1, tell);
when('dawned', tell);
when('levelled', (hero) => {
  const { opened } = challenges(hero);
  if (groups().some(([group, steps]) => !opened.has(group) && isOpen(hero, steps))) tell(hero);
});

onInstance(BEASTS, ({ id }) => ({
  refusal: (hero) => (challenges(hero).cleared.has(id) ? '已挑战' : undefined),
  won(hero) {
    const { opened, cleared, complete } = challenges(hero);
    const step = groups()
      .flatMap(([, steps]) => steps)
      .find(({ duplicateid }) => duplicateid === id);
    // Has to come before the id joins `cleared`, or even the first win would earn nothing.
    if (step && !cleared.has(id)) hero.gainAll(step.reward);
    cleared.add(id);
    // Opened at 1,000,000 with a time of 3,600, a step ends at 1,003,600; a win in that very
    // second still counts.
    const end = step ? (opened.get(step.type) ?? 0) + step.time : 0;
    if (step?.victoryReward && hero.world.seconds() <= end) complete.add(step.type);
  },
  tells(hero, isWon) {
    if (isWon) hero.send(XiongshouModel, 4, WON);
  },
}));

on(XiongshouModel, 2, (hero, { beastId }) => {
  const { cleared, complete, claimed } = challenges(hero);
  const step = groups()
    .flatMap(([, steps]) => steps)
    .find(({ id }) => id === beastId);
  if (!step?.victoryReward || !cleared.has(step.duplicateid)) return hero.warn('条件未达成');
  // The group stays in `complete` after a claim, so this check alone stops a second one.
  if (claimed.has(step.id)) return hero.warn('已领取');
  if (!complete.has(step.type)) return hero.warn('已结束');
  claimed.add(step.id);
  hero.gainAll(step.victoryReward);
  tell(hero);
});

// Whether the prompt of the red packet square stays away.
on(XiongshouModel, 5, (hero) => hero.send(XiongshouModel, 7, challenges(hero).prompt));
on(XiongshouModel, 6, (hero, { checked }) => {
  challenges(hero).prompt = checked;
  hero.send(XiongshouModel, 7, checked);
});
