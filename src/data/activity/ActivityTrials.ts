import type { RowOf } from '#config/tables';
import { present } from '#logic/lists';
import { inOrder, rowsWith } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import type { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import { cm, uim } from '#registry';
import { isReady } from '../shapes/claims';
import { ActivityRaces } from './ActivityRaces';
import { type GoalBean, Reward, type Sent } from './ActivityGoals';
import { bountyClaims } from './bountyClaims';

type Instance<N extends keyof (typeof DailyduplicateModel)['replies']> = Reply<typeof DailyduplicateModel, N>;
type Bounty = NonNullable<Sent<119>['beanList'][number]>;
type LuxuryDay = Sent<108>;
type FirstDrop = Sent<78>;
type Recycled = Sent<66>;

const ROAD_CELLS = 30;
const DICE = 412;
/** Rooms of the library, as the server names them: side hall and main hall. */
const SIDE_HALL = '76';
const MAIN_HALL = '77';

/** Puts an entry into the place of the one with its key. */
function replace<T, K extends keyof T>(list: readonly (T | null)[], key: K, entry: T): T[] {
  const others = present(list).filter((one) => one[key] !== entry[key]);
  return [...others, entry];
}

/** Days, bounties, handed-in items, roads and halls that events lead through. */
export class ActivityTrials extends ActivityRaces {
  // The first seven days: goals by day, and gifts taken.
  sevenDic: Record<number, (GoalBean | null)[] | undefined> = {};
  sevenGift: readonly number[] = [];

  // The seven-day luxury: its days, and the totals and gifts taken.
  private masterInfo: LuxuryDay[] = [];
  masterTrialGar: readonly number[] = [];
  masterTrialGift: readonly number[] = [];

  /** Handed-in items, first drops with their rewards, and what others have handed in. */
  RecycleArr?: readonly (Recycled | null)[];
  singleLimitArr?: readonly (FirstDrop | null)[];
  recycleLog: Sent<72> = [];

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
  /** The ingot heaven: since when it stands, in server seconds, and its row. */
  mapCreateTime = 0;
  cid = 0;

  dailyBossTimes?: Instance<1>;
  pickCount?: Instance<5>;
  /** The dice of the god of wealth. */
  caishenyeInfo?: Instance<7>;
  isChouCaishenye = false;
  cangJinGeInfo?: Instance<12>;
  moneyShengYanNum = 0;
  tianMenTime = 0;

  setSevenDayInfo({ dayList, rewardList }: Sent<34>): void {
    this.sevenDic = Object.fromEntries(present(dayList).map(({ day, goalBean }) => [day, goalBean]));
    this.keep('sevenGift', rewardList, 157);
  }

  changeSevenGiftInfo = ({ rewardList }: Sent<149>): void => this.keep('sevenGift', rewardList, 157);

  updateMasterInfo(days: Sent<106>): void {
    this.masterInfo = present(days);
    this.sendNotif(70);
  }

  changeMasterInfo(day: LuxuryDay): void {
    const { activityId, group } = day;
    const isSame = (one: LuxuryDay) =>
      one.activityId === activityId && one.day === day.day && one.group === group;
    this.masterInfo = [...this.masterInfo.filter((one) => !isSame(one)), day];
    this.sendNotif(70);
  }

  updateMasterGarInfo = ({ rewardList }: Sent<109>): void => this.keep('masterTrialGar', rewardList, 70);
  updateMasterGiftInfo = ({ rewardList }: Sent<110>): void => this.keep('masterTrialGift', rewardList, 68);

  getDayMasterTrialInfo(activityId: number, day: number, group: number): LuxuryDay[] {
    return this.masterInfo.filter(
      (one) => one.activityId === activityId && one.day === day && one.group === group,
    );
  }

  /** Every day of the luxury is claimed. */
  sevenDayAllReceived(activityId: number): boolean {
    const days = cm.master[activityId] ?? [];
    return (
      days.length > 0 &&
      days.every(({ day, group }) =>
        this.getDayMasterTrialInfo(activityId, day, group).some((one) => one.rewardState === Reward.CLAIMED),
      )
    );
  }

  setRecycleInfo = (items: Sent<64>): void => this.keep('RecycleArr', items, 160);
  setSingleLimitInfo = (drops: Sent<65>): void => this.keep('singleLimitArr', drops, 160);
  getRecycleLog = (log: Sent<72>): void => this.keep('recycleLog', log, 163);

  changeRecycle(item: Recycled): void {
    this.keep('RecycleArr', replace(this.RecycleArr ?? [], 'recycleCfgId', item), 160);
  }

  changeSingleLimitInfo(drop: FirstDrop): void {
    this.keep('singleLimitArr', replace(this.singleLimitArr ?? [], 'recycleCfgId', drop), 161);
    this.sendNotif(531);
  }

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

  updateYuanBaoTianTang({ mapCreateTime, cid }: Sent<222>): void {
    this.mapCreateTime = mapCreateTime;
    this.keep('cid', cid, 682);
  }

  updateDailyBossTimes(times: Instance<1>): void {
    this.dailyBossTimes = times;
  }

  updateCMDResRandomDailyDuplicateMessage = (count: Instance<5>): void => this.keep('pickCount', count, 564);

  /** The dice have fallen: their window hears of it, or opens. */
  updateCMDResEnterDailyDuplicateMessage(dice: Instance<7>): void {
    this.caishenyeInfo = dice;
    if (uim.getUI(DICE)) {
      this.sendNotif(565);
      return;
    }
    uim.show(DICE);
    this.sendNotif(566);
  }

  isPianDian(): boolean {
    return this.wasIn(SIDE_HALL);
  }

  isZhuDian(): boolean {
    return this.wasIn(MAIN_HALL);
  }

  private wasIn(hall: string): boolean {
    return !!this.cangJinGeInfo?.param.some((room) => room.startsWith(hall));
  }
}
