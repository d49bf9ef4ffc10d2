/*
 * Draws one ring as a slice of a circle that grows with its steps. The caller may pass any number:
 * zero or less shows the lock without fill or effect, and more than ten counts as ten.
 */
import { Graphics } from 'pixi.js';
import { sectorPath } from '#platform/controls/sector';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';

const RADIUS = 21;
const CENTRE = { x: 24, y: 24 };
const STEPS = 10;

/** A ring of ten steps, filled like a clock; locked before its first. */
export class SoulRing extends skinned(Component, 'LongHunRenderSkin') {
  private readonly pie = this.grp_fill.addChild(new Graphics());

  show(steps: number, color: number, effect: number): void {
    this.img_lock.visible = steps <= 0;
    this.effect.effect = steps > 0 ? effect : 0;
    // The same Graphics serves every call, so the old slice must go first. Four steps then give 4
    // / 10 * 360 = 144 degrees.
    this.pie.clear();
    const to = (Math.min(steps, STEPS) / STEPS) * 360;
    if (steps > 0) sectorPath(this.pie, { ...CENTRE, radius: RADIUS, to }).fill({ color, alpha: 0.9 });
  }
}
