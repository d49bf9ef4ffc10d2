/*
 * Plays the escort of a cart in a simulated world, feeding in server messages and looking at the
 * hero's place, his requests and his kind of automatic fight. The first test covers keeping up
 * with the cart, the second a change of map and back. Both set the map to ROAD before the escort
 * message arrives.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { HERO, monster, TestWorld } from '../../tests/harness/world';
import { EscortModel } from '#net/models/EscortModel';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { MoveModel } from '#net/models/MoveModel';
import { Long } from '#platform/Long';
import { emIns, gd } from '#registry';
import { fightOnArrival } from './mapChange';
import { canAttack, FightMode } from './relations';

const CART = 6501;
const WOLF = 6013;
const tables = {
  map: { 1: { id: 1, width: 9600, height: 6400 } },
  monster: { [CART]: { id: CART, name: '镖车', type: 1 }, [WOLF]: { id: WOLF, name: '雪狼', type: 1 } },
};
/** The map that carts go through. */
const ROAD = 121003;
let world: TestWorld;
const id = (n: number): Long => Long.fromNumber(n);

beforeEach(async () => {
  world = await TestWorld.open(tables);
  world.enter(1, 50, 50);
});
afterEach(() => {
  gd.yabiao.dispose();
  gd.arpgInst.setAutoFight(3);
  world.close();
});

const escort = (lid: number) =>
  world.receive(EscortModel, 2, {
    countLimit: 3,
    count: 0,
    insure: 0,
    localCfgId: 1,
    lid: id(lid),
    endTime: 0,
    auto: 1,
    type: 1,
    crossCountLimit: 0,
    crossCount: 0,
    crossCfgId: 0,
  });

test('a hero walks beside his cart, runs when it has gone ahead, and leaves the wolves to the player', () => {
  world.receive(MapModel, 3, monster(30, CART, 52, 50, { ownerId: id(HERO) }));
  world.receive(MapModel, 3, monster(31, WOLF, 50, 52));
  gd.map.curMapId = ROAD;
  escort(30);
  // The escort message alone has switched the automatic fight to 4, and the owner can't strike his
  // own cart even in the mode ALL.
  expect([gd.arpgInst.autoFightType, canAttack(world.hero, emIns.getEntity('30')!, FightMode.ALL)]).toEqual([
    4,
    false,
  ]);
  const away = () => emIns.getEntity('30')!.gameObject.gridX - world.hero.gameObject.gridX;
  let farthest = 0;
  for (let x = 53; x <= 70; x++) {
    world.receive(MoveModel, 4, { lid: id(30), x, y: 50, dir: 2, time: 480 });
    // 24 frames of 20 ms make 480 ms, just the time that the cart's step is given, so the messages
    // come at an even pace.
    for (let i = 0; i < 24; i++) {
      world.step(20);
      farthest = Math.max(farthest, away());
    }
  }
  expect(farthest).toBeLessThanOrEqual(4);
  // As long as he keeps up, neither request goes out, though a wolf stands two cells from where he
  // began.
  expect([world.requests(MoveModel, 2), world.requests(FightModel, 1)]).toEqual([[], []]);
  // Puts the cart at column 90, some twenty cells ahead; the 5 seconds that follow must bring him
  // within three.
  world.receive(MapModel, 11, { lid: id(30), x: 90, y: 50, dir: 2, time: 0 });
  for (let i = 0; i < 100; i++) world.step(50);
  expect(world.requests(MoveModel, 2).length).toBeGreaterThan(5);
  expect(away()).toBeLessThanOrEqual(3);
});

test('who was carried away from his cart has his hands free, and goes on with it when he is back', () => {
  const arrive = (mapId: number): number => {
    gd.map.curMapId = mapId;
    fightOnArrival(false);
    return gd.arpgInst.autoFightType;
  };
  gd.map.curMapId = ROAD;
  escort(30);
  // Back on the road the escort resumes without a second message.
  expect([arrive(1), arrive(ROAD)]).toEqual([3, 4]);
});
