/*
 * Puts worn gear, a bag and circle messages straight into the data stores, so that windows 241 and
 * 248 have something to show, and returns the arguments to open them with.
 */
import { fillBag, items } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';
import { awake } from '../spirit/openings';

/**
 * An entry is either an item with its count or a bare item id.
 */
const HELD = [
  { itemId: 5631, count: 36 },
  { itemId: 5632, count: 2 },
  { itemId: 5001, count: 9 },
  21102,
  21104,
];

function form() {
  gd.worn.setEquipInfo(items(16002, 16003).map((piece, i) => ({ ...piece, index: 601 + i })));
  awake();
  fillBag(...HELD);
  const circle = (type: number, level: number) => {
    return { type, level, zhuFuTime: 0, baoJi: 0, progress: 0, rewardList: [] };
  };
  // The position gives the type, index plus 1: level 18 belongs to type 1, and the last five
  // levels to types 4 to 8, the souls.
  const lines = [18, 0, 10, 3, 0, 16, 4, 12].map((level, i) => circle(i + 1, level));
  const weapons = [circle(1, 5), circle(1007, 3), circle(1008, 2)];
  gd.zhenfa2.updateCMDResMagicCircleInfoMessage({
    circleSuitConfigId: 0,
    magicCircleBeanList: weapons,
    rewardList: [],
  });
  const state = { circleSuitConfigId: 0, magicCircleBeanList: lines, rewardList: [] };
  gd.zhenfa.updateCMDResMagicCircleInfoMessage(state);
  return of(null, 0);
}

export const openings: Openings = { 241: form, 248: form };
