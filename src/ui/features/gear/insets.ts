/*
 * Describes, for each sort of inset, which pieces take it, what in the bag fits, what it costs and
 * which messages put it in or take it out. The pages read these records and hold no rules of their
 * own about souls, fires or stones. In each record `things` and `wanted` share one test of fit, so
 * that what is offered and what is sought agree. Other pages spread `stone` and `fire` into
 * variants, so a change here reaches those too.
 */
import { ItemColumn } from '#config/rows/item';
import { fireSlots } from '#data/angler/GearDotsData';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { slotOf } from '#logic/items';
import type { Joined } from '#logic/text/joined';
import { EquipModel } from '#net/models/EquipModel';
import { StrangefireModel } from '#net/models/StrangefireModel';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import type { Inset } from '#ui/units/gear/InsetPage';
import { craftItems, craftKind, wantedOf } from '#ui/units/gear/pieces';

/** What crafting takes pieces and things for. */
const Craft = { PIECE: 1, SOUL: 2, HOLY: 3, HIGH: 5, FIRE: 8, SPIRIT_FIRE: 9, STONE: 10 } as const;

/**
 * Gives a function, so the table is read when the price is asked for and not while the module
 * loads.
 */
const fee = (id: number) => (): Joined => cm.global[id]?.value;
/**
 * 0 stands for no sex given, also when the item is unknown.
 */
const sexOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.sex] || 0;

/**
 * A soul without a slot fits every piece; one with a slot fits only its own.
 */
const livesIn = (pieceId: number, soulId: number): boolean =>
  !slotOf(soulId) || slotOf(soulId) === slotOf(pieceId);

/** Souls live in gear of the kind before their own. Those that are gear themselves belong to a slot. */
export const soul: Inset = {
  field: 'gemId',
  // High pieces count only while their condition in the global table is met.
  takes: ({ itemId }) => {
    const kind = craftKind(itemId);
    return kind === Craft.HIGH
      ? checkCondition(cm.global[Global.HIGH_SOULS_OPEN]?.value)
      : kind === Craft.PIECE || kind === Craft.HOLY;
  },
  // The soul's kind is one above the piece's: 1 takes 2, 3 takes 4, 5 takes 6.
  things: ({ itemId }) => craftItems(craftKind(itemId) + 1).filter((thing) => livesIn(itemId, thing.itemId)),
  wanted: ({ itemId }) => wantedOf(craftKind(itemId) + 1, (thing) => livesIn(itemId, thing)),
  asks: (_piece, thing) => [0, gd.player.sex].includes(sexOf(thing.itemId)),
  price: fee(39505),
  priceOut: fee(39506),
  // The slot alone names the piece, so this works for worn gear only. Taking out sends lid and
  // source as well, because pieces in the bag can be split too.
  put: ({ index }, { itemId }) => EquipModel.ins().send42(index, itemId),
  takeOut: ({ lid, source, index }) => EquipModel.ins().send44(lid, source, index),
  done: 545,
  words: {
    put: '附 魂',
    out: '拆 分',
    things: '背包里的魂',
    thing: '放入魂',
    noThings: '没有合适的魂',
    noFilled: '没有附魂的装备',
  },
};

/**
 * Leaves sex out of account, unlike `burnsIn`.
 */
export const sameSlot = (a: { itemId: number }, b: { itemId: number }): boolean =>
  slotOf(a.itemId) === slotOf(b.itemId);

/**
 * Sex has to be equal here: a fire with 0 doesn't fit a piece with 1.
 */
const burnsIn = (pieceId: number, fireId: number): boolean =>
  slotOf(fireId) === slotOf(pieceId) && sexOf(fireId) === sexOf(pieceId);

/** Strange fires burn in the gear of their slot and sex. */
export const fire: Inset = {
  field: 'hunDunGemId',
  takes: ({ itemId }) => craftKind(itemId) === Craft.PIECE,
  things: (piece) => craftItems(Craft.FIRE).filter((thing) => burnsIn(piece.itemId, thing.itemId)),
  wanted: ({ itemId }) => wantedOf(Craft.FIRE, (thing) => burnsIn(itemId, thing)),
  price: fee(Global.CHAOS_GEM_FEE),
  priceOut: fee(43216),
  // The item comes second here, but last when a stone is put in.
  put: ({ lid, source, index }, { itemId }) => EquipModel.ins().send79(lid, itemId, source, index),
  takeOut: ({ lid, source, index }) => EquipModel.ins().send80(lid, source, index),
  done: 200,
  words: {
    put: '融 合',
    out: '分 离',
    things: '异火装备',
    thing: '放入异火',
    noThings: '没有异火装备',
    noFilled: '没有融入异火的装备',
  },
};

/** God stones fit into any common piece. */
export const stone: Inset = {
  field: 'tiTanGemId',
  takes: ({ itemId }) => craftKind(itemId) === Craft.PIECE,
  things: () => craftItems(Craft.STONE),
  wanted: () => wantedOf(Craft.STONE),
  price: (itemId) => cm.titanCfg[itemId]?.[0]?.cost1,
  priceOut: (itemId) => cm.titanCfg[itemId]?.[0]?.splitCost,
  // This message wants the item id as a Long, where the others take a plain number.
  put: ({ lid, source, index }, { itemId }) =>
    EquipModel.ins().send72(lid, source, index, Long.fromNumber(itemId)),
  takeOut: ({ lid, source, index }) => EquipModel.ins().send74(lid, source, index),
  done: 546,
  words: {
    put: '镶 嵌',
    out: '拆 分',
    things: '神石',
    thing: '放入神石',
    noThings: '没有神石',
    noFilled: '没有镶着神石的装备',
  },
};

/**
 * One spirit may serve several slots; a slot missing from `fireSlots` serves none.
 */
const movesInto = (pieceId: number, spiritId: number): boolean =>
  (fireSlots[slotOf(spiritId)] ?? []).includes(slotOf(pieceId));

/** Spirits of fires live in the gear that their own slots are for. */
export const spiritFire: Inset = {
  field: 'strangeFireId',
  takes: ({ itemId }) => craftKind(itemId) === Craft.PIECE,
  things: ({ itemId }) => craftItems(Craft.SPIRIT_FIRE).filter((thing) => movesInto(itemId, thing.itemId)),
  wanted: ({ itemId }) => wantedOf(Craft.SPIRIT_FIRE, (thing) => movesInto(itemId, thing)),
  asks: () => true,
  price: () => '',
  priceOut: () => '',
  put: ({ lid }, { itemId }) => StrangefireModel.ins().send1(lid, itemId),
  takeOut: ({ lid }) => StrangefireModel.ins().send2(lid),
  done: 757,
  words: {
    put: '附 灵',
    out: '取 出',
    things: '灵火',
    thing: '放入灵火',
    noThings: '没有合适的灵火',
    noFilled: '没有附灵火的装备',
  },
};
