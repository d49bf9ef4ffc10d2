/*
 * Routes messages 2, 5 and 9 of MagicweaponModel to three methods of the `magicweapon` store.
 */
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { Control } from './Control';

/** Magic weapons and beast souls. */
export class MagicWeaponControl extends Control {
  constructor() {
    super();
    this.pass(MagicweaponModel, 'magicweapon', { 2: 'dazao', 5: 'updateKongData', 9: 'onLianHunReslutBack' });
  }
}
