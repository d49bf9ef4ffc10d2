import { Magiccircle2Model } from '#net/models/Magiccircle2Model';
import { gd } from '#registry';
import { Control } from './Control';

/** The divine-weapon formations. */
export class ZhenfaControl2 extends Control {
  constructor() {
    super();
    this.on(Magiccircle2Model, {
      3: (circles) => gd.zhenfa2.updateCMDResMagicCircleInfoMessage(circles),
    });
  }
}
