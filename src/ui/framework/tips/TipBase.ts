import type { PointData } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { Component } from '#platform/ui/Component';
import { Rect } from '#platform/ui/Rect';
import { onTap, type TouchHandler } from '#platform/ui/touch';
import { TipsManager } from '#registry';
import { type Controls, tapAll } from '../taps';

/** What the tooltip's placing reads of its data, when that is a record. */
interface Placed {
  /** The stage point where it opens. */
  xx?: number;
  yy?: number;
  /** On the desktop it takes touches. */
  touchEnble?: boolean;
}

const MARGIN = 20;
const GAP = 8;

/**
 * The base of tooltips: `class TextTips extends skinned(TipBase<string>, 'TextTipsSkin')`. The manager keeps one of a
 * kind. `initBase` runs once: wire the controls there. `show` draws `data`, then calls `onResize`; `clear` ends what the
 * last show made.
 */
export class TipBase<D = unknown> extends Component {
  data: D | null = null;
  /** Where the item is shown: decides what the tooltip tells. */
  from: number | undefined;
  /** Whether the controls are wired. */
  inited = false;
  protected _showX = 0;
  protected _showY = 0;
  /** Catches the tap beside the tooltip where there is no pointer to move away. */
  private readonly cover = new Rect();

  constructor(skinName?: string) {
    super(skinName);
    this.own(() => this.cover.dispose());
    this.own(onTap(this.cover, () => TipsManager.Instance.closeTip()));
  }

  /** Stands at a point of the data, else at x and y; both 0: in the middle. */
  show(data: D, from?: number, x = 0, y = 0): void {
    Object.assign(this, { data, from, _showX: x, _showY: y });
    if (!this.inited) {
      this.inited = true;
      this.initBase();
    }
    const { touchEnble, xx } = this.placed;
    this.eventMode = Capability.mobileUI || xx === undefined || touchEnble ? 'static' : 'none';
    this.visible = true;
    if (Capability.mobileUI && !TipsManager.Instance.second?.visible) {
      this.parent?.addChildAt(this.cover, this.parent.getChildIndex(this));
    }
  }

  protected initBase(): void {}

  /** Sends the taps on some controls to one handler. */
  protected tapBtns(controls: Controls, handler: TouchHandler): void {
    tapAll(this, handler, controls);
  }

  hide(): void {
    this.visible = false;
    this.removeFromParent();
    this.cover.removeFromParent();
    this.clear();
  }

  clear(): void {
    this.data = null;
  }

  private get placed(): Placed {
    return typeof this.data === 'object' && this.data ? (this.data as Placed) : {};
  }

  /** Keeps the tooltips side by side and on the stage. */
  onResize(width: number, height: number): void {
    this.cover.setSize(width, height);
    const { current, second, third } = TipsManager.Instance;
    const row = [current, second, third].filter((tip) => tip?.visible) as TipBase[];
    if (row.length > 1 && row.includes(this as TipBase)) placeRow(row, width, height);
    else this.placeAlone(width, height);
  }

  private placeAlone(width: number, height: number): void {
    const { x, y } = this.wish(width, height);
    this.x = inside(x, this.width, width);
    this.y = inside(y, this.height, height);
  }

  private wish(width: number, height: number): PointData {
    const { xx, yy = 0 } = this.placed;
    const { _showX: x, _showY: y } = this;
    if (xx === undefined) {
      return x || y ? { x, y } : { x: (width - this.width) / 2, y: (height - this.height) / 2 };
    }
    // Beside a cell at x: where there is no room to its right it stands to its left.
    const fits = xx + this.width <= width - MARGIN;
    return { x: fits || x <= 0 ? xx : x - GAP - this.width, y: yy };
  }
}

const inside = (at: number, size: number, whole: number): number =>
  Math.round(Math.max(MARGIN, Math.min(at, whole - MARGIN - size)));

/** The first keeps its place as far as the others leave it room. */
function placeRow(row: readonly TipBase[], width: number, height: number): void {
  const [first] = row;
  if (!first) return;
  const whole = row.reduce((sum, tip) => sum + tip.width, 0);
  const highest = Math.max(...row.map((tip) => tip.height));
  let x = inside(first.x, whole, width);
  const y = inside(first.y, highest, height);
  for (const tip of row) {
    tip.position.set(x, y);
    x += tip.width;
  }
}
