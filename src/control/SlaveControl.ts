/*
 * Keeps the summoned pet's state, info and revival time in `gd.arpgInst`.
 */
import { SlaveModel } from '#net/models/SlaveModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The pet that the hero has summoned. */
export class SlaveControl extends Control {
  constructor() {
    super();
    this.on(SlaveModel, {
      2: (info) => {
        gd.arpgInst.SlaveState = info.state;
        // A state of 0 or less keeps undefined as the info, yet the full message is still handed
        // on as the last argument.
        gd.arpgInst.keep('Slaveinfo', info.state > 0 ? info : undefined, 233, info);
      },
      4: (second) => gd.arpgInst.keep('slaveReliveTime', second, 269),
    });
  }
}
