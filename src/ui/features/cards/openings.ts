/*
 * Fills the codex and the bag of cards so that the four card windows have something to show. Each
 * entry runs `collect` first, since 498 picks its card from the levels just set.
 */
import { items } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';
import { cardsOf } from './cards';

export function collect(): void {
  // The first card stands at the top level 10, the others at 2 to 6 by position, so finished and
  // unfinished cards both occur.
  const cards = [1, 2, 3, 5, 17, 29].map((key, i) => ({ key, value: i === 0 ? 10 : i + 1 }));
  gd.tulu.tuLuInfo({ unlockedHandbookCids: [], requiredRewardCids: [], monsterCardProgress: cards });
  const held = items(5203, 5204, 5204, 5205, 5207, 5209, 5280, 5281);
  gd.bag.tuluList = held.map(({ itemId, lid }) => ({ configId: itemId, uniqueId: lid, count: 1 })) as never;
}

const open = () => {
  collect();
  return of(null);
};

export const openings: Openings = {
  497: open,
  498: () => {
    collect();
    return of(cardsOf(1)[2]);
  },
  499: open,
  500: open,
};
