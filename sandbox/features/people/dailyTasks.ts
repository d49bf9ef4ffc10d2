/** Tasks of the day that the guild, its camp and the arena set. */
import { numbers } from '#logic/text/joined';
import { content, setting } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { giveTask } from '../tasks';

/** The rows of `global` that list those of the guild and of the camp. */
const OF_GUILD = [43001, 43088];
const OF_CAMP = 43213;

const given = ofHero(() => new Set<number>());

function tasksFor({ guild }: Hero): number[] {
  const rows = [...(guild ? OF_GUILD : []), ...(guild?.camp ? [OF_CAMP] : [])];
  const ofArena = Object.values(content.tables.xiuluochengjiu).map(({ id }) => id);
  return [...rows.flatMap((row) => numbers(setting(row))), ...ofArena];
}

function giveAll(hero: Hero): void {
  if (!hero.client || !hero.place) return;
  for (const taskId of tasksFor(hero)) {
    const level = content.tables.task[taskId]?.level ?? Infinity;
    if (given(hero).has(taskId) || hero.level < level) continue;
    given(hero).add(taskId);
    giveTask(hero, taskId);
  }
}
for (const event of ['arrived', 'enlisted', 'levelled'] as const) when(event, giveAll);
