/*
 * Routes message 2 of JinjieModel to `updateSkillData` of the `skillJinJieData` store.
 */
import { JinjieModel } from '#net/models/JinjieModel';
import { Control } from './Control';

/** Skill advancement. */
export class SkillJinJieControl extends Control {
  constructor() {
    super();
    this.pass(JinjieModel, 'skillJinJieData', { 2: 'updateSkillData' });
  }
}
