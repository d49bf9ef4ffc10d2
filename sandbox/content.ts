import type { Tables } from '#config/tables';
import { readMaps, type WorldMap } from '../tools/content/maps';
import { SourceError } from '../tools/content/Output';
import { buildTables, readTables } from '../tools/content/tables';
import { joinWorld } from '../tools/content/world';

/** The tables and maps as their sources say; the same rows reach the client. */
export const content = { tables: {} as Tables, maps: new Map<number, WorldMap>() };

/** Reads the sources. Broken ones are told, and what was read before stays. */
export function loadContent(): void {
  const problems: SourceError[] = [];
  try {
    const maps = readMaps();
    const built = buildTables(readTables(), problems);
    if (problems.length === 0) joinWorld(built, maps, problems);
    if (problems.length === 0) {
      content.tables = built as unknown as Tables;
      content.maps = new Map(maps.map((map) => [map.id, map]));
    }
  } catch (error) {
    if (!(error instanceof SourceError)) throw error;
    problems.push(error);
  }
  for (const { message } of problems) console.error(message);
}
