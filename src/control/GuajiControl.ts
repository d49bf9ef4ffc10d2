import { GuajisystemModel } from '#net/models/GuajisystemModel';
import { Control } from './Control';

/** What the hero gains while the player is away. */
export class GuajiControl extends Control {
  constructor() {
    super();
    this.pass(GuajisystemModel, 'guaji', {
      2: 'updateLiXianGuaJiInfo',
      4: 'updateLiXianGuaJiGetRewardInfo',
    });
  }
}
