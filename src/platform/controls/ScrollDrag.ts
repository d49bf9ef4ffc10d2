import type { FederatedPointerEvent, PointData } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { onDrag, swallowTap, TAP_ROOM } from '#platform/ui/touch';
import type { Scroller } from './Scroller';

export interface Place {
  scrollH: number;
  scrollV: number;
}

/** How far a throw carries: the milliseconds at its speed on release. */
const CARRY = 325;
/** How far a throw shoots over an end. */
const OVERSHOOT = 60;
/** The time that the way back from beyond an end takes. */
export const BACK = 300;

export const clamp = (value: number, max: number): number => Math.max(0, Math.min(value, max));

/** The drags under each pressed finger, the innermost scroller's first, until one takes the finger. */
const pressed = new Map<number, ScrollDrag[]>();

function taker(pointer: number, dx: number, dy: number): ScrollDrag | undefined {
  const all = pressed.get(pointer) ?? [];
  return all.find((one) => one.moves(dx, dy)) ?? all.find((one) => one.moves(dx, dy, true));
}

/** Lets a finger drag and throw the content of a scroller. */
export class ScrollDrag {
  active = false;
  /** The place of the content that the finger holds. */
  private grip: PointData = { x: 0, y: 0 };
  private trail: (Place & { time: number })[] = [];

  constructor(private readonly scroller: Scroller) {
    onDrag(scroller, {
      start: (event) => this.press(event),
      move: (event, start) => this.move(event, start),
      end: (event) => this.release(event),
    });
  }

  /** Whether a drag by so much would move the content; `beyond` counts pulling it past an end. */
  moves(dx: number, dy: number, beyond = false): boolean {
    const { scrollH, scrollV, maxScrollH, maxScrollV } = this.scroller;
    const sideways = Math.abs(dx) > Math.abs(dy);
    const [way, at, max] = sideways ? [dx, scrollH, maxScrollH] : [dy, scrollV, maxScrollV];
    return max > 0 && (beyond || (way > 0 ? at > 0 : at < max));
  }

  private press(event: FederatedPointerEvent): boolean {
    const { scroller } = this;
    if (!scroller.touch) return false;
    if (Tween.isMoving(scroller)) {
      // The finger catches a moving list: that is no tap on what happens to pass.
      scroller.glide({ scrollH: scroller.scrollH, scrollV: scroller.scrollV }, 0);
      swallowTap(event);
    }
    const others = pressed.get(event.pointerId);
    if (others && !others.includes(this)) others.push(this);
    else pressed.set(event.pointerId, [this]);
    return true;
  }

  private move(event: FederatedPointerEvent, start: PointData): void {
    const { scroller } = this;
    const at = scroller.toLocal(event.global);
    if (!this.active) {
      const from = scroller.toLocal(start);
      const [dx, dy] = [at.x - from.x, at.y - from.y];
      if (Math.hypot(dx, dy) < TAP_ROOM || taker(event.pointerId, dx, dy) !== this) return;
      pressed.delete(event.pointerId);
      swallowTap(event);
      this.active = true;
      this.trail = [];
      this.grip = { x: at.x + scroller.scrollH, y: at.y + scroller.scrollV };
      return;
    }
    if (scroller.scrolls('H')) scroller.scrollH = this.pull(this.grip.x - at.x, scroller.maxScrollH);
    if (scroller.scrolls('V')) scroller.scrollV = this.pull(this.grip.y - at.y, scroller.maxScrollV);
    this.trail.push({ time: clock.now, scrollH: scroller.scrollH, scrollV: scroller.scrollV });
    if (this.trail.length > 20) this.trail.shift();
  }

  /** Past its ends the content follows at half the speed, or not at all. */
  private pull(to: number, max: number): number {
    const inside = clamp(to, max);
    return this.scroller.bounces && max > 0 ? inside + (to - inside) / 2 : inside;
  }

  private release(event: FederatedPointerEvent): void {
    pressed.delete(event.pointerId);
    const { scrollH, scrollV, maxScrollH, maxScrollV, throws } = this.scroller;
    const inside = scrollH === clamp(scrollH, maxScrollH) && scrollV === clamp(scrollV, maxScrollV);
    if (!this.active && inside) return;
    this.active = false;
    const earlier = this.trail.filter(({ time }) => time < clock.now);
    // Slow frames leave nothing within a tenth of a second but the last place before this one.
    const first = earlier.find(({ time }) => clock.now - time <= 100) ?? earlier.at(-1);
    const time = first && throws ? clock.now - first.time : Infinity;
    this.carry((scrollH - (first?.scrollH ?? 0)) / time, (scrollV - (first?.scrollV ?? 0)) / time);
  }

  /** Carries on at the release's speed, a little past an end and back. */
  private carry(speedH: number, speedV: number): void {
    const { scroller } = this;
    const { scrollH, scrollV, maxScrollH, maxScrollV } = scroller;
    const h = this.rest(scrollH, speedH, maxScrollH);
    const v = this.rest(scrollV, speedV, maxScrollV);
    const speed = Math.max(Math.abs(speedH), Math.abs(speedV));
    const way = Math.max(Math.abs(h.over - scrollH), Math.abs(v.over - scrollV));
    // Cubic easing starts three times as fast as its mean.
    const time = speed > 0 ? Math.min((3 * way) / speed, 3 * CARRY) : BACK;
    const bounces = h.over !== h.end || v.over !== v.end;
    const to = { scrollH: h.end, scrollV: v.end };
    scroller.glide(to, way === 0 ? 0 : time, bounces ? { scrollH: h.over, scrollV: v.over } : undefined);
  }

  /** Where one axis comes to rest, and the furthest place on its way. */
  private rest(at: number, speed: number, max: number): { over: number; end: number } {
    const wish = at + speed * CARRY;
    const end = clamp(wish, max);
    const room = this.scroller.bounces && at === clamp(at, max) ? OVERSHOOT : 0;
    return { over: end + Math.max(-room, Math.min(room, (wish - end) / 4)), end };
  }
}
