/*
 * Hands reply 3, the cooldown of healing, to its data.
 */
import { CureModel } from '#net/models/CureModel';
import { Control } from './Control';

/** Healing. */
export class CureControl extends Control {
  constructor() {
    super();
    this.pass(CureModel, 'cure', { 3: 'updateCureCd' });
  }
}
