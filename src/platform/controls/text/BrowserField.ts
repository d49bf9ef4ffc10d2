/*
 * Keeps an invisible input or textarea in the page that holds the text and selection while the
 * player types. The constructor sets it up, listens, puts it into the body and gives it the
 * keyboard; from then on the page's events are passed on as calls of FieldEvents. The owner reads
 * text and selection back from here and moves the element over the drawn text. All listeners share
 * one abort signal, so close() ends them together.
 */
import { type Area, cover } from '../pageArea';
import type { FieldEvents, FieldOptions, TextField } from './TextField';

/** Unseen, and out of the way of the pointer. Smaller letters would make phones zoom in. */
const look = `position:fixed;opacity:0;pointer-events:none;border:0;padding:0;margin:0;resize:none;
  font-size:16px;outline:none;overflow:hidden`;

/** A press on the canvas would take the keyboard away from the field. */
function keepKeyboard(event: MouseEvent): void {
  // Taking the focus is the default action of a mouse press. Presses on other elements of the page
  // keep it, and then blur reports that the field was left.
  if (event.target instanceof HTMLCanvasElement) event.preventDefault();
}

/** A text field of the page, which brings input methods, paste, undo and the keyboard of phones. */
export class BrowserField implements TextField {
  composing = false;
  private readonly element: HTMLInputElement | HTMLTextAreaElement;
  private readonly listening = new AbortController();

  constructor({ text, multiline, password, digits }: FieldOptions, events: FieldEvents) {
    const element = document.createElement(multiline ? 'textarea' : 'input');
    this.element = element;
    // A textarea has no password type, so the wish counts for one line only.
    if (element instanceof HTMLInputElement && password) element.type = 'password';
    if (digits) element.inputMode = 'numeric';
    element.autocomplete = 'off';
    element.spellcheck = false;
    // Replaces the whole inline style, so it has to come before moveTo() writes the place into it.
    element.style.cssText = look;
    element.value = text;
    this.listen(events, multiline);
    document.body.append(element);
    // Focus works only on an element that is in the document, hence after append. Without
    // preventScroll the page could scroll to the field.
    element.focus({ preventScroll: true });
  }

  private listen(events: FieldEvents, multiline: boolean): void {
    const { element } = this;
    const { signal } = this.listening;
    const on = <K extends keyof HTMLElementEventMap>(
      type: K,
      run: (event: HTMLElementEventMap[K]) => void,
    ): void => element.addEventListener(type, run as EventListener, { signal });
    on('compositionstart', () => {
      this.composing = true;
    });
    on('compositionend', () => {
      // Cleared before the call, because the listener holds back limits and change reports while
      // composing is true.
      this.composing = false;
      events.input();
    });
    on('input', () => events.input());
    on('blur', () => events.left());
    on('keyup', (event) => event.stopPropagation());
    on('keydown', (event) => {
      // The game's own keys must not hear what is typed.
      event.stopPropagation();
      // These keys belong to the input method: an Enter that accepts a word must not count as the
      // end of the entry.
      if (event.isComposing) return;
      if (event.key === 'Tab') {
        // Otherwise the browser would also move the focus, to an element of its own choice.
        event.preventDefault();
        events.next(event.shiftKey);
      } else if (event.key === 'Enter' && !multiline) {
        events.enter();
      } else if (event.key === 'Escape') {
        // Leads to the blur listener, so Escape ends in events.left() like any other loss of the
        // keyboard.
        element.blur();
      }
    });
    // Capturing on the document runs before the canvas's own listeners, so none of them can stop
    // the event first.
    document.addEventListener('mousedown', keepKeyboard, { signal, capture: true });
  }

  get text(): string {
    return this.element.value;
  }

  set text(text: string) {
    this.element.value = text;
  }

  get selectionStart(): number {
    return this.element.selectionStart ?? 0;
  }

  get selectionEnd(): number {
    return this.element.selectionEnd ?? 0;
  }

  select(start: number, end: number): void {
    if (start === this.selectionStart && end === this.selectionEnd) return;
    this.element.setSelectionRange(start, end);
  }

  moveTo(area: Area): void {
    cover(this.element, area);
  }

  close(): void {
    // First the listeners, then the element: removing a focused element can fire blur, which would
    // call events.left() in the middle of closing.
    this.listening.abort();
    this.element.remove();
  }
}
