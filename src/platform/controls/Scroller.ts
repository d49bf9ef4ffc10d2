import { type FederatedWheelEvent, Graphics, Rectangle } from 'pixi.js';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { defineValues } from '#platform/ui/values';
import { View } from '#platform/ui/View';
import { ScrollBar } from './ScrollBar';
import { BACK, clamp, type Place, ScrollDrag } from './ScrollDrag';

/** A view that makes only what shows of it. */
export interface Viewport extends View {
  showArea(area: Rectangle): void;
}

const isViewport = (view: View): view is Viewport => 'showArea' in view;

const WHEEL_TIME = 120;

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
  /** `auto` bars light up while the content moves. */
  declare bars: 'auto' | 'always' | 'never';

  private content: View | null = null;
  private readonly clip = this.addChild(new Graphics());
  /** Made when there is something to scroll. */
  private readonly made: Partial<Record<'V' | 'H', ScrollBar>> = {};
  private h = 0;
  private v = 0;
  /** Where it comes to rest. */
  private target: Place = { scrollH: 0, scrollV: 0 };
  private readonly drag = new ScrollDrag(this);

  constructor(viewport?: View) {
    super();
    if (viewport) this.viewport = viewport;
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
    if (this.drag.active || Tween.isMoving(this)) this.place(this.h, this.v);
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
    for (const axis of ['H', 'V'] as const) {
      if (this[`maxScroll${axis}`] > 0) this.made[axis] ??= this.addChild(new ScrollBar(this, axis));
      this.made[axis]?.follow(moved);
    }
    if (moved) this.emit('scroll');
  }

  // ---- movement

  /** Comes to rest at `to`, on the way `over` a place beyond it; the bars and the listeners follow. */
  glide(to: Place, time: number, over?: Place): void {
    this.target = to;
    Tween.removeTweens(this);
    if (time <= 0) {
      Object.assign(this, to);
      this.emit('scrollend');
      return;
    }
    const tween = Tween.get<Scroller>(this).to(over ?? to, time, Ease.cubicOut);
    if (over) tween.to(to, BACK, Ease.cubicInOut);
    tween.call(() => this.emit('scrollend'));
  }

  private wheel(event: FederatedWheelEvent): void {
    const unit = [1, 30, this.height][event.deltaMode] ?? 1;
    const sideways = this.maxScrollV === 0 || event.shiftKey;
    const key = sideways ? 'scrollH' : 'scrollV';
    // Quick turns add up.
    const base = Tween.isMoving(this) ? this.target : { scrollH: this.h, scrollV: this.v };
    const from = base[key];
    const max = sideways ? this.maxScrollH : this.maxScrollV;
    const to = clamp(from + (event.deltaY || event.deltaX) * unit, max);
    // At its end it leaves the wheel to the scroller around it.
    if (to === this[key] && to === from) return;
    event.stopPropagation();
    this.glide({ ...base, [key]: to }, WHEEL_TIME);
  }
}

defineValues(
  Scroller,
  { direction: undefined, bounces: true, throws: true, touch: true, bars: 'auto' },
  (scroller) => scroller.invalidate(),
);
