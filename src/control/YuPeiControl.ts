/*
 * Hands replies 1, 3 and 9 of OfficialModel to the yupeiData object.
 */
import { OfficialModel } from '#net/models/OfficialModel';
import { Control } from './Control';

/** The jade pendant. */
export class YuPeiControl extends Control {
  constructor() {
    super();
    this.pass(OfficialModel, 'yupeiData', { 1: 'initData', 3: 'updateReceived', 9: 'updateCfg' });
  }
}
