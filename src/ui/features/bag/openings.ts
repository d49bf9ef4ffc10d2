/*
 * Maps the numbers of the bag's windows to functions that first fill the game's data and then
 * return what the window is opened with.
 */
import { cm, gd } from '#registry';
import { fillBag, items } from '../../../../tests/harness/bag';
import { dress, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  541: () => {
    dress();
    return of(null);
  },
  542: () => {
    dress();
    const grids = { emptyGridCount: 30, maxGridCount: 36 };
    gd.storage.storageInfo([{ page: 1, ...grids, itemList: items(11014, 10063, 10033) }]);
    return of(null);
  },
  559: () => {
    fillBag({ itemId: 306, count: 12 }, { itemId: 308, count: 2 }, 309);
    // Three openings of one window, one for each box, with the box's row as data and its id beside
    // it.
    return [306, 308, 309].map((box) => of(cm.item[box], box));
  },
  670: () => {
    dress();
    gd.recycling.recycleLog = { 11011: { 1: true }, 12012: { 1: true } };
    return of(null);
  },
  791: () => {
    dress();
    return of(11011);
  },
};
