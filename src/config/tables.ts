/** A configuration table: rows by id. */
export type Table<Row> = Record<number | string, Row>;

/** The configuration tables by their field in `cm`. One line a table; its row type stands in `rows/`. */
export interface Tables {}
