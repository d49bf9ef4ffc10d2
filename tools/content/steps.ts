/*
 * Builds tables and maps together and writes them as numbered configuration bundles, a map pack
 * and grid files. Problems with rows are gathered and thrown together before the first file goes
 * out. `joinWorld` also changes the built tables, so it has to run before they become JSON. A
 * separate wrapper around an output adds zipped copies when the theme file passes through.
 */
import { deflate, zip } from '../../src/platform/services/archive';
import { mapGrid, mapPack } from './mapFiles';
import { readMaps } from './maps';
import { type BuildStep, contentVersion, type Output, SourceError } from './Output';
import { buildTables, readTables } from './tables';
import { joinWorld } from './world';

/** The first table of each configuration file; the others are dealt out in turn. */
const leading = ['map', 'item', 'lang', 'conditions', 'wayGeter', 'paimai'];

/** The configuration files, the map pack and the map grids. */
export const buildWorld: BuildStep = (out) => {
  const problems: SourceError[] = [];
  const built = buildTables(readTables(), problems);
  const maps = joinWorld(built, readMaps(), problems);
  if (problems.length > 0) throw new AggregateError(problems);

  const rest = Object.keys(built).filter((name) => !leading.includes(name));
  // The remaining tables go round the six bundles by their index: the first and the seventh of
  // them both join "map" in config0.
  leading.forEach((first, n) => {
    const names = [first, ...rest.filter((_, i) => i % leading.length === n)];
    const json = JSON.stringify(Object.fromEntries(names.map((name) => [name, built[name]])));
    out.file(`resource/data/config${n}.json`, json);
    out.file(`resource/data/${n}config.zip`, zip({ [`${n}config.json`]: Buffer.from(json) }));
  });

  const pack = deflate(mapPack(maps));
  out.file('resource/data/map.dat', pack);
  // Hosts that don't ask the manifest name the version.
  out.file(`resource/data/map${contentVersion()}.dat`, pack);
  // The pack inside is already deflated, so whoever opens the zip still has to inflate map.dat.
  out.file('resource/data/map.zip', zip({ 'map.dat': pack }));
  for (const map of maps) {
    // The row exists: `joinWorld` reports a map without one, and that would have thrown above.
    const { fmap } = built.map![map.id] as { fmap: string };
    if (!fmap) continue;
    if (map.area === undefined) {
      throw new SourceError(
        'content/tables/map.json',
        `row ${map.id}`,
        'its ground has no area, so no grid file',
      );
    }
    out.file(`resource/data/grid/${fmap}.dat`, mapGrid(map, map.area));
  }
  out.file('resource/data/pos.json', '{}');
};

/** Adds the packed forms of the theme to the theme file. */
export function withPackedTheme(out: Output): Output {
  return {
    resource: (entry) => out.resource(entry),
    code: (path, content) => out.code(path, content),
    file(path, content) {
      out.file(path, content);
      if (path !== 'resource/default.thm.json') return;
      // The zips take the content as bytes, so text is encoded first; the theme file itself is
      // passed on as it came.
      const bytes = typeof content === 'string' ? Buffer.from(content) : content;
      out.file('resource/default.thm.zip', zip({ 'default.thm.json': bytes }));
      out.file('resource/gameUi.zip', zip({ 'gameUi.json': bytes }));
    },
  };
}
