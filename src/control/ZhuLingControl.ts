import { ZhulingModel } from '#net/models/ZhulingModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Spirit infusion. */
export class ZhuLingControl extends Control {
  constructor() {
    super();
    this.on(ZhulingModel, {
      2: (levels) => gd.zhulingdata.resovleData(levels),
      4: () => gd.zhulingdata.resoveFail(),
    });
  }
}
