import { Graphics } from 'pixi.js';
import { Tween } from '#platform/services/Tween';
import { onDrag } from '#platform/ui/touch';
import { View } from '#platform/ui/View';
import type { Scroller } from './Scroller';

const THICK = 5;
/** Room for the finger beside the thin bar. */
const REACH = 8;
const SHORTEST = 24;
/** How lit a bar is at rest: of what lies below players must know; what lies beside mostly has arrows. */
const REST = { V: 0.6, H: 0 };

/** The thin bar that shows which part of a scroller's content is in view; it can be dragged. */
export class ScrollBar extends View {
  private readonly thumb = this.addChild(new Graphics());
  private grip = 0;

  constructor(
    private readonly scroller: Scroller,
    private readonly axis: 'H' | 'V',
  ) {
    super();
    this.includeInLayout = false;
    this.alpha = REST[axis];
    onDrag(this, {
      start: (event) => {
        event.stopPropagation();
        this.grip = this.along(this.toLocal(event.global)) - this.start;
      },
      move: (event) => {
        const place = this.along(this.toLocal(event.global)) - this.grip;
        const share = place / Math.max(1, this.track - this.length);
        this.scroller.scrollTo(axis === 'V' ? { v: share * this.max } : { h: share * this.max });
      },
    });
  }

  private along = ({ x, y }: { x: number; y: number }): number => (this.axis === 'V' ? y : x);

  private get max(): number {
    return this.scroller[`maxScroll${this.axis}`];
  }

  private get track(): number {
    return this.axis === 'V' ? this.scroller.height : this.scroller.width;
  }

  private get length(): number {
    return Math.max(SHORTEST, this.track ** 2 / (this.track + this.max));
  }

  /** Where the thumb starts; beyond the ends of the content it stays at the end of the track. */
  private get start(): number {
    const share = Math.max(0, Math.min(1, this.scroller[`scroll${this.axis}`] / Math.max(1, this.max)));
    return share * (this.track - this.length);
  }

  /** Draws the thumb anew, and lights it up for a while when the content moved. */
  follow(moved: boolean): void {
    const { scroller, axis, thumb, length, start } = this;
    const { bars } = scroller;
    this.visible = bars !== 'never' && this.max > 0 && this.track > SHORTEST;
    if (!this.visible) return;
    const [width, height] = axis === 'V' ? [THICK, length] : [length, THICK];
    thumb
      .clear()
      .roundRect(0, 0, width, height, THICK / 2)
      .fill({ color: 0xc9a868, alpha: 0.75 });
    if (axis === 'V') {
      this.setSize(THICK + REACH, this.track);
      this.position.set(scroller.width - THICK - REACH, 0);
      thumb.position.set(REACH - 1, start);
    } else {
      this.setSize(this.track, THICK + REACH);
      this.position.set(0, scroller.height - THICK - REACH);
      thumb.position.set(start, REACH - 1);
    }
    if (bars === 'always') this.alpha = 1;
    else if (moved)
      Tween.get<ScrollBar>(this, { replace: true })
        .set({ alpha: 1 })
        .wait(700)
        .to({ alpha: REST[axis] }, 300);
  }
}
