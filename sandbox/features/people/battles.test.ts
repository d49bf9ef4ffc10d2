/*
 * Plays battles through a sandbox server and checks who wins, who may strike whom, and what each
 * side is paid. Before each test the shared sandbox, ann and hero are set anew, with the clock at
 * noon of the next day. Requests go out through a TestPlayer, while the outcome is read both from
 * the messages that come back and from the Hero, Guild and place objects in the world. Most steps
 * therefore keep one order: send or obey, wait for the arrival, let some time pass, then look.
 * Hours of the calendar are reached by skipping the clock, and a short pass afterwards lets the
 * world act on the new hour.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ChatModel } from '#net/models/ChatModel';
import { CrossunionoccupyModel } from '#net/models/CrossunionoccupyModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { PeopleList } from '#net/models/FriendModel';
import { EmailModel } from '#net/models/EmailModel';
import { FightModel } from '#net/models/FightModel';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { GradbossModel } from '#net/models/GradbossModel';
import { entries, fields, numberAt, numbers } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { PromptModel } from '#net/models/PromptModel';
import { PvpShabakeModel } from '#net/models/PvpShabakeModel';
import { RankModel } from '#net/models/RankModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { ShobakModel, Siege } from '#net/models/ShobakModel';
import { UnionModel } from '#net/models/UnionModel';
import { FightMode } from '#scene/relations';
import { content } from '../../content';
import { blankRequest } from '../../server/blank';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { obey } from '../../web/control';
import { nextRun } from '../../world/calendar';
import { Drop } from '../../world/Drop';
import { Battlefield } from '../../world/Battlefield';
import { Companion } from '../../world/Companion';
import { Guild } from '../../world/Guild';
import type { Hero } from '../../world/Hero';
import { loot } from '../../world/loot';
import { spawn } from '../../world/Lair';
import { Monster } from '../../world/Monster';
import { mayStrike } from '../../world/relations';
import { Team } from '../../world/Team';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { findTask } from '../tasks';
import { peopleOn } from './friends';
import { joinedCastle, ownCastle } from './spoils';
import { isSquareOpen } from './windfalls';

/**
 * The item id of money in a bag; mails use the same id in front of the amount, as in 2#1300.
 */
const MONEY = 2;
/**
 * The id of a task whose count must have grown for both heroes after a fight between players.
 */
const FELL_THREE = 2521;
/**
 * These three belong together: hero is the world's own object for the player whose requests ann
 * sends. A test may change hero directly, but only ann sees the messages that follow.
 */
let sandbox: Sandbox;
let ann: TestPlayer;
let hero: Hero;

// The clock is set before ann enters, so that her entry already happens at the quiet hour and no
// battle greets her.
beforeEach(async () => {
  sandbox = await stillWorld();
  // Noon of the next day, whatever the hour is: no battle goes on.
  goOnAt(36);
  ann = await TestPlayer.connect(sandbox);
  hero = sandbox.world.find(await ann.enter('ann'))!;
  obey(sandbox.world, { do: 'level', level: 60 });
});
// Spies in the tests sit on the hero or the world of this sandbox, and the next test gets others,
// so they aren't restored by hand.
afterEach(() => sandbox.close());

/** Everything around falls to a hero. */
function slay(by: Hero): void {
  // The hero must stand in a place already, so callers wait for the arrival first. Only Monster
  // objects are found, which includes the shadows of the arena but not other heroes.
  for (const monster of by.place!.near(Monster, by, 99)) {
    // The loss itself names no striker. The blow of 1 that follows does, and it meets a monster
    // whose hp are already spent, so the fall is put down to this hero. The tests use this pair,
    // in this order, wherever somebody has to be felled.
    monster.lose(monster.hp);
    monster.feel(1, by);
  }
}

/** Others fight for the castle, too: they can't do him any harm. */
const harden = (one: Hero): void => void vi.spyOn(one, 'lose').mockReturnValue();

/** Turns the calendar to an hour of the day, or of the next one when that is over. */
function goOnAt(hour: number): void {
  // The difference to the wanted hour is counted in days. At 15:00, hour 36 gives 21 / 24 = 0.875
  // of a day, noon tomorrow. At 22:00, hour 20.5 gives -1.5 / 24 = -0.0625, and one day more makes
  // 0.9375, which is 20:30 tomorrow. One day is enough to add, as no hour from 0 on lies a full
  // day back.
  const { world } = sandbox;
  const days = (world.midnight + hour * 3_600_000 - world.timeAt()) / 86_400_000;
  world.skip(days < 0 ? days + 1 : days);
}

test('whose guild breaks the gate holds the castle, and its leader shares out once what that brings', async () => {
  // At whatever hour the test runs, the siege is yet to begin.
  goOnAt(36);
  // The skip only moves the clock; this short time lets the world act on the new hour before bob
  // comes.
  await ann.pass(200);
  ann.forget();
  const bob = await TestPlayer.connect(sandbox);
  const other = sandbox.world.find(await bob.enter('bob'))!;
  new Guild('听雨楼', hero);
  // The siege may be running when the test does.
  for (const hour of [22, 20.5]) {
    await ann.pass(200);
    // The first round goes on to 22:00, when the siege is over. 20:30 has then passed too, so the
    // second round lands in the siege of the following day, 22.5 hours later, and sees it from a
    // known state.
    goOnAt(hour);
  }
  await ann.pass(200);
  // 1026 is also the id of the place where the siege is fought, as the next test checks.
  ann.send(DuplicateModel, 2, { duplicateId: 1026 });
  await ann.arrive();
  await ann.pass(200);
  slay(hero);
  // The two messages are taken in the order they came: the first was sent while nobody held the
  // castle, the second after the gate fell.
  expect((await bob.next(ShobakModel, 9)).unionName).toBe('');
  expect((await bob.next(ShobakModel, 9)).unionName).toBe('听雨楼');
  // Bob, who can't go there yet, hears only how it ends.
  const [ofAnn, ofBob] = [await ann.all(ChatModel, 8), await bob.all(ChatModel, 8)];
  // Only the second and third part of each news line are compared. Ann has one line more than bob,
  // the one that names 21:00.
  expect(ofAnn.map((parts) => parts.slice(1, 3))).toEqual([
    ['王城争霸', '21:00'],
    ['听雨楼', '王城'],
  ]);
  expect(ofBob.map((parts) => parts.slice(1, 3))).toEqual([['听雨楼', '王城']]);
  // In town he stands in stone, for everybody to see.
  expect((await bob.all(MapModel, 74)).at(-1)).toEqual([{ mapNpcId: 1, name: `城主·${hero.name}` }]);
  // He needn't ask what there is to share out.
  expect((await ann.all(ShobakModel, 18)).map(({ type }) => type)).toEqual([Siege.OWN]);

  // The same request is sent by bob, who is refused, and then twice by ann. One piece of 305 in
  // the bag at the end proves that the second time gave nothing.
  const give = { memberId: hero.lid, unionId: hero.guild!.id, itemId: 305, type: 1 };
  bob.send(ShobakModel, 17, give);
  expect(await bob.next(PromptModel, 2)).toBe('只有城主可以分配奖励');
  for (let i = 0; i < 2; i++) ann.send(ShobakModel, 17, give);
  // A packet of 500 in two portions meets three grabs, two of them by bob. The check below adds up
  // both bags, so it holds however the portions are cut, and fails if a third grab is paid.
  ann.send(UnionModel, 36, { kind: 0, money: 500, content: '', count: 2 });
  for (const player of [ann, bob, bob]) player.send(UnionModel, 134, {});
  // The bags are read straight from the world, so the requests must have been handled by then; no
  // game time has to go by for it.
  await bob.pass(0);
  await ann.pass(0);
  const titles = (await ann.all(EmailModel, 4)).map(({ title }) => title);
  expect(titles.filter((title) => title.includes('王城'))).toEqual(['首占王城']);
  expect(hero.bag.count(305)).toBe(1);
  expect(hero.bag.count(MONEY) + other.bag.count(MONEY)).toBe(500);

  // What he gives to nobody within the hour is his to keep, though his guild is no more.
  ann.forget();
  ann.send(UnionModel, 59, {});
  // The full hour in which the spoils can be given away.
  await ann.pass(3_600_000);
  const mail = (await ann.all(EmailModel, 4)).find(({ title }) => title === '攻城战利品');
  // The mail holds one each of what is left. 305 isn't in it, because ann has given that to
  // himself above.
  expect(mail?.items).toBe('306#1&14021#1');
  // Who came late had less than an hour to fight.
  expect((hero.place ?? hero.heading?.place)?.id).toBe(1001);
});

test('the gate is whole when the siege begins, and the castle falls to its holder only once', async () => {
  new Guild('听雨楼', hero);
  // With lose replaced, no blow takes anything from his hp for the rest of this test.
  harden(hero);
  // 19.9 is 19:54. The 370 seconds further down lead to a few seconds past 20:00, so the gate is
  // struck before the siege and looked at just after it has begun.
  goOnAt(19.9);
  await ann.pass(200);
  ann.send(DuplicateModel, 2, { duplicateId: 1026 });
  await ann.arrive();
  await ann.pass(200);
  // Looked up anew on each call, since the boss that stands there after a fall need not be the
  // same object as before.
  const gate = (): Monster => hero.place!.near(Monster, hero, 99).find(({ isBoss }) => isBoss)!;
  // One point is left, so the gate is badly hurt but doesn't fall before the siege.
  gate().lose(gate().hp - 1);
  gate().feel(1, hero);
  await ann.pass(370_000);
  expect(gate().hp).toBe(gate().maxHp);
  // The gate falls three times to the same guild, with two and a half minutes after each fall for
  // a gate to stand there again. The news must still name the guild just once.
  for (let times = 0; times < 3; times++) {
    gate().lose(gate().hp);
    gate().feel(1, hero);
    await ann.pass(150_000);
  }
  const news = (await ann.all(ChatModel, 8)).filter(([, who]) => who === '听雨楼');
  expect(news).toHaveLength(1);
  // Who lies there at its end pays nobody to get up.
  hero.hp = 0;
  goOnAt(21.1);
  await ann.pass(200);
  // His hp were set to 0 directly because lose does nothing here. At 21:06 he must be on his feet
  // again, and still in the same place.
  expect([hero.isDead, hero.place?.id]).toEqual([false, 1026]);
});

test('members of another guild come to the siege against a player, who fights as before when he leaves', async () => {
  new Guild('听雨楼', hero);
  goOnAt(20.2);
  await ann.pass(200);
  ann.send(DuplicateModel, 2, { duplicateId: 1026 });
  await ann.arrive();
  await ann.pass(12_000);
  // Both directions are asked, because being allowed to strike somebody doesn't by itself mean
  // that he may strike back.
  const rivals = [...hero.place!.heroes()].filter((one) => mayStrike(hero, one) && mayStrike(one, hero));
  expect(rivals.length).toBeGreaterThan(0);
  expect(rivals.every(({ guild }) => guild && guild !== hero.guild)).toBe(true);
  // An ally's people are no rivals.
  const ally = rivals[0]!.guild!;
  // Each guild keeps its own map of allies, so the bond is entered on both sides; Infinity means
  // that it doesn't run out.
  hero.guild!.allies.set(ally, Infinity);
  ally.allies.set(hero.guild!, Infinity);
  // Both set out for the very spot where they stand. The alliance is checked after they have come
  // in again, not in the middle of their stay.
  for (const one of [hero, rivals[0]!]) one.headFor(one.place!, one.x, one.y);
  await ann.arrive();
  expect([mayStrike(hero, rivals[0]!), mayStrike(rivals[0]!, hero)]).toEqual([false, false]);
  hero.goBack();
  await ann.arrive();
  expect(mayStrike(hero, rivals[0]!)).toBe(false);
  expect(hero.fightMode).toBe(FightMode.PEACE);
});

test('a fight in the arena counts when it is fought: whoever runs away gets nothing for it', async () => {
  // One round up to the start of the fight: sign up, see that the search is on, wait until the
  // match is made, arrive, and choose a skill. It stops there, so that each caller decides how the
  // fight ends.
  const fight = async () => {
    ann.send(GamepvpModel, 1, { matchType: 2 });
    expect((await ann.next(GamepvpModel, 2)).state).toBe(1);
    await ann.pass(15_000);
    await ann.arrive();
    ann.send(GamepvpModel, 39, { duplicateId: 0, skillId: 2 });
    await ann.pass(200);
  };
  await fight();
  slay(hero);
  await ann.pass(200);
  // The three who fell to slay are monsters to the world, yet they count as players felled.
  expect((await ann.next(GamepvpModel, 16)).rankList[0]).toMatchObject({ killPlayerCount: 3, mvp: 1 });
  hero.goBack();
  await ann.arrive();
  await fight();
  // This time he leaves with all foes standing, which is the fight that must bring nothing.
  hero.goBack();
  await ann.arrive();
  ann.send(GamepvpModel, 41, {});
  const reports = await ann.next(GamepvpModel, 42);
  // The latest fight comes first: the one he ran from with score 0, then the one he won with 20.
  expect(reports.map((report) => report && [report.result, report.score])).toEqual([
    [4, 0],
    [1, 20],
  ]);
  const counts = (await ann.all(GamepvpModel, 18)).at(-1)!;
  // Both fights count for the day but only one as won, and he is no longer in a match.
  expect(counts).toMatchObject({ leftCount: 3, todayCount: 2, todayWinCount: 1, matchState: 0 });
});

test('mates who still travel when they are called to the arena come to it, and who knows a skill chooses among the others', async () => {
  // Of the skills to choose from, number 2 is the one missing for a hero who already has 12081, so
  // he is offered 1 and 3.
  const [ICE, choices] = [12081, [1, 3]];
  hero.skills.set(ICE, 1);
  ann.send(GamepvpModel, 1, { matchType: 2 });
  await ann.pass(15_000);
  // Everybody who has a place is sent on his way again right after the call, so that the mates are
  // travelling when they ought to come. Those without a place are already between two places.
  for (const one of sandbox.world.heroes) if (one.place) one.headFor(one.place, one.x, one.y);
  await ann.arrive();
  await ann.pass(200);
  expect([...hero.place!.heroes()]).toHaveLength(3);
  const board = (await ann.all(GamepvpModel, 21)).at(-1)!;
  expect(board.duplicateInfoBean.map((one) => one?.exist)).not.toContain(true);
  const fighters = (await ann.all(GamepvpModel, 38)).at(-1)!;
  expect(fighters.find((one) => one?.rId.equals(hero.lid))?.cfgId).toEqual(choices);
});

test('who falls in the arena wins with his team, and a fight without an end goes to those who felled more', async () => {
  const bob = await TestPlayer.connect(sandbox);
  const other = sandbox.world.find(await bob.enter('bob'))!;
  obey(sandbox.world, { do: 'level', level: 60 });
  const team = new Team(hero);
  team.take(other);
  // Bob's level is lowered for a single request and then put back. That request must fail for the
  // whole team, with a message to ann that names the mate who is to blame.
  const { level } = other;
  other.level = 1;
  ann.send(GamepvpModel, 30, {});
  await ann.pass(100);
  expect((await ann.all(PromptModel, 2)).at(-1)).toContain(`${other.name}：`);
  other.level = level;
  const fight = async () => {
    ann.send(GamepvpModel, 30, {});
    await ann.pass(15_000);
    for (const player of [ann, bob]) await player.arrive();
    await ann.pass(200);
    // The foes come only after the skills are chosen; until then no monster is there to be struck.
    expect(hero.place!.near(Monster, hero, 99)).toEqual([]);
    for (const player of [ann, bob]) player.send(GamepvpModel, 39, { duplicateId: 0, skillId: 2 });
    await ann.pass(200);
  };
  // A mode other than PEACE is set so that two things show: the arena puts him at peace while he
  // is in it, and gives him back his own mode when he leaves.
  hero.fightMode = FightMode.ALL;
  await fight();
  expect(hero.fightMode).toBe(FightMode.PEACE);
  const [shadow] = hero.place!.near(Monster, hero, 99);
  expect((await ann.next(GamepvpModel, 22)).map((rival) => rival?.roleName)).toContain(shadow!.name);
  // He falls to one of the shadows, which later accounts for the single point of the losing side.
  hero.lose(hero.hp);
  hero.feel(1, shadow!);
  await ann.pass(2000);
  // Two seconds later he is alive again but out of the fight, so neither he nor the shadow may
  // strike the other.
  expect([hero.isDead, mayStrike(shadow!, hero), mayStrike(hero, shadow!)]).toEqual([false, false, false]);
  // He stands there unhurt: if he strikes all the same he hears why nobody feels it.
  ann.send(FightModel, 1, { skillId: 10101, targetId: shadow!.lid, x: shadow!.x, y: shadow!.y });
  await ann.pass(200);
  expect((await ann.all(PromptModel, 2)).at(-1)).toContain('你已出局');
  // Bob alone fells the three shadows. The side wins 3 to 1, though ann fell on the way.
  slay(other);
  await ann.pass(200);
  const result = await ann.next(GamepvpModel, 16);
  expect(result).toMatchObject({ winCamp: 1, winKillCount: 3, loseKillCount: 1 });
  // The third row is skipped; the rows from the fourth on are those of the other side, among which
  // the shadow is looked for.
  const [first, second, , ...rivals] = result.rankList.map((row) => row!);
  expect([first!.duoQiCount, second!.duoQiCount]).toEqual([0, 1]);
  // The shadow that felled him has it on its record.
  expect(rivals.map((row) => [row.roleName, row.killCount, row.duoQiCount])).toContainEqual([
    shadow!.name,
    1,
    1,
  ]);

  for (const one of [hero, other]) one.goBack();
  for (const player of [ann, bob]) await player.arrive();
  expect(hero.fightMode).toBe(FightMode.ALL);
  await fight();
  const shadows = hero.place!.near(Monster, hero, 99);
  expect(shadows.map(({ level }) => level)).toEqual([60, 60, 60]);
  for (const shadow of shadows) {
    // Without attack and with a billion hp nobody can fell anybody, so the fight can only end by
    // its time.
    shadow.power.attack = [0, 0];
    shadow.hp = shadow.maxHp = 1e9;
  }
  await ann.pass(300_000);
  // After five minutes there is a result all the same, with nobody felled on either side.
  expect(await ann.next(GamepvpModel, 16)).toMatchObject({ winKillCount: 0, loseKillCount: 0 });
});

test('two who meet alone in the arena have passers-by at their sides, who fight it out without them', async () => {
  const bob = await TestPlayer.connect(sandbox);
  const other = sandbox.world.find(await bob.enter('bob'))!;
  obey(sandbox.world, { do: 'level', level: 60 });
  for (const player of [ann, bob]) player.send(GamepvpModel, 1, { matchType: 2 });
  await ann.pass(15_000);
  for (const player of [ann, bob]) await player.arrive();
  await ann.pass(200);
  const fighters = [...hero.place!.heroes()];
  // Six fighters in all: ann and bob stand on different sides, and two passers-by fill up each of
  // them.
  expect([1, 2].map((side) => fighters.filter((one) => one.side === side).length)).toEqual([3, 3]);
  // The fighters are the same throughout; only who may be struck changes. The list is empty before
  // the start and has three names once the time to choose a skill is over.
  const foesNow = (): Hero[] => fighters.filter((one) => mayStrike(hero, one));
  expect(foesNow()).toEqual([]);
  // Who doesn't choose a skill gets one when the fight begins.
  await ann.pass(20_000);
  // Neither player has sent a choice, yet the message names a skill, as its number is above 0.
  expect((await ann.next(GamepvpModel, 40)) > 0).toBe(true);
  const enemies = foesNow();
  expect([enemies.length, enemies.includes(other)]).toEqual([3, true]);
  const choices = await Promise.all([ann, bob].map((player) => player.all(GamepvpModel, 38)));
  expect(choices.map((all) => all.at(-1)!.length)).toEqual([6, 6]);

  for (const one of [hero, other]) {
    // Each of the two falls to the other, first ann, then bob. From here on only the passers-by
    // can decide the fight.
    one.lose(one.hp);
    one.feel(1, one === hero ? other : hero);
  }
  await ann.pass(120_000);
  const results = await Promise.all([ann, bob].map((player) => player.next(GamepvpModel, 16)));
  // The two are told different values of winCamp, one of them 1 and the other 2. The set is
  // compared because chance decides who gets which.
  expect(new Set(results.map(({ winCamp }) => winCamp))).toEqual(new Set([1, 2]));
  expect(results[0]!.rankList).toHaveLength(6);
  // A missing task or count is taken as 0, so the smaller of the two numbers is above 0 only if
  // both heroes were credited.
  const felled = [hero, other].map((one) => findTask(one, FELL_THREE)?.counts.get(FELL_THREE) ?? 0);
  expect(Math.min(...felled)).toBeGreaterThan(0);
  for (const one of [hero, other]) one.goBack();
  for (const player of [ann, bob]) await player.arrive();
  // Outside the arena a hero is on no side; one left over from the fight would go on ruling whom
  // he may strike.
  expect([hero, other].map(({ side, fightMode }) => [side, fightMode])).toEqual([
    [0, 0],
    [0, 0],
  ]);
});

test('where people come to fight each other nobody strikes in vain, and elsewhere he has his own mode', async () => {
  // Reads the mode only after the arrival, as the place sets it when he comes in.
  const modeOn = async (map: number, x: number, y: number) => {
    obey(sandbox.world, { do: 'go', map, x, y });
    await ann.arrive();
    return hero.fightMode;
  };
  expect(await modeOn(121316, 21, 20)).toBe(FightMode.GUILD);
  expect(await modeOn(180002, 21, 22)).toBe(FightMode.GROUP);
  const passerBy = new Walker(sandbox.world, 20);
  passerBy.hurryTo(hero);
  // The passer-by stands on the same map but stays at peace, so it isn't the map alone that gives
  // everybody there its mode.
  expect([passerBy.place, passerBy.fightMode]).toEqual([hero.place, FightMode.PEACE]);
  expect(await modeOn(1001, 50, 50)).toBe(FightMode.PEACE);
});

test('only a death in the open field makes an enemy', async () => {
  const slayer = new Walker(sandbox.world, 20);
  // The map that makes no enemy has to come first: the slayer stays on the list once he is on it,
  // and the empty list could not be found afterwards.
  for (const [map, enemies] of [
    [180002, []],
    [1002, [slayer]],
  ] as const) {
    obey(sandbox.world, { do: 'go', map, x: 30, y: 20 });
    await ann.arrive();
    hero.lose(hero.hp);
    hero.feel(1, slayer);
    expect(peopleOn(hero, PeopleList.ENEMIES)).toEqual(enemies);
    // He must be alive again before the next map, or there would be no second death to look at.
    hero.revive(1);
  }
});

test('a flag is taken by whoever stands there long enough', async () => {
  new Guild('听雨楼', hero);
  obey(sandbox.world, { do: 'go', map: 121316, x: 21, y: 20 });
  await ann.arrive();
  // Phase 1 begins to take the flag and phase 0 claims it. The claim counts only if enough time
  // has passed in between.
  const capture = (phase: number) =>
    ann.send(CrossunionoccupyModel, 3, { npcId: '77103', unionId: hero.guild!.id, phase });
  // Each flag is told as one text such as 77103#听雨楼#1#id. The part after the first # is the
  // guild's name and is empty for a flag without an owner, so the filter leaves only the flags
  // that are held.
  const owners = async () =>
    (await ann.all(CrossunionoccupyModel, 4)).at(-1)!.npcunionName.filter((flag) => flag.split('#')[1]);
  capture(1);
  // Two seconds are too short for the claim that follows.
  await ann.pass(2000);
  capture(0);
  expect(await owners()).toEqual([]);
  // A fall takes him away from it.
  obey(sandbox.world, { do: 'die' });
  hero.revive(1);
  // Together with the two seconds before the fall this would make six, which is enough further
  // down. The claim still fails, so time from before a fall isn't counted.
  await ann.pass(4000);
  capture(0);
  expect(await owners()).toEqual([]);
  capture(1);
  await ann.pass(6000);
  capture(0);
  expect(await owners()).toEqual([`77103#听雨楼#1#${hero.guild!.id}`]);
  // Another guild waits there for its turn.
  const bob = await TestPlayer.connect(sandbox);
  const rival = sandbox.world.find(await bob.enter('bob'))!;
  new Guild('醉仙居', rival);
  // The hero is named here because only the rival shall go; ann must stay at the flag.
  obey(sandbox.world, { do: 'go', hero: rival.name, map: 121316, x: 21, y: 20 });
  await bob.arrive();
  bob.send(CrossunionoccupyModel, 3, { npcId: '77103', unionId: rival.guild!.id, phase: 1 });
  await bob.pass(6000);
  bob.send(CrossunionoccupyModel, 3, { npcId: '77103', unionId: rival.guild!.id, phase: 0 });
  await bob.pass(100);
  // Six seconds at a flag that is held don't win it: the last message still names ann as the one
  // who has it.
  expect((await bob.all(CrossunionoccupyModel, 4)).at(-1)).toMatchObject({ rid: hero.lid });
  // Bob sends nothing more. His guild gets the flag as soon as its holder falls, because he has
  // waited there long enough.
  obey(sandbox.world, { do: 'die', hero: hero.name });
  await bob.pass(100);
  expect((await bob.all(CrossunionoccupyModel, 4)).at(-1)!.npcunionName).toEqual([
    `77103#醉仙居#1#${rival.guild!.id}`,
  ]);
  // Taking it from each other in turns pays no more than holding it.
  const [own, others] = [ann, bob].map(
    async (who) => (await who.all(CrossunionoccupyModel, 2)).at(-1)!.selfScore,
  );
  // The scores are still promises, as the callback above is async, and are awaited here. Ann's
  // guild held the flag first and has at least 200, while bob's, which took it over, has less than
  // 50.
  expect([(await own)! >= 200, (await others)! < 50]).toEqual([true, true]);
});

test('who fells the pet of another hero has felled nobody', () => {
  obey(sandbox.world, { do: 'level', level: 8 });
  const rival = new Walker(sandbox.world, 8);
  rival.hurryTo(hero);
  // Returns the experience that one fall brings. The prey is set down where the hero stands, so
  // nobody has to walk and the test needs no time to pass.
  const lesson = (prey: Monster): number => {
    const before = hero.exp;
    hero.place!.add(prey, hero.x, hero.y);
    prey.lose(prey.hp);
    prey.feel(1, hero);
    return hero.exp - before;
  };
  expect(lesson(new Companion(rival, { monsterId: 6001 }))).toBe(0);
  // The same kind of monster without a master does bring experience, so the 0 above comes from
  // whose it is and not from what it is.
  expect(lesson(new Monster(6001, { x: hero.x, y: hero.y, range: 1 }))).toBeGreaterThan(0);
});

test('monsters carry more at the hours that the calendar names', () => {
  const { world } = sandbox;
  const boss = world.places.get(1002)!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  // With chance out of the way only the certain finds remain, and two hours can be compared by
  // their number.
  vi.spyOn(world, 'chance').mockReturnValue(false);
  const finds = (hour: number): number => {
    goOnAt(hour);
    // The first time on a day brings the gifts of a holiday, too.
    loot(hero, boss);
    return loot(hero, boss).length;
  };
  // The left side is worked out first, so the clock goes from noon to 18:15 and on to 22:00 of the
  // same day. The single thing more is what the earlier hour adds.
  expect(finds(18.25) - finds(22)).toBe(1);
});

/** The castle between servers has two grounds; guilds enter the second one from its NPC. */
const grounds = {
  'the city': () => obey(sandbox.world, { do: 'go', map: 121379, x: 21, y: 22 }),
  'the field of the guilds': () => ann.send(PvpShabakeModel, 10, {}),
};

// Each row is a name for the title and the way in; the name itself isn't needed inside.
test.each(Object.entries(grounds))('battlefields pay at once and at midnight: %s', async (_, enter) => {
  new Guild('听雨楼', hero);
  goOnAt(21.5);
  enter();
  await ann.arrive();
  await ann.pass(1000);
  // Counted before the fight, so that the check shows what the slain bring at once, before any
  // mail at midnight.
  const had = hero.bag.count(302);
  slay(hero);
  expect(hero.bag.count(302)).toBeGreaterThan(had);
  // A little after 22:00 the ground closes and sends him to 1001. He goes on to a second
  // battlefield, so that midnight has two boards to pay for.
  goOnAt(22.01);
  await ann.pass(1000);
  await ann.arrive();
  expect(hero.place!.id).toBe(1001);
  obey(sandbox.world, { do: 'go', map: 180002, x: 21, y: 22 });
  await ann.arrive();
  slay(hero);
  goOnAt(24);
  await ann.pass(1000);
  const titles = (await ann.all(EmailModel, 4)).map(({ title }) => title);
  // Other mails may come as well; only these two must be among them.
  expect(titles).toEqual(expect.arrayContaining(['神兵城占领榜奖励', '地狱之路积分榜奖励']));
});

test('the guardian of the castle between servers counts once its flag has fallen', async () => {
  const [FLAG, GUARDIAN] = [6404, 6405];
  const guild = new Guild('听雨楼', hero);
  harden(hero);
  goOnAt(21.5);
  grounds['the city']();
  await ann.arrive();
  // Fells the one monster of a lair and then waits 200 seconds, so that the lair is filled again
  // when the same kind is struck a second time.
  const fell = async (monsterId: number): Promise<void> => {
    const lair = hero.place!.lairs.find((one) => one.monsterId === monsterId)!;
    lair.monster!.lose(lair.monster!.hp);
    lair.monster!.feel(1, hero);
    await ann.pass(200_000);
  };
  // The guardian falls first while the flag still stands, and the castle stays without a holder.
  // The same blow after the flag has fallen gives it to the guild.
  await fell(GUARDIAN);
  expect(joinedCastle(hero.world).holder).toBeUndefined();
  await fell(FLAG);
  await fell(GUARDIAN);
  expect(joinedCastle(hero.world).holder).toBe(guild);

  // Who holds both castles gives two packets: what nobody has grabbed of the first lies in the second.
  ownCastle(hero.world).fallTo(guild);
  ann.forget();
  for (const money of [500, 800]) ann.send(UnionModel, 36, { kind: 0, money, content: '', count: 2 });
  // The last message tells the state after both requests: at least 500 + 800 = 1300 of money and
  // two portions from each packet.
  const { size, rewardTotal } = (await ann.all(UnionModel, 133)).at(-1)!;
  expect(rewardTotal).toBeGreaterThanOrEqual(1300);
  expect(size).toBeGreaterThanOrEqual(4);
  // The rest comes back when its time is over.
  await ann.pass(602_000);
  // 602 seconds are just over ten minutes. The whole total comes back, as nobody has grabbed
  // anything: 2#1300 if the total is 1300.
  expect((await ann.all(EmailModel, 4)).map(({ items }) => items)).toContain(`2#${rewardTotal}`);
});

test('guilds that take a castle from each other by turns have its spoils once a siege', () => {
  const castle = joinedCastle(hero.world);
  const guilds = ['听雨楼', '清风寨'].map((name) => new Guild(name, new Walker(sandbox.world, 60)));
  // Each guild takes the castle in turn, and the size of given is read right after it. In the
  // first round nothing has been given out. In the second everything counts as given, so a guild
  // that comes back has nothing more to share.
  const spoils = (): number[] => guilds.map((guild) => (castle.fallTo(guild), castle.given.size));
  expect(spoils()).toEqual([0, 0]);
  const all = Object.keys(content.tables.sbkkfFenpei).length;
  expect(spoils()).toEqual([all, all]);
});

test('who carries a crystal doesn’t drop it for copper', async () => {
  const [COPPER, CRYSTAL] = [973, 976];
  const { lairs } = sandbox.world.places.get(176004)!;
  const { x, y, lid } = lairs.find(({ monsterId }) => monsterId === COPPER)!.monster!;
  obey(sandbox.world, { do: 'go', map: 176004, x, y });
  await ann.arrive();
  // He carries the crystal already, so digging for copper is refused with a message that he has to
  // hand it in first. With ore at 0 the same request goes through and has its result within a
  // minute.
  hero.ore = CRYSTAL;
  ann.send(MapModel, 41, { type: 0, targetId: lid });
  expect(await ann.next(PromptModel, 2)).toContain('先交了再来挖');
  hero.ore = 0;
  ann.send(MapModel, 41, { type: 0, targetId: lid });
  await ann.pass(60_000);
  expect(hero.ore).toBe(COPPER);
});

test('a gate stays where it stands, while a guardian comes up to his foe', async () => {
  const [GATE, GUARDIAN] = [6402, 6405];
  obey(sandbox.world, { do: 'go', map: 1002, x: 20, y: 20 });
  await ann.arrive();
  // Both stand four steps from the hero, who is at x 20. Their range is 0, so a change of distance
  // comes from the fight and not from strolling about.
  const foes = [GATE, GUARDIAN].map((id) => spawn(hero.place!, id, { x: 24, y: 20, range: 0 }));
  // A blow gives each of them its foe. After five seconds the gate is still 4 away, while the
  // guardian stands next to him at 1.
  for (const foe of foes) foe.feel(1, hero);
  await ann.pass(5000);
  expect(foes.map((foe) => foe.distance(hero))).toEqual([4, 1]);
});

test('who sleeps at midnight finds his prizes in the morning', async () => {
  const bob = await TestPlayer.connect(sandbox);
  await bob.enter('bob');
  new Guild('听雨楼', hero);
  obey(sandbox.world, { do: 'go', map: 180002, x: 21, y: 22 });
  await ann.arrive();
  slay(hero);
  // From here on bob moves the time forward, as ann is gone. Ten minutes are enough for her hero
  // to be taken out of the world, so the prize has to reach one who isn't there.
  await ann.leave();
  await bob.pass(600_000);
  expect(sandbox.world.heroes.has(hero)).toBe(false);
  // Meanwhile the boards still name him.
  bob.send(RankModel, 1, { rankType: 1 });
  expect((await bob.next(RankModel, 2)).rankDataBean.map((row) => row?.name)).toContain(hero.name);
  goOnAt(24);
  await bob.pass(1000);
  // The same name enters over a new connection. The mailbox is asked for, because the mail was
  // written while nobody was there to be told of it.
  ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  ann.send(EmailModel, 1, {});
  const titles = (await ann.next(EmailModel, 2)).emails.map((mail) => mail?.title);
  expect(titles).toContain('地狱之路积分榜奖励');
});

test('what a member did in a battle counts for his guild until midnight, though he has gone', async () => {
  const bob = await TestPlayer.connect(sandbox);
  await bob.enter('bob');
  const guild = new Guild('听雨楼', hero);
  const field = new Battlefield(
    () => false,
    () => {},
  );
  // The score is entered straight on the field, so neither a map nor a fight is needed, and the
  // two functions given to it do nothing.
  field.of(hero).score = 50;
  hero.leave();
  // Read before the clock moves on, and kept in a list to be compared with the value after
  // midnight: 50 while the day lasts, though the hero has left, and 0 afterwards.
  const scores = [field.scoreOf(guild)];
  goOnAt(24);
  await bob.pass(1000);
  expect([...scores, field.scoreOf(guild)]).toEqual([50, 0]);
});

test('what was earned by midnight and not taken comes by mail, once', async () => {
  obey(sandbox.world, { do: 'pay', product: 1 });
  obey(sandbox.world, { do: 'go', map: 180001, x: 21, y: 22 });
  await ann.arrive();
  slay(hero);
  const SIX_YUAN = 2;
  // The blank request fills all other fields. It is spread first so that giftId keeps the value
  // given here.
  ann.send(RechargeModel, 5, { ...blankRequest(RechargeModel, 5), giftId: SIX_YUAN });
  await ann.pass(0);
  ann.forget();
  // A second midnight would bring any of these mails again if what was sent were not marked as
  // done.
  for (const _day of ['first', 'second']) {
    goOnAt(24);
    await ann.pass(1000);
  }
  const named = ['每日累充奖励补发', '大侠传奇奖励补发', '天魔来袭奖励补发'];
  // A mail that grows is told again.
  const mails = new Map((await ann.all(EmailModel, 4)).map(({ id, title }) => [id.toString(), title]));
  // The map is keyed by the mail's id and not by its title, so a mail told twice counts once,
  // while two different mails of the same title would still both show up.
  const titles = [...mails.values()].filter((title) => named.includes(title));
  expect(titles.toSorted()).toEqual(named.toSorted());
});

test('each boss of the guilds’ trial stands for its time, however hard it is struck', async () => {
  new Guild('听雨楼', hero);
  ann.send(GradbossModel, 1, {});
  await ann.arrive();
  const bosses = () => hero.place!.near(Monster, hero, 99).filter(({ isDead }) => !isDead);
  const [first] = bosses();
  first!.lose(100_000);
  // The time left is taken from the server's message. One second before its end the first boss
  // still stands, and 6 seconds later, 5 past the end, another one is there.
  const [left, next] = [(await ann.next(GradbossModel, 8)).boss1dieTime, 6000];
  await ann.pass(left - 1000);
  expect(bosses()).toEqual([first]);
  await ann.pass(next);
  expect(bosses().map(({ monsterId }) => monsterId)).not.toEqual([first!.monsterId]);
  // The next message gives the first boss no time and the second one as much as the first had, so
  // the heavy blow shortened nothing.
  expect(await ann.all(GradbossModel, 8)).toMatchObject([{ boss1dieTime: 0, boss2dieTime: left }]);
});

test('whoever slays others on a battlefield, at war or because they began has nothing on his conscience', async () => {
  const bob = await TestPlayer.connect(sandbox);
  const other = sandbox.world.find(await bob.enter('bob'))!;
  // Each call starts from 0, so its result is what this one kill adds. The victim is revived for
  // the next call.
  const guilt = (): number => {
    hero.punishment = 0;
    other.lose(other.hp);
    other.feel(1, hero);
    other.revive(1);
    return hero.punishment;
  };
  const inPlaces: number[] = [];
  for (const map of [171000, 176004, 1002]) {
    obey(sandbox.world, { do: 'go', map, x: 21, y: 22 });
    // The order names no hero and moves both, so both arrivals have to be awaited before one can
    // strike the other.
    await Promise.all([ann.arrive(), bob.arrive()]);
    inPlaces.push(guilt());
  }
  await ann.pass(60_000);
  // Now the other one strikes first, and the kill that follows costs nothing. A minute later that
  // blow no longer excuses it, and the same kill costs 50 again.
  hero.feel(1, other);
  const inDefence = guilt();
  await ann.pass(60_000);
  const afterwards = guilt();
  // The war is entered only with the guild of the one who strikes, and that is enough to take the
  // guilt away.
  new Guild('听雨楼', hero).wars.set(new Guild('观潮阁', other), Infinity);
  expect([inPlaces, inDefence, afterwards, guilt()]).toEqual([[0, 0, 50], 0, 50, 0]);
});

test('on the square of the red packets something falls every minute, however often one comes, until all is spent', async () => {
  const square = sandbox.world.places.get(2234)!;
  const lying = () => square.near(Drop, { x: 21, y: 22 }, 99).length;
  const counts: number[] = [];
  // The first stay brings 8 things. The second falls into the same minute and adds none, and the
  // third is long enough for the next 8.
  for (const seconds of [3, 3, 60]) {
    obey(sandbox.world, { do: 'go', map: 2234, x: 21, y: 22 });
    await ann.arrive();
    await ann.pass(seconds * 1000);
    counts.push(lying());
    hero.goBack();
    await ann.arrive();
  }
  expect(counts).toEqual([8, 8, 16]);
  obey(sandbox.world, { do: 'go', map: 2234, x: 21, y: 22 });
  await ann.arrive();
  // Five more minutes use up what there is for the day. The square then tells it and counts as
  // closed.
  await ann.pass(300_000);
  expect(await ann.all(PromptModel, 1)).toContain('今天的红包撒完了，明天再来');
  expect(isSquareOpen(sandbox.world)).toBe(false);
});

test('the bosses of the battlefields leave what the hub shows of them', () => {
  const hero = [...sandbox.world.heroes][0]!;
  // One has a list of its own for each boss, the other one for all.
  const told: [mapId: number, monsterId: number, itemId: number][] = [
    [2215, 270003, 305],
    [2215, 270004, 306],
    [2214, 6103, 305],
  ];
  for (const [mapId, monsterId, itemId] of told) {
    const things = [...sandbox.world.places.get(mapId)!.things];
    // Found by its id among the things that already stand on the map, as each row names one
    // certain boss.
    const boss = things.find((one): one is Monster => one instanceof Monster && one.monsterId === monsterId)!;
    expect(loot(hero, boss).map(([id]) => id)).toContain(itemId);
  }
  // The treasure land of a guild has no lairs: its bosses come in waves.
  const lord = spawn(sandbox.world.places.get(2215)!, 246010, { x: 21, y: 22, range: 0 });
  expect(loot(hero, lord).map(([id]) => id)).toEqual(expect.arrayContaining([305, 306]));
});

test('the bosses of the endless world grow while nobody strikes them, the one sooner than the other', async () => {
  const bosses = () => hero.place!.lairs.map(({ monster }) => monster?.monsterId);
  obey(sandbox.world, { do: 'go', map: 2217, x: 21, y: 22 });
  await ann.arrive();
  expect(bosses()).toEqual([270001, 270004]);
  const [slow] = hero.place!.lairs;
  // In five minutes without a blow the second boss has turned into 270104, while the first is
  // still 270001. Its lair was kept above, and what it leaves is looked up only now.
  await ann.pass(300_000);
  expect(bosses()).toEqual([270001, 270104]);
  expect(loot(hero, slow!.monster!).map(([id]) => id)).toEqual(expect.arrayContaining([306, 305]));
});

test('in the first week of a server its own days decide what takes place, later those of the week', () => {
  const monday = new Date(2027, 0, 4).getTime();
  // Stands in for the world with just the two members given here, so the test needs no running
  // sandbox for its dates. The 4th of January 2027 is a Monday.
  const calendar = { midnight: monday, timeAt: () => monday + 3_600_000 };
  const dayOfTide = () => new Date(nextRun(calendar as World, 13)!.start).getDay();
  expect(dayOfTide()).toBe(1);
  // Midnight moves on by one day and timeAt stays as it was. That is enough to change the answer
  // from a Monday to a Wednesday.
  calendar.midnight += 24 * 3_600_000;
  expect(dayOfTide()).toBe(3);
});

test('the previews of both castles promise their holders what these have to share out', () => {
  const { box, global, sbkkfFenpei } = content.tables;
  // The second entry of the preview lists item ids. They must match the first number of each entry
  // of the box, in the same order, since whole lists are compared.
  const own = numbers(entries(global[35401]?.value)[1]);
  expect(own).toEqual(entries(box[301401]?.items, '#').map((entry) => numberAt(entry, 0, '-')));
  // Only the part before the first | is the list for the castle between servers, and it must name
  // the item of each row of the table in turn.
  const joined = fields(global[42893]?.value, '|')[0];
  expect(entries(joined)).toEqual(Object.values(sbkkfFenpei).map(({ itemid }) => itemid));
});
