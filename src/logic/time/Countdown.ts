import { clock } from '#platform/services/Clock';
import { secondsLeft } from './server';

/**
 * Counts down to a moment of the server clock once a second. It holds one timer: a new start replaces the one that
 * runs, and it ends with its owner.
 */
export class Countdown {
  private end?: () => void;

  /** `onTick` gets the seconds left, at once and every second; after 0 `onDone` runs once. */
  constructor(
    private readonly owner: object,
    private readonly onTick: (left: number) => void,
    private readonly onDone?: () => void,
  ) {}

  get running(): boolean {
    return this.end !== undefined;
  }

  start(endSeconds: number): void {
    this.stop();
    this.end = clock.every(1000, () => this.tick(endSeconds), this.owner);
    this.tick(endSeconds);
  }

  stop(): void {
    this.end?.();
    this.end = undefined;
  }

  private tick(endSeconds: number): void {
    const left = Math.max(0, secondsLeft(endSeconds));
    if (left === 0) this.stop();
    this.onTick(left);
    if (left === 0) this.onDone?.();
  }
}
