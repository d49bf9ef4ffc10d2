/*
 * Checks how players form teams, go to fights together and divide experience, tasks and bosses.
 * Each test starts with a fresh world and two connected players. Requests are sent as a client
 * sends them and checked by the messages that come back; where the way to a situation doesn't
 * matter, a test changes heroes and monsters on the server directly. `pass` and `arrive` give the
 * world time to handle a request before its state is read.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { TaskState } from '#logic/states';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { GroupModel } from '#net/models/GroupModel';
import { PromptModel } from '#net/models/PromptModel';
import { RoleModel } from '#net/models/RoleModel';
import type { Long } from '#platform/Long';
import { FightMode } from '#scene/relations';
import { content } from '../../content';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { Instance } from '../../world/Instance';
import { Monster } from '../../world/Monster';
import { reward } from '../../world/reward';
import { Team } from '../../world/Team';
import { useItem } from '../../world/useItem';
import { Walker } from '../../world/Walker';
import { entriesOf } from '../instances/entries';
import { findTask, giveTask } from '../tasks';

const [YES, NO] = [1, 2];
/** It wants a boss brought down. */
const BOAR_KING = 45005;
/** The same in the story. */
const STORY_OF_BOSS = 9;
const [SNOW, HORN] = [1005, 8276];
const SWORDS = 2501;
let sandbox: Sandbox;
let ann: TestPlayer;
let bob: TestPlayer;
let annId: Long;
let bobId: Long;

beforeEach(async () => {
  sandbox = await stillWorld();
  [ann, bob] = [await TestPlayer.connect(sandbox), await TestPlayer.connect(sandbox)];
  annId = await ann.enter('ann');
  bobId = await bob.enter('bob');
  // Clears what entering the world has sent, so that the tests read only what they cause.
  for (const player of [ann, bob]) player.forget();
});
afterEach(() => sandbox.close());

/**
 * This is the server's own object, so a change to it takes effect in the world at once.
 */
const hero = (lid: Long): Hero => sandbox.world.find(lid)!;
/** Who is in a player's team, as he was told last; the captain is marked. */
async function team(player: TestPlayer): Promise<string[]> {
  const { groupBean, playerBeans } = (await player.all(GroupModel, 2)).at(-1)!;
  return playerBeans.map((one) => {
    const { playerName } = one!.basicPlayerBean;
    return playerName === groupBean?.captainName ? `${playerName}*` : playerName;
  });
}

test('two players team up by invitation, and the captain hands over by leaving', async () => {
  ann.send(GroupModel, 14, { uid: bobId });
  expect(await ann.next(PromptModel, 2)).toBe('你还没有队伍');
  ann.send(GroupModel, 4, {});
  // A refusal doesn't bar the way: the captain can invite again, and the second answer lets bob
  // in.
  for (const answer of [NO, YES]) {
    ann.send(GroupModel, 14, { uid: bobId });
    const [invitation] = await bob.next(GroupModel, 11);
    bob.send(GroupModel, 15, { answer, groupId: invitation!.groupId });
  }
  expect(await team(bob)).toEqual(['试剑ann*', '试剑bob']);
  expect(hero(annId).bean().groupId).toEqual(hero(bobId).bean().groupId);
  // An answer counts once.
  bob.send(GroupModel, 15, { answer: YES, groupId: hero(annId).team!.id });
  expect(await bob.next(PromptModel, 2)).toBe('邀请已失效');

  // Bob has joined but doesn't lead, so he is refused although ann is in his team.
  bob.send(GroupModel, 9, { uid: annId });
  expect(await bob.next(PromptModel, 2)).toBe('只有队长可以这么做');
  ann.send(GroupModel, 8, {});
  expect(await team(ann)).toEqual([]);
  expect(await team(bob)).toEqual(['试剑bob*']);
});

test('who asks to join waits for the captain, unless he takes everybody', async () => {
  ann.send(GroupModel, 4, {});
  // Lets the server handle the message first; until then the hero has no team to read.
  await ann.pass(0);
  const groupId = hero(annId).team!.id;
  bob.send(GroupModel, 10, { groupId });
  expect((await ann.next(GroupModel, 5)).map((one) => one?.rid)).toEqual([bobId]);
  ann.send(GroupModel, 7, { answer: NO, uid: bobId });
  await ann.pass(0);
  expect(hero(bobId).team).toBeUndefined();

  // With this setting on, the captain isn't asked: bob gets into the team without another answer
  // from ann.
  ann.send(RoleModel, 23, { key: 1173, state: true, state1: false, value: 1, value2: -1 });
  await ann.pass(0);
  bob.send(GroupModel, 10, { groupId });
  expect(await team(bob)).toEqual(['试剑ann*', '试剑bob']);
  ann.send(GroupModel, 6, { groupId });
  expect(await team(ann)).toEqual([]);
  expect(await team(bob)).toEqual([]);
});

test('whoever leads nobody but himself goes with others, however they ask each other', async () => {
  const carl = await TestPlayer.connect(sandbox);
  const carlId = await carl.enter('carl');
  // Each of them now leads a team of one, which doesn't stop bob from joining ann's below.
  for (const player of [ann, bob, carl]) player.send(GroupModel, 4, {});
  ann.send(GroupModel, 14, { uid: bobId });
  const [invitation] = await bob.next(GroupModel, 11);
  bob.send(GroupModel, 15, { answer: YES, groupId: invitation!.groupId });
  expect(await team(bob)).toEqual(['试剑ann*', '试剑bob']);
  // They have company: it is he who comes along.
  carl.send(GroupModel, 14, { uid: bobId });
  await ann.pass(0);
  // Ann answers as if carl had asked to join: his invitation to a member has become a request to
  // the captain.
  ann.send(GroupModel, 7, { answer: YES, uid: carlId });
  expect(await team(carl)).toEqual(['试剑ann*', '试剑bob', '试剑carl']);
  bob.send(GroupModel, 14, { uid: carlId });
  expect(await bob.next(PromptModel, 2)).toBe('试剑carl已经有队伍了');
  const dora = await TestPlayer.connect(sandbox);
  const doraId = await dora.enter('dora');
  dora.send(GroupModel, 4, {});
  await dora.pass(0);
  dora.forget();
  // Ann leads three and dora only herself, so the request is turned round and dora gets an
  // invitation.
  ann.send(GroupModel, 10, { groupId: hero(doraId).team!.id });
  expect(await dora.next(GroupModel, 11)).toMatchObject([{ playerName: '试剑ann' }]);
});

test('people who play by themselves agree, come along, and keep a team no longer than they play', async () => {
  const walker = new Walker(sandbox.world, 20);
  ann.send(GroupModel, 4, {});
  ann.send(GroupModel, 14, { uid: walker.lid });
  // Nobody answers for the Walker; he agrees by himself within this time.
  await ann.pass(5000);
  expect(await team(ann)).toEqual(['试剑ann*', walker.name]);
  hero(annId).headFor(sandbox.world.places.get(1002)!, 58, 100);
  await ann.arrive();
  // Ann is there already; this gives the Walker time to follow her.
  await ann.pass(20_000);
  expect(walker.place).toBe(hero(annId).place);
  expect((await ann.all(GroupModel, 16)).at(-1)).toHaveLength(2);
  walker.leave();
  expect(await team(ann)).toEqual(['试剑ann*']);
});

test('a horn is kept when nobody may come, and says why', async () => {
  const caller = hero(annId);
  caller.headFor(sandbox.world.places.get(SNOW)!, 63, 57);
  await ann.arrive();
  const mate = new Walker(sandbox.world, 5);
  new Team(caller).take(mate);
  caller.bag.add(HORN, 1);
  // Returns how many horns are left: 1 when it was kept, 0 when it was used up. It comes first in
  // each array below, so what stands beside it is read after the use.
  const blow = async (): Promise<number> => {
    useItem(caller, caller.bag.find(undefined, HORN)!, 1, 0);
    await ann.pass(6000);
    return caller.bag.count(HORN);
  };
  // The Walker starts at level 5, below the 20 that this map asks for.
  expect([await blow(), (await ann.all(PromptModel, 2)).at(-1)]).toEqual([1, `${mate.name}来不了：20级开放`]);
  mate.level = 20;
  expect([await blow(), mate.place]).toEqual([0, caller.place]);
  // He leaves first, so that bob alone can be the reason for the next refusal.
  mate.leave();
  caller.team!.take(hero(bobId));
  caller.bag.add(HORN, 1);
  expect([await blow(), (await ann.all(PromptModel, 2)).at(-1)]).toEqual([1, '试剑bob来不了：20级开放']);
});

test('whoever goes to a fight for teams calls his mates, and reads who may not come', async () => {
  const [captain, mate] = [hero(annId), hero(bobId)];
  captain.level = 60;
  new Team(captain).take(mate);
  ann.forget();
  ann.send(DuplicateModel, 2, { duplicateId: SWORDS });
  // A mate whose level is too low doesn't keep the captain out, which is why he has to go back
  // before the next try.
  expect((await ann.all(PromptModel, 1)).at(-1)).toMatch('试剑bob来不了');
  mate.level = 60;
  captain.goBack();
  await ann.arrive();
  ann.send(DuplicateModel, 2, { duplicateId: SWORDS });
  expect(await bob.next(DuplicateModel, 30)).toBe(SWORDS);
  // Whose connection is lost just then is asked when he is back.
  await ann.arrive();
  captain.goBack();
  await ann.arrive();
  await bob.leave();
  ann.send(DuplicateModel, 2, { duplicateId: SWORDS });
  await ann.arrive();
  const again = await TestPlayer.connect(sandbox);
  await again.enter('bob');
  expect(await again.next(DuplicateModel, 30)).toBe(SWORDS);
});

test('who has fallen comes back to the fight that he has paid for; who agrees when it is over is not sent alone', async () => {
  const [captain, mate] = [hero(annId), hero(bobId)];
  const carl = await TestPlayer.connect(sandbox);
  const late = hero(await carl.enter('carl'));
  const team = new Team(captain);
  for (const one of [mate, late]) team.take(one);
  for (const one of team.members) one.level = 60;
  const row = content.tables.duplicate[SWORDS]!;
  const go = async (player: TestPlayer): Promise<void> => {
    player.send(DuplicateModel, 2, { duplicateId: SWORDS });
    await player.arrive();
  };
  await go(ann);
  // Set before he enters, so that the test can tell the mode of the fight from his own, which he
  // gets back outside.
  mate.fightMode = FightMode.ALL;
  for (let times = 0; times < 2; times++) {
    await go(bob);
    // The count stays at 1 in both rounds, so coming back costs no second entry.
    expect([mate.place, entriesOf(mate, row)]).toEqual([captain.place, 1]);
    // Among his own he strikes nobody.
    expect(mate.fightMode).toBe(FightMode.PEACE);
    mate.goBack();
    await bob.arrive();
    expect(mate.fightMode).toBe(FightMode.ALL);
    expect((await bob.all(PromptModel, 1)).at(-1)).toContain('不另算次数');
  }
  // Who lies there when the others win gets up.
  await go(bob);
  mate.lose(mate.hp);
  (captain.place as Instance).finish([captain, mate]);
  expect(mate.isDead).toBe(false);
  carl.send(DuplicateModel, 2, { duplicateId: SWORDS });
  expect(await carl.next(PromptModel, 2)).toContain('已经打完');
  // The refusal costs nothing; the next request takes him in and counts as his first.
  expect(entriesOf(late, row)).toBe(0);
  await go(carl);
  expect(entriesOf(late, row)).toBe(1);
});

test('whose page still loads belongs to the fight: mates find him there, and he has won with them', async () => {
  const [captain, mate] = [hero(annId), hero(bobId)];
  new Team(captain).take(mate);
  const row = content.tables.duplicate[SWORDS]!;
  for (const one of [captain, mate]) one.level = 60;
  for (const player of [ann, bob]) player.send(DuplicateModel, 2, { duplicateId: SWORDS });
  await ann.pass(0);
  // Neither has arrived yet, so this reads `spot`, which already names the place that a hero is on
  // his way to.
  const fight = captain.spot!.place as Instance;
  expect(mate.spot!.place).toBe(fight);
  await ann.arrive();
  // Bob is still loading, yet `guests` includes him: he is told of the victory once he arrives.
  fight.finish(fight.guests());
  await bob.arrive();
  expect(await bob.next(DuplicateModel, 9)).toMatchObject({ success: 1, rewards: expect.any(Array) });
  expect([captain, mate].map((one) => entriesOf(one, row))).toEqual([1, 1]);
});

test('a team learns from what one of them fells nearby', async () => {
  ann.send(GroupModel, 4, {});
  await ann.pass(0);
  const [killer, mate] = [hero(annId), hero(bobId)];
  const prey = new Monster(6101, { x: killer.x, y: killer.y, range: 0 });
  killer.place!.add(prey, killer.x, killer.y);
  const learnt = (): number[] => {
    // Level and experience are set back each time, so that the runs can be compared and nothing is
    // left over from the one before.
    for (const one of [killer, mate]) Object.assign(one, { level: prey.level, exp: 0 });
    reward(killer, prey);
    return [killer.exp, mate.exp];
  };
  const [all = 0, none] = learnt();
  killer.team!.take(mate);
  // The killer keeps the whole amount and the mate gets half of it on top, rounded up: 101 would
  // give him 51.
  expect([none, learnt()]).toEqual([0, [all, Math.ceil(all / 2)]]);
  // At this distance the mate learns nothing, and the killer's part stays the same.
  mate.x += 30;
  expect(learnt()).toEqual([all, 0]);
});

test('a kill counts for the tasks of all who have fought for it', () => {
  const [first, last] = [hero(annId), hero(bobId)];
  const prey = new Monster(6101, { x: first.x, y: first.y, range: 0 });
  first.place!.add(prey, first.x, first.y);
  const tasks = [first, last].map((one) => {
    giveTask(one, BOAR_KING);
    return findTask(one, BOAR_KING)!;
  });
  prey.feel(1, first);
  // The health goes first, then `feel` reports the blow, so the last blow is felt by a monster
  // that is already dead.
  prey.lose(prey.hp);
  prey.feel(1, last);
  expect(tasks.map(({ state }) => state)).toEqual([TaskState.Finish, TaskState.Finish]);
});

test('a boss belongs to who struck it first, until he falls', async () => {
  const [first, next] = [hero(annId), hero(bobId)];
  const prey = new Monster(6101, { x: first.x, y: first.y, range: 0 });
  first.place!.add(prey, first.x, first.y);
  for (const one of [first, next]) prey.feel(1, one);
  await ann.pass(500);
  expect(prey.owner).toBe(first);
  first.lose(first.hp);
  // Tells him that the boss dealt the blow; half a second later the boss belongs to the other.
  first.feel(1, prey);
  await ann.pass(500);
  expect(prey.owner).toBe(next);
  // Who plays by himself has hit another one by the way.
  const other = new Monster(6101, { x: next.x, y: next.y, range: 0 });
  next.place!.add(other, next.x, next.y);
  // The Walker strikes first and still gets no claim, as a player strikes too.
  for (const one of [new Walker(sandbox.world, 20), next]) other.feel(1, one);
  expect(other.owner).toBe(next);
});

test('whom a boss leaves nothing any more today takes it from nobody', () => {
  const [tired, fresh] = [hero(annId), hero(bobId)];
  const bosses = Array.from({ length: 20 }, () => {
    const boss = new Monster(6101, { x: tired.x, y: tired.y, range: 0 });
    tired.place!.add(boss, tired.x, tired.y);
    return boss;
  });
  // Nineteen are left to be rewarded. After them the twentieth passes over tired, who strikes it
  // first and last, in favour of fresh.
  const last = bosses.pop()!;
  for (const boss of bosses) reward(tired, boss);
  for (const one of [tired, fresh, tired]) last.feel(1, one);
  expect(last.owner).toBe(fresh);
});

test('whom the story sends to a boss finds it there, though another one has just felled it', async () => {
  const [late, early] = [hero(annId), hero(bobId)];
  const lair = sandbox.world.places.get(1002)!.lairs.find(({ isBoss }) => isBoss)!;
  for (const one of [late, early]) one.headFor(lair.place, lair.home.x, lair.home.y + 2);
  await Promise.all([ann.arrive(), bob.arrive()]);
  lair.monster!.lose(lair.monster!.hp);
  lair.monster!.feel(1, early);
  await ann.pass(5000);
  const comes = (one: Hero): boolean => {
    // A step near the lair is what brings the boss back, if this hero's story asks for it.
    happened('stepped', one);
    return lair.lives;
  };
  giveTask(late, STORY_OF_BOSS);
  findTask(late, STORY_OF_BOSS)!.state = TaskState.Accepted;
  // The order matters: early is asked while the boss is gone; once it has come for late, it would
  // be there for both.
  expect([lair.monsterId, comes(early), comes(late)]).toEqual([6101, false, true]);
});
