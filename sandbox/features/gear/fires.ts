/*
 * Makes things from a recipe's materials, turns one fire into another and keeps the spirits of
 * fires in pieces of gear. Every request is checked before anything is paid, and what the hero
 * owns changes after the payment. How often he has turned fires is counted per hero and recipe,
 * whereas a spirit belongs to the piece that holds it. Attributes, views and the move to another
 * piece all read it from there.
 */
import { ItemColumn } from '#config/rows/item';
import { fireSlots } from '#data/angler/GearDotsData';
import { itemCounts } from '#logic/text/items';
import { StrangefireModel } from '#net/models/StrangefireModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { isSetIn } from '../../world/insets';
import { itemRow, spirits } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { takeMaterials, times } from './materials';
import { changed, findPiece } from './pieces';
import { reveal } from '../../world/views';

const FIRE = 1;

/** One of the items that a recipe lets the hero choose from; "none" where it offers no choice. */
function chosen(choice: string, itemId: number) {
  // An empty list means that nothing has to be chosen, undefined that the item is not among those
  // offered. The caller refuses only the second, so the two must stay apart.
  if (!choice) return [];
  const item = itemCounts(choice, '|').find((one) => one.itemId === itemId);
  return item && [item];
}

on(StrangefireModel, 3, (hero, { recipeId, material1, material2 }) => {
  const row = content.tables.yihuohecheng[recipeId];
  const [first, second] = row ? [chosen(row.itemCareer, material1), chosen(row.itemCareer2, material2)] : [];
  if (!row || !first || !second) return hero.warn('请先放入材料');
  if (!takeMaterials(hero, [...times(row.itemid, 1), ...first, ...second])) return;
  // Of fires nobody knows beforehand which one will burn.
  const products = itemCounts(row.type === FIRE ? row.show : row.product);
  // A recipe for fires yields one pick out of what it shows, any other yields all its products.
  // The answer below names just the first of them.
  const made = row.type === FIRE ? [hero.world.pick(products)] : products;
  for (const { itemId, count } of made) hero.gain(itemId, count);
  hero.send(StrangefireModel, 4, { configId: recipeId, rewardId: made[0]?.itemId ?? 0 });
});

// ---- turning fires into others

/** A box comes with every transformation after so many. */
const PATIENCE = 10;
/** The grade of the fires that the first recipe takes; the next one takes those above. */
const FIRST_GRADE = 5;
const turned = ofHero(() => new Map<number, number>());

const tell = (hero: Hero): void =>
  hero.send(
    StrangefireModel,
    7,
    [...turned(hero)].map(([key, value]) => ({ key, value })),
  );
on(StrangefireModel, 6, tell);

on(StrangefireModel, 5, (hero, { recipeId, fireItemId, targetItemId }) => {
  const row = content.tables.yihuozhuanhuan[recipeId];
  // Recipe 1 takes grade 5, recipe 2 takes 5 + 2 - 1 = 6. An unknown item has no grade and so
  // matches no recipe.
  const isRight = itemRow(fireItemId)?.[ItemColumn.grade] === FIRST_GRADE + recipeId - 1;
  const target = itemCounts(row?.itemCareer, '|').find(({ itemId }) => itemId === targetItemId);
  if (!row || !isRight || !target) return hero.warn('请先选择异火');
  if (fireItemId === targetItemId) return hero.warn('它已经是这团火了');
  if (!takeMaterials(hero, [...times(row.itemid, 1), { itemId: fireItemId, count: 1 }])) return;
  const count = turned(hero).get(recipeId) ?? 0;
  // The count goes from 0 to 10. Ten turns bring it to 10; the eleventh finds it there, sets it
  // back to 0 and gives the box below.
  turned(hero).set(recipeId, count < PATIENCE ? count + 1 : 0);
  hero.gain(target.itemId, target.count);
  if (count >= PATIENCE) hero.gainAll(row.reward);
  hero.send(StrangefireModel, 8, { configId: recipeId, rewardId: targetItemId });
  tell(hero);
});

// ---- spirits of fires live in worn gear

const slotOf = (itemId: number): number => itemRow(itemId)?.[ItemColumn.slot] ?? 0;

reveal(({ worn }) => ({
  yiHuoBeanList: [...worn].map(([key, { hunDunGemId }]) => ({ key, value: hunDunGemId })),
}));

const fitsInto = (pieceId: number, gemId: number): boolean =>
  !!fireSlots[slotOf(gemId)]?.includes(slotOf(pieceId));

isSetIn({
  // No spirit gives an empty list rather than a 0 in it.
  in: (item) => [spirits.get(item) ?? []].flat(),
  set(item, [gemId]) {
    if (gemId) spirits.set(item, gemId);
    else spirits.delete(item);
  },
  fits: fitsInto,
  passed(hero, ...pieces) {
    for (const piece of pieces)
      hero.send(StrangefireModel, 9, { equipId: piece.lid, gemId: spirits.get(piece) ?? 0 });
  },
});

on(StrangefireModel, 1, (hero, { itemId: equipId, value: gemId }) => {
  const piece = findPiece(hero, equipId);
  // A piece holds one spirit. Without the last check a second would overwrite the first, which the
  // hero would then have lost.
  if (!piece || !fitsInto(piece.item.itemId, gemId) || spirits.has(piece.item)) return hero.warn('放不进去');
  if (!hero.pays(`${gemId}#1`)) return;
  spirits.set(piece.item, gemId);
  changed(hero, piece);
  hero.send(StrangefireModel, 9, { equipId, gemId });
});

on(StrangefireModel, 2, (hero, { itemId: equipId }) => {
  const piece = findPiece(hero, equipId);
  const gemId = piece && spirits.get(piece.item);
  if (!piece || !gemId) return;
  // The spirit leaves the piece before it returns to the hero, so it is never in both places.
  spirits.delete(piece.item);
  hero.getBack(gemId, 1);
  changed(hero, piece);
  hero.send(StrangefireModel, 9, { equipId, gemId: 0 });
});

boon((hero) =>
  [...hero.worn.values()].map((piece) => itemRow(spirits.get(piece) ?? 0)?.[ItemColumn.attributes]),
);
