import { XinfanewModel } from '#net/models/XinfanewModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The second mental arts. */
export class XinFa2Control extends Control {
  constructor() {
    super();
    this.on(XinfanewModel, {
      3: (arts) => {
        gd.xinfa2.updateData(arts);
        gd.xinfa2.sendNotif(830, arts);
      },
    });
  }
}
