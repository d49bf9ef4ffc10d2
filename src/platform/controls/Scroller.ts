import {
  type FederatedPointerEvent,
  type FederatedWheelEvent,
  Graphics,
  type PointData,
  Rectangle,
} from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { onDrag, swallowTap } from '#platform/ui/touch';
import { defineValues } from '#platform/ui/values';
import { View } from '#platform/ui/View';
import { ScrollBar } from './ScrollBar';

/** A view that makes only what shows of it. */
export interface Viewport extends View {
  showArea(area: Rectangle): void;
}

const isViewport = (view: View): view is Viewport => 'showArea' in view;

/** A finger that moves less than this still taps. */
const TAP_ROOM = 8;
/** How far a throw carries: the milliseconds at its speed on release. */
const CARRY = 325;
const BACK = 300;
const WHEEL_STEP = 120;

/** The scrollers under each pressed finger, the innermost first, until one takes the drag. */
const pressed = new Map<number, Scroller[]>();

/**
 * Shows a part of a larger view and moves it by drag, throw, wheel and bars. Of nested scrollers the innermost that can
 * move in the drag's direction takes it; a drag that scrolls is no tap.
 */
export class Scroller extends View {
  override interactiveChildren = true;
  /** Which way it scrolls. Nothing set: sideways for a row, else up and down. */
  declare direction: 'vertical' | 'horizontal' | 'both' | undefined;
  /** Whether the content may be pulled past its ends. */
  declare bounces: boolean;
  /** Whether a release in motion carries on. */
  declare throws: boolean;
  /** False: wheel and bars move the content, fingers don't, so that what lies in it can be dragged. */
  declare touch: boolean;
  /** `auto` bars show while the content moves. */
  declare bars: 'auto' | 'always' | 'never';

  private content: View | null = null;
  private readonly clip = this.addChild(new Graphics());
  private readonly barV = this.addChild(new ScrollBar(this, 'V'));
  private readonly barH = this.addChild(new ScrollBar(this, 'H'));
  private h = 0;
  private v = 0;
  private dragging = false;
  private grip: PointData = { x: 0, y: 0 };
  private trail: { time: number; h: number; v: number }[] = [];
  private wheelTarget = { scrollH: 0, scrollV: 0 };

  constructor(viewport?: View) {
    super();
    if (viewport) this.viewport = viewport;
    onDrag(this, {
      start: (event) => this.press(event),
      move: (event, start) => this.move(event, start),
      end: (event) => this.release(event),
    });
    this.on('wheel', this.wheel, this);
  }

  get viewport(): View | null {
    return this.content;
  }

  set viewport(view: View | null) {
    if (view === this.content) return;
    if (this.content) {
      this.content.mask = null;
      this.removeChild(this.content);
    }
    this.content = view;
    if (view) {
      this.addChildAt(view, 0);
      view.mask = this.clip;
      if (isViewport(view)) view.showArea(new Rectangle());
    }
    this.h = this.v = 0;
    this.invalidate();
  }

  get scrollH(): number {
    return this.h;
  }

  set scrollH(value: number) {
    this.place(value, this.v);
  }

  get scrollV(): number {
    return this.v;
  }

  set scrollV(value: number) {
    this.place(this.h, value);
  }

  get maxScrollH(): number {
    return this.scrolls('H') ? Math.max(0, (this.content?.width ?? 0) - this.width) : 0;
  }

  get maxScrollV(): number {
    return this.scrolls('V') ? Math.max(0, (this.content?.height ?? 0) - this.height) : 0;
  }

  /** Moves to a place within the content, at once or over some milliseconds. */
  scrollTo(to: { h?: number; v?: number }, time = 0): void {
    const scrollH = clamp(to.h ?? this.h, this.maxScrollH);
    const scrollV = clamp(to.v ?? this.v, this.maxScrollV);
    this.glide({ scrollH, scrollV }, time);
  }

  /** Runs at every change of place. Returns the way to stop listening. */
  onScroll(handler: () => void): () => void {
    this.on('scroll', handler);
    return () => void this.off('scroll', handler);
  }

  /** Runs when the content has come to rest. */
  onScrollEnd(handler: () => void): () => void {
    this.on('scrollend', handler);
    return () => void this.off('scrollend', handler);
  }

  scrolls(axis: 'H' | 'V'): boolean {
    const row = this.content instanceof Group && this.content.layout instanceof RowLayout;
    const direction = this.direction ?? (row ? 'horizontal' : 'vertical');
    return direction === 'both' || (direction === 'horizontal') === (axis === 'H');
  }

  // ---- layout

  protected override naturalWidth(): number {
    return this.content?.preferredWidth ?? 0;
  }

  protected override heightFor(width: number): number {
    return this.content?.preferredHeight(this.scrolls('H') ? undefined : width) ?? 0;
  }

  protected override childChanged(child: View): void {
    if (child === this.content) this.invalidate();
  }

  protected override arrange(width: number, height: number): void {
    this.clip.clear().rect(0, 0, width, height).fill(0xffffff);
    const { content } = this;
    if (!content) return;
    if (isViewport(content)) content.showArea(this.area(width, height));
    const contentWidth = this.scrolls('H') ? Math.max(width, content.preferredWidth) : width;
    const contentHeight = this.scrolls('V')
      ? Math.max(height, content.preferredHeight(contentWidth))
      : height;
    content.fit(contentWidth, contentHeight);
    if (this.dragging || Tween.isMoving(this)) this.place(this.h, this.v);
    else this.place(clamp(this.h, this.maxScrollH), clamp(this.v, this.maxScrollV));
  }

  private area(width: number, height: number): Rectangle {
    return new Rectangle(this.h, this.v, width, height);
  }

  private place(h: number, v: number): void {
    const moved = h !== this.h || v !== this.v;
    this.h = h;
    this.v = v;
    const { content } = this;
    if (!content) return;
    // Whole pixels keep the texts sharp.
    content.position.set(-Math.round(h), -Math.round(v));
    if (isViewport(content)) content.showArea(this.area(this.width, this.height));
    this.barH.follow(moved);
    this.barV.follow(moved);
    if (moved) this.emit('scroll');
  }

  // ---- movement

  /** Ends where `to` says; the bars and the listeners follow. */
  private glide(to: { scrollH?: number; scrollV?: number }, time: number, over?: typeof to): void {
    const tween = Tween.get<Scroller>(this, { replace: true });
    if (over) tween.to(over, time, Ease.cubicOut).to(to, BACK, Ease.cubicInOut);
    else if (time > 0) tween.to(to, time, Ease.cubicOut);
    else {
      tween.stop();
      Object.assign(this, to);
      this.emit('scrollend');
      return;
    }
    tween.call(() => this.emit('scrollend'));
  }

  private press(event: FederatedPointerEvent): boolean {
    if (!this.touch) return false;
    if (Tween.isMoving(this)) {
      // The finger catches a moving list: that is no tap on what happens to pass.
      Tween.removeTweens(this);
      swallowTap(event);
    }
    const others = pressed.get(event.pointerId);
    if (others && !others.includes(this)) others.push(this);
    else pressed.set(event.pointerId, [this]);
    return true;
  }

  private move(event: FederatedPointerEvent, start: PointData): void {
    const at = this.toLocal(event.global);
    if (!this.dragging) {
      const from = this.toLocal(start);
      const [dx, dy] = [at.x - from.x, at.y - from.y];
      if (Math.hypot(dx, dy) < TAP_ROOM || taker(event.pointerId, dx, dy) !== this) return;
      pressed.delete(event.pointerId);
      swallowTap(event);
      this.dragging = true;
      this.trail = [];
      this.grip = { x: at.x + this.h, y: at.y + this.v };
      return;
    }
    this.place(
      this.scrolls('H') ? this.pull(this.grip.x - at.x, this.maxScrollH) : this.h,
      this.scrolls('V') ? this.pull(this.grip.y - at.y, this.maxScrollV) : this.v,
    );
    this.trail.push({ time: clock.now, h: this.h, v: this.v });
    if (this.trail.length > 20) this.trail.shift();
  }

  /** Past its ends the content follows at half the speed, or not at all. */
  private pull(to: number, max: number): number {
    const inside = clamp(to, max);
    return this.bounces && max > 0 ? inside + (to - inside) / 2 : inside;
  }

  private release(event: FederatedPointerEvent): void {
    pressed.delete(event.pointerId);
    const settled = this.h === clamp(this.h, this.maxScrollH) && this.v === clamp(this.v, this.maxScrollV);
    if (!this.dragging && settled) return;
    this.dragging = false;
    const earlier = this.trail.filter(({ time }) => time < clock.now);
    // Slow frames leave nothing within a tenth of a second but the last place before this one.
    const first = earlier.find(({ time }) => clock.now - time <= 100) ?? earlier.at(-1);
    const time = first ? clock.now - first.time : 0;
    const speed = (from: number | undefined, to: number): number =>
      this.throws && time > 0 && from !== undefined ? (to - from) / time : 0;
    this.carry(speed(first?.h, this.h), speed(first?.v, this.v));
  }

  /** Carries on at the release's speed, a little past an end and back. */
  private carry(speedH: number, speedV: number): void {
    const axis = (at: number, speed: number, max: number): { over: number; end: number } => {
      const wish = at + speed * CARRY;
      const end = clamp(wish, max);
      const room = this.bounces && at === clamp(at, max) ? 60 : 0;
      return { over: end + Math.max(-room, Math.min(room, (wish - end) / 4)), end };
    };
    const h = axis(this.h, speedH, this.maxScrollH);
    const v = axis(this.v, speedV, this.maxScrollV);
    const speed = Math.max(Math.abs(speedH), Math.abs(speedV));
    const way = Math.max(Math.abs(h.over - this.h), Math.abs(v.over - this.v));
    // Cubic easing starts three times as fast as its mean.
    const time = speed > 0 ? Math.min((3 * way) / speed, 3 * CARRY) : BACK;
    const to = { scrollH: h.end, scrollV: v.end };
    const bounces = h.over !== h.end || v.over !== v.end;
    this.glide(to, way === 0 ? 0 : time, bounces ? { scrollH: h.over, scrollV: v.over } : undefined);
  }

  private wheel(event: FederatedWheelEvent): void {
    const unit = [1, 30, this.height][event.deltaMode] ?? 1;
    const sideways = this.maxScrollV === 0 || event.shiftKey;
    const key = sideways ? 'scrollH' : 'scrollV';
    const max = sideways ? this.maxScrollH : this.maxScrollV;
    const from = Tween.isMoving(this) ? this.wheelTarget[key] : this[key];
    const to = clamp(from + (event.deltaY || event.deltaX) * unit, max);
    // At its end it leaves the wheel to the scroller around it.
    if (to === this[key] && to === from) return;
    event.stopPropagation();
    this.wheelTarget = { scrollH: this.h, scrollV: this.v, [key]: to };
    this.glide({ [key]: to }, WHEEL_STEP);
  }

  /** Whether a drag by so much would move the content. `strict`: not only past an end. */
  takes(dx: number, dy: number, strict: boolean): boolean {
    const sideways = Math.abs(dx) > Math.abs(dy);
    const [way, at, max] = sideways ? [dx, this.h, this.maxScrollH] : [dy, this.v, this.maxScrollV];
    return max > 0 && (!strict || (way > 0 ? at > 0 : at < max));
  }
}

const clamp = (value: number, max: number): number => Math.max(0, Math.min(value, max));

function taker(pointer: number, dx: number, dy: number): Scroller | undefined {
  const all = pressed.get(pointer) ?? [];
  return all.find((one) => one.takes(dx, dy, true)) ?? all.find((one) => one.takes(dx, dy, false));
}

defineValues(
  Scroller,
  { direction: undefined, bounces: true, throws: true, touch: true, bars: 'auto' },
  (scroller) => scroller.invalidate(),
);
