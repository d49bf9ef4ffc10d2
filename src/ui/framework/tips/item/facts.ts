/*
 * Writes the optional facts of an item tooltip: attributes, unmet requirements, uses left today
 * and currency held. Each exported function takes the item's row and the column being filled, and
 * adds nothing when its fact does not apply. They share no state, so the order of the calls sets
 * only the order of the lines.
 */
import { ItemColumn } from '#config/rows/item';
import { getTipsAttr } from '#logic/text/attributeText';
import type { ItemRow } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { getConditionListShow } from '#logic/conditions/show';
import { itemConditon } from '#logic/gear/equipment';
import { getCareerName } from '#logic/text/texts';
import { careerPart } from '#logic/text/career';
import { gd } from '#registry';
import { inStyle, type TipColumn, TipStyle } from '../TipColumn';

const MET = 46;
const UNMET = 49;
const GEM = 8;
const PET_FOOD = 1003;
/** Sub-kinds whose tooltips name no requirement, and no attributes. */
const NO_REQUIREMENT = 44;
const NO_ATTRIBUTES = 45;

/**
 * A written text is enough for any kind of item, but the attribute column alone is not enough for
 * a gem. The part of the text for the career wins, and the computed list stands in when that part
 * is empty.
 */
export function attributes(row: ItemRow, column: TipColumn): void {
  const [own, text] = [row[ItemColumn.attributes], row[ItemColumn.attributeText]];
  const hidden =
    row[ItemColumn.hideAttributes] === 1 ||
    row[ItemColumn.useKind] === PET_FOOD ||
    row[ItemColumn.subKind] === NO_ATTRIBUTES;
  if (hidden || !(text || (own && row[ItemColumn.kind] !== GEM))) return;
  const listed = getTipsAttr(own, {
    career: row[ItemColumn.career],
    valueColour: TipStyle.plain,
  });
  column.attributes(careerPart(text, '|', 'strict') || listed.filter(Boolean).join('\n'));
}

/** What is still missing to use it. */
export function requirement(row: ItemRow, column: TipColumn): void {
  const missing =
    row[ItemColumn.subKind] === NO_REQUIREMENT ? '' : getConditionListShow(row[ItemColumn.condition]);
  if (!missing) return;
  const career = row[ItemColumn.career];
  // The career is named only when there is a condition text as well; a career alone writes
  // nothing.
  if (career) column.text(`需要职业：${getCareerName(career)}`);
  column.text(inStyle(missing, itemConditon(row) ? MET : UNMET));
}

export function usesLeft(row: ItemRow, column: TipColumn): void {
  // An item without an entry becomes -1 and gets no line, whereas 0 is a real answer: with 5 uses
  // a day it reads 0/5 in the bad style.
  const left = gd.using.itemSurplusNum[row[ItemColumn.id]] ?? -1;
  if (left < 0) return;
  const share = inStyle(`${left}/${row[ItemColumn.dailyUses]}`, left > 0 ? TipStyle.good : TipStyle.bad);
  column.text(`今日剩余使用次数: ${share}`);
}

/** What the player holds of the currencies that come free and bound. */
const holdings: Readonly<Record<number, () => [name: string, held: number | string][]>> = {
  20: () => [
    ['元宝', gd.bag.cqb],
    ['绑定元宝', gd.bag.bind_cqb],
  ],
  2: spiritNotes,
  6: spiritNotes,
  42: () => [
    ['风云币', gd.bag.getCount(42)],
    ['风云币额度', gd.bag.getCount(43)],
  ],
};

/**
 * Serves both ids, 2 and 6. The amounts are read at each call, so they are current whenever a
 * tooltip is filled.
 */
function spiritNotes(): [string, number | string][] {
  return [
    ['灵符', gd.bag.money],
    ['绑定灵符', gd.bag.binding_money],
  ];
}

/**
 * Items that are not in the table above write nothing. The lines take the colour of the item's
 * quality, or white when the quality has none.
 */
export function held(row: ItemRow, column: TipColumn): void {
  const colour = Html.ITEM_COLORS_ARR[row[ItemColumn.quality]] ?? 0xffffff;
  const lines = holdings[row[ItemColumn.id]]?.().map(([name, count]) => `拥有${name}：${count}`) ?? [];
  if (lines.length > 0) column.text(Html.str(lines.join('\n'), colour));
}
