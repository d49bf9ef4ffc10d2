/*
 * Hands reply 2 of ZhulingModel to resovleData and reply 4 to resoveFail of zhulingdata.
 */
import { ZhulingModel } from '#net/models/ZhulingModel';
import { Control } from './Control';

/** Spirit infusion. */
export class ZhuLingControl extends Control {
  constructor() {
    super();
    this.pass(ZhulingModel, 'zhulingdata', { 2: 'resovleData', 4: 'resoveFail' });
  }
}
