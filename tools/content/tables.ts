import { existsSync, readdirSync, readFileSync } from 'node:fs';
import type { Shape } from '../../src/config/shapes';
import { tables } from '../../src/config/tables';
import { buildValue, keyed, Misfit } from './checkRow';
import { SourceError } from './Output';
import { windowCheck } from './windows';

/** A table's source: rows by id, as they are written. */
export type Source = Record<string, unknown>;
/** Tables as the client reads them. */
export type Built = Record<string, Record<string, unknown>>;

const tablesFolder = 'content/tables';

/** Tables that have the rows of another one again, by their own id. */
const indexes: Record<string, string> = { compound_id: 'compound', pickup_id: 'pickup', xinfa2cfg: 'xinfa2' };

/** The files of a table: its own, and those of the folder of its name. */
function filesOf(table: string, folder: string): string[] {
  const own = `${folder}/${table}.json`;
  const more = `${folder}/${table}`;
  return [
    ...(existsSync(own) ? [own] : []),
    ...(existsSync(more) ? readdirSync(more).map((name) => `${more}/${name}`) : []),
  ];
}

export function readTables(folder = tablesFolder): Record<string, Source> {
  const names = new Set(readdirSync(folder).map((name) => name.replace(/\.json$/, '')));
  return Object.fromEntries([...names].map((name) => [name, readTable(name, folder)]));
}

/** All rows of a table, whichever of its files they stand in. */
export function readTable(name: string, folder = tablesFolder): Source {
  const rows: Source = {};
  const files: Record<string, string> = {};
  for (const file of filesOf(name, folder)) {
    for (const [id, row] of Object.entries(readRows(file))) {
      if (files[id]) throw new SourceError(file, `row ${id}`, `stands in ${files[id]}, too`);
      files[id] = file;
      rows[id] = row;
    }
  }
  return rows;
}

/** The file that a row stands in. */
export function fileOf(table: string, id: string | number): string {
  return filesOf(table, tablesFolder).find((file) => id in readRows(file)) ?? `${tablesFolder}/${table}.json`;
}

function readRows(file: string): Source {
  const text = readFileSync(file, 'utf8');
  let source: Source;
  try {
    source = JSON.parse(text) as Source;
  } catch (error) {
    throw new SourceError(file, '', String(error));
  }
  // The later of two rows would silently replace the other.
  const seen = new Set<string>();
  for (const [, id] of text.matchAll(/^ {2}"([^"]+)":/gm)) {
    if (seen.has(id!)) throw new SourceError(file, `row ${id}`, 'stands there twice');
    seen.add(id!);
  }
  return source;
}

/**
 * Checks every row and gives the tables their final form; what is wrong with rows goes to `problems`. `hasWindow` knows
 * windows by "id" or "id#page".
 */
export function buildTables(
  sources: Record<string, Source>,
  problems: SourceError[],
  hasWindow = windowCheck(),
): Built {
  const has = (table: string, id: string): boolean =>
    table === 'window' ? hasWindow(id) : sources[table]?.[id] !== undefined;
  const built: Built = Object.fromEntries(Object.keys(tables).map((name) => [name, {}]));
  for (const [name, rows] of Object.entries(sources)) {
    const shape: Shape | undefined = (tables as Record<string, Shape>)[name];
    if (!shape)
      throw new SourceError(`${tablesFolder}/${name}.json`, '', 'src/config/tables.ts has no such table');
    for (const [id, row] of Object.entries(rows)) {
      try {
        built[name]![id] = buildValue(shape, keyed(shape, id, row), `row ${id}`, has);
      } catch (error) {
        if (!(error instanceof Misfit)) throw error;
        problems.push(new SourceError(fileOf(name, id), error.place, error.reason));
      }
    }
  }
  for (const [index, table] of Object.entries(indexes)) {
    built[index] = Object.fromEntries(rowsIn(built[table]!).map((row) => [row.id, row]));
  }
  return built;
}

const rowsIn = (value: object): { id: number }[] =>
  'id' in value ? [value as { id: number }] : Object.values(value).flatMap(rowsIn);
