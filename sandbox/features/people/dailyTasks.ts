/** Tasks of the day that the guild and its camp set, and those of the arena, which are done once. */
import { Global } from '#logic/globals';
import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { content, setting } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { sendLeftovers } from '../mail';
import { findTask, giveTask } from '../tasks';

const OF_GUILD = [Global.GUILD_TASKS, Global.STAR_TASKS];

const given = ofHero(() => new Set<number>());

const ofGuilds = ({ guild }: Hero): number[] =>
  [...(guild ? OF_GUILD : []), ...(guild?.camp ? [Global.CAMP_TASKS] : [])].flatMap((row) =>
    numbers(setting(row)),
  );
const ofArena = (): number[] => Object.values(content.tables.xiuluochengjiu).map(({ id }) => id);

function giveAll(hero: Hero): void {
  if (!hero.client || !hero.place) return;
  for (const taskId of [...ofGuilds(hero), ...ofArena()]) {
    const level = content.tables.task[taskId]?.level ?? Infinity;
    if (given(hero).has(taskId) || hero.level < level) continue;
    given(hero).add(taskId);
    giveTask(hero, taskId);
  }
}
for (const event of ['arrived', 'enlisted', 'levelled'] as const) when(event, giveAll);

/** Also who has no guild any more begins anew, when he joins another one. */
when('dawned', (hero) => {
  const lasting = ofArena();
  const last = [...given(hero)].filter((taskId) => !lasting.includes(taskId));
  const earned = last.flatMap((taskId) => {
    const task = findTask(hero, taskId);
    return task?.state === TaskState.Finish ? task.row.rewards : [];
  });
  sendLeftovers(hero, '每日任务', earned.join('&'));
  for (const taskId of last) given(hero).delete(taskId);
  giveAll(hero);
});
