import { clock } from '#platform/services/Clock';
import { DOUBLE_TAP } from '#platform/ui/DoubleTap';

type Key = string | number;

/** An answer that has not come by then is not waited for. */
const PATIENCE = 3000;

/** Asks the server one thing at a time for a key, so that a double tap buys nothing twice. */
export class Asking {
  private readonly asked = new Map<Key, { until: number; state: string }>();
  private tapped = -DOUBLE_TAP;

  /**
   * Does what a tap wants, once for a double tap: however fast the answer was, and whatever lies under the finger by then.
   * With `false` nothing was done yet.
   */
  once(act: () => unknown): void {
    if (clock.now < this.tapped + DOUBLE_TAP) return;
    if (act() !== false) this.tapped = clock.now;
  }

  /** `state` is how the thing stands now: once it stands otherwise, the server has answered. */
  ask(key: Key, send: () => void, state = ''): void {
    if (this.waits(key, state)) return;
    this.asked.set(key, { until: clock.now + PATIENCE, state });
    send();
  }

  waits(key: Key, state = ''): boolean {
    const asked = this.asked.get(key);
    return !!asked && asked.until > clock.now && asked.state === state;
  }

  /** The answer has come; without a key, all have. Says whether it was waited for. */
  answered(key?: Key): boolean {
    if (key !== undefined) return this.asked.delete(key);
    const any = this.asked.size > 0;
    this.asked.clear();
    return any;
  }
}
