import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { giveTask } from '../tasks';
import { gives, Offers, telling, tellWithGroup } from './shapes';

type Layer = RowOf<'xiakeConfig'>;

const PAGE = 2008;
const rows = (): Layer[] => Object.values(content.tables.xiakeConfig);

/** Whoever fights gets on. */
const progress = ofHero((hero) => ({ level: past(hero, 2), count: past(hero, 3) }));

const layers = new Offers<Layer>(
  ({ id }) => id,
  ({ reward, layer }, hero) => ({ reward, isReached: progress(hero).level >= layer }),
  ({ layer }) => layer === 1,
);
const tell = telling(ActivityModel, 190, (hero) => ({
  ...progress(hero),
  receiveRec: layers.had(hero, rows()).map(({ id }) => id),
}));

/** Whoever looks at the road gets its tasks. */
const given = ofHero(() => new Set<number>());
tellWithGroup(PAGE, (hero, activityId) => {
  for (const { taskId } of Object.values(content.tables.xiaketaskConfig).flat()) {
    const isEarly = hero.level < (content.tables.task[taskId]?.level ?? 0);
    if (isEarly || given(hero).has(taskId)) continue;
    giveTask(hero, taskId);
    given(hero).add(taskId);
  }
  tell(hero, activityId);
});
gives(
  ActivityModel,
  191,
  layers,
  ({ activityId, layer }) => rows().find((row) => row.activityId === activityId && row.layer === layer),
  (hero: Hero) => tell(hero),
);

when('killed', (hero) => {
  const state = progress(hero);
  const next = rows().find(({ layer }) => layer === state.level + 1);
  if (!next) return;
  if (++state.count >= next.need) Object.assign(state, { level: next.layer, count: 0 });
  tell(hero);
});
