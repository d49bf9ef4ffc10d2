/*
 * A toggle button that a tap can select but not clear, and that leaves the choosing to its group
 * when it has one.
 */
import type { RadioButtonGroup } from './RadioButtonGroup';
import { ToggleButton } from './ToggleButton';

/** One choice of a group: choosing it ends the choice of the others. */
export class RadioButton extends ToggleButton {
  value = 0;
  #group: RadioButtonGroup | undefined;

  constructor(skinName = 'RadioButtonSkin') {
    super(skinName);
    this.own(() => this.#group?.remove(this));
  }

  get group(): RadioButtonGroup | undefined {
    return this.#group;
  }

  /**
   * Leaves the old group before joining the new one; the field is already set when add() runs.
   */
  set group(group: RadioButtonGroup | undefined) {
    if (group === this.#group) return;
    this.#group?.remove(this);
    this.#group = group;
    group?.add(this);
  }

  protected override tapped(): void {
    if (this.selected) return;
    if (this.#group) this.#group.choose(this);
    else this.selected = true;
    this.tellChange();
  }
}
