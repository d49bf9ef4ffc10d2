import { AlertDialog } from '#registry';
import { CallBack3 } from './CallBack';

/** What an alert is told to do when the player agrees. */
export const onAgree = (run: () => unknown): CallBack3 =>
  new CallBack3((answer) => {
    if (answer === AlertDialog.AGREE) run();
  });
