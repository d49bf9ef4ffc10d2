import { getMiniGameSafeAreaTop, isMiniGame } from '#logic/windows';
import type { View } from '#platform/ui/View';
import { insetsOf } from '#ui/framework/stage';

/** Where the usable stage begins on the left: mini-game hosts tell of their notch in a setting of their own. */
export const leftEdge = (view: View): number =>
  isMiniGame() ? getMiniGameSafeAreaTop() : insetsOf(view).left;
