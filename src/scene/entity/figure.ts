/*
 * Turns a looks record into pairs of part and model, with 0 where a part has nothing to show. All
 * parts are listed even when empty, so that whoever applies the pairs also replaces what a figure
 * wore before.
 */
import { getEquipEffectId, getEquipId, showDun, showHead, showHead2, showWeapon } from '#logic/gear/looks';
import { Part } from '../animation/Part';
import type { LooksBean } from '../record/beans';

const HEADGEAR = 3;
const OTHER = 5;

/** The models of a player's parts. Without `full` everybody wears the same plain clothes and no wings. */
export function figureOf(looks: LooksBean, full: boolean): (readonly [part: number, model: number])[] {
  const { sex, fashionId, clothes } = looks;
  // Decides over the wings as well as the headgear: a fashion that fails showHead loses both.
  const hasHead = showHead(fashionId);
  return [
    [Part.BODY, full ? getEquipId(sex, clothes, 0, fashionId) : getEquipId(sex, 0)],
    [Part.BODY_EFFECT, full ? getEquipEffectId(sex, clothes, fashionId) : 0],
    [
      Part.HEADGEAR,
      hasHead && showHead2(clothes) ? getEquipId(sex, looks.headgear, HEADGEAR, looks.douliId) : 0,
    ],
    [Part.WING, full && hasHead ? getEquipId(sex, looks.wing, OTHER) : 0],
    [Part.WEAPON, showWeapon(fashionId) ? getEquipId(sex, looks.weapon, 1, looks.weaponId) : 0],
    [Part.SHIELD, showDun(fashionId) ? getEquipId(sex, looks.shield, 4) : 0],
    [Part.RELIC, full ? getEquipId(sex, looks.relic, OTHER) : 0],
    [Part.MOUNT, looks.mount],
  ];
}
