import { StrangefireModel } from '#net/models/StrangefireModel';
import { Control } from './Control';

/** Alien fires and divine artefacts: results go straight to their windows. */
export class StrangeFireControl extends Control {
  constructor() {
    super();
    this.on(StrangefireModel, { 7: (counts) => console.log('合成次数：', counts) });
    this.tell(StrangefireModel, 'strangeFireData', { 4: 758, 7: 759, 8: 760 });
    this.pass(StrangefireModel, 'upgrades', { 9: 'updateStrangeFireInfo' });
  }
}
