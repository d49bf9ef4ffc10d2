import { type Container, type FederatedPointerEvent, Graphics, type PointData } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { TextFormat } from '#platform/ui/text/format';
import { measure } from '#platform/ui/text/lines';
import { onDrag, onTap } from '#platform/ui/touch';
import { defineValues } from '#platform/ui/values';
import { caretPlace, type EditLine, editLines, offsetAt } from './editLines';
import { openField } from './openField';
import { pageArea } from './pageArea';
import type { TextField } from './TextField';

const BLINK = 1060;

/** Text that the player can change. A tap gives it the keyboard: then a real text field holds it, and this shows it. */
export class EditableText extends Group {
  declare text: string;
  declare size: number;
  declare textColor: number;
  declare textAlign: 'left' | 'center' | 'right';
  declare multiline: boolean;
  declare password: boolean;
  /** The most characters; 0 for no limit. */
  declare maxChars: number;
  /** The characters that may be typed, as in a regular expression's brackets: "0-9". Empty for all. */
  declare restrict: string;

  readonly #marked = this.addChild(new Graphics());
  readonly #caret = this.addChild(new Graphics());
  readonly #drawn: Label[] = [];
  #lines: EditLine[] = [{ start: 0, text: '' }];
  /** Where the first line stands. */
  #origin: PointData = { x: 0, y: 0 };
  #field: TextField | undefined;
  /** The text that the listeners know. */
  #told = '';
  #seen = '';
  #changedAt = 0;
  #anchor = 0;
  #leave: (() => void)[] = [];

  constructor() {
    super();
    this.clip = true;
    this.cursor = 'text';
    this.own(() => this.blur());
    onDrag(this, {
      // Phones open their keyboard at the end of a touch only, and the touch may turn out to scroll.
      start: (event) => (this.focused || event.pointerType !== 'touch') && this.#press(event),
      move: (event) => this.#field?.select(...ordered(this.#anchor, this.#offsetOf(event))),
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
    const { text, multiline, password, restrict } = this;
    this.#told = text;
    this.#field = openField(
      { text, multiline, password, digits: restrict === '0-9' },
      {
        input: () => this.#typed(),
        enter: () => this.emit('enter'),
        next: (backwards) => this.#focusNext(backwards),
        left: () => this.blur(),
      },
    );
    const root = rootOf(this);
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
  textSet(): void {
    if (this.#field && this.#field.text !== this.text) {
      this.#field.text = this.text;
      this.#told = this.text;
    }
    this.emit('shown');
    this.invalidate();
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
    const room = maxChars > 0 ? maxChars - Array.from(after).length : Infinity;
    // The typed text gives way, not what stood behind it.
    const typed = Array.from(before).slice(0, Math.max(0, room)).join('');
    const text =
      maxChars > 0
        ? Array.from(typed + after)
            .slice(0, maxChars)
            .join('')
        : typed + after;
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
    this.focus();
    this.#anchor = this.#offsetOf(event);
    this.#field?.select(this.#anchor, this.#anchor);
    this.#follow();
    return true;
  }

  #offsetOf(event: FederatedPointerEvent): number {
    const { x, y } = this.toLocal(event.global);
    const at = Math.floor((y - this.#origin.y) / this.#lineHeight);
    const line = this.#lines[Math.max(0, Math.min(at, this.#lines.length - 1))];
    return line ? offsetAt(line, x - this.#startOf(line), this.#look) : 0;
  }

  // ---- the mirror

  get #look(): TextFormat {
    return { size: this.size, textColor: this.textColor };
  }

  get #lineHeight(): number {
    return this.size + (this.multiline ? 6 : 0);
  }

  /** Once a frame: the arrow keys, undo and the like change the field without a word. */
  #follow(): void {
    const field = this.#field;
    if (!field) return;
    if (!this.parent || !isShown(this)) return this.blur();
    const seen = `${field.selectionStart} ${field.selectionEnd} ${this.text}`;
    if (seen !== this.#seen) {
      this.#seen = seen;
      this.#changedAt = clock.now;
      this.invalidate();
    }
    this.#caret.visible = (clock.now - this.#changedAt) % BLINK < BLINK / 2;
    field.moveTo(pageArea(this));
  }

  protected override naturalWidth(): number {
    return Math.ceil(measure(this.#shown, this.#look)) + 2;
  }

  protected override heightFor(width: number): number {
    return this.#break(width).length * this.#lineHeight + 4;
  }

  get #shown(): string {
    return this.password ? '•'.repeat(this.text.length) : this.text;
  }

  #break(width: number): EditLine[] {
    return this.multiline ? editLines(this.#shown, width - 2, this.#look) : [{ start: 0, text: this.#shown }];
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.#lines = this.#break(width);
    this.#showCaret(width, height);
    this.#lines.forEach((line, i) => {
      const label = this.#drawn[i] ?? this.addChild(new Label());
      this.#drawn[i] = label;
      label.includeInLayout = false;
      Object.assign(label, this.#look, { text: line.text });
      label.position.set(this.#startOf(line), this.#origin.y + i * this.#lineHeight);
    });
    for (const label of this.#drawn.splice(this.#lines.length)) label.dispose();
  }

  /** Where a line starts, in this view. */
  #startOf({ text }: EditLine): number {
    const room = this.width - 2 - measure(text, this.#look);
    if (room <= 0 || this.textAlign === 'left') return this.#origin.x;
    return Math.round(this.textAlign === 'center' ? room / 2 : room);
  }

  /** Moves the text so that the caret is in view, and marks what is selected. */
  #showCaret(width: number, height: number): void {
    const lineHeight = this.#lineHeight;
    const free = this.multiline ? 0 : Math.round((height - lineHeight) / 2);
    this.#marked.clear();
    this.#caret.clear();
    const field = this.#field;
    if (!field) {
      this.#origin = { x: 0, y: free };
      return;
    }
    const look = this.#look;
    const end = caretPlace(this.#lines, field.selectionEnd, look);
    const overlap = this.multiline ? 0 : Math.max(0, measure(this.#lines[0]?.text ?? '', look) - width + 2);
    const x = Math.max(-overlap, Math.min(0, Math.max(-end.x, Math.min(this.#origin.x, width - 2 - end.x))));
    const top = end.line * lineHeight;
    const y = this.multiline ? Math.max(-top, Math.min(this.#origin.y, height - top - lineHeight, 0)) : free;
    this.#origin = { x, y };
    this.#lines.forEach((line, i) => {
      const [from, to] = [field.selectionStart, field.selectionEnd].map((offset) =>
        measure(line.text.slice(0, Math.max(0, offset - line.start)), look),
      ) as [number, number];
      const left = this.#startOf(line) + from;
      if (to > from)
        this.#marked.rect(left, y + i * lineHeight - 1, to - from, this.size + 3).fill(selectionColour);
    });
    const line = this.#lines[end.line];
    const left = line ? this.#startOf(line) + end.x : 0;
    this.#caret.rect(left, y + top - 1, 1.5, this.size + 3).fill(this.textColor);
  }
}

const selectionColour = { color: 0x4f7fd0, alpha: 0.6 };

const ordered = (a: number, b: number): [number, number] => (a < b ? [a, b] : [b, a]);

function rootOf(view: Container): Container {
  let root = view;
  while (root.parent) root = root.parent;
  return root;
}

function isShown(view: Container | null): boolean {
  for (let at = view; at; at = at.parent) if (!at.visible) return false;
  return true;
}

function isWithin(view: unknown, outer: Container): boolean {
  for (let at = view as Container | null; at; at = at.parent) if (at === outer) return true;
  return false;
}

defineValues(EditableText, { text: '' }, (input) => input.textSet());
defineValues(
  EditableText,
  {
    size: 16,
    textColor: 0xffffff,
    textAlign: 'left',
    multiline: false,
    password: false,
    maxChars: 0,
    restrict: '',
  },
  (input) => input.invalidate(),
);
