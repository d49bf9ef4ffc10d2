import { ItemColumn } from '#config/rows/item';
import { CallBack3 } from '#logic/CallBack';
import { conditionShenEquip, getEquipCopy, type ItemLike } from '#logic/gear/equipment';
import { checkSubType } from '#logic/gear/power';
import { openPay } from '#logic/host/pay';
import { gradeOf, kindOf, wornGrade } from '#logic/items';
import type { ItemRow } from '#logic/items/GridData';
import { quickGetItem } from '#logic/items/quickGet';
import { Lang } from '#logic/Lang';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { fields, toNumber } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import type { CountModel } from '#net/models/CountModel';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { Vars } from '#platform/Vars';
import { AlertDialog, cm, gd, ncm, TipsManager, uim } from '#registry';
import { DataBase } from '../DataBase';
import { ItemKind } from './BagData';
import { runUseKind } from './useKinds';
import { useAsked } from './usePrompts';

const SHOP_WINDOW = 520;
const COUNT_WINDOW = 683;
/** Put on in a window of their own, to which their link leads. */
export const WORN_ELSEWHERE = 350;
/** Alerts that offer a currency. */
const COIN_ALERTS: Record<number, number> = { 2: 80, 6: 80, 43: 198 };

/** Why a piece can't be worn: level, rebirth or sex. With both levels set, one of them is enough. */
function wearRefusal(row: ItemRow): string | undefined {
  const { level, sex } = gd.player;
  const belowLevel = !!row[ItemColumn.level] && level < row[ItemColumn.level];
  const belowRebirth = !!row[ItemColumn.rebirth] && gd.zhuansheng.lv < row[ItemColumn.rebirth];
  const needsBoth = !!row[ItemColumn.level] && !!row[ItemColumn.rebirth];
  if (needsBoth ? belowLevel && belowRebirth : belowLevel) return '角色等级不足';
  if (!needsBoth && belowRebirth) return '转生等级不足';
  return row[ItemColumn.sex] && row[ItemColumn.sex] !== sex ? '角色性别不符' : undefined;
}

/** Uses things: what each kind asks first, and what rests for a while. */
export class UsingData extends DataBase {
  /** When a shortcut's item may be used again, in engine milliseconds. */
  itemCDs: Record<number, number> = {};
  /** Uses left today, by item. */
  itemSurplusNum: Record<number, number> = {};
  /** How many of an item go with uses that the server has not answered. */
  readonly itemsInUse = new Map<number, number>();
  /** The piece last chosen for wearing or discarding. */
  nowcck: Long | null = null;
  /** The last item used of the kinds that the main screen follows up. */
  bagUseItem = 0;
  /** The wheel box tells what it takes before it opens. */
  luckWheelUseTip2 = true;

  /** What a tap on "use" does with a bag cell. */
  useItem(cell: ItemLike & { count?: number }): void {
    const row = cm.item[cell.itemId];
    if (row)
      runUseKind(this, row, { itemId: cell.itemId, count: cell.count ?? 1, lid: cell.lid ?? Long.Zero });
  }

  /** Wears a piece of gear, and uses anything else. */
  wearOrUse(cell: ItemLike & { count?: number }): void {
    if (kindOf(cell.itemId) !== ItemKind.EQUIPMENT) this.useItem(cell);
    else if (cell.lid) this.wearEquip(cm.item[cell.itemId], cell.lid);
  }

  /** Uses items, after whatever their kind has to ask. `fromWindow`: the random box's own window asks. */
  sendReqUseItem(
    count: number,
    itemId: number,
    clientParam = 0,
    lid: Long = Long.Zero,
    fromWindow = false,
  ): void {
    const row = cm.item[itemId];
    if (row) useAsked(this, row, { count, itemId, clientParam, lid, fromWindow });
  }

  /** Follows an item's link; a link to the character window tells its open page instead. */
  followLink(row: ItemRow): void {
    const link = row[ItemColumn.link];
    if (!link) return;
    const parts = fields(link);
    if (toNumber(parts[1]) === 501) gd.player.sendNotif(417, toNumber(parts[3]));
    else follow(link);
  }

  wearEquip(row: ItemRow | undefined, lid: Long): void {
    if (!row) return;
    if (row[ItemColumn.useKind] === WORN_ELSEWHERE) return this.followLink(row);
    const refusal = conditionShenEquip(row[ItemColumn.slot]) ?? wearRefusal(row);
    if (refusal) return ncm.err(refusal);
    gd.player.wearEquip(1, gd.player.uid, checkSubType(row[ItemColumn.slot]), lid);
    this.followLink(row);
  }

  updatecck(lid: Long): void {
    this.nowcck = lid;
  }

  /** Whether there is something to tell about where an item comes from. */
  hasSource(itemId: number): boolean {
    return !!COIN_ALERTS[itemId] || !!cm.item[itemId]?.[ItemColumn.wayGet];
  }

  /**
   * Tells the player that he lacks an item, and where to get it; of a currency also how much he needs, where that is known,
   * and has: `withBound` counts bound money, too.
   */
  showLack(itemId: number, needed = 0, withBound = true): void {
    if (Vars.banshu) return ncm.err('暂未开放');
    const alert = COIN_ALERTS[itemId];
    const answered = new CallBack3((answer) => this.startCallBack(answer));
    const amounts = `${needed > 0 ? `需要${needed}，` : ''}现有${gd.bag.getCount(itemId, withBound)}`;
    if (alert) AlertDialog.showAlertById(alert, answered, amounts);
    else if (cm.item[itemId]?.[ItemColumn.wayGet]) quickGetItem(itemId);
    else ncm.err('道具不足');
    this.sendNotif(237);
  }

  private startCallBack(answer: number): void {
    if (answer !== AlertDialog.AGREE) return;
    uim.hide(SHOP_WINDOW);
    openPay();
  }

  /** Offers an item in the running trade. */
  sendReqTradeItem(lid: Long | null, itemId: number, count: number): void {
    if (!lid) return;
    if (gd.insure.insureEquip[lid.toString()]) return ncm.err(Lang.getId(2607));
    BagModel.ins().send29(lid, itemId, count);
  }

  sendReqGiveUpItem(itemId: number, lid: Long, count: number): void {
    if (gd.insure.insureEquip[lid.toString()]) return ncm.err('此装备处于在保状态,弃保后才可丢弃!');
    if (count > 1) {
      uim.show(COUNT_WINDOW, { data: 3, args: [[itemId, lid, -1, count]] });
      return;
    }
    this.nowcck = lid;
    MapModel.ins().send46(lid, count);
  }

  /** Opens the tooltip of a record. */
  clickHandler(record: ItemLike, x: number, y: number): void {
    const kind = kindOf(record.itemId) === ItemKind.EQUIPMENT ? 4 : 1;
    TipsManager.Instance.showTips(kind, getEquipCopy(record, x, y), 1, x, y);
  }

  /** The server tells how often items can still be used today. */
  setItemUseNum(counts: Reply<typeof CountModel, 4>): void {
    for (const { itemId, count } of present(counts)) this.itemSurplusNum[itemId] = count;
  }

  /** A window has counted for itself: a smaller number that is known stays. */
  updateItemUseNum(itemId: number, left: number): void {
    const known = this.itemSurplusNum[itemId];
    if (!known || known >= left) this.itemSurplusNum[itemId] = left;
  }

  /** Whether a rune in the bag is wearable and better than the one worn in its slot. */
  checkRuneHintBySubType(slot: number): boolean {
    return gd.bag.getSubtype(slot).some(({ itemId }) => {
      const row = cm.item[itemId];
      return !!row && !wearRefusal(row) && gradeOf(itemId) > (wornGrade(slot) ?? Number.NEGATIVE_INFINITY);
    });
  }

  checkRuneHint(): boolean {
    for (let slot = 171; slot <= 179; slot++) if (this.checkRuneHintBySubType(slot)) return true;
    return false;
  }
}
