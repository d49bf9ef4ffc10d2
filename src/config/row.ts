import { cm } from '#registry';
import type { RowOf, TableName } from './tables';

/** The row that must be there; `cm.item[id]` gives the one that may be absent. */
export function row<Name extends TableName>(table: Name, id: number | string): RowOf<Name> {
  const found = cm[table]?.[id] as RowOf<Name> | undefined;
  if (found === undefined) throw new Error(`Table ${table} has no row ${id}`);
  return found;
}
