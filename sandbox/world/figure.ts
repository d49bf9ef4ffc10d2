import type { Hero } from './Hero';

/** A hero as he stands on podiums and in halls. */
export const figure = (hero: Hero) => {
  const { weapon, clothes, shield, headgear, wing, fashionId, weaponId, douliId } = hero.looks;
  return {
    name: hero.name,
    unionName: hero.guild?.name ?? '',
    sex: hero.sex,
    weapon,
    cloth: clothes,
    dunPai: shield,
    douLi: headgear,
    fashionWing: wing,
    fashionCloth: fashionId,
    fashionWeapon: weaponId,
    douLiFashionId: douliId,
  };
};
