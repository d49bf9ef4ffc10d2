/*
 * Spins a needle to the last of the won prizes and leaves the lighting of the cells to `board`.
 * `run` keeps `won` and `done` and tweens `needle`, whose setter points the board at the sector
 * being passed. `finish` then shows the result through `light` and calls `done`. Both `run` and
 * `light` begin with `halt`, which drops a spin in progress without calling its `done`.
 */
import { Graphics } from 'pixi.js';
import { sectorPath } from '#platform/controls/sector';
import { BigWheelRingLayout } from '#platform/controls/uilayout';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import type { Prize, PrizeShow } from './Prize';

const TURN = 360;
const SPIN = 3000;
const SECTOR = { color: '#ffd870', alpha: 0.34 };
const RAY = { color: '#e8c070', width: 1.5, alpha: 0.5 };

/**
 * A dial with prizes in its sectors and a needle that turns to the one that is won: `<PrizeWheel name="wheel"/>`, 420 pixels
 * wide. In its middle is room for the button.
 */
export class PrizeWheel extends skinned(Component, 'PrizeWheelSkin') implements PrizeShow {
  private readonly rays = new Graphics();
  private readonly sector = new Graphics();
  private won: readonly number[] = [];
  /**
   * Set only during a spin, so it also tells the `needle` setter and `finish` that one is under
   * way.
   */
  private done: (() => void) | undefined;

  constructor() {
    super();
    this.board.layout = new BigWheelRingLayout();
    const { width, height } = this.grp_sectors;
    for (const shape of [this.rays, this.sector]) {
      shape.position.set(width / 2, height / 2);
      this.grp_sectors.addChild(shape);
    }
    this.sector.blendMode = 'add';
    this.sector.visible = false;
  }

  /** One prize a sector, clockwise from the top. */
  show(prizes: readonly Prize[]): void {
    if (prizes.length !== this.board.prizes.length) this.divide(prizes.length);
    this.board.show(prizes);
  }

  run(won: readonly number[], done: () => void): void {
    this.halt();
    const place = this.board.placesOf(won).at(-1);
    // With no place to stop at, `done` is called at once and nothing spins.
    if (place === undefined) return done();
    this.board.light([]);
    this.won = won;
    this.done = done;
    this.sector.visible = false;
    // Whole turns are taken off first, so that each spin covers more than three turns, however far
    // the last one went.
    this.needle = this.needle % TURN;
    Tween.get<PrizeWheel>(this, { replace: true })
      .to({ needle: 4 * TURN + this.middleOf(place) }, SPIN, Ease.cubicInOut)
      .call(() => this.finish());
  }

  light(won: readonly number[]): void {
    this.halt();
    this.board.light(won);
    const place = this.board.placesOf(won).at(-1);
    this.sector.visible = place !== undefined;
    if (place === undefined) return;
    this.needle = this.middleOf(place);
    this.sector.angle = this.middleOf(place);
  }

  finish(): void {
    // Both are read before `light`, whose `halt` clears them. A second call finds no `done` and
    // does nothing.
    const { done, won } = this;
    if (!done) return;
    this.light(won);
    done();
  }

  fly(won: readonly number[], to?: View): void {
    this.board.fly(won, to);
  }

  /** Degrees clockwise from the top; the light goes with it. */
  get needle(): number {
    return this.grp_needle.angle;
  }

  set needle(angle: number) {
    this.grp_needle.angle = angle;
    const { length } = this.board.prizes;
    // With 8 prizes, 1000 degrees leave 280 after whole turns, and 280 / 360 * 8 = 6.2 gives place
    // 6.
    if (this.done && length > 0) this.board.point(Math.floor(((angle % TURN) / TURN) * length));
  }

  private middleOf(place: number): number {
    // Place 2 of 8 has its middle at 2.5 / 8 * 360 = 112.5 degrees.
    return ((place + 0.5) / this.board.prizes.length) * TURN;
  }

  private halt(): void {
    Tween.removeTweens(this);
    this.done = undefined;
    this.won = [];
  }

  private divide(count: number): void {
    const radius = this.grp_sectors.width / 2;
    const half = TURN / count / 2;
    this.rays.clear();
    for (let i = 0; i < count; i++) {
      const angle = (i / count) * 2 * Math.PI;
      this.rays.moveTo(0, 0).lineTo(Math.sin(angle) * radius, -Math.cos(angle) * radius);
    }
    this.rays.stroke(RAY);
    // Drawn round the top, from -22.5 to 22.5 degrees for 8 prizes, so that `light` need only turn
    // it to the middle of a place.
    sectorPath(this.sector.clear(), { x: 0, y: 0, radius, from: -half, to: half }).fill(SECTOR);
  }
}
