/*
 * Hands reply 7 about the daily lots unchanged to their data.
 */
import { FateModel } from '#net/models/FateModel';
import { Control } from './Control';

/** The daily lots. */
export class ChouQianControl extends Control {
  constructor() {
    super();
    this.pass(FateModel, 'chouqian', { 7: 'updateInfo' });
  }
}
