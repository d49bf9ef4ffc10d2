import { type Attributes, atRate, parseAttributes } from '#logic/text/attributes';
import { careerPart } from '#logic/text/career';
import { numbers } from '#logic/text/joined';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

/** Items that may be used up for tempering, by category and item, with the player's choice. */
export type TemperingItems = Record<number, Record<number, { itemId: number; isSelect: boolean }>>;

/** The items of a recycling kind; the player's choices stand with the recycling settings. */
export function temperingItems(kind: number): TemperingItems {
  const items: TemperingItems = {};
  for (const rows of inOrder(cm.huishou)) {
    const row = rows[kind];
    if (!row) continue;
    const isSelect = !!gd.recycling.recycleLog[row.id]?.[kind];
    (items[row.type1] ??= {})[row.id] = { itemId: row.id, isSelect };
  }
  return items;
}

/** What a level of tempering gives. */
export interface TemperingRow {
  /** The attributes that it raises, "id#id". */
  attribute: string;
  extraAttribute: string;
}

/**
 * The attributes that a level of tempering adds: a part of the base, in ten-thousandths, for those that it names, and
 * its extra attributes, which rise by the same rate when `extraRises`. As a text in which every attribute ends with "|".
 */
export function temperingBonus(
  row: TemperingRow,
  rate: number,
  base: Attributes,
  extraRises: boolean,
): string {
  const bonus: Attributes = new Map();
  for (const id of numbers(row.attribute)) {
    const value = base.get(id);
    if (value) bonus.set(id, atRate(value, rate));
  }
  for (const [id, value] of parseAttributes(careerPart(row.extraAttribute))) {
    bonus.set(id, (bonus.get(id) ?? 0) + value + (extraRises ? atRate(value, rate) : 0));
  }
  return [...bonus].map(([id, value]) => (value > 0 ? `${id}#${value}|` : '')).join('');
}
