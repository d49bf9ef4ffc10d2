/** What NPCs make out of materials. */
import type { RowOf } from '#config/tables';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { CompoundModel } from '#net/models/CompoundModel';
import { cm } from '#registry';
import { canPay } from '#ui/units/common/Act';
import { itemLinks } from './itemLinks';

export type Recipe = RowOf<'compound'>[string][number];

/** The recipes of a group, or of all. */
export function recipes(group?: number): Recipe[] {
  const groups = group === undefined ? Object.values(cm.compound) : [cm.compound[group] ?? {}];
  return groups.flatMap((lists) => Object.values(lists)).flat();
}

export const productOf = ({ product }: Recipe): number => itemCount(product)?.itemId ?? 0;

/** What a recipe takes and gives, as a page of a dialog. */
export function describe(recipe: Recipe): string {
  const { itemid1: materials, product, probability } = recipe;
  return [
    `合成${nameOf(productOf(recipe))}需要的材料如下`,
    `${itemLinks(materials)} = ${itemLinks(product)}`,
    `成功概率：${probability / 100}%`,
  ].join('<br>');
}

/** Makes one. */
export function make({ id, itemid1 }: Recipe): void {
  if (canPay(itemid1)) CompoundModel.ins().send3(id, 1, 0);
}
