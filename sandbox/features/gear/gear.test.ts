/*
 * Plays the rules of gear, loot and growth through a connected test player and the hero behind
 * him. Each test gets a fresh world whose chance is whatever `roll` holds at that moment, so a
 * test sets `roll` before it sends or strikes. Requests go out as messages; a test then waits for
 * the answer it expects, or lets the world pass where it looks at the hero himself. Other tests
 * skip the messages and call the world's functions on the hero directly.
 */
import { pursesOf } from '../../world/Bag';
import { insured } from './insurance';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { slots } from '#logic/items';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import { BossModel } from '#net/models/BossModel';
import { BuffModel } from '#net/models/BuffModel';
import { ChatModel } from '#net/models/ChatModel';
import { CompoundModel } from '#net/models/CompoundModel';
import { EquipModel } from '#net/models/EquipModel';
import { FuxiModel } from '#net/models/FuxiModel';
import { JinjieModel } from '#net/models/JinjieModel';
import { LiantiModel } from '#net/models/LiantiModel';
import { MapModel } from '#net/models/MapModel';
import { PromptModel } from '#net/models/PromptModel';
import { RoleModel } from '#net/models/RoleModel';
import { ShenmoModel } from '#net/models/ShenmoModel';
import { XinfaModel } from '#net/models/XinfaModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { content } from '../../content';
import { order } from '../orders';
import { giveTask } from '../tasks';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { Attribute } from '../../world/balance';
import { Buff } from '../../world/buffKinds';
import { BASIC_ATTACK, CALLED_DOG, cast } from '../../world/cast';
import type { Fighter } from '../../world/Fighter';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { isGear } from '../../world/finds';
import { itemRow } from '../../world/items';
import { bestGearFor } from '../../world/gear';
import { spawn } from '../../world/Lair';
import { loot } from '../../world/loot';
import { Monster } from '../../world/Monster';
import { wear } from '../../world/newHero';
import { reward } from '../../world/reward';
import { strike } from '../../world/strike';
import { summon } from '../../world/summons';

const COINS = 1;
const MONEY = 2;
const LANTERN = 9004;
const [RAW, GEM, FINE_GEM] = [8011, 8021, 8031];
const [BRACELET, BETTER_BRACELET] = [10031, 10032];
const ALIEN_FIRE = 60202;
const SOUL = 60501;
const CLOTHES = 5;
const MAIL = 11052;
const BLOOD_GEAR = 31;
const HEALTH = 1;
const REDUCTION = 50;
const WILD_PIG = 6001;
const [FEAST, FOOD_BOX] = [12, 305];
/**
 * In minutes since midnight, as goTo takes them: 12 * 60.
 */
const NOON = 720;

let sandbox: Sandbox;
let player: TestPlayer;
let hero: Hero;
/** What chance says next. */
let roll: number;

// The world gets a function and not a number, so a later change of `roll` reaches draws that are
// still to come. The level is set by hand, which is why refresh has to follow.
beforeEach(async () => {
  roll = 0;
  sandbox = await stillWorld(() => roll);
  player = await TestPlayer.connect(sandbox);
  await player.enter();
  [hero] = [...sandbox.world.heroes] as [Hero];
  hero.level = 30;
  hero.refresh();
  hero.bag.add(COINS, 10_000);
});
afterEach(() => sandbox.close());

test('a failure costs the materials and makes the next try easier; the lower pieces of a chain count', async () => {
  const make = { configId: 111, count: 1, sure: 0 };
  hero.bag.add(GEM, 6);
  // The same roll serves both tries. It fails at first and succeeds once 500 is noted for the
  // recipe, so nothing but that note can have made the difference.
  roll = 0.62;
  player.send(CompoundModel, 3, make);
  expect(await player.next(CompoundModel, 4)).toMatchObject({ succedCound: 0 });
  expect(await player.next(CompoundModel, 21)).toEqual([{ key: 111, value: 500 }]);
  player.send(CompoundModel, 3, make);
  expect(await player.next(CompoundModel, 4)).toMatchObject({ succedCound: 1, itemId: FINE_GEM });
  // Both tries, the failed one as well, have taken three gems each, so none of the six is left for
  // a third.
  player.send(CompoundModel, 3, make);
  expect(await player.next(PromptModel, 2)).toBe('材料不足');

  // Two gems stand for six raw ones; nine more and the coins that are left complete the fifteen.
  hero.bag.add(GEM, 2);
  // The two gems count as 2 * 3 = 6 raw ones, so 15 - 6 = 9 are taken and one of these ten
  // remains.
  hero.bag.add(RAW, 10);
  const coins = hero.bag.count(COINS);
  player.send(CompoundModel, 12, { configId: 111 });
  await player.next(CompoundModel, 4);
  expect([GEM, RAW, FINE_GEM].map((id) => hero.bag.count(id))).toEqual([0, 1, 2]);
  // Made from raw gems alone it would cost 2600 coins; each gem that is already there saves the
  // 200 for making it.
  expect(coins - hero.bag.count(COINS)).toBe(2600 - 2 * 200);
});

test('a recipe whose failures cost nothing gives back no other money than it took', async () => {
  const [TREASURE, BOUND] = [1001, pursesOf(COINS)[0]!];
  const materials = [9003, FINE_GEM];
  for (const itemId of materials) hero.bag.add(itemId, 3);
  hero.bag.add(BOUND, 5000);
  // The two purses are read apart from each other. Coins that came back into the wrong one would
  // leave the sum right but fail here.
  const held = () =>
    [...materials, BOUND].map((id) => hero.bag.count(id)).concat(hero.bag.coins.get(COINS) ?? 0);
  const before = held();
  // High enough for the try to fail.
  roll = 0.99;
  player.send(CompoundModel, 3, { configId: TREASURE, count: 1, sure: 0 });
  expect(await player.next(CompoundModel, 4)).toMatchObject({ succedCound: 0 });
  expect(held()).toEqual(before);
});

test('a skilled hand wastes fewer coins on the recipes that tell so', async () => {
  const [SKILLED, PLAIN, RING] = [101, 4001, 10021];
  hero.bag.add(RAW, 10);
  hero.bag.add(RING, 2);
  hero.addBuff(Buff.SKILL);
  const spent: number[] = [];
  // The buff is on for both recipes, so the second one shows that it does not make everything
  // cheaper.
  for (const configId of [SKILLED, PLAIN]) {
    const before = hero.bag.count(COINS);
    player.send(CompoundModel, 3, { configId, count: 1, sure: 0 });
    await player.next(CompoundModel, 4);
    spent.push(before - hero.bag.count(COINS));
  }
  expect(spent).toEqual([160, 100]);
});

test('what is set into a piece strengthens it, and comes back when it is taken out or the piece is used up', async () => {
  const { lid } = hero.worn.get(CLOTHES)!;
  const piece = { lid, source: 0, index: CLOTHES };
  const before = hero.attributes[HEALTH]!;
  hero.bag.add(ALIEN_FIRE, 1);
  player.send(EquipModel, 79, { ...piece, itemId: ALIEN_FIRE });
  await player.next(EquipModel, 81);
  expect(hero.attributes[HEALTH]).toBe(before + 80);
  // An exact 4 and no difference: the hero has no reduction of his own at the start.
  expect(hero.attributes[REDUCTION]).toBe(4);
  // The piece is occupied now, so the same fire is refused and must not replace the one inside.
  player.send(EquipModel, 79, { ...piece, itemId: ALIEN_FIRE });
  expect(await player.next(PromptModel, 2)).toBe('放不进去');
  player.send(EquipModel, 80, piece);
  await player.next(EquipModel, 81);
  // Both sides count: the health is back to what it was, and the fire lies in the bag again.
  expect([hero.attributes[HEALTH], hero.bag.count(ALIEN_FIRE)]).toEqual([before, 1]);

  // Drops the messages of the first half, so that the waits below do not meet old ones.
  player.forget();
  hero.bag.add(BRACELET, 2);
  hero.bag.add(RAW, 1);
  const bracelet = hero.bag.find(undefined, BRACELET)!;
  // Put in directly; how a gem gets into a piece is not what this half is about.
  bracelet.gemId = GEM;
  // What is insured is no material.
  insured(hero).add(bracelet.lid.toString());
  player.send(CompoundModel, 3, { configId: 4011, count: 1, sure: 0 });
  expect(await player.next(PromptModel, 2)).toBe('材料不足');
  insured(hero).clear();
  player.send(CompoundModel, 3, { configId: 4011, count: 1, sure: 0 });
  await player.next(CompoundModel, 4);
  // Both old bracelets are gone, one better has come, and the gem is not lost with the piece that
  // held it.
  expect([BRACELET, BETTER_BRACELET, GEM].map((id) => hero.bag.count(id))).toEqual([0, 1, 1]);
});

test('worn pieces are materials, too, and what was set into used up gear comes back', async () => {
  const [BLADE, BETTER_BLADE, DRAGON_GEM, SLOT] = [14111, 14131, 8033, 11];
  wear(hero, BLADE);
  // These gems are a list on the piece and not a single id as in the test above, so their return
  // is checked separately.
  Object.assign(hero.worn.get(SLOT)!, { longHunMix: [{ key: 1, value: DRAGON_GEM }] });
  const recipe = Object.values(content.tables.compound_id).find(
    ({ product }) => product === `${BETTER_BLADE}#1`,
  )!;
  // The first material is the blade, which he wears already. Only the others go into the bag, so
  // the recipe can succeed only if it takes the worn one.
  for (const item of recipe.itemid1.split('&').slice(1)) hero.gainAll(item);
  player.send(CompoundModel, 3, { configId: recipe.id, count: 1, sure: 0 });
  await player.next(CompoundModel, 4);
  expect([BETTER_BLADE, DRAGON_GEM].map((id) => hero.bag.count(id))).toEqual([1, 1]);

  hero.bag.add(MAIL, 1);
  const mail = hero.bag.find(undefined, MAIL)!;
  mail.gemId = SOUL;
  // Recycling uses a piece up as well, and the soul in it has to come back just the same.
  player.send(BagModel, 7, { lids: [mail.lid] });
  await player.pass(0);
  expect([MAIL, SOUL].map((id) => hero.bag.count(id))).toEqual([0, 1]);
});

test('who recycles at a better rate gets more, and who steals life heals with every blow', async () => {
  // Stands for one and a half times the usual yield, as the expectation below has it.
  hero.attributes[Attribute.RECYCLING] = 15_000;
  hero.bag.add(MAIL, 2);
  const [{ itemId, count } = { itemId: 0, count: 0 }] = itemCounts(itemRow(MAIL)?.[ItemColumn.recycle]);
  const before = hero.bag.count(itemId);
  const mails = [...hero.bag.items.values()].filter((item) => item.itemId === MAIL);
  player.send(BagModel, 7, { lids: mails.map(({ lid }) => lid) });
  await player.pass(0);
  // Rounding comes after the sum over both mails. With a count of 1 they give floor(2 * 1 * 1.5) =
  // 3, whereas rounding each by itself would give 2.
  expect(hero.bag.count(itemId) - before).toBe(Math.floor(2 * count * 1.5));

  hero.hp = 10;
  hero.power = { ...hero.power, steals: 4 };
  roll = 0.5;
  const prey = spawn(hero.place!, WILD_PIG, { x: hero.x, y: hero.y, range: 1 });
  strike(hero, { skillId: BASIC_ATTACK, power: 100, targets: [prey], x: hero.x, y: hero.y });
  // The blow heals by the 4 that he steals, whatever its damage: 10 + 4.
  expect(hero.hp).toBe(14);
});

test('special rings do what they say', async () => {
  const [GUARD, REVIVAL] = [14041, 14043];
  wear(hero, GUARD);
  wear(hero, REVIVAL);
  const { inner } = hero;
  // The order matters: soften runs first and takes from the inner force, then the difference is
  // read. Of 100 damage 90 get through and 10 are paid from inner force.
  expect([hero.soften(100), inner - hero.inner]).toEqual([90, 10]);
  hero.hp = 10;
  // Two blows, but one revival: a second one would add another tenth of the full health to the
  // result.
  for (const _ of [1, 2]) hero.feel(1, hero);
  expect(hero.hp).toBe(10 + Math.round(hero.maxHp / 10));
  // The last of these messages carries the time at which the ring is ready again, sixty seconds
  // from now.
  expect((await player.all(BuffModel, 9)).at(-1)).toBe(sandbox.world.seconds() + 60);
});

test('who has read more books on them bears a better shield and calls a stronger hound', async () => {
  const [SHIELD, HOUND] = [12091, 13161];
  hero.addBuff(Buff.SHIELD);
  // Setting a level returns something truthy, so the expression goes on to the softened damage.
  // Level 1 lets all 100 through, level 3 lets 90.
  const spared = [1, 3].map((level) => hero.skills.set(SHIELD, level) && hero.soften(100));
  expect(spared).toEqual([100, 90]);
  const strengths: number[] = [];
  for (const level of [1, 3]) {
    hero.skills.set(HOUND, level);
    // Filled up for each cast, so that a lack of inner force cannot stop the second one.
    hero.inner = 100;
    cast(hero, { skillId: HOUND, x: hero.x, y: hero.y });
    const hound = [...hero.place!.things].find(({ kind }) => kind === 'pets') as Fighter;
    strengths.push(hound.maxHp);
    // Time for the first hound and the cast to be over, because the search above takes the first
    // pet it finds in the place.
    await player.pass(20_000);
  }
  // One digit of precision allows less than 0.05 to either side of 1.2, which leaves room for
  // rounded health.
  expect(strengths[1]! / strengths[0]!).toBeCloseTo(1.2, 1);
});

test('gems go into the books that the hero wears', async () => {
  const [BOOK, SLOT] = [90006, 159];
  // A copy to compare with at the end, when the book and all it held are gone.
  const plain = { ...hero.attributes };
  hero.bag.add(RAW, 2);
  player.send(XinfaModel, 7, { kind: 0 });
  expect(await player.next(PromptModel, 2)).toBe('宝石要镶在秘籍里，请先穿戴秘籍');
  wear(hero, BOOK);
  player.send(XinfaModel, 7, { kind: 0 });
  await player.pass(0);
  // One request sets both gems from the bag, so the book takes at least two.
  expect(hero.bag.count(RAW)).toBe(0);
  // A better one is made of it and those in the bag: its neighbour stays.
  hero.bag.add(RAW, 20);
  hero.bag.add(COINS, 1000);
  player.send(XinfaModel, 6, { subType: SLOT, grid: 0, itemId: 0, type: 0 });
  await player.pass(0);
  // Three raw gems make the better one. One is in the book already, so two of the 20 are taken; a
  // third would mean that the neighbour or the bag was charged wrongly.
  expect(hero.bag.count(RAW)).toBe(18);
  hero.worn.delete(SLOT);
  hero.refresh();
  // The gems live in the book and not in the slot: when it goes, nothing of their strength stays.
  expect(hero.attributes).toEqual(plain);
});

test('what is set into a piece goes over to the better one that takes its place', async () => {
  const old = hero.worn.get(CLOTHES)!;
  // Two kinds of things set in at once, each of which has to move by itself.
  Object.assign(old, { gemId: SOUL, hunDunGemId: ALIEN_FIRE });
  hero.bag.add(MAIL, 1);
  const { lid } = hero.bag.find(undefined, MAIL)!;
  player.send(EquipModel, 17, { type: 1, roleId: hero.lid, index: CLOTHES, lid });
  await player.next(EquipModel, 5);
  // The old piece is checked, too. If it kept its ids, the gem and the fire would exist twice.
  expect([hero.worn.get(CLOTHES), old]).toMatchObject([
    { itemId: MAIL, gemId: SOUL, hunDunGemId: ALIEN_FIRE },
    { gemId: 0, hunDunGemId: 0 },
  ]);
  // The client hears of the fire by slot, with the same id as before in the same place.
  expect(await player.next(EquipModel, 83)).toEqual([{ key: CLOTHES, value: ALIEN_FIRE }]);

  const [BLADE, BETTER_BLADE, DRAGON_GEM, SLOT] = [14111, 14131, 8033, 11];
  wear(hero, BLADE);
  const gems = [{ key: 1, value: DRAGON_GEM }];
  hero.worn.get(SLOT)!.longHunMix = gems;
  hero.bag.add(BETTER_BLADE, 1);
  // Raised so that the level does not keep the better blade from being worn.
  hero.level = 90;
  player.send(EquipModel, 17, {
    type: 1,
    roleId: hero.lid,
    index: SLOT,
    lid: hero.bag.find(undefined, BETTER_BLADE)!.lid,
  });
  await player.pass(0);
  expect(hero.worn.get(SLOT)).toMatchObject({ itemId: BETTER_BLADE, longHunMix: [{ value: DRAGON_GEM }] });
});

test('a step is paid by its row and makes the hero stronger; at the top nothing is taken', async () => {
  const start = hero.bag.count(RAW);
  hero.bag.add(RAW, 30);
  const before = hero.attributes[HEALTH]!;
  for (const level of [1, 2, 3, 4, 5, 6]) {
    player.send(FuxiModel, 2, { type: 1 });
    expect(await player.next(FuxiModel, 3)).toEqual([{ type: 1, level }]);
  }
  // The six steps cost 27 raw gems in all, so three of the thirty are left, and they add 180
  // health.
  expect([hero.bag.count(RAW), hero.attributes[HEALTH]]).toEqual([start + 30 - 27, before + 180]);
  // A seventh step does not exist. It is refused, and the three remaining gems stay.
  player.send(FuxiModel, 2, { type: 1 });
  expect(await player.next(PromptModel, 2)).toBe('已满级');
  expect(hero.bag.count(RAW)).toBe(start + 3);
});

test('a failure throws the body back unless its protection is paid', async () => {
  hero.bag.add(RAW, 20);
  hero.bag.add(2, 100);
  const levels: number[] = [];
  const steps = [
    [0, false],
    [0, false],
    [0.99, true],
    [0.99, false],
  ] as const;
  // A roll of 0 succeeds and 0.99 fails: two steps up, one failure that keeps level 2 because it
  // is protected, and one without protection that falls to level 1.
  for (const [luck, keepTier] of steps) {
    roll = luck;
    player.send(ShenmoModel, 3, { type: 1, keepTier });
    levels.push((await player.next(ShenmoModel, 2)).shenMoDuanTiBeanList[0]!.level);
  }
  expect(levels).toEqual([1, 2, 2, 1]);
  // One of the four tries asked for protection, and 9 is all that has been taken.
  expect(hero.bag.count(2)).toBe(100 - 9);
});

test('what a use has asked for is paid, replaced and given', async () => {
  const [JAR, SEALED, SCRAPS, BOOTS, PILL] = [331, 332, 333, 336, 335];
  const [INGOTS, MAP, FEET] = [41, 248, 6];
  const use = async (itemId: number, count = 1) => {
    // No single piece is named, only the kind of item and how many of them.
    player.send(BagModel, 4, { count, itemId, lid: null, clientParam: 0, storagePage: 0 });
    await player.pass(0);
  };
  for (const itemId of [JAR, SEALED, BOOTS]) hero.bag.add(itemId, 1);
  hero.bag.add(SCRAPS, 7);
  hero.bag.add(PILL, 30);
  await use(JAR);
  expect(hero.bag.count(INGOTS)).toBe(30);
  await use(SEALED);
  // Without money the box stays shut and is not used up.
  expect(hero.bag.count(SEALED)).toBe(1);
  hero.bag.add(MONEY, 10);
  await use(SEALED);
  // First in the box are two more scraps.
  expect([SEALED, MONEY, SCRAPS].map((itemId) => hero.bag.count(itemId))).toEqual([0, 0, 9]);
  await use(SCRAPS, 5);
  // Five of the nine scraps turn into one map, 9 - 5 = 4 remain.
  expect([SCRAPS, MAP].map((itemId) => hero.bag.count(itemId))).toEqual([4, 1]);
  const before = hero.worn.get(FEET)?.itemId;
  await use(BOOTS);
  expect(hero.worn.get(FEET)?.itemId).not.toBe(before);
  await use(PILL, 30);
  await use(PILL, 10);
  // Of thirty pills he takes 20 at most: the first use stops there, and the second takes none of
  // the ten that are left.
  expect(hero.bag.count(PILL)).toBe(10);
});

test('what can be used only so often a day is kept for the next', async () => {
  const INCENSE = 950053;
  hero.bag.add(INCENSE, 5);
  const use = async () => {
    player.send(BagModel, 4, { count: 5, itemId: INCENSE, lid: null, clientParam: 0, storagePage: 0 });
    await player.pass(0);
    return hero.bag.count(INCENSE);
  };
  // Asked for five, a day grants three: 5 - 3 = 2. The second use of that day takes nothing.
  expect([await use(), await use()]).toEqual([2, 2]);
  // One day later the two that were kept can be used.
  sandbox.world.skip(1);
  await player.pass(200);
  expect(await use()).toBe(0);
});

test('a box of surprises is drawn first and opened later, at the latest when the player comes back', async () => {
  hero.bag.add(307, 1);
  // The rare thing in it, of which all hear.
  roll = 0.7;
  player.send(BagModel, 4, {
    count: 1,
    itemId: 307,
    lid: null,
    clientParam: 0,
    storagePage: 0,
  });
  const { beans, index, announceId } = await player.next(BagModel, 41);
  // The index of the drawn thing counts from 1.
  const { itemId, count } = beans[index - 1]!;
  player.send(ChatModel, 14, { announceId, itemId, boxItemId: 307 });
  expect((await player.next(ChatModel, 8))[0]).toBe(String(announceId));
  // Drawn is not yet given: the bag has to stay without it until the box is opened.
  expect(hero.bag.count(itemId)).toBe(0);
  await player.leave();
  const again = await TestPlayer.connect(sandbox);
  await again.enter();
  // The player has never opened the box himself; coming back is enough to get what was drawn.
  expect(hero.bag.count(itemId)).toBe(count);
});

test('blood gear can be made for each of its places, and all of it together makes stronger', () => {
  const gains = Object.values(content.tables.compound[BLOOD_GEAR]!)
    .flat()
    .map(({ product }) => {
      const before = hero.maxHp;
      // The pieces stay on, so each gain is measured on top of all earlier ones.
      wear(hero, numberAt(product, 0));
      return hero.maxHp - before;
    });
  // Keys come in the order in which the slots were first filled, so this also checks that the
  // recipes go from slot to slot.
  expect([...hero.worn.keys()]).toEqual([CLOTHES, ...slots(71, 80)]);
  // Includes what the complete set adds, as the last piece completes it.
  expect(gains.at(-1)).toBe(500);
});

test('between two levels of gear monsters leave the lower one for the slots that the higher one has not', () => {
  const slotsAt = (level: number) =>
    new Set(bestGearFor({ level, career: 1 }).map((row) => row[ItemColumn.slot]));
  // Compared as sets: which slots are filled counts, not the order of the rows.
  expect(slotsAt(33)).toEqual(slotsAt(20));
});

test('with all luck plain monsters leave gear, and the shadows of the arena nothing', () => {
  // Every chance succeeds, so an empty list can only come from a rule that forbids loot.
  sandbox.world.chance = () => true;
  const found = (id: number) =>
    loot(hero, new Monster(id, { x: 0, y: 0, range: 0 })).map(([itemId]) => itemId);
  expect([found(6001).some(isGear), found(6411)]).toEqual([true, []]);
});

/** In the evening feasts add to what bosses leave. */
const goTo = (minute: number): void => {
  const { world } = sandbox;
  // The step is a part of a day: from midnight to noon it is 720 * 60,000 / 86,400,000 = 0.5. For
  // a minute that has passed it is negative, which leads back to an earlier hour of the same day.
  world.skip((world.midnight + minute * 60_000 - world.timeAt()) / 86_400_000);
};

test('a boss leaves a hero no more in a day than its lists allow, but always what a task wants', async () => {
  const { freeCount, buyCount } = content.tables.droplimit[1]!;
  const { world } = sandbox;
  const boss = world.places.get(1002)!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  goTo(NOON);
  // Rewards count against the day, a mere look at the loot does not. After the free ones only the
  // thing for his task is left.
  for (let kill = 0; kill < freeCount; kill++) reward(hero, boss);
  expect(loot(hero, boss)).toEqual([[LANTERN, 1]]);
  // Whoever comes to his feast in the evening gets something there, once.
  goTo(content.tables.dailyActivityTime[FEAST]!.startTime);
  const feast = [1, 2].map(() => {
    const gifts = loot(hero, boss).map(([itemId]) => itemId);
    reward(hero, boss);
    return gifts.includes(FOOD_BOX);
  });
  expect(feast).toEqual([true, false]);
  // Back to an hour without a feast, with the counts of the day still standing.
  goTo(NOON);
  hero.bag.add(MONEY, 1000);
  // One purchase more than allowed, on purpose: the last one brings the refusal.
  for (let drop = 0; drop <= buyCount; drop++) player.send(RoleModel, 71, { dropCfgId: 1 });
  expect(await player.next(PromptModel, 2)).toBe('今日购买次数已达上限');
  for (let kill = 0; kill < 9; kill++) reward(hero, boss);
  // Nine kills are tried, but the count stops at the free ones plus those he bought.
  expect((await player.all(RoleModel, 70)).at(-1)?.[0]).toMatchObject({
    count: freeCount + buyCount,
    buyCount,
  });
});

test('a boss to whom the story sends a hero takes nothing from his day', async () => {
  goTo(NOON);
  giveTask(hero, 20205);
  const boss = sandbox.world.places.get(1003)!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  reward(hero, boss);
  player.send(RoleModel, 69, {});
  // The first kill belongs to the task and is not counted. The next one is an ordinary kill and
  // counts as 1.
  expect((await player.all(RoleModel, 70)).at(-1)?.[0]?.count).toBe(0);
  reward(hero, boss);
  expect((await player.all(RoleModel, 70)).at(-1)?.[0]?.count).toBe(1);
});

test('a boss of a group leaves as much a day as the group has', async () => {
  const boss = sandbox.world.places.get(5279)!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  // The text holds the group and its daily limit, joined by "#".
  const [group, most = 0] = boss.row.group.split('#').map(Number);
  const found = () => loot(hero, boss).length;
  for (let kill = 0; kill < most; kill++) {
    expect(found()).toBeGreaterThan(1);
    reward(hero, boss);
  }
  // The limit holds back everything, unlike a single piece of luck missing: before it was reached
  // there was more than one thing each time.
  expect(found()).toBe(0);
  expect((await player.all(BossModel, 4)).at(-1)).toEqual({ group, count: most });
});

test('a boss leaves things that each of its lists shows, and all lists hear of its death and return', async () => {
  const lair = sandbox.world.places.get(212001)!.lairs.find(({ isBoss }) => isBoss)!;
  const boss = lair.monster!;
  const left = loot(hero, boss);
  for (const list of [301, 701])
    expect(left).toContainEqual([numberAt(content.tables.bossTiaoZhan[list]!.showReward, 0), 1]);
  // All its health goes, and then the blow of the hero makes him the one who killed it.
  boss.lose(boss.hp);
  boss.feel(1, hero);
  // Reads the newest message of both lists: how many bosses the one counts as alive, and when the
  // other expects this boss back.
  const heard = async () => {
    const { countList } = (await player.all(XuanshangModel, 4)).findLast(({ type }) => type === 301)!;
    const [place] = (await player.all(XuanshangModel, 5)).at(-1)!;
    return [
      countList[0]!.count,
      place!.bossInfo.find((one) => one!.monsterId === lair.monsterId)!.reliveTime,
    ];
  };
  // Dead means a count of 0 and the time of return in whole seconds, rounded up so that it is not
  // announced too early.
  expect(await heard()).toEqual([0, Math.ceil(sandbox.world.timeAt(lair.returnsAt) / 1000)]);
  // Just past the return. Both lists have to tell of it unasked.
  await player.pass(lair.returnsAt - sandbox.world.clock.now + 100);
  expect(await heard()).toEqual([1, 0]);
});

test('a welfare boss gives its owner what is sure a few times a day, then as much as those who help', () => {
  const boss = sandbox.world.places.get(193001)!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  const { times, max, gift } = content.tables.fuliboss[boss.monsterId]!;
  const purse = numberAt(max, 0);
  const sure = numberAt(gift, 1);
  roll = 1;
  // One kill more than both allowances together, to see the end of them: three sure gifts, five
  // shares of 1, then nothing.
  const gains = Array.from({ length: times + numberAt(max, 1) + 1 }, () => {
    const before = hero.bag.count(purse);
    reward(hero, boss);
    return hero.bag.count(purse) - before;
  });
  expect(gains).toEqual([sure, sure, sure, 1, 1, 1, 1, 1, 0]);
});

test('the best weapons strike once more now and then, and their element joins in', async () => {
  const boss = sandbox.world.places.get(212001)!.lairs.find(({ isBoss }) => isBoss)!.monster!;
  const lostAfter = (itemId: number, chance: number): number => {
    wear(hero, itemId);
    roll = chance;
    const before = boss.hp;
    // Only the happening is raised and no blow is struck, so any health the boss loses comes from
    // the extra strike.
    happened('hit', hero, boss, BASIC_ATTACK);
    return before - boss.hp;
  };
  const [PLAIN, BEST] = [11012, 11015];
  // A plain weapon does nothing even at a low roll, the best one does at 0.15 but not at 0.9.
  expect([lostAfter(PLAIN, 0.05) > 0, lostAfter(BEST, 0.9) > 0, lostAfter(BEST, 0.15) > 0]).toEqual([
    false,
    false,
    true,
  ]);
  // A lower roll than before, at which the element sets the boss on fire as well.
  lostAfter(BEST, 0.05);
  expect(boss.buffs.has(Buff.FLAME)).toBe(true);
});

test('ten pieces of the Fuxi set at one level save their hero once in a fight', async () => {
  for (const type of Object.keys(content.tables.fuxi).map(Number)) {
    // Both kinds of gems, since the sets do not all have to ask for the same one.
    hero.bag.add(GEM, 20);
    hero.bag.add(RAW, 20);
    player.send(FuxiModel, 2, { type });
  }
  await player.pass(0);
  const falls = (): boolean => {
    hero.hp = 1;
    hero.lose(5);
    return hero.isDead;
  };
  // Evaluated from left to right: the first fall is caught, the second in the same fight is not.
  expect([falls(), falls()]).toEqual([false, true]);
  // Longer than the ten seconds without a wound after which a new fight begins.
  await player.pass(20_000);
  expect(falls()).toBe(false);
});

test('what body refining teaches for money works at once, and grows with the bosses of refining', async () => {
  const LESSON = 4211;
  const before = hero.attributes[REDUCTION] ?? 0;
  order(hero, LESSON);
  expect((await player.next(LiantiModel, 2)).pack).toEqual([1]);
  // No new login or refresh by the test: the lesson itself has to bring the 10 into effect.
  expect(hero.attributes[REDUCTION]).toBe(before + 10);
});

test.each([
  { name: 'suits of gear', pieces: [10043, 10063, 10073, 10023, 10083], health: 200 },
  { name: 'runes', pieces: [17101, 17201, 17301], health: 100 },
  { name: 'the steps of a unique skill', pieces: [21101, 21102, 21103], health: 200 },
])('the last piece that $name need makes their wearer as strong as they promise', ({ pieces, health }) => {
  // All but the last are worn before measuring, so the difference holds what the last piece
  // completes and not what the others give alone.
  for (const itemId of pieces.slice(0, -1)) wear(hero, itemId);
  const before = hero.attributes[HEALTH]!;
  wear(hero, pieces.at(-1)!);
  expect(hero.attributes[HEALTH]! - before).toBe(health);
});

test('whoever takes up another career has its first skill on his keys, and his hound leaves him', async () => {
  hero.career = 3;
  summon(hero, { monsterId: CALLED_DOG });
  const pets = () => [...hero.place!.things].filter((thing) => thing.kind === 'pets').length;
  expect(pets()).toBe(1);
  const bob = await TestPlayer.connect(sandbox);
  // He is there before the change, so he has to be told of it while he stands by.
  await bob.enter('bob');
  player.send(RoleModel, 52, { career: 2 });
  const keys = (await player.all(RoleModel, 7)).at(-1);
  // Both keys that hold a skill now hold the first one of the new career, and none of the old.
  expect(keys?.filter((key) => key?.type === 1).map((key) => key?.param)).toEqual([12011, 12011]);
  expect([hero.career, pets()]).toEqual([2, 0]);
  await player.pass(200);
  expect((await bob.all(MapModel, 2)).at(-1)).toMatchObject({ lid: hero.lid, career: 2 });
});

test('who reaches a level with a point for his school hears of it', async () => {
  hero.level = 35;
  // The level is set just below the step, and rise has to send the points without being asked.
  hero.rise();
  expect(await player.next(JinjieModel, 2)).toMatchObject({ point: 3 });
});
