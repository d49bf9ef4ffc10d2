/*
 * Strengthens a hero through demon pets, which climb, take pills and devour items, and runs a
 * furnace beside them that refines souls for rewards. Pills, tokens and devouring levels are kept
 * per hero and read by boons, so their handlers refresh him after a change. A furnace slot goes
 * through a fixed round: request 3 fills it, 4 draws the reward once the time is over, and 7 hands
 * it out and empties the slot.
 */
import { ItemColumn } from '#config/rows/item';
import { itemCounts } from '#logic/text/items';
import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { MochongModel } from '#net/models/MochongModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { itemRow } from '../../world/items';
import { onUse } from '../../world/useItem';
import { Ladder } from '../../world/Ladder';
import { fillLevels } from '../../world/fillLevels';
import { reveal } from '../../world/views';

// ---- demon pets, and what they devour

/** The kind of use of what makes pets stronger for good. */
const PILL = 1003;

const pets = new Ladder({
  // The first row of each type is no step to climb; the ladder starts at the second.
  rows: (type) => Object.values(content.tables.mochong[type] ?? {}).slice(1),
  price: ({ needItem }) => ({ cost: needItem }),
  gives: (row) => [row.attScore, row.mochongAtt],
  fromBelow: true,
});
const devouring = ofHero(() => ({ level: 0, exp: 0 }));
const devourRow = (level: number) => content.tables.mochongtunshi[level];
boon((hero) => [devourRow(devouring(hero).level)?.attribute]);

reveal((hero) => ({
  moChongBeanList: pets.reached(hero).map(([type, { id }]) => ({ type, cfgId: id })),
}));

/** The pills that the pets have taken, by item id. */
const taken = ofHero(() => new Map<number, number>());
boon((hero) =>
  [...taken(hero)].flatMap(([itemId, count]) => {
    const row = itemRow(itemId);
    const text = [row?.[ItemColumn.attributes], row?.[ItemColumn.petAttributes]].filter(Boolean).join('|');
    // Each pill counts in full: the text is repeated once per pill, so 3 pills give its attributes
    // three times.
    return Array<string>(count).fill(text);
  }),
);

/** What the divine general knows strengthens whoever has ever got it. He keeps it himself. */
const TOKENS = [40175211, 40175212, 40175213];
const tokens = ofHero(() => new Set<number>());
boon((hero) => [...tokens(hero)].map((itemId) => itemRow(itemId)?.[ItemColumn.attributes]));
when('gained', (hero, itemId) => {
  if (!TOKENS.includes(itemId)) return;
  // Being a set, it counts each token once, however many are gained; the copies in the bag are
  // taken away all the same.
  tokens(hero).add(itemId);
  hero.bag.take(itemId, hero.bag.count(itemId));
  hero.inform(`神将收下了${itemRow(itemId)?.[ItemColumn.name] ?? ''}，你也跟着长了本事`);
  hero.refresh();
});

const tellPets = (hero: Hero): void =>
  hero.send(MochongModel, 1, {
    moChongBeanList: pets.reached(hero).map(([type, { id }]) => ({ type, cfgId: id, spSkillList: [] })),
    tunShiCfgId: devouring(hero).level,
    exp: Long.fromNumber(devouring(hero).exp),
    moChongItemAttrBean: [...taken(hero)].map(([key, value]) => ({ key, value })),
    moChongJiChengBean: [],
  });
on(MochongModel, 2, tellPets);
on(MochongModel, 3, (hero, { type }) => {
  if (pets.climb(hero, type)) tellPets(hero);
});

onUse(PILL, (hero, row, count) => {
  const itemId = row[ItemColumn.id];
  if (pets.reached(hero).length === 0) {
    hero.warn('请先激活对应神将');
    return 0;
  }
  taken(hero).set(itemId, (taken(hero).get(itemId) ?? 0) + count);
  hero.refresh();
  tellPets(hero);
  return count;
});

on(MochongModel, 4, (hero, { materials }) => {
  const state = devouring(hero);
  const neededAt = (level: number): number => devourRow(level)?.costExp ?? 0;
  // An item that the request names twice stays in the set once, so its exp isn't counted double.
  // Ids that find nothing drop out.
  const food = [...new Set(materials.flatMap((lid) => hero.bag.find(lid) ?? []))];
  const expOf = (itemId: number): number => content.tables.mochongtunshicailiao[itemId]?.exp ?? 0;
  // Whole stacks are counted: 4 of an item worth 30 make 120, enough for a level that needs 100.
  const gained = food.reduce((sum, { itemId, count }) => sum + expOf(itemId) * count, 0);
  if (!neededAt(state.level)) return hero.warn('已满级');
  // One item without exp refuses the whole meal, before anything is eaten.
  if (food.some(({ itemId }) => !expOf(itemId)) || gained < neededAt(state.level))
    return hero.warn('经验值不足');
  // What the last level doesn't need stays in the bag.
  for (const item of food) {
    let eaten = 0;
    // The food goes in one by one, and the need is read again after fillLevels, so eating stops as
    // soon as the level reached asks for no more exp. If that happens after 6 of 10, the other 4
    // are kept.
    while (eaten < item.count && neededAt(state.level)) {
      state.exp += expOf(item.itemId);
      eaten++;
      fillLevels(state, neededAt);
    }
    if (eaten > 0) hero.bag.takeFrom(item, eaten);
  }
  hero.refresh();
  tellPets(hero);
});

// ---- the furnace: it refines souls in three slots, and rewards every stage that it reaches

const FURNACE = 0;
const SLOTS = [1, 2, 3];
const furnaces = new Ladder({
  // The rows are the same whatever the key, so the furnace uses FURNACE alone as its place in the
  // ladder.
  rows: () => Object.values(content.tables.lianyaohu),
  price: ({ costitem, condition }) => ({ cost: costitem, condition }),
  gives: (row) => row.attribute,
});

interface Slot {
  itemId: number;
  endTime: number;
  reward: { key: number; value: number }[];
}
/**
 * Each slot needs an object of its own, since filling it changes the object in place.
 */
const empty = (): Slot => ({ itemId: 0, endTime: 0, reward: [] });
const furnace = ofHero(() => ({
  slots: new Map(SLOTS.map((index) => [index, empty()])),
  rewarded: new Set<number>(),
  hasHelper: false,
}));

export const hasFurnaceHelper = (hero: Hero): boolean => furnace(hero).hasHelper;

const tellFurnace = (hero: Hero): void =>
  hero.send(LianyaohuModel, 2, {
    lianYaoHu: furnaces.rowOf(hero, FURNACE)?.id ?? 0,
    lianYaoHuPrivilege: Number(furnace(hero).hasHelper),
    LianYaoHuBean: [...furnace(hero).slots].map(([lianYaoHuIndex, slot]) => ({ lianYaoHuIndex, ...slot })),
    levelReward: [...furnace(hero).rewarded],
  });
on(LianyaohuModel, 1, tellFurnace);

/** The helper is sold by the gifts of this activity. */
const HELPER = 701001;
when('paid', (hero, rechargeId) => {
  const offer = Object.values(content.tables.tongyong).find(({ activityid }) => activityid === HELPER);
  // Without such an offer recharge is undefined and matches no paid id.
  if (offer?.recharge !== rechargeId || furnace(hero).hasHelper) return;
  furnace(hero).hasHelper = true;
  tellFurnace(hero);
});
on(LianyaohuModel, 5, (hero) => {
  if (furnaces.climb(hero, FURNACE)) tellFurnace(hero);
});

on(LianyaohuModel, 3, (hero, { itemId, slot: index }) => {
  // The field itemId is looked up in the bag just as devouring looks up its lids; the id for the
  // table comes from the item found.
  const soul = hero.bag.find(itemId);
  const row = content.tables.lianyaohu_item[soul?.itemId ?? 0];
  const slot = furnace(hero).slots.get(index);
  if (!soul || !row || !slot || slot.itemId) return;
  hero.bag.takeFrom(soul, 1);
  // The end is in seconds of the world clock: begun at 1000 with a time of 600, the soul is ready
  // at 1600.
  Object.assign(slot, { itemId: row.id, endTime: hero.world.seconds() + row.time });
  tellFurnace(hero);
});

/** A refined soul is opened first: then it shows what comes of it. */
on(LianyaohuModel, 4, (hero, { slot: index }) => {
  const slot = furnace(hero).slots.get(index);
  // A reward already drawn stays, so asking again can't draw another.
  if (!slot?.itemId || slot.reward.length > 0) return;
  if (slot.endTime > hero.world.seconds()) return hero.warn('尚未祭炼完成');
  const find = hero.world.pick(itemCounts(content.tables.lianyaohu_item[slot.itemId]?.reward));
  slot.reward = [{ key: find.itemId, value: find.count }];
  tellFurnace(hero);
});

on(LianyaohuModel, 7, (hero, { slot: index }) => {
  const slot = furnace(hero).slots.get(index);
  // A slot whose soul is not yet opened has no reward and can't be emptied.
  if (!slot?.reward.length) return;
  for (const { key, value } of slot.reward) hero.gain(key, value);
  furnace(hero).slots.set(index, empty());
  tellFurnace(hero);
});

on(LianyaohuModel, 6, (hero, { stageId }) => {
  const row = content.tables.lianyaohu[stageId];
  const { rewarded } = furnace(hero);
  // Each stage up to the one reached can be claimed once, in any order, if its row has a reward.
  if (!row?.reward || rewarded.has(stageId) || stageId > (furnaces.rowOf(hero, FURNACE)?.id ?? 0)) return;
  rewarded.add(stageId);
  hero.gainAll(row.reward);
  tellFurnace(hero);
});
