import type { PointData } from 'pixi.js';
import { PopUpBase } from '../PopUpBase';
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
  805: { own: fromCentre(-474, -155), bag: fromCentre(-110, -232) },
  3573: { own: fromCentre(-464, -280), bag: fromCentre(-114, -232) },
};

/** What hunts have brought, and the window that recycles it. */
const [HUNTS, HUNT_RECYCLING] = [584, 789];

/** Dialogs that such windows open: what they are about stays in sight in the bag. */
const overPartner: Readonly<Record<number, Place>> = {
  806: fromCentre(-504, -155),
  791: fromCentre(58, -232),
  792: fromCentre(98, -120),
};

const besideBox: Place = (width, height) => ({
  x: width / 2 + 210,
  y: Math.floor((height - 359) / 2) - 27,
});

/** Things are dragged between bag and character: open together they stand side by side, but neither opens the other. */
const CHARACTER = 501;
const sideBySide = { own: fromCentre(-464, -280), bag: fromCentre(-114, -232) };
/** Finds are seen on their way into the bag. */
const findsBeside = { own: fromCentre(-578, -232), bag: fromCentre(0, -232) };

/** Where a window stands because of others; none: in the middle. */
export function placeOf(uim: UIManager, id: number): Place | undefined {
  if (id === BUY && uim.getUI(RANDOM_BOX)) return besideBox;
  if (id === HUNT_RECYCLING) return fromCentre(10, -232);
  if (id === HUNTS) {
    if (uim.getUI(HUNT_RECYCLING)) return fromCentre(-567, -232);
    return uim.getUI(BAG) ? findsBeside.own : undefined;
  }
  const partner = Object.keys(besideBag).find((other) => uim.getUI(Number(other)));
  if (id === CHARACTER) return uim.getUI(BAG) && !partner ? sideBySide.own : undefined;
  if (id !== BAG) return besideBag[id]?.own ?? overPartner[id];
  if (partner === undefined) {
    if (uim.getUI(CHARACTER)) return sideBySide.bag;
    return uim.getUI(HUNTS) && !uim.getUI(HUNT_RECYCLING) ? findsBeside.bag : undefined;
  }
  return besideBag[Number(partner)]?.bag;
}

/** Of warehouse, recycling, artefacts and the kings' ones one at a time works with the bag. */
const TAKE_TURNS = [542, 670, 805, 3573];
/** Artefacts, and those of kings, stand where the character does: one of them at a time. */
const ONE_PLACE = [CHARACTER, 805, 3573];

/** A window has opened: one that works with the bag brings it along. */
export function makeRoomFor(uim: UIManager, id: number): void {
  if (ONE_PLACE.includes(id)) for (const other of ONE_PLACE) if (other !== id) uim.hide(other);
  if (besideBag[id]) {
    // Beside both there is no room for the character.
    for (const other of [CHARACTER, ...TAKE_TURNS]) if (other !== id) uim.hide(other);
    if (!uim.getUI(BAG)) uim.show(BAG, { data: null, args: [0] });
  }
  if (id === HUNT_RECYCLING && !uim.getUI(HUNTS)) uim.show(HUNTS);
  arrange(uim, id);
}

function place(uim: UIManager, window: PopUpBase, at: Place | undefined): void {
  window.place = at;
  window.onResize(uim.stageWidth, uim.stageHeight);
}

/** A window has opened or closed: those that stand beside others stand where they belong now. */
export function arrange(uim: UIManager, id: number): void {
  const hunts = uim.getUI(HUNTS);
  if ([HUNT_RECYCLING, BAG].includes(id) && hunts instanceof PopUpBase)
    place(uim, hunts, placeOf(uim, HUNTS));
  if (![BAG, CHARACTER, HUNTS].includes(id) && !besideBag[id]) return;
  for (const moved of [BAG, CHARACTER]) {
    const window = uim.getUI(moved);
    if (!(window instanceof PopUpBase)) continue;
    const at = placeOf(uim, moved);
    // Alone the character stays where another one's window has stood.
    if (moved === CHARACTER && !at && window.place !== sideBySide.own) continue;
    place(uim, window, at);
  }
}
