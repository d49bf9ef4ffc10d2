/*
 * Checks through a real connection what activities give, when they refuse, and what midnight does
 * to both. Each test gets a fresh sandbox with one veteran, claims with `ask`, which yields the
 * prompt of a refusal or `undefined` when none came, and moves the calendar with `sleep`. Goals
 * are reached by calling the server directly, with `order` for recharges and `happened` for kills,
 * while the results are read from the replies that reach the player. Mails matter as much as
 * claims, since rewards that were earned and not taken are sent at midnight.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ActivityModel } from '#net/models/ActivityModel';
import { EmailModel } from '#net/models/EmailModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { UserModel } from '#net/models/UserModel';
import { TestPlayer } from '../../TestPlayer';
import { newCustomer } from '../../TestCustomer';
import { dawn } from '../../world/days';
import { happened } from '../../world/happenings';
import { loot } from '../../world/loot';
import { wear } from '../../world/newHero';
import type { Monster } from '../../world/Monster';
import { onlineToday } from '../../world/online';
import { order, paid } from '../orders';

const SURPRISE = 55001;
let customer: Awaited<ReturnType<typeof newCustomer>>;

/**
 * Months count from 0, so this is noon on a Monday in January, local time.
 */
const MONDAY = new Date(2027, 0, 4, 12);
beforeEach(async () => {
  // On weekends there are gifts of their own.
  vi.setSystemTime(MONDAY);
  // The date is set first, so that the world already begins on that Monday. Without fake timers
  // this changes only the date; real timers keep running, which the sockets need.
  customer = await newCustomer();
});
afterEach(async () => {
  vi.useRealTimers();
  await customer.sandbox.close();
});

// Each row holds the request, fields that can be claimed now, and the fields to change for a
// reward not yet reached. The dragon ball is refused with a count of 500, refused again with both
// fields at 999999, given with 30, and refused when 30 is asked for a second time.
test.each([
  ['a goal', 1, { activityId: 2037, goalType: 1, goal: 3000, count: 1 }, { goal: 9800 }],
  ['a gift for time online', 151, { configId: 200202 }, { configId: 200205 }],
  ['a dragon ball', 165, { configId: 16010, count: 30 }, { count: 500 }],
  ['a reward for hunts', 209, { activityId: 6004, configId: 600402 }, { configId: 600403 }],
  ['a tier of a draw', 202, { activityId: 38, configId: 2 }, { configId: 7 }],
  ['a prize for packs', 170, { activityId: 15007, order: 3 }, { order: 4 }],
  ['a day of a fund', 188, { activityId: 2003, configId: 2 }, { configId: 5 }],
  ['a day of the luxury week', 107, { activityId: 14301, day: 2, group: 1 }, { day: 7 }],
  ['a bounty', 120, { activityId: 28003, id: 1 }, { id: 2 }],
  ['a layer of the hero road', 191, { activityId: 108, layer: 2 }, { layer: 5 }],
  ['a cell of the road', 185, { step: 3 }, { step: 9 }],
])('%s is given once, when it is reached', async (_, request, ready, ahead) => {
  await customer.claimOnce(request, ready, ahead);
});

test('a pack for real money comes as often as it is sold, and stays known', async () => {
  const { hero, player, sandbox } = customer;
  player.forget();
  // A veteran may have paid before, so only the difference counts: two packs at 49 make 98.
  const before = paid(hero).yuan;
  for (let i = 0; i < 2; i++) order(hero, 503);
  expect(paid(hero).yuan - before).toBe(98);
  // The outer list holds the replies, the inner one the packs. Two orders still leave a single
  // entry with a count of 1.
  expect(await player.all(RechargeModel, 11)).toEqual([[{ cfgId: 1500103, state: 0, count: 1 }]]);
  await player.leave();
  const again = await TestPlayer.connect(sandbox);
  // The default name leads back to the same account and hero, so the pack must come from what the
  // server remembers.
  await again.enter();
  expect(await again.next(RechargeModel, 11)).toEqual([{ cfgId: 1500103, state: 0, count: 1 }]);
});

test('a wheel gives every prize once, for what was recharged', async () => {
  const { ask, hero, player } = customer;
  order(hero, 3);
  for (let draw = 0; draw < 8; draw++) expect(await ask(88, { activityId: 16004 })).toBeUndefined();
  // `ask` forgets older replies, so this one belongs to the eighth draw and lists all eight
  // prizes.
  const [wheel] = await player.all(ActivityModel, 87);
  expect(new Set(wheel!.alreadyExtractIndex)).toEqual(new Set([0, 1, 2, 3, 4, 5, 6, 7]));
  expect(await ask(88, { activityId: 16004 })).toBe('奖励已抽完');
  // Each week it is filled anew, for what is recharged then.
  await sleep(7);
  // The refusal is no longer that all prizes are drawn but that draws are lacking: the wheel is
  // full again, and last week's recharge doesn't count for it.
  expect(await ask(88, { activityId: 16004 })).toBe('抽奖次数不足');
  order(hero, 3);
  expect(await ask(88, { activityId: 16004 })).toBeUndefined();
});

test('nobody is told to recharge for more draws than a wheel has', async () => {
  const { hero, player } = customer;
  player.forget();
  // One such order already pays for eight draws, so five go well beyond what the wheel can use.
  for (let i = 0; i < 5; i++) order(hero, 3);
  const wheels = (await player.all(ActivityModel, 87)).slice(-20);
  const purseOf = (id: number) => {
    // Each order may bring new replies; the last one for an activity holds its present state.
    const wheel = wheels.findLast(({ activityId }) => activityId === id);
    return [wheel?.canDrawCount, wheel?.extraRechargeCount];
  };
  const [RECHARGE, STAKES] = [16004, 16007];
  expect([purseOf(RECHARGE), purseOf(STAKES)]).toEqual([
    [8, 0],
    [8, 0],
  ]);
});

test('a bargain lies in the bag of who comes back before he has seen it', async () => {
  const { ask, hero, goods } = customer;
  hero.bag.add(950091, 1);
  expect(await ask(138, { activityId: 360006, choice: 1 })).toBeUndefined();
  const held = [goods()];
  // The first entry brings the bargain, so `held[1]` differs from `held[0]`. The second must bring
  // nothing more, or each login would give it again.
  for (let i = 0; i < 2; i++) {
    happened('entered', hero);
    held.push(goods());
  }
  expect(held[1]).not.toEqual(held[0]);
  expect(held[2]).toEqual(held[1]);
});

test('the wheel of daily recharges begins anew every week', async () => {
  const { ask, hero, player, sandbox } = customer;
  // Veterans are in their third day.
  for (let day = 3; day <= 7; day++) {
    order(hero, 3);
    // Only one draw is made in these five days, so that something earned is left over for the
    // mail.
    if (day === 3) expect(await ask(88, { activityId: 16009 })).toBeUndefined();
    // Forgetting in each round leaves, after the loop, just what the last midnight has brought.
    player.forget();
    sandbox.world.skip(1);
    // Unlike in `sleep`, nobody calls `dawn` here: the world has to notice the new day by itself
    // as its clock runs.
    await player.pass(300);
  }
  // What was earned and not drawn isn't lost.
  expect((await player.all(EmailModel, 4)).map(({ title }) => title)).toContain('积分转盘奖励补发');
  expect(await ask(88, { activityId: 16009 })).toBe('抽奖次数不足');
  order(hero, 3);
  player.forget();
  expect(await ask(88, { activityId: 16009 })).toBeUndefined();
  const wheel = (await player.all(ActivityModel, 213)).at(-1);
  // One index, not two: the draw of the first week is gone from the list.
  expect(wheel!.alreadyExtractIndex).toHaveLength(1);
});

/** Midnight passes, so many times. */
async function sleep(days = 1) {
  const { player, hero } = customer;
  player.forget();
  hero.world.skip(days);
  dawn(hero);
  await player.next(UserModel, 10);
}

test('a bounty of every day asks for what is done on that day', async () => {
  const { ask, hero } = customer;
  const claim = () => ask(120, { activityId: 28003, id: 1 });
  expect(await claim()).toBeUndefined();
  await sleep();
  // Not reached, rather than already taken: both the claim and the kills of yesterday are
  // forgotten.
  expect(await claim()).toBe('还没有达成');
  happened('killed', hero, { monsterId: 6101, isBoss: true, row: { type: 4 } } as Monster);
  expect(await claim()).toBeUndefined();
});

test('only days on which a player comes count as logins, and only days in a row as consecutive recharges', async () => {
  const { ask, hero } = customer;
  const login = (goal: number) => ask(1, { activityId: 2001, goalType: 1, goal, count: 1 });
  const recharge = (goal: number) => ask(1, { activityId: 15032, goalType: 1, goal, count: 1 });
  // Veterans are in their third day, and have paid on each.
  await sleep(3);
  // Three days pass but he comes on just one of them, so three logins become four and not six.
  expect([await login(4), await login(5)]).toEqual([undefined, '还没有达成']);
  // The days run from the oldest to yesterday, with today after them: paid, paid, missed, paid.
  // That is three payments but at most two in a row, so goal 2 is given and goal 3 is not.
  Object.assign(paid(hero), { before: [3000, 3000, 0], today: 3000 });
  expect([await recharge(2), await recharge(3)]).toEqual([undefined, '还没有达成']);
  // `today` stays at 3000. With the last two days before it that makes three in a row; the payment
  // before the gap adds nothing.
  Object.assign(paid(hero), { before: [3000, 0, 3000, 3000] });
  expect(await recharge(3)).toBeUndefined();
});

test('what was paid for and not taken comes by mail after midnight', async () => {
  const { ask, hero, player } = customer;
  Object.assign(hero.world, { veterans: false });
  order(hero, 529);
  await sleep();
  const mail = (await player.all(EmailModel, 4)).find(({ title }) => title === '充值活动奖励补发');
  // Items in a mail are written as id, `#` and count. Only the id matters here.
  expect(mail?.items).toContain('305#');
  // What was mailed can't be claimed as well.
  expect(await ask(1, { activityId: SURPRISE, goalType: 1, goal: 68, count: 1 })).toBe('还没有达成');
});

test('nothing that a day has brought is lost because nobody took it', async () => {
  const { hero, player } = customer;
  hero.level = 60;
  order(hero, 529);
  await sleep();
  const mails = new Map((await player.all(EmailModel, 4)).map(({ title, items }) => [title, items]));
  // Three pieces of the siege, a pack of the day, a bounty and the time online.
  expect(mails.get('充值活动奖励补发')).toContain('11013#3');
  expect(mails.get('每日累充奖励补发')).toContain('240#5');
  // Two digits mean at least ten pieces; the exact number is left open.
  expect(mails.get('活动奖励补发')).toMatch(/302#\d\d/);
  // Fights that the recharge has opened and nobody fought: what is sure in them.
  expect(mails.get('充值挑战奖励补发')).toContain('302#3');
});

test('who stays away from his third day on gets no gifts for the rest of the first week', async () => {
  const { player } = customer;
  // Twenty days with a single dawn: he is there on the third day and next when the first week is
  // long over.
  await sleep(20);
  const mails = new Map((await player.all(EmailModel, 4)).map(({ title, items }) => [title, items]));
  expect(mails.get('七日豪礼奖励补发')).toContain('302#5');
  // The whole text is compared, so gifts for the days he missed would show up here.
  expect(mails.get('圣器战令奖励补发')).toBe('302#5');
});

test('bosses leave more ingots to who has come further', () => {
  const { hero, sandbox } = customer;
  const lairs = [...sandbox.world.places.values()].flatMap((place) => place.lairs);
  const boss = lairs.find(({ monsterId }) => monsterId === 6103)!.monster!;
  // Adds up the pieces of item 20 in one roll of the loot. The boss is the same and the dice
  // always fall on 0.45, so the step from 32 to 39 comes from the level alone.
  const ingots = () =>
    loot(hero, boss).reduce((sum, [itemId, count]) => sum + (itemId === 20 ? count : 0), 0);
  hero.level = 1;
  const before = ingots();
  hero.level = 60;
  expect([before, ingots()]).toEqual([32, 39]);
});

test('who has come to the end of the road begins it anew the next day', async () => {
  const { ask, hero } = customer;
  Object.assign(hero.world, { veterans: false });
  for (let day = 0; day < 3; day++) {
    order(hero, 6);
    await sleep();
  }
  // The steps are taken in order up to the thirtieth, the last. Step 1 is then refused for the
  // rest of that day and given again after midnight.
  for (let step = 1; step <= 30; step++) expect(await ask(185, { step })).toBeUndefined();
  expect(await ask(185, { step: 1 })).toBeTruthy();
  await sleep();
  expect(await ask(185, { step: 1 })).toBeUndefined();
});

test.each([3001, 6001])('gifts for every day begin anew every week: %i', async (activityId) => {
  const { ask, hero } = customer;
  Object.assign(hero.world, { veterans: false });
  const claim = (goal: number) => ask(1, { activityId, goalType: 1, goal, count: 1 });
  expect([await claim(1), await claim(1)]).toEqual([undefined, '已经领取过了']);
  await sleep(7);
  // Goal 2 is asked for first: a week later the count stands at one day, not two, while goal 1 can
  // be taken again.
  expect([await claim(2), await claim(1)]).toEqual(['还没有达成', undefined]);
});

test('days with a recharge are forgotten when the round that the page counts down is over, not before', async () => {
  const { ask, hero, player } = customer;
  const second = { activityId: 15021, goalType: 1, goal: 2, count: 1 };
  Object.assign(hero.world, { veterans: false });
  const round = async () =>
    (await player.all(ActivityModel, 37)).at(-1)!.find((one) => one?.activityId === second.activityId)!;
  await sleep();
  const left = (await round()).endTime - hero.world.seconds();
  // Whole days are rounded down, so he wakes on the last day of the round: with two and a half
  // days left he sleeps two, and half a day remains.
  await sleep(Math.floor(left / 86_400));
  Object.assign(paid(hero), { before: [600], today: 600 });
  expect(await ask(1, second)).toBeUndefined();
  player.forget();
  await sleep();
  // One more midnight ends the round. The answer is that the goal isn't reached, so the days
  // themselves are forgotten and not only the claim.
  expect(await ask(1, second)).toBe('还没有达成');
});

test('points for bosses count for a day, and what they have earned by then comes by mail to who could find it', async () => {
  const { ask, hero, player } = customer;
  Object.assign(hero.world, { veterans: false });
  const boss = { monsterId: 6101, isBoss: true, row: { type: 4 } } as Monster;
  const itemsSent = async (level: number) => {
    hero.level = level;
    for (let i = 0; i < 2; i++) happened('killed', hero, boss);
    await sleep();
    return (await player.all(EmailModel, 4)).find(({ title }) => title === '首领积分奖励补发')?.items;
  };
  // The calls run from left to right. At level 12 two kills bring no mail; at 60 the same two do.
  // `sleep` forgets earlier replies, so neither night can be mistaken for the other.
  expect([await itemsSent(12), await itemsSent(60)]).toEqual([undefined, '302#4']);
  expect(await ask(212, { activityId: 39003 })).toBe('没有可以领取的奖励');
});

test('merit has a goal a day', async () => {
  const { ask, hero } = customer;
  const claim = (goal: number) => ask(1, { activityId: 6003, goalType: 1, goal, count: 1 });
  Object.assign(hero.world, { veterans: false });
  const fight = () => {
    for (let i = 0; i < 100; i++) happened('killed', hero, { monsterId: 6002, row: { type: 1 } } as Monster);
  };
  fight();
  // A hundred kills reach the first goal only. The second stays shut even after the first is
  // taken, because it belongs to the next day.
  expect([await claim(60032), await claim(60031), await claim(60032)]).toEqual([
    '还没有达成',
    undefined,
    '还没有达成',
  ]);
  await sleep();
  // The second goal is open now, but yesterday's kills don't count towards it.
  expect(await claim(60032)).toBe('还没有达成');
  fight();
  expect(await claim(60032)).toBeUndefined();
});

test('a hunt that names no monsters counts them all', async () => {
  const { ask, hero } = customer;
  Object.assign(hero.world, { veterans: false });
  const claim = () => ask(1, { activityId: 38301, goalType: 1, goal: 3830101, count: 1 });
  expect(await claim()).toBe('还没有达成');
  for (let i = 0; i < 10; i++) happened('killed', hero, { monsterId: 6001, row: { type: 1 } } as Monster);
  expect(await claim()).toBeUndefined();
});

test('merit that nobody was rewarded for, and what a week of recharges has brought, come by mail', async () => {
  const { ask, hero, player } = customer;
  Object.assign(hero.world, { veterans: false });
  const claim = (activityId: number, goal: number) => ask(1, { activityId, goalType: 1, goal, count: 1 });
  const itemsSent = async () =>
    (await player.all(EmailModel, 4)).find(({ title }) => title === '活动奖励补发')?.items;
  hero.level = 60;
  for (let i = 0; i < 100; i++) happened('killed', hero, { monsterId: 6002, row: { type: 1 } } as Monster);
  await sleep();
  expect(await itemsSent()).toContain('302#');
  // A reward that went out by mail counts as taken.
  expect(await claim(6003, 60031)).toBe('已经领取过了');
  order(hero, 3);
  await sleep();
  // The week of the recharge isn't over after one more night, so its mail must not come yet. Five
  // further days, seven nights in all since Monday, end it.
  expect(await itemsSent()).toBeUndefined();
  await sleep(5);
  expect(await itemsSent()).toContain('305#');
  expect(await claim(5002, 1)).toBe('还没有达成');
});

test('time counts as online only while the player is there', async () => {
  const { player, hero, sandbox } = customer;
  await player.pass(60_000);
  const before = onlineToday(hero);
  await player.leave();
  // Ten minutes go by with nobody connected. The clock is moved directly, since `pass` would wait
  // for answers on a closed socket.
  sandbox.world.clock.advance(600_000);
  const again = await TestPlayer.connect(sandbox);
  await again.enter();
  expect(onlineToday(hero) - before).toBeLessThan(10);
});

test('an activity gives nothing after its last day', async () => {
  const { ask } = customer;
  const claim = () => ask(1, { activityId: 1001, goalType: 1, goal: 10, count: 1 });
  await sleep(24);
  // The refusal must name the end of the activity, not a goal that was missed.
  expect(await claim()).toBe('活动已结束');
});

test('offerings are paid for all at once, or not at all', async () => {
  const { ask, hero, player } = customer;
  hero.bag.add(8011, 6);
  expect(await ask(215, { activityId: 39004, phase: 1, order: 4, count: 7 })).toBe('材料不足');
  // Seven were asked for with six in the bag: the refusal takes none of them. Five then leave one.
  expect(hero.bag.count(8011)).toBe(6);
  expect(await ask(215, { activityId: 39004, phase: 1, order: 4, count: 5 })).toBeUndefined();
  expect(hero.bag.count(8011)).toBe(1);
  const [altars] = await player.all(ActivityModel, 214);
  expect(altars!.taskInfo).toContainEqual({ order: 4, count: 5 });
});

test('what is for the first hero only is gone for the next one', async () => {
  const { ask, player, sandbox } = customer;
  const bob = await TestPlayer.connect(sandbox);
  await bob.enter('bob');
  for (const hero of sandbox.world.heroes) hero.level = 40;
  bob.send(ActivityModel, 1, { activityId: 1001, goalType: 1, goal: 40, count: 1 });
  // Both hear of Bob's claim, each with a state of his own: 2 for Bob, who has it, and 0 for the
  // other. For both none is left.
  expect(await player.next(ActivityModel, 2)).toMatchObject({ goal: 40, state: 0, leftCount: 0 });
  expect(await bob.next(ActivityModel, 2)).toMatchObject({ goal: 40, state: 2, leftCount: 0 });
  expect(await ask(1, { activityId: 1001, goalType: 1, goal: 40, count: 1 })).toBe('奖励已领完');
});

test('who finds a piece first stays named for it when he has gone', async () => {
  const { hero, player, sandbox } = customer;
  const bob = await TestPlayer.connect(sandbox);
  await bob.enter('bob');
  const finder = [...sandbox.world.heroes].find((one) => one !== hero && one.client)!;
  finder.gain(11014, 1);
  finder.leave();
  player.forget();
  hero.gain(11014, 1);
  const told = (await player.all(ActivityModel, 65)).at(-1);
  // The names stand in the order of finding, and the one who left is still first.
  expect(told).toContainEqual({ recycleCfgId: 41901, status: 0, playNames: [finder.name, hero.name] });
});

test('goals follow how strong a hero is, and what he has on him', async () => {
  const { ask, hero, player } = customer;
  const [STRENGTH, SWORD, STONE] = [119, 11015, 8011];
  hero.gain(STONE, 5);
  // Asked while he holds the stones. They are taken away afterwards, so the later count of 0 shows
  // that the task follows what he has now.
  await ask(130, {});
  hero.bag.take(STONE, hero.bag.count(STONE));
  wear(hero, SWORD);
  hero.refresh();
  // With the answer to any request he hears what has changed.
  player.forget();
  player.send(EmailModel, 1, {});
  const news = (await player.all(ActivityModel, 12)).filter(({ activityId }) => activityId === STRENGTH);
  expect(news.at(-1)?.now).toBeGreaterThan(0);
  expect((await player.all(ActivityModel, 131)).at(-1)![0]!.taskData[0]).toEqual({
    complete: false,
    count: 0,
  });
});
