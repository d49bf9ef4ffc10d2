/*
 * Keeps the free VIP data current and refreshes its button, both on its own replies and when the
 * currency it depends on changes in the bag.
 */
import { present } from '#logic/lists';
import { BagModel } from '#net/models/BagModel';
import { FreevipModel } from '#net/models/FreevipModel';
import { gd } from '#registry';
import { Control } from './Control';

const BUTTON = 100030;

/** Free VIP levels, which a currency pays for. */
export class FreeVipControl extends Control {
  constructor() {
    super();
    this.pass(FreevipModel, 'freeVipData', { 2: 'refreshData' });
    this.after(FreevipModel, [2], () => gd.angler.sendNotif(199, BUTTON));
    this.onceAll(BagModel, {
      3: ({ coinList }, { freeVipData }) => {
        const level = freeVipData.getCurLvConfig();
        // Without a configuration for the current level, or if the changed coins do not include
        // its item, nothing needs to be told.
        if (!level || !present(coinList).some(({ itemId }) => itemId === level.item)) return;
        freeVipData.noticeUpdateFreeVip();
        gd.angler.sendNotif(199, BUTTON);
      },
    });
  }
}
