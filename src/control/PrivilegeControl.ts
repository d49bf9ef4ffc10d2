import { withAll } from '#net/backlog';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Privilege cards. A new one that recycles switches automatic recycling on; after that the player decides. */
export class PrivilegeControl extends Control {
  constructor() {
    super();
    this.on(PrivilegeModel, {
      2: ({ beanList }) => {
        const { huishou: before } = gd.privilege;
        gd.privilege.updateInfo(beanList);
        gd.angler.updateAnglerChange();
        if (before === false && gd.privilege.huishou)
          withAll(({ recycling }) => recycling.beginAutoRecycle());
      },
    });
  }
}
