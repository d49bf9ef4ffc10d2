import { Capability } from '#logic/Capability';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { insetsOf } from '#ui/framework/stage';
import { leftEdge } from './leftEdge';

/** Where the currencies end on phones, and what the map and the fold of the activity column take. */
const COINS = 414;
const MAP = 212;

/**
 * The place and width of what stands in the middle of the upper edge. Phones have less room there: between the currencies and
 * the map.
 */
export function atTop(view: View, widest: number): { x: number; width: number } {
  const { stageWidth } = uim;
  const from = Capability.mobileUI ? leftEdge(view) + COINS : 0;
  const to = Capability.mobileUI ? stageWidth - insetsOf(view).right - MAP : stageWidth;
  const width = Math.min(widest, to - from);
  const middle = Math.floor((stageWidth - width) / 2);
  return { x: Math.min(Math.max(middle, from), to - width), width };
}
