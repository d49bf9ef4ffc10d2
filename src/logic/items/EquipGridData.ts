import { GridData } from './GridData';

/** The server's slots 1 to 10 in the order in which the client lays them out; a second set has 10 more. */
const SLOTS = [1, 4, 5, 8, 3, 10, 2, 9, 7, 6];
const PLACES_BY_SLOT = [[], [0], [6, 7], [4, 5], [1], [2], [9], [8], [3]];

/** A worn piece of equipment. */
export class EquipGridData extends GridData {
  upgrade = false;
  nextXingcheng = 0;
  showHint = false;
  qiLinBiExp = 0;

  /** The client's place of a slot; special slots keep their number. */
  static getClientIndexByServerIndex(slot: number): number {
    return slot >= 1 && slot <= 20 ? SLOTS.indexOf(((slot - 1) % 10) + 1) : slot;
  }

  /** All places where pieces of a slot can be worn: rings and bracelets have two. */
  static getClientIndexByServerIndex2(slot: number): number[] {
    return [...(PLACES_BY_SLOT[slot] ?? [])];
  }

  /** The slot of a place in set 1 or 2; 0 for any other. */
  static getServerIndexByClientIndex(place: number, set: number): number {
    const slot = SLOTS[place];
    return slot && (set === 1 || set === 2) ? slot + (set - 1) * 10 : 0;
  }
}
