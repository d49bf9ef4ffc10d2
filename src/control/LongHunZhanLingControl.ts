import { LonghunzhanlingModel } from '#net/models/LonghunzhanlingModel';
import { Control } from './Control';

/** Token passes. */
export class LongHunZhanLingControl extends Control {
  constructor() {
    super();
    this.pass(LonghunzhanlingModel, 'longHunZhanLing', { 1: 'updateLongHunZhanLing' });
  }
}
