/*
 * Stores replies 2 and 8 before announcing them as 695 and 694; reply 5 is only announced, as 693.
 */
import { ChongWuEquipModel } from '#net/models/ChongWuEquipModel';
import { Control } from './Control';

/** Pet equipment. */
export class ChongwuEquipControl extends Control {
  constructor() {
    super();
    this.pass(ChongWuEquipModel, 'chongWuEquip', { 2: 'updatePetStrengInfo', 8: 'initPetEquipInfo' });
    this.tell(ChongWuEquipModel, 'chongWuEquip', { 2: 695, 5: 693, 8: 694 });
  }
}
