/*
 * Checks what reaches a hero by mail: goods without room, rewards left untaken at midnight, prizes
 * of races, and lessons. The tests prepare a hero directly on the server, act as his client, and
 * skip days to bring on the midnight work. A short pass of time after a skip lets the mails arrive
 * before they are read. Expected rewards are mostly taken from the content tables, so they follow
 * changes there.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { itemCounts, sumCounts } from '#logic/text/items';
import { EmailModel } from '#net/models/EmailModel';
import { OfficialModel } from '#net/models/OfficialModel';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { content } from '../content';
import type { Sandbox } from '../startSandbox';
import { stillWorld, TestPlayer } from '../TestPlayer';
import { artifacts } from '../world/artifacts';
import type { Hero } from '../world/Hero';
import { obey } from '../web/control';
import { sendMail } from './mail';

const SWORD = 11012;
const PART = 5637;
const LEVEL_RACE = 1002;
const CHARMS = 2;

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await stillWorld(() => 0.5);
});
afterEach(() => sandbox.close());

test('what has no room in the bag comes by mail, and stays there until there is some', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes] as [Hero];
  // Swords don't share a slot, so adding as many as there are free slots fills the bag completely.
  hero.bag.add(SWORD, hero.bag.free);
  hero.gainAll(`${PART}#1&${PART}#1&${SWORD}#1`);
  const { id, items } = (await ann.all(EmailModel, 4)).at(-1)!;
  // The two single parts are summed to one entry of 2, and nothing of the gift has slipped into
  // the bag.
  expect([items, hero.bag.count(PART)]).toEqual([`${PART}#2&${SWORD}#1`, 0]);
  ann.send(EmailModel, 5, { ids: [id] });
  await ann.pass(100);
  // Asking for the items while the bag is full gives nothing and must not use up the mail.
  expect(hero.bag.count(PART)).toBe(0);
  // Two slots are needed: one for the stack of parts and one for the sword in the same mail.
  for (let i = 0; i < 2; i++) hero.bag.take(SWORD, 1);
  ann.send(EmailModel, 5, { ids: [id] });
  await ann.pass(100);
  expect(hero.bag.count(PART)).toBe(2);
  // More of it lies on the same stack.
  hero.bag.add(SWORD, hero.bag.free);
  sendMail(hero, { title: '', content: '', items: `${PART}#3` });
  const more = (await ann.all(EmailModel, 4)).at(-1)!;
  ann.send(EmailModel, 5, { ids: [more.id] });
  await ann.pass(100);
  // The bag is full again, but 2 parts and 3 more fit on the stack that is there.
  expect(hero.bag.count(PART)).toBe(5);
});

test('at midnight the merits begin anew; rewards that were earned and not taken come by mail', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes] as [Hero];
  for (const task of Object.values(content.tables.dailytask)) {
    // Gives exactly what the task asks for, so that it can be handed in at once.
    hero.gainAll(task.cost);
    ann.send(OfficialModel, 5, { taskId: task.id });
  }
  await ann.pass(100);
  const rewards = Object.values(content.tables.dailyReward);
  // One reward is taken by hand; it must be missing from the mail that comes at midnight.
  ann.send(OfficialModel, 2, { rewardId: rewards[0]!.id });
  await ann.pass(100);
  const earned = (await ann.all(OfficialModel, 1)).at(-1)!.dailyPoint;
  // Clears the old merits, so that the next such message is the one of the new day.
  ann.forget();
  sandbox.world.skip(1);
  await ann.pass(3000);
  // Merits earned decide what is owed: rewards that need more are not sent, and the first has been
  // taken.
  const left = rewards.slice(1).filter(({ needPoints }) => needPoints <= earned);
  // Guards the comparison below, which would prove little if nothing were owed.
  expect(left.length).toBeGreaterThan(0);
  const sent = (await ann.all(EmailModel, 4)).map(({ items }) => items);
  expect(sent).toContain(left.map(({ reward }) => reward).join('&'));
  expect(await ann.next(OfficialModel, 1)).toMatchObject({ dailyPoint: 0, dailyRewardDrawList: [] });
});

test('a month card pays for each of its days, whether its owner comes or not', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [card] = Object.values(content.tables.valuecardrewardCfg);
  obey(sandbox.world, { do: 'pay', product: card!.rechargeid });
  // One share for each day of the card, in order, so slices of it stand for spans of days.
  const shares = Object.values(content.tables.valuecardCfg[card!.type]!).map(({ rate }) => rate);
  // Compares amounts by item, whatever the order or the splitting of the text. Without a mail the
  // text is empty and so is the result.
  const sumOf = (items = '') => Object.fromEntries(sumCounts(itemCounts(items)));
  const paidAfter = async (days: number) => {
    ann.forget();
    sandbox.world.skip(days);
    await ann.pass(500);
    return sumOf((await ann.all(EmailModel, 4)).find(({ title }) => title === '月卡奖励补发')?.items);
  };
  // The spans follow one another: the first skip pays share 0, the next shares 1 and 2, and the
  // long one whatever remains. After that the card has run out and no mail comes.
  expect(await paidAfter(1.5)).toEqual(sumOf(shares[0]));
  expect(await paidAfter(2)).toEqual(sumOf(shares.slice(1, 3).join('&')));
  expect(await paidAfter(40)).toEqual(sumOf(shares.slice(3).join('&')));
  expect(await paidAfter(1)).toEqual({});
});

test('the places of a race are paid at midnight, as they were when the day ended', async () => {
  const ann = await TestPlayer.connect(sandbox);
  const bob = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  await bob.enter('bob');
  const [first, second] = [...sandbox.world.heroes] as [Hero, Hero];
  // Bob has the higher level, so the one who entered second must come first in the race.
  [first.level, second.level] = [20, 30];
  sandbox.world.skip(1);
  await ann.pass(500);
  const [best, next] = content.tables.activityranks[LEVEL_RACE]!;
  const prize = async (player: TestPlayer) =>
    (await player.all(EmailModel, 4)).find(({ title }) => title === '等级排行奖励')?.items;
  // Ann, at level 20, has the prize of the second row, and Bob, at level 30, that of the first.
  expect([await prize(ann), await prize(bob)]).toEqual([next!.showReward, best!.showReward]);
});

test('who has earned a place has its prize once, however late he comes back', async () => {
  const ann = await TestPlayer.connect(sandbox);
  const bob = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const hero = sandbox.world.find(await bob.enter('bob'))!;
  // Puts him above the other player in the race of levels, while the gift below earns him a place
  // among the givers.
  hero.level = 30;
  hero.bag.add(CHARMS, 20_000);
  bob.send(ShachengjuanxianModel, 1, { activityId: 86, amount: 10_000 });
  await bob.next(ShachengjuanxianModel, 3);
  await bob.leave();
  await ann.pass(120_000);
  // The days are skipped singly, with time to work after each, so that a prize paid again at a
  // later midnight would show up as a second mail.
  for (let day = 0; day < 9; day++) {
    sandbox.world.skip(1);
    await ann.pass(500);
  }
  const again = await TestPlayer.connect(sandbox);
  // The same name on a new connection brings back the same hero, with what was sent to him while
  // he was away.
  await again.enter('bob');
  again.send(EmailModel, 1, {});
  const titles = (await again.next(EmailModel, 2)).emails.map((mail) => mail?.title ?? '');
  const prizes = ['等级排行奖励', '王城捐献榜奖励'];
  // Counts the mails of each title, since merely finding one would not reveal a prize that was
  // paid twice.
  expect(prizes.map((prize) => titles.filter((title) => title === prize).length)).toEqual([1, 1]);
});

test('gifts for the castle are ranked by the week, and strengthen their giver for good', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes] as [Hero];
  hero.bag.add(CHARMS, 20_000);
  // Read before the gift: the 10,000 charms must add 100 to exactly this value.
  const health = hero.attributes[1]!;
  ann.send(ShachengjuanxianModel, 1, { activityId: 86, amount: 10_000 });
  expect(await ann.next(ShachengjuanxianModel, 3)).toMatchObject({ count: 10_000, oldcount: 10_000 });
  expect(hero.attributes[1]).toBe(health + 100);
  sandbox.world.skip(7);
  await ann.pass(500);
  // After a week `count` starts again at 0, while `oldcount` keeps the sum of all gifts.
  expect(await ann.next(ShachengjuanxianModel, 3)).toMatchObject({ count: 0, oldcount: 10_000 });
  const titles = (await ann.all(EmailModel, 4)).map(({ title }) => title);
  expect(titles).toContain('王城捐献榜奖励');
});

test('a hero who rises gets the lessons of his levels once, and takes what lies in them', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes] as [Hero];
  const lessons = async () => {
    // Older answers are dropped first, so that the list read is the one just asked for.
    ann.forget();
    ann.send(EmailModel, 1, {});
    return (await ann.next(EmailModel, 2)).baodians.map((lesson) => lesson!);
  };
  expect(await lessons()).toEqual([]);
  hero.level = 12;
  const [lesson, ...others] = await lessons();
  // The rise to level 12 brings a single lesson, with five each of two items.
  expect([others.length, lesson?.items]).toEqual([1, '103#5&104#5']);
  ann.send(EmailModel, 5, { ids: [lesson!.id] });
  ann.send(EmailModel, 7, { ids: [lesson!.id] });
  await ann.pass(0);
  // Five and not ten: the items were given once. The lesson stays in the list after both requests.
  expect([hero.bag.count(103), (await lessons()).length]).toEqual([5, 1]);
});

test('a full box loses its oldest mails, and its player hears which', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes] as [Hero];
  ann.send(EmailModel, 1, {});
  // The list begins with the newest mail, so the oldest is its last.
  const oldest = (await ann.next(EmailModel, 2)).emails.at(-1)!;
  // These mails carry no items, so those with items that are found at the end were there before.
  for (let i = 0; i < 100; i++) sendMail(hero, { title: `${i}`, content: '', items: '' });
  await ann.pass(100);
  const gone = (await ann.all(EmailModel, 8)).flat();
  expect(gone[0]).toEqual(oldest.id);
  ann.send(EmailModel, 1, {});
  const kept = (await ann.next(EmailModel, 2)).emails;
  // Nobody loses what he hasn't taken yet, while others can go.
  expect([kept.length, kept.filter((mail) => mail?.items).length]).toEqual([100, 3]);
});

test('what a privilege and an artifact give each day comes by mail when it was not taken', async () => {
  const ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  const [hero] = [...sandbox.world.heroes] as [Hero];
  const [PRIVILEGE, FIRST_ARTIFACT] = [1202, 1];
  // Lets one day go by and tells, for the privilege and the artifact in this order, whether a mail
  // made up for the reward.
  const comes = async () => {
    ann.forget();
    sandbox.world.skip(1);
    await ann.pass(500);
    const titles = (await ann.all(EmailModel, 4)).map(({ title }) => title);
    return ['神兵城特权', '法器'].map((of) => titles.includes(`${of}奖励补发`));
  };
  // Without either of them a new day brings no such mail.
  expect(await comes()).toEqual([false, false]);
  obey(sandbox.world, { do: 'pay', product: PRIVILEGE });
  artifacts(hero).level = FIRST_ARTIFACT;
  expect(await comes()).toEqual([true, true]);
  // Marks the artifact's reward as taken today, so the privilege's mail comes alone.
  artifacts(hero).isRewarded = true;
  expect(await comes()).toEqual([true, false]);
});
