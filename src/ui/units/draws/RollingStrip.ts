import type { GridData } from '#logic/items/GridData';
import { clock } from '#platform/services/Clock';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';

/** Pixels from cell to cell. */
const STEP = 70;
const CELL = 60;
/** The last cells before the stop, in steps: first slower, then as slow as can be. */
const [SLOW, LAST] = [6, 3];
const STOP = { slow: 600, last: 3600 };

/** Items that roll past for ever: `<RollingStrip name="strip" width="480" pace="40"/>`. */
export class RollingStrip extends Group {
  /** Pixels a second; 0 stands still. */
  pace = 40;
  private readonly cells: BagEquipRender[] = [];
  /** Of the items; each has several cells. */
  private count = 0;
  private rolled = 0;

  constructor() {
    super();
    this.clip = true;
    this.height = CELL + 4;
    clock.onFrame((elapsed) => this.roll((elapsed * this.pace) / 1000), this);
  }

  show(items: readonly GridData[]): void {
    for (const cell of this.cells.splice(0)) cell.dispose();
    this.count = items.length;
    if (items.length === 0) return;
    // A cell comes in on the right before its like has gone on the left.
    const rounds = Math.ceil((this.width + STEP) / (items.length * STEP)) + 1;
    for (const item of Array.from({ length: rounds }, () => items).flat()) {
      const cell = this.addChild(new BagEquipRender());
      cell.includeInLayout = false;
      cell.data = item;
      this.cells.push(cell);
    }
    // At rest one stands in the middle, too.
    this.place = (((CELL - this.width) / 2) % STEP) + STEP;
  }

  /** Rolls on until an item stands in the middle. */
  stopAt(index: number, done: () => void): void {
    const { width, count, pace } = this;
    const span = count * STEP;
    this.pace = 0;
    const middle = index * STEP + CELL / 2 - width / 2;
    const way = ((((middle - this.place) % span) + span) % span) + span;
    const end = this.place + way + (way < SLOW * STEP ? span : 0);
    const quick = (end - SLOW * STEP - this.place) / Math.max(pace, 400);
    Tween.get<RollingStrip>(this, { replace: true })
      .to({ place: end - SLOW * STEP }, quick * 1000)
      .to({ place: end - LAST * STEP }, STOP.slow)
      .to({ place: end }, STOP.last, Ease.quartOut)
      .call(done);
  }

  /** Pixels that it has rolled. */
  get place(): number {
    return this.rolled;
  }

  set place(place: number) {
    this.rolled = place;
    const all = this.cells.length * STEP;
    this.cells.forEach((cell, i) => {
      const x = (((i * STEP - place) % all) + all) % all;
      // The last one waits on the left.
      cell.position.set(Math.round(x > all - STEP ? x - all : x), 2);
    });
  }

  private roll(pixels: number): void {
    if (pixels > 0 && this.count > 0) this.place = (this.place + pixels) % (this.count * STEP);
  }
}
