import type { Scroller } from '#platform/controls/Scroller';
import { clock } from '#platform/services/Clock';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';

/** Two arrows that step a scroller. Each shows only while there is more on its side. */
export class ScrollerButton {
  private readonly ends: (() => void)[];

  constructor(
    private readonly scroller: Scroller,
    private readonly up: View,
    private readonly down: View,
    private readonly step: number,
    private readonly time = 300,
    private readonly horizontal = false,
  ) {
    this.ends = [
      onTap(up, () => this.move(-1)),
      onTap(down, () => this.move(1)),
      scroller.onScroll(() => this.updatebtn()),
      scroller.own(() => this.dispose()),
    ];
    this.updatebtnDelay();
  }

  private move(way: number): void {
    const { scroller, step, time, horizontal } = this;
    const { scrollH, scrollV } = scroller;
    scroller.scrollTo(horizontal ? { h: scrollH + way * step } : { v: scrollV + way * step }, time);
  }

  updatebtn(): void {
    const { scrollH, scrollV, maxScrollH, maxScrollV } = this.scroller;
    const [at, max] = this.horizontal ? [scrollH, maxScrollH] : [scrollV, maxScrollV];
    this.up.visible = max > 0 && at > 0;
    this.down.visible = max > 0 && at < max;
  }

  /** Looks again after the next frame: the content has changed. */
  updatebtnDelay(): void {
    clock.after(0, () => this.updatebtn(), this.scroller);
  }

  dispose(): void {
    for (const end of this.ends.splice(0)) end();
  }
}
