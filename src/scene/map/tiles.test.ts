/*
 * Follows the loading of ground tiles by the requests that reach `fetch`: their order around the
 * hero, and loading ahead for a map behind a gate. A further test drives a tile manager alone and
 * checks that the ground becomes ready again as the view moves on.
 */
import { Rectangle } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TestWorld } from '../../../tests/harness/world';
import { Subject } from '#platform/Subject';
import { sceneLayers } from '../SceneLayers';
import { MapTileManager } from './MapTileManager';

const size = { width: 9600, height: 6400 };
let world: TestWorld;

beforeEach(async () => {
  const player = new Subject();
  const news = {
    addObserver: (observer: object) => player.addObserver(observer as never),
    sendNotif: (id: number, data?: unknown) => player.sendNotif(id, data),
  };
  // The entry at 22, 10 on map 1 leads through row 7 to cell 1, 1 of map 2.
  const tables = {
    map: { 1: { id: 1, data: 'a', ...size }, 2: { id: 2, data: 'b', img: 'b', ...size } },
    minimap: { 1: [{ type: 2, x: 22, y: 10, deliver: 7 }] },
    deliver: { 7: { toMapId: 2, x: 1, y: 1 } },
  };
  world = await TestWorld.open(tables, { player: news });
});
afterEach(() => world.close());

/** The tiles of a map that were asked for, by column and row, in order. */
const asked = (map: string): [column: number, row: number][] =>
  vi.mocked(fetch).mock.calls.flatMap(([url]) => {
    // Other addresses give no match and fall out; a map's `data` must be a single character to be
    // found.
    const [, of, column, row] = /map\/(\w)\/(\d+)_(\d+)\.jpg/.exec(String(url)) ?? [];
    return of === map ? [[Number(column), Number(row)]] : [];
  });

test('a map appears once all that is seen of its ground is there, the nearest tiles first', async () => {
  world.enter(1, 10, 10);
  await world.loaded();
  world.step(200);
  world.enter(2, 100, 100);
  world.step(200);
  expect(sceneLayers.world.alpha).toBe(0);
  for (let i = 0; i < 9; i++) await world.loaded();
  world.step(200);
  expect(sceneLayers.world.alpha).toBe(1);
  const [middle, ...others] = asked('b');
  expect(middle).toEqual([9, 12]);
  // Rings around the middle tile: 10, 13 lies in ring 1 just as 9, 13 does.
  const far = others.map(([x, y]) => Math.max(Math.abs(x - 9), Math.abs(y - 12)));
  expect(far.slice(0, 3)).toEqual([1, 1, 1]);
  expect(Math.max(...far)).toBeLessThan(5);
});

test('who walks on before the ground around his way has come still gets that of where he is', async () => {
  const ground = new MapTileManager({ data: 'a' } as never, size.width, size.height);
  for (const x of [1500, 2100, 2700]) {
    // Each view is reported once, so the ground has to become ready from the loads alone.
    ground.update(new Rectangle(x, 0, 1200, 600), 50);
    for (let i = 0; i < 9; i++) await world.loaded();
    expect(ground.isReady).toBe(true);
  }
  ground.dispose();
});

test('the ground behind a gate loads while the hero is on his way there', async () => {
  world.enter(1, 10, 10);
  world.tap(12, 10);
  world.step(200);
  expect(asked('b')).toEqual([]);
  // No step follows the tap, so it is the order to walk that starts the loading.
  world.tap(21, 10);
  for (let i = 0; i < 9; i++) await world.loaded();
  const ahead = asked('b');
  expect(ahead).toContainEqual([0, 0]);
  // On arrival there is nothing to wait for.
  world.enter(2, 1, 1);
  world.step(20);
  world.step(200);
  expect(sceneLayers.world.alpha).toBe(1);
});
