import { inOrder } from '#logic/rows';
import { numbers, toNumber } from '#logic/text/joined';
import { cm, gd, ncm } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

const CUTTING_RING = 461001;
/** Seconds from one red packet to the next, and half of it. */
const WAITS = 46242;

/** The cutting ring, whose goals count all that was ever recharged, and the red packets that it speeds up. */
export class RingData extends EventData {
  hunhuanInfo: Record<number, Sent<348> | undefined> = {};
  private hongBaoCDHalve = false;
  private hongBaoAutoGet = false;
  /** When the last red packet was taken, in server seconds, and how many are left. */
  hongBaoGetTime?: number;
  hongBaoLeftCount?: number;

  // The cutting ring: goals for all that was ever recharged.

  updateActivityHunHuanInfo = (state: Sent<348>): void => this.put(this.hunhuanInfo, state, 838);

  private ringGoals(activityId: number, claimed: boolean) {
    const list = this.hunhuanInfo[activityId]?.rewardList ?? [];
    return inOrder(cm.hunhuan_goals[activityId]).filter(({ id }) => list.includes(id) === claimed);
  }

  checkActivityHunHuanHint(activityId = CUTTING_RING): boolean {
    return this.ringGoals(activityId, false).some(({ conditions }) => {
      const amount = cm.conditions[conditions]?.conditionParam;
      return amount !== undefined && gd.recharge.allChargeState >= toNumber(amount);
    });
  }

  checkActivityGetAllHunHuan(activityId = CUTTING_RING): boolean {
    return this.ringGoals(activityId, false).length === 0;
  }

  /** Red packets come in half the time; once true, for good. */
  checkEnableGetHongBaoCDHalve(): boolean {
    return (this.hongBaoCDHalve ||= this.ringGoals(CUTTING_RING, true).some(({ halve }) => halve === 1));
  }

  /** When the next red packet may be taken, in server seconds. */
  get nextHongBao(): number {
    const [usual = 0, half = 0] = numbers(cm.global[WAITS]?.value);
    return (this.hongBaoGetTime ?? 0) + ((this.checkEnableGetHongBaoCDHalve() && half) || usual);
  }

  /** Red packets are taken by themselves; once true, for good. */
  checkEnableAutoGetHongBao(): boolean {
    return (this.hongBaoAutoGet ||= this.ringGoals(CUTTING_RING, true).some(({ auto }) => auto === 1));
  }

  updateHongBaoInfo({ hongBaoTime, count }: Sent<352>): void {
    this.hongBaoGetTime = hongBaoTime;
    this.keep('hongBaoLeftCount', count, 840);
  }

  updateHongBaoCount(amount: Sent<353>): void {
    if (amount > 0) ncm.showHongBaoTips(`${amount}灵符`);
  }
}
