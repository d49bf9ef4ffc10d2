/*
 * Builds the records behind item cells by joining an id, a unique id and a count with the item's
 * table row. Each record gets these through `fill`. Bag items take a longer way: `getEquipGrid`
 * adapts a message for `createEquipGridVoBag`, which copies the fields told, puts defaults for the
 * rest and then reads the extras.
 */
import { ItemColumn } from '#config/rows/item';
import type { Long } from '#platform/Long';
import { cm } from '#registry';
import { EquipGridData } from './EquipGridData';
import { ExtraType, extraValue } from './extras';
import { BagEquipGridData, type GridData, ItemGridData } from './GridData';

/** What an owned item tells of itself, and what stands for it when it is left out. */
const UNTOLD = {
  count: 0,
  from: 0,
  time: 0,
  bind: 0,
  fromBean: null,
  bestAttBean: null,
  jiPinBean: null,
  isRecovy: false,
  extraType: null,
  extraValue: null,
  business: 0,
  goals: null,
  itemStarBean: null,
  healStoneBean: null,
  jingLianLevel: 0,
  refineSoulLevel: 0,
  fengyin: 0,
  identifyBean: [] as never[],
  gemId: 0,
  tiTanGemId: 0,
  index: 0,
} satisfies Partial<GridData>;

export type OwnedFields = Partial<Pick<GridData, keyof typeof UNTOLD>>;

function fill<T extends GridData>(record: T, itemId: number, lid: Long | null, count: number): T {
  record.itemId = itemId;
  record.config = cm.item[itemId];
  record.lid = lid;
  record.count = count;
  return record;
}

/** Makes the records that item cells and tooltips show. */
export const GridFactory = {
  createItemGridVo(itemId: number, lid: Long | null, count: number): ItemGridData {
    return fill(new ItemGridData(), itemId, lid, count);
  },

  createEquipGridVo(itemId: number, lid: Long | null, count: number): EquipGridData {
    return fill(new EquipGridData(), itemId, lid, count);
  },

  createEquipGridVoBag(itemId: number, lid: Long | null, fields: OwnedFields = {}): BagEquipGridData {
    // The count of 0 holds only until the loop sets it from `fields`.
    const record = fill(new BagEquipGridData(), itemId, lid, 0);
    // Goes by the names in `UNTOLD`, so whatever else a message carries is not copied.
    for (const [name, untold] of Object.entries(UNTOLD)) {
      const told = fields[name as keyof OwnedFields];
      // A falsy value gives way to the default: a null `count` becomes 0. Lists get a fresh array,
      // or records would share the one in `UNTOLD`.
      Object.assign(record, { [name]: told || (Array.isArray(untold) ? [] : untold) });
    }
    // Has to follow the loop, which puts `extraType` and `extraValue` on the record.
    if (record.config?.[ItemColumn.kind] === 2) {
      const { extraType, extraValue: values } = record;
      record.mohun = extraValue(ExtraType.mohun, extraType, values);
      record.shenbingBox = extraValue(ExtraType.shenbingBox, extraType, values);
      record.shenbingPercent = extraValue(ExtraType.shenbingPercent, extraType, values);
    }
    return record;
  },

  /** An owned item as its message tells it; null without one. */
  getEquipGrid(item: (OwnedFields & { itemId: number; lid: Long | null }) | null | undefined, from: number) {
    if (!item) return null;
    const shownOnly = { from, bestAttBean: null, isRecovy: false, goals: null, index: 0 };
    // `shownOnly` is spread last to win over the message: an item told with `index` 5 still gets
    // 0.
    return GridFactory.createEquipGridVoBag(item.itemId, item.lid, { ...item, ...shownOnly });
  },
};
