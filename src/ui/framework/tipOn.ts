import { Capability } from '#logic/Capability';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { TipsManager, uim } from '#registry';

const GAP = 8;

/** Where a tooltip of a control opens: to the right of `xx` and below `yy`, or to the left of `x`. */
export interface TipPlace {
  xx: number;
  yy: number;
  x: number;
}

export function placeBeside(control: View): TipPlace {
  const layer = uim.layers.tipLayer;
  const near = layer.toLocal(control.toGlobal({ x: 0, y: 0 }));
  const far = layer.toLocal(control.toGlobal({ x: control.width, y: 0 }));
  return { xx: far.x + GAP, yy: near.y, x: near.x };
}

/** What opens the tooltips of the controls on which the pointer rests. */
const resting = new WeakMap<View, () => void>();

/** A press has closed the tooltip and led to nothing: it opens again, as long as the pointer rests there. */
export const explainAgain = (control: View): void => resting.get(control)?.();

/**
 * Opens a tooltip for a control: at a tap on phones, while the pointer rests on it on the desktop. It closes with the
 * control, too. Returns the way to take it away.
 */
export function tipOn(control: View, open: (place: TipPlace) => void): () => void {
  if (Capability.mobileUI) return onTap(control, () => open(placeBeside(control)));
  let shown = false;
  const close = (): void => {
    if (shown) TipsManager.Instance.closeTip();
    shown = false;
  };
  const show = (): void => {
    shown = true;
    open(placeBeside(control));
  };
  const leave = (): void => {
    resting.delete(control);
    close();
  };
  const stops = [
    onTouch(control, Touch.Over, () => {
      resting.set(control, show);
      show();
    }),
    onTouch(control, Touch.Out, leave),
    // What a tap opens may come to lie between the pointer and the control, which then hears of no leaving.
    onTouch(control, Touch.Down, () => control.listenerCount(Touch.Tap) > 0 && close()),
    control.own(leave),
  ];
  return () => {
    leave();
    for (const stop of stops) stop();
  };
}

const hovered = new WeakMap<View, { text: string; from: number; stop: () => void }>();

/** Gives a control a text that shows while the pointer rests on it; none takes it away. */
export function normalTips(control: View, text?: string | null, from = 3): void {
  const known = hovered.get(control);
  if (!text) {
    known?.stop();
    hovered.delete(control);
  } else if (known) Object.assign(known, { text, from });
  else {
    const told = { text, from, stop: () => {} };
    told.stop = tipOn(control, ({ xx, yy, x }) =>
      TipsManager.Instance.showTips(0, { text: told.text, xx, yy }, told.from, x),
    );
    hovered.set(control, told);
  }
}
