import type { FieldEvents, FieldOptions, TextField } from './TextField';

/** Stands in for the page's field where there is no page: tests type into it. */
export class TypedField implements TextField {
  /** The field that has the keyboard now. */
  static current: TypedField | undefined;
  composing = false;
  selectionStart = 0;
  selectionEnd = 0;
  private value: string;

  constructor(
    { text }: FieldOptions,
    private readonly events: FieldEvents,
  ) {
    this.value = text;
    this.select(text.length, text.length);
    // There is one keyboard.
    TypedField.current?.events.left();
    TypedField.current = this;
  }

  get text(): string {
    return this.value;
  }

  set text(text: string) {
    this.value = text;
    this.select(text.length, text.length);
  }

  /** Types or pastes in place of the selection. */
  type(text: string): void {
    const { value, selectionStart: start, selectionEnd: end } = this;
    this.value = value.slice(0, start) + text + value.slice(end);
    this.select(start + text.length, start + text.length);
    this.events.input();
  }

  /** Puts a word together with an input method: each step replaces the one before, the last is taken. */
  compose(...steps: string[]): void {
    const start = this.selectionStart;
    this.composing = true;
    for (const step of steps) {
      this.type(step);
      this.select(start, start + step.length);
    }
    this.select(this.selectionEnd, this.selectionEnd);
    this.composing = false;
    this.events.input();
  }

  press(key: 'Enter' | 'Tab' | 'Backspace'): void {
    if (key === 'Enter') return this.events.enter();
    if (key === 'Tab') return this.events.next(false);
    if (this.selectionStart === this.selectionEnd)
      this.select(Math.max(0, this.selectionStart - 1), this.selectionEnd);
    this.type('');
  }

  select(start: number, end: number): void {
    this.selectionStart = start;
    this.selectionEnd = end;
  }

  moveTo(): void {}

  close(): void {
    if (TypedField.current === this) TypedField.current = undefined;
  }
}
