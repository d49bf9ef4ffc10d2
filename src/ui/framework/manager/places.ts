import type { PointData } from 'pixi.js';
import type { UIManager } from '../UIManager';

/**
 * A place on a stage of some size, of whose width notches leave `room`. With a scale the window is smaller there than it
 * would have to be by itself.
 */
export type Place = (width: number, height: number, room: number) => PointData & { scale?: number };

const BAG = 541;
const BUY = 711;
const RANDOM_BOX = 798;

/** The width of two windows side by side. */
const PAIR = 1156;

const fromCentre =
  (x: number, y: number): Place =>
  (width, height, room) => {
    const scale = Math.min(1, room / PAIR);
    return { x: width / 2 + x * scale, y: height / 2 + y * scale, scale };
  };

/** Windows that stand beside the bag and open it with them. */
const besideBag: Readonly<Record<number, { own: Place; bag: Place }>> = {
  542: { own: fromCentre(-578, -232), bag: fromCentre(0, -232) },
  670: { own: fromCentre(0, -232), bag: fromCentre(-577, -232) },
  543: { own: fromCentre(20, -337), bag: fromCentre(-577, -282) },
};

/** The recycle window's own dialogs leave the marks in the bag in sight. */
const overRecycling: Readonly<Record<number, Place>> = {
  791: fromCentre(58, -232),
  792: fromCentre(98, -120),
};

const besideBox: Place = (width, height) => ({
  x: width / 2 + 210,
  y: Math.floor((height - 359) / 2) - 27,
});

/** Where a window stands because of others; none: in the middle. */
export function placeOf(uim: UIManager, id: number): Place | undefined {
  if (id === BUY && uim.getUI(RANDOM_BOX)) return besideBox;
  if (id !== BAG) return besideBag[id]?.own ?? overRecycling[id];
  const partner = Object.keys(besideBag).find((other) => uim.getUI(Number(other)));
  return partner === undefined ? undefined : besideBag[Number(partner)]?.bag;
}

/** Of warehouse and recycling one at a time works with the bag. */
const TAKE_TURNS = [542, 670];

/** Brings the bag beside a window that works with it. */
export function openBagBeside(uim: UIManager, id: number): void {
  if (!besideBag[id]) return;
  for (const other of TAKE_TURNS) if (other !== id) uim.hide(other);
  const bag = uim.getUI(BAG) ?? uim.show(BAG, { data: null, args: [0] });
  if (bag && 'place' in bag) bag.place = besideBag[id].bag;
  bag?.onResize(uim.stageWidth, uim.stageHeight);
}

/** A window that worked with the bag has closed: an open bag moves to its own place again. */
export function moveBagBack(uim: UIManager, id: number): void {
  const bag = besideBag[id] && uim.getUI(BAG);
  if (!bag) return;
  if ('place' in bag) bag.place = placeOf(uim, BAG);
  bag.onResize(uim.stageWidth, uim.stageHeight);
}
