/*
 * Hands replies 2, 3 and 10 of EscortModel to the yabiao data.
 */
import { EscortModel } from '#net/models/EscortModel';
import { Control } from './Control';

/** Escorts. */
export class YaBiaoControl extends Control {
  constructor() {
    super();
    this.pass(EscortModel, 'yabiao', { 2: 'updateEms', 3: 'getEmsResult', 10: 'updateRobCount' });
  }
}
