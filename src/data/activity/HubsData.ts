import { type ActivityRow, isRunning, withCompanions } from '#logic/activities/running';
import { present } from '#logic/lists';
import { rowsBy } from '#logic/rows';
import { toNumber } from '#logic/text/joined';
import { withAll } from '#net/backlog';
import { ActivityModel } from '#net/models/ActivityModel';
import { HuntModel } from '#net/models/HuntModel';
import { MonstercardModel } from '#net/models/MonstercardModel';
import { StoreModel } from '#net/models/StoreModel';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { ActivityRemindManager, cm, gd } from '#registry';
import { Notif } from '../Notif';
import { StoreData } from '../trade/StoreData';
import { EventData } from './EventData';
import { goodsOf } from './OffersData';

const DAILY_PURCHASE = 401002;
const EVENT_STORE = 55;
/** Pages that name their shop, and pages that name goods of one shop. */
const shopPages = [5, 19903, 19904];
const goodsPages = [508, 1];
/** Pages of mystery shops: a tab tells when their goods can be changed for nothing. */
const mysteryShops: Readonly<Record<number, number>> = {
  19820: StoreData.Store_Mystery,
  21010: StoreData.Store_Mystery_V2,
};
/** Gifts for a rebirth stand in a window of their own. */
const REBIRTH = 66;
/** Activities that sell goods of several shops. */
const GOODS = 1091;

/** The shops whose goods an activity sells. */
function shopsOf(row: ActivityRow): number[] {
  if (shopPages.includes(row.showType)) return [toNumber(row.param)];
  const mystery = mysteryShops[row.showType];
  if (mystery) return [toNumber(row.remarks) || mystery];
  const shops = present(goodsOf(row).map((id) => cm.store[id]?.sellId));
  if (goodsPages.includes(row.showType)) return shops.slice(0, 1);
  return row.activityType === GOODS ? shops : [];
}

/** What is asked at login for running activities, by the type of the activity, of its page, or by its id. */
const askForOnline = (id: number): void => ActivityModel.ins().send243(id);
const askForHunt = (id: number): void => {
  ActivityModel.ins().send211(id);
  HuntModel.ins().send33(id);
};
const askByType: Record<number, (id: number) => void> = {
  221: (id) => ActivityModel.ins().send236(id),
  19992: askForHunt,
  36001: (id) => ActivityModel.ins().send269(id),
  10003: askForOnline,
  10006: askForOnline,
  30004: askForOnline,
  40601: (id) => ActivityModel.ins().send283(id),
  492001: () => ActivityModel.ins().send350(),
  70401: (id) => ActivityModel.ins().send354(id),
  224: (id) => ActivityModel.ins().send340(id),
};
const askByPage: Record<number, (id: number) => void> = {
  13: (id) => HuntModel.ins().send33(id),
  19994: askForHunt,
  103704: askForHunt,
};
const askById: Record<number, (id: number) => void> = {
  410001: (id) => ActivityModel.ins().send269(id),
  491002: (id) => ActivityModel.ins().send344(id),
  461001: (id) => ActivityModel.ins().send347(id),
};

/** What the hubs of activities ask for, and what their pages remember while the player stays logged in. */
export class HubsData extends EventData {
  readonly daluActivityids = [600001, 610001, 620001, 630001] as const;

  // The hubs: how often buttons were opened, and the activity whose draw holds the tabs.
  grouptimes: Record<number, number> = {};
  curRadioSelectedValue = 0;

  // What pages remember while the player stays logged in: questions that he has switched off, and choices.
  recycleShowAlert = true;
  isShowAdvanceBtn = false;
  meiRiTeHuiDrawSkip = false;
  isCheckBox = false;
  XunLongZhuanPanTick = false;
  /** When a wheel last stopped at once, by the clock of the game. */
  wheelSkippedAt = -Infinity;
  redPackSquareTips = false;
  selectGroup = 1;
  tianXuanActCfg?: ActivityRow;
  /** The way that the player has taken last. */
  deliverId = 0;

  override sendLoginReq(): void {
    const activities = ActivityModel.ins();
    activities.send217();
    activities.send334(491001);
    activities.send221(19858);
    activities.send243(200018);
    activities.send243(200019);
    activities.send287(280019);
    activities.send299();
    activities.send302();
    activities.send279();
    activities.send307(430001);
    activities.send314(470001);
    activities.send319(470002);
    activities.send328();
    activities.send331();
    activities.send337(401003);
    ZhuanshengModel.ins().send6(410001);
    for (const { id, activityType, showType } of this.running()) {
      askByType[activityType]?.(id);
      askByPage[showType]?.(id);
      askById[id]?.(id);
    }
    const draw = [...rowsBy(cm.choujiangcost, 'activityid').keys()].find((id) => isRunning(id));
    if (draw) activities.send309(draw);
  }

  private running(): ActivityRow[] {
    return Object.values(cm.activitys).filter((row) => isRunning(row));
  }

  /** Asks for what running activities sell and for their goals: when the main screen shows, and every new day. */
  checkReqActivityData(): void {
    withAll(({ eventBosses }) => eventBosses.awaitHolidayBoss());
    const running = this.running();
    for (const shop of new Set([EVENT_STORE, ...running.flatMap(shopsOf)])) StoreModel.ins().send2(shop);
    if (running.some(({ id }) => id === DAILY_PURCHASE)) gd.zhuansheng.sendLoginReq();
    // Free gifts light their dots once the server has told how many are left.
    for (const { id, group } of running)
      if (group === REBIRTH || gd.gifts.givesAway(id)) gd.gifts.reqTongYongGiftInfo(id);
    for (const group of new Set(running.map((row) => row.group))) if (group) ActivityModel.ins().send3(group);
    MonstercardModel.ins().send1();
  }

  anotherDayAcitivityDeal(): void {
    this.isFirstOpenLim = {};
    gd.openings.mergeRedEquipShow = 0;
    ActivityModel.ins().send328();
    this.checkReqActivityData();
  }

  getShenBingActivityids = (): number[] => withCompanions(700001);
  getZhuYaoActivityids = (activityId: number): number[] => withCompanions(activityId);
  isThreeInOneActivityId = (activityId: number): boolean => [700001, 702001, 703001].includes(activityId);

  override dispose(): void {
    super.dispose();
    ActivityRemindManager?.instance.setCloseStatue();
  }
  /** The pages of offers that were opened today. */
  isFirstOpenLim: Record<number, boolean | undefined> = {};

  /** The player looks at an activity. The marks of some pages only ask for that, each day anew. */
  markOpened(activityId: number): void {
    if (this.isFirstOpenLim[activityId]) return;
    this.isFirstOpenLim[activityId] = true;
    gd.angler.sendNotif(Notif.RED_DOTS);
  }
}
