/*
 * Routes message 2 of MingwenModel to `updateMingWenData` of the `mingwenData` store.
 */
import { MingwenModel } from '#net/models/MingwenModel';
import { Control } from './Control';

/** Inscriptions. */
export class MingWenControl extends Control {
  constructor() {
    super();
    this.pass(MingwenModel, 'mingwenData', { 2: 'updateMingWenData' });
  }
}
