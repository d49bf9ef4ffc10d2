/*
 * Shows prizes and leads a light over them to those that are won. `run` turns keys into places and
 * keeps them in `ahead`; `next` starts a clock towards the last of them, and on arrival that place
 * goes to `reached`, the cells are marked and `next` follows again, until none is left and `done`
 * is called. Keys are sought among the prizes shown, so the list must be filled before a run.
 */
import { List } from '#platform/controls/List';
import { RingLayout } from '#platform/controls/uilayout';
import { AudioManager } from '#platform/services/AudioManager';
import { clock } from '#platform/services/Clock';
import type { Layout } from '#platform/ui/layout/Layout';
import type { View } from '#platform/ui/View';
import { celebrate } from '../common/celebrate';
import { flyToBag } from '../common/flyToBag';
import { DrawSound } from './drawSounds';
import type { Prize, PrizeShow } from './Prize';
import { PrizeCell } from './PrizeCell';

/** Milliseconds of a step. */
const PACE = 100;

/**
 * Prizes on a ring, unless it has another layout, along which a light runs to those that are won:
 * `<PrizeBoard name="board" width="720" height="440"/>`.
 */
export class PrizeBoard extends List<Prize> implements PrizeShow {
  /** Whole rounds before the light stops, by how many prizes are still to be shown. */
  rounds: (left: number) => number = () => 2;
  /** Where the light stands. */
  private at = 0;
  private ahead: number[] = [];
  private readonly reached = new Set<number>();
  private done: (() => void) | undefined;
  private stopRunning: (() => void) | undefined;

  constructor(layout: Layout = new RingLayout()) {
    super(layout);
    this.itemRenderer = PrizeCell;
  }

  get prizes(): readonly Prize[] {
    return this.dataProvider?.source ?? [];
  }

  /** The places of prizes among those shown. */
  placesOf(keys: readonly number[]): number[] {
    // A key given twice gives its place twice, and an unknown one gives -1, which is dropped.
    const places = keys.map((key) => this.prizes.findIndex((prize) => prize.key === key));
    return places.filter((place) => place >= 0);
  }

  run(won: readonly number[], done: () => void): void {
    // Has to come first: it halts an earlier run, which empties `ahead` and `done`.
    this.light([]);
    this.ahead = this.placesOf(won);
    this.done = done;
    this.next();
  }

  light(won: readonly number[]): void {
    this.halt();
    this.reached.clear();
    for (const place of this.placesOf(won)) this.reached.add(place);
    this.mark();
  }

  finish(): void {
    const { ahead, done } = this;
    if (!done) return;
    // Clears `done` before it is called below, so a second `finish` does nothing and `done` may
    // start a new run.
    this.halt();
    for (const place of ahead) this.reached.add(place);
    // The places are taken from the end, so the first is where the run would have stopped.
    this.point(ahead[0] ?? this.at);
    this.mark();
    done();
  }

  fly(won: readonly number[], to?: View): void {
    for (const place of this.placesOf(won)) {
      const cell = this.cell(place);
      if (cell) flyToBag(cell.data?.item, cell, to);
    }
  }

  /** Puts the light on a place; none puts it out. */
  point(place: number): void {
    const before = this.cell(this.at);
    if (before && place !== this.at) before.lit = false;
    if (place !== this.at) AudioManager.Instance.playSound(DrawSound.STEP);
    this.at = place;
    const cell = this.cell(place);
    if (cell) cell.lit = true;
  }

  private cell(place: number): PrizeCell | undefined {
    const row = this.rowOf(place);
    return row instanceof PrizeCell ? row : undefined;
  }

  /**
   * Drops a run without calling its `done`; who needs that call takes it beforehand, as `finish`
   * and `next` do.
   */
  private halt(): void {
    this.stopRunning?.();
    this.stopRunning = undefined;
    this.done = undefined;
    this.ahead = [];
  }

  /** Runs to the last of those ahead, or ends. */
  private next(): void {
    const { done, ahead } = this;
    const target = ahead.at(-1);
    if (target === undefined) {
      this.halt();
      done?.();
      return;
    }
    const { length } = this.prizes;
    // From place 10 to 2 of 12 it is (2 - 10 + 12) % 12 = 4 steps. From a place to itself it is a
    // whole round, not 0, so a prize won twice running is run to again.
    const way = (target - this.at + length) % length || length;
    // Two rounds of 12 and a way of 4 make 28 steps; the tick after them counts as the arrival.
    let steps = this.rounds(ahead.length) * length + way;
    const step = (): void => {
      if (steps-- > 0) return this.point((this.at + 1) % length);
      this.stopRunning?.();
      ahead.pop();
      this.reached.add(target);
      this.mark();
      this.next();
    };
    this.stopRunning = clock.every(PACE, step, this);
  }

  private mark(): void {
    this.prizes.forEach((_, place) => {
      const cell = this.cell(place);
      const won = this.reached.has(place);
      if (!cell) return;
      // Only a cell that wasn't won yet is cheered, so marking again is silent for the others.
      if (won && !cell.won) cheer(cell);
      cell.won = won;
    });
  }
}

function cheer(cell: PrizeCell): void {
  const isGreat = !!cell.data?.special;
  celebrate(cell, isGreat ? 'celebrate/burst' : 'celebrate/prize');
  AudioManager.Instance.playSound(isGreat ? DrawSound.GREAT : DrawSound.WON);
}
