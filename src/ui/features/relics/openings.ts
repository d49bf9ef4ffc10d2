import { fillBag } from '../../../../tests/harness/bag';
import { know, of, type Openings } from '../../../../tests/harness/opening';
import { RecycleKind } from '#data/bag/RecycleTicks';
import { ShengQiType } from '#data/relics/ShengQiBase';
import { Long } from '#platform/Long';
import { gd } from '#registry';

/** Some relics with stars, and shards for more. */
function activate(): void {
  fillBag({ itemId: 5637, count: 6 }, 10022, 10032, 10042, 10063, 10073, 10083, 10043);
  gd.bag.recycleLog = { 10042: { [RecycleKind.RELIC]: true }, 10063: { [RecycleKind.RELIC]: true } };
  const stars = { 531: 7, 532: 3, 533: 1, 536: 10, 540: 2 };
  gd.shengqi.saveInfo(
    Object.entries(stars).map(([group, level]) => {
      const value = Number(group) * 10_000 + level;
      const cfgId = [{ key: ShengQiType.shengxing, value }];
      return { group: Number(group), cfgId, shenZhu: [], cuiLianExp: 60, cuiLianId: level > 2 ? 3 : 0 };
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
  667: () => {
    fillBag();
    const held = [5401, 5402, 5401, 5411, 5402].map((configId, i) => ({
      configId,
      uniqueId: Long.fromNumber(i + 1),
    }));
    know('bag', { mingwenList: held });
    return of(null);
  },
  849: () => of(10042),
};
