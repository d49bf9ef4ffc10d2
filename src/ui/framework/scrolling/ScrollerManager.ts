import type { Scroller } from '#platform/controls/Scroller';
import { onDrag, onTap } from '#platform/ui/touch';
import { Stage } from '#platform/ui/Stage';
import type { View } from '#platform/ui/View';
import { rootOf } from '../stage';

const STEP = 30;
const STEP_TIME = 120;

/** A bar and arrows that a skin draws for a scroller of its own. */
interface Helpers {
  bar: View | undefined;
  barTop: number;
  barBottom: number;
}

interface Entry {
  scroller: Scroller;
  follow: () => void;
  ends: (() => void)[];
}

/** Ties scrollers to the bars and arrows of their skins. Windows name them by slots, which several may share. */
export class ScrollerManager {
  static readonly ins = new ScrollerManager();
  private readonly slots = new Map<number, Entry[]>();

  /**
   * The bar moves between two places; the arrows move the content. With `touch` off only wheel and bar do, so that what
   * lies in the scroller can be dragged.
   */
  init(
    scroller: Scroller,
    barTop: number,
    barBottom: number,
    slot: number,
    touch = true,
    bar?: View | null,
    up?: View | null,
    down?: View | null,
  ): void {
    scroller.touch = touch;
    const helpers = { bar: bar ?? undefined, barTop, barBottom };
    const follow = (): void => place(scroller, helpers);
    const ends = [scroller.onScroll(follow)];
    if (bar) ends.push(dragBar(scroller, helpers, bar));
    const step = (way: number) => () => scroller.scrollTo({ v: scroller.scrollV + way * STEP }, STEP_TIME);
    if (up) ends.push(onTap(up, step(-1)));
    if (down) ends.push(onTap(down, step(1)));
    this.slots.set(slot, [...(this.slots.get(slot) ?? []), { scroller, follow, ends }]);
    follow();
  }

  init2(scroller: Scroller, slot: number): void {
    this.init(scroller, 0, 0, slot);
  }

  /** Lets go of the scrollers that have left the stage, or of the only one. */
  dispose(slot: number): void {
    const entries = this.slots.get(slot) ?? [];
    const stay = entries.length > 1 ? entries.filter(({ scroller }) => isOnStage(scroller)) : [];
    for (const entry of entries) if (!stay.includes(entry)) for (const end of entry.ends) end();
    if (stay.length > 0) this.slots.set(slot, stay);
    else this.slots.delete(slot);
  }

  dispose2(slot: number): void {
    this.dispose(slot);
  }

  /** The content has another height. */
  onChangeContentH(slot: number): void {
    for (const { follow } of this.slots.get(slot) ?? []) follow();
  }
}

const isOnStage = (view: View): boolean => !view.disposed && rootOf(view) instanceof Stage;

function place(scroller: Scroller, { bar, barTop, barBottom }: Helpers): void {
  if (!bar) return;
  const { scrollV, maxScrollV } = scroller;
  bar.visible = maxScrollV > 0;
  const share = Math.max(0, Math.min(1, scrollV / Math.max(1, maxScrollV)));
  bar.y = barTop + share * (barBottom - barTop);
}

function dragBar(scroller: Scroller, { barTop, barBottom }: Helpers, bar: View): () => void {
  let from = 0;
  return onDrag(bar, {
    start: (event) => {
      event.stopPropagation();
      from = bar.y;
    },
    move: ({ global }, start) => {
      const share = (from + global.y - start.y - barTop) / Math.max(1, barBottom - barTop);
      scroller.scrollTo({ v: share * scroller.maxScrollV });
    },
  });
}
