import { sendSetting, setting } from '#logic/settings';
import type { HSlider } from '#platform/controls/HSlider';
import { clock } from '#platform/services/Clock';

/** A hand that rests so long has found its value. */
const REST = 200;

/**
 * Lets a slider stand for the number of a setting: returns how it is drawn. The server hears of a value once the hand
 * rests, and until it has answered the slider stays where it was put.
 */
export function followSlider(slider: HSlider, id: () => number, moved?: (value: number) => void): () => void {
  let wanted: number | undefined;
  let cancel = (): void => {};
  slider.snapInterval = 1;
  slider.onChange((value) => {
    wanted = value;
    moved?.(value);
    cancel();
    cancel = clock.after(REST, () => sendSetting(id(), { state: !!setting(id()).state, value }), slider);
  });
  return () => {
    const { value } = setting(id());
    if (value === wanted) wanted = undefined;
    slider.value = wanted ?? Math.max(0, value);
  };
}
