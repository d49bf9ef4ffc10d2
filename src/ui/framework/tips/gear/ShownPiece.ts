import { ItemColumn } from '#config/rows/item';
import { EquipGridData } from '#logic/items/EquipGridData';
import type { GridData, ItemRow } from '#logic/items/GridData';
import { cm } from '#registry';
import { Mode } from '../Mode';
import { type GearOwner, ownGear, viewedGear } from './GearOwner';

/** Where the record of a cell comes from: holy gear, the player's and that of the player looked at. */
export const HolyGear = { own: 43, viewed: 44 } as const;

export type GearRecord = GridData & { subtype?: number; petEquipPos?: number };

/** A piece of equipment with all that the sections of its tooltip ask. */
export class ShownPiece {
  /** The slot that it is worn in, or would be. */
  readonly slot: number;
  /** The slot position that the record names; 0 in the bag. */
  readonly place: number;
  readonly owner: GearOwner;

  private constructor(
    readonly record: GearRecord,
    readonly row: ItemRow,
    readonly mode: number,
  ) {
    this.place = record.index ?? 0;
    // A worn ring stands in one of two slots: only its place tells which.
    const worn = record instanceof EquipGridData || this.isIn(Mode.worn, Mode.viewed);
    this.slot = (worn && this.place) || row[ItemColumn.slot];
    this.owner = mode === Mode.viewed ? viewedGear : ownGear;
  }

  /** None for a record without an item row. */
  static of(record: GearRecord, mode = 0): ShownPiece | null {
    const row = record.config ?? cm.item[record.itemId];
    return row ? new ShownPiece(record, row, mode) : null;
  }

  isIn(...modes: readonly number[]): boolean {
    return modes.includes(this.mode);
  }

  get kind(): number {
    return this.row[ItemColumn.kind];
  }

  /** A preview of a drop tells nothing of what the player has reached. */
  get isDrop(): boolean {
    return (this.record.param as { dropShow?: boolean } | undefined)?.dropShow === true;
  }
}
