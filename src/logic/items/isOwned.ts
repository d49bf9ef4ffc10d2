import { ItemColumn } from '#config/rows/item';
import type { ItemRow } from '#logic/items/GridData';
import { type Joined, numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { neededBy, ofUse, type Owner, tooMany } from './need';

export const hero: Owner = {
  skillLevel: (skillId) => gd.skill.roleSkillObject.skillDic[skillId]?.level ?? 0,
  hasLook(titleId) {
    const look = gd.fame.titleDic[titleId];
    return !!look && !look.timeout;
  },
  get artifact() {
    return gd.goalVipData.lv;
  },
  worn: (slot) => cm.item[gd.worn.equipInfo[slot]?.itemId ?? 0],
  held: (itemId) => gd.bag.getCount(itemId),
};

/** What a use of the item would give for good, the hero has already: a look, an artifact, a skill at its best. */
export const isOwned = (row: ItemRow): boolean => neededBy(hero, row, cm) <= 0;

/** Kinds of use: what gives a look, and what brings the first pet. */
const [LOOK, PACT] = [4, 19];

/** Whether a use of the item gives something now: not what the hero has, be it lent, nor a second pet. */
export function isOfUseNow(row: ItemRow): boolean {
  const kind = row[ItemColumn.useKind];
  if (kind === PACT && gd.chongWu.cfgId > 0) return false;
  return !(kind === LOOK && gd.fame.titleDic[numberAt(row[ItemColumn.useParam], 0)]) && !isOwned(row);
}

/** How many more of some goods are of use to the hero. */
export const usesLeft = (goods: Joined): number => ofUse(hero, goods, cm);

/** Why the hero doesn't buy so many of some goods. */
export const whyTooMany = (goods: Joined, count = 1): string | undefined => tooMany(hero, goods, count, cm);
