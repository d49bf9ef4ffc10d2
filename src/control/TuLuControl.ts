/*
 * Hands reply 4 of MonstercardModel to tuLuInfo of the tulu data.
 */
import { MonstercardModel } from '#net/models/MonstercardModel';
import { Control } from './Control';

/** The monster-card codex. */
export class TuLuControl extends Control {
  constructor() {
    super();
    this.pass(MonstercardModel, 'tulu', { 4: 'tuLuInfo' });
  }
}
