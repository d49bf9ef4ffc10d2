import { isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import { RoleModel } from '#net/models/RoleModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { cm, gd } from '#registry';
import { canStep } from '../shapes/steps';
import { DataBase } from '../DataBase';

type Row = (typeof cm.zhuanshengtype)[number];

/** The group of activities that give rebirth gifts. */
const GIFT_GROUP = 66;
const STORE_DISCOUNT = 401003;
const WELFARE_BOSS = 21165;
/** All nodes of a level's body tempering are lit. */
const ALL_NODES = 10;

/** The rebirth line: its level, the body-tempering nodes and the challenge maps. */
export class ZhuanShengData extends DataBase {
  cfgId = 0;
  info?: Reply<typeof ZhuanshengModel, 2>;
  /** The activity that the rebirth gift page shows. */
  activityId = 0;
  /** Levels reached by list, 1 to 4: some conditions ask for them. */
  zhuanshengData: Record<number, readonly number[] | undefined> = {};

  override sendLoginReq(): void {
    ZhuanshengModel.ins().send1();
    ActivityModel.ins().send3(GIFT_GROUP);
    XuanshangModel.ins().send3(WELFARE_BOSS);
    RoleModel.ins().send64();
    gd.gifts.checkReqDailyPurchase();
    RoleModel.ins().send75();
    ZhuanshengModel.ins().send6(STORE_DISCOUNT);
  }

  updateZhuanShengInfo(info: Reply<typeof ZhuanshengModel, 2>): void {
    this.info = info;
    if (this.cfgId !== info.zhuanSheng) this.updateInfo(info.zhuanSheng);
    this.sendNotif(608);
  }

  updateInfo(cfgId: number): void {
    this.cfgId = cfgId;
    this.sendNotif(607);
  }

  updateEveryInfo(lists: readonly { key: number; valueList: readonly number[] }[]): void {
    for (const { key, valueList } of lists) this.zhuanshengData[key] = valueList;
  }

  /** The rebirth level. */
  get lv(): number {
    return cm.zhuanshengtype[this.cfgId]?.level ?? 0;
  }

  /** The row of body tempering reached at a rebirth level. */
  getGroupCfgId(level: number): number | undefined {
    if (!this.info) return 1;
    const reached = present(this.info.zhuanShengPoint).find(({ key }) => key === level);
    return reached?.value ?? inOrder(cm.zhuanshengnew[this.lv]).find(({ serial }) => serial === 0)?.id;
  }

  /** The level whose challenge a map is. */
  getCfgByMapId(mapId: number): Row | null {
    return inOrder(cm.zhuanshengtype).find(({ challenges }) => challenges === mapId) ?? null;
  }

  /** The same for the panel of the challenge, which always shows a level. */
  getConfigByMapID(mapId: number): Row | undefined {
    return (mapId && this.getCfgByMapId(mapId)) || cm.zhuanshengtype[0];
  }

  /** The next level that has a challenge. */
  getNextCfg(): Row | null {
    const { lv } = this;
    return inOrder(cm.zhuanshengtype).find(({ level, challenges }) => level > lv && challenges) ?? null;
  }

  /** Another node of body tempering can be lit, or all are and the next life can begin. */
  checkCuiTiHint(): boolean {
    const row = cm.zhuanshengnew[this.lv]?.[this.getGroupCfgId(this.lv) ?? 0];
    if (!row || row.serial >= ALL_NODES) return !!row && this.canBeReborn();
    return canStep(row.costitem, row.conditions);
  }

  /** There is a next life, and the hero meets its conditions. */
  canBeReborn(): boolean {
    const life = cm.zhuanshengtype[this.cfgId];
    return !!life?.nextId && checkCondition(life.conditions);
  }

  /** A challenge waits for the player. */
  checkShenLongHint(): boolean {
    if (!this.info) return false;
    const [mapId] = this.info.mapId;
    const challenge = mapId === undefined ? this.getNextCfg() : this.getCfgByMapId(mapId);
    return !!challenge && this.lv >= challenge.level;
  }

  /** Some gift of a rebirth activity has purchases left. */
  checkHaoLiAllGet(activityId: number): boolean {
    if (giftActivities().length === 0) return false;
    const bought = gd.gifts.getTongYongGiftInfoMapByActivityId(activityId);
    return giftsOf(activityId).some(
      (gift) => gift && bought[gift.id] && gd.gifts.getGiftCountData(gift)[0] > 0,
    );
  }

  /** The last rebirth activity with purchases left; 0 for none. */
  getMaxHaoLiId(): number {
    return Math.max(0, ...giftActivities().filter((id) => this.checkHaoLiAllGet(id)));
  }

  checkHaoLiHint(): boolean {
    return this.checkHaoLiHintByActivity(giftActivities());
  }

  checkHaoLiHintByActivity(activityIds: readonly number[]): boolean {
    return giftActivities().length > 0 && activityIds.some((id) => gd.gifts.hasFreeGift(giftsOf(id), id));
  }

  /** The page of rebirth purchases was not looked at today; setting 8 keeps the day. */
  isShopUnseen(activityId: number): boolean {
    return isRunning(activityId) && gd.kept.getClientSet(8) !== gd.serv.openDay;
  }
}

const giftActivities = () => Object.keys(gd.activity.activitygroups[GIFT_GROUP] ?? {}).map(Number);

/** The gifts that a rebirth activity names. */
const giftsOf = (activityId: number) => numbers(cm.activitys[activityId]?.param).map((id) => cm.tongyong[id]);
