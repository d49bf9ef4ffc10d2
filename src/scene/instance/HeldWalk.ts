import { clock } from '#platform/services/Clock';

const REPEAT = 200;

/** Walking with the pointer held down: the order is given again while it is. */
export class HeldWalk {
  private held = false;
  private timer = 0;
  private count = 0;
  private cancel = (): void => {};

  /** The pointer is held down on the ground. */
  get leftDown(): boolean {
    return this.held;
  }

  set leftDown(held: boolean) {
    this.held = held;
    if (!held) this.moveTimeId = 0;
  }

  /** Names the running repetition; 0 ends it. */
  get moveTimeId(): number {
    return this.timer;
  }

  set moveTimeId(id: number) {
    this.timer = id;
    if (id === 0) this.cancel();
  }

  /** Gives an order now, and again as long as the pointer stays down. */
  hold(order: () => void): void {
    this.leftDown = false;
    this.held = true;
    order();
    this.cancel = clock.every(REPEAT, order);
    this.timer = ++this.count;
  }
}
