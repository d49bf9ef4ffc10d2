import { NpcDialogManager, TipsManager, uim } from '#registry';
import { AlertDlgManager } from '../alerts/AlertDlgManager';

/** Closes a tooltip that stays, else the topmost window that may be closed so, else a talk. Behind a question it does nothing. */
export function escape(): void {
  if (AlertDlgManager.Instance.open) return;
  const tip = TipsManager.Instance.current;
  TipsManager.Instance.closeTip();
  // What only explains the thing under the pointer isn't what the player wants to leave.
  if (tip && !tip.followsPointer) return;
  if (!uim.closeTopmost()) NpcDialogManager?.Instance.closeTip();
}

export function closeOnEscape(): void {
  addEventListener('keydown', ({ key }) => {
    if (key === 'Escape') escape();
  });
}
