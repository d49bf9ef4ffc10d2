/*
 * Runs recipes that yield one random product and gather a blessing by recipe. Each run takes the
 * materials and perhaps a piece of gear, then adds to the blessing, whatever came out. A full
 * blessing can be traded for the recipe's box.
 */
import { itemCounts } from '#logic/text/items';
import { CompoundModel } from '#net/models/CompoundModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { isInsured } from './insurance';
import { takeMaterials, times } from './materials';
import { useUp } from './pieces';

/** Recipes whose outcome is random. Each time blesses a recipe, until the hero may take its box. */
const blessings = ofHero(() => new Map<number, number>());
const blessingOf = (hero: Hero, id: number): number => blessings(hero).get(id) ?? 0;

const tell = (hero: Hero, configId: number): void =>
  hero.send(CompoundModel, 15, { configId, blessProgress: blessingOf(hero, configId) });
on(CompoundModel, 14, (hero, { configId }) => tell(hero, configId));
// Each entry is "recipe#blessing": recipe 7 with a blessing of 30 goes out as "7#30".
on(CompoundModel, 17, (hero) =>
  hero.send(
    CompoundModel,
    16,
    [...blessings(hero)].map((entry) => entry.join('#')),
  ),
);

on(CompoundModel, 10, (hero, { configId, uniqueIds }) => {
  const row = content.tables.compound2[configId];
  const refusal = row ? missing(hero, row.condition) : '没有这个配方';
  if (!row || refusal) return hero.warn(refusal!);
  const given = hero.bag.find(uniqueIds[0]);
  // Only the first of the ids counts, and it must be among the items of `itemid2`. If the recipe
  // names none, whatever was sent along is left alone.
  const piece = itemCounts(row.itemid2).find(({ itemId }) => itemId === given?.itemId);
  if (row.itemid2 && !piece) return hero.warn('请放入装备');
  if (given && piece && isInsured(hero, given.lid)) return hero.warn('投保中的装备不能合成');
  // Comes before the piece is used up, so that a lack of materials costs no gear.
  if (!takeMaterials(hero, times(row.itemid1, 1))) return;
  if (given && piece) useUp(hero, { item: given });
  const product = hero.world.pick(itemCounts(row.product1));
  hero.gain(product.itemId, product.count);
  blessings(hero).set(configId, blessingOf(hero, configId) + row.timesreward);
  hero.send(CompoundModel, 11, { configId, ...product, success: true });
  tell(hero, configId);
});

on(CompoundModel, 13, (hero, { configId }) => {
  const row = content.tables.compound2[configId];
  if (!row?.boxreward) return;
  if (blessingOf(hero, configId) < row.bless) return hero.warn('祝福值还没满');
  // Subtracts instead of clearing, so the surplus counts towards the next box: 120 with a `bless`
  // of 100 leaves 20.
  blessings(hero).set(configId, blessingOf(hero, configId) - row.bless);
  hero.gainAll(row.boxreward);
  tell(hero, configId);
});
