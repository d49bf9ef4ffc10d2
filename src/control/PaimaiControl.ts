/*
 * Routes auction messages to the `paimai` store, turns message 23 into notification 41 and keeps
 * the union hint flag from message 20.
 */
import { BourseModel } from '#net/models/BourseModel';
import { gd } from '#registry';
import { Control } from './Control';

const HINT_ON = 1;
const HINT_OFF = 2;

/** The auction house. */
export class PaimaiControl extends Control {
  constructor() {
    super();
    this.pass(BourseModel, 'paimai', {
      2: 'setPaimaiList',
      3: 'updateSingleData',
      8: 'setPaimaiRecordList',
      15: 'updatePutonProductInfo',
      19: 'CostBackTip',
      26: 'getOpenWorldPaiMai',
      28: 'setBlackMarket',
    });
    this.tell(BourseModel, 'paimai', { 23: 41 });
    this.on(BourseModel, {
      20: (hint) => {
        const isOn = hint === HINT_ON;
        // Ignores unknown values and repeats. With the flag true, 2 turns it off and notifies, 1
        // does nothing, and 3 is dropped.
        if ((!isOn && hint !== HINT_OFF) || gd.paimai.paimaiUnionHit === isOn) return;
        gd.paimai.paimaiUnionHit = isOn;
        gd.paimai.sendNotif(40);
      },
    });
  }
}
