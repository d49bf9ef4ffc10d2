/*
 * Hands reply 2 of XiuluozhanchangcjModel to updateData of the xiuLuoAchievement data.
 */
import { XiuluozhanchangcjModel } from '#net/models/XiuluozhanchangcjModel';
import { Control } from './Control';

/** Achievements in the arena. */
export class XiuluozhanchangcjControl extends Control {
  constructor() {
    super();
    this.pass(XiuluozhanchangcjModel, 'xiuLuoAchievement', { 2: 'updateData' });
  }
}
