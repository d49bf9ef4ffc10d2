import type { Container, PointData } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { GridData } from '#logic/items/GridData';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { TabBar } from '#platform/controls/TabBar';
import { Component } from '#platform/ui/Component';
import { RadioButton } from '#platform/ui/RadioButton';
import { Rect } from '#platform/ui/Rect';
import { isWithin, onTap, onTouch, tapAgain, Touch, type TouchEvent, viewAt } from '#platform/ui/touch';
import { TipsManager } from '#registry';
import { PopUpBase } from '../PopUpBase';
import { insetsOf } from '../stage';

/** What the tooltip's placing reads of its data, when that is a record. */
interface Placed {
  /** The stage point where it opens. */
  xx?: number;
  yy?: number;
  /** On the desktop it takes touches. */
  touchEnble?: boolean;
}

/** Whether a tap there only shows something else or closes a window: on items whose tap does nothing of its own, on tabs and crosses. */
function isHarmless(view: Container): boolean {
  for (let at: Container | null = view; at; at = at.parent) {
    if (at instanceof RadioButton || at instanceof TabBar) return true;
    if (at instanceof PopUpBase) return !!at.closeBtn && isWithin(at.closeBtn, view);
    if (at instanceof ItemRenderer && at.data instanceof GridData)
      return at.data.itemId > 0 && !at.data.clickCallback;
  }
  return false;
}

/** A skill that is lent to the hero: he needn't have learned it. */
export const LENT = 16;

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
  private pressed: D | null = null;

  constructor(skinName?: string) {
    super(skinName);
    this.own(() => this.cover.dispose());
    this.own(onTap(this.cover, (event) => this.tappedBeside(event)));
    this.own(onTouch(this, Touch.Down, () => void (this.pressed = this.data)));
    // So does one on it, since it may lie over what the player wants next; a link may have opened another.
    this.own(
      onTap(this, () => {
        if (Capability.mobileUI && this.data === this.pressed) TipsManager.Instance.closeTip();
      }),
    );
  }

  /** Stands at a point of the data, else at x and y; both 0: in the middle. */
  show(data: D, from?: number, x = 0, y = 0): void {
    Object.assign(this, { data, from, _showX: x, _showY: y });
    if (!this.inited) {
      this.inited = true;
      this.initBase();
    }
    const { touchEnble, xx } = this.placed;
    // What explains a control must not take the pointer from it.
    const standsAlone = xx === undefined && !x && !y;
    this.eventMode = Capability.mobileUI || standsAlone || touchEnble ? 'static' : 'none';
    this.visible = true;
    if (Capability.mobileUI && !TipsManager.Instance.second?.visible) {
      this.parent?.addChildAt(this.cover, this.parent.getChildIndex(this));
    }
  }

  /** The tap also does what it does there, unless that could cost something. */
  private tappedBeside(event: TouchEvent): void {
    TipsManager.Instance.closeTip();
    const view = viewAt(event);
    if (view && isHarmless(view)) tapAgain(view, event);
  }

  /** It explains what lies under the pointer, and goes when that moves on. */
  get followsPointer(): boolean {
    return this.eventMode === 'none';
  }

  protected initBase(): void {}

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

  /** Places the open tooltips side by side where the first one wishes, clear of notches and edges. */
  onResize(width: number, height: number): void {
    this.cover.setSize(width, height);
    const { current, second, third } = TipsManager.Instance;
    const open = [current, second, third].filter((tip) => tip?.visible) as TipBase[];
    const row = open.includes(this as TipBase) ? open : [this as TipBase];
    const { left, top, right, bottom } = insetsOf(this);
    const room = { x: width - left - right - 2 * MARGIN, y: height - top - bottom - 2 * MARGIN };
    const whole = row.reduce((sum, tip) => sum + tip.width, 0);
    const highest = Math.max(...row.map((tip) => tip.height));
    const scale = Math.min(1, room.x / whole, room.y / highest);
    const [first = this as TipBase] = row;
    const wish = first.wish(width, height, whole * scale);
    let x = clamp(wish.x, left + MARGIN, room.x - whole * scale);
    const y = clamp(wish.y, top + MARGIN, room.y - highest * scale);
    for (const tip of row) {
      tip.scale.set(scale);
      tip.position.set(Math.round(x), Math.round(y));
      x += tip.width * scale;
    }
  }

  protected wish(width: number, height: number, needed: number): PointData {
    const { xx, yy = 0 } = this.placed;
    const { _showX: x, _showY: y } = this;
    if (xx === undefined && !x && !y) {
      return { x: (width - needed) / 2, y: (height - this.height) / 2 };
    }
    // Beside a cell at x: where there is no room to its right it stands to its left.
    const fits = (xx ?? x) + needed <= width - MARGIN;
    if (xx === undefined) return { x: fits ? x : x - GAP - needed, y };
    return { x: fits || x <= 0 ? xx : x - GAP - needed, y: yy };
  }
}

const clamp = (at: number, first: number, spare: number): number =>
  Math.max(first, Math.min(at, first + spare));
