/*
 * Turns the server's report on the realm into red points for daily rewards, single rewards and
 * offers. A request goes out at login, and updateZhenFaMiJingData takes in the reply, after which
 * the reward dots are checked and a notification is sent. Both kinds of reward share canClaim and
 * differ in the column and the claimed set they pass. Offers depend on giftHintTag instead, which
 * a higher level with something to sell raises and seeGifts lowers.
 */
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { StoreModel } from '#net/models/StoreModel';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { goalState } from '../shapes/goals';

type Level = (typeof cm.zhenFaMiJing)[number];

const [WINDOW, PAGE] = [354, 1];
const REALM_STORE = 100;
const PURCHASES = 405001;

/** The formation realm: the level reached, and what it gives once, every day and for money. */
export class ZhenFaMiJingData extends DataBase {
  zfmjData?: Reply<typeof TongtianroadModel, 8>;
  /** Levels whose reward was claimed: today's, and the single one. */
  dailyRewardList: ReadonlySet<number> = new Set();
  huiKuiRewardList: ReadonlySet<number> = new Set();
  /** New offers have not been looked at. */
  giftHintTag = true;
  /**
   * The highest level row reported so far. Starting at 1, it keeps a first report of row 1 from
   * raising the offer tag.
   */
  oldConfigId = 1;
  resultData?: Reply<typeof TongtianroadModel, 11>;

  override sendLoginReq(): void {
    TongtianroadModel.ins().send7();
    StoreModel.ins().send2(REALM_STORE);
  }

  updateZhenFaMiJingData(realm: Reply<typeof TongtianroadModel, 8>): void {
    this.zfmjData = realm;
    this.dailyRewardList = new Set(realm.dailyRewardList);
    this.huiKuiRewardList = new Set(realm.rewardList);
    // A repeated report of the same row must not raise the tag again, or offers already looked at
    // would light up once more.
    if (realm.configId > this.oldConfigId) {
      this.oldConfigId = realm.configId;
      const level = cm.zhenFaMiJing[realm.configId];
      if (level?.storeid || level?.purchaseid) this.giftHintTag = true;
    }
    // Comes after the sets and the tag are replaced, since the hints are computed from them.
    gd.rewardDots.checkTowers();
    this.sendNotif(752);
  }

  updateChallengeResult(result: Reply<typeof TongtianroadModel, 11>): void {
    this.resultData = result;
    this.sendNotif(753);
  }

  getConfigByDupID(mapId: number): Level | null {
    return inOrder(cm.zhenFaMiJing).find(({ mapid }) => mapid === mapId) ?? null;
  }

  getChallengeLevel(): number {
    // Before the first report row 0 is looked up, and a row that isn't there counts as level 0.
    return cm.zhenFaMiJing[this.zfmjData?.configId ?? 0]?.level ?? 0;
  }

  /** The reward of the day waits. */
  checkDailyRedPointById(id: number): boolean {
    return this.canClaim(id, 'dailyrewards', this.dailyRewardList);
  }

  checkDailyRedPoint(): boolean {
    return inOrder(cm.zhenFaMiJing).some(({ id }) => this.checkDailyRedPointById(id));
  }

  checkHuiKuiRewardRedPointById(id: number): boolean {
    return this.canClaim(id, 'giveback', this.huiKuiRewardList);
  }

  checkHuiKuiRewardRedPoint(): boolean {
    return inOrder(cm.zhenFaMiJing).some(({ id }) => this.checkHuiKuiRewardRedPointById(id));
  }

  private canClaim(id: number, reward: 'dailyrewards' | 'giveback', claimed: ReadonlySet<number>): boolean {
    const row = cm.zhenFaMiJing[id];
    // A row without this reward is never claimable. At level 2 the rows of levels 1 and 2 are
    // ready until their ids are in the claimed set.
    return !!row?.[reward] && goalState(row.level <= this.getChallengeLevel(), claimed.has(id)) === 'ready';
  }

  /** There are offers that the player hasn't looked at. */
  checkHuiKuiGiftRedPoint(): boolean {
    // The tag alone is not enough: it can stay up after everything is sold out, and the hint is
    // dark then.
    return this.giftHintTag && checkOpenLevel(WINDOW, PAGE) && this.checkShowActivityLayer();
  }

  /** The player has looked at the new offers. */
  seeGifts(): void {
    if (!this.giftHintTag) return;
    this.giftHintTag = false;
    gd.rewardDots.checkTowers();
  }

  /** Some level offers something that can still be bought. */
  checkShowActivityLayer(): boolean {
    // Looks through the rows of all levels, whatever level is reached; the conditions on the store
    // and purchase rows decide what is shown.
    return inOrder(cm.zhenFaMiJing).some(
      ({ storeid, purchaseid }) => isInStore(storeid) || isForSale(purchaseid),
    );
  }

  checkAllHint(): boolean {
    return checkOpenLevel(WINDOW, PAGE) && (this.checkDailyRedPoint() || this.checkHuiKuiRewardRedPoint());
  }
}

function isInStore(storeId: number): boolean {
  const row = cm.store[storeId];
  return !!row && checkCondition(row.showCondition) && gd.store.getLimitCount(row) > 0;
}

function isForSale(purchaseId: number): boolean {
  const row = cm.purchase[PURCHASES]?.[purchaseId];
  const bought = gd.recharge.PurchaseInfo?.[purchaseId]?.count ?? 0;
  // With a limit of 1 and a count of 1 nothing is left; a purchase without a record counts as not
  // yet bought.
  return !!row && checkCondition(row.showcondition) && row.time > bought;
}
