import { ItemColumn } from '#config/rows/item';
import { ResUrl } from '#config/ResUrl';
import { careerPart } from '#logic/text/career';
import { fields } from '#logic/text/joined';
import { cm } from '#registry';

const ITEM = 9;
const SKILL = 10;

/** The icon of an item; empty without a row. */
export function itemPicture(itemId: number): string {
  const icon = cm.item[itemId]?.[ItemColumn.icon];
  return icon ? ResUrl.url(icon, ITEM) : '';
}

const MONEY: Record<number, string> = { 1: 'bag_7', 499: 'bag_7', 7: 'img_banggong_png' };

/** The picture of a currency, or of what is paid with in its place. */
export const moneyIcon = (itemId: number): string => MONEY[itemId] ?? itemPicture(itemId);

/** The icon of a skill: the basic attack has one a career. */
export function skillIcon(skillId: number): string {
  const icon = cm.skill[skillId]?.icon;
  if (!icon) return '';
  return ResUrl.url(fields(icon).length > 1 ? careerPart(icon.replaceAll('#', '&')) : icon, SKILL);
}
