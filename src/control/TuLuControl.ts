import { MonstercardModel } from '#net/models/MonstercardModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The monster-card codex. */
export class TuLuControl extends Control {
  constructor() {
    super();
    this.on(MonstercardModel, {
      4: (codex) => gd.tulu.tuLuInfo(codex),
    });
  }
}
