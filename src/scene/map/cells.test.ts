/*
 * Runs a whole scene on a small map built from cells, with a `fetch` that answers for its grid,
 * atlases and pictures and passes the rest on. One test follows the map from hidden to shown, then
 * through its animation, the fading of the pine before the hero, and its removal when another map
 * is entered.
 */
import { createCanvas } from '@napi-rs/canvas';
import type { Container, Sprite } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TestWorld } from '../../../tests/harness/world';
import { mapGrid, mapPack } from '../../../tools/content/mapFiles';
import { buildMap } from '../../../tools/content/maps';
import { readMapPack } from '#config/mapFiles';
import { Vars } from '#platform/Vars';
import { cm } from '#registry';
import { Layer, sceneLayers } from '../SceneLayers';

const FIGURES = 4;
const AREA = 49;
/** A pine at 8, 12, a brazier at 12, 12 and open water in the corner. */
const source = buildMap(1, {
  look: 'snow',
  area: AREA,
  cells: Array.from({ length: 24 }, (_, y) =>
    Array.from({ length: 24 }, (_, x) => {
      if (y === 12 && (x === 8 || x === 12)) return x === 8 ? 'P' : 't';
      return x > 18 && y > 18 ? '~' : '=';
    }).join(''),
  ),
  things: [],
  safe: [],
  gates: [],
});
const picture = new Uint8Array(createCanvas(64, 96).toBuffer('image/png'));

/** Every atlas has all pictures; objects stand on the middle of their lower edge. */
function atlas(url: string): string {
  const anchor = url.includes('/Objects/') && { x: 0.5, y: 1 };
  const frame = { frame: { x: 0, y: 0, w: 64, h: 96 }, ...(anchor && { anchor }) };
  // Each name becomes a texture of its own although all show the same picture, so a change of
  // frame can be told by comparing textures.
  const names = Array.from({ length: 200 }, (_, i) => `${String(i).padStart(6, '0')}.png`);
  return JSON.stringify({
    frames: Object.fromEntries(names.map((name) => [name, frame])),
    meta: { image: 'a.png', scale: 1 },
  });
}

let world: TestWorld;
const standing = () =>
  sceneLayers.getLayer(FIGURES).children.filter((view) => 'texture' in view && view.zIndex > 0) as Sprite[];
/**
 * These are the containers' own lists, not copies: `floor` empties when the map is left.
 */
const ground = () =>
  (sceneLayers.getLayer(Layer.GROUND).children as Container[]).map(({ children }) => children);

beforeEach(async () => {
  Vars.newmap = true;
  const row = { id: 1, fmap: '1', width: 24 * 48, height: 24 * 32 };
  world = await TestWorld.open({ map: { 1: row, 2: { id: 2 } } });
  cm.mapDatas = readMapPack(mapPack([source]));
  const other = vi.mocked(fetch).getMockImplementation()!;
  vi.mocked(fetch).mockImplementation(async (url, options) => {
    if (String(url).includes('/grid/')) return new Response(mapGrid(source, AREA) as BodyInit);
    if (/Tiles|smtiles|Objects/.test(String(url)))
      return new Response(String(url).endsWith('.json') ? atlas(String(url)) : picture);
    return other(url, options);
  });
});
afterEach(() => {
  // The flag is global and outlives the world.
  Vars.newmap = false;
  world.close();
});

test('a map of cells lays its floor, moves what moves, and hides nobody behind what stands there', async () => {
  world.enter(1, 8, 11);
  expect(sceneLayers.world.alpha).toBe(0);
  // First the grid, then the atlases that it names.
  for (let i = 0; i < 4; i++) await world.loaded();
  world.step(200);
  expect(sceneLayers.world.alpha).toBe(1);
  const [floor, waves] = ground() as [Sprite[], Sprite[]];
  expect([floor.length, waves.length]).toEqual([36, 9]);
  // Both have the same zIndex; the pine comes first because cells are built column by column.
  const [pine, brazier] = standing();
  expect([pine!.zIndex, pine!.anchor.y, brazier!.x]).toEqual([13 * 32, 1, 12 * 48]);

  const [flame, wave] = [brazier!.texture, waves[0]!.texture];
  world.step(500);
  expect([brazier!.texture === flame, waves[0]!.texture === wave]).toEqual([false, false]);
  // With its lower edge at 416 and a height of 96 the pine reaches up to 320, so it can hide a
  // hero whose y lies between 360 and 416. Fading from 1 to 0.45 at a rate of 1 per 200 ms takes
  // 110 ms.
  expect([pine!.alpha < 0.5, brazier!.alpha]).toEqual([true, 1]);
  world.hero.setPosition(8, 14);
  world.step(500);
  expect(pine!.alpha).toBe(1);

  world.enter(2, 5, 5);
  expect([standing(), pine!.destroyed, floor]).toEqual([[], true, []]);
});
