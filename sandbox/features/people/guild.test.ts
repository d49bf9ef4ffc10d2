/*
 * Plays guild life through two connected players: requests go in as numbered model messages, and
 * what comes back is compared with the heroes and guilds of the same sandbox. Many tests start
 * from found(), which leaves Ann as leader and Bob as plain member of one guild. Whatever isn't
 * under test, such as levels, purses or further guilds, is set directly in the world instead of
 * being earned by messages. State may be read only after awaiting a reply or some passing time,
 * since sending alone awaits nothing.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Global } from '#logic/globals';
import { GuildPost } from '#logic/guild/guildPosts';
import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { EmailModel } from '#net/models/EmailModel';
import { FriendModel, PeopleList } from '#net/models/FriendModel';
import { PromptModel } from '#net/models/PromptModel';
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { UnionModel } from '#net/models/UnionModel';
import { WeiwangModel } from '#net/models/WeiwangModel';
import { FightMode } from '#scene/relations';
import { setting } from '../../content';
import { blankRequest } from '../../server/blank';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { pursesOf } from '../../world/Bag';
import { Guild } from '../../world/Guild';
import { Instance } from '../../world/Instance';
import { Monster } from '../../world/Monster';
import { guildName } from '../../world/names';
import { mayStrike } from '../../world/relations';
import { Walker } from '../../world/Walker';
import { findTask, finish } from '../tasks';
import { CONTRIBUTION } from './guildNews';

const MONEY = 2;
const COINS = 1;
/**
 * The answer that takes an applicant in with message 18 and accepts an offered alliance with
 * message 121.
 */
const AGREED = 2;
/**
 * Set anew before each test, so nothing carries over from one to the next. A test may also put a
 * new connection in place of a player who has left.
 */
let sandbox: Sandbox;
let ann: TestPlayer;
let bob: TestPlayer;

beforeEach(async () => {
  sandbox = await stillWorld();
  [ann, bob] = [await TestPlayer.connect(sandbox), await TestPlayer.connect(sandbox)];
});
afterEach(() => sandbox.close());

/** Ann founds a guild that asks whom it takes, and takes Bob. */
async function found() {
  // Ann has to enter first: the heroes are read back in order of entry, and the first one becomes
  // the leader.
  await ann.enter('ann');
  const bobId = await bob.enter('bob');
  const [leader, member] = [...sandbox.world.heroes];
  // Below level 15 the window of guilds is still closed, and Bob's application would be refused
  // with a prompt.
  for (const hero of [leader, member]) hero!.level = 15;
  // Founding takes its price out of the bag. With too little in it Ann would get a warning, and
  // the wait for message 13 would find nothing.
  leader!.bag.add(COINS, 10_000);
  leader!.bag.add(MONEY, 100);
  // The blank request leaves autoEnter at something other than 1, so the guild isn't open and Bob
  // has to wait for an answer.
  ann.send(UnionModel, 4, { ...blankRequest(UnionModel, 4), name: '听雨楼' });
  await ann.next(UnionModel, 13);
  bob.send(UnionModel, 1, { unionId: leader!.guild!.id });
  // Applicants are listed to officers only; plain members get an empty list by the same message.
  const [applicant] = await ann.next(UnionModel, 12);
  ann.send(UnionModel, 18, { ids: [applicant!.id], answer: AGREED });
  await bob.next(UnionModel, 13);
  return { bobId, leader, member };
}

test('only officers send members away, also out of their land, and who has left waits before he joins again', async () => {
  const { bobId, leader, member } = await found();
  member!.level = 60;
  ann.send(UnionbaodiModel, 1, {});
  await ann.pass(0);
  bob.send(UnionbaodiModel, 2, {});
  await bob.arrive();
  expect(member!.place).toBeInstanceOf(Instance);
  const { guild } = leader!;
  // From now on Ann hears of each change in Bob's guild, because whoever has somebody on a list is
  // told when he enlists. The list of recent people serves for this, as only friends are asked
  // first. The empty name makes the server look him up by uid.
  ann.send(FriendModel, 4, { type: PeopleList.RECENT, uid: bobId, name: '' });
  expect((await ann.next(FriendModel, 3)).friend).toMatchObject({ unionName: '听雨楼' });
  bob.send(UnionModel, 19, { memberId: leader!.lid });
  expect(await bob.next(PromptModel, 2)).toBe('只有会长和副会长可以这么做');
  // A leader may leave only as the last member, and here there are still two.
  ann.send(UnionModel, 14, {});
  expect(await ann.next(PromptModel, 2)).toBe('先把会长的位子交给别人');
  ann.send(UnionModel, 19, { memberId: bobId });
  await bob.next(UnionModel, 15);
  await bob.arrive();
  expect(member!.place).not.toBeInstanceOf(Instance);
  expect((await bob.all(EmailModel, 4)).at(-1)?.content).toBe('你已被请出听雨楼');
  // Being sent away is told as a change of membership, which reaches Ann through her list: the
  // same entry comes again, now without a guild.
  expect((await ann.next(FriendModel, 3)).friend).toMatchObject({ unionName: '' });
  for (const player of [ann, bob]) player.forget();
  // An invitation that he couldn't accept doesn't go out.
  ann.send(UnionModel, 56, { roleId: bobId });
  // Bob parted a moment ago and rests for 60 seconds. The invitation is turned down for the same
  // reason as his own application below.
  expect(await ann.next(PromptModel, 2)).toContain('刚退出行会');
  bob.send(UnionModel, 1, { unionId: guild!.id });
  expect(await bob.next(PromptModel, 2)).toContain('冷却');
  expect([member!.guild, guild!.members.size]).toEqual([undefined, 1]);
});

test('each guild has a hall of its own, where whoever belongs to it no longer does not stay', async () => {
  const { leader, member } = await found();
  const carl = await TestPlayer.connect(sandbox);
  const stranger = sandbox.world.find(await carl.enter('carl'))!;
  // Built directly, so that Carl needs neither the level nor the price of founding.
  new Guild('观潮阁', stranger);
  for (const player of [ann, bob, carl]) {
    player.send(UnionModel, 72, {});
    await player.arrive();
  }
  const { place } = leader!;
  // All three stand on map 2201, but each guild has its own place for it: Bob shares Ann's, Carl
  // doesn't.
  expect([place!.id, member!.place === place, stranger.place === place]).toEqual([2201, true, false]);
  // He hears of it when he is back.
  await bob.leave();
  // Takes him off the members without the usual parting, which would send him out of the hall by
  // itself. So only the check on arrival can turn him away.
  leader!.guild!.leave(member!);
  bob = await TestPlayer.connect(sandbox);
  await bob.enter('bob');
  await bob.arrive();
  expect(member!.place!.id).toBe(1001);
});

test('whoever asks a guild that fills up goes on waiting, and its new officers hear of him', async () => {
  const { bobId, leader } = await found();
  const guild = leader!.guild!;
  const carl = await TestPlayer.connect(sandbox);
  // Carl is still below level 15 here, so both the invitation to him and his own application fail
  // at the same gate.
  const id = await carl.enter('carl');
  // Whoever can't see guilds yet couldn't leave one.
  ann.send(UnionModel, 56, { roleId: id });
  carl.send(UnionModel, 1, { unionId: guild.id });
  for (const player of [ann, carl]) expect(await player.next(PromptModel, 2)).toContain('行会15级开放');
  sandbox.world.find(id)!.level = 15;
  carl.send(UnionModel, 1, { unionId: guild.id });
  await carl.next(UnionModel, 2);
  // Makes the guild look full without filling it. This has to come after Carl has applied, since a
  // full guild takes no applications.
  Object.defineProperty(guild, 'isFull', { value: true });
  ann.send(UnionModel, 18, { ids: [id], answer: AGREED });
  expect(await ann.next(PromptModel, 2)).toBe('行会人数已满');
  ann.send(UnionModel, 22, { memberId: bobId, position: GuildPost.deputy });
  await ann.pass(0);
  // As a plain member Bob was sent empty lists. As deputy he gets the real one, and its single
  // entry shows that the failed admission didn't strike Carl off.
  expect((await bob.all(UnionModel, 12)).at(-1)).toHaveLength(1);
});

test('a guild stays when all its members are away: others find it, ask it, and need another name', async () => {
  const { leader, member } = await found();
  // Players remain members when they leave the world; only those who play by themselves are taken
  // out of their guild then.
  for (const one of [leader, member]) one!.leave();
  const carl = await TestPlayer.connect(sandbox);
  const hero = sandbox.world.find(await carl.enter('carl'))!;
  hero.level = 15;
  // Type 0 asks for all guilds. Type 1 would list just those that Carl could join.
  carl.send(UnionModel, 8, { type: 0 });
  expect((await carl.next(UnionModel, 3)).unionInfo).toMatchObject([{ unionName: '听雨楼' }]);
  carl.send(UnionModel, 1, { unionId: leader!.guild!.id });
  await carl.next(UnionModel, 2);
  // The name is compared before the price is taken, so Carl gets this answer without having any
  // money.
  carl.send(UnionModel, 4, { ...blankRequest(UnionModel, 4), name: '听雨楼' });
  expect(await carl.next(PromptModel, 2)).toBe('行会名已存在');
});

test('those who play by themselves ask to join a guild that wants to be asked', async () => {
  const { leader } = await found();
  const comer = new Walker(sandbox.world, 5);
  ann.forget();
  // A newcomer turns up after 10 to 60 seconds, so a full minute covers the longest wait.
  await ann.pass(60_000);
  const [applicant] = (await ann.all(UnionModel, 12)).at(-1)!;
  expect(applicant!.memberName).toBe(comer.name);
  ann.send(UnionModel, 18, { ids: [applicant!.id], answer: AGREED });
  expect(await ann.next(PromptModel, 1)).toBe(`${comer.name}加入了行会`);
  expect(comer.guild).toBe(leader!.guild);
});

test('a guild shares out red packets, and its leader hands it over', async () => {
  const { bobId, leader, member } = await found();

  // The sum over both bags must be the same afterwards: the 7 that Ann pays come back as two
  // shares, whatever their sizes.
  const before = leader!.bag.count(MONEY) + member!.bag.count(MONEY);
  bob.forget();
  ann.send(UnionModel, 36, { kind: 1, money: 7, content: '同喜', count: 2 });
  const [packet] = (await bob.next(UnionModel, 40)).unionRedPackBeanList;
  expect(packet).toMatchObject({ money: 7, surplusRedPack: 2, isGet: false });
  // Bob reaches for the packet twice and must get one share only, which leaves the second one to
  // Ann.
  for (const player of [bob, bob, ann]) player.send(UnionModel, 37, { id: packet!.id });
  const shares = [await bob.next(UnionModel, 38), await ann.next(UnionModel, 38)];
  expect(shares[0]!.money + shares[1]!.money).toBe(7);
  expect(await bob.all(UnionModel, 38)).toEqual([]);
  expect(leader!.bag.count(MONEY) + member!.bag.count(MONEY)).toBe(before);

  bob.forget();
  ann.send(UnionModel, 22, { memberId: bobId, position: GuildPost.leader });
  const { memberInfo, positionInfo, unionInfo } = await bob.next(UnionModel, 5);
  // Members are listed in the order they joined, so Ann is still first, now as a plain member.
  expect(memberInfo.map((one) => one?.position)).toEqual([GuildPost.member, GuildPost.leader]);
  expect([positionInfo.master, unionInfo.leaderName]).toEqual([1, member!.name]);
  // With the guild nobody inherits its lead.
  ann.forget();
  bob.send(UnionModel, 59, {});
  await bob.pass(0);
  // Ann hears that the guild is dissolved, and no other notice that would make her the leader
  // again.
  expect([await ann.all(PromptModel, 1), await ann.next(PromptModel, 2)]).toEqual([[], '听雨楼解散了']);
});

test('what nobody has taken of a red packet comes back the next day; bound money stays bound', async () => {
  const { leader, member } = await found();
  const [bound = 0] = pursesOf(MONEY);
  leader!.gain(bound, 9);
  ann.forget();
  ann.send(UnionModel, 36, { kind: 1, money: 9, content: '', count: 3 });
  const [packet] = (await ann.next(UnionModel, 40)).unionRedPackBeanList;
  bob.send(UnionModel, 37, { id: packet!.id });
  const { money } = await bob.next(UnionModel, 38);
  ann.forget();
  sandbox.world.skip(1);
  await ann.pass(500);
  const letter = (await ann.all(EmailModel, 4)).find(({ title }) => title === '红包退回');
  // Three shares make up 9 and Bob takes one. If he drew 4, the letter would bring back 5, in the
  // same bound currency that Ann paid with, and Bob's 4 would be bound as well.
  expect([letter?.items, member!.bag.coins.get(bound)]).toEqual([`${bound}#${9 - money}`, money]);
  bob.forget();
  bob.send(UnionModel, 39, {});
  expect((await bob.next(UnionModel, 40)).unionRedPackBeanList).toEqual([]);
});

test('a camp pays its lowest rank, too: on the way up, or by mail', async () => {
  const [PURSE, WORK] = [302, 7];
  const { leader, member } = await found();
  leader!.guild!.camp = 1;
  // Enough for Ann to rise by her own request. Bob gets nothing of the kind, so his pay has to
  // come by mail the next day.
  for (const coin of [WORK, COINS]) leader!.gain(coin, 5000);
  ann.send(WeiwangModel, 3, {});
  await ann.pass(0);
  expect(leader!.bag.count(PURSE)).toBe(1);
  bob.forget();
  sandbox.world.skip(1);
  await bob.pass(500);
  // The purse is in the letter and not in the bag: it must not be paid out twice.
  expect(member!.bag.count(PURSE)).toBe(0);
  expect((await bob.all(EmailModel, 4)).map(({ items }) => items)).toContain(`${PURSE}#1`);
});

test('the tasks of a guild begin anew at midnight; what was earned and not taken comes by mail', async () => {
  const { leader } = await found();
  const [first = 0] = numbers(setting(Global.GUILD_TASKS));
  // Looked up afresh at each call, since the task is read again after midnight has changed it.
  const task = () => findTask(leader!, first)!;
  finish(leader!, task());
  ann.forget();
  sandbox.world.skip(1);
  await ann.pass(500);
  const parcels = (await ann.all(EmailModel, 4)).map(({ items }) => items);
  expect(parcels).toContain(task().row.rewards);
  expect(task().state).toBe(TaskState.Accepted);

  // Also for who was without a guild meanwhile.
  finish(leader!, task());
  // Ann is without a guild when the day changes, so the finished task must not come back as
  // finished with her next guild.
  ann.send(UnionModel, 59, {});
  await ann.next(UnionModel, 60);
  sandbox.world.skip(1);
  await ann.pass(500);
  leader!.bag.add(COINS, 10_000);
  ann.send(UnionModel, 4, { ...blankRequest(UnionModel, 4), name: '望月楼' });
  await ann.next(UnionModel, 13);
  expect(task().state).toBe(TaskState.Accepted);
});

test('those who play by themselves, and their guilds, have names that no other has or had', () => {
  const { world } = sandbox;
  const people = Array.from({ length: 80 }, () => {
    const walker = new Walker(world, 5);
    // Gone from the world, but his name stays taken: the 80 names must differ although hardly
    // anybody is there at the same time.
    world.heroes.delete(walker);
    return walker.name;
  });
  expect(new Set(people).size).toBe(people.length);
  const name = guildName(world);
  new Guild(name, new Walker(world, 5));
  expect(guildName(world)).not.toBe(name);
});

test('who has offered an alliance and then makes war is not allied as well', async () => {
  const { leader, bobId } = await found();
  // Bob must be out of the first guild before he can lead one of his own.
  ann.send(UnionModel, 19, { memberId: bobId });
  await bob.next(UnionModel, 15);
  const guild = new Guild('望月楼', [...sandbox.world.heroes][1]!);
  bob.send(UnionModel, 120, { unionId: leader!.guild!.id });
  await ann.pass(0);
  expect((await ann.all(UnionModel, 122)).at(-1)).toHaveLength(1);
  bob.send(UnionModel, 118, { unionId: leader!.guild!.id });
  await ann.pass(0);
  // Declaring war withdraws the offer, so the list of offers that Ann sees is empty again.
  expect((await ann.all(UnionModel, 122)).at(-1)).toEqual([]);
  // Her late consent finds no offer any more: one war, no ally.
  ann.send(UnionModel, 121, { unionId: guild.id, answer: AGREED });
  await ann.pass(0);
  expect([guild.wars.size, guild.allies.size]).toEqual([1, 0]);
  // A war lasts an hour, and its end is told to both sides' players by a prompt.
  await ann.pass(3_600_000);
  expect((await ann.all(PromptModel, 1)).at(-1)).toBe('和望月楼的交战结束了，再动手要加罪恶值');
  bob.send(UnionModel, 118, { unionId: leader!.guild!.id });
  await ann.pass(0);
  // There is nobody left to fight, and no end to tell of later.
  bob.forget();
  // Ann is the last member, so her guild closes down and takes its wars with it. The hour that
  // follows would bring Bob a second prompt if the end of the war were still pending.
  ann.send(UnionModel, 59, {});
  await ann.pass(3_600_000);
  expect((await bob.all(UnionModel, 125)).at(-1)).toEqual({ unionWarList: [], unionAllianceList: [] });
  expect(await bob.all(PromptModel, 1)).toEqual(['听雨楼解散了，交战到此为止']);
});

test('nobody is at war with the allies of his allies', async () => {
  const { leader, bobId } = await found();
  ann.send(UnionModel, 19, { memberId: bobId });
  await bob.next(UnionModel, 15);
  const own = leader!.guild!;
  const ally = new Guild('望月楼', sandbox.world.find(bobId)!);
  const third = new Guild('看花楼', new Walker(sandbox.world, 20));
  const befriend = (one: Guild, other: Guild) => {
    // Each guild keeps its own map of allies with the time they last until, so a bond has to be
    // entered on both sides. Infinity keeps it from running out.
    one.allies.set(other, Infinity);
    other.allies.set(one, Infinity);
  };
  const ask = async (n: 118 | 120, { id }: Guild): Promise<string | undefined> => {
    ann.send(UnionModel, n, { unionId: id });
    return (await ann.all(PromptModel, 2)).at(-1);
  };
  befriend(ally, third);
  own.wars.set(third, Infinity);
  // The ally is bound to the third guild, with which Ann's is at war: the alliance would put
  // enemies on one side.
  expect(await ask(120, ally)).toContain('正和看花楼交战');
  own.wars.delete(third);
  befriend(own, ally);
  // Ann's guild and the third have no bond of their own, but they share an ally, and that is
  // enough to rule out war.
  expect(await ask(118, third)).toBe('两家在同一个同盟里');
  expect(own.wars.size).toBe(0);
  // Those of an ally fight along.
  const foe = new Guild('听雪楼', new Walker(sandbox.world, 20));
  await ask(118, foe);
  expect((await bob.all(PromptModel, 1)).at(-1)).toContain('盟友');
  // Neither guild has declared this war. The pair names the two that did, also for the third
  // guild, which is two steps away from Ann's.
  expect([ally, third].map((guild) => guild.warWith(foe))).toEqual([
    [own, foe],
    [own, foe],
  ]);
});

test('who fights for the alliance spares his own guild, its allies and theirs, and everybody once it is over', () => {
  const { world } = sandbox;
  const [own, mate, ally, far, stranger] = Array.from({ length: 5 }, () => new Walker(world, 20));
  const place = world.places.get(1002)!;
  for (const one of [own, mate, ally, far, stranger]) {
    place.add(one!, 20, 60);
    one!.fought();
  }
  // Four guilds for five heroes: the mate joins the first one's. The places in this list are the
  // numbers used for the alliances below.
  const guilds = [own, ally, far, stranger].map((leader) => new Guild(leader!.name, leader!));
  guilds[0]!.take(mate!);
  own!.fightMode = FightMode.ALLIANCE;
  const struck = (): boolean[] => [mate, ally, far, stranger].map((other) => mayStrike(own!, other!));
  expect(struck()).toEqual([false, true, true, true]);
  // The second guild is bound to the first and to the third, which makes a chain: the first and
  // the third are allied only through it.
  for (const [one, other] of [
    [1, 0],
    [1, 2],
  ] as const) {
    guilds[one]!.allies.set(guilds[other]!, Infinity);
    guilds[other]!.allies.set(guilds[one]!, Infinity);
  }
  // Of the four, only the stranger may still be struck; before the bonds it was everybody but the
  // mate.
  expect(struck()).toEqual([false, false, false, true]);
  expect(own!.bean().asuramName).toBe(far!.bean().asuramName);
  place.isOver = true;
  expect(struck()).not.toContain(true);
});

test('what somebody has done for one guild is no merit in the next', async () => {
  const { leader, member } = await found();
  const merits = async (): Promise<number[]> => {
    ann.send(UnionModel, 10, {});
    const { memberInfo } = (await ann.all(UnionModel, 5)).at(-1)!;
    return memberInfo.map((one) => one!.contribution.toNumber());
  };
  member!.gain(CONTRIBUTION, 50);
  expect(await merits()).toEqual([0, 50]);
  const { guild } = leader!;
  // Bob gets another guild, and Ann follows him there. Merit is counted together with the guild it
  // was earned in, so his 50 read as 0 here.
  new Guild('观潮阁', member!);
  guild!.leave(leader!);
  member!.guild!.take(leader!);
  expect(await merits()).toEqual([0, 0]);
});

test('whoever has struck a boss of the treasure land gets what it guards', async () => {
  const { leader, member } = await found();
  const [boss = 0] = numbers(setting(43180));
  const treasures = numbers(setting(Global.GUILD_TREASURES));
  const guard = new Monster(boss, { x: leader!.x, y: leader!.y, range: 0 });
  leader!.place!.add(guard, leader!.x, leader!.y);
  guard.feel(1, leader!);
  guard.lose(guard.hp);
  guard.feel(1, member!);
  // The setting names two treasures, and Bob has one of each.
  expect(treasures.map((itemId) => member!.bag.count(itemId))).toEqual([1, 1]);
});

test('a treasure land stays as its guests leave it, and a hero sees two a week, in whichever guild', async () => {
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes];
  hero!.level = 60;
  // Enough for founding three guilds in a row.
  hero!.bag.add(COINS, 100_000);
  hero!.bag.add(MONEY, 1000);
  const enter = async (): Promise<unknown> => {
    ann.send(UnionbaodiModel, 2, {});
    await ann.pass(0);
    // If he is refused he doesn't set out, and there would be no arrival to wait for.
    if (hero!.heading) await ann.arrive();
    return hero!.place;
  };
  const lands: unknown[] = [];
  for (const name of ['听雨楼', '听风楼', '听雪楼']) {
    // The rest after leaving a guild holds for joining one, not for founding one, so the next can
    // follow at once.
    ann.send(UnionModel, 4, { ...blankRequest(UnionModel, 4), name });
    await ann.pass(0);
    ann.send(UnionbaodiModel, 1, {});
    await ann.pass(0);
    const land = await enter();
    if (land instanceof Instance) {
      hero!.goBack();
      await ann.arrive();
      await ann.pass(5000);
      // Coming back leads to the very same place and doesn't count as another visit: he enters
      // four times but sees two lands, and the third guild's stays closed to him.
      expect(await enter()).toBe(land);
      lands.push(land);
    }
    ann.send(UnionModel, 59, {});
    await ann.pass(0);
    if (hero!.heading) await ann.arrive();
  }
  expect(lands).toHaveLength(2);
});
