/*
 * Keeps the server's messages about events for recharged amounts, and tells what can be claimed by
 * comparing them with the tables and with the totals in `gd.recharge`. The states of the
 * million-money event are computed when its reply comes; challenges, bosses and the ring are
 * judged at each call, so they follow the totals without a new message. The claimed goals of the
 * ring also decide how red packets arrive.
 */
import type { RowOf } from '#config/tables';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { numbers, toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Sent } from './ActivityGoals';
import { ActivityPrizes } from './ActivityPrizes';

type Challenge = RowOf<'payChallenge'>[number];

/** A day of the million-money event. */
const Million = { OPEN: 1, CLAIMED: 2, REACHED: 3 } as const;
const CUTTING_RING = 461001;
/** Activities that give recharges back, and their group. */
const FEEDBACK = { group: 68, ids: [17001, 17002, 17004, 17005, 17006, 17007, 17008] };

/**
 * The day's total is in hundredths of the unit of `rechargeGoal`: 5000 makes 50.
 */
const yuanToday = (): number => gd.recharge.dayTotalRecharge / 100;

/** What amounts of recharges bring in events: money, challenges, bosses, and the cutting ring with its red packets. */
export class ActivityRecharges extends ActivityPrizes {
  millionMoneyData?: Sent<241>;
  millionTaskStatusArr: Record<number, Record<number, number> | undefined> = {};
  RechargeDoubleInfo: Record<number, Sent<85> | undefined> = {};
  /** Tiers of the siege carnival claimed today. */
  sbkuanghuan = 0;
  /** Single recharges by activity and entry. */
  oneRechargeInfor: Record<number, Record<number, { CanReward: number }> | undefined> = {};
  zanZhuTiaoZhanInfo: Sent<200> | null = null;
  zhuanshubossData?: Sent<326>;

  hunhuanInfo: Record<number, Sent<348> | undefined> = {};
  private hongBaoCDHalve = false;
  private hongBaoAutoGet = false;
  /** When the last red packet was taken, in server seconds, and how many are left. */
  hongBaoGetTime?: number;
  hongBaoLeftCount?: number;

  updateMillionMoney(reply: Sent<241>): void {
    const { activityId, bean, alreadyRewardList } = reply;
    // For `day2` 3 and `money` 100 a bean with key 3 and value 120 gives REACHED, or CLAIMED if 3
    // is in the list. With value 80 the day is OPEN, without a look at the list.
    const statusOf = ({ day2, money }: { day2: number; money: number }) => {
      const isReached = present(bean).some(({ key, value }) => key === day2 && value >= money);
      if (!isReached) return Million.OPEN;
      return alreadyRewardList.includes(day2) ? Million.CLAIMED : Million.REACHED;
    };
    const days = inOrder(cm.activityMillion[activityId]).flatMap(inOrder);
    // Replaces the whole record, so only the activity of the last reply has states. They are
    // filled before the reply is kept, so whoever reacts to it finds them.
    this.millionTaskStatusArr = {
      [activityId]: Object.fromEntries(days.map((row) => [row.id, statusOf(row)])),
    };
    this.keep('millionMoneyData', reply, 716);
  }

  /** How many days can be claimed. */
  checkMillionHint(activityId: number): number {
    // Until some reply is there this asks for one and gives 0; the states come with the answer.
    if (!this.millionMoneyData) {
      this.askOnce(`million ${activityId}`, () => ActivityModel.ins().send239(activityId));
    }
    const states = Object.values(this.millionTaskStatusArr[activityId] ?? {});
    return states.filter((state) => state === Million.REACHED).length;
  }

  updateRechargeDoubleInfo(info: Sent<85>): void {
    // Entries of activities that no longer run are cleared first, together with their red dots in
    // `gd.angler`. The keys are copied beforehand, so deleting in the loop skips none.
    for (const id of Object.keys(this.RechargeDoubleInfo).map(Number)) {
      if (isRunning(id)) continue;
      delete this.RechargeDoubleInfo[id];
      delete gd.angler.activity_groups[cm.activitys[id]?.group ?? 0]?.[id];
    }
    this.RechargeDoubleInfo[info.activityId] = info;
    this.recheck(info.activityId);
    this.sendNotif(146);
  }

  updateSBKuangHuan = (claimed: Sent<205>): void => this.keep('sbkuanghuan', claimed, 647);

  /** Today's recharge reaches a tier above those claimed. */
  checkSBKuangHuanHint(activityId: number): boolean {
    // `sbkuanghuan` is a number of tiers, and `place` counts from 0. With amounts 100 and 500, a
    // total of 600 and one tier claimed, place 1 passes; with two claimed none does.
    return numbers(cm.activitys[activityId]?.param).some(
      (amount, place) => gd.recharge.dayTotalRecharge >= amount && this.sbkuanghuan <= place,
    );
  }

  updateOneRecharge({ activityId, infoList }: Sent<123>): void {
    this.oneRechargeInfor[activityId] = Object.fromEntries(present(infoList).map((one) => [one.id, one]));
    this.sendNotif(523);
  }

  checkOneRechargeHint(): boolean {
    const lists = present(Object.values(this.oneRechargeInfor));
    return lists.some((list) => Object.values(list).some(({ CanReward }) => CanReward === 1));
  }

  updateZanZhuTiaoZhan = (state: Sent<200>): void => this.keep('zanZhuTiaoZhanInfo', state, 633);

  /** The challenges that a character of a rebirth level sees: those claimed, and those for other amounts. */
  GetZanZhuTiaoZHanConfig(activityId: number, rebirthLevel: number): Challenge[] {
    const rows = inOrder(cm.payChallenge[activityId]);
    // Claimed challenges stay whatever the rebirth level is now, and drive out others with the
    // same `rechargeGoal`, so an amount already claimed isn't offered again at a new level.
    const claimed = rows.filter(({ id }) => this.zanZhuTiaoZhanInfo?.rewardDrawList.includes(id));
    const taken = new Set(claimed.map(({ rechargeGoal }) => rechargeGoal));
    // `zhuan1` is included and `zhuan2` isn't: 2 and 4 let levels 2 and 3 through. A `zhuan2` of 0
    // sets no upper end.
    const others = rows.filter(
      ({ condition, rechargeGoal, zhuan1, zhuan2 }) =>
        !taken.has(rechargeGoal) &&
        rebirthLevel >= zhuan1 &&
        (!zhuan2 || rebirthLevel < zhuan2) &&
        checkCondition(condition),
    );
    return [...claimed, ...others].sort((a, b) => a.style - b.style);
  }

  checkZanZhuHint({ id: activityId }: ActivityRow): boolean {
    const drawn = this.zanZhuTiaoZhanInfo?.rewardDrawList;
    return (
      !!drawn &&
      this.GetZanZhuTiaoZHanConfig(activityId, gd.zhuansheng.lv).some(
        ({ id, rechargeGoal }) => !drawn.includes(id) && yuanToday() >= rechargeGoal,
      )
    );
  }

  updateZhuanShuBossChargeBossInfo = (state: Sent<326>): void => this.keep('zhuanshubossData', state, 816);

  getZhuanShuBossConfig(activityId: number, id: number): RowOf<'zhuanshu_boss'>[number] | undefined {
    return inOrder(cm.zhuanshu_boss[activityId]).find((row) => row.id === id);
  }

  checkZhuanShuBossHint(): boolean {
    const state = this.zhuanshubossData;
    return !!state?.filterList.some((id) => {
      const boss = this.getZhuanShuBossConfig(state.activityId, id);
      return !!boss && !state.rewardDrawList.includes(id) && state.recharge >= boss.rechargeGoal;
    });
  }

  lcRechargeRewardHint(): boolean {
    return gd.recharge.checkDayPayState();
  }

  showLeiChongHuiKuiRedPoint(): boolean {
    return FEEDBACK.ids.some((id) => gd.angler.activity_groups[FEEDBACK.group]?.[id] === 1);
  }

  // The cutting ring: goals for all that was ever recharged.

  updateActivityHunHuanInfo = (state: Sent<348>): void => this.put(this.hunhuanInfo, state, 838);

  /**
   * Gives the claimed goals for true and the rest for false. Before the server's info has come the
   * list is empty, and all goals count as unclaimed.
   */
  private ringGoals(activityId: number, claimed: boolean) {
    const list = this.hunhuanInfo[activityId]?.rewardList ?? [];
    return inOrder(cm.hunhuan_goals[activityId]).filter(({ id }) => list.includes(id) === claimed);
  }

  checkActivityHunHuanHint(activityId = CUTTING_RING): boolean {
    return this.ringGoals(activityId, false).some(({ conditions }) => {
      // The amount of a goal is the parameter of its condition. A goal whose condition isn't in
      // the table gives no hint.
      const amount = cm.conditions[conditions]?.conditionParam;
      return amount !== undefined && gd.recharge.allChargeState >= toNumber(amount);
    });
  }

  checkActivityGetAllHunHuan(activityId = CUTTING_RING): boolean {
    return this.ringGoals(activityId, false).length === 0;
  }

  /** Red packets come in half the time; once true, for good. */
  checkEnableGetHongBaoCDHalve(): boolean {
    // A true is stored and spares later searches; a false is worked out again at the next call,
    // since goals may have been claimed by then.
    return (this.hongBaoCDHalve ||= this.ringGoals(CUTTING_RING, true).some(({ halve }) => halve === 1));
  }

  /** Red packets are taken by themselves; once true, for good. */
  checkEnableAutoGetHongBao(): boolean {
    return (this.hongBaoAutoGet ||= this.ringGoals(CUTTING_RING, true).some(({ auto }) => auto === 1));
  }

  updateHongBaoInfo({ hongBaoTime, count }: Sent<352>): void {
    // Set before the count, so that both are new when windows hear 840.
    this.hongBaoGetTime = hongBaoTime;
    this.keep('hongBaoLeftCount', count, 840);
  }
}
