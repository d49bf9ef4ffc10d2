import { fillBag, items } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';
import { awake } from '../spirit/openings';

const HELD = [
  { itemId: 5631, count: 36 },
  { itemId: 5632, count: 2 },
  { itemId: 5001, count: 9 },
  21102,
  21104,
];

export const openings: Openings = {
  241: () => {
    gd.player.setEquipInfo(items(16002, 16003).map((piece, i) => ({ ...piece, index: 601 + i })));
    awake();
    fillBag(...HELD);
    const lines = [18, 0, 10].map((level, i) => {
      return { type: i + 1, level, zhuFuTime: 0, baoJi: 0, progress: 0, rewardList: [] };
    });
    const state = { circleSuitConfigId: 0, magicCircleBeanList: lines, rewardList: [] };
    gd.zhenfa.updateCMDResMagicCircleInfoMessage(state);
    return of(null, 0);
  },
};
