/*
 * Plays a test player against a running sandbox: requests go out as a client would send them, and
 * the tests compare the answers and the hero's state in the world. Each test starts with a new
 * world in which ann is the one hero, and closes it at the end. Sending doesn't wait, so a test
 * lets time pass or awaits a message before it looks at what a request has done. Messages queue up
 * per player, which is why some tests forget the old ones first.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import * as models from '#net/models/index';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { blankRequest } from '../../server/blank';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { Companion } from '../../world/Companion';
import { killed } from '../../world/deeds';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Monster } from '../../world/Monster';
import { summon } from '../../world/summons';

const { BagModel, EquipModel, MapModel, TitleModel } = models;

let sandbox: Sandbox;
let ann: TestPlayer;
let hero: Hero;

beforeEach(async () => {
  // The world takes its chance from this function. With 0.01 a roll against the 0.2 for a double
  // star succeeds, on which the test of artifacts relies.
  sandbox = await stillWorld(() => 0.01);
  ann = await TestPlayer.connect(sandbox);
  await ann.enter('ann');
  // Nobody else has entered yet, so the first hero is ann's.
  [hero] = [...sandbox.world.heroes] as [Hero];
  hero.level = 30;
  hero.bag.cells = 200;
  // Comes after the changes above, so that the attributes are worked out for level 30.
  hero.refresh();
});
afterEach(() => sandbox.close());

/**
 * Gives the item first, as the request uses it from the bag; the blank request fills the fields
 * that don't matter here.
 */
const use = (itemId: number): void => {
  hero.gain(itemId, 1);
  ann.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId, count: 1 });
};
const REINS = 5610;
const COINS = 1;
const CONTRIBUTION = 7;
const CARD = 5203;
/** What makes a hero strong, in one number. */
const strength = (): number => Object.values(hero.attributes).reduce((sum, value) => sum + value, 0);

test('everybody sees a rider, until he falls', async () => {
  const bob = await TestPlayer.connect(sandbox);
  await bob.enter('bob');
  await ann.pass(200);
  use(REINS);
  // Two messages of this kind arrive, and the second one has the look that is put on below.
  const { titleId } = await ann.next(models.ZuoqiModel, 2).then(() => ann.next(models.ZuoqiModel, 2));
  ann.send(TitleModel, 6, { titleId });
  expect(await ann.next(TitleModel, 7)).toBe(titleId);
  expect((await bob.next(MapModel, 27)).mount).toBe(7101);
  hero.lose(hero.hp);
  // The same pair of lose and feel brings down the pet and the prey in later tests: the first
  // takes all health, the second names who did it.
  hero.feel(1, hero);
  expect(await ann.next(TitleModel, 9)).toBe(titleId);
  // The fall has to reach the looks that others see, and not just send ann a message.
  expect(hero.looks.mount).toBe(0);
});

test('a lent look goes back when its day is over, and is as far as it was when it is lent again', async () => {
  const [RENT, SCALES] = [7304, 5651];
  use(RENT);
  const { titleId, timeout } = await ann.next(TitleModel, 2);
  // The loan lasts a day, which is 86,400 seconds.
  expect(timeout).toBe(sandbox.world.seconds() + 86_400);
  hero.gain(SCALES, 99);
  // The two requests raise the look in different ways: by itself, and as a part of its suit.
  for (const raise of [11, 22] as const) ann.send(TitleModel, raise, { titleId });
  expect((await ann.next(TitleModel, 2)).level).toBe(2);
  // Jumps past the timeout; the time passed afterwards gives the world the chance to notice it.
  sandbox.world.skip(2);
  await ann.pass(2000);
  expect(await ann.next(TitleModel, 3)).toBe(titleId);
  use(RENT);
  // Level 2 again, without any scales spent on the second loan: the level outlives the look.
  expect((await ann.next(TitleModel, 2)).level).toBe(2);
  expect((await ann.all(TitleModel, 23)).at(-1)).toContain(`${titleId}#2`);
});

test('a look grows by itself and as a part of its suit, each at its own price', async () => {
  const [SWORD, SCALES] = [5201, 5651];
  use(7201);
  await ann.next(TitleModel, 2);
  // Exactly what both raises cost together. That no scale is left at the end shows that each was
  // charged at its own price.
  hero.gain(SCALES, 2 + 4);
  ann.send(TitleModel, 22, { titleId: SWORD });
  ann.send(TitleModel, 11, { titleId: SWORD });
  expect(await ann.next(TitleModel, 2)).toMatchObject({ titleId: SWORD, level: 2 });
  expect(hero.bag.count(SCALES)).toBe(0);
});

test('a second copy of a look turns into what raises the first', async () => {
  const [TITLE, SLIPS] = [7001, 5652];
  use(TITLE);
  await ann.next(TitleModel, 2);
  use(TITLE);
  await ann.pass(100);
  // The second copy is used up, too, and leaves 30 slips in its stead.
  expect([hero.bag.count(TITLE), hero.bag.count(SLIPS)]).toEqual([0, 30]);
});

test('one weapon grows with every boss that its owner brings down, up to its end', async () => {
  const MAGE = 2;
  // The career decides what a hero's power is, so it is set before anything is measured.
  Object.assign(hero, { career: MAGE }).refresh();
  const attack = () => hero.power.attack[1];
  // Tells of the kill directly, with just the few fields of a boss that matter here, so no fight
  // is needed.
  const hunt = () => happened('killed', hero, { monsterId: 6101, isBoss: true, row: { type: 4 } } as Monster);
  // A kill from before he owns the weapon. The attack is measured after it, so that whatever this
  // kill changes doesn't blur the comparison.
  hunt();
  const before = attack();
  use(7201);
  await ann.next(TitleModel, 2);
  const bare = attack();
  for (let i = 0; i < 12; i++) hunt();
  // The weapon alone must already add something, and twelve kills exactly 100 more, however many
  // of them it took to get there.
  expect([bare > before, attack() - bare]).toEqual([true, 100]);
});

test('holy gear takes no cell: it comes off into a full bag', async () => {
  const [CROWN, SWORD, SLOT] = [90110, 11011, 901];
  hero.gain(CROWN, 1);
  const piece = hero.bag.find(null, CROWN)!;
  ann.send(EquipModel, 17, { type: 1, roleId: hero.lid, index: SLOT, lid: piece.lid });
  await ann.pass(200);
  // Makes sure that the crown has really left the bag; otherwise the last check would prove
  // nothing.
  expect(hero.bag.count(CROWN)).toBe(0);
  // Fills every free cell, so the crown can come back only if it needs none.
  hero.bag.add(SWORD, hero.bag.free);
  ann.send(EquipModel, 3, { type: 1, roleId: hero.lid, index: SLOT });
  await ann.pass(200);
  expect(hero.bag.count(CROWN)).toBe(1);
});

test('artifacts help pets and the formation, as they say', async () => {
  hero.gain(5620, 1);
  ann.send(models.ChongwuModel, 3, { petId: 2000 });
  hero.gain(5631, 1);
  ann.send(models.MagiccircleModel, 2, { type: 1 });
  await ann.pass(200);
  // Reads the next message that is still waiting, so each call belongs to one climb.
  const formation = async () => (await ann.next(models.MagiccircleModel, 3)).magicCircleBeanList[0]!.level;
  // Without the help of an artifact one climb is one star, even though the roll would succeed.
  expect(await formation()).toBe(1);

  // Measured with the pet already there, so that the difference is due to the artifacts.
  const health = hero.attributes[1]!;
  const levels = Object.values(content.tables.killVip);
  // Takes all levels in the order of the table, each paid with what its own row asks for.
  for (const { level, store } of levels) {
    hero.gainAll(store);
    ann.send(models.FakevipModel, 8, { level });
  }
  await ann.pass(200);
  expect(hero.attributes[1]).toBe(health + 2);

  hero.gain(5631, 10);
  ann.send(models.MagiccircleModel, 2, { type: 1 });
  await ann.pass(200);
  // One star from before, one for this climb, and one more for the double: 1 + 1 + 1 = 3.
  expect(await formation()).toBe(3);
});

test('a pet follows to other maps, rests when told to, and comes back some time after its death', async () => {
  const place = sandbox.world.places.get(1002)!;
  // Looks at the map itself rather than at messages, and counts whatever is of the kind, also
  // creatures called by a skill.
  const pets = () => [...place.things].filter((thing) => thing.kind === 'pets');
  use(5620);
  expect(await ann.next(models.ChongwuModel, 1)).toBe(2000);
  hero.headFor(place, 20, 72);
  await ann.arrive();
  expect(pets()).toHaveLength(1);
  // Command 4 sends the pet to rest, and command 2 further down calls it back.
  ann.send(models.SlaveModel, 1, { command: 4 });
  await ann.pass(0);
  expect(pets()).toHaveLength(0);
  ann.send(models.SlaveModel, 1, { command: 2 });
  await ann.pass(0);
  const [pet] = pets() as unknown as Hero[];
  pet!.lose(pet!.hp);
  pet!.feel(1, hero);
  // Long enough for the fall to be settled, but too short for the pet to return.
  await ann.pass(5000);
  // It finds its master also where he has gone meanwhile.
  hero.headFor(place, 60, 100);
  await ann.arrive();
  // The master's arrival alone mustn't bring back a pet that is still dead.
  expect(pets()).toHaveLength(0);
  await ann.pass(30_000);
  // It returns without a request, and on the spot where its master is now.
  expect(pets()).toHaveLength(1);
  // What a taoist calls besides doesn't send it away.
  summon(hero, { monsterId: 6301 });
  // Pet and summoned creature stand side by side, and both are of the kind counted here.
  expect(pets()).toHaveLength(2);
});

test('a skill of pet gear works while three pieces have it', async () => {
  const GUARD = 1004;
  const health: number[] = [];
  for (const place of [0, 1, 2, 3]) {
    hero.gain(5301 + place, 1);
    const piece = [...hero.bag.specials.values()].find(({ itemId }) => itemId === 5301 + place)!;
    // The skill is written into the piece before it is put on, since the hero's health is worked
    // out when he wears it.
    piece.data = [{ key: 1, value: GUARD }];
    // Taken anew in each round, so every entry is what one single piece added.
    const before = hero.maxHp;
    ann.send(EquipModel, 17, { type: 1, roleId: Long.Zero, index: 190 + place, lid: piece.uniqueId });
    await ann.pass(0);
    health.push(hero.maxHp - before);
  }
  // The third piece brings the skill to life, worth 300. The fourth adds nothing, so the skill
  // doesn't count twice. The 120 of the first can't come from the skill, as fewer than three have
  // it then.
  expect(health).toEqual([120, 0, 300, 0]);
});

test('a pet lets go of prey that has fallen, which is rewarded once', async () => {
  const place = sandbox.world.places.get(1002)!;
  use(5620);
  hero.headFor(place, 20, 72);
  await ann.arrive();
  for (let kills = 1; kills <= 8; kills++) {
    // Stands where the hero stands and has a range of 0, so it doesn't stray from the pet.
    const prey = new Monster(6101, { x: hero.x, y: hero.y, range: 0 });
    place.add(prey, hero.x, hero.y);
    hero.target = prey;
    // The wait grows from 1130 to 2040 milliseconds, so that each prey falls at another moment of
    // the pet's attack.
    await ann.pass(1000 + 130 * kills);
    prey.lose(prey.hp);
    prey.feel(1, hero);
    await ann.pass(600);
    // Checked in every round: a kill that counted twice, or not at all, shows at once.
    expect(killed(hero)).toBe(kills);
  }
});

test('a demon pet takes pills for good, once there is one', async () => {
  const PILL = 5502;
  hero.gain(PILL, 3);
  const strengthen = () => ann.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: PILL, count: 1 });
  strengthen();
  await ann.pass(0);
  // Without a demon pet the pill must not be used up.
  expect(hero.bag.count(PILL)).toBe(3);
  hero.gain(5501, 5);
  ann.send(models.MochongModel, 3, { type: 1 });
  await ann.next(models.MochongModel, 1);
  // A copy, which later changes to the hero's attributes can't reach.
  const before = { ...hero.attributes };
  strengthen();
  strengthen();
  // Each of the two pills is answered by a message; the first is passed over, as only the second
  // knows of both.
  await ann.next(models.MochongModel, 1);
  const { moChongItemAttrBean } = await ann.next(models.MochongModel, 1);
  expect(moChongItemAttrBean).toEqual([{ key: PILL, value: 2 }]);
  // Each pill gives 1 of attribute 50 and 10 of attribute 462. Comparing the whole object also
  // shows that nothing else has changed.
  expect(hero.attributes).toEqual({ ...before, 50: (before[50] ?? 0) + 2, 462: (before[462] ?? 0) + 20 });
});

test('a demon pet devours no more of a stack than its last level needs', async () => {
  const SADDLE = 5601;
  hero.gain(SADDLE, 100);
  const [stack] = [...hero.bag.items.values()].filter(({ itemId }) => itemId === SADDLE);
  // One lid stands for the whole stack, so the request itself sets no limit.
  ann.send(models.MochongModel, 4, { materials: [stack!.lid] });
  expect(await ann.next(models.MochongModel, 1)).toMatchObject({ tunShiCfgId: 5 });
  // Of 100 saddles 75 are eaten, and the rest stays in the bag.
  expect(hero.bag.count(SADDLE)).toBe(25);
});

/** What raises a hero: the request, and the message that tells of it. */
const steps = [
  [models.ZuoqiModel, 1, { steps: 1 }, 2],
  [models.MagiccircleModel, 2, { type: 1 }, 3],
  [models.Magiccircle2Model, 2, { type: 1 }, 3],
  [models.SectskillModel, 3, { group: 1 }, 2],
  [models.LongHunUpModel, 2, { type: 1 }, 1],
  [models.LineageModel, 1, { type: 1 }, 3],
  [models.XinfanewModel, 2, { type: 1, group: 2 }, 3],
  [models.OfficialModel, 8, {}, 9],
  [models.XunzhangModel, 3, {}, 2],
  [models.WeiwangModel, 3, {}, 2],
  [models.MonstercardModel, 2, { cardId: 101 }, 4],
  [models.ZhuanshengModel, 3, {}, 2],
  [models.FateModel, 6, { type: 1 }, 8],
  [models.FenghaoModel, 3, { costOption: 1 }, 4],
  [models.LinggentianmingModel, 2, { cellId: 5202 }, 12],
  [models.HallowsModel, 3, { type: 2, group: 531 }, 2],
  [models.MochongModel, 3, { type: 1 }, 1],
  [models.LianyaohuModel, 5, {}, 2],
] as const;

// Runs every row of the steps through the same two rounds: first with an empty bag, where neither
// answer nor strength may follow, then with plenty of everything. The name of the group goes into
// each check, because otherwise a failure wouldn't tell which art it was.
test('every art costs something and makes its hero stronger; who can pay nothing learns nothing', async () => {
  for (const [art, request, fields, reply] of steps) {
    // The models differ in their requests, so the types are bent to those of one model; at run
    // time it stays the right one.
    const model = art as unknown as typeof models.ZuoqiModel;
    const name = `group ${model.group}`;
    const ask = (): void => ann.send(model, request as 1, fields as never);
    // Also takes away what the row before has left over, which could pay for this one.
    hero.bag.coins.clear();
    hero.bag.items.clear();
    hero.bag.specials.clear();
    await ann.pass(0);
    // Older answers would otherwise be taken for one to the request below.
    ann.forget();
    const [poor, power] = [strength(), hero.totalPower];
    ask();
    expect([await ann.all(model, reply as 2), strength()], `${name} for nothing`).toEqual([[], poor]);

    for (const itemId of materials()) hero.bag.add(itemId, itemId === COINS ? 50_000 : 50);
    const before = held();
    ask();
    expect(await ann.all(model, reply as 2), name).not.toEqual([]);
    expect(strength(), name).toBeGreaterThan(poor);
    expect(hero.totalPower, name).toBeGreaterThan(power);
    // Counts coins and items together: whatever the price consists of, the sum has to fall.
    expect(held(), name).toBeLessThan(before);
  }
});

/**
 * A function, as the content is read when a test runs. Of the store it takes the rows with a
 * sellId of 5 or 6; parseInt reads just the digits at the start, so a text such as 5610#1 gives
 * 5610.
 */
const materials = (): number[] => [
  COINS,
  CONTRIBUTION,
  CARD,
  ...Object.values(content.tables.store).flatMap(({ sellId, itemId }) =>
    sellId === 5 || sellId === 6 ? Number.parseInt(itemId, 10) : [],
  ),
];
const held = (): number =>
  [
    ...hero.bag.coins.values(),
    ...[...hero.bag.items.values(), ...hero.bag.specials.values()].map(({ count }) => count),
  ].reduce((sum, count) => sum + count, 0);

test('what is set into gear, relics and mounts comes out again as it was', async () => {
  const [DRAGON_BLADE, GEM, STONE, TALENT, COLLAR] = [14111, 8013, 5001, 5101, 5301];
  for (const itemId of [DRAGON_BLADE, GEM, STONE, TALENT, COLLAR]) hero.bag.add(itemId, 1);
  // One set of reins pays for a single step of the mount, and the others are there in plenty.
  for (const price of [REINS, COINS, 5635, 5603]) hero.bag.add(price, price === REINS ? 1 : 500);
  await ann.pass(0);
  const plain = strength();
  // Special items are asked for by uniqueId, others by lid. Long.Zero stands for one that isn't
  // there.
  const special = (itemId: number) =>
    [...hero.bag.specials.values()].find((item) => item.itemId === itemId)?.uniqueId ?? Long.Zero;
  const blade = hero.bag.find(null, DRAGON_BLADE)!.lid;
  const own = { type: 1, roleId: hero.lid };

  ann.send(models.ZuoqiModel, 1, { steps: 1 });
  ann.send(models.ShoujueModel, 1, { uniqueId: special(TALENT), lattice: 1 });
  ann.send(EquipModel, 17, { ...own, index: 190, lid: special(COLLAR) });
  ann.send(models.LonghunModel, 1, { equipType: 11, inBag: 1, pieceId: blade, gemItemIds: [GEM] });
  ann.send(models.XinfaModel, 4, { subType: 41, grid: 0, itemId: STONE, kind: 1 });
  await ann.pass(0);
  // All four must have left the bag, or their return below would prove nothing.
  expect([TALENT, COLLAR, GEM, STONE].map((itemId) => hero.bag.count(itemId))).toEqual([0, 0, 0, 0]);
  expect(strength()).toBeGreaterThan(plain);

  // State 1 locks the talent, state 2 frees it again.
  const lock = (state: number) => ann.send(models.ShoujueModel, 3, { state, lockId: 1012 });
  lock(1);
  ann.send(EquipModel, 3, { type: 1, roleId: Long.Zero, index: 1 });
  await ann.pass(0);
  // The same request that takes the talent out further down has no effect while it is locked.
  expect(hero.bag.count(TALENT), 'a locked talent').toBe(0);
  lock(2);
  ann.send(EquipModel, 3, { type: 1, roleId: Long.Zero, index: 1 });
  ann.send(EquipModel, 3, { ...own, index: 190 });
  ann.send(models.LonghunModel, 2, { equipType: 11, inBag: 1, pieceId: blade });
  ann.send(models.XinfaModel, 5, { subType: 41, grid: 0, kind: 1 });
  await ann.pass(0);
  expect([TALENT, COLLAR, GEM, STONE].map((itemId) => hero.bag.count(itemId))).toEqual([1, 1, 1, 1]);
});

test('gear from the bag tempers a relic, level after level', async () => {
  const [HELMET, SHARD, LAMP] = [10042, 5637, 531];
  hero.bag.add(SHARD, 1);
  const helmets = (): Long[] =>
    [...hero.bag.items.values()].flatMap(({ itemId, lid }) => (itemId === HELMET ? lid : []));
  hero.bag.add(HELMET, 6);
  ann.send(models.HallowsModel, 7, { group: LAMP, materials: helmets() });
  await ann.pass(0);
  // As long as the relic isn't active the helmets must not be eaten.
  expect(helmets(), 'without the relic').toHaveLength(6);
  ann.send(models.HallowsModel, 3, { type: 2, group: LAMP });
  const sockets = (await ann.all(models.XinfaModel, 3)).at(-1)?.hunShiList;
  const ofLamp = sockets?.find((owner) => owner?.mijiIndex === LAMP);
  expect(ofLamp?.lingShiList[0]?.state, 'its first socket').toBe(1);
  // Activating the relic has sent the same kind of message that is awaited after tempering.
  ann.forget();
  const before = strength();
  ann.send(models.HallowsModel, 7, { group: LAMP, materials: helmets() });
  const [relic] = await ann.next(models.HallowsModel, 2);
  // Each is worth 10, and the first level takes 50.
  expect([relic!.cuiLianId, relic!.cuiLianExp, helmets()]).toEqual([2, 10, []]);
  expect(strength()).toBeGreaterThan(before);
});

test('one key sets stones into active relics before rings, and says where they went', async () => {
  const [SHARD, LAMP, STONE, BETTER, RUBY] = [5637, 531, 5001, 5003, 8021];
  hero.bag.add(SHARD, 1);
  ann.send(models.HallowsModel, 3, { type: 2, group: LAMP });
  // Three stones for one socket in the relic, so two are left for the rings.
  hero.bag.add(STONE, 3);
  await ann.pass(0);
  ann.forget();
  ann.send(models.XinfaModel, 7, { kind: 1 });
  expect(await ann.next(models.PromptModel, 1)).toBe('圣器镶入1颗，特戒镶入2颗');
  // A better one takes the place of a lower one; gems belong into books.
  for (const itemId of [BETTER, RUBY]) hero.bag.add(itemId, 1);
  ann.send(models.XinfaModel, 7, { kind: 1 });
  // The better stone takes the socket of the relic, and the one it pushes out moves into a ring:
  // one each.
  expect((await ann.all(models.PromptModel, 1)).at(-1)).toBe('圣器镶入1颗，特戒镶入1颗');
  // No stone is left over, and the ruby has stayed in the bag.
  expect([STONE, BETTER, RUBY].map((itemId) => hero.bag.count(itemId))).toEqual([0, 0, 1]);
});

test('infusions stay with the place of a beast soul, which waits for room in the bag', async () => {
  const [SOUL, PLACE, FILLER] = [60402, 501, 10042];
  const souls = () => [...hero.bag.items.values()].filter(({ itemId }) => itemId === SOUL);
  const take = () => ann.send(models.MagicweaponModel, 6, { slotIds: [PLACE] });
  const put = () => {
    // Reads the lids at the moment of the request, so it doesn't depend on the soul keeping its
    // lid once it has been out.
    const inlays = souls().map(({ lid }) => ({ weaponId: lid, slotConfigId: PLACE }));
    ann.send(models.MagicweaponModel, 5, { inlays });
  };
  hero.bag.add(COINS, 50_000);
  hero.bag.add(SOUL, 1);
  put();
  const infused = async () => (await ann.all(models.MagicweaponModel, 5)).at(-1)?.weaponList[0]?.count;
  ann.send(models.MagicweaponModel, 7, { slotId: PLACE });
  const points = await infused();
  expect(points).toBeGreaterThan(0);
  const [free, coins] = [hero.bag.free, hero.bag.count(COINS)];
  // With no cell free the soul has nowhere to go.
  hero.bag.add(FILLER, free);
  take();
  await ann.pass(0);
  // The soul stays where it is, and the failed request costs no coins.
  expect([souls(), hero.bag.count(COINS)]).toEqual([[], coins]);

  hero.bag.take(FILLER, free);
  take();
  await ann.pass(0);
  ann.forget();
  put();
  // The soul was out and is back with the same points, without a new infusion.
  expect(await infused()).toBe(points);
});

// Needs no player: it checks the tables against each other, so that every card of the codex can be
// had from a monster of the same name.
test('monsters leave the cards with which the codex knows them', () => {
  const { box, monster, tulu } = content.tables;
  const missing = Object.values(tulu)
    .flatMap((cards) => Object.values(cards))
    .flatMap(({ 1: card }) => {
      const own = Object.values(monster).filter(({ name }) => name === card?.name);
      const item = card?.cost.split('#')[0];
      // Entries are joined by # and have the form item-count. The # put in front lets the first
      // entry match, too, and both marks together keep 520 from being found in 5203. One monster
      // of that name with the card is enough.
      return own.some(({ bossDrop }) => `#${box[bossDrop]?.items}`.includes(`#${item}-`)) ? [] : card?.name;
    });
  expect(missing).toEqual([]);
});

test('a sign eats whole stacks of cards, and no more than it needs', async () => {
  const cards = content.tables.linggentianming[1]!.map(({ id }) => id);
  hero.gain(cards[0]!, 999);
  const { lid } = hero.bag.find(null, cards[0])!;
  ann.send(models.LinggenshenghuaModel, 3, { itemIds: [lid], position: 1 });
  await ann.next(models.LinggenshenghuaModel, 2);
  const { level } = await ann.next(models.LinggenshenghuaModel, 2);
  // Level 10 with no progress left over: the cards are counted out exactly, though the lid names
  // the whole stack of 999.
  expect(level).toEqual([{ type: 1, level: 10, exp: 0 }]);
  expect(hero.bag.count(cards[0]!)).toBe(999 - 110);
});

test('a pet shows what its master has put on it, until he takes that off', async () => {
  const [FUR, WOLF] = [7701, 6013];
  const model = (): number => {
    const pet = [...hero.place!.things].find((thing) => thing instanceof Companion);
    // The model comes from the bean, which describes the pet to clients; 0 means that there is no
    // pet.
    return pet instanceof Companion ? pet.bean().model : 0;
  };
  hero.gain(5620, 1);
  ann.send(models.ChongwuModel, 3, { petId: 2000 });
  await ann.pass(100);
  // Taken before the fur is used, to compare with once it is off again.
  const plain = model();
  use(FUR);
  const { titleId } = await ann.next(TitleModel, 2);
  const dressed = model();
  ann.send(TitleModel, 8, { titleId });
  await ann.pass(100);
  expect([dressed, model()]).toEqual([WOLF, plain]);
});

test('whoever digs where others were faster finds something, too, unless he walks away', async () => {
  const field = sandbox.world.places.get(1002)!;
  const team = [ann, await TestPlayer.connect(sandbox), await TestPlayer.connect(sandbox)];
  await team[1]!.enter('bob');
  await team[2]!.enter('cid');
  // The loop below pairs heroes and players by index, which holds as long as heroes are listed in
  // the order in which they came.
  const heroes = [...sandbox.world.heroes];
  for (const [i, one] of heroes.entries()) {
    one.headFor(field, 20, 60);
    await team[i]!.arrive();
  }
  // The last message tells where the spot lies now, wherever it was buried.
  const { x, y } = (await ann.all(MapModel, 45)).at(-1)!;
  for (const [i, one] of heroes.entries()) {
    one.jump(x, y);
    team[i]!.send(MapModel, 47, {});
    // Staggers the starts by a second. Digging takes 4, so ann is done at second 4 and bob at 5,
    // when the spot is already gone; cid would be done at 6.
    await ann.pass(1000);
  }
  // One cell away is still within the reach of 2, so it is the step and not the distance that ends
  // his digging. This happens at second 3, before anybody is done.
  heroes[2]!.jump(x + 1, y);
  await ann.pass(4000);
  await team[0]!.next(MapModel, 42);
  // Bob finds something although ann has emptied the spot a second earlier.
  await team[1]!.next(MapModel, 42);
  await team[2]!.next(MapModel, 56);
  // Who logs in again hears how long he still rests.
  const back = await TestPlayer.connect(sandbox);
  await back.enter('bob');
  // Bob was done about two seconds ago and rests for 20, so the time he is told must still lie
  // ahead.
  expect((await back.next(MapModel, 48)).toNumber()).toBeGreaterThan(sandbox.world.timeAt());
});
