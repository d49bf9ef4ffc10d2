/*
 * Lets heroes claim a target when they meet its condition, enough known heroes of their world meet
 * it too, and they hold the things it names. Each part of a target can also bring a small reward
 * of its own, a point. `tell` sends the whole state and remembers the things held, so that later
 * changes to the bag are only told when they touch those things.
 */
import type { RowOf } from '#config/tables';
import { itemCount } from '#logic/text/items';
import { entries, fields } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { knownHeroes } from '../../world/known';
import { ofHero } from '../../world/ofHero';
import { gives, Offers } from './shapes';

type Target = RowOf<'activitylandopen'>;

/** The first parts of a target are no things to gather: its condition, and how many meet it. */
const TITLES = 2;

const targets = (): Target[] => Object.values(content.tables.activitylandopen);

/** What a hero must have on him. */
const thingsOf = ({ targetShow }: Target) =>
  entries(targetShow, '&').flatMap((part, place) =>
    place < TITLES ? [] : (itemCount(fields(part, '|')[0]) ?? []),
  );

/** How many have come so far, also those who are away now. */
const companions = ({ world }: Hero, { targetCondition }: Target): number =>
  knownHeroes(world).filter((hero) => !missing(hero, targetCondition)).length;

/**
 * Having the things is enough: claiming a target checks the bag but takes nothing from it. A
 * target that names no things counts as gathered.
 */
const isGathered = (hero: Hero, row: Target): boolean =>
  thingsOf(row).every(({ itemId, count }) => hero.bag.count(itemId) >= count);

/**
 * The hero's own condition is checked by `Offers` after `isReached`, so he first hears that a
 * target isn't reached if both fail.
 */
const rises = new Offers<Target>(
  ({ id }) => id,
  (row, hero) => ({
    reward: row.reward,
    condition: row.targetCondition,
    isReached: isGathered(hero, row) && companions(hero, row) >= row.TTnumble,
  }),
);

/**
 * One part of a target's `targetShow`, with `place` counted from 1: the condition is 1, the number
 * of heroes 2, and the things follow from 3.
 */
interface Point {
  target: Target;
  place: number;
}
const isPointReached = (hero: Hero, { target, place }: Point): boolean => {
  if (place === 1) return !missing(hero, target.targetCondition);
  if (place === TITLES) return companions(hero, target) >= target.TTnumble;
  // Place 3 is the first thing: 3 - 2 - 1 = 0. A place with no thing behind it is never reached.
  const thing = thingsOf(target)[place - TITLES - 1];
  return !!thing && hero.bag.count(thing.itemId) >= thing.count;
};
/**
 * The key has the same form as the `pointKey` that the client is sent.
 */
const points = new Offers<Point>(
  ({ target, place }) => `${target.id}#${place}`,
  (point, hero) => ({ reward: point.target.pointReward, isReached: isPointReached(hero, point) }),
);
/**
 * Targets without a `pointReward` have no points, so requests for them find no row.
 */
const pointsOf = (target: Target): Point[] =>
  target.pointReward ? entries(target.targetShow, '&').map((_, i) => ({ target, place: i + 1 })) : [];

/**
 * The counts in table order, joined into one text, so that two states can be compared at once.
 */
const thingsHeld = (hero: Hero): string =>
  targets()
    .flatMap((row) => thingsOf(row).map(({ itemId }) => hero.bag.count(itemId)))
    .join();
/** What his player knows him to have. */
const known = ofHero(() => ({ things: '' }));

function tell(hero: Hero): void {
  // Noted at every telling, whatever caused it; otherwise the next change to the bag would be
  // compared with an outdated state.
  known(hero).things = thingsHeld(hero);
  hero.send(
    ActivityModel,
    147,
    targets().map((row) => ({ id: row.id, count: companions(hero, row) })),
  );
  const taken = points.had(hero, targets().flatMap(pointsOf));
  hero.send(
    ActivityModel,
    164,
    taken.map(({ target, place }) => ({ pointKey: `${target.id}#${place}`, state: 1 })),
  );
  const progress = targets().map((row) => ({
    cfgId: row.id,
    id: row.id,
    complete: rises.count(hero, row) > 0,
    taskData: thingsOf(row).map(({ itemId, count }) => {
      // The count shown stops at what is needed: 7 held of 5 is told as 5 and complete.
      const held = hero.bag.count(itemId);
      return { complete: held >= count, count: Math.min(held, count) };
    }),
  }));
  hero.send(ActivityModel, 131, progress);
}

when('entered', tell);
when('levelled', tell);
/** He also hears when he has more of the things, or has spent some on his growth. */
for (const what of ['gained', 'used', 'grown'] as const) {
  when(what, (...[hero]: [Hero, ...unknown[]]) => {
    // These happenings may concern any item, so the three messages go out only if a count that
    // matters has changed, and only to a hero with a client.
    if (hero.client && thingsHeld(hero) !== known(hero).things) tell(hero);
  });
}
on(ActivityModel, 130, tell);
gives(ActivityModel, 132, rises, ({ value }) => content.tables.activitylandopen[value], tell);
gives(
  ActivityModel,
  148,
  points,
  ({ first, second }) => {
    // An unknown target or place gives undefined, which `take` answers with a warning.
    const target = content.tables.activitylandopen[first];
    return target && pointsOf(target).find(({ place }) => place === second);
  },
  tell,
);
