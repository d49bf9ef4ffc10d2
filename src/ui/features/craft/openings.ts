import { fillBag } from '../../../../tests/harness/bag';
import { know, of, type Openings } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { gd } from '#registry';

/** Gems, gear and herbs to make something of. */
export function gather(): void {
  const stacks = [101, 102, 9003, 9006].map((itemId) => ({ itemId, count: 7 }));
  fillBag(11013, 12013, 10021, 10022, 10022, 10023, ...stacks);
  const gems = [8011, 8012, 8013, 8021, 8022, 8031];
  const baoshiList = gems.map((configId, i) => ({ configId, uniqueId: Long.fromNumber(100 + i), count: 7 }));
  know('bag', { baoshiList });
  gd.bag.updateCoin(1, 90_000);
}

export const openings: Openings = {
  518: () => {
    gather();
    return of(null, 0, 3);
  },
  743: () => of({ configId: 1, itemId: 8021, count: 1, success: true }),
};
