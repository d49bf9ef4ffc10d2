import { Graphics, type PointData, Rectangle } from 'pixi.js';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { rootOf } from '#platform/ui/places';
import { Stage } from '#platform/ui/Stage';
import { leftEdge } from '#ui/hud/units/leftEdge';
import { GuideShade } from './GuideShade';

const GOLD = { color: 0xffd257 };
const EDGE = { color: 0x3a1d05, width: 3, join: 'round' as const };
/** How far the arrows move to and fro. */
const SWING = 6;
/** How much room a corner's arrow takes outside of the control. */
const CORNER = 18 + SWING;
const POINTER_HEIGHT = 44;
const WORD = { size: 20, bold: true, textColor: GOLD.color, stroke: 4, strokeColor: EDGE.color };
/** What stands so close to the screen's right edge belongs to a column there. */
const EDGE_GAP = 8;

/** An arrow head with its tip at 0, 0, which points to the lower right. */
const corner = (): Graphics => new Graphics().poly([0, 0, -18, -6, -9, -9, -6, -18]).fill(GOLD).stroke(EDGE);

/** A broad arrow with its tip at 0, 0, which points down. */
const pointer = (): Graphics =>
  new Graphics()
    .poly([0, 0, -18, -20, -8, -20, -8, -POINTER_HEIGHT, 8, -POINTER_HEIGHT, 8, -20, 18, -20])
    .fill(GOLD)
    .stroke(EDGE);

/** Four arrows at the corners of a control, a large one above it, and a shade round it. */
export class GuideView extends Group {
  private readonly left_top = this.addChild(corner());
  private readonly left_down = this.addChild(corner());
  private readonly right_down = this.addChild(corner());
  private readonly right_top = this.addChild(corner());
  private readonly grp_point = this.addChild(pointer());
  /** What to do, where a tap alone won't do. */
  readonly word = this.addChild(new Label('', WORD));
  private place = new Rectangle();
  private above = 0;
  private isRead = false;
  private away = 0;
  private shade?: GuideShade;

  constructor() {
    super();
    this.eventMode = 'none';
    this.includeInLayout = false;
    this.left_down.rotation = -Math.PI / 2;
    this.right_down.rotation = Math.PI;
    this.right_top.rotation = Math.PI / 2;
    Tween.get<GuideView>(this, { loop: true, yoyo: true }).to({ swing: SWING }, 450);
  }

  /**
   * Stands round a place of its parent. What lies so high `above` it stays free, too, and all of it where the player
   * reads there what the control does.
   */
  pointAt(place: Rectangle, above = 0, isRead = false): void {
    this.place = place;
    this.above = above;
    this.isRead = isRead;
    this.draw();
  }

  /** Where a player presses who follows it. */
  get middle(): PointData {
    const { x, y, width, height } = this.place;
    return this.toGlobal({ x: x + width / 2, y: y + height / 2 });
  }

  /** All but the control is dark for a moment. */
  darken(): void {
    if (this.shade && !this.shade.destroyed) {
      Tween.removeTweens(this.shade);
      this.shade.destroy();
    }
    this.shade = this.addChildAt(new GuideShade(this.place.width, this.place.height), 0);
    this.draw();
  }

  get swing(): number {
    return this.away;
  }

  set swing(away: number) {
    this.away = away;
    this.draw();
  }

  /** At the screen's edge only some of the corners would show, and seem to belong to nothing. */
  private get hasRoom(): boolean {
    const root = rootOf(this);
    if (!(root instanceof Stage)) return true;
    const { x, y, width, height } = this.place;
    const [first, last] = [this.toGlobal({ x, y }), this.toGlobal({ x: x + width, y: y + height })];
    const isInside = last.x + CORNER <= root.width && last.y + CORNER <= root.height;
    return isInside && first.x >= leftEdge(this) + CORNER && first.y >= CORNER;
  }

  private get hasRoomBelow(): boolean {
    const root = rootOf(this);
    const { y } = this.toGlobal({ x: this.place.x, y: this.place.bottom });
    return root instanceof Stage && y + POINTER_HEIGHT + 2 * SWING <= root.height;
  }

  private get isAtRightEdge(): boolean {
    const root = rootOf(this);
    const { x } = this.toGlobal({ x: this.place.right, y: this.place.y });
    return root instanceof Stage && x + EDGE_GAP >= root.width;
  }

  private draw(): void {
    const { away } = this;
    const { left, right, top, bottom, width } = this.place;
    if (this.shade && !this.shade.destroyed) this.shade.position.set(left, top);
    this.left_top.position.set(left - away, top - away);
    this.left_down.position.set(left - away, bottom + away);
    this.right_down.position.set(right + away, bottom + away);
    this.right_top.position.set(right + away, top - away);
    const { hasRoom } = this;
    for (const one of [this.left_top, this.left_down, this.right_down, this.right_top]) one.visible = hasRoom;
    if (left <= leftEdge(this)) {
      // Above a row of a column at the screen's edge are other rows, beside it nothing.
      this.grp_point.rotation = Math.PI / 2;
      this.grp_point.position.set(right + 2 + away, (top + bottom) / 2);
      return;
    }
    if (this.isAtRightEdge) {
      this.grp_point.rotation = -Math.PI / 2;
      this.grp_point.position.set(left - 2 - away, (top + bottom) / 2);
      return;
    }
    // At the upper edge of the screen there is no room above the control.
    const tip = top - this.above;
    const isBelow = tip < POINTER_HEIGHT + 2 * SWING || (this.isRead && this.hasRoomBelow);
    this.grp_point.rotation = isBelow ? Math.PI : 0;
    const y = isBelow ? bottom + 2 + away : tip - 2 - away;
    this.grp_point.position.set(left + width / 2, y);
    const beyond = isBelow ? y + POINTER_HEIGHT : y - POINTER_HEIGHT - this.word.height;
    this.word.position.set(left + (width - this.word.width) / 2, beyond);
  }
}
