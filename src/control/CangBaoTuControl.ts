/*
 * Hands five treasure map replies, from positions and rewards to the store and the characters,
 * unchanged to one data object.
 */
import { TreasuremapModel } from '#net/models/TreasuremapModel';
import { Control } from './Control';

/** Treasure maps. */
export class CangBaoTuControl extends Control {
  constructor() {
    super();
    this.pass(TreasuremapModel, 'cangbaotu', {
      2: 'getPos',
      3: 'getReward',
      4: 'updateCbtCount',
      7: 'updateCangBaoTuStoreInfo',
      8: 'updateNpcInfo',
    });
  }
}
