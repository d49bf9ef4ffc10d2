import type { Scroller } from '#platform/controls/Scroller';
import { clock } from '#platform/services/Clock';

/** Scrolls as little as it takes for a row to be in sight, once new rows have been laid out. */
export function showRow(scroller: Scroller, rowHeight: number, index: number): void {
  const reveal = (): void => {
    const top = index * rowHeight;
    const lowest = top + rowHeight - scroller.height;
    scroller.scrollV = Math.max(0, Math.min(Math.max(scroller.scrollV, lowest), top));
  };
  clock.after(0, reveal, scroller);
}
