/*
 * Maps window numbers to functions that set up the game data a window needs and return what it is
 * opened with.
 */
import { fillBag, items } from '../../../../../tests/harness/bag';
import { of, type Openings } from '../../../../../tests/harness/opening';
import { gd } from '#registry';

const artefacts = () => {
  // Puts the first piece into slot 156 and the second into 240, both among the five that window
  // 806 shows.
  gd.worn.setEquipInfo(items(15502, 15505).map((piece, i) => ({ ...piece, index: [156, 240][i]! })));
  fillBag({ itemId: 15503, gridIndex: 10002 });
  return of(null);
};

export const openings: Openings = {
  366: () => {
    fillBag({ itemId: 33106, count: 6 });
    return of(33106);
  },
  671: () => of({ 1: 1200, 499: 300, 8011: 2 }),
  700: () => of({ reward: [{ itemId: 1, itemCount: 900 }], extraReward: [{ itemId: 8012, itemCount: 1 }] }),
  805: artefacts,
  806: artefacts,
  835: () => of({ 2: 60, 1: 5000 }),
  // Gives `count` where 700 gives `itemCount`; the window reads either.
  385: () => of({ reward: [{ itemId: 306, count: 1 }] }),
  860: () =>
    of({
      param: [
        { itemId: 306, count: 1 },
        { itemId: 301, count: 3 },
      ],
    }),
  3531: () => of('8011#2'),
  3532: () => {
    fillBag(11014);
    return of(11014);
  },
};
