import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Magic weapons and beast souls. */
export class MagicWeaponControl extends Control {
  constructor() {
    super();
    this.on(MagicweaponModel, {
      2: (item) => gd.magicweapon.dazao(item),
      5: (slots) => gd.magicweapon.updateKongData(slots),
      9: (result) => gd.magicweapon.onLianHunReslutBack(result),
    });
  }
}
