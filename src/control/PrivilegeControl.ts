import { Notif } from '#data/Notif';
import { BagModel } from '#net/models/BagModel';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { gd } from '#registry';
import { Control } from './Control';

const AUTOMATIC = -1;

/** Privilege cards. A new one that recycles switches automatic recycling on; after that the player decides. */
export class PrivilegeControl extends Control {
  constructor() {
    super();
    this.on(PrivilegeModel, {
      2: ({ beanList }) => {
        const { huishou: before } = gd.privilege;
        gd.privilege.updateInfo(beanList);
        gd.angler.updateAnglerChange();
        if (before !== false || !gd.privilege.huishou || gd.recycling.autoRecycleBoo) return;
        BagModel.ins().send36(AUTOMATIC, 0, true);
        gd.recycling.autoRecycleBoo = true;
        gd.recycling.sendNotif(Notif.RECYCLE_RULES);
      },
    });
  }
}
