/*
 * Hands reply 2 of YaoqianshuModel to the yaoqianshu data and turns reply 5 into its notification
 * 689.
 */
import { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import { Control } from './Control';

/** The money tree. */
export class YaoqianshuControl extends Control {
  constructor() {
    super();
    this.pass(YaoqianshuModel, 'yaoqianshu', { 2: 'updateYaoqianshuInfo' });
    this.tell(YaoqianshuModel, 'yaoqianshu', { 5: 689 });
  }
}
