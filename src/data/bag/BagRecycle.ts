import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { cloneItem, isItemShowArrow } from '#logic/equipment';
import type { BagEquipGridData } from '#logic/grid/GridData';
import { present } from '#logic/lists';
import { checkNbvalue, checkSubType } from '#logic/power';
import { itemCount } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import { RoleModel } from '#net/models/RoleModel';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import type { BagItem } from './BagContents';
import { BagOffers } from './BagOffers';

/** What an item can be recycled for. */
export const RecycleKind = { RECYCLE: 1, SMELT: 2, RELIC: 3, SOUL: 4 } as const;
type Kind = (typeof RecycleKind)[keyof typeof RecycleKind];
/** Item ids by the category that the settings group by. */
type ByCategory = Record<number, Record<number, boolean>>;

const AUTO_SMELTING = 2006;
/** Free cells at which the client makes room by itself. */
const FEW_CELLS = 5;

const recycleRow = (itemId: number, kind: Kind) => cm.huishou[itemId]?.[kind];

/** Recycling and smelting: what the player wants gone, and what goes by itself when the bag is nearly full. */
export class BagRecycle extends BagOffers {
  /** The switches by item and kind; under -1 the general ones by category. */
  recycleLog: Record<number, Record<number, boolean>> = {};
  recycleCfg: ByCategory = {};
  reTraderCfg: ByCategory = {};
  shengQiCuiLianCfg: ByCategory = {};
  /** What is picked in the recycle windows of bag and treasure hunt, by unique id. */
  recycleLids: Record<string, unknown> = {};
  xunbaoRecycleLids: Record<string, unknown> = {};
  autoRecycleBoo = false;
  autoRonglianBoo = false;
  /** Whether pieces with excellent attributes, of the own career and with gems go too. */
  jiPinRecycleBoo = true;
  benZhiYeRecycleBoo = true;
  fuHunRecycleBoo = false;
  lidss: Long[] = [];
  ronglianlidArr: Long[] = [];

  protected buildRecycleConfig(): void {
    const configs: [Kind, ByCategory][] = [
      [RecycleKind.RECYCLE, this.recycleCfg],
      [RecycleKind.SMELT, this.reTraderCfg],
      [RecycleKind.RELIC, this.shengQiCuiLianCfg],
    ];
    for (const [itemId, rows] of Object.entries(cm.huishou)) {
      for (const [kind, config] of configs) {
        const row = rows[kind];
        if (row) (config[row.type1] ??= {})[Number(itemId)] = true;
      }
    }
  }

  updateRecycleLog({ recycleInfo, autoRecycle }: Reply<typeof BagModel, 37>): void {
    this.recycleLog = {};
    for (const { id, type, state } of present(recycleInfo)) {
      if (id === -1) {
        this.recycleLog[id] = { [type]: state };
        continue;
      }
      const row = Object.values(cm.huishou[id] ?? {}).find(({ type1 }) => type1 === type);
      if (row) (this.recycleLog[id] ??= {})[row.type] = state;
    }
    this.autoRecycleBoo = autoRecycle;
    this.sendNotif(403);
    gd.shengqi.initCanCuiLianItemList();
    gd.jianghunData.initCanCuiLingItemList();
    gd.shengqi.sendNotif(663);
    gd.jianghunData.sendNotif(664);
  }

  private isMarked(itemId: number, kind: Kind): boolean {
    return !!this.recycleLog[itemId]?.[kind] && checkCondition(recycleRow(itemId, kind)?.condition);
  }

  /** What the player keeps by his switches, as when he picks by hand. */
  private isSpared(item: BagItem): boolean {
    const isOwn = cm.item[item.itemId]?.[ItemColumn.career] === gd.player.career;
    const isExcellent = !!item.jiPinBean?.attributeType.length;
    const hasGem = !!(item.gemId || item.tiTanGemId || item.hunDunGemId);
    return (
      (isExcellent && !this.jiPinRecycleBoo) ||
      (isOwn && !this.benZhiYeRecycleBoo) ||
      (hasGem && !this.fuHunRecycleBoo)
    );
  }

  /** Own gear that is worth more than the worn piece of its slot. */
  private isNeeded({ itemId }: BagItem): boolean {
    const row = cm.item[itemId];
    if (!row?.[ItemColumn.slot] || row[ItemColumn.career] !== gd.player.career) return false;
    return row[ItemColumn.power] > checkNbvalue(checkSubType(row[ItemColumn.slot]));
  }

  /** What automatic recycling takes. */
  autoRecycle(): Long[] {
    this.lidss = Object.values(this.bagDic)
      .filter((item) => this.isMarked(item.itemId, RecycleKind.RECYCLE))
      .filter((item) => !this.isSpared(item) && !this.isNeeded(item) && !isItemShowArrow(item))
      .map(({ lid }) => lid);
    return this.lidss;
  }

  /** What automatic smelting takes; it switches itself off when its cost runs short. */
  autoRonglian(): Long[] {
    this.ronglianlidArr = [];
    const costs = this.equipList.flatMap(
      ({ itemId }) => itemCount(cm.item[itemId]?.[ItemColumn.smeltingCost]) ?? [],
    );
    const costItem = costs.at(-1)?.itemId;
    if (!costItem) return this.ronglianlidArr;
    const sum = costs.reduce((total, { count }) => total + count, 0);
    if (this.getCount(costItem) >= sum) {
      const marked = this.equipList.filter(({ itemId }) => this.isMarked(itemId, RecycleKind.SMELT));
      this.ronglianlidArr = marked.map(({ lid }) => lid);
    } else RoleModel.ins().send23(AUTO_SMELTING, false, null, -1, -1);
    return this.ronglianlidArr;
  }

  /** Sends off what may go, when few cells are free: first to smelting, and only without that to recycling. */
  protected makeRoom(): void {
    if (this.emptyItemGridCount > FEW_CELLS) return;
    let smelted: Long[] = [];
    if (this.autoRonglianBoo) {
      smelted = this.autoRonglian();
      BagModel.ins().send63(smelted);
    }
    if (!this.autoRecycleBoo || smelted.length > 0 || !gd.player.checkCanAutoRecycling()) return;
    const recycled = this.autoRecycle();
    if (recycled.length > 0) BagModel.ins().send7(recycled);
  }

  private refinable(kind: Kind): BagEquipGridData[] {
    return this.equipList.filter(({ itemId }) => recycleRow(itemId, kind)?.type === kind).map(cloneItem);
  }

  /** Copies of the pieces that relics, and general souls, can be refined with. */
  getShengQiCuiLianItemList(): BagEquipGridData[] {
    return this.refinable(RecycleKind.RELIC);
  }

  getJiangHunCuiLingItems(): BagEquipGridData[] {
    return this.refinable(RecycleKind.SOUL);
  }
}
