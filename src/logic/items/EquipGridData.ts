import { GridData } from './GridData';

/** The server's slots 1 to 10 in the order in which the client lays them out; a second set has 10 more. */
const SLOTS = [1, 4, 5, 8, 3, 10, 2, 9, 7, 6];

/** A worn piece of equipment. */
export class EquipGridData extends GridData {
  upgrade = false;
  showHint = false;
  qiLinBiExp = 0;

  /** The client's place of a slot; special slots keep their number. */
  static getClientIndexByServerIndex(slot: number): number {
    return slot >= 1 && slot <= 20 ? SLOTS.indexOf(((slot - 1) % 10) + 1) : slot;
  }

  /** The slot of a place in set 1 or 2; 0 for any other. */
  static getServerIndexByClientIndex(place: number, set: number): number {
    const slot = SLOTS[place];
    return slot && (set === 1 || set === 2) ? slot + (set - 1) * 10 : 0;
  }
}
