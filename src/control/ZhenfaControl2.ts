/*
 * Hands reply 3 of Magiccircle2Model to the zhenfa2 data, through a method named as in zhenfa.
 */
import { Magiccircle2Model } from '#net/models/Magiccircle2Model';
import { Control } from './Control';

/** The divine-weapon formations. */
export class ZhenfaControl2 extends Control {
  constructor() {
    super();
    this.pass(Magiccircle2Model, 'zhenfa2', { 3: 'updateCMDResMagicCircleInfoMessage' });
  }
}
