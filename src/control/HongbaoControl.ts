/*
 * Routes message 3 of HongbaoModel to `upinfo` of the `hongbao` store.
 */
import { HongbaoModel } from '#net/models/HongbaoModel';
import { Control } from './Control';

/** Red envelopes. */
export class HongbaoControl extends Control {
  constructor() {
    super();
    this.pass(HongbaoModel, 'hongbao', { 3: 'upinfo' });
  }
}
