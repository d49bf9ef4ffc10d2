import { ZhuangbeishenzhuModel } from '#net/models/ZhuangbeishenzhuModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Divine casting of the equipment slots. */
export class ZhuangBeiShenZhuControl extends Control {
  constructor() {
    super();
    this.on(ZhuangbeishenzhuModel, {
      2: (slots) => gd.zhuangbeishenzhuData.updateData(slots),
    });
  }
}
