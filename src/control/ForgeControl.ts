/*
 * Gathers replies of five models in the one data object for forging. Strengthening, inheritance
 * and refining are stored through its operations, while the other two models are only announced to
 * its observers, as 383 to 386.
 */
import { EquipModel } from '#net/models/EquipModel';
import { ForgeModel } from '#net/models/ForgeModel';
import { MohunModel } from '#net/models/MohunModel';
import { RefineModel } from '#net/models/RefineModel';
import { ReinforceModel } from '#net/models/ReinforceModel';
import { Control } from './Control';

/** Strengthening, refining and inheritance of equipment. */
export class ForgeControl extends Control {
  constructor() {
    super();
    this.pass(ReinforceModel, 'forge', { 2: 'setReinForceInfo', 4: 'setReinForceChange' });
    this.pass(EquipModel, 'forge', { 28: 'updateinherit' });
    this.pass(RefineModel, 'forge', { 1: 'setRefineInfo', 3: 'changeRefine' });
    this.tell(ForgeModel, 'forge', { 2: 383, 4: 384 });
    this.tell(MohunModel, 'forge', { 2: 385, 4: 386 });
  }
}
