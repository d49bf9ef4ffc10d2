/** Walks rows that follow each other: levels of one thing, ranks, suits. */
export type Rows<Row> = readonly Row[] | Readonly<Record<string | number, Row>>;

/** The rows in the order of their keys. */
export function inOrder<Row>(rows: Rows<Row> | undefined): Row[] {
  return rows ? Object.values(rows) : [];
}

/** The row that `nextId` of this one names; none after the last. */
export function nextRow<Row extends { nextId?: number | string }>(
  rows: Rows<Row> | undefined,
  row: Row | undefined,
): Row | undefined {
  return rows && row?.nextId ? (rows as Record<string, Row>)[row.nextId] : undefined;
}

/** The last row reached, walking from the first and stopping at the first that is not. */
export function lastReached<Row>(
  rows: Rows<Row> | undefined,
  reached: (row: Row) => boolean,
): Row | undefined {
  let last: Row | undefined;
  for (const row of inOrder(rows)) {
    if (!reached(row)) break;
    last = row;
  }
  return last;
}

export function withLevel<Row extends { level?: number }>(
  rows: Rows<Row> | undefined,
  level: number,
): Row | undefined {
  return inOrder(rows).find((row) => row.level === level);
}

/** The entries of a list by what they have in common, in their order. */
export function groupBy<T, K>(list: Iterable<T>, keyOf: (entry: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const entry of list) {
    const key = keyOf(entry);
    const group = groups.get(key);
    if (group) group.push(entry);
    else groups.set(key, [entry]);
  }
  return groups;
}

const groupings = new WeakMap<object, Map<PropertyKey, unknown>>();

/** The rows of a table by what stands in a column, in the table's order: worked out once, for tables are large. */
export function rowsBy<Row, K extends keyof Row>(
  rows: Rows<Row>,
  column: K,
): ReadonlyMap<Row[K], readonly Row[]> {
  const byColumn = groupings.get(rows) ?? new Map<PropertyKey, unknown>();
  groupings.set(rows, byColumn);
  let groups = byColumn.get(column) as Map<Row[K], Row[]> | undefined;
  if (!groups) byColumn.set(column, (groups = groupBy(inOrder(rows), (row) => row[column])));
  return groups;
}

/** The rows in whose column a value stands. */
export function rowsWith<Row, K extends keyof Row>(
  rows: Rows<Row>,
  column: K,
  value: Row[K],
): readonly Row[] {
  return rowsBy(rows, column).get(value) ?? [];
}
