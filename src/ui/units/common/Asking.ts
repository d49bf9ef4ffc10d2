import { clock } from '#platform/services/Clock';
import { DOUBLE_TAP } from '#platform/ui/DoubleTap';
import { gd } from '#registry';

type Key = string | number;

/** Knows what a view has asked for, so that it asks for one thing at a time and sees its own wishes come true. */
export class Asking {
  /** Whether the server has still to take it. */
  private readonly asked = new Map<Key, boolean>();
  private tapped = -DOUBLE_TAP;

  /**
   * Does what a tap wants, once for a double tap: however fast the answer was, and whatever lies under the finger by then.
   * With `false` nothing was done yet.
   */
  once(act: () => unknown): void {
    if (clock.now < this.tapped + DOUBLE_TAP) return;
    if (act() !== false) this.tapped = clock.now;
  }

  /** Nothing more for this key until the server has taken it: what happens by itself or is meant to be quick may come twice. */
  ask(key: Key, send: () => void): void {
    if (this.waits(key)) return;
    this.asked.set(key, true);
    send();
    gd.serv.beat(() => this.asked.has(key) && this.asked.set(key, false));
  }

  waits(key: Key): boolean {
    return this.asked.get(key) ?? false;
  }

  /** The answer has come; without a key, all have. Says whether it was waited for. */
  answered(key?: Key): boolean {
    if (key !== undefined) return this.asked.delete(key);
    const any = this.asked.size > 0;
    this.asked.clear();
    return any;
  }
}
