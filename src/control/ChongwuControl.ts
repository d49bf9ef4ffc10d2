/*
 * Hands reply 1 about the pet unchanged to its data.
 */
import { ChongwuModel } from '#net/models/ChongwuModel';
import { Control } from './Control';

/** The pet. */
export class ChongwuControl extends Control {
  constructor() {
    super();
    this.pass(ChongwuModel, 'chongWu', { 1: 'updateChongWu' });
  }
}
