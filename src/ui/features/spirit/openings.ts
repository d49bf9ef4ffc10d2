import { of, type Openings } from '../../../../tests/harness/opening';
import { fillBag } from '../../../../tests/harness/bag';
import { gd } from '#registry';

/** General souls and pieces of the Fuxi set at different levels, with stones for more. */
export function awake(): void {
  fillBag({ itemId: 5001, count: 9 }, { itemId: 8011, count: 30 }, 21102, 21104);
  gd.jianghunData.updateData([
    { type: 1, level: 2, cuiLianExp: 30, cuiLianLevel: 1 },
    { type: 2, level: 3, cuiLianExp: 0, cuiLianLevel: 0 },
  ]);
  gd.fuxiData.updateFuxiData([1, 2, 3, 4, 5, 6, 7].map((type) => ({ type, level: 1 + (type % 3) })));
}

const open = () => {
  awake();
  return of(null, 0);
};

export const openings: Openings = { 510: open, 512: open, 863: open };
