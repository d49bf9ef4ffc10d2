/*
 * Links tables and maps in both directions: positions and gates are checked against the maps, and
 * sizes and landmarks flow back into the tables. Mistakes are collected in the caller's list
 * instead of thrown, so one run shows many of them. Landmarks come last and only if that list is
 * empty, because they rely on gate targets that the checks have found. Maps on shared ground go
 * through the same steps under their own id.
 */
import type { RowOf, Table, TableName } from '../../src/config/tables';
import { GameDefine } from '../../src/scene/GameDefine';
import type { WorldMap } from './maps';
import { SourceError } from './Output';
import { type Built, fileOf } from './tables';

/**
 * Checks that what the tables put on maps stands on free ground, and adds to the tables what the maps tell. Gives all maps:
 * those that are drawn, and rows of `map` that name the ground of one of them in `data`.
 */
export function joinWorld(built: Built, drawn: readonly WorldMap[], problems: SourceError[]): WorldMap[] {
  const table = <Name extends TableName>(name: Name) => built[name] as Table<RowOf<Name>>;
  const maps = [...drawn, ...onSharedGround(table('map'), drawn)];
  const byId = new Map(maps.map((map) => [map.id, map]));
  const stand = (name: TableName, id: string | number, mapId: number, x: number, y: number): void => {
    const map = byId.get(mapId);
    // A place on a map that is neither drawn nor shared is not judged here.
    if (!map) return;
    // This has to be known before the cell is looked up: an x of -1 or of `columns` would
    // otherwise land in a neighbouring row.
    const inside = x >= 0 && y >= 0 && x < map.columns && y < map.rows;
    // Cells lie row by row: with 10 columns, cell 3, 2 has the index 2 * 10 + 3 = 23. The lowest
    // bit marks it as blocked; a place outside the map is reported in the same way.
    if (inside && !(map.cells[y * map.columns + x]! & 1)) return;
    const reason = `cell ${x}, ${y} of map ${mapId} is blocked`;
    problems.push(new SourceError(fileOf(name, id), `row ${id}`, reason));
  };

  for (const npc of Object.values(table('mapnpc'))) stand('mapnpc', npc.id, npc.mapid, npc.x, npc.y);
  for (const [mapId, places] of Object.entries(table('mongen')))
    for (const { x, y } of places) stand('mongen', mapId, Number(mapId), x, y);
  for (const { id, toMapId, x, y } of Object.values(table('deliver')))
    if (x !== undefined && y !== undefined) stand('deliver', id, toMapId, x, y);

  for (const map of maps) {
    const file = `content/maps/${map.id}.json`;
    const row = table('map')[map.id];
    if (!row) {
      problems.push(new SourceError(file, '', `table map has no row ${map.id}`));
      continue;
    }
    // The rows are changed in place, so the caller finds the sizes in the tables that it passed
    // in.
    row.width = map.columns * GameDefine.MAP_GRID_WIDTH;
    row.height = map.rows * GameDefine.MAP_GRID_HEIGHT;
    for (const gate of map.gates) {
      const target = table('deliver')[gate.deliver];
      if (!target || !table('map')[target.toMapId])
        problems.push(new SourceError(file, `gate at ${gate.x}, ${gate.y}`, `${gate.deliver} leads nowhere`));
    }
  }
  // Problems that the caller had already put in the list count here, too.
  if (problems.length > 0) return maps;
  for (const map of maps) {
    const points = table('minimap');
    // Landmarks go before the points that the table already has for this map.
    points[map.id] = [...landmarks(map, table), ...(points[map.id] ?? [])];
  }
  return maps;
}

/** The same cells under another id. Gates stay with the map that is drawn. */
function onSharedGround(rows: Table<RowOf<'map'>>, drawn: readonly WorldMap[]): WorldMap[] {
  return Object.values(rows).flatMap(({ id, data }) => {
    // A map that is drawn itself keeps its own cells, whatever its `data` names. Only drawn maps
    // can lend their ground.
    const ground = drawn.some((map) => map.id === id) ? undefined : drawn.find((map) => `${map.id}` === data);
    // The copy is shallow: `cells` stays shared with the drawn map, so a change to one would show
    // in both.
    return ground ? { ...ground, id, gates: [] } : [];
  });
}

type Point = RowOf<'minimap'>[number];

/** The bosses, gates and NPCs of a map, for its picture in windows. */
function landmarks(
  map: WorldMap,
  table: <Name extends TableName>(name: Name) => Table<RowOf<Name>>,
): Point[] {
  const point = (type: number, x: number, y: number, more: Partial<Point>): Point => ({
    mapid: map.id,
    type,
    x,
    y,
    name: '',
    miniicon: 0,
    icon: '',
    condition: '',
    deliver: 0,
    ...more,
  });
  const bosses = (table('mongen')[map.id] ?? []).flatMap(({ x, y, mid, shielding }) => {
    const monster = table('monster')[mid]!;
    return monster.type === 4 && !shielding ? point(1, x, y, { name: monster.name, miniicon: 2 }) : [];
  });
  // The point is moved by half the gate's size, rounded down: x 10 with width 5 gives 12.
  const gates = map.gates.map(({ x, y, width, height, deliver }) =>
    point(2, x + (width >> 1), y + (height >> 1), { name: table('deliver')[deliver]!.showName, deliver }),
  );
  const npcs = Object.values(table('mapnpc')).flatMap(({ mapid, npcId, x, y, condition }) =>
    mapid === map.id ? point(3, x, y, { name: table('npc')[npcId]!.name, condition }) : [],
  );
  return [...bosses, ...gates, ...npcs];
}
