import { GuajiModel } from '#net/models/GuajiModel';
import { Control } from './Control';

/** The points that the hero collects online. */
export class NewGuajiControl extends Control {
  constructor() {
    super();
    this.pass(GuajiModel, 'newGuaji', { 3: 'getNewGuaJiInfo', 4: 'getNewGuaJiReward' });
  }
}
