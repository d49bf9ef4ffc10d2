/*
 * Hands reply 1 to the roulette's data before announcing it as 700; reply 3 is only announced, as
 * 701.
 */
import { MingyunzhilunModel } from '#net/models/MingyunzhilunModel';
import { Control } from './Control';

/** The lucky roulette. */
export class ActivityLuckyRouletteControl extends Control {
  constructor() {
    super();
    this.pass(MingyunzhilunModel, 'luckyRoulerre', { 1: 'updateDataInfo' });
    this.tell(MingyunzhilunModel, 'luckyRoulerre', { 1: 700, 3: 701 });
  }
}
