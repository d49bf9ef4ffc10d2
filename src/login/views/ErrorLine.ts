/*
 * Shows a text for `time` and then hides it. A new text first cancels the pending hide, so an
 * older timer can't cut it short.
 */
import { clock } from '#platform/services/Clock';
import { el, show } from '../dom';

/** Tells the player for a moment what is wrong. */
export class ErrorLine {
  readonly view = el('div', { class: 'error-line hidden', attrs: { role: 'alert' } });
  private cancel?: () => void;

  constructor(private readonly time: number) {}

  tell(text: string): void {
    this.cancel?.();
    this.view.textContent = text;
    show(this.view, true);
    this.cancel = clock.after(this.time, () => show(this.view, false));
  }

  dispose(): void {
    this.cancel?.();
  }
}
