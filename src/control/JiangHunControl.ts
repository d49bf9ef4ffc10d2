import { JianghunModel } from '#net/models/JianghunModel';
import { gd } from '#registry';
import { Control } from './Control';

/** General souls. */
export class JiangHunControl extends Control {
  constructor() {
    super();
    this.on(JianghunModel, {
      2: (souls) => {
        gd.jianghunData.updateData(souls);
        gd.jianghunData.sendNotif(791);
        gd.jianghunData.sendNotif(664);
      },
    });
  }
}
