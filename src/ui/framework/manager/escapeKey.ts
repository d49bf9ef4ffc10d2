import { NpcDialogManager, TipsManager, uim } from '#registry';
import { AlertDlgManager } from '../alerts/AlertDlgManager';

const menus = new Set<() => void>();

/** The escape key closes this menu before anything else. Returns the way to withdraw that. */
export function closesFirst(close: () => void): () => void {
  menus.add(close);
  return () => void menus.delete(close);
}

/**
 * Closes a question like a tap beside it, else a menu, else a tooltip that stays, else the topmost window that may be
 * closed so, else a talk.
 */
export function escape(): void {
  if (AlertDlgManager.Instance.leaveTop()) return;
  const menu = Array.from(menus).pop();
  if (menu) return menu();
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
