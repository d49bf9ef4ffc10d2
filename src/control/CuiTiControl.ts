/*
 * Hands three replies about pills and talents to the body tempering data.
 */
import { CuitiModel } from '#net/models/CuitiModel';
import { Control } from './Control';

/** Body tempering. */
export class CuiTiControl extends Control {
  constructor() {
    super();
    this.pass(CuitiModel, 'cuitiData', { 2: 'updateDanyao', 7: 'updateTianfu', 8: 'updateTianfuOne' });
  }
}
