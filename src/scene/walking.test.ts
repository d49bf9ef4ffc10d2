/*
 * Checks how figures walk: the hero by tap, joystick, map order and AI, others by server messages.
 * Two positions are compared throughout: the cell in gameObject, which follows the logic, and x
 * and y in pixels, which are what is drawn. A cell is 48 by 32 pixels, and a figure at rest stands
 * in its centre, so cell 52 means x = 52 * 48 + 24 = 2520. paces() measures the drawn movement
 * frame by frame, and world.requests shows what was reported to the server.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HERO, monster, player, TestWorld } from '../../tests/harness/world';
import { MapModel } from '#net/models/MapModel';
import { MoveModel } from '#net/models/MoveModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { emIns, gd } from '#registry';
import { DirectionType } from './DirectionType';
import type { AnimalEntity } from './entity/AnimalEntity';
import { Layer, sceneLayers } from './SceneLayers';

let world: TestWorld;
const FRAME = 1000 / 60;

beforeEach(async () => {
  world = await TestWorld.open({ map: { 1: { id: 1, width: 9600, height: 6400 } } });
  world.enter(1, 50, 50);
});
afterEach(() => world.close());

/** How far a figure moves in each frame. */
function paces(entity: AnimalEntity, frames: number, each: (frame: number) => void = () => {}): number[] {
  const moved: number[] = [];
  for (let frame = 0; frame < frames; frame++) {
    // Taken before the callback runs, so a jump that a message causes at once counts as part of
    // this frame's pace.
    const { x, y } = entity;
    each(frame);
    world.step(FRAME);
    moved.push(Math.hypot((entity.x - x) / 48, (entity.y - y) / 32));
  }
  return moved;
}

test('a tap on the ground runs there at an even pace and reports each step once', () => {
  world.tap(60, 50);
  // These frames last about 1833 ms. At 210 ms a cell the figure is still on its way, while the
  // record already names the goal.
  const moved = paces(world.hero, 110);
  // Leaves out frames without movement; the small threshold absorbs rounding.
  const underWay = moved.filter((pace) => pace > 0.001);
  expect([world.hero.gameObject.gridX, world.hero.gameObject.gridY]).toEqual([60, 50]);
  // Ten cells of 210 ms, in one go.
  expect(moved.findIndex((pace) => pace > 0.001) + underWay.length).toBe(
    moved.findLastIndex((pace) => pace > 0.001) + 1,
  );
  // The first and last frames may hold only part of a movement, so they are left out of the
  // comparison.
  expect(Math.max(...underWay.slice(1, -1)) / Math.min(...underWay.slice(1, -1))).toBeLessThan(1.01);
  // A step covers two cells, so ten cells make five reports, numbered without gaps from whatever
  // number the first one has.
  expect(world.requests(MoveModel, 2)).toEqual(
    [52, 54, 56, 58, 60].map((x, sequence) =>
      expect.objectContaining({ x, y: 50, sequence: sequence + first() }),
    ),
  );
  expect(world.requests(MoveModel, 1)).toEqual([]);
});

test('who walks while the page stands still shows where he stands afterwards', () => {
  world.receive(MapModel, 2, player(7, 40, 50));
  const walker = emIns.getEntity('7') as AnimalEntity;
  world.tap(52, 50);
  world.receive(MoveModel, 5, { lid: Long.fromNumber(7), x: 42, y: 50, dir: 2, time: 0 });
  world.step(100);
  // A single long frame, as after a pause of the page: both figures must end in the centre of
  // their goal cells, not part of the way there.
  clock.frame(1500);
  expect([world.hero.x, walker.x]).toEqual([52 * 48 + 24, 42 * 48 + 24]);
});

/** The numbers go on from test to test. */
const first = (): number => (world.requests(MoveModel, 2)[0] as { sequence: number }).sequence;

test('the joystick turns within a cell, slips along walls and stops on a cell', () => {
  const { _entityAI: ai } = world.hero;
  ai?.steer(DirectionType.RIGHT);
  world.step(250);
  ai?.steer(DirectionType.DOWN);
  world.step(430);
  ai?.steer(DirectionType.NONE);
  world.step(500);
  const { gridX, gridY } = world.hero.gameObject;
  expect([gridX, gridY]).toEqual([52, 52]);
  expect([world.hero.x, world.hero.y]).toEqual([gridX * 48 + 24, gridY * 32 + 16]);
  // In the top corner the way up is barred, so of UP_RIGHT only the movement to the right remains,
  // and he gets to 2, 0.
  world.hero.setPosition(0, 0);
  ai?.steer(DirectionType.UP_RIGHT);
  world.step(400);
  expect([world.hero.gameObject.gridX, world.hero.gameObject.gridY]).toEqual([2, 0]);
  ai?.steer(DirectionType.NONE);
});

test('who stands on one cell with another, or behind him, bears his name above that one', () => {
  const places = [50, 50, 49];
  // Two players share the hero's cell and the third stands one cell behind, which makes four names
  // that would otherwise overlap.
  for (const [i, y] of places.entries())
    world.receive(MapModel, 2, player(7 + i, 50, y, { name: '甲乙丙'[i]! }));
  world.step(200);
  const tops = sceneLayers.getLayer(Layer.NAMES).children.map((block) => block.getBounds().y);
  tops.sort((one, other) => one - other);
  // After slice(1), tops[i] is the name just above, so each of the three gaps must exceed 19
  // pixels.
  expect(tops.slice(1).map((top, i) => top - tops[i]! > 19)).toEqual([true, true, true]);
});

test('others walk evenly though their messages come in fits and starts', () => {
  world.receive(MapModel, 2, player(7, 40, 50));
  const walker = emIns.getEntity('7') as AnimalEntity;
  const late = [0, 30, -25, 40, 10, -30, 35, 0, -20, 25, 0, 30];
  let x = 40;
  // Frames at which the messages arrive. The first two are due at 60 and 510 ms, that is frames 4
  // and 31: 450 ms apart instead of the regular 420.
  const due = late.map((ms, i) => Math.round((i * 420 + 60 + ms) / FRAME));
  const moved = paces(walker, 330, (frame) => {
    if (due.includes(frame))
      world.receive(MoveModel, 5, { lid: Long.fromNumber(7), x: (x += 2), y: 50, dir: 2, time: 0 });
  });
  // Skips the start, before an even pace is reached, and the end, after the last message. Two
  // cells in 420 ms are about 0.08 cells a frame, in the middle of the permitted range.
  const steady = moved.slice(due[2], due[11]);
  expect(Math.min(...steady)).toBeGreaterThan(0.06);
  expect(Math.max(...steady)).toBeLessThan(0.11);
  expect(walker.x).toBe(x * 48 + 24);
});

test('the server never jerks the hero, nor keeps him from where he was going', () => {
  // The server's word on where the hero stands, which may contradict his own.
  const put = (x: number): void =>
    world.receive(MapModel, 11, { lid: Long.fromNumber(HERO), x, y: 50, dir: 4, time: 0 });
  world.tap(60, 50);
  world.step(200);
  const path = world.hero.pathArr;
  put(50);
  // Identity matters here: being put on a cell of his recent way must not even cause a new path to
  // be sought.
  expect(world.hero.pathArr).toBe(path);
  put(48);
  expect(world.hero.gameObject.gridX).toBe(48);
  // From 48 to 60 are twelve cells, about 2520 ms, which fit into these 200 frames of 3333 ms.
  expect(Math.max(...paces(world.hero, 200))).toBeLessThan(1);
  expect(world.hero.x).toBe(60 * 48 + 24);

  // The last step is refused: he takes it again, but not for ever.
  world.tap(62, 50);
  world.step(20);
  const steps = () => world.requests(MoveModel, 2).length;
  // Counted from 20 ms after the tap. Ten refusals then bring just three more requests, and he
  // stays on 60.
  const before = steps();
  for (let i = 0; i < 10; i++) {
    put(60);
    world.step(700);
  }
  expect([steps() - before, world.hero.x]).toEqual([3, 60 * 48 + 24]);

  // Put back on a long way now and then, he gets there all the same.
  gd.map.gotoStagePoint(90, 50, 1);
  // Five corrections, more than the three retries above, but they move forward with him, so he
  // must not give up.
  for (const x of [60, 62, 64, 66, 68]) {
    world.step(900);
    put(x);
  }
  // From 68 to 90 are 22 cells, about 4620 ms at 210 ms each.
  world.step(6000);
  expect(world.hero.gameObject.gridX).toBe(90);
  put(90);
  expect(world.hero.x).toBe(90 * 48 + 24);
});

test('the hero talks at an NPC’s side, where both can be seen', () => {
  // Replaced so that no dialog opens and the calls can be counted.
  const talk = vi.spyOn(gd.arpgInst, 'openNPCDialog').mockImplementation(() => {});
  const keeper = {
    lid: Long.fromNumber(9),
    // One of those who may stand several times on a map.
    mapNpcId: 9002,
    npcId: 9,
    x: 50,
    y: 40,
    dir: 4,
    name: '',
    dupCfgId: 0,
  };
  world.receive(MapModel, 4, keeper);
  // The NPC is named by its mapNpcId, not by its npcId 9, and before the walk begins.
  gd.arpgInst.findNPCid = 9002;
  world.hero._entityAI?.walkTo([50, 40]);
  paces(world.hero, 200);
  const { gridX, gridY } = world.hero.gameObject;
  // Either side will do, hence the absolute distance: two cells off in the same row, and a single
  // call.
  expect([talk.mock.calls.length, Math.abs(gridX - 50), gridY]).toEqual([1, 2, 40]);
});

test('whoever is moved elsewhere while he is pushed can walk on from there', () => {
  world.hero.slideTo(52, 50, 5000);
  world.receive(MapModel, 11, { lid: Long.fromNumber(HERO), x: 90, y: 50, dir: 4, time: 0 });
  // The push would last five seconds. Had it survived the move, the tap could not bring him to 92
  // within the next second.
  world.step(20);
  world.tap(92, 50);
  world.step(1000);
  expect(world.hero.gameObject.gridX).toBe(92);
});

test('a far order of the map is walked once, and whoever waits hears of its end', () => {
  const arrived: string[] = [];
  const go = (force = false) => gd.map.gotoStagePoint(54, 50, 1, true, force, () => arrived.push('there'));
  go();
  expect(gd.arpgInst.autoFightType).toBe(2);
  const path = world.hero.pathArr;
  // The repeated order keeps the path already under way, and although it brings its own callback,
  // the arrival is announced once.
  go();
  expect(world.hero.pathArr).toBe(path);
  // Differs from the other orders in its last number, 2 instead of 1, and must not divert him from
  // 54.
  gd.map.gotoStagePoint(1, 1, 2);
  world.step(1500);
  expect([world.hero.gameObject.gridX, gd.arpgInst.autoFightType, arrived]).toEqual([54, 3, ['there']]);
});

test('a pool of entities serves map after map', () => {
  const count = () => {
    let nodes = 0;
    const walk = (view: { children: readonly object[] }): void => {
      nodes++;
      for (const child of view.children) walk(child as typeof view);
    };
    walk(world.scene.root);
    return nodes;
  };
  const visit = () => {
    world.enter(1, 50, 50);
    for (let i = 0; i < 30; i++)
      world.receive(MapModel, 3, monster(100 + i, 1, 45 + (i % 10), 48, { hp: 5 }));
    world.step(200);
  };
  visit();
  // The first visit creates what the pool will hold, so the count is taken after it; 50 more
  // visits may not add a node.
  const before = count();
  for (let round = 0; round < 50; round++) visit();
  expect(count()).toBe(before);
  // Thirty monsters and the hero: nobody from an earlier visit is left.
  expect(emIns.getEntities()).toHaveLength(31);
});
