/*
 * Drives a hero through a simulated world and checks what he does by himself: whom he strikes,
 * what he drinks, picks up, gathers, digs up and searches, and when he stops or leaves. A test
 * sets the player's choices in `settings` or on `gd`, enters a map, plays the server with
 * `world.receive` and lets time run with `world.step` or `pass`. The outcome is read from
 * `world.requests`, the hero's path or target, or the mode of the automatic fight. Time is stepped
 * by hand, so the order of messages and steps decides what the hero knows when he chooses.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HERO, monster, player, TestWorld } from '../../tests/harness/world';
import { ItemColumn } from '#config/rows/item';
import { TaskState } from '#logic/states';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, install, ncm } from '#registry';
import { fightOnArrival } from './mapChange';
import { canAttack, FightMode } from './relations';

const BOAR = 6004;
const HERB = 6005;
const GUARD = 6006;
const CART = 6501;
const LORD = 6101;
const TYRANT = 6012;
const SUMMONED = 10;
const PICKUP_CARD = 77;
const ARENA = 3;
const CASTLE = 4;
const FLAGS = 121316;
/**
 * The rows point at one another. Task 1 leads through goal 5 to TYRANT and task 2 through goal 6
 * to HERB; duplicate 7 has CASTLE for its map and duplicate 8 has ARENA. `taskRecommend` names
 * deliver 9, which lies at 50, 74 on map 1, the very place where `mongen` puts TYRANT. Of these
 * maps only map 1 has an entry in `mongen`, and several tests build on that. Changing a place or a
 * level here shifts distances and choices that the tests spell out as numbers.
 */
const tables = {
  map: {
    1: { id: 1, name: '落枫原', width: 9600, height: 6400, random: 1, homeXY: '1001_5_5', cls: 1 },
    2: { id: 2, width: 9600, height: 6400, cls: 1, mapquit: 1 },
    [CASTLE]: { id: CASTLE, width: 9600, height: 6400 },
    [ARENA]: { id: ARENA, width: 9600, height: 6400, mapquit: 1 },
    [FLAGS]: { id: FLAGS, width: 9600, height: 6400 },
  },
  mongen: {
    1: [
      { x: 52, y: 50, mid: BOAR },
      { x: 70, y: 50, mid: LORD },
      { x: 50, y: 74, range: 2, mid: TYRANT },
      { x: 90, y: 50, mid: BOAR },
      { x: 50, y: 150, mid: BOAR },
      { x: 20, y: 50, mid: HERB },
    ],
  },
  monster: {
    [BOAR]: { id: BOAR, name: '野猪', type: 1, showLevel: 9 },
    [LORD]: { id: LORD, name: '大王', type: 4, showLevel: 9 },
    [TYRANT]: { id: TYRANT, name: '石傀', type: 1, showLevel: 24 },
    [HERB]: { id: HERB, name: '枫露草', type: 1, gather: 1 },
    [GUARD]: { id: GUARD, name: '神兽', type: SUMMONED },
    [CART]: { id: CART, name: '镖车', type: 1 },
  },
  skill: {
    ...Object.fromEntries(
      [10101, 11031, 11041, 11061, 12011, 12081, 13031, 13131].map((id) => [
        id,
        { id, distance: 1, target: 1, cost: id === 11061 ? 40 : 0 },
      ]),
    ),
    12051: { id: 12051, distance: 7, target: 1, cost: 5 },
    13011: { id: 13011, distance: 7, target: 3, cost: 5, radius: 0 },
  },
  task: { 1: { goals: '5' }, 2: { goals: '6' } },
  goals: {
    5: { id: 5, count: 3, aim: 2, param: `${TYRANT}` },
    6: { id: 6, count: 2, aim: 10, param: `${HERB}` },
  },
  duplicate: { 7: { mapId: CASTLE, duplicateType: 5 }, 8: { mapId: ARENA } },
  deliver: { 9: { toMapId: 1, x: 50, y: 74, showName: '石傀坡' } },
  taskRecommend: { 1: { event: '2#9' } },
  global: { 45509: { value: `${PICKUP_CARD};0` }, 90002: { value: '201#202&203&204#205' } },
  item: Object.fromEntries(
    Object.entries({ 201: '60#0', 202: '60#0', 203: '40%#40%', 204: '0#150', 205: '220#0' }).map(
      ([id, gives]) => [
        id,
        { [ItemColumn.useParam]: gives, [ItemColumn.level]: Number(id) === 205 ? 10 : 0 },
      ],
    ),
  ),
};

let world: TestWorld;
/**
 * Keyed by the setting's number. A missing key reads as null from `getSetState` and as 0 from
 * `getSettingValue`. Whatever isn't false counts as set, so `1214: 12051` both ticks the setting
 * and gives its value, and `true` has the value 1.
 */
const settings: Record<number, number | boolean> = {};
/**
 * Item ids in the order in which the hero asked to use them.
 */
const drunk: number[] = [];
const id = (n: number): Long => Long.fromNumber(n);

beforeEach(async () => {
  // Both records belong to the module and outlive a test, so they are emptied before the next
  // world opens.
  for (const key of Object.keys(settings)) delete settings[Number(key)];
  drunk.length = 0;
  world = await TestWorld.open(tables, {
    player: { level: 9 },
    setting: {
      getSetState: (key: number) => (key in settings ? settings[key] !== false : null),
      getSettingValue: (key: number) => ({ value: Number(settings[key] ?? 0) }),
    },
    using: { sendReqUseItem: (_: number, item: number) => void drunk.push(item) },
  });
});
afterEach(() => world.close());

test('whom the hero may strike follows the attack mode; companions share the fate of their masters', () => {
  world.enter(1, 50, 50, { groupId: id(7), unionId: id(8) });
  // The hero is in group 7 and guild 8. Mate 11 shares the group, member 12 the guild; 13 stands
  // out by his `punishmentNum`, 14 by being dead, and 10 has nothing in common with the hero.
  const others = {
    stranger: player(10, 51, 50),
    mate: player(11, 52, 50, { groupId: id(7) }),
    member: player(12, 53, 50, { unionId: id(8) }),
    villain: player(13, 54, 50, { punishmentNum: 100 }),
    corpse: player(14, 55, 50, { isDead: 1 }),
  };
  for (const bean of Object.values(others)) world.receive(MapModel, 2, bean);
  world.receive(MapModel, 3, monster(20, BOAR, 50, 51));
  world.receive(MapModel, 3, monster(21, HERB, 50, 52));
  world.receive(MapModel, 3, monster(22, GUARD, 50, 53, { ownerId: id(HERO) }));
  world.receive(MapModel, 3, monster(23, GUARD, 50, 54, { ownerId: id(11) }));
  world.receive(MapModel, 3, monster(24, CART, 50, 55, { ownerId: id(11) }));
  // Sorted as numbers, so that the lists below don't depend on the order in which `getEntities`
  // yields them.
  const prey = (mode: number) =>
    emIns
      .getEntities()
      .filter((entity) => canAttack(world.hero, entity, mode))
      .map(({ uid }) => Number(uid))
      .sort((a, b) => a - b);
  // The corpse 14, the herb 21 and the hero's own guard 22 are in none of the lists. Guard 23 and
  // cart 24 belong to mate 11 and come and go with him: spared in GROUP, fair game in GUILD and
  // ALL.
  expect(prey(FightMode.PEACE)).toEqual([20]);
  expect(prey(FightMode.GROUP)).toEqual([10, 12, 13, 20]);
  expect(prey(FightMode.GUILD)).toEqual([10, 11, 13, 20, 23, 24]);
  expect(prey(FightMode.ALLIANCE)).toEqual(prey(FightMode.GUILD));
  expect(prey(FightMode.GOOD_AND_EVIL)).toEqual([13, 20]);
  expect(prey(FightMode.ALL)).toEqual([10, 11, 12, 13, 20, 23, 24]);
});

test('the gate of a castle is out of bounds for the guild that holds it', () => {
  world.enter(CASTLE, 50, 50, { unionName: '灯火盟' });
  world.receive(MapModel, 3, monster(20, LORD, 50, 51));
  // Duplicate 7 is the one whose map is CASTLE. The id stays set when the hero enters map 1
  // further down, so the last check can pass only if the map counts too.
  gd.running.cfgId = 7;
  // Looks the lord up at each call, since the second map gets a monster 20 of its own.
  const mayStrike = (holder: string): boolean => {
    Object.assign(gd, { siege: { skbUnionName: holder } });
    return canAttack(world.hero, emIns.getEntity('20')!);
  };
  // Nothing but the holder's name differs between the two calls; the second equals the hero's
  // `unionName`.
  expect([mayStrike('听雨楼'), mayStrike('灯火盟')]).toEqual([true, false]);
  // Elsewhere the castle is still the instance that ran last.
  world.enter(1, 50, 50, { unionName: '灯火盟' });
  world.receive(MapModel, 3, monster(20, LORD, 50, 51));
  expect(mayStrike('灯火盟')).toBe(true);
});

test('a weak hero drinks what he carries, the best first, and breaks a stone when that does not help', () => {
  Object.assign(settings, { 1187: 60, 3100: true, 3101: true, 3102: true, 1140: 30 });
  // Of these, 202 is the potion for him now: 204 gives 0 before its `#`, and 205 asks for level 10
  // while he has 9.
  Object.assign(world.held, { 202: 5, 204: 5, 205: 5, 404: 1 });
  world.enter(1, 50, 50, { hp: 70 });
  world.step(400);
  // 70 lies above the 60 of setting 1187, so he keeps his potions; the 50 that follows lies below
  // it.
  expect(drunk).toEqual([]);
  world.hero.playerObject!.truehp = 50;
  world.step(400);
  // Nothing here raises his health, yet the second round must not spend another potion.
  world.step(400);
  expect(drunk).toEqual([202]);
  world.held[203] = 1;
  // 20 is below the 30 of setting 1140 as well. The 900 ms leave room for two uses: first the
  // stone 404, then 203, which he has only just got and takes rather than another 202.
  world.hero.playerObject!.truehp = 20;
  world.step(900);
  expect(drunk).toEqual([202, 404, 203]);
});

test('a weak hero who has run out of potions tells so, until he has some again', () => {
  const told = vi.spyOn(gd.setting, 'sendNotif');
  const warned = vi.spyOn(ncm, 'err').mockImplementation(() => {});
  Object.assign(settings, { 1187: 60, 3100: true });
  world.enter(1, 50, 50, { hp: 70 });
  // He carries nothing, but at 70 he needs nothing either, so the lack alone must not be reported.
  world.step(400);
  expect(told).not.toHaveBeenCalled();
  world.hero.playerObject!.truehp = 50;
  world.step(400);
  // A second round in the same need adds nothing. Notification 248 goes out when the state
  // changes: once with 1 when he finds no potion, once with 0 when 202 is in his hands. The
  // warning is shown a single time as well.
  world.step(400);
  world.held[202] = 1;
  world.step(400);
  expect(told.mock.calls).toEqual([
    [248, 1],
    [248, 0],
  ]);
  expect(warned.mock.calls).toEqual([['身上没药了，先补一些再打']]);
});

test('a hero takes what he stands on; with a pick-up card all around him, as far as it is his and fits', () => {
  // A drop without `ownerId` belongs to nobody. `lid` is the id by which the requests name it
  // later.
  const drop = (lid: number, x: number, ownerId = Long.Zero) =>
    world.receive(MapModel, 15, {
      lid: id(lid),
      itemId: 201,
      count: 1,
      x,
      y: 50,
      ownerId,
      fromX: x,
      fromY: 50,
    });
  // Lays 900 to 904 at 0, 3, 8, 9 and 12 cells from the hero. The third, 902, belongs to 99.
  const lie = () => [50, 53, 58, 59, 62].forEach((x, i) => drop(900 + i, x, i === 2 ? id(99) : Long.Zero));
  world.enter(1, 50, 50);
  lie();
  world.step(300);
  // Without the card he asks just for 900, which lies under his feet.
  expect(world.requests(MapModel, 31)).toEqual([{ dropId: id(900) }]);
  world.enter(1, 50, 50, { foreverBuffer: [PICKUP_CARD] });
  lie();
  world.step(700);
  // With the card one request names several drops. 902 is left out for its owner and 904 for its
  // distance: 9 cells are near enough, 12 are not.
  expect(world.requests(MapModel, 69)).toEqual([{ dropIds: [900, 901, 903].map(id) }]);
  const isFaint = (uid: number) => emIns.getEntity(`${uid}`)!.view.alpha < 1;
  expect([isFaint(901), isFaint(902)]).toEqual([false, true]);
  // The same id arrives again, now without an owner, and the drop that is already shown has to
  // lose its faintness.
  drop(902, 58);
  expect(isFaint(902)).toBe(false);
});

test('with a full bag he still takes what joins a stack or lies beside its cells', () => {
  const [POTION, SWORD, GEM] = [201, 11012, 8011];
  const row = (kind: number, stack: number) => ({ [ItemColumn.kind]: kind, [ItemColumn.stack]: stack });
  // A potion stacks up to 99, sword and gem don't stack at all. What sets the gem apart from the
  // sword is its kind, 8 instead of 2.
  Object.assign(cm, { item: { [POTION]: row(3, 99), [SWORD]: row(2, 1), [GEM]: row(8, 1) } });
  Object.assign(gd.bag, { emptyItemGridCount: 0, bagDic: { 7: { itemId: POTION, count: 98 } } });
  world.enter(1, 50, 50, { foreverBuffer: [PICKUP_CARD] });
  const lie = (lid: number, itemId: number, count = 1) =>
    world.receive(MapModel, 15, {
      lid: id(lid),
      itemId,
      count,
      x: 52,
      y: 50,
      ownerId: Long.Zero,
      fromX: 52,
      fromY: 50,
    });
  // The sword finds no free cell, and two potions would bring the stack to 98 + 2 = 100, over 99.
  // Both stay on the ground during the later rounds, so those must pass them over again.
  lie(900, SWORD);
  lie(901, POTION, 2);
  for (const [lid, itemId] of [
    [902, POTION],
    [903, GEM],
  ] as const) {
    lie(lid, itemId);
    world.step(700);
    world.receive(MapModel, 95, [id(lid)]);
  }
  // 902 fills the stack to exactly 99. The gem 903 joins no stack and there is no free cell, but
  // its kind doesn't need one.
  expect(world.requests(MapModel, 69)).toEqual([{ dropIds: [id(902)] }, { dropIds: [id(903)] }]);
});

test('the keys that change the target go through all enemies by distance before any comes again', () => {
  world.enter(1, 50, 50);
  // They stand 5, 2 and 3 cells away, on both sides, so by distance the order is 21, 22, 20. The
  // fourth press starts over with 21.
  for (const [lid, x] of [
    [20, 55],
    [21, 52],
    [22, 47],
  ] as const)
    world.receive(MapModel, 3, monster(lid, BOAR, x, 50));
  const next = () => Number(world.hero._entityAI?.tabSelectMonster()?.uid);
  expect([next(), next(), next(), next()]).toEqual([21, 22, 20, 21]);
  // There is no other player on the map, and the key for players must not fall back on a monster.
  expect(world.hero._entityAI?.tabSelectPlayer()).toBeUndefined();
});

test('friends that the player has hidden are gone as soon as he joins them', () => {
  settings[1154] = true;
  gd.arpgInst.fightModel = FightMode.GROUP;
  world.enter(1, 50, 50);
  world.receive(MapModel, 2, player(11, 52, 50, { groupId: id(7) }));
  // Time has to pass before looking: what is in view is read after a step, not straight after the
  // message.
  world.step(200);
  const isSeen = () => emIns.getEntity('11')?.inView;
  expect(isSeen()).toBe(true);
  // It is the hero who arrives again, now in group 7. Nothing new is sent about player 11, so his
  // disappearance has to follow from the change in the hero.
  world.receive(MapModel, 2, player(HERO, 50, 50, { groupId: id(7) }));
  world.step(200);
  expect(isSeen()).toBe(false);
});

test('monsters that the player has hidden are fought all the same', () => {
  settings[1156] = true;
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(20, BOAR, 52, 50));
  world.step(200);
  expect(emIns.getEntity('20')?.inView).toBe(false);
  // Being out of view and being a possible target are separate matters: the same boar that isn't
  // shown is still found as the nearest enemy.
  expect(world.hero._entityAI?.findAttEnemy(world.hero)?.uid).toBe('20');
});

test('a hero who leaves the map lets go of his target', () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(20, BOAR, 51, 50));
  emIns.selectEntity('20');
  // The spy is set after the selection, so it hears only what comes of leaving. The undefined it
  // expects means that no target is left.
  const told = vi.spyOn(gd.arpgInst, 'sendNotif');
  world.receive(MapModel, 8, id(HERO));
  expect(told).toHaveBeenCalledWith(225, undefined);
});

// The columns are the career, the settings that are ticked, and the skill expected against two
// monsters and then against one. The hero has 10 inner force, and 11061 is the one skill in the
// tables that costs more, 40, so the second row falls back on 11031. In the fourth row 13131 comes
// before the chosen 13031, even against a single monster.
test.each([
  ['a group skill for a group, a plain one for the last', 1, { 1207: true }, [11041, 11031]],
  ['no skill beyond his inner force', 1, { 1204: true }, [11031, 11031]],
  ['the skills that the player has chosen', 2, { 1215: 12081, 1214: 12011 }, [12081, 12011]],
  ['a companion before all else', 3, { 1220: true, 1221: 13031 }, [13131, 13131]],
  ['the plain blow when nothing is ticked', 3, {}, [10101, 10101]],
] as const)('the automatic fight takes %s', async (_, career, ticked, [forGroup, forOne]) => {
  Object.assign(settings, ticked);
  world.enter(1, 50, 50, { career, inner: 10 });
  // With everything learnt, the choice hangs on settings, cost and number of enemies alone.
  vi.spyOn(gd.skill, 'checkSkillIsLearn').mockReturnValue(true);
  world.receive(MapModel, 3, monster(20, BOAR, 51, 50));
  world.receive(MapModel, 3, monster(21, BOAR, 52, 51));
  await world.loaded();
  // Steps until one more cast than before has been sent, for at most 100 times 50 ms, and returns
  // the skill of the latest.
  const nextCast = (): number => {
    const before = world.requests(FightModel, 1).length;
    for (let i = 0; i < 100 && world.requests(FightModel, 1).length === before; i++) world.step(50);
    return (world.requests(FightModel, 1).at(-1) as { skillId: number }).skillId;
  };
  gd.arpgInst.setAutoFight(1);
  expect(nextCast()).toBe(forGroup);
  // Takes one of the two boars away, so that the next cast faces a single enemy.
  world.receive(MapModel, 8, id(21));
  world.step(50);
  expect(nextCast()).toBe(forOne);
});

test('who fights from afar stays there until his spell is ready again, and runs up only without inner power', () => {
  Object.assign(settings, { 1214: 12051 });
  world.enter(1, 50, 50, { career: 2, inner: 10 });
  // Of the skills, 12051 alone is learnt: distance 7, cost 5. The plain blow 10101 still comes at
  // the end, so it doesn't depend on this answer.
  vi.spyOn(gd.skill, 'checkSkillIsLearn').mockImplementation((skill) => skill === 12051);
  world.receive(MapModel, 3, monster(20, BOAR, 60, 50));
  emIns.firstPlayer?._entityAI?.attackTarget(emIns.getEntity('20')!);
  const casts = () => world.requests(FightModel, 1).map((cast) => (cast as { skillId: number }).skillId);
  for (let i = 0; i < 200 && casts().length === 0; i++) world.step(50);
  // Taken right after the first cast: with the boar at 60 and a distance of 7 he stops at 53.
  const { gridX } = world.hero.gameObject;
  // The 50 steps below make 2500 ms, less than these 3000, so the spell stays unready throughout
  // the wait. He must neither strike otherwise nor draw nearer in that time.
  gd.skill.skillCDs[12051] = clock.now + 3000;
  for (let i = 0; i < 50; i++) world.step(50);
  expect([casts(), gridX, world.hero.gameObject.gridX]).toEqual([[12051], 53, 53]);
  // Without inner force he can't pay the 5 for the spell. Now he may run up, and the plain blow
  // with its distance of 1 brings him to 59.
  world.hero.playerObject!.trueInner = 0;
  for (let i = 0; i < 100 && casts().length === 1; i++) world.step(50);
  expect([casts(), world.hero.gameObject.gridX]).toEqual([[12051, 10101], 59]);
});

test('a healer helps the chosen mate, for whom he goes near, else himself', () => {
  world.enter(1, 50, 50, { career: 3, inner: 10 });
  vi.spyOn(gd.skill, 'checkSkillIsLearn').mockReturnValue(true);
  world.receive(MapModel, 2, player(11, 60, 50));
  world.receive(MapModel, 3, monster(20, BOAR, 50, 52));
  // Presses the healing skill and waits up to 200 steps of 50 ms, which leaves time to walk to the
  // one who is healed.
  const healed = () => {
    const before = world.requests(FightModel, 1).length;
    emIns.firstPlayer?._entityAI?.WaiuseSkill(13011);
    for (let i = 0; i < 200 && world.requests(FightModel, 1).length === before; i++) world.step(50);
    return world.requests(FightModel, 1).at(-1);
  };
  // Nobody is selected yet. Neither the player in sight nor the boar two cells away is taken
  // instead: the target is zero and the place is the hero's own.
  expect(healed()).toMatchObject({ skillId: 13011, targetId: Long.Zero, x: 50 });
  emIns.selectEntity('11');
  expect(healed()).toMatchObject({ skillId: 13011, targetId: id(11) });
  // The mate stands at 60 and the skill reaches 7 cells, so the hero walks from 50 to 53 and no
  // further.
  expect(world.hero.gameObject.gridX).toBe(53);
});

test('where nobody is left the automatic fight goes on to the next monsters that the hero dares to face', () => {
  world.enter(1, 50, 50);
  gd.arpgInst.setAutoFight(1);
  world.step(1000);
  // After one second he still stands and waits for monsters to return; he sets out within the
  // next.
  expect(world.hero.pathArr).toEqual([]);
  world.step(1000);
  // The field at 52 is empty and he is already there. LORD's place at 70 is nearer than 90 but is
  // a boss's, TYRANT is level 24 against his 9, and HERB is no prey. The other boars, at 50, 150,
  // are farther away.
  expect(world.hero.pathArr.at(-1)).toEqual([90, 50]);
  // A lord who turns up beside the way changes nothing: the path still ends at 90, 50. The boar 21
  // that comes next does stop him.
  world.receive(MapModel, 3, monster(20, LORD, 80, 50));
  world.step(400);
  expect(world.hero.pathArr.at(-1)).toEqual([90, 50]);
  world.receive(MapModel, 3, monster(21, BOAR, 70, 51));
  for (let i = 0; i < 100 && world.requests(FightModel, 1).length === 0; i++) world.step(50);
  expect(world.requests(FightModel, 1)).toMatchObject([{ targetId: id(21) }]);
});

test.each([
  { level: 22, learns: 'much' },
  { level: 36, learns: 'little' },
])(
  'at level $level the automatic fight looks for those who still teach $learns, and strikes others that bite',
  ({ level }) => {
    // BOAR is level 9 and TYRANT 24. At 22 the hero is 13 above the boars and 2 below the tyrants;
    // at 36 he is 27 and 12 above them. Either way the tyrants are the better prey.
    gd.player.level = level;
    world.enter(1, 50, 50);
    world.receive(MapModel, 3, monster(20, BOAR, 55, 50));
    gd.arpgInst.setAutoFight(1);
    world.step(2000);
    // He passes over boar 20, only 5 cells away, and heads for the tyrants' field.
    expect(world.hero.pathArr.at(-1)).toEqual([50, 74]);
    const { gridX, gridY } = world.hero.gameObject;
    // This boar is put right beside him, wherever he has got to. One so close is struck although
    // its kind teaches him little.
    world.receive(MapModel, 3, monster(21, BOAR, gridX + 1, gridY + 1));
    for (let i = 0; i < 100 && world.requests(FightModel, 1).length === 0; i++) world.step(50);
    expect(world.requests(FightModel, 1)).toMatchObject([{ targetId: id(21) }]);
  },
);

test('until those who teach him much are back the hero fights whoever else is near', () => {
  gd.player.level = 22;
  // He starts 4 cells from the tyrants' field, where none stands at the moment. With nothing
  // better around, the boar 6 cells away is good enough, unlike in the test before, where the
  // field was still far off.
  world.enter(1, 50, 70);
  world.receive(MapModel, 3, monster(20, BOAR, 50, 64));
  gd.arpgInst.setAutoFight(1);
  for (let i = 0; i < 400 && world.requests(FightModel, 1).length === 0; i++) world.step(50);
  expect(world.requests(FightModel, 1)).toMatchObject([{ targetId: id(20) }]);
});

test('who hunts those far below him reads where it would be worth his time, but not while his task is after them, or in an arena', () => {
  const told = vi.spyOn(ncm, 'err').mockReturnValue();
  // One short spell of automatic fight among the boars, with or without a task that seeks them.
  // Mode and selection are put back at the end, so that the next call begins afresh.
  const meetsBoars = (isSent: boolean): void => {
    gd.arpgInst.soughtPrey = isSent ? [BOAR] : [];
    gd.arpgInst.setAutoFight(1);
    world.step(400);
    gd.arpgInst.setAutoFight(3);
    emIns.selectEntity();
  };
  gd.player.level = 22;
  world.enter(ARENA, 50, 50);
  world.receive(MapModel, 3, monster(20, BOAR, 52, 50));
  meetsBoars(false);
  world.enter(2, 50, 50);
  world.receive(MapModel, 3, monster(20, BOAR, 52, 50));
  // Arena without a task, then open map with one: both have to stay silent before the case that
  // speaks.
  meetsBoars(true);
  expect(told).not.toHaveBeenCalled();
  meetsBoars(false);
  // The second round under the same conditions must not repeat the advice.
  meetsBoars(false);
  // The text is put together from the tables: the boar's name, the name of map 1, and the
  // `showName` of deliver 9.
  expect(told.mock.calls).toEqual([['野猪给不了你多少经验了，去落枫原的石傀坡打更划算']]);
});

test.each([
  ['where two sides fight', FightMode.LEAGUE, 0],
  ['in a castle', FightMode.GUILD, 7],
])('%s the automatic fight is with whom he has come for, or who strikes him', (_, mode, cfgId) => {
  Object.assign(gd, { running: { cfgId }, siege: { skbUnionName: '' } });
  // Player 10 stands nearest at one cell and shares the hero's league, 11 stands at two and
  // doesn't. The boar is there to show that people come before monsters.
  world.enter(cfgId ? CASTLE : 1, 50, 50, { league: 1 });
  gd.arpgInst.fightModel = mode;
  world.receive(MapModel, 2, player(10, 51, 50, { league: 1 }));
  world.receive(MapModel, 2, player(11, 52, 50, { league: 2 }));
  world.receive(MapModel, 3, monster(21, BOAR, 54, 50));
  // In the castle the league decides nothing: 11 becomes the target because he has struck the
  // hero, and 10 is left alone because he hasn't.
  if (cfgId) gd.arpgInst.addAttacker(emIns.getEntity('11')!);
  gd.arpgInst.setAutoFight(1);
  for (let i = 0; i < 100 && world.requests(FightModel, 1).length === 0; i++) world.step(50);
  expect(world.requests(FightModel, 1)).toMatchObject([{ targetId: id(11) }]);
});

test("whoever takes a flag stays with it until it is his guild's, and strikes back", () => {
  // Builds the state of flag 7, which the table places at 50, 50, where the hero stands. The last
  // number of the text is the guild: 9 at first, later the hero's own 8.
  const flag = (text: string) => ({ curNpcId: 7, allNpcInfo: [text] });
  Object.assign(cm, { kuafuduoqiNpc: { 7: { id: 7, pointx: 50, pointy: 50, big: 3 } } });
  Object.assign(gd, { crossunionoccupy: flag('7#甲#1#9') });
  gd.player.unionid = id(8);
  world.enter(FLAGS, 50, 50, { unionId: id(8) });
  gd.arpgInst.fightModel = FightMode.GUILD;
  gd.arpgInst.isDuoqi = true;
  world.receive(MapModel, 3, monster(20, BOAR, 54, 50));
  gd.arpgInst.setAutoFight(1);
  // While the flag isn't his guild's he stays, though a boar is only 4 cells away.
  pass(3000);
  expect(world.requests(FightModel, 1)).toEqual([]);
  // Whoever strikes him is the exception: 10 is listed as an attacker and is answered within half
  // a second, without the flag being given up.
  world.receive(MapModel, 2, player(10, 51, 50, { unionId: id(9) }));
  gd.arpgInst.addAttacker(emIns.getEntity('10')!);
  pass(500);
  expect(world.requests(FightModel, 1)).toMatchObject([{ targetId: id(10) }]);
  world.receive(MapModel, 8, id(10));
  Object.assign(gd, { crossunionoccupy: flag('7#乙#1#8') });
  pass(3000);
  // Index 1 is the very next cast after the one against 10, so once the flag is his guild's he
  // turns to the boar.
  expect(world.requests(FightModel, 1)[1]).toMatchObject({ targetId: id(20) });
});

test('the automatic fight looks for those first whom the task is after', () => {
  world.enter(1, 50, 50);
  // Task 1 is after TYRANT. At level 9 the hero wouldn't seek out level 24 by himself, and the
  // boar is nearer, 3 cells against 5; the task outweighs both.
  Object.assign(gd.questing, { pursued: { id: 1, state: TaskState.Accepted, goalDataList: [] } });
  world.receive(MapModel, 3, monster(20, BOAR, 47, 50));
  world.receive(MapModel, 3, monster(21, TYRANT, 55, 50));
  gd.arpgInst.setAutoFight(1);
  for (let i = 0; i < 100 && world.requests(FightModel, 1).length === 0; i++) world.step(50);
  expect(world.requests(FightModel, 1)).toMatchObject([{ targetId: id(21) }]);
  // Without them he doesn't go after others, but to where they live.
  world.receive(MapModel, 8, id(21));
  world.step(3000);
  expect(world.hero.pathArr.at(-1)).toEqual([50, 74]);
});

test('who has come for one of several bosses fights that one first, and not on with whom he has left', () => {
  world.enter(2, 10, 50);
  world.receive(MapModel, 3, monster(20, LORD, 12, 50));
  emIns.selectEntity('20');
  // He already has the lord selected, two cells away, when he is sent after TYRANT. The old
  // selection must not win over the new errand.
  gd.arpgInst.fightOn(2, TYRANT);
  world.receive(MapModel, 3, monster(21, TYRANT, 20, 50));
  // What is buried beside him can wait.
  world.receive(MapModel, 45, { mapId: 2, x: 11, y: 50 });
  pass(5000);
  // The tyrant arrives later and stands 10 cells off, yet gets the first blow, and no request to
  // dig goes out in these five seconds.
  expect(world.requests(FightModel, 1)[0]).toMatchObject({ targetId: id(21) });
  expect(world.requests(MapModel, 47)).toEqual([]);
});

/**
 * Lets time run in steps of 50 ms, so that walking and decisions happen as they would from frame
 * to frame. Tests above may call it too: their bodies run only after the whole module has been
 * evaluated.
 */
const pass = (time: number): void => {
  for (let i = 0; i < time; i += 50) world.step(50);
};

test('whoever is talked to listens before he fights on', () => {
  world.enter(1, 50, 50);
  // The hero's code reads this same object, so setting `isOpen` on it later closes the dialogue
  // for him.
  const talk = { isOpen: true, isShop: false, showTips() {}, closeTip() {} };
  install({ NpcDialogManager: { Instance: talk } });
  gd.arpgInst.setAutoFight(1);
  world.receive(MapModel, 3, monster(20, BOAR, 51, 50));
  pass(5000);
  // Counted while the dialogue is open: five seconds beside a boar without a blow.
  const blows = world.requests(FightModel, 1).length;
  talk.isOpen = false;
  pass(2000);
  expect([blows, world.requests(FightModel, 1).length > 0]).toEqual([0, true]);
});

test('what the task wants gathered he gathers one after another, and fights only who stands beside him', () => {
  world.enter(1, 50, 50);
  // Task 2 is after HERB. It is put in as the main task and as the one pursued, so both places
  // tell the same story.
  const task = { id: 2, state: TaskState.Accepted, goalDataList: [] };
  Object.assign(gd.task, { currentMainTask: task, dailyTaskDic: {} });
  Object.assign(gd.questing, { pursued: task });
  world.receive(MapModel, 3, monster(20, BOAR, 47, 50));
  for (const [lid, x] of [
    [21, 55],
    [22, 58],
  ] as const)
    world.receive(MapModel, 3, monster(lid, HERB, x, 50));
  gd.arpgInst.setAutoFight(1);
  const gathered = () =>
    world.requests(MapModel, 41).map((one) => Number((one as { targetId: Long }).targetId));
  // On a slow network he stays until the server's word is there.
  gd.serv.delay = 1500;
  pass(4000);
  gd.serv.delay = 0;
  expect(gathered()).toEqual([21]);
  // The server confirms that gathering has begun. For the nine seconds after it he must not ask
  // again, nor turn to 22.
  world.receive(MapModel, 43, { lid: id(21), typeStr: '采集中', totalTime: 9, limitTime: 9 });
  pass(9000);
  expect(gathered()).toEqual([21]);
  // The herb is gone and the gathering is reported as ended; now he may go on to the second. The
  // boar at 47 has been left alone all this time.
  world.receive(MapModel, 8, id(21));
  world.receive(MapModel, 42, 1);
  pass(1600);
  expect(gathered()).toEqual([21, 22]);
  expect(world.requests(FightModel, 1)).toEqual([]);
  // This boar stands beside the herb at 58 where he is at work, and so gets struck, unlike the one
  // at 47.
  world.receive(MapModel, 3, monster(23, BOAR, 58, 51));
  pass(1600);
  expect(world.requests(FightModel, 1)).toContainEqual(expect.objectContaining({ targetId: id(23) }));
  world.receive(MapModel, 8, id(23));
  // A copy with another state, as if the server had reported the task done. With nothing left to
  // gather for it, the automatic fight ends by itself.
  Object.assign(gd.questing, { pursued: { ...task, state: TaskState.Finish } });
  pass(1600);
  expect(gd.arpgInst.autoFightType).toBe(AutoFight.MANUAL);
});

test('who is sent elsewhere on the map in the middle of a fight stays there, and hunts whom the link leads to', () => {
  world.enter(1, 50, 50);
  // With a million health the boar outlives the test, so that its death can't be the reason for a
  // change of target.
  world.receive(MapModel, 3, monster(20, BOAR, 51, 50, { hp: 1e6, maxHp: 1e6 }));
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  world.step(400);
  expect(world.hero._entityTargetId).toBe('20');
  gd.map.gotoStagePoint(66, 50, 1);
  world.receive(MapModel, 3, monster(21, BOAR, 67, 50));
  world.receive(MapModel, 3, monster(22, LORD, 69, 50));
  for (let i = 0; i < 200; i++) world.step(50);
  // Ten seconds later he has neither gone back to 20 nor taken the lord, but fights the boar at
  // his new place.
  expect([world.hero._entityTargetId, world.hero.gameObject.gridX > 60]).toEqual(['21', true]);
  // Now a lord is sought. Boar 23 takes the very place of 21 and is nearer than the lord at 69,
  // yet is passed over.
  gd.arpgInst.soughtPrey = [LORD];
  world.receive(MapModel, 8, id(21));
  world.receive(MapModel, 3, monster(23, BOAR, 67, 50));
  world.step(400);
  expect(world.hero._entityTargetId).toBe('22');
});

test('herbs for which he has come he gathers until he is stopped, and then hunts again', () => {
  world.enter(1, 50, 50);
  world.receive(MapModel, 3, monster(20, BOAR, 47, 50));
  world.receive(MapModel, 3, monster(21, HERB, 51, 50));
  gd.arpgInst.fightOn(1, HERB);
  pass(1600);
  // The boar 3 cells away gets no blow while herbs are what he has come for.
  expect([world.requests(MapModel, 41).length, world.requests(FightModel, 1)]).toEqual([1, []]);
  // Switching to manual is what ends the errand. When the fight is switched on again he has
  // forgotten the herbs: the count of gatherings stays at 1 and the boar is struck.
  gd.arpgInst.setAutoFight(AutoFight.MANUAL);
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  pass(4000);
  expect([world.requests(MapModel, 41).length, world.requests(FightModel, 1).length > 0]).toEqual([1, true]);
});

test('whoever presses a skill hears why it can not be cast', () => {
  world.enter(1, 50, 50);
  const told: string[] = [];
  vi.spyOn(ncm, 'err').mockImplementation((text) => void told.push(String(text)));
  const hero = world.hero.playerObject!;
  // The skill costs 40, so 39 is just too little and 40 just enough. The second press gets past
  // the cost and fails for want of a target.
  for (const [inner, skill] of [
    [39, 11061],
    [40, 11061],
  ] as const) {
    hero.trueInner = inner;
    world.hero._entityAI?.WaiuseSkill(skill);
    // A skill that was refused must not stay chosen, or it would be cast later unasked.
    expect(gd.skill.skillId).toBe(0);
  }
  // `splice(0)` empties the list as it reads it, so the last check sees only what the third press
  // tells.
  expect(told.splice(0)).toEqual(['内力不足，喝点药或歇一歇', '附近没有可以攻击的目标']);
  world.receive(MapModel, 2, player(10, 51, 50));
  emIns.selectEntity('10');
  world.hero._entityAI?.WaiuseSkill(11061);
  expect(told).toEqual(['和平模式打不了对方，先换一种攻击模式']);
});

test('he leaves whom he fights to pass the time when the boss comes for whom he waits, but not whom the player has chosen', () => {
  // The boar is what he fights while LORD, for whom he came, is away. `tapped` names whom the
  // player attacks by his own choice; if no entity has that uid, nobody is chosen. The boar's
  // health keeps it alive until the lord comes.
  const turnsTo = (tapped: string): string | undefined => {
    world.enter(1, 50, 50);
    world.receive(MapModel, 3, monster(20, BOAR, 60, 50, { hp: 1e6, maxHp: 1e6 }));
    gd.arpgInst.fightOn(1, LORD);
    pass(300);
    const boar = emIns.getEntity(tapped);
    if (boar) world.hero._entityAI?.attackTarget(boar);
    world.receive(MapModel, 3, monster(21, LORD, 50, 54));
    pass(1000);
    return emIns.firstPlayer?._entityTargetId;
  };
  // Left to himself he turns to the lord as soon as it appears. Once the player has picked the
  // boar he keeps to it, though the same lord stands 4 cells away.
  expect([turnsTo(''), turnsTo('20')]).toEqual(['21', '20']);
});

test('whoever fights on where the boss has fallen for whom he came reads that his story waits', () => {
  const told = vi.spyOn(ncm, 'err').mockReturnValue();
  Object.assign(gd.task, { currentMainTask: { id: 1, state: TaskState.Accepted, goalDataList: [] } });
  world.enter(1, 50, 50);
  gd.arpgInst.fightOn(1, LORD);
  world.receive(MapModel, 3, monster(21, LORD, 50, 54));
  pass(1000);
  // Counted while the lord still lives, to show that the reminder comes from its fall and not from
  // the errand itself.
  const before = told.mock.calls.length;
  world.receive(MapModel, 8, id(21));
  pass(3000);
  expect([before, told.mock.calls]).toEqual([0, [['首领已经倒下，点一下任务就继续主线']]]);
});

test('he doesn’t wait for a boss who leaves him nothing more today', () => {
  const told = vi.spyOn(ncm, 'err').mockReturnValue();
  // The lord has a place in the arena but isn't there, which is the state in which he would wait.
  cm.mongen[ARENA] = [{ x: 50, y: 50, mid: LORD }] as never;
  cm.droplimit[1] = { id: 1, maps: `${ARENA}`, freeCount: 1 } as never;
  // `freeCount` is 1, so with no drop taken he goes on waiting, and with one taken he gives up and
  // returns to manual.
  const modes = [0, 1].map((dropNum) => {
    gd.bossChallengeData.dropdatas[1] = { dropNum, buyNum: 0, config: cm.droplimit[1] };
    world.enter(ARENA, 50, 50);
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    pass(5000);
    return gd.arpgInst.autoFightType;
  });
  expect(modes).toEqual([AutoFight.FIGHT, AutoFight.MANUAL]);
  // One message for two rounds: the first, in which he waits on, has to be silent.
  expect(told).toHaveBeenCalledExactlyOnceWith('这里的首领今天不会再给你留东西了');
  // Who may own no more of the welfare bosses, and whose heart is full in the halls of the generals.
  const reasons = [
    () => {
      // Three of three are used up for this boss.
      Object.assign(cm, { fuliboss: { [LORD]: { times: 3 } } });
      gd.hostGifts.fulixiezhuInfo = { fuLiGuiShuCount: 3 } as never;
    },
    () => {
      // Empties the table of the reason before, so that only the full heart can stop him here.
      Object.assign(cm, { fuliboss: {} });
      vi.spyOn(gd.generalHalls, 'isFullAt').mockReturnValue(true);
    },
  ];
  // The limit of the first part would otherwise still end the fight and hide whether these two
  // reasons work.
  cm.droplimit = {};
  for (const because of reasons) {
    because();
    world.enter(ARENA, 50, 50);
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    pass(5000);
    expect(gd.arpgInst.autoFightType).toBe(AutoFight.MANUAL);
  }
});

test('whoever waits for a boss that has yet to return reads for how long', () => {
  const told = vi.spyOn(ncm, 'err').mockReturnValue();
  world.enter(1, 50, 50);
  // Return times are kept in seconds while `serverNow` gives milliseconds, hence the division.
  const returnsIn = (seconds: number): void =>
    void Object.assign(gd.xuanShang, { mapReturns: { 1: { [LORD]: serverNow() / 1000 + seconds } } });
  // A time that has passed already gives nothing to count down, so he is told nothing.
  returnsIn(-1);
  gd.arpgInst.fightOn(1, LORD);
  pass(1000);
  expect(told).not.toHaveBeenCalled();
  returnsIn(91);
  pass(3000);
  // 91 seconds read as 01:31; the pattern takes 01:30 as well, as time runs on before he is told.
  // Three seconds of waiting bring one message, not one at each step.
  expect(told.mock.calls).toEqual([[expect.stringMatching(/还没回来，再等01:3\d$/)]]);
});

test('who is bitten on his way to a boss goes on there at once', () => {
  world.enter(1, 50, 50);
  gd.arpgInst.fightOn(1);
  gd.arpgInst.soughtPrey = [LORD];
  pass(3000);
  const { gridX, gridY } = world.hero.gameObject;
  // Put right beside him on his way. It is fought because it is so close, although LORD is what he
  // seeks.
  world.receive(MapModel, 3, monster(20, BOAR, gridX + 1, gridY + 1));
  pass(1000);
  expect(world.requests(FightModel, 1)).toMatchObject([{ targetId: id(20) }]);
  world.receive(MapModel, 8, id(20));
  pass(3000);
  // The path ends at the lord's place in `mongen` again, and not where the boar was.
  expect(world.hero.pathArr.at(-1)).toEqual([70, 50]);
});

test('a boss that waits for him alone is sought wherever it stands', () => {
  world.enter(2, 10, 50);
  gd.arpgInst.setAutoFight(1);
  world.receive(MapModel, 3, monster(20, LORD, 40, 50));
  pass(1000);
  // Map 2 has no spawn places to go by, and the lord is 30 cells away; he sets out all the same.
  expect(world.hero.pathArr.length).toBeGreaterThan(0);
});

test('he picks up what the last kill has left before he leaves for his next task', () => {
  world.enter(1, 50, 50);
  gd.arpgInst.setAutoFight(1);
  const leave = vi.fn();
  // Asked for before the boar appears: from here on he begins no new fight, and the boar one cell
  // away never gets a blow.
  world.hero._entityAI?.thenLeave(leave);
  world.receive(MapModel, 3, monster(20, BOAR, 51, 50));
  pass(300);
  const drop = {
    lid: id(900),
    itemId: 201,
    count: 1,
    x: 53,
    y: 50,
    ownerId: Long.Zero,
    fromX: 53,
    fromY: 50,
  };
  world.receive(MapModel, 15, drop);
  pass(2000);
  expect(world.requests(MapModel, 31)).toContainEqual({ dropId: id(900) });
  expect(leave).not.toHaveBeenCalled();
  // Only the drop's disappearance sets him free. Asking for it isn't enough, as the check before
  // shows.
  world.receive(MapModel, 8, id(900));
  pass(100);
  expect(leave).toHaveBeenCalledOnce();
  expect(world.requests(FightModel, 1)).toEqual([]);
});

test('he picks up all that a kill has left before he turns to the next monster; what he never gets holds him up for a moment only', () => {
  world.enter(1, 50, 50);
  gd.arpgInst.setAutoFight(1);
  for (const [lid, x] of [
    [900, 51],
    [901, 52],
    [902, 53],
  ] as const)
    world.receive(MapModel, 15, {
      lid: id(lid),
      itemId: 201,
      count: 1,
      x,
      y: 50,
      ownerId: Long.Zero,
      fromX: x,
      fromY: 50,
    });
  // The boar is as near as the first drop, so distance can't explain why the drops come first.
  world.receive(MapModel, 3, monster(20, BOAR, 49, 50));
  for (const lid of [900, 901]) {
    pass(1200);
    expect(world.requests(MapModel, 31)).toContainEqual({ dropId: id(lid) });
    expect(world.requests(FightModel, 1)).toEqual([]);
    world.receive(MapModel, 8, id(lid));
  }
  // 902 is never taken off the map. He gives up on it within five seconds and fights, so one drop
  // that can't be had doesn't stop him for good.
  pass(5000);
  expect(world.requests(FightModel, 1)).not.toEqual([]);
});

test('only where monsters have their fields he leaves alone what nobody owns far away', () => {
  const goesFor = (mapId: number): boolean => {
    world.enter(mapId, 50, 50);
    gd.arpgInst.setAutoFight(1);
    const place = { x: 62, y: 50, fromX: 62, fromY: 50 };
    world.receive(MapModel, 15, { lid: id(900), itemId: 201, count: 1, ownerId: Long.Zero, ...place });
    // One second is chosen with care: on map 1 he leaves for the next field soon after that, which
    // would look like going for the drop.
    pass(1000);
    return world.hero.gameObject.gridX > 50;
  };
  // The drop lies 12 cells away and belongs to nobody. Map 1 has spawn places and map 2 has none,
  // and that makes the difference.
  expect([1, 2].map(goesFor)).toEqual([false, true]);
});

/**
 * The messages come in the order that the search needs: the lord must exist before it gets an
 * owner, and must belong to the hero when he is named as its killer.
 */
const slayLord = (): void => {
  world.enter(1, 50, 50);
  gd.player.uid = id(HERO);
  gd.arpgInst.setAutoFight(1);
  world.receive(MapModel, 3, monster(20, LORD, 53, 50, { canSearchCorpse: true }));
  world.receive(MapModel, 22, { lid: id(20), ownerId: id(HERO), name: '阿九' });
  world.receive(FightModel, 6, { lid: id(20), killerId: id(HERO) });
};

test('he searches the boss that he has slain before he fights others', () => {
  slayLord();
  world.receive(MapModel, 3, monster(21, BOAR, 47, 50));
  pass(1500);
  // The corpse is asked for once, with the same request that gathers herbs, and the boar 3 cells
  // away waits until it is gone.
  expect(world.requests(MapModel, 41)).toEqual([{ type: 1, targetId: id(20) }]);
  expect(world.requests(FightModel, 1)).toEqual([]);
  world.receive(MapModel, 8, id(20));
  pass(3000);
  expect(world.requests(FightModel, 1)[0]).toMatchObject({ targetId: id(21) });
});

test('nothing leads him away from a search that the server has yet to confirm', () => {
  slayLord();
  // Stops at the very moment when the request is out and no answer has come.
  while (world.requests(MapModel, 41).length === 0) pass(50);
  const { gridX, gridY } = world.hero.gameObject;
  const place = { x: gridX, y: gridY + 3, fromX: gridX, fromY: gridY + 3 };
  // Tempts him with a drop of his own 3 cells away. A step towards it would break off the search,
  // so his place has to stay the same.
  world.receive(MapModel, 15, { lid: id(900), itemId: 201, count: 1, ownerId: id(HERO), ...place });
  pass(800);
  expect([world.hero.gameObject.gridX, world.hero.gameObject.gridY]).toEqual([gridX, gridY]);
});

test('between two fights he digs up what is buried near his way', () => {
  const digs = (x: number, mapId = 1): number => {
    world.enter(mapId, 50, 50);
    gd.arpgInst.setAutoFight(1);
    world.receive(MapModel, 45, { mapId, x, y: 50 });
    pass(4000);
    return world.requests(MapModel, 47).length;
  };
  // 20 cells are too far out of his way, 5 are not.
  expect(digs(70)).toBe(0);
  // In a castle others would strike him meanwhile.
  gd.running.cfgId = 7;
  expect(digs(55, CASTLE)).toBe(0);
  // Duplicate 7 is still set here, as in the castle; the map alone has changed, and now he digs.
  expect(digs(55)).toBe(1);
});

test('who walks by hand where he should leave stays until he has stood still for a while', () => {
  world.enter(1, 50, 50);
  gd.arpgInst.setAutoFight(1);
  const leave = vi.fn();
  world.hero._entityAI?.thenLeave(leave);
  // Each tap leads one cell on and starts the wait anew, so 1500 ms after it he hasn't left yet.
  const steps = [0, 1, 2].map((step) => {
    world.tap(51 + step, 50);
    pass(1500);
    return leave.mock.calls.length;
  });
  // No further tap: four more seconds are enough, and he leaves once.
  pass(4000);
  expect([steps, leave.mock.calls.length]).toEqual([[0, 0, 0], 1]);
});

test.each([
  ['by himself', AutoFight.FIGHT],
  ['by hand', AutoFight.MANUAL],
])('he searches the boss that he has slain %s before he leaves', (_, mode) => {
  slayLord();
  // The mode is set after the kill, so the case by hand also shows that searching doesn't need the
  // automatic fight.
  gd.arpgInst.setAutoFight(mode);
  const leave = vi.fn();
  world.hero._entityAI?.thenLeave(leave);
  pass(3000);
  expect(world.requests(MapModel, 41)).toEqual([{ type: 1, targetId: id(20) }]);
  world.receive(MapModel, 43, { lid: id(20), typeStr: '搜索中', totalTime: 2, limitTime: 2 });
  pass(2000);
  // The search has been confirmed but not ended, and he must not leave in the middle of it.
  expect(leave).not.toHaveBeenCalled();
  world.receive(MapModel, 8, id(20));
  world.receive(MapModel, 42, 2);
  pass(1100);
  expect(leave).toHaveBeenCalledOnce();
});

test('the automatic fight goes on from map to map, and ends in town or before whom the hero was sent to', () => {
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  fightOnArrival(false);
  expect(gd.arpgInst.autoFightType).toBe(AutoFight.FIGHT);
  // NPC 29 lives on the map where the hero is now. Arriving where the one he was sent to stands
  // ends the fight.
  Object.assign(cm, { mapnpc: { 29: { mapid: gd.map.curMapId } } });
  gd.arpgInst.findNPCid = 29;
  fightOnArrival(false);
  expect(gd.arpgInst.autoFightType).toBe(AutoFight.MANUAL);
  // Undoes the reason before, so that the safe map alone can end the fight below.
  gd.arpgInst.findNPCid = 0;
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  // Read before the getter is replaced, since the replacement is built from the real row.
  const { config } = gd.map;
  vi.spyOn(gd.map, 'config', 'get').mockReturnValue({ ...config, safe: 1 });
  fightOnArrival(false);
  expect(gd.arpgInst.autoFightType).toBe(AutoFight.MANUAL);
});

test('who comes out of an arena fights on only if he did so before, or if a task has sent him to hunt', () => {
  // `before` is the mode outside the arena and `atEnd` the one in which he comes out.
  // `comesToHunt` is set only after he has entered, so that it is there for the way out.
  const comesOut = (before: number, comesToHunt = false, atEnd: number = AutoFight.FIGHT): number => {
    gd.arpgInst.setAutoFight(before);
    world.enter(ARENA, 50, 50);
    Object.assign(gd.questing, { comesToHunt });
    gd.arpgInst.setAutoFight(atEnd);
    world.enter(1, 50, 50);
    return gd.arpgInst.autoFightType;
  };
  world.enter(1, 50, 50);
  expect(comesOut(AutoFight.MANUAL, true)).toBe(AutoFight.FIGHT);
  // He fought inside, but that doesn't count: outside he was in manual mode, and no task sends
  // him.
  expect(comesOut(AutoFight.MANUAL)).toBe(AutoFight.MANUAL);
  expect(comesOut(AutoFight.FIGHT)).toBe(AutoFight.FIGHT);
  expect(comesOut(AutoFight.FIGHT, false, AutoFight.MANUAL), 'he has won in there').toBe(AutoFight.FIGHT);
  // With an exit the field resembles the arena, which has one too; the `cls` of 1 still tells them
  // apart.
  Object.assign(cm.map[1]!, { cls: 1, mapquit: 1 });
  expect(comesOut(AutoFight.FIGHT, false, AutoFight.MANUAL), 'late fields have an exit').toBe(
    AutoFight.FIGHT,
  );
});

test('who goes to a boss fights as soon as he is there, and only there', () => {
  const { arpgInst, map } = gd;
  const here = map.curMapId;
  arpgInst.setAutoFight(AutoFight.MANUAL);
  const arrive = (mapId: number): number => {
    map.curMapId = mapId;
    fightOnArrival(true);
    return arpgInst.autoFightType;
  };
  arpgInst.fightOn(here + 1);
  // The entries are evaluated from left to right: first the mode before he leaves, then the
  // arrival at the boss's map, then the return, which has to end the fight.
  expect([arpgInst.autoFightType, arrive(here + 1), arrive(here)]).toEqual([
    AutoFight.MANUAL,
    AutoFight.FIGHT,
    AutoFight.MANUAL,
  ]);
  // He is back on this map by now, so there is no arrival to wait for and the fight begins at
  // once.
  arpgInst.fightOn(here);
  expect(arpgInst.autoFightType).toBe(AutoFight.FIGHT);
});
