/*
 * Hands reply 2 of ZhuangbeishenzhuModel to updateData of the zhuangbeishenzhuData object.
 */
import { ZhuangbeishenzhuModel } from '#net/models/ZhuangbeishenzhuModel';
import { Control } from './Control';

/** Divine casting of the equipment slots. */
export class ZhuangBeiShenZhuControl extends Control {
  constructor() {
    super();
    this.pass(ZhuangbeishenzhuModel, 'zhuangbeishenzhuData', { 2: 'updateData' });
  }
}
