import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { slotFamilies } from '../gear/slots';

const MONEY = 1;
/** The kinds of items that have lists of their own beside the cells of the bag. */
export const ListedKind = { SOUL: 5, TALENT: 7, GEM: 8, CARD: 9, PET_GEAR: 10, INSCRIPTION: 11 } as const;
const outside: readonly number[] = [MONEY, ...Object.values(ListedKind)];

/** Whether an item takes a cell of the bag. Holy gear has a list of its own, too. */
export const takesCell = (row: RowOf<'item'> | undefined): boolean =>
  !outside.includes(row?.[ItemColumn.kind] ?? 0) && !slotFamilies.isShengZhuang(row?.[ItemColumn.slot]);
