import { AlertDialog } from '#registry';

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
