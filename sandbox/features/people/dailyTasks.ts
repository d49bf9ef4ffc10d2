/** Tasks of the day that the guild and the arena set. */
import { numbers } from '#logic/text/joined';
import { content, setting } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { giveTask } from '../tasks';

/** The rows of `global` that list those of the guild. */
const OF_GUILD = [43001, 43088];

const given = ofHero(() => new Set<number>());

function tasksFor({ guild }: Hero): number[] {
  const ofGuild = OF_GUILD.flatMap((row) => numbers(setting(row)));
  const ofArena = Object.values(content.tables.xiuluochengjiu).map(({ id }) => id);
  return guild ? [...ofGuild, ...ofArena] : ofArena;
}

when('arrived', (hero) => {
  if (!hero.client) return;
  for (const taskId of tasksFor(hero)) {
    const level = content.tables.task[taskId]?.level ?? Infinity;
    if (given(hero).has(taskId) || hero.level < level) continue;
    given(hero).add(taskId);
    giveTask(hero, taskId);
  }
});
