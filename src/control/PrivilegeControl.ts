import { BagModel } from '#net/models/BagModel';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { gd } from '#registry';
import { Control } from './Control';

const AUTOMATIC = -1;

/** Privilege cards. One that recycles switches automatic recycling on. */
export class PrivilegeControl extends Control {
  constructor() {
    super();
    this.on(PrivilegeModel, {
      2: ({ beanList }) => {
        gd.privilege.updateInfo(beanList);
        gd.angler.updateAnglerChange();
        if (!gd.privilege.huishou || gd.bag.autoRecycleBoo) return;
        BagModel.ins().send36(AUTOMATIC, 0, true);
        gd.bag.autoRecycleBoo = true;
        gd.bag.sendNotif(403);
      },
    });
  }
}
