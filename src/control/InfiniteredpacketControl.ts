import { InfiniteredpacketModel } from '#net/models/InfiniteredpacketModel';
import { Control } from './Control';

/** Endless red packets: their counters, and the allowance that is worked out from them. */
export class InfiniteredpacketControl extends Control {
  constructor() {
    super();
    this.pass(InfiniteredpacketModel, 'infiniteredpacketData', { 3: 'updateInfiniteredpacketInfo' });
    this.pass(InfiniteredpacketModel, 'wuxianhongbao', { 3: 'updateInfo' });
  }
}
