import { XunzhangModel } from '#net/models/XunzhangModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The battlefield medal. */
export class XiuLuoXunZhangControl extends Control {
  constructor() {
    super();
    this.on(XunzhangModel, {
      2: (cfgId) => gd.xiuluoxunzhang.updateInfo(cfgId),
    });
  }
}
