import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The mount. */
export class ZuoQiControl extends Control {
  constructor() {
    super();
    this.on(ZuoqiModel, {
      2: (mount) => gd.zuoqi.updateZuoQiInfo(mount),
    });
  }
}
