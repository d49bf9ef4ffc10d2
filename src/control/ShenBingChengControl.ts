import { ShenbingchengModel } from '#net/models/ShenbingchengModel';
import { Control } from './Control';

/** The privilege of the city of divine weapons. */
export class ShenBingChengControl extends Control {
  constructor() {
    super();
    this.pass(ShenbingchengModel, 'shenBingCheng', { 3: 'updateShenBingChengData' });
  }
}
