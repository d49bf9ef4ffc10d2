import { ToggleButton } from './ToggleButton';

/** A box to tick, with a text beside it that belongs to it. */
export class CheckBox extends ToggleButton {
  constructor(skinName = 'CheckBoxSkin') {
    super(skinName);
  }
}
