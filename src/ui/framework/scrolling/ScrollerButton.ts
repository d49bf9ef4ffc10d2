import { DataGroup } from '#platform/controls/DataGroup';
import type { Scroller } from '#platform/controls/Scroller';
import { clock } from '#platform/services/Clock';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { ViewHint } from '../ViewHint';

/** What a red dot asks for: a choice, a claim or an offer. */
function isLit({ dot, state, left }: { dot?: boolean; state?: string; left?: number }): boolean {
  return state === undefined ? !!dot && left !== 0 : state === 'ready' && dot !== false;
}

/**
 * Two arrows that step a scroller. Each shows only while there is more on its side, and with a red dot when something
 * waits there: then it leads to that.
 */
export class ScrollerButton {
  private readonly ends: (() => void)[];
  private readonly dots = new ViewHint();
  /** The middles of what has a red dot, in pixels of the content. */
  lit: () => readonly number[] = () => [];
  /** Where the dots sit on their arrows. */
  dotAt: readonly [number, number] = [14, -10];

  constructor(
    private readonly scroller: Scroller,
    private readonly up: View,
    private readonly down: View,
    public step: number,
    private readonly time = 300,
    public horizontal = false,
  ) {
    this.ends = [
      onTap(up, () => this.move(-1)),
      onTap(down, () => this.move(1)),
      scroller.onScroll(() => this.updatebtn()),
      scroller.own(() => this.dispose()),
    ];
    this.updatebtnDelay();
  }

  /** Where the content stands, how far it can go, and how much of it is in sight. */
  private get sight(): { at: number; max: number; room: number } {
    const { scrollH, scrollV, maxScrollH, maxScrollV, width, height } = this.scroller;
    return this.horizontal
      ? { at: scrollH, max: maxScrollH, room: width }
      : { at: scrollV, max: maxScrollV, room: height };
  }

  private litBeyond(): { before: number[]; after: number[] } {
    const { at, room } = this.sight;
    const lit = this.lit();
    return { before: lit.filter((place) => place < at), after: lit.filter((place) => place > at + room) };
  }

  private move(way: 1 | -1): void {
    const { at, room } = this.sight;
    const { before, after } = this.litBeyond();
    const lit = way < 0 ? before.at(-1) : after[0];
    const to = lit === undefined ? at + way * this.step : lit - room / 2;
    this.scroller.scrollTo(this.horizontal ? { h: to } : { v: to }, this.time);
  }

  updatebtn(): void {
    const { at, max } = this.sight;
    const { before, after } = this.litBeyond();
    this.up.visible = max > 0 && at > 0;
    this.down.visible = max > 0 && at < max;
    this.dots.updateHint(this.up, before.length > 0, ...this.dotAt);
    this.dots.updateHint(this.down, after.length > 0, ...this.dotAt);
  }

  /** Looks again after the next frame: the content has changed. */
  updatebtnDelay(): void {
    clock.after(0, () => this.updatebtn(), this.scroller);
  }

  dispose(): void {
    this.dots.dispose();
    for (const end of this.ends.splice(0)) end();
  }
}

/** The places of a list's red dots in a scroller, whose rows are as large as each other. */
export function litRows(scroller: Scroller): number[] {
  const { viewport, maxScrollH, maxScrollV, width, height } = scroller;
  const items = (viewport instanceof DataGroup && viewport.dataProvider?.source) || [];
  const length = scroller.scrolls('H') ? maxScrollH + width : maxScrollV + height;
  return items.flatMap((item, place) => (isLit(item ?? {}) ? ((place + 0.5) * length) / items.length : []));
}
