import { ItemColumn } from '#config/rows/item';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { ExtraType, extraValue } from '../items/extras';
import { BagEquipGridData, type GridData } from '../items/GridData';
import { powerGain } from './gain';
import { slotFamilies } from './slots';
import { itemCounts } from '../text/items';
import { fields, type Joined, lists, numbers } from '../text/joined';

const ROOT_FATE = 44;
/** The row of `global` with the items whose use the player is reminded of. */
const OFFERED_ITEMS = 9701;
const FEW_CELLS = 5;

/** A record of an item as a message or a cell has it. */
export type ItemLike = Partial<GridData> & { itemId: number; lid?: Long | null };

/** A new record with every field of an item. */
export function cloneItem(item: ItemLike): BagEquipGridData {
  const copy = Object.assign(new BagEquipGridData(), item);
  copy.config ??= cm.item[item.itemId];
  return copy;
}

/** A copy for a tooltip, with the point where it opens. */
export function getEquipCopy(item: ItemLike, x?: number, y?: number): BagEquipGridData {
  const copy = cloneItem(item);
  copy.mohun = extraValue(ExtraType.mohun, item.extraType, item.extraValue);
  if (x !== undefined) copy.xx = x;
  if (y !== undefined) copy.yy = y;
  copy.touchEnble = false;
  return copy;
}

/** Whether a cell shows the arrow for gear that is better than the worn, or a fate that can be unlocked. */
export function isItemShowArrow(item: ItemLike): boolean {
  const row = cm.item[item.itemId];
  if (!row) return false;
  if (row[ItemColumn.subKind] === ROOT_FATE && gd.linggentianmingData.getCanlockByBagId(item.itemId) === 1)
    return true;
  const { career, sex } = gd.player;
  const suits =
    (!row[ItemColumn.career] || row[ItemColumn.career] === career) &&
    (!row[ItemColumn.sex] || row[ItemColumn.sex] === sex);
  return row[ItemColumn.kind] !== 3 && suits && (powerGain(item) ?? 0) > 0;
}

/** Why a slot is still closed to divine equipment, or nothing: conditions and messages stand side by side in row 12901. */
export function conditionShenEquip(slot: number, whole = false): string | undefined {
  const isRoot = slotFamilies.isLingGen(slot);
  if (!isRoot && !(whole && slot >= 1 && slot <= 5)) return undefined;
  const [conditions, messages] = fields(cm.global[12901]?.value, '&').map((part) => fields(part));
  const place = isRoot ? 1 : slot - 1;
  return checkCondition(conditions?.[place]) ? undefined : messages?.[place];
}

/** Whether an item's own condition holds. */
export function itemConditon(
  row: { readonly [ItemColumn.condition]: string } | undefined,
  showNotice = false,
): boolean {
  return checkCondition(row?.[ItemColumn.condition], showNotice);
}

/** A key opens more cells: the player is reminded of it when room gets scarce. */
const makesRoom = (itemId: number): boolean =>
  gd.bag.kongjianyaoshis.includes(itemId) &&
  gd.bag.lockedGridCount > 0 &&
  gd.bag.emptyItemGridCount <= FEW_CELLS;

/** Whether an item is one that the player is reminded of, and can be used now. */
export const canBeUsed = (itemId: number): boolean =>
  (lists(cm.global[OFFERED_ITEMS]?.value, itemId) && itemConditon(cm.item[itemId])) || makesRoom(itemId);

/** Whether a companion's ornament can be made: all materials, and one of the choices where there are any. */
export function checkXiaLvShouShiCompound(row: { itemid1: Joined; itemid2?: Joined }): boolean {
  const isHeld = ({ itemId, count }: { itemId: number; count: number }) =>
    gd.bag.getCount(itemId, true) >= count;
  const choices = itemCounts(row.itemid2);
  return itemCounts(row.itemid1).every(isHeld) && (choices.length === 0 || choices.some(isHeld));
}

/** Milliseconds between attacks at a speed: "base#factor#add" by kind, from 1. */
export function calculateAttIntval(speed: number, kind: number): number {
  const [base = Number.NaN, factor = 0, add = 0] = numbers(fields(cm.global[43225]?.value, '&')[kind - 1]);
  return base - Math.round((factor / 10000) * speed) + add || 100;
}
