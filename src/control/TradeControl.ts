/*
 * Hands four replies of TradeModel, from the invitation to the end, to the trade data.
 */
import { TradeModel } from '#net/models/TradeModel';
import { Control } from './Control';

/** Trade with another player. */
export class TradeControl extends Control {
  constructor() {
    super();
    this.pass(TradeModel, 'trade', { 2: 'invitUpdate', 5: 'stateUpdate', 7: 'begin', 8: 'end' });
  }
}
