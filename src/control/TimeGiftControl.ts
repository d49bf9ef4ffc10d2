import { TimegiftModel } from '#net/models/TimegiftModel';
import { Control } from './Control';

/** Gifts on offer for a while. */
export class TimeGiftControl extends Control {
  constructor() {
    super();
    this.pass(TimegiftModel, 'timeGift', { 1: 'updateData' });
  }
}
