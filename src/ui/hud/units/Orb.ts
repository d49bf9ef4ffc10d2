import type { PointData } from 'pixi.js';
import { Notif } from '#data/Notif';
import { LiquidOrb } from '#platform/controls/LiquidOrb';
import { Group } from '#platform/ui/Group';
import { defineValues } from '#platform/ui/values';
import { emIns } from '#registry';
import type { HudUnit } from './HudUnit';

const RED = 0xb3261c;
const BLUE = 0x2a62b8;

/** Whole percents of a maximum. What is nearly gone still shows as 1; what is not known shows as 0. */
export function percentOf(value: number | undefined, maximum: number | undefined): number {
  if (!value || !maximum || value < 0) return 0;
  return Math.min(100, Math.max(1, Math.floor((value / maximum) * 100)));
}

/** One of the two balls of the main screen: the hero's health, or his inner power. */
export class Orb extends Group implements HudUnit {
  /** Pixels across. */
  declare size: number;
  declare holds: 'health' | 'inner';
  private ball: LiquidOrb | undefined;
  private percent = -1;

  constructor() {
    super();
    // A touch on it is no touch on the ground behind.
    this.eventMode = 'static';
  }

  /** Beside the ball is the ground. */
  override containsPoint({ x, y }: PointData): boolean {
    const radius = this.size / 2;
    return Math.hypot(x - radius, y - radius) < radius;
  }

  refr(): void {
    const hero = emIns.firstPlayer?.fighterObject;
    if (!hero) return;
    if (this.holds === 'health') this.show(hero.truehp, hero.maxHp, 0);
    else this.show(hero.trueInner, hero.maxInner, 0);
  }

  update(id: number): void {
    if (id === Notif.SCENE) this.refr();
    const hero = emIns.firstPlayer?.fighterObject;
    if (!hero) return;
    if (id === Notif.HEALTH && this.holds === 'health') this.show(hero.delayhp, hero.maxHp);
    if (id === Notif.INNER_POWER && this.holds === 'inner') this.show(hero.delayInner, hero.maxInner);
  }

  /** A hero without inner power has a full ball of it. */
  show(value: number, maximum: number, time = 200): void {
    const percent = this.holds === 'inner' && maximum === 0 ? 100 : percentOf(value, maximum);
    if (percent === this.percent) return;
    this.percent = percent;
    this.ball?.fillTo(percent / 100, time);
  }

  /** Percents that show, once the liquid has come to rest. */
  get filled(): number {
    return Math.max(0, this.percent);
  }

  /** What it holds, in numbers. */
  get told(): string {
    const hero = emIns.firstPlayer?.fighterObject;
    if (!hero) return '';
    return this.holds === 'health'
      ? `生命值：${hero.truehp}/${hero.maxHp}`
      : `内力：${hero.trueInner}/${hero.maxInner}`;
  }

  redraw(): void {
    this.ball?.dispose();
    if (!this.size) return;
    this.ball = this.addChildAt(new LiquidOrb(this.size / 2, this.holds === 'health' ? RED : BLUE), 0);
    this.ball.ratio = this.filled / 100;
  }
}

defineValues(Orb, { size: 0, holds: 'health' }, (orb) => orb.redraw());
