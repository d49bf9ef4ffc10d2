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

/** The icon of a skill: the basic attack has one a career. */
export function skillIcon(skillId: number): string {
  const icon = cm.skill[skillId]?.icon;
  if (!icon) return '';
  return ResUrl.url(fields(icon).length > 1 ? careerPart(icon.replaceAll('#', '&')) : icon, SKILL);
}
