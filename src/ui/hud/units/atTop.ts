import { Capability } from '#logic/Capability';
import type { View } from '#platform/ui/View';
import { gd, uim } from '#registry';
import { insetsOf } from '#ui/framework/stage';
import { leftEdge } from './leftEdge';

/** Where the currencies end on phones, and the hero's own panel on the desktop. */
const [COINS, HERO] = [414, 264];
/** What the map and the fold of the activity column take. */
const MAP = 212;
const ICON_COLUMN = 217;

/** News of `gd.arpgInst`: the activity column has folded or unfolded. */
export const COLUMN_TOGGLED = 770;
/** Only below a folded column is there room at the upper edge. */
export const hasRoomAtTop = (): boolean => !uim.getUI(ICON_COLUMN) || !gd.boss.actBtnState;

/**
 * The place and width of what stands in the middle of the upper edge. Small screens have less room there: between the
 * hero's panel or his currencies and the map.
 */
export function atTop(view: View, widest: number): { x: number; width: number } {
  const { stageWidth } = uim;
  const from = Capability.mobileUI ? leftEdge(view) + COINS : HERO;
  const to = stageWidth - insetsOf(view).right - MAP;
  const width = Math.min(widest, to - from);
  const middle = Math.floor((stageWidth - width) / 2);
  return { x: Math.min(Math.max(middle, from), to - width), width };
}
