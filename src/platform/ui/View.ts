// Views ask for pixi's event methods, which only this adds.
import 'pixi.js/events';
import { Container, type DestroyOptions, type PointData } from 'pixi.js';
import { endOwned, own } from '#platform/services/owned';
import { FrameQueue } from './FrameQueue';

/**
 * Where a view stands in a group with the basic layout. Nothing set: at its own x and y. Two edges or a percentage also
 * size it, unless its size is fixed.
 */
export interface Constraints {
  left?: number | undefined;
  right?: number | undefined;
  top?: number | undefined;
  bottom?: number | undefined;
  /** Distance of the view's centre from the group's centre. */
  horizontalCenter?: number | undefined;
  verticalCenter?: number | undefined;
  /** Share of the group's size, 0 to 100. A row or column shares out what the fixed children leave. */
  percentWidth?: number | undefined;
  percentHeight?: number | undefined;
}

type Mask = Container['mask'];
const pixiMask = Object.getOwnPropertyDescriptor(Container.prototype, 'mask') as PropertyDescriptor;

/**
 * The base of everything in the kit: a pixi container with a layout size.
 *
 * - `width` and `height` are the size of the box, never a scale. Reading size or place lays out what it depends on, so
 *   it is right at once; writing one fixes it, `undefined` lets the content decide again.
 * - A kind of view states its natural size in `naturalWidth` and `heightFor`, draws itself in `arrange`, and calls
 *   `invalidate` when its content changes. All three are called when due, at most once a frame unless asked.
 * - `dispose` ends a view for good, with its children and everything given to `own`.
 */
export class View extends Container implements Constraints {
  declare left: number | undefined;
  declare right: number | undefined;
  declare top: number | undefined;
  declare bottom: number | undefined;
  declare horizontalCenter: number | undefined;
  declare verticalCenter: number | undefined;
  declare percentWidth: number | undefined;
  declare percentHeight: number | undefined;
  /** What merely shows something lets touches through to what lies below; a view that listens takes them in its box. */
  override interactiveChildren = false;
  #fixedWidth: number | undefined;
  #fixedHeight: number | undefined;
  #givenWidth: number | undefined;
  #givenHeight: number | undefined;
  #currentWidth = 0;
  #currentHeight = 0;
  #due = false;
  #measuredWidth = -1;
  #measuredHeight = -1;
  #measuredFor = -1;
  #inLayout = true;
  #ended = false;
  /** Read by layouts; write the single values instead. */
  readonly constraints: Constraints = {};

  override get width(): number {
    if (this.#fixedWidth !== undefined) return this.#fixedWidth;
    this.settle();
    return this.#currentWidth;
  }

  override set width(value: number | undefined) {
    if (value === this.#fixedWidth) return;
    this.#fixedWidth = value;
    this.invalidate();
    this.parentView?.childChanged(this);
  }

  override get height(): number {
    if (this.#fixedHeight !== undefined) return this.#fixedHeight;
    this.settle();
    return this.#currentHeight;
  }

  override set height(value: number | undefined) {
    if (value === this.#fixedHeight) return;
    this.#fixedHeight = value;
    this.invalidate();
    this.parentView?.childChanged(this);
  }

  override setSize(width: number | { width: number; height?: number }, height?: number): void {
    const size = typeof width === 'object' ? width : { width, height };
    this.width = size.width;
    this.height = size.height ?? size.width;
  }

  override get x(): number {
    if (!FrameQueue.instance.settled) this.parentView?.settle();
    return this.position.x;
  }

  override set x(value: number) {
    if (value === this.position.x) return;
    this.position.x = value;
    this.parentView?.childMoved(this);
  }

  override get y(): number {
    if (!FrameQueue.instance.settled) this.parentView?.settle();
    return this.position.y;
  }

  override set y(value: number) {
    if (value === this.position.y) return;
    this.position.y = value;
    this.parentView?.childMoved(this);
  }

  get scaleX(): number {
    return this.scale.x;
  }

  set scaleX(value: number) {
    if (value === this.scale.x) return;
    this.scale.x = value;
    this.parentView?.childChanged(this);
  }

  get scaleY(): number {
    return this.scale.y;
  }

  set scaleY(value: number) {
    if (value === this.scale.y) return;
    this.scale.y = value;
    this.parentView?.childChanged(this);
  }

  override get visible(): boolean {
    return super.visible;
  }

  override set visible(value: boolean) {
    if (value === super.visible) return;
    super.visible = value;
    this.showMask();
    this.parentView?.childShown(this);
  }

  /** Shows only what lies within a shape: a `Rect` or a pixi `Graphics` on the same display tree. */
  override get mask(): Mask {
    return pixiMask.get?.call(this) as Mask;
  }

  override set mask(mask: Mask) {
    pixiMask.set?.call(this, mask instanceof View ? mask.maskShape : mask);
    this.showMask();
  }

  /** A shape that is moved while nothing is drawn through it would stay empty for pixi: it is hidden as long as this view. */
  private showMask(): void {
    const { mask } = this;
    if (mask instanceof Container) mask.visible = this.visible;
  }

  /** What is used when this view masks another. */
  get maskShape(): Container {
    return this;
  }

  /** False: the parent's layout neither moves this view nor makes room for it. */
  get includeInLayout(): boolean {
    return this.#inLayout;
  }

  set includeInLayout(value: boolean) {
    if (value === this.#inLayout) return;
    this.#inLayout = value;
    this.parentView?.invalidate();
  }

  /** True when nothing in the view can change its size: the parent need not hear of changes. */
  get sizeFixed(): boolean {
    return this.#fixedWidth !== undefined && this.#fixedHeight !== undefined;
  }

  /** The parent, when it belongs to the kit. */
  get parentView(): View | undefined {
    return this.parent instanceof View ? this.parent : undefined;
  }

  // ---- for the kinds of views

  /** The width that the content asks for. */
  protected naturalWidth(): number {
    return 0;
  }

  /** The height that the content asks for at a width. */
  protected heightFor(_width: number): number {
    return 0;
  }

  /** The size is settled: draw to it, or place the children. */
  protected arrange(_width: number, _height: number): void {}

  /** The content changed: measure and arrange again when due. */
  invalidate(): void {
    // Parts that are taken out of an ended view change nothing any more.
    if (this.#ended) return;
    if (this.#due && this.#measuredWidth < 0 && this.#measuredHeight < 0) return;
    this.#due = true;
    this.#measuredWidth = this.#measuredHeight = -1;
    FrameQueue.instance.add(this);
    if (!this.sizeFixed) this.parentView?.childChanged(this);
  }

  /** A child's size, place or visibility changed: groups answer as their layout needs. */
  protected childChanged(_child: View): void {}
  protected childMoved(_child: View): void {}
  protected childShown(_child: View): void {}

  // ---- for layouts

  /** The width wished for: the fixed one, else the content's. */
  get preferredWidth(): number {
    if (this.#fixedWidth !== undefined) return this.#fixedWidth;
    if (this.#measuredWidth < 0) this.#measuredWidth = Math.max(0, this.naturalWidth());
    return this.#measuredWidth;
  }

  /** The height wished for at a width: the fixed one, else the content's. */
  preferredHeight(width = this.preferredWidth): number {
    if (this.#fixedHeight !== undefined) return this.#fixedHeight;
    if (this.#measuredHeight < 0 || this.#measuredFor !== width) {
      this.#measuredHeight = Math.max(0, this.heightFor(width));
      this.#measuredFor = width;
    }
    return this.#measuredHeight;
  }

  /** Takes the size that a layout gives. A size that code or skin fixed stays. */
  fit(width?: number, height?: number): void {
    this.#givenWidth = width;
    this.#givenHeight = height;
    const w = this.#fixedWidth ?? width ?? this.preferredWidth;
    const h = this.#fixedHeight ?? height ?? this.preferredHeight(w);
    if (!this.#due && w === this.#currentWidth && h === this.#currentHeight) return;
    this.#currentWidth = w;
    this.#currentHeight = h;
    this.#due = false;
    FrameQueue.instance.delete(this);
    this.arrange(w, h);
  }

  /** Brings size and place up to date now. */
  settle(): void {
    if (FrameQueue.instance.settled) return;
    const parent = this.parentView;
    parent?.settle();
    if (!this.#due) return;
    if (parent && this.#inLayout) this.fit(this.#givenWidth, this.#givenHeight);
    else this.fit();
  }

  // ---- for owners

  /** Runs `end` when the view ends. Returns the way to untie it. The clock and tweens take the view as owner. */
  own(end: () => void): () => void {
    return own(this, end);
  }

  get disposed(): boolean {
    return this.#ended;
  }

  /**
   * Ends the view once: what it and its children own is released, and it leaves its parent. The drawing objects are
   * destroyed at the end of the frame.
   */
  dispose(): void {
    if (this.#ended) return;
    this.#ended = true;
    endOwned(this);
    FrameQueue.instance.delete(this);
    for (const child of this.children.slice()) if (child instanceof View) child.dispose();
    if (this.parentView?.disposed) return;
    this.removeFromParent();
    FrameQueue.instance.destroyLater(this);
  }

  override destroy(options?: DestroyOptions): void {
    // Kinds of views add to `dispose`, and theirs must run once too.
    if (!this.#ended) this.dispose();
    super.destroy(options);
  }

  /** Whether a tap beside its children does anything. */
  get hearsTaps(): boolean {
    return this.listenerCount('pointertap') > 0;
  }

  /** The box takes touches, whatever is drawn in it. */
  containsPoint(point: PointData): boolean {
    return point.x >= 0 && point.y >= 0 && point.x < this.width && point.y < this.height;
  }
}

/** The constraints are plain values that tell the parent when they change. */
const names: (keyof Constraints)[] = [
  'left',
  'right',
  'top',
  'bottom',
  'horizontalCenter',
  'verticalCenter',
  'percentWidth',
  'percentHeight',
];
for (const name of names) {
  Object.defineProperty(View.prototype, name, {
    get(this: View) {
      return this.constraints[name];
    },
    set(this: View, value: number | undefined) {
      if (value === this.constraints[name]) return;
      this.constraints[name] = value;
      this.parentView?.invalidate();
    },
  });
}
