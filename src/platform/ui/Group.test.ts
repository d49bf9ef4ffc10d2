/*
 * Checks how groups size and place their children under the basic, linear and tile layouts, and
 * how a mask follows the visibility of what it cuts. Plain boxes have fixed sizes, while Words
 * changes its height with its width, which exercises measuring through nested groups. The tests
 * read positions straight after a change, without flushing a frame, so reading alone must bring
 * the layout up to date.
 */
import { Graphics } from 'pixi.js';
import { expect, it } from 'vitest';
import { Group } from './Group';
import { ColumnLayout, RowLayout } from './layout/LinearLayout';
import { TileLayout } from './layout/TileLayout';
import { View } from './View';

/** Text-like: as wide as it is long, and higher when it has to wrap. */
class Words extends View {
  /**
   * The length is assigned only after super() returns, so the size is asked for anew here.
   */
  constructor(private length: number) {
    super();
    this.invalidate();
  }
  say(length: number): void {
    this.length = length;
    this.invalidate();
  }
  protected override naturalWidth(): number {
    return this.length;
  }
  protected override heightFor(width: number): number {
    // At width 30 a length of 90 takes three lines, so 30 high. The lower bound of 1 avoids
    // dividing by zero.
    return 10 * Math.ceil(this.length / Math.max(1, width));
  }
}

const box = (width: number, height: number, more: Partial<View> = {}): View =>
  Object.assign(new View(), { width, height }, more);

const boxOf = (view: View): number[] => [view.x, view.y, view.width, view.height];

it('places children by their constraints and follows a resize', () => {
  const group = new Group();
  group.setSize(200, 100);
  // The corner stands at 200 - 5 - 20 = 175 and 100 - 5 - 10 = 85. The centre's y is (100 - 10) /
  // 2 - 10 = 35, and the filling is 200 - 10 - 30 = 160 wide.
  const corner = box(20, 10, { right: 5, bottom: 5 });
  const centre = box(20, 10, { horizontalCenter: 0, verticalCenter: -10 });
  const filling = Object.assign(new Words(10), { left: 10, right: 30, percentHeight: 50 });
  group.addChild(corner, centre, filling);
  expect([corner, centre, filling].map(boxOf)).toEqual([
    [175, 85, 20, 10],
    [90, 35, 20, 10],
    [10, 0, 160, 50],
  ]);
  group.width = 100;
  corner.right = undefined;
  corner.left = 3;
  expect([corner.x, centre.x, filling.width]).toEqual([3, 40, 60]);
  // Mirroring draws the box leftwards from its origin, so x moves to 3 + 20 = 23 while the left
  // edge stays at 3.
  corner.scaleX = -1;
  expect([corner.x, corner.left]).toEqual([23, 3]);
});

it('knows a size at once: a wrapped text gives the height of all groups around it', () => {
  const text = Object.assign(new Words(90), { left: 0, right: 0 });
  const panel = new Group(new ColumnLayout({ gap: 5, paddingTop: 2, paddingBottom: 3 }));
  const row = new Group();
  row.percentWidth = 100;
  row.addChild(text);
  panel.addChild(row, box(10, 20));
  panel.width = 30;
  expect(panel.height).toBe(2 + 30 + 5 + 20 + 3);
  // Four lines now make the row 40 high: 2 + 40 + 5 + 20 + 3 = 70, and the second child starts at
  // 2 + 40 + 5 = 47.
  text.say(120);
  expect(panel.height).toBe(70);
  expect(panel.children[1]?.y).toBe(47);
});

it('shares a row by percent, skips hidden children, grows from the right and takes a child back at its place', () => {
  const row = new Group(new RowLayout({ gap: 10, align: 'center', skipHidden: true }));
  row.setSize(200, 40);
  const fixed = box(50, 20);
  // Takes what is left: 200 - 50 - 10 = 140, or 100 once the hidden box and a second gap count
  // too.
  const rest = Object.assign(new Words(5), { percentWidth: 100 });
  const hidden = box(30, 10, { visible: false });
  row.addChild(fixed, hidden, rest);
  expect([fixed, rest].map(boxOf)).toEqual([
    [0, 10, 50, 20],
    [60, 15, 140, 10],
  ]);
  hidden.visible = true;
  expect(rest.width).toBe(100);
  (row.layout as RowLayout).reverse = true;
  // The layout object was changed in place, which does not pass through the group's layout setter,
  // so the group has to be told.
  row.invalidate();
  expect([fixed.x, hidden.x, rest.x]).toEqual([150, 110, 0]);
  row.removeChild(hidden);
  expect([fixed.x, rest.width]).toEqual([150, 140]);
  // First in order now means rightmost: 200 - 30 = 170, then 170 - 10 - 50 = 110.
  row.addChildAt(hidden, 0);
  expect([hidden.x, fixed.x, rest.width]).toEqual([170, 110, 100]);
});

it('tiles by columns and makes no room for a child outside the layout', () => {
  // The negative gap makes rows overlap: the second starts at 90 - 18 = 72, and two rows are 162
  // high.
  const tiles = new Group(new TileLayout({ columns: 2, columnWidth: 42, rowHeight: 90, verticalGap: -18 }));
  const views = [1, 2, 3].map(() => box(36, 80));
  tiles.addChild(...(views as [View, ...View[]]));
  expect(views.map((view) => [view.x, view.y])).toEqual([
    [0, 0],
    [48, 0],
    [0, 72],
  ]);
  expect([tiles.width, tiles.height]).toEqual([90, 162]);
  for (const view of views.slice(1)) view.includeInLayout = false;
  expect([tiles.width, tiles.height]).toEqual([42, 90]);
});

it('hides the shape of a mask as long as what is seen through it, or pixi would keep that empty', () => {
  const shape = new Graphics();
  const picture = box(10, 10, { visible: false });
  picture.mask = shape;
  expect(shape.visible).toBe(false);
  picture.visible = true;
  expect(shape.visible).toBe(true);
});
