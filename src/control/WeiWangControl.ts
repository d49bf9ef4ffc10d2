/*
 * Hands reply 2 of WeiwangModel to updateWeiWangInfo, after which the weiwang data sends
 * notification 711.
 */
import { WeiwangModel } from '#net/models/WeiwangModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Prestige in the camp. */
export class WeiWangControl extends Control {
  constructor() {
    super();
    this.pass(WeiwangModel, 'weiwang', { 2: 'updateWeiWangInfo' });
    this.after(WeiwangModel, [2], () => gd.weiwang.sendNotif(711));
  }
}
