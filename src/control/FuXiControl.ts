/*
 * Hands reply 3 about the Fuxi set to its data.
 */
import { FuxiModel } from '#net/models/FuxiModel';
import { Control } from './Control';

/** The Fuxi set. */
export class FuXiControl extends Control {
  constructor() {
    super();
    this.pass(FuxiModel, 'fuxiData', { 3: 'updateFuxiData' });
  }
}
