import type { Container, PointData } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { DOUBLE_TAP } from '#platform/ui/DoubleTap';
import type { Group } from '#platform/ui/Group';
import { Rect } from '#platform/ui/Rect';
import { isOn, onTap, onTouch, Touch } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import type { UIBase } from './UIBase';

/** So long taps may still be meant for what has closed by itself. */
const LATE_TAP = 500;
/** By so much a second tap may miss the place of the first. */
const AROUND = 24;
/** Crosses stand out over the corners of what they close. */
const CROSS = 20;
/** A press that closes something has done so by then. */
const PRESS = 1000;

/** Call it before something closes without the player's doing: a tap that comes too late touches nothing up to a layer. */
export function keepLateTaps(
  { x, y, width, height, scale }: Pick<View, 'x' | 'y' | 'width' | 'height' | 'scale'>,
  layer: Container = uim.layers.noticeLayer,
  time = LATE_TAP,
): Rect {
  const guard = new Rect();
  guard.includeInLayout = false;
  guard.eventMode = 'static';
  guard.setSize(width * scale.x + 2 * CROSS, height * scale.y + 2 * CROSS);
  guard.position.set(x - CROSS, y - CROSS);
  layer.addChild(guard);
  clock.after(time, () => guard.dispose());
  return guard;
}

/** What closes a view stands there no more at the second half of a double tap, which touches nothing below. */
export function shieldPresses(
  view: UIBase,
  closeBtn?: Container,
  counts = (_target: unknown): boolean => true,
): void {
  let pressed: { at: number; place: PointData; layer: Group } | undefined;
  onTouch(view, Touch.Down, (event) => {
    // Other windows take it: who closes one after the other is quick.
    const layer = closeBtn && isOn(closeBtn, event) ? uim.layers.chatLayer : uim.layers.noticeLayer;
    pressed = counts(event.target) ? { at: clock.now, place: event.global.clone(), layer } : undefined;
  });
  view.onClosed(() => {
    if (pressed && clock.now < pressed.at + PRESS) shield(pressed.place, pressed.layer);
    pressed = undefined;
  });
}

/** Keeps taps on a place from what lies below a layer, for as long as a double tap lasts. */
function shield(place: PointData, layer: Group): void {
  const { x, y } = layer.toLocal(place);
  const guard = new Rect();
  guard.includeInLayout = false;
  guard.setSize(2 * AROUND, 2 * AROUND);
  guard.position.set(x - AROUND, y - AROUND);
  onTap(guard, () => {});
  layer.addChild(guard);
  clock.after(DOUBLE_TAP, () => guard.dispose());
}
