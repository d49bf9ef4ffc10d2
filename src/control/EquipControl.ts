import { JuexingModel } from '#net/models/JuexingModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Equipment. */
export class EquipControl extends Control {
  constructor() {
    super();
    this.on(JuexingModel, { 2: (levels) => gd.equipJuexing.updateJueXingInfo(levels) });
  }
}
