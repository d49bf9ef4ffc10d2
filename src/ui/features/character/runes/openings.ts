/*
 * Prepares a level 50 hero with three worn runes and three in the bag, and opens window 456 for
 * slot 171.
 */
import { fillBag, items } from '../../../../../tests/harness/bag';
import { of, type Openings } from '../../../../../tests/harness/opening';
import { gd } from '#registry';

export const runes = () => {
  gd.player.level = 50;
  gd.worn.setEquipInfo(
    items(17101, 17301, 33205).map((piece, i) => ({ ...piece, index: [171, 173, 175][i]! })),
  );
  fillBag(33201, 17101, 33204);
};

export const openings: Openings = {
  456: () => {
    runes();
    return of(171);
  },
};
