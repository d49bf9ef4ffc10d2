import { gd } from '#registry';

/**
 * Part of the game comes when the hero stands in the world already: its data objects and the controls that fill them
 * (`data/laterTable.ts`). What concerns them until then waits here, messages and all, and happens in its order when they have
 * come: they are as if they had always been there.
 */
class Backlog {
  private waiting: (() => void)[] | undefined;

  /** Whether that part is still to come. */
  get isOpen(): boolean {
    return !!this.waiting;
  }

  begin(): void {
    this.waiting = [];
  }

  /** Another hero comes: what concerned the last one is over. */
  forget(): void {
    if (this.waiting) this.waiting = [];
  }

  add(act: () => void): void {
    if (this.waiting) this.waiting.push(act);
    else act();
  }

  /** That part has come. One act that fails holds up none of the others. */
  end(): void {
    const { waiting = [] } = this;
    this.waiting = undefined;
    for (const act of waiting) {
      try {
        act();
      } catch (error) {
        console.error('What waited for later data failed:', error);
      }
    }
  }
}

export const backlog = new Backlog();

/** Does something with data objects of which some may still be coming: now, or when they are there. */
export const withAll = (act: (all: typeof gd) => void): void => backlog.add(() => act(gd));
