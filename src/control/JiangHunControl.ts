/*
 * Lets message 2 of JianghunModel update the `jianghunData` store and also raise notifications 791
 * and 664 there.
 */
import { JianghunModel } from '#net/models/JianghunModel';
import { Control } from './Control';

/** General souls. */
export class JiangHunControl extends Control {
  constructor() {
    super();
    this.pass(JianghunModel, 'jianghunData', { 2: 'updateData' });
    this.tell(JianghunModel, 'jianghunData', { 2: 791 });
    // A separate call, because one object literal cannot hold key 2 twice.
    this.tell(JianghunModel, 'jianghunData', { 2: 664 });
  }
}
