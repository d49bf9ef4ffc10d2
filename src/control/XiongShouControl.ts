import { XiongshouModel } from '#net/models/XiongshouModel';
import { gd, uim } from '#registry';
import { Control } from './Control';

const RESULT = 889;

/** The beast challenge. */
export class XiongShouControl extends Control {
  constructor() {
    super();
    this.pass(XiongshouModel, 'xiongshou', { 3: 'updateXiongShouInfo' });
    this.on(XiongshouModel, {
      // The call to the red packet square stays away.
      7: (checked) => void (gd.hubs.redPackSquareTips = checked === 1),
      4: (result) => {
        XiongshouModel.ins().send1();
        uim.show(RESULT, { data: result, args: [] });
      },
    });
  }
}
