/*
 * Gives a hero the goods of one setting a single time and tells him on request whether he has had
 * them.
 */
import { RoleModel } from '#net/models/RoleModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** The row of `global` that names the gift for beginners. */
const GIFT = 46237;
const gift = ofHero(() => ({ taken: 0 }));

const tell = (hero: Hero): void => hero.send(RoleModel, 95, gift(hero).taken);
on(RoleModel, 94, tell);

on(RoleModel, 96, (hero) => {
  if (gift(hero).taken) return;
  // The mark is set before the goods are handed out, so a repeated request finds it.
  gift(hero).taken = 1;
  hero.gainAll(setting(GIFT));
  tell(hero);
});
