import type { RowOf } from '#config/tables';
import { skilledCount } from '#logic/items/skilled';
import { type ItemCount, itemCount, itemCounts } from '#logic/text/items';
import { CompoundModel } from '#net/models/CompoundModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { Buff } from '../../world/buffKinds';
import { missing } from '../../world/conditions';
import { count as countUse, counted } from '../../world/counters';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { holdsMaterials, saved, takeMaterials, times, usable } from './materials';

type Recipe = RowOf<'compound_id'>;

/** The counter of how often a recipe was used. */
const RECIPES = 256;
const MOST_AT_ONCE = 9999;
const SURE = 10_000;
/** Recipes of this kind take things apart. */
const APART = 2;

/** What failures have added to the chances of recipes. */
const luck = ofHero(() => new Map<number, number>());
const tellLuck = (hero: Hero): void =>
  hero.send(
    CompoundModel,
    21,
    [...luck(hero)].map(([key, value]) => ({ key, value })),
  );
on(CompoundModel, 20, tellLuck);

function refusalOf(hero: Hero, row: Recipe, count: number): string | undefined {
  if (row.time && counted(hero, RECIPES, row.id) + count > row.time) return '制作次数已用完';
  if (row.closeCondition && !missing(hero, row.closeCondition)) return '已经不需要它了';
  return missing(hero, row.condition);
}

function tries(hero: Hero, row: Recipe): boolean {
  const extra = luck(hero).get(row.id) ?? 0;
  const isDone = row.probability >= SURE || hero.world.chance((row.probability + extra) / SURE);
  if (isDone) luck(hero).delete(row.id);
  else if (row.probabilityUp) luck(hero).set(row.id, extra + row.probabilityUp);
  return isDone;
}

/** Materials as the hero needs them: a skilled hand wastes fewer coins. */
function neededBy(hero: Hero, { jiqiao }: Recipe, materials: readonly ItemCount[]): ItemCount[] {
  if (!jiqiao || !hero.buffs.has(Buff.SKILL)) return [...materials];
  return materials.map(({ itemId, count }) => ({ itemId, count: skilledCount(itemId, count) }));
}

on(CompoundModel, 3, (hero, { configId, count, sure }) => {
  const row = content.tables.compound_id[configId];
  if (!row || count < 1 || count > MOST_AT_ONCE) return;
  const refusal = refusalOf(hero, row, count);
  if (refusal) return hero.warn(refusal);
  const helper = sure ? times(row.baiFenbai, count) : [];
  // What the hero wears counts where players see what they have of the materials; it is never taken apart.
  const withWorn = row.type4 !== APART;
  const materials = (tried: number): ItemCount[] =>
    saved(hero, [...neededBy(hero, row, times(row.itemid1, tried)), ...helper]);
  if (!holdsMaterials(hero, materials(count), withWorn)) return;
  let made = 0;
  for (let i = 0; i < count; i++) if (helper.length > 0 || tries(hero, row)) made++;
  const [first] = itemCounts(row.product);
  // Some recipes lose nothing by a failure.
  takeMaterials(hero, materials(row.itemSave ? made : count), withWorn);
  for (const product of times(row.product, made)) hero.gain(product.itemId, product.count);
  if (row.time && made > 0) countUse(hero, RECIPES, row.id, made);
  if (row.probabilityUp) tellLuck(hero);
  hero.send(CompoundModel, 4, { configId, succedCound: made, itemId: first?.itemId ?? 0 });
});

// ---- a piece at once, from the pieces below it on its chain

/** What a piece is worth in both of its raw materials. A third entry adds to the second. */
function worthOf({ quickSynthesis }: RowOf<'quicksynthesis'>): [ItemCount, ItemCount] {
  const [a, b, more] = itemCounts(quickSynthesis);
  return [a!, { itemId: b!.itemId, count: b!.count + (more?.count ?? 0) }];
}

on(CompoundModel, 12, (hero, { configId }) => {
  const { quicksynthesis, compound_id } = content.tables;
  const row = quicksynthesis[configId];
  const recipe = compound_id[configId];
  const refusal = recipe && refusalOf(hero, recipe, 1);
  if (!row || !recipe || refusal) return hero.warn(refusal ?? '不能快捷合成');
  const [a, b] = worthOf(row);
  const lower = Object.values(quicksynthesis).filter(
    (one) => one.quickGrouping === row.quickGrouping && one.page2 === row.page2 && one.page3 < row.page3,
  );
  // The dearest go in first, as long as they aren't worth more than the piece.
  const used: ItemCount[] = [];
  const covered = { a: 0, b: 0 };
  for (const one of lower.reverse()) {
    const itemId = itemCount(one.product)?.itemId ?? 0;
    const [ownA, ownB] = worthOf(one);
    const count = Math.min(usable(hero, itemId), Math.floor((a.count - covered.a) / ownA.count));
    if (count <= 0) continue;
    used.push({ itemId, count });
    covered.a += count * ownA.count;
    covered.b += count * ownB.count;
  }
  const rest = [
    { itemId: a.itemId, count: a.count - covered.a },
    { itemId: b.itemId, count: b.count - covered.b },
  ].filter(({ count }) => count > 0);
  if (!takeMaterials(hero, saved(hero, [...used, ...neededBy(hero, recipe, rest)]))) return;
  hero.gainAll(row.product);
  const itemId = itemCount(row.product)?.itemId ?? 0;
  hero.send(CompoundModel, 4, { configId, succedCound: 1, itemId });
});
