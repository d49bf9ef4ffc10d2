/*
 * Plays the sandbox as a player does, over a real connection, and checks both what the server
 * tells and what becomes of the world. Each test gets a fresh world and one connected player;
 * `player.send` makes requests, `order` sets the stage by control commands, and `hero()` reads or
 * changes state directly. The world's time is moved by `player.pass`, in milliseconds, so waits of
 * a minute belong to the rules under test. Many tests call `forget` before a step, so that `next`
 * and `all` don't find older messages.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { TaskState } from '#logic/states';
import { ActivityModel } from '#net/models/ActivityModel';
import { BagModel } from '#net/models/BagModel';
import { EquipModel } from '#net/models/EquipModel';
import { FightModel } from '#net/models/FightModel';
import { MapModel } from '#net/models/MapModel';
import { MoveModel } from '#net/models/MoveModel';
import { NpcModel } from '#net/models/NpcModel';
import { PromptModel } from '#net/models/PromptModel';
import { RoleModel } from '#net/models/RoleModel';
import { TaskModel } from '#net/models/TaskModel';
import { FightMode } from '#scene/relations';
import { NpcId } from '#ui/framework/NpcId';
import { content } from './content';
import { giveTask } from './features/tasks';
import type { Sandbox } from './startSandbox';
import { stillWorld, TestPlayer } from './TestPlayer';
import { obey } from './web/control';
import { Drop } from './world/Drop';
import type { Hero } from './world/Hero';
import { SEARCHED } from './world/labour';
import { Monster } from './world/Monster';
import { Npc } from './world/Npc';

let sandbox: Sandbox;
/**
 * Not a constant, since the test of a lost connection puts a second one in its place.
 */
let player: TestPlayer;

beforeEach(async () => {
  // Half-way rolls: nothing misses, nothing is critical, and chances below a half come off.
  sandbox = await stillWorld();
  player = await TestPlayer.connect(sandbox);
});

afterEach(() => sandbox.close());

/**
 * The first hero in the world. Tests with a second player rely on this being the one of `player`,
 * so he has to enter before bob does.
 */
const hero = (): Hero => [...sandbox.world.heroes][0]!;
const order = (what: string, detail: object = {}): void => obey(sandbox.world, { do: what, ...detail });

test('a new player makes a role and stands in town among its people', async () => {
  const uid = await player.enter();
  const place = await player.next(MapModel, 9);
  const view = await player.next(MapModel, 1);
  expect(place.lid).toEqual(uid);
  expect(view.players.map((one) => one?.lid)).toEqual([uid]);
  expect(view.npcs.length).toBeGreaterThan(2);
});

test('a hero walks where there is room, at his pace, and is put back otherwise', async () => {
  await player.enter();
  const { grid } = hero().place!;
  // With room to the east and none to the west, one cell serves both for a step that is refused
  // and for one that is taken.
  const [x, y] = cellWith((at, line) => grid.canStep(at, line, EAST) && !grid.canStep(at, line, WEST));
  order('go', { x, y });
  player.forget();
  player.send(MoveModel, 1, { x: x - 1, y, sequence: 0 });
  expect(await player.next(MapModel, 11)).toMatchObject({ x, y });
  player.send(MoveModel, 1, { x: x + 1, y, sequence: 1 });
  await player.pass(0);
  expect(hero()).toMatchObject({ x: x + 1, y });
  // Back and forth, faster than legs can carry.
  for (let i = 0; i < 30; i++) player.send(MoveModel, 1, { x: x + (i % 2), y, sequence: i + 2 });
  // After standing still a hero has 2000 ms that were late and 1200 ms ahead to spend, so 3200 ms
  // of steps pass before the first is refused. From then on only every other request is answered:
  // he no longer moves, and a step to the cell where he already stands is dropped without a word.
  // That is why far fewer than 30 are expected.
  expect((await player.all(MapModel, 11)).length).toBeGreaterThan(5);
});

test('a monster fights back, dies, teaches and leaves what is then picked up', async () => {
  await player.enter();
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  player.forget();
  order('spawn', { monster: 6003, range: 1 });
  await player.pass(100);
  const { lid, x, y } = (await player.all(MapModel, 3)).find(({ mid }) => mid === 6003)!;
  // Experience comes with the kill, so it ends the loop; 30 blows are the limit, lest a monster
  // that can't be beaten keeps the test going.
  for (let blow = 0; blow < 30 && hero().exp === 0; blow++) {
    player.send(FightModel, 1, { skillId: 10101, targetId: lid, x, y });
    await player.pass(1000);
  }
  expect((await player.all(FightModel, 6)).map((death) => `${death.lid} by ${death.killerId}`)).toEqual([
    `${lid} by ${hero().lid}`,
  ]);
  // Nothing else here hurts the hero, so the missing health shows that the monster has struck
  // back.
  expect(hero().hp).toBeLessThan(hero().maxHp);
  expect(hero().exp).toBe(content.tables.monster[6003]!.exp);

  const [drop] = await player.all(MapModel, 15);
  // The drop brings its own x and y, and without a map the hero stays on this one. He has to stand
  // there before he asks for it.
  order('go', drop);
  player.forget();
  player.send(MapModel, 31, { dropId: drop!.lid });
  const change = await player.next(BagModel, 3);
  // A change of the bag lists coins apart from items, and a drop may be either.
  const gained = [...change.coinList, ...change.itemList].map((item) => item?.itemId);
  expect(gained).toContain(drop!.itemId);
});

test('a great boss that is left alone is whole again when it was told', async () => {
  const BOSS = 270001;
  await player.enter();
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  player.forget();
  order('spawn', { monster: BOSS, range: 1 });
  await player.pass(100);
  const { lid, x, y } = (await player.all(MapModel, 3)).find(({ mid }) => mid === BOSS)!;
  player.send(FightModel, 1, { skillId: 10101, targetId: lid, x, y });
  await player.pass(500);
  const boss = hero().place!.find(Monster, lid)!;
  const struck = boss.hp;
  // With the only hero near it dead, the boss is left alone, and the time until it recovers begins
  // to count.
  order('die');
  await player.pass(2000);
  const { recoverLeftTime } = (await player.all(MapModel, 71)).at(-1)!;
  // In spite of its name the field holds a moment in the world's seconds, not a duration: the
  // present has to be taken off to get what is left.
  const left = recoverLeftTime - hero().world.seconds();
  // Stops two seconds short of the moment, where the wound must still be there; the three seconds
  // that follow end one second past it.
  await player.pass((left - 2) * 1000);
  expect([struck < boss.maxHp, boss.hp]).toEqual([true, struck]);
  await player.pass(3000);
  expect(boss.hp).toBe(boss.maxHp);
});

test('a boss keeps its wounds while whom it has slain can get up on the spot', async () => {
  await player.enter();
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  const boss = hero().place!.lairs.find((lair) => lair.isBoss)!.monster!;
  order('go', boss);
  player.send(FightModel, 1, { skillId: 10101, targetId: boss.lid, x: boss.x, y: boss.y });
  await player.pass(500);
  // Half of its health is taken directly, so that any healing would show at once.
  boss.lose(boss.maxHp / 2);
  const left = boss.hp;
  order('die');
  await player.pass(30_000);
  expect([hero().isDead, boss.hp]).toEqual([true, left]);
  // As long as he lies there he may get up and go on, which holds the boss back. Once he has left
  // the world nobody can, and it heals.
  hero().leave();
  await player.pass(60_000);
  expect(boss.hp).toBe(boss.maxHp);
});

test('a called boss that is struck from safe ground does not heal between the blows', async () => {
  await player.enter();
  order('level', { level: 11 });
  order('go', { map: 1002, x: 63, y: 105 });
  await player.arrive();
  player.send(NpcModel, 1, { bossRowId: 101 });
  await player.pass(100);
  const boss = hero()
    .place!.near(Monster, hero(), 16)
    .find((one) => one.isBoss);
  const health: number[] = [];
  for (let blow = 0; blow < 20; blow++) {
    player.send(FightModel, 1, { skillId: 10101, targetId: boss!.lid, x: boss!.x, y: boss!.y });
    await player.pass(1500);
    health.push(boss!.hp);
  }
  // The sorted copy runs from most to least, so it equals the list only if health has never risen.
  // Equal neighbours pass as well, which is why the next line asks for some harm.
  expect(health).toEqual(health.toSorted((a, b) => b - a));
  expect(health.at(-1)).toBeLessThan(boss!.maxHp);
});

test('the corpse of a boss can be searched once, by whoever has slain it', async () => {
  await player.enter();
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  const boss = hero().place!.lairs.find((lair) => lair.isBoss)!.monster!;
  order('go', boss);
  // Gives all answers to one search, with time enough for it to end. An empty list means that it
  // was refused or came to nothing.
  const search = async (): Promise<number[]> => {
    player.forget();
    player.send(MapModel, 41, { type: 1, targetId: boss.lid });
    await player.pass(3000);
    return player.all(MapModel, 42);
  };
  expect(await search()).toEqual([]);
  // Slays the boss in the hero's name without a long fight: its health goes first, then he deals a
  // blow of 1. Other tests do the same in this order.
  boss.lose(boss.hp);
  boss.feel(1, hero());
  await player.pass(5000);
  // An empty object is some other hero as far as a comparison goes, so the search must fail
  // although the corpse lies there.
  boss.remains!.heir = {} as Hero;
  expect(await search()).toEqual([]);
  boss.remains!.heir = hero();
  // The array is filled from left to right, so the place is read after the first search and before
  // the second: the corpse is gone as soon as it was searched.
  expect([await search(), boss.place, await search()]).toEqual([[SEARCHED], undefined, []]);
});

test('a monster steps aside when it and whom it fights would hide each other', async () => {
  await player.enter();
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  const boss = hero().place!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  order('go', boss);
  boss.feel(1, hero());
  await player.pass(3000);
  // A distance of 1 would also fit a boss straight above or below him. The difference in x rules
  // that out: it has to stand in a neighbouring column.
  expect([boss.distance(hero()), Math.abs(boss.x - hero().x)]).toEqual([1, 1]);
});

test('a stone stands where a boss has fallen, until it returns', async () => {
  await player.enter();
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  const place = hero().place!;
  const lair = place.lairs.find(({ isBoss }) => isBoss)!;
  // Counts anew at each call, as the stone comes and goes during the test.
  const stones = () =>
    [...place.things].filter((thing) => thing instanceof Npc && thing.row.npcId === NpcId.tomb);
  lair.monster!.lose(lair.monster!.hp);
  lair.monster!.feel(1, hero());
  expect([stones().length, lair.lives]).toEqual([1, false]);
  // Nothing that it leaves covers another's name.
  const drops = [...place.things].filter((thing) => thing instanceof Drop);
  // Written as text, because a set would take two arrays with the same numbers for different
  // spots. A single drop would prove nothing, hence the check that there are more.
  const spots = new Set(drops.map(({ x, y }) => `${x} ${y}`));
  expect([drops.length > 1, spots.size]).toEqual([true, drops.length]);
  // `returnsAt` is a moment on the world's clock, so the present is taken off; five seconds more
  // leave room for the return itself.
  await player.pass(lair.returnsAt - sandbox.world.clock.now + 5000);
  expect([stones().length, lair.lives]).toEqual([0, true]);
});

test('gear is worn by whom it suits and makes him stronger', async () => {
  await player.enter();
  const [sword, staff] = [11011, 12011];
  // Looks the piece up when it is called, for the bag has neither until they are given.
  const lidOf = (itemId: number) => hero().bag.find(null, itemId)!.lid;
  order('give', { item: sword });
  order('give', { item: staff });
  const wear = (itemId: number) =>
    player.send(EquipModel, 17, { type: 1, roleId: hero().lid, index: 1, lid: lidOf(itemId) });
  wear(staff);
  expect(await player.next(PromptModel, 2)).toBe('职业不符合！');
  // Read between the two tries: the refused staff must not count, and the sword is measured
  // against this.
  const before = hero().attributes[5]!;
  player.forget();
  wear(sword);
  expect((await player.next(EquipModel, 5)).equipChange[0]?.changeEquip?.itemId).toBe(sword);
  const told = (await player.next(RoleModel, 2)).attributes.find((one) => one?.key === 5);
  expect(told?.value).toBe(before + 6);
  // Ties the 6 above to the table: the sword's row names attribute 5 with 6. If the content
  // changes, this line tells that the number is to blame and not the wearing.
  expect(content.tables.item[sword]![ItemColumn.attributes]).toContain('5#6');
});

test('whoever is at full strength stays so in other clothes, and nobody heals by changing them', async () => {
  await player.enter();
  const one = hero();
  const armour = 5;
  const before = one.maxHp;
  one.bag.add(11052, 1);
  const piece = one.bag.find(null, 11052)!;
  // Goes around the request for wearing gear, so that `refresh` alone is tested: it works out the
  // new maximum and fits the health to it.
  one.worn.set(armour, piece);
  one.refresh();
  expect([one.hp, one.maxHp > before]).toEqual([one.maxHp, true]);
  one.hp = Math.round(one.maxHp / 2);
  // Takes the piece off at even numbers and puts it on at odd ones, so after nine changes it is
  // off. If each change healed a little, it would add up.
  for (let change = 0; change < 9; change++) {
    if (change % 2) one.worn.set(armour, piece);
    else one.worn.delete(armour);
    one.refresh();
  }
  // Health is rounded to whole points at each change, so the share may stray from a half by less
  // than 0.05.
  expect(one.hp / one.maxHp).toBeCloseTo(0.5, 1);
});

test('an attribute that a hero has lost is told as nothing', async () => {
  await player.enter();
  const TREASURE = 161;
  // Set by hand, with nothing that grants it, so `refresh` finds no source for it and drops it.
  // The key must still be told with 0: if it were left out, `find` would give undefined here.
  hero().attributes[TREASURE] = 300;
  hero().refresh();
  hero().tellChanges();
  const { attributes } = (await player.all(RoleModel, 2)).at(-1)!;
  expect(attributes.find((one) => one?.key === TREASURE)?.value).toBe(0);
});

test('a hand slot that has run out of potions takes the next ones', async () => {
  await player.enter();
  const { bag } = hero();
  const [pill, slot] = [103, 10_003];
  order('give', { item: pill });
  player.send(BagModel, 33, { lid: bag.find(null, pill)!.lid, gridIndex: slot });
  // The pill must have reached its slot before it is taken away, or there would be nothing left to
  // move.
  await player.pass(0);
  bag.take(pill, 1);
  order('give', { item: pill, count: 2 });
  // The stack of two goes where the last pill was, not into an ordinary cell of the bag.
  expect(bag.find(null, pill)).toMatchObject({ gridIndex: slot, count: 2 });
});

test('gear tells which monster left it, also after it was thrown away, and counts as found only once', async () => {
  await player.enter();
  order('level', { level: 60 });
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  const boss = hero().place!.lairs.find((lair) => lair.isBoss)!.monster!;
  order('go', boss);
  boss.lose(boss.hp);
  boss.feel(1, hero());
  const drop = [...hero().place!.things].find((thing) => thing instanceof Drop && thing.piece) as Drop;
  order('go', drop);
  player.send(MapModel, 31, { dropId: drop.lid });
  await player.pass(100);
  const { lid } = drop.piece!;
  // The first three parameters of its origin: the map, the monster and who found it. It is
  // undefined when the piece is not in the bag.
  const origin = () => hero().bag.find(lid)?.fromBean?.params.slice(0, 3);
  expect(origin()).toEqual([hero().place!.row.name, boss.name, hero().name]);
  const isFound = expect.objectContaining({ cfgId: 408001, personalRewardCount: 1 });
  expect((await player.all(ActivityModel, 301)).at(-1)).toContainEqual(isFound);

  player.send(MapModel, 46, { lid, count: 1 });
  await player.pass(100);
  expect(origin()).toBeUndefined();
  // Lids are objects and need `equals`. The drop on the ground has a lid of its own, by which it
  // is picked up, while the piece inside keeps its old one.
  const thrown = [...hero().place!.things].find(
    (thing) => thing instanceof Drop && thing.piece?.lid.equals(lid),
  );
  const bob = await TestPlayer.connect(sandbox);
  await bob.enter('bob');
  const taker = [...sandbox.world.heroes].find((one) => one.client && one !== hero())!;
  obey(sandbox.world, { do: 'go', hero: taker.name, map: 1002, x: thrown!.x, y: thrown!.y });
  await bob.arrive();
  bob.send(MapModel, 31, { dropId: thrown!.lid });
  await bob.pass(100);
  // The piece still names the boss, though bob took it from the ground.
  expect(taker.bag.find(lid)?.fromBean?.params[1]).toBe(boss.name);
  // Each message holds a list, so they are joined before the search. No entry may count the piece
  // as his find.
  expect((await bob.all(ActivityModel, 301)).flat()).not.toContainEqual(isFound);
});

test('a task is taken, reached and handed in by word of mouth', async () => {
  await player.enter();
  const first = (await player.next(TaskModel, 3)).mainTaskData!;
  expect(first.state).toBe(TaskState.NotAccepted);
  const { id: taskId, fnpc, tnpc, next } = content.tables.task[first.taskId]!;
  // Stands him one cell below somebody, within reach of a talk. No map is given, so it works only
  // for people of the map where he is.
  const meet = (npcId: number) => {
    const { x, y } = content.tables.mapnpc[npcId]!;
    order('go', { x, y: y + 1 });
  };
  player.send(TaskModel, 8, { taskId });
  expect(await player.next(PromptModel, 2)).toBe('离得太远了');
  meet(fnpc);
  player.send(TaskModel, 8, { taskId });
  expect((await player.next(TaskModel, 1))?.state).toBe(TaskState.Accepted);
  // Coming near is enough here: the state changes without a request.
  meet(tnpc);
  expect((await player.next(TaskModel, 1))?.state).toBe(TaskState.Finish);
  player.send(TaskModel, 2, { taskId, multiple: 1 });
  expect((await player.next(TaskModel, 1))?.taskId).toBe(next);
  expect(hero().level).toBe(2);
});

test('whoever listens to somebody of the story stands on safe ground, wherever he comes from', () => {
  const [STORY, EARSHOT] = [1, 3];
  const tasks = Object.values(content.tables.task).filter(({ type }) => type === STORY);
  // Tasks may lack one of the two, and an id of 0 is left out. The set keeps those who speak in
  // several tasks from being looked at again.
  const speakers = new Set(tasks.flatMap(({ fnpc, tnpc }) => [fnpc, tnpc]).filter(Boolean));
  const exposed = [...speakers].filter((npcId) => {
    const { mapid, x, y } = content.tables.mapnpc[npcId]!;
    const place = sandbox.world.places.get(mapid)!;
    // Four cells, three steps off along the row and the column. For somebody at 10, 20 these are
    // 7, 20 and 10, 17, then 13, 20 and 10, 23.
    const around = [-EARSHOT, EARSHOT].flatMap((by) => [[x + by, y] as const, [x, y + by] as const]);
    // A cell where nobody can stand does no harm, so only free ones have to be safe.
    return around.some((cell) => place.isFree(...cell) && !place.isSafe(...cell));
  });
  expect(exposed).toEqual([]);
});

test('whoever wanted something for a task leaves the hero what he can use himself', async () => {
  await player.enter();
  const [LANTERN, WICKS] = [14, 9003];
  const { fnpc, tnpc } = content.tables.task[LANTERN]!;
  const meet = async (npcId: number) => {
    const { mapid: map, x, y } = content.tables.mapnpc[npcId]!;
    order('go', { map, x, y: y + 1 });
    await player.arrive();
  };
  // Hands him the task directly, without playing through those before it.
  giveTask(hero(), LANTERN);
  order('level', { level: 18 });
  // These 14 are a count and have nothing to do with the task's number, which happens to be the
  // same.
  hero().gain(WICKS, 14);
  await meet(fnpc);
  player.send(TaskModel, 8, { taskId: LANTERN });
  await player.pass(100);
  await meet(tnpc);
  player.send(TaskModel, 2, { taskId: LANTERN, multiple: 1 });
  await player.pass(100);
  // The task takes six of them, and the other eight stay his.
  expect(hero().bag.count(WICKS)).toBe(14 - 6);
});

test('what a task has given for its sake is not thrown away before it was used', async () => {
  await player.enter();
  const [TASK, CHARM] = [4, 303];
  const { x, y } = content.tables.mapnpc[content.tables.task[TASK]!.fnpc]!;
  giveTask(hero(), TASK);
  order('level', { level: 5 });
  order('go', { x, y: y + 1 });
  player.send(TaskModel, 8, { taskId: TASK });
  await player.pass(100);
  const throwAway = async () => {
    const { lid } = [...hero().bag.items.values()].find(({ itemId }) => itemId === CHARM)!;
    player.send(MapModel, 46, { lid, count: 1 });
    await player.pass(100);
    return hero().bag.count(CHARM);
  };
  // Accepting the task has put one charm into the bag, and the request to throw it away leaves it
  // there.
  expect(await throwAway()).toBe(1);
  hero().gain(CHARM, 1);
  // With a second one he has two, and throwing one away succeeds: what is held back is the one
  // that the task needs, not every charm.
  expect(await throwAway()).toBe(1);
});

test('after a lost connection the hero stands where he stood, and hears the last of what has happened', async () => {
  const uid = await player.enter();
  player.forget();
  order('go', { map: 1002, x: 58, y: 100 });
  await player.arrive();
  const { x, y } = await player.next(MapModel, 9);
  await player.leave();
  // Told while nobody listens. One text comes twice, and must be heard at its later place: of the
  // five, the last three are repeated in order.
  for (const text of ['一', '二', '三', '四', '二']) hero().inform(text);
  // No time passes in between, so the hero still waits where he was left, and the same uid gets
  // him back.
  player = await TestPlayer.connect(sandbox);
  expect(await player.enter()).toEqual(uid);
  expect(await player.next(MapModel, 9)).toEqual({ lid: uid, x, y });
  expect(hero().place?.id).toBe(1002);
  expect((await player.all(PromptModel, 1)).slice(-3)).toEqual(['三', '四', '二']);
});

test('nobody is struck who has just come or got up, or whose connection is lost: whoever tries then hears why', async () => {
  await player.enter('ann');
  const bob = await TestPlayer.connect(sandbox);
  const targetId = await bob.enter('bob');
  for (const one of sandbox.world.heroes) one.headFor(sandbox.world.places.get(1002)!, 30, 60);
  await Promise.all([player.arrive(), bob.arrive()]);
  // Lets him strike other players, so that what spares bob is his protection and not the mode.
  hero().fightMode = FightMode.ALL;
  const struck = sandbox.world.find(targetId)!;
  const { x, y } = struck;
  const strike = async (): Promise<number> => {
    player.send(FightModel, 1, { skillId: 10101, targetId, x, y });
    await player.pass(1500);
    return struck.hp;
  };
  expect(await strike()).toBe(struck.maxHp);
  await player.pass(2000);
  struck.revive(1);
  expect(await strike()).toBe(struck.maxHp);
  // With the 1500 ms of the strike before, 3500 ms have gone by since he got up, and his
  // protection is over.
  await player.pass(2000);
  const left = await strike();
  expect(left).toBeLessThan(struck.maxHp);
  await bob.leave();
  expect([await strike(), await strike()]).toEqual([left, left]);
  await player.pass(15_000);
  expect(struck.hp).toBe(left);
  // Two strikes were refused after the connection was lost, but the reason is told once.
  expect((await player.all(PromptModel, 2)).filter((text) => text.includes('掉线了'))).toHaveLength(1);
});

/**
 * Two of the eight directions, numbered 0 to 7 as the grid takes them; opposite ones are 4 apart.
 */
const EAST = 2;
const WEST = 6;

/** A cell of the hero's map that fits. */
function cellWith(fits: (x: number, y: number) => boolean): [x: number, y: number] {
  const { columns, rows } = hero().place!.grid;
  // Goes row by row from the top and takes the first that fits, so the same map gives the same
  // cell each time.
  for (let y = 0; y < rows; y++) for (let x = 0; x < columns; x++) if (fits(x, y)) return [x, y];
  throw new Error('no cell fits');
}
