import type { Area } from '../pageArea';

/** What a field is opened for. */
export interface FieldOptions {
  text: string;
  multiline: boolean;
  password: boolean;
  /** Offers the keys for digits first. */
  digits: boolean;
}

export interface FieldEvents {
  /** The player changed the text. */
  input(): void;
  enter(): void;
  /** The tabulator asks for another field. */
  next(backwards: boolean): void;
  /** The field lost the keyboard. */
  left(): void;
}

/** The field that really holds what is typed; the canvas only mirrors it. */
export interface TextField {
  text: string;
  readonly selectionStart: number;
  readonly selectionEnd: number;
  /** True while an input method still puts a word together. */
  readonly composing: boolean;
  select(start: number, end: number): void;
  /** Lies over this part of the page, in its pixels: there the input method opens its window. */
  moveTo(area: Area): void;
  close(): void;
}
