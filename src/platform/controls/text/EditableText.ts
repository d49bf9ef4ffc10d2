import type { Container, FederatedPointerEvent } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { isShown, rootOf } from '#platform/ui/places';
import { onDrag, onTap } from '#platform/ui/touch';
import { defineValues } from '#platform/ui/values';
import { openField } from './openField';
import { pageArea } from '../pageArea';
import type { TextField } from './TextField';
import { TextMirror } from './TextMirror';

const BLINK = 1060;
/** Whoever loses his field in the middle of a word types on for a moment. */
const MOMENT = 2000;
let goneUntil = 0;

/** What is typed now was meant for a field that has gone. */
export const isTypingOn = (): boolean => clock.now < goneUntil;

const DIGITS = '0-9';

/**
 * Text that the player can change. A tap gives it the keyboard: then a real text field holds it, and this shows it. Who taps a
 * number means to type another one: it is marked as a whole, and only the next tap puts the caret into it.
 */
export class EditableText extends TextMirror {
  /** The most characters; 0 for no limit. */
  declare maxChars: number;
  /** The characters that may be typed, as in a regular expression's brackets: "0-9". Empty for all. */
  declare restrict: string;

  #field: TextField | undefined;
  /** The text that the listeners know. */
  #told = '';
  #seen = '';
  #changedAt = 0;
  #anchor = 0;
  #root: Container = this;
  #leave: (() => void)[] = [];

  constructor() {
    super();
    this.cursor = 'text';
    this.own(() => this.#vanish());
    onDrag(this, {
      // Phones open their keyboard at the end of a touch only, and the touch may turn out to scroll.
      start: (event) => (this.focused || event.pointerType !== 'touch') && this.#press(event),
      move: (event) => this.#field?.select(...ordered(this.#anchor, this.offsetOf(event.global))),
    });
    onTap(this, (event) => {
      if (!this.focused) this.#press(event);
    });
  }

  get focused(): boolean {
    return this.#field !== undefined;
  }

  /** Gives it the keyboard. Phones show theirs only in answer to a touch. */
  focus(): void {
    if (this.#field || this.disposed) return;
    const { text, multiline, password } = this;
    this.#told = text;
    const digits = this.restrict === DIGITS;
    this.#field = openField(
      { text, multiline, password, digits },
      {
        input: () => this.#typed(),
        enter: () => this.emit('enter'),
        next: (backwards) => this.#focusNext(backwards),
        left: () => this.blur(),
      },
    );
    if (digits) this.#field.select(0, text.length);
    const root = rootOf(this);
    this.#root = root;
    const elsewhere = (event: Event): void => {
      if (!isWithin((event as unknown as FederatedPointerEvent).target, this)) this.blur();
    };
    root.addEventListener('pointerdown', elsewhere, { capture: true });
    this.#leave = [
      () => root.removeEventListener('pointerdown', elsewhere, { capture: true }),
      clock.onFrame(() => this.#follow()),
    ];
    this.#follow();
    this.emit('focus');
  }

  #vanish(): void {
    if (this.#field) goneUntil = clock.now + MOMENT;
    this.blur();
  }

  blur(): void {
    const field = this.#field;
    if (!field) return;
    this.#field = undefined;
    field.close();
    for (const end of this.#leave.splice(0)) end();
    this.invalidate();
    this.emit('blur');
  }

  /** Runs when the player changes the text, not when code does. */
  onChange(handler: (text: string) => void): () => void {
    return this.#listen('change', handler);
  }

  /** The enter key, in a text of one line. */
  onEnter(handler: () => void): () => void {
    return this.#listen('enter', handler);
  }

  onFocus(handler: () => void): () => void {
    return this.#listen('focus', handler);
  }

  onBlur(handler: () => void): () => void {
    return this.#listen('blur', handler);
  }

  /** The text shows something else, whoever changed it. */
  onTextShown(handler: () => void): () => void {
    return this.#listen('shown', handler);
  }

  #listen(event: string, handler: (text: string) => void): () => void {
    this.on(event, handler);
    return () => void this.off(event, handler);
  }

  /** What code sets goes to the field too. */
  override textSet(): void {
    if (this.#field && this.#field.text !== this.text) {
      this.#field.text = this.text;
      this.#told = this.text;
    }
    super.textSet();
  }

  protected override selection(): TextField | undefined {
    return this.#field;
  }

  // ---- typing

  #typed(): void {
    const field = this.#field;
    if (!field) return;
    // Cutting into a word that is still being put together would break it off.
    if (!field.composing) this.#limit(field);
    this.text = field.text;
    this.#follow();
    if (field.composing || this.text === this.#told) return;
    this.#told = this.text;
    this.emit('change', this.text);
  }

  #limit(field: TextField): void {
    const { restrict, maxChars, multiline } = this;
    const end = field.selectionEnd;
    const allowed = (text: string): string => {
      const kept = restrict ? text.replace(new RegExp(`[^${restrict}]`, 'gu'), '') : text;
      return multiline ? kept : kept.replace(/[\r\n]+/g, ' ');
    };
    const [before, after] = [allowed(field.text.slice(0, end)), allowed(field.text.slice(end))];
    // The typed text gives way, not what stood behind it.
    const room = maxChars > 0 ? Math.max(0, maxChars - Array.from(after).length) : Infinity;
    const typed = Array.from(before).slice(0, room).join('');
    const text = typed + after;
    if (text === field.text) return;
    field.text = text;
    field.select(typed.length, typed.length);
  }

  #focusNext(backwards: boolean): void {
    const all: EditableText[] = [];
    const search = (view: Container): void => {
      if (!view.visible) return;
      if (view instanceof EditableText && view.eventMode !== 'none') all.push(view);
      for (const child of view.children) search(child);
    };
    search(rootOf(this));
    const next = all[(all.indexOf(this) + (backwards ? all.length - 1 : 1)) % all.length];
    if (!next || next === this) return;
    this.blur();
    next.focus();
  }

  #press(event: FederatedPointerEvent): boolean {
    if (this.disposed) return false;
    const isMarked = !this.focused && this.restrict === DIGITS;
    this.focus();
    if (isMarked) return false;
    this.#anchor = this.offsetOf(event.global);
    this.#field?.select(this.#anchor, this.#anchor);
    this.#follow();
    return true;
  }

  /** Once a frame: the arrow keys, undo and the like change the field without a word. */
  #follow(): void {
    const field = this.#field;
    if (!field) return;
    if (!isShown(this, this.#root)) return this.#vanish();
    const seen = `${field.selectionStart} ${field.selectionEnd} ${this.text}`;
    if (seen !== this.#seen) {
      this.#seen = seen;
      this.#changedAt = clock.now;
      this.invalidate();
    }
    this.caret.visible = (clock.now - this.#changedAt) % BLINK < BLINK / 2;
    field.moveTo(pageArea(this));
  }
}

const ordered = (a: number, b: number): [number, number] => (a < b ? [a, b] : [b, a]);

function isWithin(view: unknown, outer: Container): boolean {
  for (let at = view as Container | null; at; at = at.parent) if (at === outer) return true;
  return false;
}

defineValues(EditableText, { maxChars: 0, restrict: '' }, () => {});
