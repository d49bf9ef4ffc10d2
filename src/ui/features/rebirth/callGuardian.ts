/*
 * Asks whether to pay for the refining boss and sends the call when the player agrees.
 */
import { numberAt } from '#logic/text/joined';
import { LiantiModel } from '#net/models/LiantiModel';
import { clock } from '#platform/services/Clock';
import { Long } from '#platform/Long';
import { AlertDialog, emIns, ncm } from '#registry';
import { refiningRow } from './LianTiPage';
import { canPay } from '#ui/units/common/Act';

const QUESTION = 223;
const PAUSE = 2000;

let lastCall = -Infinity;

/** Calls the refining boss against whom the hero fights, for a price; then not again for two seconds. */
export function callGuardian(): void {
  if (clock.now - lastCall < PAUSE) return ncm.err('操作过快，请稍后再试');
  // The pause counts from the question, not from the answer, so even a refused question holds back
  // the next one.
  lastCall = clock.now;
  const run = (answer: number): void => {
    // The row is read again because the refining may have moved on while the question stood open.
    const row = refiningRow();
    if (answer !== AlertDialog.AGREE || !row || !canPay(row.monsterCost)) return;
    // Without a target the request still goes out, with zero as its id.
    const target = emIns.getEntity(emIns.firstPlayer?._entityTargetId ?? '');
    LiantiModel.ins().send5(row.type, target?.realUid ?? Long.Zero);
  };
  AlertDialog.showAlertById(QUESTION, { run }, String(numberAt(refiningRow()?.monsterCost, 1)));
}
