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
