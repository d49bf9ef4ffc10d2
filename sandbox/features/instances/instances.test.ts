/*
 * Plays instances, fields, towers and arenas as a connected player would: requests go to a
 * sandbox, time is moved on by hand, and then the messages received or the state of the hero are
 * compared. Before each test a new world is made and its hero raised to level 60; afterwards the
 * world is closed. Fights are mostly shortened, either by taking a monster's whole health or by
 * reporting a strike or a kill directly with `happened`. Tests that reconnect put the new
 * connection into the shared `player`, so that the helpers go on working with it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { BagModel } from '#net/models/BagModel';
import { DeliverModel } from '#net/models/DeliverModel';
import { DreamLandModel } from '#net/models/DreamLandModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { EmailModel } from '#net/models/EmailModel';
import { Group79Model } from '#net/models/Group79Model';
import { FirechinesedragonModel } from '#net/models/FirechinesedragonModel';
import { GuajiModel } from '#net/models/GuajiModel';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { JiutianModel } from '#net/models/JiutianModel';
import { LunhuitaModel } from '#net/models/LunhuitaModel';
import { MapModel } from '#net/models/MapModel';
import { PlayModel } from '#net/models/PlayModel';
import { PromptModel } from '#net/models/PromptModel';
import { TaskModel } from '#net/models/TaskModel';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { WorldBossModel } from '#net/models/WorldBossModel';
import { XiongshouModel } from '#net/models/XiongshouModel';
import { content } from '../../content';
import { blankRequest } from '../../server/blank';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { obey } from '../../web/control';
import { Drop } from '../../world/Drop';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { Instance } from '../../world/Instance';
import { loot } from '../../world/loot';
import { Monster } from '../../world/Monster';
import { mayStrike } from '../../world/relations';

let sandbox: Sandbox;
let player: TestPlayer;

beforeEach(async () => {
  sandbox = await stillWorld();
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  obey(sandbox.world, { do: 'level', level: 60 });
});
afterEach(() => sandbox.close());

/**
 * Looked up anew at each call, and the first of the world's heroes: tests with several players
 * rely on this being the one who entered in `beforeEach`.
 */
const hero = (): Hero => [...sandbox.world.heroes][0]!;
const spot = () => [hero().place?.id, hero().x, hero().y];

/** Everything that has come falls, wave after wave. */
async function slayAll(): Promise<void> {
  // Nine rounds of two seconds make 18 seconds, whether or not anything is left to fight. Monsters
  // are searched for again in each round, because a later wave isn't there yet when the first one
  // falls. The dead are passed over, so that nobody is slain twice.
  for (let wave = 0; wave < 9; wave++) {
    await player.pass(2000);
    for (const monster of hero().place!.near(Monster, hero(), 99)) {
      if (monster.isDead) continue;
      // Health goes first and `feel` follows with the hero, so that the fall is put down to him.
      monster.lose(monster.hp);
      monster.feel(1, hero());
    }
  }
}

const LIBRARY = 7601;
/** What the box that it shows holds. */
const HERB = 101;

test('an instance is won once, pays once, and leads back to where the hero was', async () => {
  const before = spot();
  player.send(DuplicateModel, 2, { duplicateId: LIBRARY });
  expect(await player.next(DuplicateModel, 1)).toMatchObject({ cfgId: LIBRARY });
  await player.arrive();
  const herbs = hero().bag.count(HERB);
  await slayAll();
  // `slayAll` runs its 18 seconds to the end even if the last foe fell early, so a single message
  // shows that the victory isn't told again in the rounds after it.
  expect(await player.all(DuplicateModel, 5)).toHaveLength(1);
  expect(hero().bag.count(HERB) - herbs).toBe(20);
  player.send(DuplicateModel, 3, {});
  await player.arrive();
  expect(spot()).toEqual(before);
  // The hero is already outside here; the instance itself gets another moment to be cleared away
  // before the instances are counted.
  await player.pass(100);
  expect(sandbox.world.instances.size).toBe(0);
  player.send(DuplicateModel, 2, { duplicateId: LIBRARY });
  expect(await player.next(PromptModel, 2)).toBe('今日副本次数已上限');
});

test('who was too slow sees when he is taken back', async () => {
  const before = spot();
  player.send(DuplicateModel, 2, { duplicateId: LIBRARY });
  await player.arrive();
  await player.pass(305_000);
  // Entering has sent an end time too, so the newest message is the one that counts. It is in
  // seconds of the world, while `pass` takes milliseconds: 55 seconds left would be passed as
  // 55,000.
  const { endTime } = (await player.all(DuplicateModel, 1)).at(-1)!;
  const left = endTime - sandbox.world.seconds();
  expect(left).toBeGreaterThan(50);
  await player.pass(left * 1000);
  await player.arrive();
  expect(spot()).toEqual(before);
});

test('a lost connection finds the hero in his instance again, and outside once he was away too long', async () => {
  const before = spot();
  player.send(DuplicateModel, 2, { duplicateId: LIBRARY });
  await player.arrive();
  // The absences follow one another in the same instance. After 30 seconds the hero is still on
  // its map, 2106; he leaves again from there, and 70 seconds are too long, so he is found on the
  // map he came from.
  for (const [away, where] of [
    [30_000, 2106],
    [70_000, before[0]],
  ]) {
    await player.leave();
    sandbox.world.clock.advance(away!, 100);
    player = await TestPlayer.connect(sandbox);
    await player.enter();
    expect(hero().place?.id).toBe(where);
  }
  expect(spot()).toEqual(before);
});

test('what lies in an instance for who is away, or has no room, is brought after him', async () => {
  const [STONE, SWORD] = [404, 11012];
  const enter = async (): Promise<void> => {
    player.send(DuplicateModel, 2, { duplicateId: LIBRARY });
    await player.arrive();
    const { place, x, y } = hero();
    // The drop belongs to the hero and lies at his feet, but he never picks it up: it has to come
    // after him by itself.
    place!.add(new Drop(STONE, 1, hero(), { x, y }), x, y);
  };
  await enter();
  // The bag is kept in a variable because it is read below while the hero is away, before he has
  // entered again.
  const { bag } = hero();
  await player.leave();
  sandbox.world.clock.advance(70_000, 100);
  expect(bag.count(STONE)).toBe(1);
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  // The stone is taken out again, so that the second half starts without one.
  bag.take(STONE, 1);

  // The library can be entered once a day, so the second visit needs a new day.
  obey(sandbox.world, { do: 'day', count: 1 });
  await player.pass(1000);
  await enter();
  // As many swords as there are free places fill the bag. The stone then finds no room and has to
  // come by mail, written as item and count: `404#1`.
  bag.add(SWORD, bag.free);
  player.send(DuplicateModel, 3, {});
  await player.arrive();
  player.send(EmailModel, 1, {});
  const { emails } = await player.next(EmailModel, 2);
  expect(emails.map((mail) => mail?.items)).toContain(`${STONE}#1`);
});

test('fields wait for who is away, also those that have an exit', async () => {
  const FIELD = 1012;
  obey(sandbox.world, { do: 'go', map: FIELD, x: 60, y: 26 });
  await player.arrive();
  const before = spot();
  await player.leave();
  // 90 seconds is longer than the 70 that end a stay in an instance, yet the hero must be found at
  // the very same spot.
  sandbox.world.clock.advance(90_000, 100);
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  // The second pair makes sure that the hero had really come to the field; otherwise two equal
  // spots elsewhere would pass as well.
  expect([spot(), before[0]]).toEqual([before, FIELD]);
});

test('a fight stands still while the connection is lost: neither the hero nor his foe is healed by it', async () => {
  player.send(DuplicateModel, 2, { duplicateId: LIBRARY });
  await player.arrive();
  await player.pass(4000);
  const [foe] = hero().place!.near(Monster, hero(), 14);
  // Both lose half of their health, rounded up: of 101 points 51 go and 50 stay. Each then feels
  // the other, so that they are at odds with one another, and both have something that could be
  // healed.
  for (const [one, other] of [
    [foe!, hero()],
    [hero(), foe!],
  ] as const) {
    one.lose(Math.ceil(one.maxHp / 2));
    one.feel(1, other);
  }
  const health = (): number[] => [foe!.hp, hero().hp];
  const before = health();
  await player.leave();
  sandbox.world.clock.advance(40_000, 100);
  expect(health()).toEqual(before);
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  // Two more seconds after the return show that the foe doesn't catch up on healing as soon as the
  // hero is back. The hero's own health isn't compared any more.
  sandbox.world.clock.advance(2000, 100);
  expect(foe!.hp).toBe(before[0]);
});

test('who comes back to an instance that he has won finds it beaten, and in the samsara tower the way on', async () => {
  // No time is let pass between leaving and coming back, so the absence can't end the instance.
  // What is read afterwards comes from the new connection, which has heard nothing of the victory
  // itself.
  const comeBack = async (): Promise<void> => {
    await player.leave();
    player = await TestPlayer.connect(sandbox);
    await player.enter();
  };
  player.send(LunhuitaModel, 3, {});
  await player.arrive();
  await slayAll();
  await comeBack();
  expect(await player.next(DuplicateModel, 21)).toBe(1);
  expect(await player.next(LunhuitaModel, 7)).toMatchObject({ state: 0 });
  player.send(DuplicateModel, 3, {});
  await player.arrive();
  player.send(DuplicateModel, 2, { duplicateId: 8601 });
  await player.arrive();
  await slayAll();
  await comeBack();
  expect(await player.next(Group79Model, 13)).toBe(1);
  player.send(DuplicateModel, 2, { duplicateId: 4727 });
  await player.arrive();
  await slayAll();
  await comeBack();
  expect(await player.next(FirechinesedragonModel, 3)).toBe(1);
});

test('a floor counts when it is beaten, not when the time is up or the hero was carried out', async () => {
  const before = spot();
  const challenge = async (): Promise<void> => {
    player.send(TongtianroadModel, 2, { type: 1 });
    await player.arrive();
  };
  await challenge();
  // 200 seconds without a blow let the time of the first attempt run out.
  await player.pass(200_000);
  await challenge();
  obey(sandbox.world, { do: 'die' });
  player.send(MapModel, 25, { onTheSpot: 0 });
  await player.arrive();
  expect([...spot(), hero().isDead]).toEqual([...before, false]);
  await challenge();
  await slayAll();
  const results = await player.all(TongtianroadModel, 5);
  // Three attempts leave two results, one failure and one success, so one of the two lost attempts
  // sends none. The floor is 100001 in both, since neither loss has moved the hero on.
  expect(results.map(({ configId, success }) => [configId, success])).toEqual([
    [100001, 0],
    [100001, 1],
  ]);
  expect(await player.all(TongtianroadModel, 4)).toMatchObject([{ configId: 100001 }]);
  const climbed = (await player.all(TaskModel, 29)).map(
    ({ taskBean }) => taskBean[0]?.goalDataList[0]?.curCount,
  );
  expect(climbed, "the tower's fund hears of it").toContain(1);
});

test('whoever falls in the formation realm may try again at once; what a level gives a day is not lost', async () => {
  const challenge = (): void => player.send(TongtianroadModel, 9, {});
  challenge();
  await player.arrive();
  obey(sandbox.world, { do: 'die' });
  expect(await player.next(TongtianroadModel, 11)).toEqual({ configId: 1, success: 0 });
  // Unlike in the tower above, no request to rise is needed: the fall ends the attempt, no message
  // 26 comes, and the next challenge finds the hero alive.
  expect(await player.all(MapModel, 26)).toEqual([]);
  challenge();
  await player.arrive();
  expect(hero().isDead).toBe(false);
  await slayAll();
  expect(await player.next(TongtianroadModel, 11)).toEqual({ configId: 1, success: 1 });
  // The level was won but its daily reward not fetched, so the turn of the day has to send it:
  // 1000 of item 1.
  obey(sandbox.world, { do: 'day', count: 1 });
  await player.pass(100);
  const mails = await player.all(EmailModel, 4);
  expect(mails.find(({ title }) => title === '灵境每日奖励补发')?.items).toBe('1#1000');
});

test('in the pit each place has its prize, which is the one that the result shows', async () => {
  const [pit, scrolls] = [901, 2];
  const other = await TestPlayer.connect(sandbox);
  const rival = sandbox.world.find(await other.enter('bob'))!;
  // The level is given again because bob wasn't in the world yet when `beforeEach` gave it.
  obey(sandbox.world, { do: 'level', level: 60 });
  for (const one of [player, other]) {
    one.send(DuplicateModel, 2, { duplicateId: pit });
    await one.arrive();
  }
  await player.pass(2000);
  const boss = hero().place!.near(Monster, hero(), 99)[0]!;
  const held = [hero(), rival].map(({ bag }) => bag.count(scrolls));
  // The strikes are reported with fixed figures, 500 for the rival and 100 for the hero, so the
  // ranking doesn't hang on a real fight.
  happened('struck', rival, boss, 500);
  happened('struck', hero(), boss, 100);
  boss.lose(boss.hp);
  await player.pass(2000);
  const { playerRankList } = await player.next(WorldBossModel, 2);
  expect(playerRankList.map((one) => one?.roleName)).toEqual([rival.name, hero().name]);
  // The gains are listed hero first, against the order of the ranking: the rival in first place
  // gets 300 scrolls, the hero in second place 200.
  expect([hero(), rival].map(({ bag }, i) => bag.count(scrolls) - held[i]!)).toEqual([200, 300]);
});

// The prizes are functions because these rows are built while the tests are being collected,
// before `beforeEach` has made a world; the table is read only inside the test.
test.each([
  ['in the pit', 901, () => content.tables.sjboss[1]!.reward],
  ['with his guild', 3901, () => '8022#2&8023#2&8024#2'],
])('who has struck %s and fallen before its end gets his reward by mail', async (_, duplicateId, prize) => {
  const other = await TestPlayer.connect(sandbox);
  const rival = sandbox.world.find(await other.enter('bob'))!;
  obey(sandbox.world, { do: 'level', level: 60 });
  for (const one of [player, other]) {
    one.send(DuplicateModel, 2, { duplicateId });
    await one.arrive();
  }
  await player.pass(2000);
  const place = hero().place as Instance;
  happened('struck', rival, place.near(Monster, hero(), 99)[0]!, 500);
  // The order matters: the rival strikes, goes back, and only then is the place finished, so his
  // reward can't be given to him there.
  rival.goBack();
  await other.arrive();
  place.finish(place.guests());
  expect((await other.all(EmailModel, 4)).at(-1)).toMatchObject({ items: prize() });
});

test('a privilege of the wild zones is known to who comes back, and sends what he forgot to take', async () => {
  const PRIVILEGE = 2751;
  obey(sandbox.world, { do: 'pay', product: PRIVILEGE });
  await player.leave();
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  expect(await player.next(HonghuangModel, 15)).toMatchObject([{ configId: 1, count: 0 }]);
  player.send(HonghuangModel, 16, { privilegeId: 1 });
  await player.pass(100);
  // The share of the first day was fetched just before. Going two days on leaves a day on which
  // nothing was taken, and that is what the mail has to bring.
  obey(sandbox.world, { do: 'day', count: 2 });
  await player.pass(100);
  const mails = await player.all(EmailModel, 4);
  // Two a day, and the first day's are taken.
  expect(mails.find(({ title }) => title === '洪荒特权奖励补发')?.items).toContain('20010351#2');
});

test('what a hero has ticked for field bosses is still ticked when he comes back', async () => {
  const BOSS = { mapId: 220001, on: 1 };
  player.send(PlayModel, 14, BOSS);
  player.send(PlayModel, 27, BOSS);
  player.send(PlayModel, 45, { bossType: 1, remind: 1 });
  await player.pass(100);
  await player.leave();
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  // The new connection has sent none of the three requests, so what it hears comes from what the
  // world has kept. `auto` stays 0 because only the following was ticked.
  expect(await player.next(PlayModel, 15)).toEqual([{ mapId: BOSS.mapId, follow: 1, auto: 0 }]);
  expect(await player.next(PlayModel, 28)).toEqual({ mapId: BOSS.mapId, isDoubleChallenge: 1 });
  expect(await player.next(PlayModel, 46)).toEqual([1]);
});

test('who stays with a field boss gets it as often as challenges are left, twice while there are two', async () => {
  const [FIRST, SECOND] = [220001, 220002];
  // The double challenge is ticked for the first field only, and that is the one where the hero
  // ends up and stays.
  player.send(PlayModel, 27, { mapId: FIRST, on: 1 });
  for (const mapId of [SECOND, FIRST]) {
    player.send(PlayModel, 3, { mapId });
    await player.arrive();
  }
  const left: number[] = [];
  for (let kill = 0; kill < 6; kill++) {
    const lair = hero().place!.lairs[0]!;
    // The lair is filled by hand, so that there is a boss to fell in each of the six rounds
    // without waiting for its return.
    lair.refill();
    lair.monster!.lose(lair.monster!.hp);
    lair.monster!.feel(1, hero());
    await player.pass(3000);
    left.push((await player.all(PlayModel, 10)).findLast(({ mapType }) => mapType === 1)!.curNum);
  }
  // Kills cost two challenges while two are left: 7, 5, 3, 1. The fifth kill finds a single one
  // and takes that, and the sixth has nothing left to take, so the count stays at 0.
  expect(left).toEqual([7, 5, 3, 1, 0, 0]);
});

test('a handful of rice makes a dream ten minutes longer', async () => {
  const RICE = 8244;
  const eat = () => player.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: RICE, count: 1 });
  obey(sandbox.world, { do: 'give', item: RICE, count: 2 });
  eat();
  player.send(DreamLandModel, 2, { mapId: 220011 });
  await player.arrive();
  // The rice eaten before entering had no effect: the dream lasts its plain 600 seconds and both
  // portions are still in the bag.
  expect([await player.next(DreamLandModel, 1), hero().bag.count(RICE)]).toEqual([600, 2]);
  eat();
  expect(await player.next(DreamLandModel, 1)).toBe(1200);
  // The second portion made it 1200 seconds. After 1190 the hero is still inside; another 20 make
  // 1210, and he is out, with one portion used.
  await player.pass(1_190_000);
  expect(hero().place!.id).toBe(220011);
  await player.pass(20_000);
  expect([hero().place?.id === 220011, hero().bag.count(RICE)]).toEqual([false, 1]);
});

test('whoever calls a fallen boss back meets one, not two, and nobody has hurt it', async () => {
  obey(sandbox.world, { do: 'go', map: 210001, x: 120, y: 100 });
  await player.arrive();
  const lair = hero().place!.lairs.find(({ isBoss }) => isBoss)!;
  const { monsterId } = lair;
  const living = () =>
    hero()
      .place!.near(Monster, hero(), 99)
      .filter((one) => one.monsterId === monsterId && !one.isDead);
  // The strike puts the hero on the boss's ranking, so that there is an entry which must be gone
  // from the ranking of the boss he calls back.
  happened('struck', hero(), lair.monster!, 9);
  lair.monster!.lose(lair.monster!.hp);
  lair.monster!.feel(1, hero());
  await player.pass(3000);
  obey(sandbox.world, { do: 'give', item: 803 });
  player.send(HonghuangModel, 5, { bossId: monsterId });
  await player.pass(100);
  const rankings = (await player.all(MapModel, 84)).filter((one) => one.monsterCfgId === monsterId);
  // Of the last two rankings, the older still names the one hero who struck, and the newer, for
  // the boss called back, names nobody.
  expect(rankings.slice(-2).map(({ rankBeanList }) => rankBeanList.length)).toEqual([1, 0]);
  // If the lair still brought its own boss besides the one called, a second could appear within
  // these five minutes.
  await player.pass(300_000);
  expect(living()).toHaveLength(1);
  // Others leave so much a day, he comes for a token.
  const other = hero().place!.lairs.findLast(({ isBoss }) => isBoss)!.monster!;
  // Nine reported kills use up what such bosses leave in a day. The loot of the other boss is then
  // empty, while the one that was called still leaves something.
  for (let felled = 0; felled < 9; felled++) happened('killed', hero(), other);
  expect([loot(hero(), other).length, loot(hero(), lair.monster!).length > 0]).toEqual([0, true]);
});

test('the spirits of the tomb come after a while, and bring what its panel says', async () => {
  const [tomb, ingots] = [2501, 20];
  player.send(DuplicateModel, 2, { duplicateId: tomb });
  await player.arrive();
  await player.pass(7000);
  // Seven seconds in, nobody has come. `slayAll` adds 18 more, so the spirits have until the 25th
  // second to appear and fall.
  expect(hero().place!.near(Monster, hero(), 99)).toHaveLength(0);
  const held = hero().bag.count(ingots);
  player.send(GuajiModel, 1, {});
  const before = (await player.next(GuajiModel, 3)).activePoint;
  await slayAll();
  expect(hero().bag.count(ingots)).toBeGreaterThan(held);
  expect((await player.next(GuajiModel, 3)).activePoint).toBeGreaterThan(before);
});

test('a battle of two sides begins without the points of the last one', async () => {
  const scores: number[] = [];
  for (let battle = 0; battle < 2; battle++) {
    // What was heard before is dropped ahead of the request, so that the score read next belongs
    // to this battle and not to the last one.
    player.forget();
    player.send(DuplicateModel, 2, { duplicateId: 401 });
    await player.arrive();
    scores.push((await player.next(Group79Model, 7)).score);
    await slayAll();
    // The first battle has to end above zero, or the zero at the start of the second would prove
    // nothing.
    expect((await player.all(Group79Model, 7)).at(-1)!.score).toBeGreaterThan(0);
    player.send(DuplicateModel, 3, {});
    await player.arrive();
  }
  expect(scores).toEqual([0, 0]);
});

test('who comes back to the nine heavens with his points rises to where they carry him', async () => {
  const [FIRST, THIRD] = [171000, 171002];
  const enter = async (): Promise<void> => {
    player.send(JiutianModel, 1, { entryId: 1 });
    await player.arrive();
  };
  await enter();
  const [victim] = hero().place!.near(Monster, hero(), 99);
  // The same monster is reported twenty times; it needn't fall, since the points come from the
  // report.
  for (let points = 0; points < 20; points++) happened('killed', hero(), victim!);
  player.send(DuplicateModel, 3, {});
  await player.arrive();
  await enter();
  expect(hero().place?.id).toBe(FIRST);
  // Four seconds are longer than the three after which a hero rises. Two rounds carry him from
  // 171000 by way of 171001 to 171002; in the third his points don't reach for another floor and
  // he stays. `arrive` is awaited only when he is on his way, as nothing would come otherwise.
  for (let floor = 0; floor < 3; floor++) {
    await player.pass(4000);
    if (hero().heading) await player.arrive();
  }
  expect(hero().place?.id).toBe(THIRD);
  // At midnight the points begin anew, and so does he.
  obey(sandbox.world, { do: 'day', count: 1 });
  // The new day sends him down because he stands above the first floor.
  await player.pass(1000);
  await player.arrive();
  expect(hero().place?.id).toBe(FIRST);
});

test('a visit to the beasts that was paid for is still there on the next day', async () => {
  const FIRST = 1;
  obey(sandbox.world, { do: 'give', item: 20, count: 100 });
  const left = async (): Promise<number | undefined> => {
    player.send(HonghuangModel, 10, {});
    return (await player.all(HonghuangModel, 11)).at(-1)?.zuoQiCount;
  };
  const free = (await left())!;
  player.send(HonghuangModel, 12, { giftId: FIRST });
  expect(await left()).toBe(free + 1);
  sandbox.world.skip(1);
  await player.pass(200);
  // The free visits are whole again and the bought one still comes on top. After another day the
  // count is the same: the purchase neither lapses nor is added once more, which would give `free
  // + 2`.
  expect(await left()).toBe(free + 1);
  sandbox.world.skip(1);
  await player.pass(200);
  expect(await left()).toBe(free + 1);
});

test('while the goddess is in the nine heavens whoever fights there recovers quickly', async () => {
  obey(sandbox.world, { do: 'go', map: 171008, x: 21, y: 20 });
  await player.arrive();
  const { monster } = hero().place!.lairs.find(({ isBoss }) => isBoss)!;
  const healed = async (): Promise<number> => {
    // With one point of health, what he has after the wait is almost wholly what was healed.
    // `fought` marks him as fighting, so that he doesn't recover like someone at rest.
    hero().hp = 1;
    hero().fought();
    await player.pass(4500);
    return hero().hp / hero().maxHp;
  };
  // Blows no longer take anything from this hero. Otherwise the floor's monsters could spoil the
  // measured share, or kill him at one point of health.
  hero().lose = () => {};
  expect(await healed()).toBeLessThan(0.05);
  happened('killed', hero(), monster!);
  // The goddess heals 5% every two seconds, and within 4.5 seconds that happens twice: about 10%,
  // hence more than 0.09.
  expect(await healed()).toBeGreaterThan(0.09);
  // Together with the 4.5 seconds above, more than the 60 of her stay have gone by.
  await player.pass(60_000);
  expect(await healed()).toBeLessThan(0.05);
});

test('whoever stands in a ring of the party spots learns there, and is named', async () => {
  player.send(DuplicateModel, 2, { duplicateId: 8001 });
  await player.arrive();
  await player.pass(6000);
  const before = hero().exp;
  // The last ring is read from the table, so the test follows its position and id rather than
  // repeating them.
  const { id, pointX, pointY } = Object.values(content.tables.paodianCfg).at(-1)!;
  hero().jump(pointX, pointY);
  expect((await player.all(DuplicateModel, 76)).at(-1)).toEqual([`${id}#${hero().name}`]);
  await player.pass(6000);
  expect(hero().exp).toBeGreaterThan(before);
});

test('out of an instance a hero comes back to his hunt, and out of a field with an exit to where he was before', async () => {
  const [town, canyon, heavens] = [1001, 1013, 171000];
  const outside = spot();
  obey(sandbox.world, { do: 'go', map: canyon, x: 85, y: 41 });
  await player.arrive();
  const hunt = spot();
  // Going twice shows that the way back to the hunt isn't used up by the first return, and that it
  // doesn't push out the older spot in town, to which `goBack` leads from the canyon afterwards.
  for (let visit = 0; visit < 2; visit++) {
    obey(sandbox.world, { do: 'go', map: heavens, x: 20, y: 12 });
    await player.arrive();
    hero().goBack();
    await player.arrive();
    expect(spot()).toEqual(hunt);
  }
  hero().goBack();
  await player.arrive();
  expect([spot(), hero().place?.id]).toEqual([outside, town]);
});

test('a fairy who sleeps turns visitors away, and so does one who was seen often enough today', async () => {
  const [awake, asleep, town] = [204001, 204002, 1001];
  const go = async (deliverId: number): Promise<unknown> => {
    player.send(DeliverModel, 1, { deliverId });
    await player.pass(100);
    // A visitor who is turned away stays in town, and no arrival would follow to wait for. The map
    // reached is noted before he goes back, so that every call ends where it began.
    if (hero().place?.id !== town) await player.arrive();
    const { id } = hero().place!;
    if (hero().goBack()) await player.arrive();
    return id;
  };
  const lair = sandbox.world.places.get(awake)!.lairs.find(({ isBoss }) => isBoss)!;
  expect([await go(asleep), await go(awake)]).toEqual([town, awake]);
  // Whoever stays until she returns uses up his challenges there.
  player.send(DeliverModel, 1, { deliverId: awake });
  await player.arrive();
  // The fall and the return are reported by hand, so he needn't wait for her. Loot is there before
  // the first and the second kill and gone after them: two challenges. The visit made before,
  // without a kill, has cost none.
  for (let felled = 0; felled < 2; felled++) {
    expect(loot(hero(), lair.monster!)).not.toEqual([]);
    happened('killed', hero(), lair.monster!);
    happened('returned', lair);
  }
  expect(loot(hero(), lair.monster!)).toEqual([]);
  hero().goBack();
  await player.arrive();
  expect(await go(awake)).toBe(town);
  // A new day opens the door again, so it was the count of the day that had closed it.
  sandbox.world.skip(1);
  await player.pass(200);
  expect(await go(awake)).toBe(awake);
  // Somebody else was faster: that costs no visit.
  lair.monster!.lose(lair.monster!.hp);
  expect(await go(awake)).toBe(town);
});

test('the training tower teaches once a visit, and three times a day', async () => {
  const [TOWN, TOWER] = [1001, 214003];
  const PILL = 301;
  const pills = hero().bag.count(PILL);
  for (let visit = 0; visit < 4; visit++) {
    obey(sandbox.world, { do: 'go', map: TOWER, x: 21, y: 22 });
    await player.arrive();
    const [monster] = hero().place!.near(Monster, hero(), 99);
    // The second kill of a visit must bring nothing. Four visits would give four pills, but three
    // a day is the limit: of eight kills, three pay.
    for (let felled = 0; felled < 2; felled++) happened('killed', hero(), monster!);
    obey(sandbox.world, { do: 'go', map: TOWN, x: 60, y: 57 });
    await player.arrive();
  }
  expect(hero().bag.count(PILL) - pills).toBe(3);
});

test('herbs of the wild zones can be gathered some times a day', async () => {
  const [zone, herb, most] = [210001, 6201, 10];
  obey(sandbox.world, { do: 'go', map: zone, x: 60, y: 60 });
  await player.arrive();
  const gather = async (): Promise<void> => {
    // Searched for anew each time, because plants already gathered count as dead and another one
    // has to be found.
    const plant = hero()
      .place!.near(Monster, hero(), 999)
      .find(({ monsterId, isDead }) => monsterId === herb && !isDead)!;
    hero().jump(plant.x, plant.y + 1);
    player.send(MapModel, 41, { type: 1, targetId: plant.lid });
    await player.pass(5000);
    // Health is filled up after each round, so that eleven rounds of five seconds can't end with
    // his death.
    Object.assign(hero(), { hp: hero().maxHp });
  };
  const gathered = async () => (await player.all(HonghuangModel, 1)).at(-1);
  for (let i = 0; i < most; i++) await gather();
  expect(await gathered()).toEqual([{ key: 1, value: most }]);
  // The eleventh attempt is the first beyond the limit: it is answered with a prompt, and the
  // count starts empty on the next day.
  await gather();
  expect((await player.all(PromptModel, 2)).at(-1)).toBe('今日采集次数已用完');
  sandbox.world.skip(1);
  await player.pass(200);
  expect(await gathered()).toEqual([]);
});

test('red fights blue: half of them on each side, which spare their own', async () => {
  const [bob, carl] = [await TestPlayer.connect(sandbox), await TestPlayer.connect(sandbox)];
  await bob.enter('bob');
  await carl.enter('carl');
  obey(sandbox.world, { do: 'level', level: 60 });
  for (const one of [player, bob, carl]) {
    one.send(DuplicateModel, 2, { duplicateId: 401 });
    await one.arrive();
  }
  // The heroes come in the order in which they entered: the player, bob and carl. Sides are filled
  // in turn, so the first and the third are together against the second.
  const [red, blue, mate] = [...sandbox.world.heroes] as [Hero, Hero, Hero];
  expect((await player.all(Group79Model, 9)).at(-1)).toEqual({
    groupOne: [red.lid, mate.lid],
    groupTwo: [blue.lid],
  });
  await player.pass(3000);
  expect([mayStrike(red, blue), mayStrike(red, mate)]).toEqual([true, false]);
  // The time decides as well as the last monster.
  const [victim] = red.place!.near(Monster, red, 99);
  happened('killed', red, victim!);
  // Whoever doesn't see the end has his points all the same.
  for (let i = 0; i < 20; i++) happened('killed', mate, victim!);
  mate.goBack();
  await carl.arrive();
  const chests = (): number[] => [red, blue].map(({ bag }) => bag.count(306));
  const before = chests();
  // The monsters were only reported as killed and still stand, so nothing but the end of the time
  // can decide the battle.
  await player.pass(905_000);
  // The red side has 21 reported kills, one of them by red himself and twenty by his mate, and
  // blue has none: two chests for red, nothing for blue.
  expect(chests().map((count, i) => count - before[i]!)).toEqual([2, 0]);
  expect((await carl.all(EmailModel, 4)).map(({ items }) => items)).toContain('302#1');
  red.goBack();
  await player.arrive();
  // Back outside, nothing of the battle may stick to the hero: his side and his fight mode are
  // zero again.
  expect([red.fightMode, red.side]).toEqual([0, 0]);
});

test('the beasts let a hero know once when he is strong enough for the next ones', async () => {
  obey(sandbox.world, { do: 'level', level: 61 });
  // A week after the opening three groups wait for their levels, which he has reached before.
  const told = await player.all(XiongshouModel, 3);
  // A single message lists the three groups together, although he has been raised twice, to 60
  // before the test and to 61 here.
  expect(told.map(({ startTime }) => startTime.length)).toEqual([3]);
});

test('the prize of the beasts waits for who has won it in time, and for nobody else', async () => {
  const [first, second] = [15, 25];
  const slay = async (duplicateId: number): Promise<void> => {
    player.send(DuplicateModel, 2, { duplicateId });
    await player.arrive();
    await slayAll();
  };
  await slay(8715);
  // Four days later the second group is beaten just as the first was, but too late for its prize.
  obey(sandbox.world, { do: 'day', count: 4 });
  await slay(8725);
  // Dropping the earlier messages makes the last one an answer to these two requests: both prizes
  // are asked for, and only 15 is granted.
  player.forget();
  for (const beastId of [first, second]) player.send(XiongshouModel, 2, { beastId });
  await player.pass(100);
  expect((await player.all(XiongshouModel, 3)).at(-1)?.reward).toEqual([first]);
});
