/*
 * Routes messages 5 to 8 of JiutianModel to the `jiutian` store, with a method of its own for each
 * number.
 */
import { JiutianModel } from '#net/models/JiutianModel';
import { Control } from './Control';

/** The nine heavens. */
export class JiuTianControl extends Control {
  constructor() {
    super();
    this.pass(JiutianModel, 'jiutian', {
      5: 'updateJiuTianInfoMsg',
      6: 'updateCommonRankingMsg',
      7: 'updateNvShenTimeMsg',
      8: 'updateJiuTianMonsterInfoMsg',
    });
  }
}
