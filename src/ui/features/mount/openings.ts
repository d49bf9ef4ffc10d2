/*
 * Prepares worn pieces, bag and mount data in `gd`, so that windows 596 and 643 can both open from
 * the same state.
 */
import { fillBag, items } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';

const ride = () => {
  // 78001 goes to index 780 and 78102 to 781.
  gd.worn.setEquipInfo(items(78001, 78102).map((piece, i) => ({ ...piece, index: 780 + i })));
  fillBag({ itemId: 5603, count: 36 }, { itemId: 5610, count: 1 });
  gd.zuoqi.updateZuoQiInfo({ cfgId: 7, titleId: 6102, exp: 0, suitLevel: 0, rechargeList: [] });
  return of(null, 0);
};

export const openings: Openings = { 596: ride, 643: ride };
