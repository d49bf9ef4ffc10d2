import type { Container } from 'pixi.js';
import { Tween } from '#platform/services/Tween';
import { onTap, onTouch, Touch, type TouchHandler } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';

/** Controls as a skin has them: those that a layout lacks are left out. */
export type Controls = readonly (Container | null | undefined)[];

/** Sends the taps on some controls to one handler; `event.currentTarget` is the control. Ends with the owner. */
export function tapAll(owner: View, handler: TouchHandler, controls: Controls): void {
  for (const control of controls)
    if (control) owner.own(onTap(control, (event) => handler.call(owner, event)));
}

const PRESSED = 0.9;
const BACK = 100;

/** Lets controls shrink about their middle while they are pressed. */
export function shrinkWhilePressed(owner: View, controls: Controls): void {
  for (const control of controls) {
    if (!control) continue;
    const scaleTo = (scale: number, time: number) => () => {
      control.origin.set(control.width / 2, control.height / 2);
      Tween.get(control.scale, { owner: control, replace: true }).to({ x: scale, y: scale }, time);
    };
    const ends = [Touch.Up, Touch.UpOutside] as const;
    for (const stop of [
      onTouch(control, Touch.Down, scaleTo(PRESSED, 0)),
      ...ends.map((end) => onTouch(control, end, scaleTo(1, BACK))),
    ]) {
      owner.own(stop);
    }
  }
}
