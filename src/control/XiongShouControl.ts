import { XiongshouModel } from '#net/models/XiongshouModel';
import { uim } from '#registry';
import { Control } from './Control';

const RESULT = 889;

/** The beast challenge. */
export class XiongShouControl extends Control {
  constructor() {
    super();
    this.pass(XiongshouModel, 'xiongshou', { 3: 'updateXiongShouInfo' });
    this.on(XiongshouModel, {
      4: (result) => {
        XiongshouModel.ins().send1();
        uim.show(RESULT, { data: result, args: [] });
      },
    });
  }
}
