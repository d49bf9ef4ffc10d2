/*
 * Plays the offers through a connected player, from purchase or deed to claim, mail and the turn
 * of a day. Most tests share a customer made anew for each of them, order products or raise events
 * on the hero directly, and then read what the client was told. Time moves only by hand: the
 * world's clock is skipped ahead, and `dawn` or `dusk` then does for the hero what that hour
 * brings. A request answers with the text of its refusal, or with undefined when it went through.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { TaskState } from '#logic/states';
import { ActivityModel } from '#net/models/ActivityModel';
import { EmailModel } from '#net/models/EmailModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { md5 } from '#platform/services/md5';
import { content, setting } from '../../content';
import { state, submit } from '../../web/naming';
import { dawn, dusk } from '../../world/days';
import { happened } from '../../world/happenings';
import type { Monster } from '../../world/Monster';
import { newCustomer } from '../../TestCustomer';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { whyNotSold } from '../activities/shapes';
import { daysPaid, order, paid } from '../orders';
import { tasksOn } from '../tasks';
import { mayName, paidForNaming } from './naming';

const TALISMANS = 2;
const CHESTS = 306;
const SEVEN_DAYS = 491;
let customer: Awaited<ReturnType<typeof newCustomer>>;

// Tests change levels, payments and clocks at will, so none may inherit the world of another.
beforeEach(async () => {
  customer = await newCustomer();
});
afterEach(() => customer.sandbox.close());

// Each row has a name, the request, a claim that is ready and one that is still ahead. The last
// names just the fields that differ, as `paid: 1` does for the same floor of the tower.
test.each([
  ['a gear of blessings', 223, { activityId: 37003, configId: 3700302 }, { configId: 3700305 }],
  ['a day with a recharge', 240, { activityId: 37001, configId: 3700102 }, { configId: 3700105 }],
  ['a day of a value card', 242, { activityId: 200018, configId: 1002 }, { configId: 1003 }],
  ['a day of a fund', 274, { configId: 6706102 }, { configId: 6706201 }],
  ['a floor of a tower', 278, { configId: 670202, paid: 0 }, { paid: 1 }],
  ['a pack of the day', 280, { configId: 3700202 }, { configId: 3700203 }],
  ['a task', 294, { configId: 180312 }, { configId: 180313 }],
  ['a step of a road', 296, { configId: 180202, big: false }, { big: true }],
  ['a first find', 300, { configId: 408002 }, { configId: 408003 }],
  ['a day of a pass', 355, { configId: 70400021 }, { configId: 70400022 }],
])('%s is given once, when it is reached', (_, request, ready, ahead) =>
  customer.claimOnce(request, ready, ahead),
);

test('a pack comes with what was chosen, and no more often than it is sold', async () => {
  const { hero, ask } = customer;
  const chosen = 8012;
  // Choice 6 is refused and choice 2 accepted. The choice has to be made before the orders,
  // because the pack is filled with it when it is paid.
  expect(await ask(248, { activityId: 37005, configId: 3700502, choice: 6 })).toBeTruthy();
  expect(await ask(248, { activityId: 37005, configId: 3700502, choice: 2 })).toBeUndefined();
  for (let i = 0; i < 3; i++) order(hero, 312);
  expect([hero.bag.count(CHESTS), hero.bag.count(chosen)]).toEqual([12, 2]);
});

test('a pack with a limit for the day is on sale again the next day', () => {
  const { hero } = customer;
  const MULTIPLIED = 316;
  // Five orders use up the limit of the day, which the refusal below confirms before the clock
  // moves.
  for (let i = 0; i < 5; i++) order(hero, MULTIPLIED);
  expect(whyNotSold(hero, MULTIPLIED)).toBeTruthy();
  hero.world.skip(1);
  dawn(hero);
  expect(whyNotSold(hero, MULTIPLIED)).toBeUndefined();
});

test.each([
  ['the second bounties', 314],
  ['the power of the spirits', 5961],
  ['the hunt while away', 1203],
  ['the patrol', 2801],
  ['a pack of a tower', 4504],
])('%s is paid once', (_, product) => {
  const { hero } = customer;
  const before = paid(hero).yuan;
  order(hero, product);
  order(hero, product);
  // Two orders cost the price of one, so the second is turned down before it is counted as paid.
  expect(paid(hero).yuan - before).toBe(content.tables.recharge[product]!.rmb);
  expect(whyNotSold(hero, product)).toBe('已经买过了，不用再付钱');
});

test('a fund pays who has bought it, and its prize comes once all of it is bought', async () => {
  const { hero, ask } = customer;
  const prize = { activityId: 6706 };
  // The prize needs each group of the fund. After this order one is still lacking, so the prize is
  // refused; product 356 completes the fund. The third request for the prize fails because it has
  // been had.
  order(hero, 355);
  expect(await ask(274, { configId: 6706201 })).toBeUndefined();
  expect(await ask(306, prize)).toBeTruthy();
  order(hero, 356);
  expect(await ask(306, prize)).toBeUndefined();
  expect(await ask(306, prize)).toBeTruthy();
});

test('a draw costs more each time, leaves out what is won, and ends with its last round', async () => {
  const { hero, player, ask } = customer;
  const draw = () => ask(311, { activityId: 430001 });
  hero.bag.add(TALISMANS, 24);
  expect([await draw(), await draw()]).toEqual([undefined, '灵符不足']);
  // The 14 talismans left after the first draw are too few for the second, which shows that the
  // price rises.
  expect(hero.bag.count(TALISMANS)).toBe(14);
  hero.bag.add(TALISMANS, 100_000);
  // 23 more draws make 24 with the first. Round 3 is then one past the last, so the prizes lie in
  // two rounds.
  for (let i = 1; i < 24; i++) expect(await draw()).toBeUndefined();
  const [state] = await player.all(ActivityModel, 310);
  expect([state!.round, new Set(state!.rewardList).size]).toEqual([3, 24]);
  expect(await draw()).toBe('已抽完所有奖励');
});

test('a task of an event is done by doing it', async () => {
  const { hero, ask } = customer;
  expect(await ask(294, { configId: 180313 })).toBeTruthy();
  // The event is raised with a bare object that has just the fields needed here. Without `isBoss`
  // the handler that gives points for bosses returns at once.
  happened('killed', hero, { monsterId: 6101, row: { type: 4 } } as Monster);
  expect(await ask(294, { configId: 180313 })).toBeUndefined();
});

test('what a day of the seven has earned comes by mail when nobody has taken it', async () => {
  const sandbox = await stillWorld();
  const player = await TestPlayer.connect(sandbox);
  await player.enter('ann');
  const hero = [...sandbox.world.heroes][0]!;
  // The tasks of the first group are set to done by hand and never claimed, so dawn finds rewards
  // to send after them.
  for (const task of tasksOn(hero, SEVEN_DAYS)) if (task.row.taskgroupid === 1) task.state = TaskState.Finish;
  hero.world.skip(1);
  dawn(hero);
  const mails = await player.all(EmailModel, 4);
  const [mail] = mails.filter(({ title }) => title === '七日封神奖励补发');
  expect(mail?.items).toContain(`${CHESTS}#1`);
  await sandbox.close();
});

test('draws that a recharge has earned are made for who leaves them at midnight', async () => {
  const { hero, ask, player } = customer;
  const [WHEEL, A_HUNDRED_YUAN] = [32001, 3];
  // The level is set before the order, so that the hero is far enough for both draws when the
  // recharge counts.
  hero.level = 30;
  order(hero, A_HUNDRED_YUAN);
  hero.world.skip(1);
  dawn(hero);
  const titles = (await player.all(EmailModel, 4)).map(({ title }) => title);
  expect(titles).toEqual(expect.arrayContaining(['如意转盘奖励补发', '充值寻宝奖励补发']));
  // The draws were made at midnight and their prizes mailed, so none may be left to ask for.
  expect(await ask(227, { activityId: WHEEL, group: 1 })).toBeTruthy();
});

test('the bundle of value cards gives a month of each, also of one that still runs', async () => {
  const { hero, player } = customer;
  const monthsLeft = async () => {
    const told = await player.all(ActivityModel, 244);
    // Rounding up counts a month that has begun as a whole one: 45 days left are 1.5 months and
    // give 2.
    return told
      .at(-1)!
      .valueCarBean.map((card) => Math.ceil((card!.endTime - hero.world.seconds()) / (30 * 86_400)));
  };
  const bundle = Number(setting(43501).split('&')[0]);
  order(hero, bundle);
  // The first card still ran and is extended to a second month, while the others start with one.
  // The next bundle adds one to each.
  expect(await monthsLeft()).toEqual([2, 1, 1]);
  order(hero, bundle);
  expect(await monthsLeft()).toEqual([3, 2, 2]);
});

test('what is given anew each day is told so at midnight', async () => {
  const { hero, player } = customer;
  const stateOf = async () => (await player.all(RechargeModel, 108)).at(-1)!.infos[0]!.state;
  player.send(RechargeModel, 107, { giftId: 1 });
  // State 2 is what the claim leaves behind; after midnight the same gift is back at 1.
  expect(await stateOf()).toBe(2);
  hero.world.skip(1);
  dawn(hero);
  expect(await stateOf()).toBe(1);
});

test('days on which a player was away are days without recharges', () => {
  const { hero } = customer;
  order(hero, 334);
  expect(daysPaid(hero, 1, 0)).toBe(1);
  // Three days pass with a single dawn, so the days between must be filled in as days without
  // payment. The recharge then lies three days back: it is found when looking that far, and not
  // when looking back two.
  hero.world.skip(3);
  dawn(hero);
  expect([daysPaid(hero, 1, 3), daysPaid(hero, 1, 2)]).toEqual([1, 0]);
});

test('who has paid too little for a day of the ladder can do it on another one', async () => {
  const { ask, hero } = customer;
  // The history is written directly, three earlier days and today, which saves playing through
  // them.
  Object.assign(paid(hero), { before: [600, 600, 600], today: 3000 });
  expect(await ask(240, { activityId: 37001, configId: 3700103 })).toBeUndefined();
});

test('who has had the prizes for all days with a recharge begins anew on the next one', async () => {
  const { ask, hero, player } = customer;
  // Ten paid days are enough for each prize of the page, so all that remain can be claimed in one
  // go.
  Object.assign(paid(hero), { before: Array(10).fill(600), today: 0 });
  const rows = rowsWith(content.tables.daysrewards, 'activityid', 37002);
  const claim = (place: number) => ask(281, { configId: rows[place]!.id });
  // Veterans have had the first one.
  for (let place = 1; place < rows.length; place++) expect(await claim(place)).toBeUndefined();
  hero.world.skip(1);
  dawn(hero);
  await player.pass(0);
  // With the last prize taken, the new day starts from nothing, so even the first one must be
  // earned again. One order then reaches the first and not the second.
  expect(await claim(0)).toBe('还没有达成');
  order(hero, 1);
  expect([await claim(0), await claim(1)]).toEqual([undefined, '还没有达成']);
});

test('packs of a day, and of a week, are sold anew when it begins', () => {
  const { hero } = customer;
  // The last pack of each page, which is sold once: of the day, with a track, of the week, and for good.
  const sold = [516, 527, 507, 103];
  const canBuy = () => sold.map((product) => whyNotSold(hero, product) === undefined);
  // The steps add up: after a day and then a week, eight days have gone by since the purchase.
  const after = (days: number) => {
    hero.world.skip(days);
    dawn(hero);
    return canBuy();
  };
  for (const product of sold) order(hero, product);
  // The properties are evaluated in the order in which they are written, and each later one moves
  // the clock, so they mustn't be reordered.
  const all = { of: canBuy(), day: after(1), week: after(7) };
  expect(all).toMatchObject({ of: [false, false, false, false], week: [true, true, true, false] });
  // The pack of the week is left out here, since the next day may or may not begin a new week.
  expect(all.day.slice(0, 2)).toEqual([true, true]);
});

test('packs in sets follow each other at once; each week they begin anew, as do prizes for their number', async () => {
  const { hero, player } = customer;
  const setNow = async () => (await player.all(ActivityModel, 333)).at(-1)?.bean[0]?.value;
  hero.level = 30;
  // Buying the first set keeps it at 1, and the next order moves on to 2 without waiting for a new
  // day.
  order(hero, 517);
  expect(await setNow()).toBe(1);
  order(hero, 518);
  expect(await setNow()).toBe(2);

  hero.world.skip(7);
  dawn(hero);
  // Three things must happen at the turn of the week: the set goes back to 1, the track for the
  // number of packs is emptied, and a prize that was earned on it and not taken comes by mail.
  expect(await setNow()).toBe(1);
  const tracks = await player.all(ActivityModel, 114);
  expect(tracks.findLast(({ activityId }) => activityId === 15007)).toMatchObject({
    count: 0,
    rewardList: [],
  });
  const mails = await player.all(EmailModel, 4);
  expect(mails.find(({ title }) => title === '直购有礼奖励补发')?.items).toContain('305#1');
});

test('the second road of a hero counts from its beginning', async () => {
  const { hero, ask, player } = customer;
  const step = { configId: 180601, big: false };
  hero.world.skip(29);
  dawn(hero);
  await player.pass(1000);
  expect(await ask(296, step)).toBe('还没有达成');
  const monster = { monsterId: 6101, row: { type: 1 } } as Monster;
  // The road has begun by now, so these hundred kills count; the refusal above shows that it began
  // without progress.
  for (let i = 0; i < 100; i++) happened('killed', hero, monster);
  expect(await ask(296, step)).toBeUndefined();
});

test('what a paid card gives after the end of its activity comes by mail', async () => {
  const { hero, player } = customer;
  order(hero, 108);
  hero.world.skip(40);
  dawn(hero);
  const mails = await player.all(EmailModel, 4);
  // One dawn after 40 days has to make up for all the days passed over, and the mail holds their
  // chests as one sum.
  expect(mails.find(({ title }) => title === '超值双卡奖励补发')?.items).toContain(`${CHESTS}#28`);
});

test('a week of shares comes day by day', async () => {
  const { hero, ask } = customer;
  const week = { activityId: 360_002, configId: 21 };
  const nextDay = () => {
    hero.world.skip(1);
    dawn(hero);
  };
  order(hero, 334);
  // The same request is refused on the same day and works again after the next dawn, so the share
  // is counted by the day.
  expect([await ask(270, week), await ask(270, week)]).toEqual([undefined, '已经领取过了']);
  nextDay();
  expect(await ask(270, week)).toBeUndefined();
});

test('the lucky number is told in the evening, and digits that come later wait for the next one', async () => {
  const { hero, player } = customer;
  const { world } = hero;
  const luck = async () => (await player.all(ActivityModel, 317)).at(-1)!;
  const EVENING = 20 / 24;
  // The part of the day already gone is taken off, so the clock lands on 20:00 whatever the hour:
  // from 06:00 it moves by 20/24 - 6/24, which is 14 hours.
  world.skip(EVENING - (world.timeAt() - world.midnight) / 86_400_000);
  dusk(hero);
  const { luckyNum } = await luck();
  expect(luckyNum).toBeGreaterThan(0);
  // Three digits from the start and five new ones make eight of nine at most, so the drawn number
  // can be avoided each time.
  for (let i = 0; i < 5; i++) happened('paid', hero, 301);
  const { playerNums } = await luck();
  expect(playerNums).not.toContain(luckyNum);
  world.skip(1 - EVENING);
  dawn(hero);
  // The digits collected after the draw outlast midnight, while the number itself goes back to 0.
  expect(await luck()).toMatchObject({ playerNums, luckyNum: 0 });
});

test('draws for recharges and for bosses begin anew every week, and come by mail to who has left them', async () => {
  const { hero, player, ask } = customer;
  // Without a past the hero starts with no draws made or earned, so the counts below come from
  // this test alone.
  Object.assign(hero.world, { veterans: false });
  const boss = { monsterId: 6101, isBoss: true, row: { type: 4 } } as Monster;
  const [SMASH, FEAST] = [246, 292];
  const smash = (index: number) => ask(SMASH, { activityId: 6005, configId: 0, index });
  const drawn = () => ask(FEAST, { activityId: 280_018, configId: 1 });
  const week = async (): Promise<string[]> => {
    // Old messages are dropped first, so the titles returned belong to this week's mails.
    player.forget();
    hero.world.skip(7);
    dawn(hero);
    return (await player.all(EmailModel, 4)).map(({ title }) => title);
  };
  await week();
  // A second pass shows that the new week really gives fresh draws, and doesn't just carry on with
  // the first one's.
  for (let round = 0; round < 2; round++) {
    order(hero, 503);
    for (let i = 0; i < 8; i++) happened('killed', hero, boss);
    expect([await smash(0), await drawn(), await drawn()]).toEqual([undefined, undefined, '抽奖次数已用完']);
    expect(await week()).toEqual(expect.arrayContaining(['砸金蛋奖励补发', '首领盛宴奖励补发']));
  }
  // Nothing was earned in the last week, so both draws are refused: what was left has gone out by
  // mail and doesn't carry over.
  expect([await smash(0), await drawn()]).toEqual(['金锤不足！', '进度不足']);
});

test('six of all the numbers of a day win, whoever holds them, and everybody reads the same ones', async () => {
  const { hero, player } = customer;
  const { world } = hero;
  // So many numbers make it likely that the hero holds some of the six, though the checks below
  // hold even if he has none.
  happened('bought', hero, 72_001, 300);
  world.skip(20 / 24 - (world.timeAt() - world.midnight) / 86_400_000);
  dusk(hero);
  const told = async () => (await player.all(ActivityModel, 207)).at(-1)!;
  const { selfNums, bigRewardNums: all } = await told();
  const bigRewardNums = present(all);
  const own = bigRewardNums.filter(({ name }) => name === hero.name).map(({ num }) => num);
  expect([selfNums.length, new Set(bigRewardNums.map(({ num }) => num)).size]).toEqual([300, 6]);
  // The hero's wins are found once by the holder's name and once by his own numbers. Both lists
  // must agree, and each winning number brings a mail of its own.
  expect(own).toEqual(bigRewardNums.map(({ num }) => num).filter((num) => selfNums.includes(num)));
  const mails = (await player.all(EmailModel, 4)).filter(({ title }) => title === '天选之子');
  expect(mails).toHaveLength(own.length);
});

test('who has paid most names the server, until the title is given anew and counts from its beginning', async () => {
  const { hero, player, ask } = customer;
  const name = (titlename: string): number => {
    const fields = { operid: '1', serverid: '1', userid: String(hero.lid), nickname: hero.name, titlename };
    // The signature runs over the values in the order of the fields above, so moving a field there
    // changes it.
    const sign = md5(Object.values(fields).join(''));
    return submit(hero.world, new URLSearchParams({ ...fields, sign })).code;
  };
  const nextRound = async (): Promise<string[]> => {
    player.forget();
    // 45 days are longer than any month, so the clock lands in a later month with a new round.
    hero.world.skip(45);
    dawn(hero);
    return (await player.all(EmailModel, 4)).map(({ title }) => title);
  };
  await nextRound();
  expect([paidForNaming(hero), name('灯下'), await ask(330, {})]).toEqual([0, 403, '还没有达成']);
  order(hero, 355);
  // The title can be used once: the first name is taken, and a second attempt in the same round is
  // answered with 409.
  expect([name('灯下'), name('灯上'), state(hero.world).state]).toEqual([200, 409, 1]);
  expect(await nextRound()).toContain('区服冠名奖励补发');
  // The name stays with the server in the new round, while the state goes back to 0.
  expect(state(hero.world)).toEqual({ name: '灯下', state: 0 });
});

test('who has paid less names the server no sooner because the first one has gone', async () => {
  const { hero, player, sandbox } = customer;
  const other = await TestPlayer.connect(sandbox);
  const first = sandbox.world.find(await other.enter('bob'))!;
  order(first, 366);
  order(hero, 365);
  await other.leave();
  // Enough time passes for the one who left to be taken out of the world's heroes. He is still
  // among the known ones that `mayName` compares, so his higher payment keeps counting.
  await player.pass(120_000);
  expect([sandbox.world.heroes.has(first), mayName(hero), mayName(first)]).toEqual([false, false, true]);
});

test('a week of packs begins when a hero is far enough for them', async () => {
  const sandbox = await stillWorld();
  const player = await TestPlayer.connect(sandbox);
  await player.enter();
  const [hero] = [...sandbox.world.heroes];
  sandbox.world.skip(9);
  hero!.level = 12;
  // Setting the level directly raises no event, so it is raised here to open the packs.
  happened('levelled', hero!);
  const windows = present((await player.all(ActivityModel, 37)).at(-1)!);
  const packs = windows.find(({ activityId }) => activityId === 420_001);
  // Nine days are skipped before the hero is far enough. An end still ahead shows that the week
  // runs from that moment and not from his first day.
  expect(packs?.endTime).toBeGreaterThan(sandbox.world.seconds());
  await sandbox.close();
});
