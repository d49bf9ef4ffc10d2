import { ShenwuModel } from '#net/models/ShenwuModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Work on divine items: windows hear whether it was done. */
export class ShenWuControl extends Control {
  constructor() {
    super();
    this.on(ShenwuModel, {
      2: (done) => gd.bag.sendNotif(533, done),
      4: (done) => gd.bag.sendNotif(534, done),
      6: (done) => gd.bag.sendNotif(535, done),
      8: (done) => gd.bag.sendNotif(536, done),
    });
  }
}
