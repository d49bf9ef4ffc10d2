import { TipsManager, uim } from '#registry';
import { AlertDlgManager } from '../alerts/AlertDlgManager';

/** The escape key closes a tooltip, else the topmost window that it may close. Behind a question it does nothing. */
export function closeOnEscape(): void {
  addEventListener('keydown', ({ key }) => {
    if (key !== 'Escape' || AlertDlgManager.Instance.open) return;
    if (TipsManager.Instance.current) TipsManager.Instance.closeTip();
    else uim.closeTopmost();
  });
}
