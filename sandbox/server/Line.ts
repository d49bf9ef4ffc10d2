import type { Clock } from '#platform/services/Clock';

/** One way of a line that takes its time: what it carries arrives late, and in order. */
export class Line {
  /** When the last thing that is under way arrives. */
  private busyUntil = 0;

  constructor(private readonly clock: Clock) {}

  carry(delay: number, arrive: () => void): void {
    const { now } = this.clock;
    const due = Math.max(this.busyUntil, now + delay);
    this.busyUntil = due;
    if (due > now) this.clock.after(due - now, arrive);
    else arrive();
  }
}
