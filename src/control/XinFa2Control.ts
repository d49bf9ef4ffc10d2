/*
 * Hands reply 3 of XinfanewModel to updateData of the xinfa2 data and tells it as notification
 * 830.
 */
import { XinfanewModel } from '#net/models/XinfanewModel';
import { Control } from './Control';

/** The second mental arts. */
export class XinFa2Control extends Control {
  constructor() {
    super();
    this.pass(XinfanewModel, 'xinfa2', { 3: 'updateData' });
    this.tell(XinfanewModel, 'xinfa2', { 3: 830 });
  }
}
