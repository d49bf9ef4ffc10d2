/*
 * Prepares player data for opening this folder's windows, keyed by window id. Each entry fills the
 * bag and the models first and then returns the arguments to open with, so the first draw already
 * finds its data.
 */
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
  // The remainder spreads the levels: types 1 to 7 get 2, 3, 1, 2, 3, 1, 2.
  gd.fuxiData.updateFuxiData([1, 2, 3, 4, 5, 6, 7].map((type) => ({ type, level: 1 + (type % 3) })));
}

const open = () => {
  awake();
  return of(null, 0);
};

/**
 * Returns a function, so data is set only when that is called. A configId of 0 opens the fate
 * page, any other the lots.
 */
const drawn = (configId: number) => () => {
  fillBag({ itemId: 5652, count: 9 }, { itemId: 20, count: 30 }, { itemId: 1, count: 900 });
  const fateBeanList = [3, 2, 2, 1, 0].map((level, i) => ({ type: i + 1, level }));
  gd.tianming.updateInfo({ suitConfigId: 2, fateBeanList });
  gd.chouqian.updateInfo({ configId, surplusCount: 2, surplusBuyCount: 5 });
  return of(null, configId ? 1 : 0);
};

export const openings: Openings = {
  319: () => [drawn(0)(), drawn(2)()],
  510: open,
  514: () => of(10022),
  512: open,
  863: open,
};
