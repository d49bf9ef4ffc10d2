import { StrangefireModel } from '#net/models/StrangefireModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Alien fires and divine artefacts: results go straight to their windows. */
export class StrangeFireControl extends Control {
  constructor() {
    super();
    this.on(StrangefireModel, {
      4: (made) => gd.strangeFireData.sendNotif(758, made),
      7: (counts) => gd.strangeFireData.sendNotif(759, counts),
      8: (changed) => gd.strangeFireData.sendNotif(760, changed),
      9: (fused) => gd.player.updateStrangeFireInfo(fused),
    });
  }
}
