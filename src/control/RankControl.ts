/*
 * Routes messages 2 and 6 of RankModel to the `rank` store.
 */
import { RankModel } from '#net/models/RankModel';
import { Control } from './Control';

/** The rankings. */
export class RankControl extends Control {
  constructor() {
    super();
    this.pass(RankModel, 'rank', { 2: 'setList', 6: 'setKills' });
  }
}
