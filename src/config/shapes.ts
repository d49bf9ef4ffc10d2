/**
 * What stands in a configuration table. A table declares its shape once: the types of its rows come from it, and
 * the content build checks the sources by it. A value that a source leaves out is 0, "" or empty.
 *
 * The functions that make shapes are marked as free of side effects: the client's code comes without the shapes.
 */
export interface Shape<T = unknown> {
  readonly kind:
    | 'int'
    | 'number'
    | 'text'
    | 'id'
    | 'items'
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
  /** The text of a row that every career can have, as the client reads it. */
  readonly forAll?: (text: string) => string;
  /** The rows and windows that a text names. */
  readonly names?: (text: string) => Named[];
  /** The places of the columns, when rows are read by number. */
  readonly numbers?: Readonly<Record<string, number>>;
}

/**
 * A row of a table, or of one of several: "deliver|duplicate". Windows are rows of `window`; "501#2" is page 2 of one.
 */
export type Named = readonly [table: string, id: string];

export type ValueOf<S> = S extends Shape<infer T> ? T : never;

/** A whole number. */
export const int: Shape<number> = { kind: 'int' };
export const number: Shape<number> = { kind: 'number' };
export const text: Shape<string> = { kind: 'text' };
/**
 * Attributes with values, "id#value|id#value", or one text a career joined by "&". Where a source has one for all, its
 * attack is that with which each career fights.
 */
export const gains: Shape<string> = { kind: 'text', forAll: forEachCareer };
/** The attack of warriors, and what stands in its place for mages and taoists. */
const attacks: Readonly<Record<string, readonly [mage: number, taoist: number]>> = {
  4: [92, 94],
  5: [93, 95],
};

/** The text with a part for each career, unless it has these already or names no attack. */
export function forEachCareer(text: string): string {
  const part = (career: 0 | 1): string =>
    text.replace(/(^|\|)([45])(?=#)/g, (_, start: string, id: string) => start + attacks[id]![career]);
  return text.includes('&') || part(0) === text ? text : [text, part(0), part(1)].join('&');
}

/** Item ids with counts, "id#count&id#count". */
export const items: Shape<string> = { kind: 'items' };
/** Rows of `conditions` that must all hold, "id&id". */
export const conditions = naming((text) =>
  (text.match(/\d+(#[^&;]*)?/g) ?? []).map((entry) => ['conditions', entry.split('#')[0]!]),
);
/** Where a tap leads, as `logic/links.ts` follows it. Links are joined by "|" or "&", and may have texts between them. */
export const link = naming((text) => text.split('|').flatMap(linked));
/** The rows of a table that no code reads yet. */
export const untyped: Shape = { kind: 'untyped' };

/** The id of a row of another table, or of a window; 0 for none. @__NO_SIDE_EFFECTS__ */
export function id(table: string): Shape<number> {
  return { kind: 'id', table };
}

/** Ids of rows of another table, joined by any signs. @__NO_SIDE_EFFECTS__ */
export function ids(table: string): Shape<string> {
  return naming((text) => (text.match(/\b[1-9]\d*/g) ?? []).map((one) => [table, one]));
}

/** Entries joined by "&", "|" or ";", each of which begins with the id of a row. @__NO_SIDE_EFFECTS__ */
export function each(table: string): Shape<string> {
  return naming((text) => (text.match(/(?<=^|[&|;])[1-9]\d*/g) ?? []).map((one) => [table, one]));
}

/** A text that names rows, in a way of its own. @__NO_SIDE_EFFECTS__ */
export function naming(names: (text: string) => Named[]): Shape<string> {
  return { kind: 'text', names };
}

/** What the numbers of a link stand for, by its kind. Links without a kind begin with a window. */
const linkKinds: Readonly<Record<string, string>> = { 1: 'window', 2: 'deliver', 3: 'item', 4: 'map' };

function linked(links: string): Named[] {
  let place = '';
  return links.split('&').flatMap((entry): Named[] => {
    const [first = '', ...rest] = entry.split('#');
    // Several destinations to choose from share one kind.
    if (rest.length === 0 && place === 'deliver') return [[place, first]];
    place = linkKinds[first] ?? '';
    if (place && !rest[0]) return [];
    if (place) return [[place, rest.slice(0, place === 'window' ? 2 : 1).join('#')]];
    return Number(first) > 5 ? [['window', entry.split('#', 2).join('#')]] : [];
  });
}

/** A value that may be missing, where that differs from 0 or "". @__NO_SIDE_EFFECTS__ */
export function optional<T>(of: Shape<T>): Shape<T | undefined> {
  return { kind: 'optional', of };
}

/* @__NO_SIDE_EFFECTS__ */
export function list<T>(of: Shape<T>): Shape<T[]> {
  return { kind: 'list', of };
}

/** Values by key, for example the levels of one slot. @__NO_SIDE_EFFECTS__ */
export function dict<T>(of: Shape<T>): Shape<Record<number | string, T>> {
  return { kind: 'dict', of };
}

/** A record of named columns. Its column `id` is its key in the table or `dict`, unless the source says otherwise. @__NO_SIDE_EFFECTS__ */
export function record<C extends Record<string, Shape>>(
  columns: C,
): Shape<{ [K in keyof C]: ValueOf<C[K]> }> {
  return { kind: 'record', columns };
}

type Numbered = Record<string, readonly [place: number, shape: Shape]>;

/** A record whose columns code reads by number; its `numbers` name them. @__NO_SIDE_EFFECTS__ */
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
