import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { ShengQiType } from '#data/relics/ShengQiBase';
import { gd } from '#registry';

/** Some relics with stars, and shards for more. */
function activate(): void {
  fillBag({ itemId: 5637, count: 6 });
  const stars = { 531: 7, 532: 3, 533: 1, 536: 10, 540: 2 };
  gd.shengqi.saveInfo(
    Object.entries(stars).map(([group, level]) => {
      const value = Number(group) * 10_000 + level;
      const cfgId = [{ key: ShengQiType.shengxing, value }];
      return { group: Number(group), cfgId, shenZhu: [], cuiLianExp: 0, cuiLianId: 0 };
    }),
  );
}

export const openings: Openings = {
  245: () => {
    activate();
    return of(null, 0);
  },
  355: () => {
    activate();
    return of(null);
  },
};
