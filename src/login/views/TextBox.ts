/*
 * Shows a titled rich text in a panel that its `hidden` class hides. A static field remembers the
 * box opened last, and `open` closes that one before it shows its own.
 */
import { button, el, show } from '../dom';
import { richText } from '../richText';

/** A titled, scrolling text with a close button. */
export class TextBox {
  private readonly title = el('h2');
  private readonly text = el('div', { class: 'scroll-text', tabIndex: 0 });
  readonly view = el(
    'div',
    { class: 'panel text-box hidden', attrs: { role: 'dialog' } },
    this.title,
    this.text,
    button('×', () => this.close(), 'close'),
  );

  /** The one that is open: the next takes its place. */
  private static current?: TextBox;

  constructor(private readonly onLink?: (name: string) => void) {}

  open(title: string, markup: string): void {
    // `close` leaves the field set, so this may be a box already closed, or this very one; hiding
    // it once more changes nothing.
    TextBox.current?.close();
    TextBox.current = this;
    this.title.textContent = title;
    this.text.replaceChildren(richText(markup, this.onLink));
    show(this.view, true);
    this.text.scrollTop = 0;
  }

  get isOpen(): boolean {
    return !this.view.classList.contains('hidden');
  }

  close(): void {
    show(this.view, false);
  }
}
