import type { Container } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { Rect } from '#platform/ui/Rect';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';

/** So long taps may still be meant for what has closed by itself. */
const LATE_TAP = 500;

/** Call it before something closes without the player's doing: a tap that comes too late touches nothing up to a layer. */
export function keepLateTaps(
  { x, y, width, height, scale }: View,
  layer: Container = uim.layers.noticeLayer,
): void {
  const guard = new Rect();
  guard.includeInLayout = false;
  guard.eventMode = 'static';
  guard.setSize(width * scale.x, height * scale.y);
  guard.position.set(x, y);
  layer.addChild(guard);
  clock.after(LATE_TAP, () => guard.dispose());
}
