import { Long } from '#platform/Long';
import { gd } from '#registry';
import { dress, of, type Openings } from '../../../../tests/harness/opening';

const HUNT = 603;

/** A warehouse after some lucky hours. */
function store(): void {
  dress();
  const found = [40041076, 306, 302, 103, 104, 8011, 8012, 11012, 12012, 10042, 101, 404];
  gd.xunbao.setWareHouseInfo({
    warehouseType: 1,
    item: found.map((itemId, i) => ({
      itemId,
      uniqueId: Long.fromNumber(900 + i),
      count: itemId < 10_000 ? 2 + i : 1,
      bestAttBean: undefined,
      jiPinBean: undefined,
    })),
  });
}

export const openings: Openings = {
  584: () => {
    store();
    return of(null);
  },
  594: () => {
    dress();
    return of(HUNT);
  },
  632: () => of(HUNT),
  789: () => {
    store();
    return of(null);
  },
};
