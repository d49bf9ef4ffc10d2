import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { lists } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach, ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import type { World } from '../../world/World';
import { gives, Offers, state } from '../activities/shapes';

type Row = RowOf<'zhuangbeishoubao'>;

const rows = (): Row[] => inOrder(content.tables.zhuangbeishoubao);

/** How often a hero has found the equipment of a row. Veterans have found that of the first two. */
const finds = ofHero(
  (hero) =>
    new Map(
      rows()
        .slice(0, past(hero, 2))
        .map(({ id }) => [id, 1]),
    ),
);
const findsOf = (hero: Hero, { id, personalCount }: Row): number =>
  Math.min(finds(hero).get(id) ?? 0, personalCount);

/** How many rewards the whole server has had; people who came earlier have had half of them. */
const given = ofEach((_world: World) => new Map<number, number>());
const givenOf = ({ world }: Hero, { id, count }: Row): number => (count >> 1) + (given(world).get(id) ?? 0);

const rewards = new Offers<Row>(
  ({ id }) => id,
  (row, hero) => ({
    reward: row.reward,
    condition: row.condition,
    isReached: findsOf(hero, row) > 0,
    isGone: givenOf(hero, row) >= row.count,
    limit: Math.max(1, findsOf(hero, row)),
  }),
  (row) => rows()[0] === row,
);
const tell = state(ActivityModel, 299, 301, (hero) =>
  rows().map((row) => {
    const claimed = rewards.count(hero, row);
    return {
      cfgId: row.id,
      serverCount: givenOf(hero, row),
      personalCount: claimed,
      personalRewardCount: findsOf(hero, row) - claimed,
    };
  }),
);
gives(
  ActivityModel,
  300,
  rewards,
  ({ configId }) => content.tables.zhuangbeishoubao[configId],
  ({ world }, { id }) => {
    given(world).set(id, (given(world).get(id) ?? 0) + 1);
    for (const other of world.heroes) tell(other);
  },
);
when('gained', (hero, itemId, _, from) => {
  if (from) return;
  for (const { id, equipId } of rows()) {
    if (!lists(equipId, itemId)) continue;
    finds(hero).set(id, (finds(hero).get(id) ?? 0) + 1);
    tell(hero);
  }
});

/** Whether a hero wants no reminders when such a piece lies on the ground. */
const reminders = ofHero(() => ({ off: 0 }));
on(ActivityModel, 302, (hero) => hero.send(ActivityModel, 304, reminders(hero).off));
on(ActivityModel, 303, (hero, { checked }) => {
  reminders(hero).off = checked;
  hero.send(ActivityModel, 304, checked);
});
