import { LimitKind } from '#config/rows/store';
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { callsForPay } from '#logic/items/costs';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { FakevipModel } from '#net/models/FakevipModel';
import { cm, emIns, gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type Sent<N extends keyof (typeof FakevipModel)['replies']> = Reply<typeof FakevipModel, N>;
type Goal = NonNullable<Sent<5>['fakeVipGoalBean']>;

/** The reward of the day at a level that is active. */
const Day = { INACTIVE: 0, OPEN: 1, TAKEN: 2 } as const;
const CLAIMABLE = 1;
const CLAIMED = 2;
/** The store's counter of a level's goods, by their kind of limit. */
const counters: Readonly<Record<number, 'dayBuyNum' | 'weekBuyNum'>> = {
  [LimitKind.DAY]: 'dayBuyNum',
  [LimitKind.FALLING_PRICE]: 'dayBuyNum',
  [LimitKind.WEEK]: 'weekBuyNum',
};

/** The artifact privilege: levels that goals and items activate, with a reward a day. */
export class GoalVipData extends DataBase {
  /** The highest active level. */
  lv = 0;
  goalLevelStateDic: Record<number, number> = {};
  rewardStateData: Record<number, number> = {};
  goalData: Record<number, Record<number, Goal> | undefined> = {};

  updateData({ fakeVipList }: Sent<2>): void {
    const levels = present(fakeVipList);
    this.goalLevelStateDic = Object.fromEntries(
      levels.map(({ level, isReceivePrize, dayReward }) => [
        level,
        isReceivePrize > 0 ? dayReward + 1 : Day.INACTIVE,
      ]),
    );
    const active = levels.filter(({ isReceivePrize }) => isReceivePrize > 0);
    this.lv = Math.max(0, ...active.map(({ level }) => level));
    this.sendNotif(467);
    gd.angler.sendNotif(Notif.RED_DOTS);
    emIns.firstPlayer?.setFaQiEffect(this.lv);
  }

  changeRewardState({ level, isReceivePrize }: Sent<4>): void {
    this.rewardStateData[level] = isReceivePrize;
    this.sendNotif(469);
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  changeGoalInfo({ level, fakeVipGoalBean }: Sent<5>): void {
    if (fakeVipGoalBean) (this.goalData[level] ??= {})[fakeVipGoalBean.goalId] = fakeVipGoalBean;
    this.sendNotif(468);
  }

  /** 1 while the reward of the day waits. */
  get dayReward(): number {
    return Number(this.canGet());
  }

  /** The reward of the day can be taken: once it is, at no level. */
  canGet(): boolean {
    const states = Object.values(this.goalLevelStateDic);
    return !states.includes(Day.TAKEN) && states.includes(Day.OPEN);
  }

  checkRedhint(): boolean {
    const price = cm.killVip[this.lv + 1]?.store;
    return this.canGet() || callsForPay(price);
  }

  checkHintByLv(level: number): boolean {
    return this.rewardStateData[level] === CLAIMABLE;
  }

  /** The levels that the player sees. */
  private shownLevels(): RowOf<'killVip'>[] {
    return inOrder(cm.killVip).filter(
      ({ level, showCondition }) => level !== 0 && checkCondition(showCondition),
    );
  }

  checkHint(): boolean {
    return this.shownLevels().some(({ level }) => this.checkHintByLv(level));
  }

  /** The goods of a level that is claimed were not bought in this period. */
  checkGRewardHint(): boolean {
    return this.shownLevels().some(({ level, storeid }) => {
      const goods = cm.store[storeid];
      const bought = gd.store.storeInfoDic[storeid];
      const kind = numberAt(goods?.singleLimit, 0);
      return this.rewardStateData[level] === CLAIMED && bought?.[counters[kind] ?? 'lifeBuyNum'] === 0;
    });
  }

  /** The highest active level. */
  getLastId(): RowOf<'killVip'> | undefined {
    return cm.killVip[this.lv];
  }
}
