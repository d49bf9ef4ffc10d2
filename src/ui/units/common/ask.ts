import type { Joined } from '#logic/text/joined';
import { AlertDialog } from '#registry';
import { canPay } from './Act';

/** Asks before something that can't be undone: `ask('确定删除这封邮件吗？', () => …)`. */
export function ask(
  question: string,
  agreed: () => void,
  buttons: readonly string[] = ['取消', '确定'],
): void {
  const run = (answer: number): void => {
    if (answer === AlertDialog.AGREE) agreed();
  };
  AlertDialog.showAlert(question, '提示', buttons, { run });
}

/** Asks whether to spend a price. Nobody is asked whether to spend what he hasn't got: he is told what is missing. */
export function askToPay(
  price: Joined,
  question: string,
  agreed: () => void,
  buttons?: readonly string[],
): void {
  if (canPay(price)) ask(question, () => canPay(price) && agreed(), buttons);
}
