import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel, checkShowPageBtn } from '#logic/conditions/openLevel';
import { globalNumber } from '#logic/globals';
import { byKey, present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { fields, numberAt, numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { entriesOfMount, WILD_WINDOW, WildPage } from './wildPlaces';

export type Wild<N extends keyof (typeof HonghuangModel)['replies']> = Reply<typeof HonghuangModel, N>;
type Privilege = NonNullable<Wild<15>[number]>;

const GATHERED = 45502;
const TOKEN = 800;
const HALL_GIFTS = 290011;
const FREE = 1;
const GIFTS = [4, 5, 6];
/** Gifts up to this row are further entries to the realm of beasts. */
const LAST_ENTRY = 3;
const DAILY_ENTRIES = 46250;
const CHAOS = 2;

/** The primordial world: its zones with their bosses, gifts and privileges, and the realm of beasts. */
export class HongHuangData extends DataBase {
  /** What was collected on the current map, by place. */
  collectData: Record<number, number> = {};
  /** When the stamina of each part was last counted. */
  hhTiLiCostTime = 0;
  hdTiLiCostTime = 0;
  jueXingBossList: Record<number, number> = {};
  /** How often each gift was bought today. */
  hhGiftData: Record<number, number> = {};
  /** Entries to the realm of beasts left. */
  zuoQiCount = 0;
  privilegeData: Record<number, Privilege> = {};
  /** The page of gifts was not looked at since the login. */
  teHuiLoadHint = true;

  /** Asks for all places of the wild zones. */
  override sendLoginReq(): void {
    const model = HonghuangModel.ins();
    model.send10();
    model.send17();
    model.send19();
    model.send21();
  }

  updateCollectData(entries: Wild<1>): void {
    this.collectData = byKey(entries);
    this.sendNotif(742);
  }

  updateTiLiTime({ honghuangTime, hundunTime }: Wild<7>): void {
    this.hhTiLiCostTime = honghuangTime;
    this.hdTiLiCostTime = hundunTime;
    this.sendNotif(743);
  }

  setJueXingBossList(entries: Wild<9>): void {
    this.jueXingBossList = byKey(present(entries).filter(({ value }) => value));
    this.sendNotif(744);
  }

  setTeHuiGiftData({ beanList, zuoQiCount }: Wild<11>): void {
    this.hhGiftData = byKey(beanList);
    this.zuoQiCount = zuoQiCount;
    this.sendNotif(745);
  }

  updatePrivilegeInfo(privileges: Wild<15>): void {
    for (const privilege of present(privileges)) this.privilegeData[privilege.configId] = privilege;
    this.sendNotif(801);
  }

  showHongHuangSaoDangResult(rewards: Wild<24>): void {
    this.sendNotif(747, rewards);
  }

  getHongHuangTiLiUpdateTime(kind: number): number {
    return kind === CHAOS ? this.hdTiLiCostTime : this.hhTiLiCostTime;
  }

  getCurMapCollectDataByIndex(index: number): number {
    return this.collectData[index] ?? 0;
  }

  /** What can be gathered in the zones: monster, place and how many a day. */
  get crops(): number[][] {
    return fields(cm.global[GATHERED]?.value, '|').map((entry) => numbers(entry));
  }

  /** How often something can still be gathered on this map today. */
  gatheringLeft(monsterId: number): number {
    const [, place = 0, most = 0] = this.crops.find(([monster]) => monster === monsterId) ?? [];
    if (!place || !gd.map.checkInHongHuangMap()) return Infinity;
    return most - this.getCurMapCollectDataByIndex(place);
  }

  getJueXingBossList(): Record<number, number> {
    return this.jueXingBossList;
  }

  /** Whether a boss has awakened. */
  checkBossJueXingStatus(monsterId: number): boolean {
    return !!this.jueXingBossList[monsterId];
  }

  checkHint(): boolean {
    if (!checkOpenLevel(WILD_WINDOW, WildPage.ZONES)) return false;
    return (
      this.checkHongHuangHint() ||
      this.checkHunDunHint() ||
      this.checkShenJiangTeHuiHint() ||
      this.zuoQiCount > 0
    );
  }

  checkHongHuangHint(): boolean {
    return gd.bag.getCount(TOKEN) > 0;
  }

  /** The zone of chaos has nothing that waits. */
  checkHunDunHint(): boolean {
    return false;
  }

  // What is sold.

  checkShenJiangTeHuiHint(): boolean {
    return checkShowPageBtn(WILD_WINDOW, 0) && gd.gifts.shenBingZhiGouRedPoint(HALL_GIFTS);
  }

  /** A free gift is left. */
  checkTeHuiHint(): boolean {
    return GIFTS.some((id) => {
      const gift = cm.honghuangtehui[id];
      const isFree = gift?.type === FREE && numberAt(gift.cost, 1) <= 0;
      return isFree && (this.hhGiftData[id] ?? 0) < gift.time;
    });
  }

  checkZuoQiTeHuiHint(): boolean {
    return checkShowPageBtn(WILD_WINDOW, 0) && this.checkTeHuiHint();
  }

  /** How often a gift was bought, of how often; nothing of one without a limit. */
  getTeHuiGiftCountById(id: number): [bought: number, limit: number] {
    const limit = cm.honghuangtehui[id]?.time ?? 0;
    return limit > 0 ? [this.hhGiftData[id] ?? 0, limit] : [0, 0];
  }

  isPrivilegeTime(): boolean {
    return inOrder(cm.zhuzai).some(
      ({ id, condition }) => runs(this.privilegeData[id]) && checkCondition(condition),
    );
  }

  /** A privilege has a reward that was not taken today. */
  checkPrivilegeHint(): boolean {
    return Object.values(this.privilegeData).some((privilege) => runs(privilege) && privilege.count === 0);
  }

  // The realm of beasts.

  /** It lets the hero in so many times a day. */
  isRealmClosed(mapId = 0): boolean {
    return this.zuoQiCount <= 0 && gd.map.checkInWanShouMiJingMap(mapId);
  }

  getWanShouMiJingMaxBuyTimes(): number {
    return entryRows().reduce((sum, { time }) => sum + time, 0);
  }

  getWanShouMiJingBuyTimes(): number {
    return entryRows().reduce((sum, { id }) => sum + (this.hhGiftData[id] ?? 0), 0);
  }

  /** The row of the next entry that can be bought; none when all were. */
  getWanShouMiJingBuyConfig(): (typeof cm.honghuangtehui)[number] | undefined {
    const bought = this.getWanShouMiJingBuyTimes();
    let sum = 0;
    return entryRows().find(({ time }) => {
      sum += time;
      return sum > bought;
    });
  }

  getWanShouMijingDailyTimes(): number {
    return globalNumber(DAILY_ENTRIES);
  }

  getWanShouMiJingMaxTimes(): number {
    const ofMount = gd.zuoqi.isActiveTongLingZhiLi() ? entriesOfMount() : 0;
    return this.getWanShouMijingDailyTimes() + this.getWanShouMiJingBuyTimes() + ofMount;
  }
}

const runs = (privilege: { overdueTime: number } | undefined): boolean =>
  !!privilege && privilege.overdueTime * 1000 > serverNow();

const entryRows = () => inOrder(cm.honghuangtehui).filter(({ id }) => id <= LAST_ENTRY);
