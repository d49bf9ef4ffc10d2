import type { Tables } from '#config/tables';
import { readMaps, type WorldMap } from '../tools/content/maps';
import { SourceError } from '../tools/content/Output';
import { buildTables, readTables } from '../tools/content/tables';
import { joinWorld } from '../tools/content/world';

/** The tables and maps as their sources say; the same rows reach the client. */
export const content = { tables: {} as Tables, maps: new Map<number, WorldMap>() };

/** Reads the sources. Broken rows are told and left out; of files that can't be read the last state stays. */
export function loadContent(): void {
  const problems: SourceError[] = [];
  try {
    const tables = buildTables(readTables(), problems);
    const maps = joinWorld(tables, readMaps(), problems);
    content.tables = tables as unknown as Tables;
    content.maps = new Map(maps.map((map) => [map.id, map]));
  } catch (error) {
    if (!(error instanceof SourceError) || content.maps.size === 0) throw error;
    problems.push(error);
  }
  for (const { message } of problems) console.error(message);
}

/** A single setting of the rules: a row of the table `global`. */
export const setting = (id: number): string => content.tables.global[id]?.value ?? '';
