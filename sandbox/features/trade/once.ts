import { type Owner, tooMany } from '#logic/items/need';
import type { Joined } from '#logic/text/joined';
import { content } from '../../content';
import { artifacts } from '../../world/artifacts';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { hasLook, isLent } from '../growth/looks';

/** What a hero has of the things that can be had only once. */
const ownerOf = (hero: Hero): Owner => ({
  skillLevel: (skillId) => hero.skills.get(skillId) ?? 0,
  hasLook: (titleId) => hasLook(hero, titleId) && !isLent(hero, titleId),
  artifact: artifacts(hero).level,
  worn: (slot) => itemRow(hero.worn.get(slot)?.itemId ?? 0),
  held: (itemId) => hero.bag.count(itemId),
});

/** Why no shop sells a hero so many of some goods: he could do nothing with them. */
export const whyTooMany = (hero: Hero, goods: Joined, count = 1): string | undefined =>
  tooMany(ownerOf(hero), goods, count, content.tables);
