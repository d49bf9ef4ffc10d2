/*
 * Checks a value from a table's source against its shape and turns it into the form that the
 * client reads. `buildValue` calls itself for the parts of lists, dictionaries and records, and
 * lengthens `place` on the way, so that a `Misfit` names the exact spot. The first misfit ends the
 * work by throwing. Whether another table has a row is left to the caller's `has`.
 */
import type { Shape } from '../../src/config/shapes';

/** Whether a table has a row of this id. */
export type HasRow = (table: string, id: string) => boolean;

/** Why a value doesn't fit, and where in the row. */
export class Misfit extends Error {
  constructor(
    readonly place: string,
    readonly reason: string,
  ) {
    super(`${place}: ${reason}`);
  }
}

/** Turns a value of a table's source into what the client reads; throws a `Misfit` when it isn't of that shape. */
export function buildValue(shape: Shape, value: unknown, place: string, has: HasRow): unknown {
  const fail = (reason: string): never => {
    throw new Misfit(place, reason);
  };
  const whole = (): number =>
    Number.isSafeInteger(value) ? (value as number) : fail(`${JSON.stringify(value)} is no whole number`);
  const words = (): string =>
    typeof value === 'string' || typeof value === 'number'
      ? String(value)
      : fail(`${JSON.stringify(value)} is no text`);
  const refer = (table: string, id: string): void => {
    // With several tables, as in `a|b`, a row in one of them is enough.
    if (table.split('|').some((one) => has(one, id))) return;
    fail(
      table === 'window'
        ? `there is no window ${id.replace('#', ', page ')}`
        : `table ${table} has no row ${id}`,
    );
  };

  // This comes before the checks of each kind, so only a value that is left out gets the empty
  // one; `null` goes on to them.
  if (value === undefined) return emptyValue(shape);
  switch (shape.kind) {
    case 'int':
      return whole();
    case 'number':
      return typeof value === 'number' ? value : fail(`${JSON.stringify(value)} is no number`);
    case 'text':
      for (const [table, id] of shape.names?.(words()) ?? []) refer(table, id);
      return words();
    case 'id':
      // 0 means no row, so it isn't looked up.
      if (whole() !== 0) refer(shape.table!, String(value));
      return value;
    case 'items':
      // `12#3&7#1` asks for items 12 and 7 and has the counts 3 and 1. `12` and `12#0` fail for
      // their count; an empty text passes.
      for (const entry of words().split('&').filter(Boolean)) {
        const [item = '', count = ''] = entry.split('#');
        refer('item', item);
        if (!/^[1-9]\d*$/.test(count)) fail(`"${entry}" needs a count`);
      }
      return words();
    case 'optional':
      return buildValue(shape.of!, value, place, has);
    case 'list':
      if (!Array.isArray(value)) return fail(`${JSON.stringify(value)} is no list`);
      return value.map((element, i) => buildValue(shape.of!, element, `${place}[${i}]`, has));
    case 'dict':
      return mapValues(recordOf(value, fail), (element, key) =>
        buildValue(shape.of!, keyed(shape.of!, key, element), `${place}.${key}`, has),
      );
    case 'record':
      return buildRecord(shape, recordOf(value, fail), place, has);
    case 'untyped':
      return fail('nothing says what its rows are made of');
  }
}

/** The column `id` of a record is its key, unless it says otherwise. */
export function keyed(shape: Shape, key: string, value: unknown): unknown {
  const kind = shape.columns?.id?.kind;
  const named = (kind === 'int' || kind === 'id') && typeof value === 'object';
  // Under the key `5`, `{ name: 'a' }` becomes `{ id: 5, name: 'a' }`. An `id` in the row itself
  // wins, as it is spread last. A key that is no number gives NaN, which the check of whole
  // numbers refuses.
  return named ? { id: Number(key), ...value } : value;
}

function buildRecord(shape: Shape, source: Record<string, unknown>, place: string, has: HasRow): unknown {
  const columns = shape.columns!;
  for (const name of Object.keys(source)) {
    if (!(name in columns)) throw new Misfit(place, `there is no column "${name}"`);
  }
  // Left out, it would silently be 0.
  if (columns.id?.kind === 'int' && source.id === undefined) throw new Misfit(place, 'it needs its id');
  const values = Object.entries(columns).map(([name, column]) => {
    const value = buildValue(column, source[name], `${place}.${name}`, has);
    // `forAll` gets the finished value as text, and only if the row's source names no career.
    return [name, column.forAll && !source.career ? column.forAll(String(value)) : value] as const;
  });
  if (!shape.numbers) return Object.fromEntries(values);
  const row: unknown[] = [];
  for (const [name, value] of values) row[shape.numbers[name]!] = value;
  // With `numbers` of `{ id: 0, name: 2 }`, id 5 and name `a` give `[5, 0, 'a']`. `Array.from`
  // also visits the gaps, which `map` would skip; an optional column left out becomes 0 too.
  return Array.from(row, (value) => value ?? 0);
}

function emptyValue(shape: Shape): unknown {
  switch (shape.kind) {
    case 'int':
    case 'number':
    case 'id':
      return 0;
    case 'list':
      return [];
    case 'dict':
      return {};
    case 'record':
      // A numbered record that is left out becomes an empty list, not a row of zeros; another one
      // gets each column's empty value.
      return shape.numbers ? [] : mapValues(shape.columns!, emptyValue);
    case 'optional':
      return undefined;
    default:
      return '';
  }
}

function recordOf(value: unknown, fail: (reason: string) => never): Record<string, unknown> {
  if (typeof value === 'object' && value && !Array.isArray(value)) return value as Record<string, unknown>;
  return fail(`${JSON.stringify(value)} is no record`);
}

function mapValues<T, R>(
  record: Readonly<Record<string, T>>,
  change: (value: T, key: string) => R,
): Record<string, R> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value, key)]));
}
