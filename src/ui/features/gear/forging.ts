import { Forging } from '#config/rows/equipDuanzao';
import type { RowOf } from '#config/tables';
import { ItemColumn } from '#config/rows/item';
import { nameOf, worn } from '#logic/items';
import { fields, type Joined } from '#logic/text/joined';
import { careerPart } from '#logic/text/career';
import { cm, gd } from '#registry';
import type { Gains } from '#ui/units/growth/Gains';

export type ForgeRow = RowOf<'equipDuanzao'>[number];

/** How far the forging of a list has come. */
export interface Forged {
  /** Whose costs are asked for; none at the end, or when there is nothing to forge. */
  row?: ForgeRow;
  name: string;
  now?: Gains;
  next?: Gains;
  /** In place of what the next one gives. */
  end?: string;
  /** What it looks like: a title, or an item. */
  title?: number;
  itemId?: number;
}

/** What an item gives, or the words that stand for it. */
export function gainsOf(itemId: number, dec?: string): Gains {
  const item = cm.item[itemId];
  const text = careerPart(item?.[ItemColumn.attributeText], '|', 'orFirst');
  const extra = [text, careerPart(dec, '|', 'orFirst')].filter(Boolean).join('\n');
  return { ...(text ? {} : { attribute: item?.[ItemColumn.attributes] }), extra };
}

/** What the item of a title gives, or the title itself. */
function gainsOfTitle(id: number, dec?: string): Gains {
  const title = cm.title[id];
  const gains = gainsOf(title?.needItem ?? 0, dec);
  return { ...gains, attribute: gains.attribute || title?.attribute };
}

const AT_TOP = '已满级';

function forgedTitle(rows: readonly ForgeRow[]): Forged {
  const owned = gd.fame.titleDic;
  const row = rows.find(({ id, nextLv }) => owned[id] && !owned[nextLv]);
  if (!row) return { name: '', end: '没有可升级的时装' };
  const now = gainsOfTitle(row.id, row.dec);
  if (!row.nextLv) return { name: row.name, now, end: AT_TOP, title: row.id };
  const next = rows.find(({ id }) => id === row.nextLv);
  return {
    row,
    name: next?.name ?? '',
    now,
    next: gainsOfTitle(row.nextLv, next?.dec),
    title: row.nextLv,
  };
}

/** The first row that applies to what the hero owns or wears. */
export function forged(key: number): Forged {
  const rows = cm.equipDuanzao[key] ?? [];
  if (rows[0]?.type2 === Forging.LOOK) return forgedTitle(rows);
  const row = rows.find(({ id, type2, subType }) => type2 === Forging.PIECE && worn(subType)?.itemId === id);
  if (!row) return { name: '', end: '没有可升级的装备' };
  const now = gainsOf(row.id, row.dec);
  if (!row.nextLv) return { name: row.name, now, end: AT_TOP, itemId: row.id };
  const next = rows.find(({ id }) => id === row.nextLv);
  return {
    row,
    name: next?.name || nameOf(row.nextLv),
    now,
    next: gainsOf(row.nextLv, next?.dec),
    itemId: row.nextLv,
  };
}

/** The alternative costs of a row, by their options from 1. */
export const costsOf = ({ selectableCost, selectableCost2 }: ForgeRow): Joined[] =>
  selectableCost ? fields(selectableCost, '|') : selectableCost2 ? [selectableCost2] : [];
