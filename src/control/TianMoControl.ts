/*
 * Hands the replies of TianmoModel on tasks and on boss health to the tianmo data.
 */
import { TianmoModel } from '#net/models/TianmoModel';
import { Control } from './Control';

/** The demon invasion. */
export class TianMoControl extends Control {
  constructor() {
    super();
    this.pass(TianmoModel, 'tianmo', { 2: 'updateTianMoTaskInfo', 4: 'updateBossHpInfo' });
  }
}
