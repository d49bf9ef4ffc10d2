import { ChongWuEquipModel } from '#net/models/ChongWuEquipModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Pet equipment. */
export class ChongwuEquipControl extends Control {
  constructor() {
    super();
    this.on(ChongWuEquipModel, {
      2: (result) => {
        gd.chongWuEquip.updatePetStrengInfo(result);
        gd.chongWuEquip.sendNotif(695, result);
      },
      5: (item) => gd.chongWuEquip.sendNotif(693, item),
      8: (slots) => {
        gd.chongWuEquip.initPetEquipInfo(slots);
        gd.chongWuEquip.sendNotif(694);
      },
    });
  }
}
