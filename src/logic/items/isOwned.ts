import type { ItemRow } from '#logic/items/GridData';
import { ItemColumn } from '#config/rows/item';
import { BEST_SKILL_LEVEL } from '#logic/states';
import { numberAt } from '#logic/text/joined';
import { gd } from '#registry';

const SKILL_BOOK = 3;
const LOOK = 4;

/** What a use of the item would give for good, the hero has already: a look, or a skill as strong as books make it. */
export function isOwned(row: ItemRow): boolean {
  const gift = numberAt(row[ItemColumn.useParam], 0);
  const kind = row[ItemColumn.useKind];
  if (kind === LOOK) return !!gd.fame.titleDic[gift];
  const { level = 0 } = gd.skill.roleSkillObject.skillDic[gift] ?? {};
  return kind === SKILL_BOOK && level >= BEST_SKILL_LEVEL;
}
