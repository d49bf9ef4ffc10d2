import { OfficialModel } from '#net/models/OfficialModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The jade pendant. */
export class YuPeiControl extends Control {
  constructor() {
    super();
    this.on(OfficialModel, {
      1: (state) => gd.yupeiData.initData(state),
      3: (rewards) => gd.yupeiData.updateReceived(rewards),
      9: (cfgId) => gd.yupeiData.updateCfg(cfgId),
    });
  }
}
