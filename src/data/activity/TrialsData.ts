import type { RowOf } from '#config/tables';
import { present } from '#logic/lists';
import { inOrder, rowsWith } from '#logic/rows';
import { cm } from '#registry';
import { isReady } from '../shapes/claims';
import type { Sent } from './ActivityData';
import { bountyClaims } from './bountyClaims';
import { EventData } from './EventData';

type Bounty = NonNullable<Sent<119>['beanList'][number]>;

const ROAD_CELLS = 30;

/** Puts an entry into the place of the one with its key. */
function replace<T, K extends keyof T>(list: readonly (T | null)[], key: K, entry: T): T[] {
  const others = present(list).filter((one) => one[key] !== entry[key]);
  return [...others, entry];
}

/** Bounties, the road of advancement, and what else events ask of the hero. */
export class TrialsData extends EventData {
  /** Bounties of merged servers. */
  MergeServerInfo: Record<number, (Bounty | null)[] | undefined> = {};
  miLingInfo: Record<number, Sent<122> | undefined> = {};
  godBless: Record<number, Sent<73> | undefined> = {};
  /** Discounts of the temporary shops, by shop. */
  offStore: Sent<102> = [];
  /** The state of the enemy-seal contract. */
  ContractLevel = 0;
  yupeiLv = 0;
  unlockKaoshangling = false;
  /** What conditions that only the server can test have given. */
  conditionResult?: Sent<218>;
  /** 1: the operator's activity has a button. */
  showOperQuorButton = 0;

  /** The road of advancement. */
  crossInfo: Sent<186> = { dailyPoint: 0, totalPoint: 0, rewardDrawList: [], dailyTaskInfoList: [] };

  updateMergeServer({ activityId, beanList }: Sent<119>): void {
    this.MergeServerInfo[activityId] = beanList;
    this.sendNotif(521);
  }

  updateMergeServerBean({ activityId, bean }: Sent<118>): void {
    if (bean) this.MergeServerInfo[activityId] = replace(this.MergeServerInfo[activityId] ?? [], 'id', bean);
    this.sendNotif(521);
  }

  /** A bounty that is listed can be claimed. */
  checkMergeServerHint(activityId: number): boolean {
    const row = cm.activitys[activityId];
    return !!row && bountyClaims(row).some(isReady);
  }

  updateMiLing = (orders: Sent<122>): void => this.put(this.miLingInfo, orders, 135);
  getGodBless = (blessing: Sent<73>): void => this.put(this.godBless, blessing, 234);
  updateoffstore = (discounts: Sent<102>): void => this.keep('offStore', discounts, 73);
  updateUnlockKaoshangling = ({ result }: Sent<238>): void => this.keep('unlockKaoshangling', result, 706);
  showOperActiveButton = (shown: Sent<92>): void => this.keep('showOperQuorButton', shown, 135);

  /** What the client shows on a channel. */
  getSuperDataByQuDao(channel: number | string): RowOf<'supervip'> | undefined {
    return rowsWith(cm.supervip, 'channel', String(channel))[0];
  }

  resConditionResult(results: Sent<218>): void {
    this.conditionResult = results;
  }

  updateCrossInfo = (road: Sent<186>): void => this.keep('crossInfo', road, 624);

  getCrossCurStep(): number {
    return Math.max(0, ...this.crossInfo.rewardDrawList);
  }

  /** The points that are left on the road. */
  GetMingJiangZhiLuCostTotalPoint(): number {
    const claimed = inOrder(cm.crossReward).filter(({ id }) => this.crossInfo.rewardDrawList.includes(id));
    return Math.max(
      0,
      claimed.reduce((left, { cost }) => left - cost, this.crossInfo.totalPoint),
    );
  }

  crossTaskCanMove(): boolean {
    const step = this.getCrossCurStep();
    return step < ROAD_CELLS && step < this.crossInfo.totalPoint;
  }

  getCrossTaskState(taskId: number): number {
    const tasks = present(this.crossInfo.dailyTaskInfoList);
    return Number(tasks.some(({ id, progress, target }) => id === taskId && progress >= target));
  }
}
