import { CallBack3 } from '#logic/CallBack';
import { Lang } from '#logic/Lang';
import { BagModel } from '#net/models/BagModel';
import { AlertDialog, gd } from '#registry';

const EXPLANATION = 2591;
const QUESTION = 2592;

/** Asks whether keys shall open locked cells, as many as there are keys for; without keys it tells what a cell takes. */
export function askToUnlock(locked: number, keysPerCell = 1, storagePage?: number): void {
  const { bag } = gd;
  const [first = 0] = bag.kongjianyaoshis;
  // Bound ones open nothing else.
  const key = bag.kongjianyaoshis.findLast((itemId) => bag.getCount(itemId) >= keysPerCell) ?? first;
  const keys = bag.getCount(key);
  const cells = Math.min(locked, Math.floor(keys / keysPerCell) || 0);
  if (cells === 0) {
    AlertDialog.showAlert(Lang.getId(EXPLANATION, keysPerCell), '提示', ['确认']);
    return;
  }
  const cost = cells * keysPerCell;
  const answered = (answer: number): void => {
    const lid = bag.getLidFromItemId(key);
    if (answer === AlertDialog.AGREE && lid) BagModel.ins().send4(cost, key, lid, keysPerCell, storagePage);
  };
  AlertDialog.showAlert(
    Lang.getId(QUESTION, cells, cost),
    '提示',
    ['取 消', '确认'],
    new CallBack3(answered),
  );
}
