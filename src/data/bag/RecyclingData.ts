import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { cloneItem } from '#logic/gear/equipment';
import type { BagEquipGridData } from '#logic/items/GridData';
import { present } from '#logic/lists';
import { sendSetting } from '#logic/settings';
import { GoalAim, TaskState } from '#logic/states';
import { itemCounts, sumCounts } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { nextGoal } from '../tasks/taskTravel';
import {
  cheapestFirst,
  goingByThemselves,
  isDear,
  isOutgrown,
  isTreasure,
  keptOf,
  mayRecycle,
  RecyclePick,
} from './RecyclePick';

/** What an item can be recycled for. */
export const RecycleKind = { RECYCLE: 1, SMELT: 2, RELIC: 3, SOUL: 4 } as const;
export type Kind = (typeof RecycleKind)[keyof typeof RecycleKind];
/** Item ids by the category that the settings group by. */
type ByCategory = Record<number, Record<number, boolean>>;

/** Items that are ticked together in the recycle windows. */
export interface RecycleCategory {
  id: number;
  /** The first of them. */
  itemId: number;
  name: string;
  /** Some of them are ticked. */
  ticked: boolean;
}

/** In place of an item id: what holds for automatic recycling itself. */
export const AUTOMATIC = -1;

export const recycleRow = (itemId: number, kind: Kind) => cm.huishou[itemId]?.[kind];

const AUTO_SMELTING = 2006;
/** In place of an item id: all items of a category. */
const WHOLE_CATEGORY = 0;
/** Free cells at which the client makes room by itself. */
const FEW_CELLS = 5;
/** A server that hasn't answered by then won't. */
const ANSWER_TIME = 5000;
/** The tab of recycling with the gear that monsters leave. */
const COMMON_GEAR = 0;

/** The story waits for the player to recycle some gear. */
function isStorysWish(): boolean {
  const { currentMainTask: story } = gd.task;
  return story?.state === TaskState.Accepted && cm.goals[nextGoal(story) ?? 0]?.aim === GoalAim.RECYCLE;
}

/** What may be recycled and smelted: what the player has ticked, and what goes by itself. */
export class RecyclingData extends DataBase {
  /** The switches by item and kind; under -1 the general ones by category. */
  recycleLog: Record<number, Record<number, boolean>> = {};
  recycleCfg: ByCategory = {};
  reTraderCfg: ByCategory = {};
  shengQiCuiLianCfg: ByCategory = {};
  readonly recyclePick = new RecyclePick(() => Object.values(gd.bag.bagDic), 'bag');
  /** What is picked in the open recycle windows of bag and treasure hunt, by unique id. */
  recycleLids: Record<string, Long> = {};
  xunbaoRecycleLids: Record<string, Long> = {};
  autoRecycleBoo = false;
  /** The player chooses what goes: meanwhile nothing goes by itself. */
  isPicking = false;
  /** Whether pieces with excellent attributes, of the own career and with gems go too. */
  jiPinRecycleBoo = true;
  benZhiYeRecycleBoo = true;
  fuHunRecycleBoo = false;

  buildRecycleConfig(): void {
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
      if (id === AUTOMATIC) {
        this.recycleLog[id] = { [type]: state };
        continue;
      }
      const row = Object.values(cm.huishou[id] ?? {}).find(({ type1 }) => type1 === type);
      if (row) (this.recycleLog[id] ??= {})[row.type] = state;
    }
    this.autoRecycleBoo = autoRecycle;
    this.sendNotif(Notif.RECYCLE_RULES);
    gd.shengqi.initCanCuiLianItemList();
    gd.jianghunData.initCanCuiLingItemList();
    gd.shengqi.sendNotif(663);
    gd.jianghunData.sendNotif(664);
  }

  protected isMarked(itemId: number, kind: Kind): boolean {
    return !!this.recycleLog[itemId]?.[kind] && checkCondition(recycleRow(itemId, kind)?.condition);
  }

  isTicked(itemId: number, kind: Kind = RecycleKind.RECYCLE): boolean {
    return this.isMarked(itemId, kind);
  }

  canRecycle(itemId: number): boolean {
    return !!recycleRow(itemId, RecycleKind.RECYCLE);
  }

  /** The items of a category that the player can tick now. */
  recycleItems(category: number, kind: Kind = RecycleKind.RECYCLE): number[] {
    return Object.entries(cm.huishou).flatMap(([itemId, { [kind]: row }]) =>
      row?.type1 === category && checkCondition(row.condition) ? Number(itemId) : [],
    );
  }

  /** The categories of a kind; those of recycling stand on tabs. */
  recycleCategories(tab: number, kind: Kind = RecycleKind.RECYCLE): RecycleCategory[] {
    const categories = new Map<number, RecycleCategory>();
    for (const [itemId, rows] of Object.entries(cm.huishou)) {
      const row = rows[kind];
      if (row?.TabType !== tab || categories.has(row.type1) || !checkCondition(row.condition)) continue;
      const { type1: id, typename: name } = row;
      const ticked = this.recycleItems(id, kind).some((other) => this.isTicked(other, kind));
      categories.set(id, { id, itemId: Number(itemId), name, ticked });
    }
    return [...categories.values()].sort((a, b) => a.id - b.id);
  }

  /** The pick shows in the bag while the recycle window is open. */
  showRecyclePick(): void {
    this.isPicking = true;
    this.recycleLids = this.recyclePick.lids();
    this.sendNotif(Notif.RECYCLE_PICK);
  }

  /** Everything picked has been sent, or the window has closed. */
  endRecyclePick(): void {
    this.isPicking = false;
    this.recyclePick.end();
    this.recycleLids = {};
    this.sendNotif(Notif.RECYCLE_PICK);
  }
  autoRonglianBoo = false;
  lidss: Long[] = [];
  ronglianlidArr: Long[] = [];

  tickCategory(category: number, on: boolean, kind: Kind = RecycleKind.RECYCLE): void {
    BagModel.ins().send36(WHOLE_CATEGORY, category, on);
    this.tick(this.recycleItems(category, kind), kind, on);
  }

  tickItem(itemId: number, on: boolean, kind: Kind = RecycleKind.RECYCLE): void {
    BagModel.ins().send36(itemId, recycleRow(itemId, kind)?.type1 ?? 0, on);
    this.tick([itemId], kind, on);
  }

  private tick(itemIds: readonly number[], kind: Kind, on: boolean): void {
    for (const itemId of itemIds) (this.recycleLog[itemId] ??= {})[kind] = on;
    this.sendNotif(Notif.RECYCLE_TICKS, itemIds);
  }

  /** A gift brings automatic recycling. */
  beginAutoRecycle(): void {
    if (!this.autoRecycleBoo) this.switchAutoRecycle();
  }

  switchAutoRecycle(): void {
    this.autoRecycleBoo = !this.autoRecycleBoo;
    BagModel.ins().send36(AUTOMATIC, 0, this.autoRecycleBoo);
    this.sendNotif(Notif.RECYCLE_RULES);
  }

  /** What automatic recycling takes: never what the player only put into the pick by hand. */
  autoRecycle(): Long[] {
    const held = Object.values(gd.bag.bagDic);
    const ticked = held.filter(
      (item) => this.isTicked(item.itemId) && !this.recyclePick.isKept(item) && !isTreasure(item, held),
    );
    // What others would pay charms for goes last, and no more of it than there has to be room.
    const [dear = [], plain = []] = [true, false].map((is) => ticked.filter((item) => isDear(item) === is));
    const going = goingByThemselves(plain, held);
    const last = going.length > 0 ? [] : cheapestFirst(goingByThemselves(dear, held)).slice(0, FEW_CELLS);
    this.lidss = [...going, ...last].map(({ lid }) => lid);
    return this.lidss;
  }

  /**
   * Who has hardly any room, or should recycle something for the story, and has nothing picked finds the common gear picked
   * that he has outgrown. Says whether there is some.
   */
  suggestRecycling(): boolean {
    const hasRoom = gd.bag.emptyItemGridCount > FEW_CELLS;
    if ((hasRoom && !isStorysWish()) || this.recyclePick.picked().length > 0) return false;
    for (const piece of gd.bag.equipList) {
      const isCommon = recycleRow(piece.itemId, RecycleKind.RECYCLE)?.TabType === COMMON_GEAR;
      if (isCommon && mayRecycle(piece, gd.bag.equipList) && isOutgrown(piece))
        this.recyclePick.suggest(piece);
    }
    return this.recyclePick.picked().length > 0;
  }

  /**
   * What automatic smelting takes; it switches itself off when their cost can't be paid. Splendid gear is what the furnace is
   * for: its boxes name it.
   */
  autoRonglian(): Long[] {
    this.ronglianlidArr = [];
    const ticked = gd.bag.equipList.filter((piece) => this.isMarked(piece.itemId, RecycleKind.SMELT));
    const marked = goingByThemselves(ticked, gd.bag.equipList);
    const costs = sumCounts(
      marked.flatMap(({ itemId }) => itemCounts(cm.item[itemId]?.[ItemColumn.smeltingCost])),
    );
    if (costs.size === 0) return this.ronglianlidArr;
    const isHeld = [...costs].every(([itemId, count]) => gd.bag.getCount(itemId, true) >= count);
    if (isHeld) this.ronglianlidArr = marked.map(({ lid }) => lid);
    else {
      sendSetting(AUTO_SMELTING, { state: false });
      ncm.err('熔炼费用不足，自动熔炼已关闭');
    }
    return this.ronglianlidArr;
  }

  /** Sends off what may go, when few cells are free: first to smelting, and only without that to recycling. */
  makeRoom(): void {
    if (gd.bag.emptyItemGridCount > FEW_CELLS) return;
    let smelted: Long[] = [];
    if (this.autoRonglianBoo) {
      smelted = this.autoRonglian();
      BagModel.ins().send63(smelted);
    }
    if (!this.autoRecycleBoo || smelted.length > 0 || !gd.player.checkCanAutoRecycling()) return;
    const recycled = this.autoRecycle();
    if (recycled.length === 0) return;
    gd.bagNews.makesRoomUntil = clock.now + ANSWER_TIME;
    BagModel.ins().send7(recycled);
  }

  /** Whether one of those that he holds can go. Red dots ask for nothing that he will miss. */
  canSpare(itemId: number, held = gd.bag.getCount(itemId, true)): boolean {
    return held > keptOf(itemId);
  }

  private refinable(kind: Kind): BagEquipGridData[] {
    return gd.bag.equipList
      .filter(({ itemId, lid }) => recycleRow(itemId, kind)?.type === kind && !gd.insure.isInsured(lid))
      .map(cloneItem);
  }

  /** Copies of the pieces that relics, and general souls, can be refined with. */
  getShengQiCuiLianItemList(): BagEquipGridData[] {
    return this.refinable(RecycleKind.RELIC);
  }

  getJiangHunCuiLingItems(): BagEquipGridData[] {
    return this.refinable(RecycleKind.SOUL);
  }
}
