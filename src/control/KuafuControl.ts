/*
 * Keeps the `kuafu` store up to date from two models. The list goes to a store method, while the
 * other messages write a field here and then send a notification, so that listeners read the new
 * value.
 */
import { CrossModel } from '#net/models/CrossModel';
import { CrossyijiModel } from '#net/models/CrossyijiModel';
import { ActivityRemindManager, gd } from '#registry';
import { Control } from './Control';

const JOINED = 1;

/** Servers that play together. */
export class KuafuControl extends Control {
  constructor() {
    super();
    this.pass(CrossModel, 'kuafu', { 2: 'setListData' });
    this.on(CrossModel, {
      6: (state) => {
        // State 1 gives true, any other number false.
        gd.kuafu.iskuafu = state === JOINED;
        gd.kuafu.sendNotif(343);
        // Skipped while there is no ActivityRemindManager.
        ActivityRemindManager?.instance.settime();
      },
    });
    this.on(CrossyijiModel, {
      2: () => {
        gd.kuafu.kuafuTips = true;
        gd.kuafu.sendNotif(343);
      },
      5: (state) => {
        gd.kuafu.tiliState = state;
        gd.kuafu.sendNotif(625);
      },
    });
  }
}
