/*
 * Feeds the `kuafusbk` store from two models. Message numbers count per model, so 3 means
 * `updateDefenceSiegeInfo` for one and `updateShaChengJuanXian` for the other.
 */
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The siege of the castle by guilds of several servers. */
export class KuafuSbkControl extends Control {
  constructor() {
    super();
    this.pass(CrossShabakeModel, 'kuafusbk', {
      2: 'updateMapPanelInfo',
      3: 'updateDefenceSiegeInfo',
      4: 'updateSbkPanelInfo',
      7: 'updateSbkDeliverInfo',
    });
    // Uses `on` because the method gets a fixed true instead of the payload.
    this.on(CrossShabakeModel, { 9: () => gd.kuafusbk.updateSbkQiZiState(true) });
    this.pass(ShachengjuanxianModel, 'kuafusbk', { 3: 'updateShaChengJuanXian' });
  }
}
