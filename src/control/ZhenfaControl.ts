/*
 * Hands reply 3 of MagiccircleModel to updateCMDResMagicCircleInfoMessage of the zhenfa data.
 */
import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { Control } from './Control';

/** Formation, footprints and formation souls. */
export class ZhenfaControl extends Control {
  constructor() {
    super();
    this.pass(MagiccircleModel, 'zhenfa', { 3: 'updateCMDResMagicCircleInfoMessage' });
  }
}
