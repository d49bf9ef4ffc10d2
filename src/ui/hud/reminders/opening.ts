/** What a tap on a reminder does: it opens a window or asks a question. */
import { CallBack3 } from '#logic/CallBack';
import { serverNow } from '#logic/time/server';
import { AlertDialog, uim } from '#registry';

/** The server second until which the news of a called boss is worth a look: others will have felled him by then. */
export const newsEnd = (): number => serverNow() / 1000 + 300;

export const open = (id: number, data: unknown = null, ...args: unknown[]) => uim.show(id, { data, args });
export const toggle = (id: number, ...args: unknown[]) =>
  uim.showOrHide(id, args.length ? { data: null, args } : null);
export const toggles =
  (id: number, ...args: unknown[]) =>
  () =>
    toggle(id, ...args);

/** Runs `agree` when the player agrees to a question, `refuse` when he says no. */
export const answers = (agree: () => void, refuse?: () => void) =>
  new CallBack3((answer) => {
    if (answer === AlertDialog.AGREE) agree();
    else if (answer === AlertDialog.CANCEL) refuse?.();
  });
