import { JinjieModel } from '#net/models/JinjieModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Skill advancement. */
export class SkillJinJieControl extends Control {
  constructor() {
    super();
    this.on(JinjieModel, {
      2: (info) => gd.skillJinJieData.updateSkillData(info),
    });
  }
}
