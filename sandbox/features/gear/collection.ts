/*
 * Records which listed pieces a hero has ever gained, and lets him use the stages that their
 * number reaches. Each stage can be used twice over, once for a reward and once for a lasting
 * bonus, and the two are kept in separate sets. Gaining an item fills the record, which both
 * requests then check.
 */
import { CollectModel } from '#net/models/CollectModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** The pieces that a hero has ever had, the stages that he was rewarded for, and the bonuses switched on. */
const collections = ofHero(() => ({
  items: new Set<number>(),
  rewarded: new Set<number>(),
  active: new Set<number>(),
}));

/**
 * Gives the piece numbers of a type, not item ids; only the first row of each piece is looked at.
 */
const collected = (hero: Hero, type: number | string): number[] =>
  Object.entries(content.tables.shenzhuangcollectitem[type] ?? {}).flatMap(([piece, [row]]) =>
    row && collections(hero).items.has(row.itemid) ? Number(piece) : [],
  );

function tell(hero: Hero): void {
  const { rewarded, active } = collections(hero);
  const types = Object.keys(content.tables.shenzhuangcollect);
  hero.send(CollectModel, 2, {
    hallowsInfo: types.map((type) => ({ type: Number(type), subType: collected(hero, type) })),
    reward: [...rewarded],
    attr: [...active],
  });
}
on(CollectModel, 1, tell);

const isPiece = (itemId: number): boolean =>
  Object.values(content.tables.shenzhuangcollectitem).some((pieces) =>
    Object.values(pieces).some(([row]) => row?.itemid === itemId),
  );
// Nothing is ever removed from the set, so a piece still counts after it has left the bag.
when('gained', (hero, itemId) => {
  const { items } = collections(hero);
  if (items.has(itemId) || !isPiece(itemId)) return;
  items.add(itemId);
  tell(hero);
});

/**
 * The rows are grouped by type, so each gets its type written in; a stage can then be found by id
 * alone.
 */
const stages = () =>
  Object.entries(content.tables.shenzhuangcollect).flatMap(([type, rows]) =>
    rows.map((row) => ({ ...row, type })),
  );

/** A stage that the hero has reached and not yet used. */
function ready(hero: Hero, id: number, used: ReadonlySet<number>) {
  // An unknown id, a used stage and too few pieces all end in the same warning. With a `sub` of 3,
  // the third piece is enough.
  const stage = stages().find((one) => one.id === id);
  if (stage && !used.has(id) && collected(hero, stage.type).length >= stage.sub) return stage;
  hero.warn('未达到收集件数');
  return undefined;
}

on(CollectModel, 3, (hero, { rewardId }) => {
  const { rewarded } = collections(hero);
  const stage = ready(hero, rewardId, rewarded);
  if (!stage) return;
  // Marked before the things are given, so that a state sent meanwhile already shows the reward as
  // taken.
  rewarded.add(rewardId);
  hero.gainAll(stage.reward);
  tell(hero);
});

on(CollectModel, 4, (hero, { suitId }) => {
  const { active } = collections(hero);
  if (!ready(hero, suitId, active)) return;
  active.add(suitId);
  // Must come after the stage is added, since the boon below reads the active set.
  hero.refresh();
  tell(hero);
});

boon((hero) => stages().map(({ id, att }) => (collections(hero).active.has(id) ? att : '')));
