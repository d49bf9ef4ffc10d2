import { ItemColumn } from '#config/rows/item';
import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { cm, gd } from '#registry';
import type { Inset } from '#ui/units/gear/InsetPage';
import type { Piece } from '#ui/units/gear/pieces';
import { fitting, kindOf, type MagicSlot, slotsAt, takesSouls } from './magicSlots';

/** Beast souls live in the first place of a piece. */
const placeOf = ({ index }: Piece): MagicSlot | undefined => slotsAt(index)[0];

const soulIn = (piece: Piece): number => {
  const itemId = placeOf(piece)?.itemId ?? 0;
  return gd.magicweapon.isSort(itemId, true) ? itemId : 0;
};

/** The magic weapon that takes the place of a soul; 0 for none. */
export const weaponIn = (piece: Piece): number => (soulIn(piece) ? 0 : (placeOf(piece)?.itemId ?? 0));

export const beastSoul: Inset = {
  heldBy: soulIn,
  takes: takesSouls,
  things: (piece) => {
    const kinds = new Set(slotsAt(piece.index).flatMap(({ itemId }) => (itemId ? kindOf(itemId) : [])));
    return placeOf(piece)?.open && !weaponIn(piece) ? fitting(piece, kinds, true).map(cloneItem) : [];
  },
  asks: () => gd.union.haveUnion,
  gives: ({ itemId, magicWeaponAttributeRate = 0 }) =>
    gd.magicweapon.formatAttr(cm.item[itemId]?.[ItemColumn.attributes] ?? '', magicWeaponAttributeRate),
  price: (_itemId, piece) => placeOf(piece)?.row.incost,
  priceOut: (_itemId, piece) => placeOf(piece)?.row.outcost,
  put: (piece, { lid }) => {
    const id = placeOf(piece)?.row.id;
    if (lid && id) MagicweaponModel.ins().send5([{ weaponId: lid, slotConfigId: id }]);
  },
  takeOut: (piece) => {
    const id = placeOf(piece)?.row.id;
    if (id) MagicweaponModel.ins().send6([id]);
  },
  done: 643,
  words: {
    put: '融 合',
    out: '分 离',
    things: '可以融合的',
    thing: '放入兽魂',
    noThings: '没有合适的兽魂',
    noFilled: '没有融入兽魂的装备',
  },
};

/** What lies in a place as a cell shows it, with its rate and what it does. */
export function cellIn(slotId: number): GridData | undefined {
  const slot = gd.magicweapon.kongData?.[slotId];
  if (!slot || !cm.item[slot.itemConfigId]) return undefined;
  return Object.assign(GridFactory.createItemGridVo(slot.itemConfigId, null, 1), {
    magicWeaponAttributeRate: slot.magicWeaponRate,
    magicWeaponBuffId: slot.magicWeaponBuffId,
  });
}

/** What sits in a worn piece: its soul, or else a magic weapon. */
export const insideOf = (position: number): GridData | undefined =>
  cellIn(gd.magicweapon.getKongDataByPos(position)?.slotConfigId ?? 0);

/** The soul in a worn piece. */
export function soulAt(position: number): GridData | undefined {
  const held = insideOf(position);
  return held && gd.magicweapon.isSort(held.itemId, true) ? held : undefined;
}

/** What a soul is called that has a gift, else its type. */
export const giftOf = ({ itemId, magicWeaponBuffId = 0 }: GridData): string =>
  cm.fabaoattr[magicWeaponBuffId]?.name ?? cm.item[itemId]?.[ItemColumn.typeText] ?? '';
