/**
 * What stands in a configuration table. A table declares its shape once: the types of its rows come from it, and
 * the content build checks the sources by it. A value that a source leaves out is 0, "" or empty.
 */
export interface Shape<T = unknown> {
  readonly kind:
    | 'int'
    | 'number'
    | 'text'
    | 'id'
    | 'items'
    | 'conditions'
    | 'list'
    | 'dict'
    | 'record'
    | 'optional'
    | 'untyped';
  /** The type of the value; no such member exists. */
  readonly is?: () => T;
  /** The table that an `id` names a row of. */
  readonly table?: string;
  /** The shape of the elements, or of the value when there is one. */
  readonly of?: Shape;
  readonly columns?: Readonly<Record<string, Shape>>;
  /** The places of the columns, when rows are read by number. */
  readonly numbers?: Readonly<Record<string, number>>;
}

export type ValueOf<S> = S extends Shape<infer T> ? T : never;

/** A whole number. */
export const int: Shape<number> = { kind: 'int' };
export const number: Shape<number> = { kind: 'number' };
export const text: Shape<string> = { kind: 'text' };
/** Item ids with counts, "id#count&id#count". */
export const items: Shape<string> = { kind: 'items' };
/** Rows of `conditions` that must all hold, "id&id". */
export const conditions: Shape<string> = { kind: 'conditions' };
/** The rows of a table that no code reads yet. */
export const untyped: Shape = { kind: 'untyped' };

/** The id of a row of another table; 0 for none. */
export function id(table: string): Shape<number> {
  return { kind: 'id', table };
}

/** A value that may be missing, where that differs from 0 or "". */
export function optional<T>(of: Shape<T>): Shape<T | undefined> {
  return { kind: 'optional', of };
}

export function list<T>(of: Shape<T>): Shape<T[]> {
  return { kind: 'list', of };
}

/** Values by key, for example the levels of one slot. */
export function dict<T>(of: Shape<T>): Shape<Record<number | string, T>> {
  return { kind: 'dict', of };
}

/** A record of named columns. Its column `id` is its key in the table or `dict`, unless the source says otherwise. */
export function record<C extends Record<string, Shape>>(
  columns: C,
): Shape<{ [K in keyof C]: ValueOf<C[K]> }> {
  return { kind: 'record', columns };
}

type Numbered = Record<string, readonly [place: number, shape: Shape]>;

/** A record whose columns code reads by number; its `numbers` name them. */
export function numbered<const C extends Numbered>(places: C) {
  const entries = Object.entries(places);
  return {
    kind: 'record',
    columns: Object.fromEntries(entries.map(([name, [, shape]]) => [name, shape])),
    numbers: Object.fromEntries(entries.map(([name, [place]]) => [name, place])),
  } as Shape<{ [K in keyof C as C[K][0]]: ValueOf<C[K][1]> }> & {
    readonly numbers: { readonly [K in keyof C]: C[K][0] };
  };
}
