import { EquipModel } from '#net/models/EquipModel';
import { ForgeModel } from '#net/models/ForgeModel';
import { MohunModel } from '#net/models/MohunModel';
import { RefineModel } from '#net/models/RefineModel';
import { ReinforceModel } from '#net/models/ReinforceModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Strengthening, refining and inheritance of equipment. */
export class ForgeControl extends Control {
  constructor() {
    super();
    this.pass(ReinforceModel, 'forge', { 2: 'setReinForceInfo', 4: 'setReinForceChange' });
    this.pass(EquipModel, 'forge', { 28: 'updateinherit' });
    this.pass(RefineModel, 'forge', { 1: 'setRefineInfo', 3: 'changeRefine' });
    this.on(ForgeModel, {
      2: (result) => gd.forge.sendNotif(383, result),
      4: (result) => gd.forge.sendNotif(384, result),
    });
    this.on(MohunModel, {
      2: (done) => gd.forge.sendNotif(385, done),
      4: (done) => gd.forge.sendNotif(386, done),
    });
  }
}
