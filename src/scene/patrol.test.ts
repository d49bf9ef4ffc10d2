/*
 * Plays the automatic patrol in a simulated world and checks which requests the hero sends.
 * start() hands over the settings and switches the patrol AI on, play() lets time pass, and the
 * tests speak for the server through world.receive. They also carry out each arrival themselves
 * with world.enter. The shared field gd.autopatrol.changeMap matters to arrivals: while it is 2 a
 * return to town leaves the patrol running, while it is 1 the patrol ends.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FAILS, HOLDS } from '../../tests/harness/gameData';
import { HERO, monster, player, TestWorld } from '../../tests/harness/world';
import { Setting } from '#logic/settings';
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { CureModel } from '#net/models/CureModel';
import { DeliverModel } from '#net/models/DeliverModel';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { StoreModel } from '#net/models/StoreModel';
import { HOMEWARD } from '#logic/maps/travel';
import { Long } from '#platform/Long';
import { emIns, gd, ncm } from '#registry';
import { AIManager } from './ai/AIManager';

const [TOWN, FIELD, CAVE] = [1, 2, 3];
const BOAR = 6004;
const PATROL = 7;
/**
 * In pixels. With cells of 48 by 32 this makes a map of 200 by 200 cells.
 */
const size = { width: 9600, height: 6400 };
/**
 * A patrol row leads to a map by way of a deliver row: 502 has param 20, which goes to FIELD, and
 * 503 has param 30, which goes to CAVE.
 */
const tables = {
  map: {
    [TOWN]: { id: TOWN, ...size, homeXY: '50#50', safe: 1 },
    [FIELD]: { id: FIELD, ...size, homeXY: '50#50' },
    [CAVE]: { id: CAVE, ...size },
  },
  monster: { [BOAR]: { id: BOAR, name: '野猪', type: 1 } },
  mapnpc: { 1001: { id: 1001, npcId: 1, mapid: TOWN, x: 58, y: 50 } },
  skill: { 10101: { id: 10101, distance: 1, target: 1, cost: 0 } },
  deliver: {
    [HOMEWARD]: { id: HOMEWARD, toMapId: TOWN, x: 9, y: 9 },
    20: { id: 20, toMapId: FIELD, x: 9, y: 9 },
    30: { id: 30, toMapId: CAVE, x: 9, y: 9 },
  },
  store: { 7: { id: 7, count: 1, moneyType: 1 } },
  global: { 16001: { value: '7' } },
  patrolMap: {
    300001: { id: 300001, param: '1#0#3#4#2' },
    502: { id: 502, conditions: HOLDS, param: '20' },
    503: { id: 503, conditions: HOLDS, param: '30' },
  },
};

let world: TestWorld;
const id = (n: number): Long => Long.fromNumber(n);
/**
 * Deliver ids asked for since the world was opened, oldest first. Earlier ones stay in the list,
 * so a second journey turns [20] into [20, 30].
 */
const journeys = () =>
  world.requests(DeliverModel, 1).map((request) => (request as { deliverId: number }).deliverId);
const jumps = () => world.requests(AutopatrolModel, 5).length;

/** Lets the hero play, a frame at a time. */
function play(seconds: number): void {
  // Twenty frames of 50 ms make a second; play(0.3) is six frames.
  for (let i = 0; i < seconds * 20; i++) world.step(50);
}

/** The player sets his patrol up and starts it. */
function start(setPatrolMap: string[], setType: string[] = []): void {
  // The settings must come before the flags: settings that differ from the old ones end a patrol
  // that is already running.
  world.receive(AutopatrolModel, 4, { setType, setPatrolMap, jiHuo: 1, randomCount: 0 });
  gd.autopatrol.isShoudong = gd.autopatrol.guajiState = true;
  world.hero._entityAI = AIManager.instance.getAI(PATROL);
  world.hero._entityAI.start();
}

beforeEach(async () => {
  // One test makes this row fail, and the tables are shared by all tests, so it is restored before
  // the world opens.
  tables.patrolMap[503].conditions = HOLDS;
  world = await TestWorld.open(tables);
  world.enter(TOWN, 50, 50);
});
afterEach(() => {
  // Mode 3 ends a running patrol, so none is carried over in the shared gd state to the next test.
  gd.arpgInst.setAutoFight(3);
  world.close();
});

test('a patrol fights on its first map, jumps about when nobody is left, and goes on to the next', () => {
  // The number before # decides the turn, not the place in the list: 1#502 stands second, yet
  // journey 20 is asked for first.
  start(['2#503', '1#502']);
  play(1);
  expect([journeys(), gd.arpgInst.autoFightType]).toEqual([[20], 1]);
  world.enter(FIELD, 9, 9);
  // This 20 is the id of the boar on the map and has nothing to do with deliver row 20.
  world.receive(MapModel, 3, monster(20, BOAR, 11, 9));
  play(6);
  expect(world.requests(FightModel, 1)[0]).toMatchObject({ targetId: id(20) });
  expect(jumps()).toBe(0);
  world.receive(MapModel, 8, id(20));
  // With the boar gone, nine seconds bring two jumps but no new journey; that follows within the
  // next five.
  play(9);
  expect([jumps(), journeys()]).toEqual([2, [20]]);
  play(5);
  expect(journeys()).toEqual([20, 30]);
  // The player takes over: that is the end of it.
  gd.arpgInst.setAutoFight(3);
  play(0.3);
  expect([gd.autopatrol.guajiState, world.hero._entityAI]).toEqual([false, AIManager.instance.getAI(3)]);
});

test('a journey of the player ends the patrol; his own rest and the same settings told anew do not', () => {
  start(['1#502', '2#503']);
  play(0.3);
  world.enter(FIELD, 9, 9);
  const settings = { setType: [], setPatrolMap: ['2#503', '1#502'], jiHuo: 1, randomCount: 0 };
  // The same pairs in another order count as the same settings. The message with an added setType
  // further down does end the patrol.
  world.receive(AutopatrolModel, 4, settings);
  // With 2 the arrival in town is the patrol's own rest. The same arrival with 1, below, is taken
  // for the player's journey.
  gd.autopatrol.changeMap = 2;
  world.enter(TOWN, 50, 50);
  expect(gd.autopatrol.guajiState).toBe(true);
  gd.autopatrol.changeMap = 1;
  world.enter(FIELD, 9, 9);
  world.enter(TOWN, 50, 50);
  expect([gd.autopatrol.guajiState, gd.arpgInst.autoFightType]).toEqual([false, 3]);
  start(['1#502', '2#503']);
  world.receive(AutopatrolModel, 4, { ...settings, setType: ['200001#1'] });
  expect(gd.autopatrol.guajiState).toBe(false);
});

test('a patrolling hero goes home to heal before he falls, though the player has not ticked that', () => {
  start(['1#502']);
  play(0.3);
  world.enter(FIELD, 9, 9, { hp: 14 });
  // Answers 15 whatever setting is asked for, so the hero's 14 health lies just under the
  // threshold.
  Object.assign(gd.setting, { getSettingValue: () => ({ value: 15 }) });
  const use = vi.fn();
  Object.assign(gd.bag, { getCount: () => 1 });
  Object.assign(gd.using, { sendReqUseItem: use });
  play(0.3);
  expect([use.mock.lastCall, gd.autopatrol.changeMap]).toEqual([[1, 407], 2]);
  // Without a stone he takes the usual way.
  gd.autopatrol.changeMap = 1;
  // The count of 0 rules out the stone, so the way home has to show up as a deliver request
  // instead.
  Object.assign(gd.bag, { getCount: () => 0 });
  play(4);
  expect([journeys().at(-1), gd.autopatrol.changeMap]).toEqual([HOMEWARD, 2]);
});

test('stones are bought by themselves while there is room for them', () => {
  const told = vi.spyOn(ncm, 'err');
  start(['1#502']);
  play(0.3);
  world.enter(FIELD, 9, 9);
  Object.assign(gd.store, { getPriceToday: () => 0 });
  Object.assign(gd.setting, { getSetState: (setting: number) => setting === Setting.BUY_STONES });
  Object.assign(gd.bag, { getCount: () => 0, isFull: true });
  // Some 4000 frames with a full bag must give one message in total, not one for each attempt.
  play(200);
  expect([world.requests(StoreModel, 1), told.mock.calls]).toEqual([
    [],
    [['背包已满，有空位时再自动购买随机石']],
  ]);
  Object.assign(gd.bag, { isFull: false });
  play(1);
  expect(world.requests(StoreModel, 1)).toHaveLength(1);
});

test('a map has its time, and then the next one has its turn', () => {
  start(['1#502', '2#503']);
  play(0.3);
  world.enter(FIELD, 9, 9);
  // With this much health the boar outlasts the test, so only the time limit can move the hero on.
  // It falls between 55 and 65 seconds.
  world.receive(MapModel, 3, monster(20, BOAR, 11, 9, { hp: 1e9, maxHp: 1e9 }));
  play(55);
  expect(journeys()).toEqual([20]);
  play(10);
  expect(journeys()).toEqual([20, 30]);
});

test('a map that has closed ends the patrol', () => {
  start(['1#503']);
  // Changed after start() but before the first frame: the patrol has to look at the conditions
  // again when it is about to leave.
  tables.patrolMap[503].conditions = FAILS;
  play(0.3);
  expect([gd.autopatrol.guajiState, journeys()]).toEqual([false, []]);
});

test('a patrolling hero whom a stone has brought home is healed first; then he takes the next map', () => {
  start(['1#502', '2#503']);
  play(0.3);
  // He still stands in town, so setting the field is enough to make this look like a return by
  // stone.
  gd.autopatrol.changeMap = 2;
  const health = (hp: number) => world.receive(FightModel, 4, { lid: id(HERO), hp, maxHp: 100 });
  health(40);
  play(2.5);
  expect([world.requests(CureModel, 2), journeys()]).toEqual([[{ option: 0 }], [20]]);
  // The cure is now on cooldown, and at 40 of 100 health he must neither ask again nor leave. Only
  // the 96 below lets him go.
  world.receive(CureModel, 3, { cureCd: 60, cureCd2: 0, bagShenQiCureCd: 0 });
  play(4);
  expect(world.requests(CureModel, 2)).toHaveLength(1);
  health(96);
  play(2);
  expect([journeys(), gd.autopatrol.guajiState, gd.autopatrol.changeMap]).toEqual([[20, 30], true, 1]);
});

test('he strikes back, and gets up again, when the player has ticked that', () => {
  world.enter(FIELD, 50, 50);
  // He already stands on FIELD, where 502 leads, so no journey 20 is expected in this test.
  start(['1#502', '2#503'], ['200001#1', '200002#1']);
  world.receive(MapModel, 2, player(9, 52, 50, { name: '响马' }));
  play(0.3);
  const hits = [{ lid: id(HERO), hurt: 5, hp: 95, type: 0 }];
  world.receive(FightModel, 2, { attackerId: id(9), skillId: 10101, targetId: id(HERO), x: 50, y: 50, hits });
  play(0.4);
  expect(world.requests(MapModel, 29).at(-1)).toEqual({ attackMode: 4 });
  // The mode is changed by the server's answer, not by the request; the blow at player 9 is
  // expected only after it.
  world.receive(MapModel, 30, 4);
  play(1);
  expect(emIns.firstPlayer?._entityTargetId).toBe('9');
  expect(world.requests(FightModel, 1).at(-1)).toMatchObject({ targetId: id(9) });

  world.receive(FightModel, 6, { lid: id(HERO), killerId: id(9) });
  world.receive(MapModel, 26, { killerId: id(9), killerName: '响马', time: 60, cost: 0 });
  expect(world.requests(MapModel, 25)).toEqual([{ onTheSpot: 1 }]);
  world.receive(MapModel, 14, { lid: id(HERO), x: 50, y: 50, hp: 100 });
  play(1);
  // Once revived he does not stay where he fell but goes on to the second map, by deliver row 30.
  expect([journeys(), gd.autopatrol.guajiState]).toEqual([[30], true]);
});
