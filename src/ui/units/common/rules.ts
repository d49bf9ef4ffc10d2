import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { UIData } from '#ui/framework/UIData';

const RULES = 749;

/** Lets a button open and close the window of rules, with a text of the language table. */
export function rules(button: View, textId: number | (() => number)): void {
  onTap(button, () => uim.showOrHide(RULES, new UIData(typeof textId === 'number' ? textId : textId())));
}
