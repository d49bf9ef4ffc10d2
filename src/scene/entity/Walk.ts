import { GameDefine } from '../GameDefine';

const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;

export const cellX = (column: number): number => column * MAP_GRID_WIDTH + MAP_GRID_WIDTH / 2;
export const cellY = (row: number): number => row * MAP_GRID_HEIGHT + MAP_GRID_HEIGHT / 2;
export const columnOf = (x: number): number => Math.floor(x / MAP_GRID_WIDTH);
export const rowOf = (y: number): number => Math.floor(y / MAP_GRID_HEIGHT);

interface Leg {
  x: number;
  y: number;
  time: number;
}

/** How much slower than told a remote figure walks, so that a late message finds it still on its way. */
const SLACK = 1.2;
/** Behind by more than this many steps it is put where it belongs. */
const FAR_BEHIND = 6;

/**
 * Carries a figure along cells at an even pace. The rest of a frame's time goes into the next leg, so that nothing shows
 * where a cell ends.
 */
export class Walk {
  x = 0;
  y = 0;
  private legs: Leg[] = [];
  private pace = 1;

  get isWalking(): boolean {
    return this.legs.length > 0;
  }

  /** Stands still at a point. */
  stop(x = this.x, y = this.y): void {
    this.x = x;
    this.y = y;
    this.legs = [];
    this.pace = 1;
  }

  /** One more stretch, of which the end is known. */
  add(x: number, y: number, time: number): void {
    this.legs.push({ x, y, time });
  }

  /**
   * One more stretch of a figure that another machine steers. Its pace follows from how far it is behind, which evens
   * out when the messages come in fits and starts.
   */
  follow(x: number, y: number, time: number): void {
    this.add(x, y, time);
    const left = this.legs.reduce((sum, leg) => sum + leg.time, 0);
    if (left > time * FAR_BEHIND) return this.stop(x, y);
    this.pace = left / (time * SLACK);
  }

  /** Goes on for a frame. `next` may add the following leg as soon as one ends. */
  advance(elapsed: number, next?: () => void): void {
    let rest = elapsed * this.pace;
    while (rest > 0) {
      const leg = this.legs[0];
      if (!leg) return;
      if (rest < leg.time) {
        const share = rest / leg.time;
        this.x += (leg.x - this.x) * share;
        this.y += (leg.y - this.y) * share;
        leg.time -= rest;
        return;
      }
      rest -= leg.time;
      this.x = leg.x;
      this.y = leg.y;
      this.legs.shift();
      if (this.legs.length === 0) next?.();
    }
  }

  /** Ends where the last leg leads. */
  finish(): void {
    const last = this.legs.at(-1);
    if (last) this.stop(last.x, last.y);
  }
}
