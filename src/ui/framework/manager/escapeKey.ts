import { NpcDialogManager, TipsManager, uim } from '#registry';
import { AlertDlgManager } from '../alerts/AlertDlgManager';

/** Closes a tooltip, else the topmost window that may be closed so, else a talk. Behind a question it does nothing. */
export function escape(): void {
  if (AlertDlgManager.Instance.open) return;
  if (TipsManager.Instance.current) TipsManager.Instance.closeTip();
  else if (!uim.closeTopmost()) NpcDialogManager?.Instance.closeTip();
}

export function closeOnEscape(): void {
  addEventListener('keydown', ({ key }) => {
    if (key === 'Escape') escape();
  });
}
