/*
 * Sets three sorts of items into gear and takes them out again: souls, god stones and alien fires.
 * Each sort is an `Inset` that names its field on the piece, its rule of fit and its two prices,
 * so `setIn` and `takeOut` serve them all. The message handlers pick the sort and turn the piece
 * or undefined that comes back into the reply their page expects. Whatever sits in worn gear then
 * counts through the boon at the end.
 */
import { ItemColumn } from '#config/rows/item';
import { Global } from '#logic/globals';
import { CompoundModel } from '#net/models/CompoundModel';
import { EquipModel } from '#net/models/EquipModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { isSetIn } from '../../world/insets';
import { itemRow } from '../../world/items';
import { promised } from '../../world/promised';
import { changed, findPiece, insetsOf, type Piece } from './pieces';

/**
 * An item without a row has kind 0, which fits nowhere below.
 */
const craftKind = (itemId: number): number => itemRow(itemId)?.[ItemColumn.craftKind] ?? 0;
/**
 * Two missing rows would compare as equal, so the rules of fit check `craftKind` first.
 */
const same = (a: number, b: number, column: 23 | 58): boolean =>
  itemRow(a)?.[column] === itemRow(b)?.[column];
/** Kinds of crafting: common gear, and what it takes. */
const Kind = { GEAR: 1, ALIEN_FIRE: 8, STONE: 10 } as const;

/** Something that is set into a piece and taken out again, one of each sort. */
interface Inset {
  /**
   * Where the piece keeps the inset's item id; 0 means that the place is free.
   */
  field: 'gemId' | 'tiTanGemId' | 'hunDunGemId';
  fits: (pieceId: number, insetId: number) => boolean;
  /**
   * An empty price means no fee; the inset itself is added in `setIn`.
   */
  price: (insetId: number) => string;
  priceOut: (insetId: number) => string;
}

/**
 * Gear has odd kinds and its soul the next even one: a piece of kind 1 takes souls of kind 2, one
 * of kind 3 those of kind 4.
 */
const soul: Inset = {
  field: 'gemId',
  // Souls are for gear of the kind before their own; those that are gear themselves belong to a slot.
  fits: (piece, inset) =>
    craftKind(piece) % 2 === 1 &&
    craftKind(inset) === craftKind(piece) + 1 &&
    (!itemRow(inset)?.[ItemColumn.slot] || same(piece, inset, ItemColumn.slot)),
  price: () => setting(39505),
  priceOut: () => setting(39506),
};
const stone: Inset = {
  field: 'tiTanGemId',
  fits: (piece, inset) => craftKind(piece) === Kind.GEAR && craftKind(inset) === Kind.STONE,
  price: (inset) => content.tables.titanCfg[inset]?.[0]?.cost1 ?? '',
  priceOut: (inset) => content.tables.titanCfg[inset]?.[0]?.splitCost ?? '',
};
const alienFire: Inset = {
  field: 'hunDunGemId',
  fits: (piece, inset) =>
    craftKind(piece) === Kind.GEAR &&
    craftKind(inset) === Kind.ALIEN_FIRE &&
    same(piece, inset, ItemColumn.slot) &&
    same(piece, inset, ItemColumn.sex),
  price: () => setting(Global.CHAOS_GEM_FEE),
  priceOut: () => setting(43216),
};

/** Takes an item of the bag and sets it into a piece. Gives the piece when it worked. */
function setIn(hero: Hero, lid: Long, insetId: number, inset: Inset): Piece | undefined {
  const piece = findPiece(hero, lid);
  // A taken place is refused too: the old inset must come out first.
  if (!piece || piece.item[inset.field] || !inset.fits(piece.item.itemId, insetId)) {
    hero.warn('放不进去');
    return undefined;
  }
  // Fee and inset form one price, so a single `pays` covers both. An empty fee is filtered out, or
  // the list would start with a bare &.
  const price = [inset.price(insetId), `${insetId}#1`].filter(Boolean).join('&');
  if (!hero.pays(price)) return undefined;
  piece.item[inset.field] = insetId;
  changed(hero, piece);
  return piece;
}

function takeOut(hero: Hero, lid: Long, inset: Inset): Piece | undefined {
  const piece = findPiece(hero, lid);
  const insetId = piece?.item[inset.field];
  // Unlike `setIn`, this gives no warning of its own when there is no piece or nothing in it.
  if (!piece || !insetId || !hero.pays(inset.priceOut(insetId))) return undefined;
  piece.item[inset.field] = 0;
  hero.getBack(insetId, 1);
  changed(hero, piece);
  // Pages of splitting wait for the result that crafting has.
  hero.send(CompoundModel, 4, { configId: 0, succedCound: 1, itemId: insetId });
  return piece;
}

// Tells the shared inset code how to read and write each field. Setting an empty list writes 0,
// which clears the place.
for (const { field, fits } of [soul, stone, alienFire]) {
  isSetIn({
    in: (item) => (item[field] ? [item[field]] : []),
    set: (item, [itemId = 0]) => {
      item[field] = itemId;
    },
    fits,
  });
}

// ---- attached souls

const tellSoul = (hero: Hero, piece: Piece | undefined): void => {
  if (!piece) return;
  const { lid, gemId } = piece.item;
  // `type` is 0 for a worn piece and 1 for one in the bag, which has no slot.
  hero.send(EquipModel, 43, { type: Number(piece.slot === undefined), lid, gemId });
};
on(EquipModel, 42, (hero, { index, itemId }) => {
  // Souls go in by slot, so only into worn gear. An empty slot gives the zero id, which finds
  // nothing in the bag, and `setIn` warns.
  const lid = hero.worn.get(index)?.lid ?? Long.Zero;
  tellSoul(hero, setIn(hero, lid, itemId, soul));
});
on(EquipModel, 44, (hero, { lid }) => tellSoul(hero, takeOut(hero, lid, soul)));

// ---- god stones

/** How the pages know what was done. */
const Play = { SET: 1, TAKEN: 0 } as const;

on(EquipModel, 72, (hero, { lid, stoneItemId }) => {
  // The answer goes out on failure as well, with `seccuss` 0.
  const isDone = !!setIn(hero, lid, stoneItemId.toNumber(), stone);
  hero.send(EquipModel, 73, { play: Play.SET, seccuss: Number(isDone) });
});
on(EquipModel, 74, (hero, { lid }) => {
  hero.send(EquipModel, 73, { play: Play.TAKEN, seccuss: Number(!!takeOut(hero, lid, stone)) });
});

// ---- alien fires

on(EquipModel, 79, (hero, { lid, itemId }) => {
  if (setIn(hero, lid, itemId, alienFire)) hero.send(EquipModel, 81, { success: true });
});
on(EquipModel, 80, (hero, { lid }) => {
  // Only success is answered here.
  if (takeOut(hero, lid, alienFire)) hero.send(EquipModel, 81, { success: true });
});
function tellFires(hero: Hero): void {
  // Lists worn pieces alone, keyed by slot, which is why a change of dress sends it again.
  const fused = [...hero.worn].filter(([, { hunDunGemId }]) => hunDunGemId > 0);
  hero.send(
    EquipModel,
    83,
    fused.map(([key, { hunDunGemId }]) => ({ key, value: hunDunGemId })),
  );
}
on(EquipModel, 82, tellFires);
when('dressed', tellFires);

boon((hero) =>
  [...hero.worn.values()].flatMap(insetsOf).flatMap((itemId) => {
    const row = itemRow(itemId);
    return [row?.[ItemColumn.attributes], promised(row?.[ItemColumn.elementText], hero.career)];
  }),
);
