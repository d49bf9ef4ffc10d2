/*
 * Hands reply 2 of XunzhangModel to updateInfo of the xiuluoxunzhang data.
 */
import { XunzhangModel } from '#net/models/XunzhangModel';
import { Control } from './Control';

/** The battlefield medal. */
export class XiuLuoXunZhangControl extends Control {
  constructor() {
    super();
    this.pass(XunzhangModel, 'xiuluoxunzhang', { 2: 'updateInfo' });
  }
}
