/*
 * Prepares a hero in mid-progress and lists, by window number, how to open the arts windows with
 * that state. The state is written straight into the data stores, with no server exchange.
 */
import { fillBag, items } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { cm, gd } from '#registry';

const practise = () => {
  Object.assign(gd.player, { career: 1, level: 60 });
  fillBag(
    { itemId: 5213, count: 2 },
    { itemId: 5216, count: 1 },
    { itemId: 5217, count: 3 },
    { itemId: 8012, count: 9 },
  );
  // Pairs the four pieces with places 1, 4, 5 and 8 in order, so both lists must keep the same
  // length.
  gd.worn.setEquipInfo(
    items(11012, 10042, 11052, 10082).map((piece, i) => ({ ...piece, index: [1, 4, 5, 8][i]! })),
  );
  gd.sectSkill.updateData([12, 21]);
  const cards = (cm.linggentianming[1] ?? []).map(({ id }) => id);
  gd.linggentianmingData.updteAllList({ LingGenTianMingCidList: cards, goalsCidList: [] });
  gd.linggenshenghua.resolverData({ level: [{ type: 1, level: 3, exp: 60 }], useCount: 1 });
  gd.zhulingdata.resovleData([{ type: 8, level: 2 }]);
  gd.xinfa2.updateData([{ type: 1, group: 1, level: 3 }]);
  gd.shenbing.tequanInfo = 1;
};

/**
 * Returns a function so that practise runs when a window is opened and not when this module loads.
 */
const open = (data?: unknown) => () => {
  practise();
  return of(data ?? null);
};

export const openings: Openings = {
  242: open(),
  377: open(),
  381: open({ type1: 2, type2: 1 }),
  454: open(),
  3533: open(),
};
