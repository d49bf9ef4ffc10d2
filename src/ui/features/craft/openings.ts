/*
 * Prepares the bag, the worn gear and the arguments with which the crafting windows are opened,
 * keyed by window number. An entry first fills the shared game data where its window needs it and
 * then returns the arguments, so the filling has to come first. `study` builds on `gather` and
 * adds worn pieces, sockets and a tempering level.
 */
import { fillBag, items } from '../../../../tests/harness/bag';
import { know, of, type Openings } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';

/** Gems, gear and herbs to make something of. */
export function gather(): void {
  const stacks = [101, 102, 9003, 9006].map((itemId) => ({ itemId, count: 7 }));
  fillBag(11013, 12013, 10021, 10022, 10022, 10023, ...stacks);
  const gems = [8011, 8012, 8013, 8021, 8022, 8031];
  const baoshiList = gems.map((configId, i) => ({ configId, uniqueId: Long.fromNumber(100 + i), count: 7 }));
  know('bag', { baoshiList });
  gd.bag.updateCoin(1, 90_000);
}

/** Two books with gems, and rings to be tempered. */
function study(): void {
  gather();
  const worn = { 159: 90006, 160: 90011, 41: 14041, 43: 14043 };
  // Whole-number keys are walked in ascending order, here 41, 43, 159, 160, whatever the order
  // written above. `Object.values` walks them the same way, so piece `i` belongs to `slots[i]`.
  const slots = Object.keys(worn).map(Number);
  gd.worn.setEquipInfo(items(...Object.values(worn)).map((piece, i) => ({ ...piece, index: slots[i]! })));
  // The position in the list becomes the socket's index: 8014 goes to index 3.
  const sockets = [8021, 8012, 0, 8014, 0, 0].map((lingShiId, index) => ({ index, state: 1, lingShiId }));
  know('xinfa', { baoshiInfo: { 159: sockets } });
  gd.upgrades.updateTeJieCuiLian([{ subType: 43, level: 2, rate: 500, result: 0 }]);
}

export const openings: Openings = {
  291: () => {
    study();
    return of(null, 0);
  },
  348: () => {
    study();
    return of({ sub: 159, cfg: cm.xinfacfg[8012], type: 0, index: 1 });
  },
  386: () => {
    gather();
    return of(null, 1);
  },
  3434: () => {
    fillBag(60211, 60222, { itemId: 60231, count: 3 }, { itemId: 60232, count: 1 });
    return of(null, 0);
  },
  518: () => {
    gather();
    return of(null, 0, 3);
  },
  1301: () => of(11014),
  3572: () => {
    fillBag(11013, { itemId: 8031, count: 1 }, { itemId: 1, count: 90000 });
    return of({ little: '神兵合成', function: 'hecheng|0#95001' }, 95001);
  },
  634: () => of({ id: 1, type: 1, itemid1: '101#3', product: '103#1' }),
  743: () => of({ configId: 1, itemId: 8021, count: 1, success: true }),
};
