/*
 * Hands replies 1 and 2 of ZhuxianequipModel to the worn data.
 */
import { ZhuxianequipModel } from '#net/models/ZhuxianequipModel';
import { Control } from './Control';

/** The immortal-slayer set. */
export class ZhuxianControl extends Control {
  constructor() {
    super();
    this.pass(ZhuxianequipModel, 'worn', { 1: 'setZhuxianEquipInfo', 2: 'changeZhuxianEquip' });
  }
}
