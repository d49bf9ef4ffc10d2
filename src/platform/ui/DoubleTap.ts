import { clock } from '#platform/services/Clock';

/** Milliseconds within which two taps on one thing are a double tap. */
export const DOUBLE_TAP = 400;

/**
 * Tells double taps from single ones: `taps.tap(record)` at every tap. `single` runs when no second tap on the same
 * thing has come in time; a tap on another thing decides the first one at once.
 */
export class DoubleTap<T> {
  private waiting: { thing: T; cancel: () => void } | undefined;

  constructor(
    private readonly single: (thing: T) => void,
    private readonly double: (thing: T) => void,
    private readonly owner?: object,
  ) {}

  tap(thing: T): void {
    const { waiting } = this;
    this.stop();
    if (waiting?.thing === thing) return this.double(thing);
    if (waiting) this.single(waiting.thing);
    const cancel = clock.after(
      DOUBLE_TAP,
      () => {
        this.waiting = undefined;
        this.single(thing);
      },
      this.owner,
    );
    this.waiting = { thing, cancel };
  }

  /** Forgets a first tap. */
  stop(): void {
    this.waiting?.cancel();
    this.waiting = undefined;
  }
}
