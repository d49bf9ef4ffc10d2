import { EquipGridData } from '#logic/items/EquipGridData';
import type { GridData } from '#logic/items/GridData';
import { EquipModel } from '#net/models/EquipModel';
import { gd } from '#registry';

export type Pieces = Readonly<Record<number, EquipGridData | undefined>>;

/** Where the hero's own pieces stand, for cells and drags. */
export const OWN = 7;
/** The same of the player whom the hero looks at. */
export const VIEWED = 51;

/** Whose gear shows. What others wear only explains itself. */
export interface Wearer {
  /** Where its cells stand, for tooltips and drags. */
  from: number;
  pieces(): Pieces;
}

/** What the cell of an equipment slot shows: a copy of the piece, or the empty slot. */
export function wornCell(slot: number, from = OWN, pieces: Pieces = gd.worn.equipInfo): GridData {
  const piece = pieces[slot];
  const cell = piece ? Object.assign(new EquipGridData(), piece) : new EquipGridData();
  return Object.assign(cell, { index: slot, from, showHint: false });
}

/**
 * The cells of equipment slots, for lists of `EquipItemRender`. `null` leaves a gap. `from` and `pieces` are those of the
 * hero unless told otherwise.
 */
export function wornCells(slots: readonly (number | null)[], from?: number, pieces?: Pieces): GridData[] {
  return slots.map((slot) =>
    slot === null ? Object.assign(new EquipGridData(), { hideGrid: true }) : wornCell(slot, from, pieces),
  );
}

/** Asks the server to take off what is worn at a slot. */
export function takeOff(slot: number): void {
  EquipModel.ins().send3(1, gd.player.uid, slot);
}
