import { isOpen } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { callsForPay } from '#logic/items/costs';
import { present } from '#logic/lists';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { TaskState, TaskType } from '#logic/states';
import { itemCounts } from '#logic/text/items';
import { secondsLeft } from '#logic/time/server';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { calls } from '../social/mails';
import { entered, pageKey } from './AnglerData';

const MONEY_TREE = 745;
const IDLE_WINDOW = 526;
const IDLE_PAGE = 3;
/** The hunt for special rings. */
const RINGS = 103701;
const SIGN_IN = 99;

const TOWERS = 354;

/** Red dots of what waits to be claimed, and of the guild. */
export class RewardDotsData extends DataBase {
  // The guild. The server itself tells of new activity and of applicants, the camp's data of the choice of a camp.
  union_active = 0;
  union_apply = 0;
  union_zhenying = 0;
  union_redpackage = 0;
  readonly unionDonateHint = false;

  email_read = 0;
  baodian_read = 0;
  fuli_qiandao = 0;
  first_charge = 0;
  /** The main screen has shown the first recharge for the first time. */
  is_first_charge_first_show = false;
  day_pay = 0;
  yaoqianshuHint = false;
  guajiaHint = false;
  kuafuHint = false;
  holyLandHint = false;
  rongyaobaozangHint = false;
  txdyHint = false;
  diShaTaskHint = false;
  xingGuanTaskHint = false;
  /** Entries of the guide, by their place, that were opened since the login. */
  onceRedDic: Record<number, boolean | undefined> = {};
  private _zjTaskHints: Record<number, boolean> = {};
  /** The task and its state for which these hold. */
  private chapterStep = '';

  /** Whether the guide has an entry to be seen that was not opened yet. */
  checkZnHint(): boolean {
    return Object.values(cm.zn).some(
      ({ id, prompt, conditions }) => prompt && !this.onceRedDic[id - 1] && checkCondition(conditions),
    );
  }

  /** The window of the towers, and its pages. */
  checkTowers(notify = true): void {
    if (!entered()) return;
    const tower = gd.milestones.checkAllHint() || gd.tongtianroad.checkDailyHint();
    const realm = gd.zhenfamijing.checkAllHint();
    Object.assign(gd.angler.hintMap, {
      [pageKey(TOWERS, 0)]: tower,
      [pageKey(TOWERS, 1)]: realm,
      [TOWERS]: tower || realm,
    });
    gd.angler.tell(notify);
  }

  checkUnionAngler(notify = true): void {
    const packets = entered() ? present(gd.guildPackets.unionRedPackList) : [];
    this.union_redpackage = Number(packets.some(({ isGet, isNull }) => !isGet && !isNull));
    this.union_zhenying = Number(entered() && gd.zhenying.canChoose());
    gd.angler.tell(notify);
  }

  checkEmailRead(notify = true): void {
    this.email_read = Number(entered() && gd.email.emails.some(calls));
    gd.angler.tell(notify);
  }

  checkBaoDianRead(notify = true): void {
    this.baodian_read = Number(entered() && gd.email.baodians.some(calls));
    gd.angler.tell(notify);
  }

  checkFuliQDAngler(notify = true): void {
    if (!entered() || !isOpen(SIGN_IN)) return;
    const before = this.fuli_qiandao;
    this.fuli_qiandao = Number(Object.values(gd.fuli.qiandaoInfoDic).some((day) => day === 1 || day === 2));
    gd.angler.tell(notify && this.fuli_qiandao !== before);
  }

  checkFirstCharge(notify = true): void {
    this.first_charge = Number(entered() && gd.recharge.firstCharge.some((days) => days.includes(1)));
    gd.angler.tell(notify);
  }

  checkDailyCharge(notify = true): void {
    this.day_pay = Number(
      entered() && present(Object.values(gd.recharge.dayPayRewards ?? {})).some(({ state }) => state === 1),
    );
    gd.angler.tell(notify);
  }

  checkYaoqianshuHint(): void {
    const tree = gd.yaoqianshu.yaoqianshuInfo;
    const canShake = () => {
      if (!tree) return false;
      if (tree.totalFreeCount > tree.usedFreeCount) return true;
      const [cost] = itemCounts(cm.yaoqianshu[tree.level]?.cost1);
      return tree.totalCount > tree.usedCount && !!cost && gd.bag.getCount(cost.itemId) >= cost.count;
    };
    const canClaim = () =>
      !!tree &&
      Object.values(cm.yaoqianshu).some(
        ({ lv, reward, extraReward }) =>
          !!reward &&
          !!extraReward &&
          lv <= tree.level &&
          (!tree.reward1.includes(lv) || (!tree.reward2.includes(lv) && secondsLeft(tree.endTime) > 0)),
      );
    this.yaoqianshuHint =
      entered() &&
      gd.union.haveUnion &&
      !!tree &&
      tree.level > 0 &&
      checkOpenLevel(MONEY_TREE) &&
      (canShake() || canClaim());
  }

  checkGuajiHint(): void {
    const idle = gd.guaji.liXianGuaJiInfo;
    this.guajiaHint =
      entered() && !!idle?.activited && idle.rewardList.length > 0 && checkOpenLevel(IDLE_WINDOW, IDLE_PAGE);
  }

  checkKuafuHint(): void {
    this.kuafuHint =
      entered() && gd.kuafu.tiliState === 0 && checkCondition(cm.global[Global.RIFT_STAMINA_OPEN]?.value);
  }

  checkHolyLandHint(notify = true): void {
    this.holyLandHint = entered() && gd.bossMaps.checkHolyLandHint();
    gd.angler.tell(notify);
  }

  checkRongyaobaozangHint(): void {
    this.rongyaobaozangHint = entered() && callsForPay(cm.treasuryCost[RINGS]?.[10]?.cost);
  }

  checkTxdyHint(notify = true): void {
    this.txdyHint = entered() && gd.task.dailyTaskDic[TaskType.MainUiTask]?.state === TaskState.Finish;
    gd.angler.tell(notify);
  }

  checkDiShaTaskHint(): void {
    this.diShaTaskHint = entered() && gd.task.getUnionTaskRed();
  }

  checkXingGuanTaskHint(): void {
    this.xingGuanTaskHint = entered() && gd.task.getXingGuanTaskRed();
  }

  // Windows work these dots out from the data itself; they only have to hear of the change.

  checkHefuStore = (notify = true): void => gd.angler.tell(notify);
  checkUnionDonateHint = (notify = true): void => gd.angler.tell(notify);
  checkFuliDLAngler = (notify = true): void => gd.angler.tell(notify);
  checkFuliRetrieve = (notify = true): void => gd.angler.tell(notify);
  checkXunBaoCan1 = (notify = true): void => gd.angler.tell(notify);
  checkArpgBossAnger = (notify = true): void => gd.angler.tell(notify);
  checkGoldBattleFieldCan = (notify = true): void => gd.angler.tell(notify);
  checkPersonalBossHint = (notify = true): void => gd.angler.tell(notify);

  /** A chapter of the main line has a reward to claim. */
  setZJTaskRewardHint(chapter: number, on: boolean): void {
    this._zjTaskHints = { ...this.chapterHints(), [chapter]: on };
    gd.angler.updateAnglerChange();
  }

  getZJTaskRewardHint(chapter: number): boolean {
    return this.chapterHints()[chapter] ?? false;
  }

  getAllZJTaskRewardHint(): boolean {
    return Object.values(this.chapterHints()).includes(true);
  }

  /** The current task tells: one that is handed in leads to the next one's chapter. */
  private chapterHints(): Record<number, boolean> {
    const task = gd.task.dailyTaskDic[TaskType.MainUiTask];
    const row = task && cm.task[task.id];
    if (!row) return {};
    const step = `${task.id}#${task.state}`;
    if (this.chapterStep === step) return this._zjTaskHints;
    const next = task.state === TaskState.Committed ? cm.task[row.next] : undefined;
    this.chapterStep = step;
    this._zjTaskHints = next ? { [next.taskgroupid]: next.rewardflag === 1 } : {};
    return this._zjTaskHints;
  }
}
