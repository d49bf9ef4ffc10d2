import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Formation, footprints and formation souls. */
export class ZhenfaControl extends Control {
  constructor() {
    super();
    this.on(MagiccircleModel, {
      3: (circles) => gd.zhenfa.updateCMDResMagicCircleInfoMessage(circles),
    });
  }
}
