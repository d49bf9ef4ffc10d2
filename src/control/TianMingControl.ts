/*
 * Hands reply 8 of FateModel to updateInfo of the tianming data.
 */
import { FateModel } from '#net/models/FateModel';
import { Control } from './Control';

/** The fates. */
export class TianMingControl extends Control {
  constructor() {
    super();
    this.pass(FateModel, 'tianming', { 8: 'updateInfo' });
  }
}
