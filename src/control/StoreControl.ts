/*
 * Routes shop messages to the `store` store and records bargain prices itself.
 */
import { Notif } from '#data/Notif';
import { StoreModel } from '#net/models/StoreModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The shops. */
export class StoreControl extends Control {
  constructor() {
    super();
    this.pass(StoreModel, 'store', {
      3: 'updateStore',
      4: 'changeStore',
      6: 'changeStore2',
      12: 'updataStoreBargain',
    });
    this.on(StoreModel, {
      10: (bargain) => {
        // An empty bargain changes nothing and notifies nobody.
        if (!bargain) return;
        // Prices are kept by `storeId`, so a later bargain for the same id replaces the earlier
        // price.
        gd.store.storeBargain[bargain.storeId] = bargain.price;
        gd.store.sendNotif(65, bargain);
        gd.angler.sendNotif(Notif.RED_DOTS);
      },
    });
  }
}
