import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import { getDiscontentCondition } from '../conditions/show';
import { getCareerName } from '../text/texts';

const GEAR = 2;

/** What the hero lacks to use or wear an item, the first thing only: whoever sells it says so before he is paid. */
export function lackFor(itemId: number): string {
  const row = cm.item[itemId];
  const career = row?.[ItemColumn.kind] === GEAR ? row[ItemColumn.career] : 0;
  if (career && career !== gd.player.career) return `需要职业：${getCareerName(career)}`;
  return getDiscontentCondition(row?.[ItemColumn.condition]);
}
