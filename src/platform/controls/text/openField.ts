/*
 * Makes the text field that suits the host: a BrowserField where `HTMLInputElement` exists, a
 * TypedField where it doesn't.
 */
import { BrowserField } from './BrowserField';
import type { FieldEvents, FieldOptions, TextField } from './TextField';
import { TypedField } from './TypedField';

export function openField(options: FieldOptions, events: FieldEvents): TextField {
  const Field = typeof HTMLInputElement === 'undefined' ? TypedField : BrowserField;
  return new Field(options, events);
}
