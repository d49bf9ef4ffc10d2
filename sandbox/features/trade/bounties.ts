/** Bounties: bosses to bring down, each once. */
import type { RowOf } from '#config/tables';
import { GOAL_012 } from '#data/shapes/goals';
import { inOrder } from '#logic/rows';
import { entries, numberAt } from '#logic/text/joined';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { content } from '../../content';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { gives, Offers } from '../activities/shapes';

type Bounty = RowOf<'xuanShang'>;

const targetsOf = ({ monsterId }: Bounty): number[] =>
  entries(monsterId).map((target) => numberAt(target, 0));

/**
 * Kept by boss, not by bounty: one kill serves each bounty that names him, even one whose
 * condition the hero doesn't meet yet.
 */
const kills = ofHero(() => new Set<number>());
/**
 * Counted by type, and reached only when all targets of the row have fallen.
 */
const bounties = new Offers<Bounty>(
  ({ type }) => type,
  (row, hero) => ({
    reward: row.reward,
    condition: row.condition2,
    isReached: targetsOf(row).every((monsterId) => kills(hero).has(monsterId)),
  }),
);

/** What is to be claimed comes first, then the hardest that is open to him: players see the first one of the list. */
function priorityOf(hero: Hero, row: Bounty): number {
  if (bounties.state(hero, row) === GOAL_012.ready) return Infinity;
  const level = Number(content.tables.conditions[Number(row.condition2)]?.conditionParam);
  // The minus puts closed bounties behind the open ones and turns their order round: open 50 and
  // 80, closed 100 and 120 are listed as 80, 50, 100, 120.
  return missing(hero, row.condition2) ? -level : level;
}

/**
 * The sort treats equal priorities apart because two claimable rows would give Infinity minus
 * Infinity, which is NaN and no valid order.
 */
const tell = (hero: Hero): void =>
  hero.send(
    XuanshangModel,
    1,
    inOrder(content.tables.xuanShang)
      .map((row) => ({ row, priority: priorityOf(hero, row) }))
      .sort((a, b) => (a.priority === b.priority ? 0 : b.priority - a.priority))
      .map(({ row }) => ({
        type: row.type,
        killInfoList: targetsOf(row).map((monsterId) => Number(kills(hero).has(monsterId))),
        hasDraw: bounties.count(hero, row) > 0,
      })),
  );
when('entered', tell);
when('levelled', tell);
when('killed', (hero, { monsterId, isBoss }) => {
  // Only the first kill of a boss changes the list, so later ones send nothing.
  if (!isBoss || kills(hero).has(monsterId)) return;
  kills(hero).add(monsterId);
  tell(hero);
});
gives(XuanshangModel, 2, bounties, ({ type }) => content.tables.xuanShang[type], tell);
