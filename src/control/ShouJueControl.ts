import { ShoujueModel } from '#net/models/ShoujueModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Mount talents. */
export class ShouJueControl extends Control {
  constructor() {
    super();
    this.on(ShoujueModel, {
      4: (locks) => gd.shouJue.changeLock(locks),
      6: (locks) => gd.shouJue.updateLock(locks),
      8: (worn) => gd.shouJue.changeEquiped(worn),
      9: (worn) => gd.shouJue.updateEquiped(worn),
    });
  }
}
