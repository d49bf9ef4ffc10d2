/*
 * Hands reply 2 of ZuoqiModel to updateZuoQiInfo of the zuoqi data.
 */
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { Control } from './Control';

/** The mount. */
export class ZuoQiControl extends Control {
  constructor() {
    super();
    this.pass(ZuoqiModel, 'zuoqi', { 2: 'updateZuoQiInfo' });
  }
}
