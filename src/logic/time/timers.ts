import { clock } from '#platform/services/Clock';
import type { CallBack0 } from '../CallBack';

/** Timers that are known by a number, so that 0 can stand for none. */
class NumberedTimers {
  private readonly ends = new Map<number, () => void>();
  private last = 0;

  protected keep(end: () => void): number {
    this.ends.set(++this.last, end);
    return this.last;
  }

  protected end(id: number): void {
    this.ends.get(id)?.();
    this.ends.delete(id);
  }
}

/** Runs callbacks once a second. */
export class SecondTimerUtil extends NumberedTimers {
  static readonly instance = new SecondTimerUtil();

  addSecondTask(callback: CallBack0): number {
    return this.keep(clock.every(1000, () => callback.run()));
  }

  removeTask(id: number): void {
    this.end(id);
  }
}

/** Runs a function once after a delay. */
export class TimeOutManager extends NumberedTimers {
  static readonly instance = new TimeOutManager();

  setTimer(run: () => void, receiver: unknown, delay: number): number {
    const id = this.keep(
      clock.after(delay, () => {
        this.end(id);
        run.call(receiver);
      }),
    );
    return id;
  }

  clearTimer(id: number): void {
    this.end(id);
  }
}
