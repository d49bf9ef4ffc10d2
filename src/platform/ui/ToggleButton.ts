import { Button } from './Button';
import { onTap } from './touch';

/**
 * A button that a tap turns on and off. Its skin shows "selected", else "down", while it is on. Only taps call the
 * listeners of `onChange`, never code that sets `selected`.
 */
export class ToggleButton extends Button {
  #selected = false;
  readonly #handlers = new Set<(selected: boolean) => void>();

  constructor(skinName?: string) {
    super(skinName);
    onTap(this, () => this.tapped());
  }

  get selected(): boolean {
    return this.#selected;
  }

  set selected(selected: boolean) {
    if (selected === this.#selected) return;
    this.#selected = selected;
    this.showState();
  }

  onChange(handler: (selected: boolean) => void): () => void {
    this.#handlers.add(handler);
    return () => void this.#handlers.delete(handler);
  }

  protected tapped(): void {
    this.selected = !this.selected;
    this.tellChange();
  }

  protected tellChange(): void {
    for (const handler of this.#handlers) handler(this.#selected);
  }

  protected override suitableStates(): string[] {
    const states = super.suitableStates();
    if (!this.#selected) return states;
    return this.enabled ? ['selected', 'down'] : ['selectedDisabled', ...states, 'selected'];
  }
}
