import type { Reply } from '#net/defineModel';
import type { MapModel } from '#net/models/MapModel';
import { nextId } from './ids';
import type { Place } from './Place';

export type View = Reply<typeof MapModel, 1>;

/** Something that stands on a map. */
export abstract class Thing {
  readonly lid = nextId();
  readonly uid = this.lid.toString();
  /** The list of a view that it belongs to. */
  abstract readonly kind: keyof View;
  /** The map it is on; none while it is nowhere. */
  place?: Place;
  x = 0;
  y = 0;

  /** How the messages describe it. */
  abstract bean(): object;

  /** Goes on for some milliseconds. */
  update(_elapsed: number): void {}

  /** Cells between it and a place. */
  distance({ x, y }: { x: number; y: number }): number {
    return Math.max(Math.abs(this.x - x), Math.abs(this.y - y));
  }
}
