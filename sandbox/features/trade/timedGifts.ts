/*
 * Offers gifts for a limited time, each from the moment its conditions first hold for a hero.
 * Listing them through shown is what starts their clocks, so the start times must be there before
 * an offer is told or checked for its end.
 */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { TimegiftModel } from '#net/models/TimegiftModel';
import { content } from '../../content';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Offers, sells, state } from '../activities/shapes';

type Gift = RowOf<'timeGifg'>;

/** The seconds at which each gift was first on offer: it is from when its conditions hold. */
const starts = ofHero(() => new Map<number, number>());

/**
 * A start is set once and stays, so listing a gift again doesn't lengthen its time.
 */
function shown(hero: Hero): Gift[] {
  const gifts = inOrder(content.tables.timeGifg).filter(({ conditions }) => !missing(hero, conditions));
  for (const { id } of gifts) if (!starts(hero).has(id)) starts(hero).set(id, hero.world.seconds());
  return gifts;
}

/**
 * A gift that has no start counts from -Infinity and is not on sale. With a start at second 1000
 * and an overtime of 600, it is open through second 1599.
 */
const offers = new Offers<Gift>(
  ({ id }) => id,
  ({ id, reward, number, overtime }, hero) => ({
    reward,
    limit: number,
    isReached: (starts(hero).get(id) ?? -Infinity) + overtime > hero.world.seconds(),
  }),
);

const tell = state(TimegiftModel, 2, 1, (hero) =>
  shown(hero).map((gift) => ({
    configId: gift.id,
    count: offers.count(hero, gift),
    time: starts(hero).get(gift.id)!,
  })),
);
sells(
  offers,
  () => inOrder(content.tables.timeGifg),
  ({ rechargeid }) => rechargeid,
  (hero) => tell(hero),
);
when('levelled', (hero) => {
  // Read before shown, which adds new starts to the same map.
  const before = starts(hero).size;
  if (shown(hero).length > before) tell(hero);
});
