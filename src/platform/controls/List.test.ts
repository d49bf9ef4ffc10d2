/*
 * Checks which rows a list makes, fills and places while it scrolls inside a scroller of 100 by
 * 100. `show` builds the pair and flushes the frame queue, so that a test starts with everything
 * laid out. `Row` writes each filling to the shared `log`, which tests empty before the step they
 * measure. The harness is imported first so that it has run before the modules below are loaded.
 */
import '../../../tests/harness/pixiNode';
import { afterEach, expect, it } from 'vitest';
import { clock } from '#platform/services/Clock';
import { FrameQueue } from '#platform/ui/FrameQueue';
import { ColumnLayout } from '#platform/ui/layout/LinearLayout';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { ArrayCollection } from './ArrayCollection';
import { ItemRenderer } from './ItemRenderer';
import { List } from './List';
import { Scroller } from './Scroller';

let log: string[] = [];
class Row extends ItemRenderer<{ name: string; height?: number }> {
  protected override dataChanged(): void {
    log.push(this.data?.name ?? '-');
    // With the gap of 10 a usual row takes 40, the number behind the sums below.
    this.setSize(100, this.data?.height ?? 30);
  }
}

const items = (count: number) => Array.from({ length: count }, (_, i) => ({ name: `${i}` }));
/**
 * Sorted by number, since recycled rows need not be children in the order of their items.
 */
const names = (list: List<{ name: string }>): string[] =>
  list.children.map((row) => (row as Row).data?.name ?? '').sort((a, b) => +a - +b);

function show(count: number, layout = new ColumnLayout({ gap: 10 }) as ColumnLayout | TileLayout) {
  log = [];
  const list = new List<{ name: string; height?: number }>(layout);
  list.itemRenderer = Row;
  const data = new ArrayCollection<{ name: string; height?: number }>(items(count));
  list.dataProvider = data;
  const scroller = new Scroller(list);
  scroller.setSize(100, 100);
  FrameQueue.instance.flush();
  return { list, data, scroller };
}

afterEach(() => clock.clear());

it('makes rows for what is in view only, and gives a recycled row its new data once', () => {
  const { list, scroller } = show(1000);
  // Rows start at 0, 40 and 80; the fourth would start at 120, out of view.
  expect([names(list), scroller.maxScrollV]).toEqual([['0', '1', '2'], 1000 * 40 - 10 - 100]);
  log = [];
  // The view spans 20005 to 20105: row 500 ends at 20030 and is still seen, row 503 starts at
  // 20120 and is not.
  scroller.scrollV = 40 * 500 + 5;
  expect([names(list), log]).toEqual([
    ['500', '501', '502'],
    ['500', '501', '502'],
  ]);
  expect(list.rowOf(501)?.y).toBe(501 * 40);
  log = [];
  // At 20040 row 500 has left and 503 has come in; the two that stay must not be filled again.
  scroller.scrollV += 35;
  expect([names(list), log]).toEqual([['501', '502', '503'], ['503']]);
});

it('keeps place, rows and selection when the data are replaced in place', () => {
  const { list, data, scroller } = show(50);
  list.selectedIndex = 11;
  scroller.scrollV = 400;
  const row = list.rowOf(11);
  data.replaceAll(items(40).map(({ name }) => ({ name: `${name}0` })));
  FrameQueue.instance.flush();
  expect([scroller.scrollV, list.rowOf(11), list.rowOf(11)?.data?.name]).toEqual([400, row, '110']);
  expect(row?.selected).toBe(true);
  // The selection follows its item: 11 goes to 10 by the removal, then to 12 by the two additions.
  data.removeItemAt(0);
  data.addItemAt({ name: 'new' }, 0);
  data.addItemAt({ name: 'newer' }, 0);
  expect([list.selectedIndex, list.selectedItem?.name]).toEqual([12, '110']);
  // Two rows are 70 high, less than the view, so the scroll position falls back to 0.
  data.replaceAll(items(2));
  FrameQueue.instance.flush();
  expect([scroller.scrollV, list.selectedIndex, names(list)]).toEqual([0, -1, ['0', '1']]);
});

it('follows rows of different heights', () => {
  const { list, data, scroller } = show(20);
  data.replaceItemAt({ name: 'tall', height: 130 }, 1);
  FrameQueue.instance.flush();
  expect([list.rowOf(1)?.height, list.height, names(list).length]).toEqual([130, 20 * 40 - 10 + 100, 2]);
  scroller.scrollV = 45;
  expect(list.rowOf(1)?.y).toBe(40);
  // Row 1 ended at 170 and is out of view, yet its measured height must still count: 40 + 130 + 10
  // = 180.
  scroller.scrollV = 185;
  expect(list.rowOf(2)?.y).toBe(180);
});

it('makes rows of cells too', () => {
  const { list, scroller } = show(
    100,
    new TileLayout({ columnWidth: 20, horizontalGap: 5, verticalGap: 10 }),
  );
  // Four cells of 20 with gaps of 5 take 95 of the 100, so 100 items make 25 lines, of which three
  // are in view.
  expect([list.height, list.children.length]).toEqual([25 * 40 - 10, 12]);
  scroller.scrollV = 40;
  expect([list.rowOf(5)?.x, list.rowOf(5)?.y]).toEqual([25, 40]);
});
