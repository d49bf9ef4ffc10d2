/*
 * These tests play chat, naming, guilds and friend lists from the client's side: they send
 * requests as connected players and compare the messages that come back. A few reach into the
 * world directly to set up a hero or to change one behind the client's back. Every test gets a
 * fresh sandbox and a connected ann, who has no hero in the world until the test enters her. Where
 * no single reply is awaited, time is passed first so that the requests are handled before the
 * messages are read.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Channel } from '#logic/chat/channels';
import { ChatModel } from '#net/models/ChatModel';
import { FriendModel, PeopleList } from '#net/models/FriendModel';
import { PromptModel } from '#net/models/PromptModel';
import { UnionModel } from '#net/models/UnionModel';
import { UserModel } from '#net/models/UserModel';
import { Long } from '#platform/Long';
import { blankRequest } from '../../server/blank';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';

let sandbox: Sandbox;
let ann: TestPlayer;
beforeEach(async () => {
  sandbox = await stillWorld();
  ann = await TestPlayer.connect(sandbox);
});
afterEach(() => sandbox.close());

test('players are heard on the channels of players only, whomever they name', async () => {
  const bob = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const targetId = await bob.enter('bob');
  // Sent first and with bob as their target, so a leak from one of these would show up ahead of
  // the two allowed channels.
  const others = [0, Channel.SYSTEM, Channel.ALLIANCE, Channel.APART, 10, 99];
  for (const channel of [...others, Channel.WORLD, Channel.PRIVATE])
    ann.send(ChatModel, 3, { targetId, channel, text: '开仓放粮', itemLids: [], equipIndexes: [] });
  await ann.pass(0);
  const heard = (await bob.all(ChatModel, 4)).map(({ type }) => type);
  // The comparison is exact: an extra message, a missing one or a changed order fails it.
  expect(heard).toEqual([Channel.WORLD, Channel.PRIVATE]);
});

test('names can be read, and none passes for the game itself', async () => {
  ann.send(UserModel, 1, { ...blankRequest(UserModel, 1), username: 'ann' });
  // Besides the empty name, these are blank-looking letters, a line break and a zero-width space,
  // markup, words that sound official, the same in full-width letters or split by a space, and a
  // name that is too long.
  const refused = [
    '',
    '\u3164',
    '\u2800',
    '甲\u2028乙',
    '甲\u200b',
    '<b>甲',
    '【系统】',
    '系 统公告',
    'ＧＭ01',
    '甲'.repeat(15),
  ];
  for (const name of refused) ann.send(UserModel, 3, { name, sex: 1, career: 1 });
  await ann.pass(0);
  // As many refusals as names means that none slipped through.
  expect((await ann.all(UserModel, 2)).length).toBe(refused.length);
  // Latin and Chinese letters may mix, with a dot between them, within the length allowed.
  ann.send(UserModel, 3, { name: 'Alexander·甲', sex: 1, career: 1 });
  expect((await ann.all(UserModel, 18)).length).toBe(1);
});

test('guilds are named and speak by the same rule, and notices show names as they were written', async () => {
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes];
  // Level and means come first, so that the name alone decides whether the guild can be founded.
  hero!.level = 15;
  hero!.bag.add(1, 10_000);
  ann.forget();
  const found = (name: string) => ann.send(UnionModel, 4, { ...blankRequest(UnionModel, 4), name });
  found('<font size="44">');
  expect(await ann.next(PromptModel, 2)).toBe('行会名不可用');
  found('听雨楼');
  await ann.next(UnionModel, 13);
  ann.send(UnionModel, 6, { announcement: '<a href="event:open|520">领奖</a>' });
  expect(await ann.next(PromptModel, 2)).toBe('公告里有不能用的字');
  ann.send(UnionModel, 6, { announcement: '今晚八点，城门见。' });
  expect(await ann.next(UnionModel, 16)).toBe('今晚八点，城门见。');
  // Unlike a guild name or announcement, a notice isn't refused for its markup but arrives
  // escaped, so it reads as plain text.
  hero!.warn('<b>甲</b>向你们宣战了');
  expect(await ann.next(PromptModel, 2)).toBe('&lt;b&gt;甲&lt;/b&gt;向你们宣战了');
});

test('who has gone can be asked to be a friend all the same, or be ignored from then on', async () => {
  const bob = await TestPlayer.connect(sandbox);
  const annId = await ann.enter('ann');
  const uid = await bob.enter('bob');
  // The hero is kept in hand before he leaves, as the rest of the test still needs his name and
  // level.
  const hero = sandbox.world.find(uid)!;
  hero.leave();
  const { FRIENDS, BLACK } = PeopleList;
  ann.send(FriendModel, 4, { type: FRIENDS, uid, name: '' });
  await ann.pass(0);
  bob.send(FriendModel, 1, {});
  expect((await bob.all(FriendModel, 8)).at(-1)).toMatchObject([{ uid: annId }]);
  // This time the id is zero, so he has to be found by name, and the answer must carry his real
  // id.
  ann.send(FriendModel, 4, { type: BLACK, uid: Long.Zero, name: hero.name });
  expect((await ann.all(FriendModel, 3)).at(-1)).toMatchObject({ type: BLACK, friend: { uid } });
  // A list keeps up with whom it names.
  hero.learn(5000);
  await ann.pass(0);
  expect((await ann.all(FriendModel, 3)).at(-1)).toMatchObject({ friend: { level: hero.level } });
  // Had the level stayed at 1, the check above could have passed on the old entry.
  expect(hero.level).toBeGreaterThan(1);
});
