import type { RadioButton } from './RadioButton';

/**
 * Radio buttons of which at most one is chosen. A tap tells the listeners of `onChange`; code that sets `selectedValue`
 * doesn't.
 */
export class RadioButtonGroup {
  readonly buttons: RadioButton[] = [];
  #value: number | undefined;
  readonly #handlers = new Set<(value: number) => void>();

  /** The chosen button's value. A value without a button is kept: the button may come later. */
  get selectedValue(): number | undefined {
    return this.#value;
  }

  set selectedValue(value: number | undefined) {
    this.#value = value;
    for (const button of this.buttons) button.selected = button.value === value;
  }

  get selected(): RadioButton | undefined {
    return this.buttons.find((button) => button.selected);
  }

  onChange(handler: (value: number) => void): () => void {
    this.#handlers.add(handler);
    return () => void this.#handlers.delete(handler);
  }

  add(button: RadioButton): void {
    this.buttons.push(button);
    if (button.selected) this.selectedValue = button.value;
    else button.selected = this.#value !== undefined && button.value === this.#value;
  }

  remove(button: RadioButton): void {
    const i = this.buttons.indexOf(button);
    if (i >= 0) this.buttons.splice(i, 1);
  }

  /** The player's choice. */
  choose(button: RadioButton): void {
    this.selectedValue = button.value;
    for (const handler of this.#handlers) handler(button.value);
  }
}
