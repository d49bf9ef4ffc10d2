/*
 * Plays scenes of the game against a TestWorld in which the test itself takes the server's part.
 * Messages go in through world.receive, time passes only as far as world.step moves it, and the
 * results are read from the entities, the notifications and the requests that the client has sent.
 * Each test gets a world of its own, opened before it and closed after it, but the tables are one
 * shared object. The order of messages and steps is what is tested: many effects wait for a delay,
 * so a check before a step and one after it can rightly differ.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FAILS, HOLDS, notifications } from '../../tests/harness/gameData';
import { HERO, monster, player, TestWorld } from '../../tests/harness/world';
import { blankReply } from '../../sandbox/server/blank';
import { BuffModel } from '#net/models/BuffModel';
import { ChatModel } from '#net/models/ChatModel';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { RoleModel } from '#net/models/RoleModel';
import { TitleModel } from '#net/models/TitleModel';
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { Capability } from '#logic/Capability';
import { Long } from '#platform/Long';
import { cm, emIns, gd } from '#registry';
import type { AnimalEntity } from './entity/AnimalEntity';
import { CacheManager } from './animation/CacheManager';
import { EffectLayer, SceneEffectManager } from './effect/SceneEffectManager';

const BOAR = 6004;
const PET = 24;
const HERB = 6201;
/**
 * The same object goes into the world of each test, so an entry that one test changes stays
 * changed for the tests after it.
 */
const tables = {
  map: { 1: { id: 1, width: 9600, height: 6400 }, 2: { id: 2 } },
  monster: {
    [BOAR]: { id: BOAR, name: '野猪', type: 1, model: 6004 },
    [PET]: { id: PET, name: '灵兽', type: 24, model: 6004 },
    [HERB]: { id: HERB, name: '枫露草', type: 1, gather: 1 },
  },
  item: { 301: { 0: 301, 1: 3, 2: '金创药', 19: 'pill' } },
  skill: { 10101: { id: 10101, distance: 1, target: 1, cost: 0 } },
  mapnpc: { 9: { id: 9, npcId: 9, mapid: 1, x: 3, y: 3, condition: FAILS } },
  npc: { 9: { id: 9, name: '更夫' } },
  bufferEffects: {},
  title: { 7: { id: 7, type: 5, model: '7101' } },
  effect: { 5: { id: 5, model: 9101, x: 0, y: 0, action: 0, dir: 4, show: 0, blendmode: '' } },
};

let world: TestWorld;
const id = (n: number): Long => Long.fromNumber(n);
/**
 * Its mapNpcId leads to the row in mapnpc whose condition fails at first, so the watchman stays
 * hidden. A test that wants an NPC without a condition puts in mapNpcId 8, which has no row.
 */
const watchman = { lid: id(60), mapNpcId: 9, npcId: 9, x: 3, y: 3, dir: 4, name: '', dupCfgId: 0 };
/**
 * Reads the health that is shown, not truehp, which runs ahead of it while a blow is on its way.
 * Undefined once the entity is gone.
 */
const health = (uid: number): number | undefined => emIns.getEntity(String(uid))?.fighterObject?.delayhp;

beforeEach(async () => {
  world = await TestWorld.open(tables);
});
afterEach(() => world.close());

/**
 * Answers a cast as the server would, with hp as the health left after the blow. The target must
 * be on the map, since its present cell goes into the message. A deadly blow needs the death
 * message as well: hp 0 alone doesn't kill.
 */
function strike(attacker: number, target: number, hurt: number, hp: number): void {
  const hits = [{ lid: id(target), hurt, hp, type: 0 }];
  const { gridX: x, gridY: y } = emIns.getEntity(String(target))!.gameObject;
  world.receive(FightModel, 2, {
    attackerId: id(attacker),
    skillId: 10101,
    targetId: id(target),
    x,
    y,
    hits,
  });
}

test('what comes before the first map is dropped; then the map is announced once, in order', () => {
  // No map has been entered yet, so this player must leave no entity behind.
  world.receive(MapModel, 2, player(5, 1, 1));
  expect(emIns.getEntities()).toEqual([]);
  const heard = notifications(gd.arpgInst, () => {
    world.enter(1, 50, 50);
    world.receive(MapModel, 2, player(HERO, 50, 50));
  });
  expect(heard.filter((n) => n === 228)).toHaveLength(1);
  expect(world.sent[0]).toBe(67012);
});

test('a tapped monster is fought until it lies dead, and its drop is picked up', async () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(100, BOAR, 54, 50));
  await world.loaded();
  const { x, y } = world.pointOf(54, 50);
  world.stage.tap({ x, y: y - 40 });
  expect(world.hero._entityTargetId).toBe('100');
  // The hero has to walk first: the skill reaches one cell, so he goes from 50 to 53 to strike at
  // 54.
  while (world.requests(FightModel, 1).length === 0) world.step(20);
  expect(world.requests(FightModel, 1)).toEqual([{ skillId: 10101, targetId: id(100), x: 54, y: 50 }]);
  expect(world.hero.gameObject.gridX).toBe(53);

  strike(HERO, 100, 60, 40);
  // The real health falls with the message, the shown one only when the blow lands, within the
  // next 400 ms.
  expect([emIns.getEntity('100')?.fighterObject?.truehp, health(100)]).toEqual([40, 100]);
  world.step(400);
  expect(health(100)).toBe(40);
  // Waits for the second cast, so that the second blow answers a request as the first did.
  while (world.requests(FightModel, 1).length === 1) world.step(20);
  strike(HERO, 100, 40, 0);
  world.receive(FightModel, 6, { lid: id(100), killerId: id(HERO) });
  // Death clears the hero's target at once, but the bar still shows 40 because the last blow is
  // pending.
  expect([health(100), world.hero._entityTargetId]).toEqual([40, '']);
  // Longer than the 1000 ms after which a corpse with nothing to search is removed, counted from
  // the death message.
  world.step(1100);
  expect(emIns.getEntity('100')).toBeUndefined();

  // It falls on cell 53, where the hero already stands, so he can ask for it without a tap or a
  // walk.
  const drop = {
    lid: id(900),
    itemId: 301,
    count: 1,
    x: 53,
    y: 50,
    ownerId: Long.Zero,
    fromX: 54,
    fromY: 50,
  };
  world.receive(MapModel, 15, drop);
  world.step(300);
  expect(world.requests(MapModel, 31)).toEqual([{ dropId: id(900) }]);
  world.receive(MapModel, 70, [id(900)]);
  world.receive(MapModel, 95, [id(900)]);
  world.step(50);
  // Neither the drop nor its mark in attractLid may outlive the pick-up; a mark left behind would
  // stay without a drop.
  expect([Object.keys(emIns.getAllDrop()), gd.map.attractLid]).toEqual([[], {}]);
});

test('what the hero shall leave lying, or has no room for, he asks for when the player taps its name', () => {
  vi.spyOn(gd.setting, 'checkPinkuUp').mockReturnValue(false);
  world.enter(1, 50, 50);
  const place = { x: 52, y: 50, fromX: 52, fromY: 50 };
  world.receive(MapModel, 15, { lid: id(900), itemId: 301, count: 1, ownerId: Long.Zero, ...place });
  // Time enough for an unwanted automatic request, which would turn up as a further entry in the
  // list checked at the end.
  world.step(1000);
  gd.bag.emptyItemGridCount = 0;
  const { x, y } = world.pointOf(52, 50);
  world.stage.tap({ x, y: y - 40 });
  world.step(2500);
  // Once: the server says that the bag is full.
  expect(world.requests(MapModel, 31)).toEqual([{ dropId: id(900) }]);
});

test('a rider gets off to strike, and on again when the fight is over', () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(100, BOAR, 51, 50));
  world.receive(ZuoqiModel, 2, { cfgId: 2, titleId: 7, exp: 0, suitLevel: 0, rechargeList: [] });
  world.receive(TitleModel, 7, 7);
  strike(HERO, 100, 10, 90);
  expect(world.requests(TitleModel, 8)).toEqual([{ titleId: 7 }]);
  world.receive(TitleModel, 9, 7);
  world.step(4000);
  // The second blow falls four seconds after the first. Four seconds later the hero is still on
  // foot, and by eight he has asked to ride again, so the wait ends somewhere between the two.
  strike(HERO, 100, 10, 80);
  world.step(4000);
  expect(world.requests(TitleModel, 6)).toEqual([]);
  world.step(4000);
  expect(world.requests(TitleModel, 6)).toEqual([{ titleId: 7 }]);
});

test('whose the boss of a map is shows from the first sight of it, and follows the fight', () => {
  world.enter(1, 50, 50);
  gd.map.followBoss(BOAR);
  const boss = monster(100, BOAR, 54, 50, { ownerName: '阿九' });
  world.receive(MapModel, 1, { ...blankReply(MapModel, 1), monsters: [boss] });
  const owners = () => [gd.map.mzBossOwner, gd.arpgInst.ownerDic['100']?.name];
  expect(owners()).toEqual(['阿九', '阿九']);
  // An owner of zero means nobody: the boss display falls back to an empty name, while the
  // dictionary loses its entry altogether.
  world.receive(MapModel, 22, { lid: id(100), ownerId: Long.Zero, name: '' });
  expect(owners()).toEqual(['', undefined]);
});

test('the shovel is offered where treasure is buried, until the hero leaves or somebody has dug it up', () => {
  const offers: unknown[] = [];
  world.enter(1, 50, 50);
  gd.arpgInst.addObserver({
    update(id: number, data: unknown) {
      if (id === 412) offers.push(data);
    },
  });
  world.receive(MapModel, 45, { mapId: 1, x: 53, y: 50 });
  // The treasure is three cells away, too far for an offer; from cell 52 it is one cell away,
  // which is enough.
  expect(offers).toEqual([]);
  world.hero._entityAI!.walkTo([52, 50]);
  world.step(2000);
  expect(offers).toEqual([true]);
  world.receive(MapModel, 45, { mapId: 0, x: 0, y: 0 });
  expect(offers).toEqual([true, false]);
});

test('a corpse that can be searched lies there until it is, and is offered to who has slain it', async () => {
  const offers: unknown[] = [];
  world.enter(1, 50, 50);
  gd.player.uid = id(HERO);
  gd.arpgInst.addObserver({ update: (notif: number, uid: unknown) => notif === 395 && offers.push(uid) });
  for (const canSearchCorpse of [true, false]) {
    const lid = canSearchCorpse ? 100 : 101;
    world.receive(MapModel, 3, monster(lid, BOAR, 54, 50, { canSearchCorpse }));
    // Ownership has to be told before the death, because the controller looks at it when the
    // monster dies and offers nothing to others.
    world.receive(MapModel, 22, { lid: id(lid), ownerId: id(HERO), name: '阿九' });
    world.receive(FightModel, 6, { lid: id(lid), killerId: id(HERO) });
  }
  await world.loaded();
  // Covers both delays, 1000 ms until the plain corpse is removed and 2000 ms until the other is
  // offered. Only 100 is left, and only 100 is offered.
  world.step(3000);
  expect([Object.keys(emIns.getAllMonster()), offers]).toEqual([['100'], [id(100)]]);
  world.tap(54, 50);
  for (let i = 0; i < 20; i++) world.step(100);
  expect(world.requests(MapModel, 41)).toEqual([{ type: 1, targetId: id(100) }]);
});

test('whoever follows a kill on the next map is seen', () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(100, BOAR, 54, 50));
  world.receive(FightModel, 6, { lid: id(100), killerId: id(HERO) });
  world.enter(2, 50, 50);
  // The timers of the dead monster, at 700 and 1000 ms, run out on the new map. They must not fade
  // or remove an entity that has since been put to another use.
  world.step(2000);
  world.receive(MapModel, 3, monster(101, BOAR, 54, 50));
  for (let i = 0; i < 10; i++) world.step(100);
  expect(emIns.getEntity('101')?.view.alpha).toBe(1);
});

test('a buff shows two seconds after it is told, and never when it has ended by then', () => {
  world.enter(1, 50, 50);
  const buff = { entityId: id(HERO), buffId: 7, endTime: 0, cdTime: 0, param: '', specialParam: 0 };
  world.receive(BuffModel, 2, { ...buff, id: id(1) });
  // Both have buffId 7 and differ only in their own id. The list is keyed by that id, so ending
  // the first leaves the second to appear under '2'.
  world.receive(BuffModel, 2, { ...buff, id: id(2) });
  world.step(1000);
  world.receive(BuffModel, 1, { entityId: id(HERO), id: id(1), buffId: 7 });
  expect(world.hero.playerObject?.arpgBuffList).toEqual({});
  world.step(1100);
  expect(Object.keys(world.hero.playerObject?.arpgBuffList ?? {})).toEqual(['2']);
});

test('the server keeps the end of a trial card from the moment when it runs', () => {
  cm.global = { 45509: { value: `6&${FAILS};7&${FAILS}` } } as never;
  world.enter(1, 50, 50);
  const buff = { entityId: id(HERO), id: id(1), endTime: 9000, cdTime: 0, param: '', specialParam: 0 };
  world.receive(BuffModel, 2, { ...buff, buffId: 5 });
  // Buff 7 is named in the global value above and buff 5 is not, so one request goes out, carrying
  // the endTime 9000 of buff 7. It can be expected only after the two seconds that a buff waits.
  world.receive(BuffModel, 2, { ...buff, id: id(2), buffId: 7 });
  world.step(2100);
  expect(world.requests(RoleModel, 66)).toEqual([{ slot: 2, value: 9000 }]);
});

test('a phone whose memory is full goes without the effects that it can spare', () => {
  world.enter(1, 50, 50);
  Capability.mobileUI = true;
  const shows = (megabytes: number, mayDrop = true) => {
    vi.spyOn(CacheManager.Instance, 'cacheSize', 'get').mockReturnValue(megabytes * 2 ** 20);
    return !!SceneEffectManager.Instance.addEffect(5, null, 0, 0, EffectLayer.ABOVE, 1, mayDrop);
  };
  // The limit itself is still allowed: at 100 megabytes the effect shows, at 101 it is left out,
  // unless the caller says that it may not be dropped.
  expect([shows(100), shows(101), shows(101, false)]).toEqual([true, false, true]);
  // With this flag the limit is higher: 560 megabytes still pass and 561 don't.
  vi.stubGlobal('js_gameVars', { isWX: 1 });
  expect([shows(560), shows(561)]).toEqual([true, false]);
  vi.unstubAllGlobals();
  // The flag is global and outlives this world, so it is set back by hand.
  Capability.mobileUI = false;
});

test('who stands before the hero and would hide him shines through', () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(20, BOAR, 50, 52));
  world.receive(MapModel, 3, monster(21, BOAR, 50, 48));
  const [before, behind] = ['20', '21'].map((uid) => emIns.getEntity(uid) as AnimalEntity);
  // A fixed height keeps the outcome free of what pictures have been loaded. Only the monster on
  // row 52, in front of the hero on row 50, may turn transparent.
  for (const one of [before!, behind!]) vi.spyOn(one, 'figureHeight', 'get').mockReturnValue(200);
  for (let i = 0; i < 10; i++) world.step(50);
  expect([before!.view.alpha < 0.6, behind!.view.alpha]).toEqual([true, 1]);
});

test('neither companions nor players stand between the finger and what can be gathered or talked to', async () => {
  world.enter(1, 50, 50);
  Object.assign(gd.task, { dailyTaskDic: {} });
  world.receive(MapModel, 4, { ...watchman, lid: id(7), x: 45, y: 50, mapNpcId: 8 });
  // The player stands one row in front of the NPC, where he could catch the tap; the pet stands in
  // the same way before the herb further down.
  world.receive(MapModel, 2, player(8, 45, 51));
  await world.loaded();
  const npc = world.pointOf(45, 50);
  world.stage.tap({ x: npc.x, y: npc.y - 10 });
  expect(world.hero._entityTargetId).toBe('7');
  world.receive(MapModel, 3, monster(101, PET, 54, 51));
  world.receive(MapModel, 3, monster(102, HERB, 54, 50));
  await world.loaded();
  const { x, y } = world.pointOf(54, 50);
  world.stage.tap({ x, y: y - 10 });
  expect(world.hero._entityTargetId).toBe('102');
});

test('a player tapped with the control key held is looked at, not attacked', async () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 2, player(8, 54, 50));
  await world.loaded();
  const { x, y } = world.pointOf(54, 50);
  world.stage.tap({ x, y: y - 10 }, { ctrlKey: true });
  expect(world.requests(ChatModel, 6)).toEqual([{ uid: id(8) }]);
  // The tap asks for the player's details and must leave the hero without a target, or he would go
  // on to fight.
  expect(world.hero._entityTargetId).toBe('');
});

test('companions, conditional NPCs and many picked-up drops take their own ways', () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(101, PET, 50, 51));
  expect([Object.keys(emIns.getAllMinion()), Object.keys(emIns.getAllMonster())]).toEqual([['101'], []]);
  world.receive(MapModel, 4, watchman);
  expect(emIns.getAllNpc()).toEqual({});
  tables.mapnpc[9].condition = HOLDS;
  // The condition now holds, and this message makes the client look again: the watchman appears
  // without being sent a second time.
  world.receive(MapModel, 40, { mapId: 1, monsterId: 0, killerName: '', time: 0 });
  expect(Object.keys(emIns.getAllNpc())).toEqual(['60']);
  // Pairs of drops picked up and drops marked, on both sides of each limit. Above 30 every third
  // is marked, so 31 give 11; from 6 to 30 every second, so 30 give 15; up to 5 all are.
  for (const [count, marked] of [
    [31, 11],
    [30, 15],
    [6, 3],
    [5, 5],
  ]) {
    // Emptied in place, since marks from the round before would be counted again.
    for (const key of Object.keys(gd.map.attractLid)) delete gd.map.attractLid[key];
    world.receive(
      MapModel,
      70,
      Array.from({ length: count! }, (_, i) => id(i + 1)),
    );
    expect(Object.keys(gd.map.attractLid)).toHaveLength(marked!);
  }
});

test('the automatic fight clears a field, and a map change ends it all', async () => {
  world.enter(1, 50, 50);
  const alive = new Map([40, 44, 56, 60, 62].map((x, i) => [100 + i, { x, hp: 30 }]));
  for (const [lid, { x }] of alive)
    world.receive(MapModel, 3, monster(lid, BOAR, x, 48 + (lid % 4), { hp: 30 }));
  await world.loaded();
  gd.arpgInst.setAutoFight(1);
  let answered = 0;
  // At most 600 steps of 50 ms, so a fight that gets stuck fails the checks below instead of
  // running forever.
  for (let i = 0; i < 600 && alive.size > 0; i++) {
    world.step(50);
    const casts = world.requests(FightModel, 1) as { targetId: Long }[];
    // The list holds all casts since the start; answered marks how many have had their reply, so
    // no cast is struck twice.
    for (const { targetId } of casts.slice(answered)) {
      const lid = targetId.toNumber();
      // A cast at a monster already dead finds no entry here, and the test fails at once.
      const target = alive.get(lid)!;
      target.hp -= 15;
      strike(HERO, lid, 15, target.hp);
      if (target.hp > 0) continue;
      world.receive(FightModel, 6, { lid: targetId, killerId: id(HERO) });
      alive.delete(lid);
    }
    answered = casts.length;
  }
  expect([...alive.keys()]).toEqual([]);
  // Five monsters with 30 health, 15 lost to each blow: two casts apiece and none wasted.
  expect(answered).toBe(10);
  world.enter(2, 5, 5);
  world.step(100);
  expect(emIns.getEntities().map(({ uid }) => uid)).toEqual([String(HERO)]);
});
