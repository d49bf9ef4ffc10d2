/*
 * Routes message 1 to the `longHunZhanLing` store, then has `gd.angler` prepare the check of the
 * activity pages, named by two strings.
 */
import { LonghunzhanlingModel } from '#net/models/LonghunzhanlingModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Token passes. */
export class LongHunZhanLingControl extends Control {
  constructor() {
    super();
    this.pass(LonghunzhanlingModel, 'longHunZhanLing', { 1: 'updateLongHunZhanLing' });
    this.after(LonghunzhanlingModel, [1], () => gd.angler.prepareCheck('activityDots', 'checkActivityPages'));
  }
}
