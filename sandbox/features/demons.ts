import { itemCounts } from '#logic/text/items';
import { TianmoModel } from '#net/models/TianmoModel';
import { content } from '../content';
import { on } from '../server/messages';
import { Boss } from '../world/Boss';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { Monster } from '../world/Monster';
import { ofHero } from '../world/ofHero';

/** The chains of tasks that count something here. */
const Chain = { monsters: 1, bosses: 2 } as const;

const deeds = ofHero(() => ({ done: new Map<number, number>(), claimed: new Set<number>() }));

function tellTasks(hero: Hero): void {
  const { done, claimed } = deeds(hero);
  const taskInfo = Object.values(content.tables.tianmoTask).map(({ id, type, rate }) => ({
    key: id,
    value: Math.min(rate, done.get(type) ?? 0),
  }));
  hero.send(TianmoModel, 2, { taskInfo, reward: [...claimed] });
}
on(TianmoModel, 1, tellTasks);

when('killed', (hero, victim) => {
  if (!(victim instanceof Monster)) return;
  const { done } = deeds(hero);
  const chain = victim instanceof Boss ? Chain.bosses : Chain.monsters;
  done.set(chain, (done.get(chain) ?? 0) + 1);
});

on(TianmoModel, 3, (hero, { taskId }) => {
  const { done, claimed } = deeds(hero);
  const row = content.tables.tianmoTask[taskId];
  if (!row || claimed.has(taskId) || (done.get(row.type) ?? 0) < row.rate) return;
  claimed.add(taskId);
  for (const { itemId, count } of itemCounts(row.award)) hero.gain(itemId, count);
  tellTasks(hero);
});
