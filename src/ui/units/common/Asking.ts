import { clock } from '#platform/services/Clock';

type Key = string | number;

/** An answer that has not come by then is not waited for. */
const PATIENCE = 3000;

/** Asks the server one thing at a time for a key, so that a double tap buys nothing twice. */
export class Asking {
  private readonly until = new Map<Key, number>();

  ask(key: Key, send: () => void): void {
    if (this.waits(key)) return;
    this.until.set(key, clock.now + PATIENCE);
    send();
  }

  waits(key: Key): boolean {
    return (this.until.get(key) ?? 0) > clock.now;
  }

  /** The answer has come; without a key, all have. */
  answered(key?: Key): void {
    if (key === undefined) this.until.clear();
    else this.until.delete(key);
  }
}
