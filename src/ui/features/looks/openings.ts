/*
 * Prepares a hero and the arguments for opening each window of the looks. The state is set inside
 * functions, so it is built when a window is opened and not when the module loads.
 */
import { fillBag } from '../../../../tests/harness/bag';
import { dress, of, type Openings } from '../../../../tests/harness/opening';
import { gd } from '#registry';

/** A hero with some looks, one of them for a while, and what raises them. */
function own(): void {
  dress();
  fillBag(
    { itemId: 5651, count: 9 },
    { itemId: 5652, count: 9 },
    { itemId: 8011, count: 9 },
    { itemId: 1, count: 900 },
    7201,
  );
  const levels = { 5001: 3, 5101: 2, 5102: 2, 6101: 1, 6201: 1, 6301: 1 };
  const titles = Object.entries(levels).map(([id, level]) => {
    // Look 5101 runs out 90,000 seconds, or 25 hours, after the server's time, which is turned
    // from milliseconds into seconds. The others get 0 and last.
    const timeout = Number(id) === 5101 ? Math.floor(gd.serv.servertime / 1000) + 90_000 : 0;
    return { titleId: Number(id), level, timeout };
  });
  gd.fame.setTitles({ titles, worn: [5102, 5001] });
  // Joins each id with its level, such as "5001#3".
  gd.fame.titlePosInfo = Object.entries(levels).map((entry) => entry.join('#'));
  gd.shizhuangdunpaiup.updateInfo([
    { type: 1, cfgId: 100003 },
    { type: 2, cfgId: 200002 },
  ]);
  gd.shenzhuangcollect.updateShenZhuangCollectInfo({
    hallowsInfo: [{ type: 1, subType: [1, 2, 3, 5] }],
    reward: [11],
    attr: [],
  });
}

const open =
  (data: unknown = null, ...args: unknown[]) =>
  () => {
    own();
    return of(data, ...args);
  };

const titled = () => {
  own();
  gd.map.curMapId = 1001;
  gd.lilian.curFengHaoId = 3;
  gd.cuitiData.updateDanyao({ usageCount: 0, remainingPoints: 6, fengHaoId: 4, bean: [] });
  return of(null, 0);
};

export const openings: Openings = {
  313: open(),
  315: open(),
  399: open(null, 0),
  // Two openings of the same window: the tab of clothes and, with -1, the tab of suits.
  545: () => [open(null, 0, 1)(), open(null, 0, -1)()],
  557: titled,
  558: titled,
  709: open(5102),
};
