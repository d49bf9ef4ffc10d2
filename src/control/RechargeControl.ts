/*
 * Fills the `recharge` store, starts payments on the platform and opens the first recharge window.
 * Hint checks are tied to the messages that change the reward data behind them.
 */
import { RechargeModel } from '#net/models/RechargeModel';
import { gd, PlatformManager, uim } from '#registry';
import { Control } from './Control';

const FIRST_RECHARGE = 550;
const CLAIMABLE = 1;

/** Recharges and the rewards bound to them. */
export class RechargeControl extends Control {
  constructor() {
    super();
    this.pass(RechargeModel, 'recharge', {
      2: 'setRechargeIds',
      11: 'updataPurchaseInfo',
      15: 'updatavipfuliInfo',
      17: 'updataPersonalTailorInfo',
      19: 'setFirstCharge',
      103: 'setDoubleRechargeInfo',
      106: 'setDayPayInfo',
      108: 'setLeiChong',
      109: 'setStoreBuyInfo',
    });
    // Its gifts are others than those of 106, its total is the same.
    this.pass(RechargeModel, 'recharge', { 108: 'setDayTotal' });
    this.on(RechargeModel, {
      7: () => gd.recharge.payCallBack(),
      // The template string turns the product id into text for the SDK call.
      102: (order) => PlatformManager.Instance.paySDK(`${order.product_id}`, 0, 0, order.order_no),
      21: () => {
        // Opens the window only if the first entry starts with 1; with an empty list nothing
        // opens.
        if (gd.recharge.firstCharge[0]?.[0] === CLAIMABLE) uim.show(FIRST_RECHARGE);
      },
    });
    this.after(RechargeModel, [19], ({ rewardDots }) => rewardDots.checkFirstCharge());
    // Both messages bear on the daily recharge, so either one repeats the check.
    this.after(RechargeModel, [106, 108], ({ rewardDots }) => rewardDots.checkDailyCharge());
  }
}
