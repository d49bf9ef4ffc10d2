/*
 * Routes message 2 of SectskillModel to `updateData` of the `sectSkill` store.
 */
import { SectskillModel } from '#net/models/SectskillModel';
import { Control } from './Control';

/** Sect skills. */
export class SectskillControl extends Control {
  constructor() {
    super();
    this.pass(SectskillModel, 'sectSkill', { 2: 'updateData' });
  }
}
