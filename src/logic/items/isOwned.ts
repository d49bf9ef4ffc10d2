import type { ItemRow } from '#logic/items/GridData';
import { ItemColumn } from '#config/rows/item';
import { numberAt } from '#logic/text/joined';
import { gd } from '#registry';

const SKILL_BOOK = 3;
const LOOK = 4;

/** What a use of the item would give for good, the hero has already: a look, or a skill. */
export function isOwned(row: ItemRow): boolean {
  const gift = numberAt(row[ItemColumn.useParam], 0);
  const kind = row[ItemColumn.useKind];
  return kind === LOOK ? !!gd.fame.titleDic[gift] : kind === SKILL_BOOK && gd.skill.checkSkillIsLearn(gift);
}
