/*
 * Hands replies 1 and 6 of TianguanModel to the tianguanData object.
 */
import { TianguanModel } from '#net/models/TianguanModel';
import { Control } from './Control';

/** The heavenly passes. */
export class YongChuangTianGuanControl extends Control {
  constructor() {
    super();
    this.pass(TianguanModel, 'tianguanData', { 1: 'updateTianGuanInfo', 6: 'updateSaoDangRewards' });
  }
}
