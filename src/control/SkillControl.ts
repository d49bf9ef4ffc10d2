/*
 * Routes messages 1, 2 and 9 of SkillModel to the `skill` store.
 */
import { SkillModel } from '#net/models/SkillModel';
import { Control } from './Control';

/** The hero's skills. */
export class SkillControl extends Control {
  constructor() {
    super();
    this.pass(SkillModel, 'skill', { 1: 'setSkillList', 2: 'changeSkill', 9: 'setSkillJueXin' });
  }
}
