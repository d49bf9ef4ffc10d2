/*
 * Checks the content build from single values up to the whole world: shapes complete raw rows or
 * refuse them, table files are joined, and a map is built, packed, read back and held against the
 * tables. The value cases share one set of known rows, and the map cases one small source that
 * they vary by copying. The last case runs the whole world build and keeps its files in memory.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { expect, it } from 'vitest';
import { readMapGrid, readMapPack } from '#config/mapFiles';
import { ItemColumn } from '#config/rows/item';
import {
  conditions,
  dict,
  each,
  id,
  ids,
  int,
  items,
  link,
  list,
  optional,
  record,
  text,
} from '#config/shapes';
import { inflate } from '#platform/services/archive';
import { MapGrid } from '#scene/map/MapGrid';
import { buildValue } from './checkRow';
import { mapGrid, mapPack } from './mapFiles';
import { buildMap, type MapSource } from './maps';
import type { Output, SourceError } from './Output';
import { buildWorld } from './steps';
import { buildTables, readTables } from './tables';
import { joinWorld } from './world';

/**
 * Stands in for the tables: what isn't listed doesn't exist. A window is known together with its
 * page, so 501 has page 1 but no page 2. Nothing is listed under `item|deliver`, so such a choice
 * has to be looked up table by table.
 */
const known = new Set(['item 5', 'conditions 7', 'conditions 8', 'deliver 5', 'window 501#1']);
const has = (table: string, row: string) => known.has(`${table} ${row}`);

// The expected text only has to occur within the message. Paths count list entries from 0: of `[{
// a: 5 }, { a: 6 }]` the second is wrong, hence `x[1]`.
it.each([
  [record({ a: int }), { b: 1 }, 'row: there is no column "b"'],
  [record({ a: int }), { a: '1' }, 'row.a: "1" is no whole number'],
  [record({ a: text }), { a: true }, 'row.a: true is no text'],
  [dict(list(record({ a: id('item') }))), { x: [{ a: 5 }, { a: 6 }] }, 'row.x[1].a: table item has no row 6'],
  [items, '5#2&6#1', 'row: table item has no row 6'],
  [items, '5#2&5', 'row: "5" needs a count'],
  [conditions, '7&8#x;9', 'row: table conditions has no row 9'],
  [link, '2#5&6', 'row: table deliver has no row 6'],
  [link, '1#501#1|3#5&药铺|1#501#2', 'row: there is no window 501, page 2'],
  [link, '546#0', 'row: there is no window 546, page 0'],
  [ids('item|deliver'), '5#0#6', 'row: table item|deliver has no row 6'],
  [each('item'), '5#7|6#5', 'row: table item has no row 6'],
  [list(int), { 0: 1 }, 'row: {"0":1} is no list'],
])('says what is wrong with a value, and where (%#)', (shape, value, problem) => {
  expect(() => buildValue(shape, value, 'row', has)).toThrow(problem);
});

it('fills in what a row leaves out', () => {
  const shape = record({ a: int, b: text, c: list(int), d: optional(int), e: record({ f: int }) });
  // `toEqual` treats an undefined key like a missing one, so this doesn't tell which of the two
  // the optional `d` becomes.
  expect(buildValue(shape, { b: 3 }, 'row', has)).toEqual({ a: 0, b: '3', c: [], e: { f: 0 } });
  const problems: SourceError[] = [];
  const { item, lang } = buildTables({ item: { 5: { name: '木剑', slot: 1 } }, lang: { 9: '好' } }, problems);
  // A built row is an array by column. Its first place holds the id as a number, taken from the
  // key, since the row itself names none.
  const row = item![5] as unknown[];
  expect([row[0], row[ItemColumn.name], row[ItemColumn.slot], row[ItemColumn.icon], row[7]]).toEqual([
    5,
    '木剑',
    1,
    '',
    0,
  ]);
  expect([lang, problems]).toEqual([{ 9: '好' }, []]);
});

it('turns the attack of what all careers can have into that with which each fights', () => {
  // Row 5 has neither a career nor "&", so it grows to three groups: 4 and 5 stay in the first,
  // become 92 and 93 in the second, 94 and 95 in the third, while 1 and the amounts are kept. Row
  // 6 names a career and row 7 has its groups already, so both stay as they are.
  const rows = {
    5: { attributes: '1#9|4#2|5#3' },
    6: { attributes: '5#3', career: 1 },
    7: { attributes: '5#3&93#4' },
  };
  const { item } = buildTables({ item: rows }, []);
  expect(Object.values(item!).map((row) => (row as unknown[])[ItemColumn.attributes])).toEqual([
    '1#9|4#2|5#3&1#9|92#2|93#3&1#9|94#2|95#3',
    '5#3',
    '5#3&93#4',
  ]);
});

it('joins the files of a table, and tells of a row that two of them have', () => {
  const folder = mkdtempSync(`${tmpdir()}/tables-`);
  mkdirSync(`${folder}/lang`);
  writeFileSync(`${folder}/lang.json`, '{ "1": "好" }');
  writeFileSync(`${folder}/lang/shop.json`, '{ "2": "买" }');
  expect(readTables(folder)).toEqual({ lang: { 1: '好', 2: '买' } });
  // Written only after the first reading, which has to succeed on the same folder. The texts
  // differ, but the row number alone makes the clash.
  writeFileSync(`${folder}/lang/bag.json`, '{ "1": "包" }');
  expect(() => readTables(folder)).toThrow(
    `${folder}/lang/bag.json: row 1: stands in ${folder}/lang.json, too`,
  );
  rmSync(folder, { recursive: true });
});

const source: MapSource = {
  look: 'meadow',
  cells: ['......', '......', '..~...', '......', '.T....', '......'],
  things: [{ kind: 'arch', x: 0, y: 5 }],
  safe: [{ x: 4, y: 0, width: 2, height: 1 }],
  gates: [{ x: 5, y: 3, width: 1, height: 1, deliver: 3 }],
};

it('makes of a map what the game walks on', () => {
  const map = buildMap(12, source);
  const grid = MapGrid.read(readMapPack(mapPack([map]))[12]!);
  // In turn: water, the tree, the left foot of the arch, and the opening beside it. The arch's
  // footprint `#....#` blocks only columns 0 and 5 of row 5.
  expect([grid.canStand(2, 2), grid.canStand(1, 4), grid.canStand(0, 5), grid.canStand(1, 5)]).toEqual([
    false,
    false,
    false,
    true,
  ]);
  // The arch stands in row 5 and rises 4 cells, so it veils rows 4 to 1 and leaves row 0 open. The
  // safe area covers columns 4 and 5 of row 0.
  expect([grid.isVeiled(2, 1), grid.isVeiled(2, 0), grid.isSafe(4, 0), grid.isSafe(3, 0)]).toEqual([
    true,
    false,
    true,
    false,
  ]);
  // A tree's sign says nothing of the ground, so it is taken from the cells around, here eight of
  // grass. `ground` goes by row first, the grid read below by column first.
  expect(map.ground[4]![1]).toBe('grass');
  const { grid: cells } = readMapGrid(mapGrid(map, 49));
  const images = (x: number, y: number) => [cells[x]![y]!.BkImg, cells[x]![y]!.MidImg, cells[x]![y]!.FrImg];
  expect([images(0, 0), images(4, 4), images(2, 2)]).toEqual([
    [0, -1, -1],
    [11, -1, -1],
    [-1, -1, -1],
  ]);
  expect(cells[1]![4]).toMatchObject({
    FrImg: expect.toSatisfy((n) => n >= 0 && n < 4),
    AniFrame: 0,
    Area: 49,
  });
});

// Rows and columns are counted from 0, things from 1. Bad cells are reported before things and
// gates are looked at, so it doesn't matter that the arch wouldn't fit on the smaller maps.
it.each([
  [{ cells: ['..', '.'] }, 'cells, row 1: 1 cells instead of 2'],
  [{ cells: ['..?'] }, 'cells, row 0, column 2: nothing is called "?"'],
  [{ things: [{ kind: 'hall', x: 0, y: 0 }] }, 'things, 1: hall at 0, 0 stands outside the map'],
  [{ gates: [{ x: 2, y: 2, width: 1, height: 1, deliver: 3 }] }, 'gate to 3: nobody can step there'],
] as [Partial<MapSource>, string][])('says what is wrong with a map (%#)', (change, problem) => {
  expect(() => buildMap(1, { ...source, ...change }, 'map')).toThrow(`map: ${problem}`);
});

it('finds gates into nowhere and people in the water', () => {
  const problems: SourceError[] = [];
  const built = buildTables(
    { map: { 12: {} }, npc: { 1: {} }, mapnpc: { 1: { npcId: 1, mapid: 12, x: 2, y: 2 } } },
    problems,
  );
  // Problems are collected here, not thrown, so one run tells of both: the NPC stands on the water
  // at 2, 2, and there is no row 3 of `deliver` for the gate.
  joinWorld(built, [buildMap(12, source)], problems);
  expect(problems.map(({ message }) => message)).toEqual([
    'content/tables/mapnpc.json: row 1: cell 2, 2 of map 12 is blocked',
    'content/maps/12.json: gate at 5, 3: 3 leads nowhere',
  ]);
});

it('builds the world that the client downloads', async () => {
  const files = new Map<string, Uint8Array | string>();
  // Only `file` is provided: a build that called another method of the output would fail here.
  await buildWorld({
    file: (path: string, content: Uint8Array | string) => files.set(path, content),
  } as unknown as Output);
  const config = Object.assign(
    {},
    ...[0, 1, 2, 3, 4, 5].map(
      (n) => JSON.parse(files.get(`resource/data/config${n}.json`) as string) as object,
    ),
  ) as Record<string, Record<string, Record<string, unknown>>>;
  const maps = readMapPack(inflate(files.get('resource/data/map.dat') as Uint8Array));
  // A packed map needs a row in `map`, while a row without a packed map is allowed. The name goes
  // into the compared pair so that a failure tells which map it is.
  expect(Object.keys(config.map!)).toEqual(expect.arrayContaining(Object.keys(maps)));
  for (const [name, row] of Object.entries(config.map!)) expect([name, row.width]).not.toEqual([name, 0]);
});
