/*
 * Lets message 1 of ShenweitupoModel update the `shenwei` store and raise notification 642 there.
 */
import { ShenweitupoModel } from '#net/models/ShenweitupoModel';
import { Control } from './Control';

/** Divine might. */
export class ShenWeiControl extends Control {
  constructor() {
    super();
    this.pass(ShenweitupoModel, 'shenwei', { 1: 'updateData' });
    this.tell(ShenweitupoModel, 'shenwei', { 1: 642 });
  }
}
