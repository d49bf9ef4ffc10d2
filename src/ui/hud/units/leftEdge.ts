import { getMiniGameSafeAreaTop, isMiniGame } from '#logic/windows';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { insetsOf } from '#ui/framework/stage';

const TOP_BAR = 226;

/** Where the usable stage begins on the left: mini-game hosts tell of their notch in a setting of their own. */
export const leftEdge = (view: View): number =>
  isMiniGame() ? getMiniGameSafeAreaTop() : insetsOf(view).left;

/** Where it begins below the top bar, which only the desktop has. */
export const topEdge = (): number => uim.getUI(TOP_BAR)?.height ?? 0;
