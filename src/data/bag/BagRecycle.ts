import { ItemColumn } from '#config/rows/item';
import { cloneItem } from '#logic/gear/equipment';
import type { BagEquipGridData } from '#logic/items/GridData';
import { sendSetting } from '#logic/settings';
import { GoalAim, TaskState } from '#logic/states';
import { itemCounts, sumCounts } from '#logic/text/items';
import { BagModel } from '#net/models/BagModel';
import { clock } from '#platform/services/Clock';
import type { Long } from '#platform/Long';
import { cm, gd, ncm } from '#registry';
import { Notif } from '../Notif';
import { nextGoal } from '../tasks/taskTravel';
import { goingByThemselves, isOutgrown, isSplendid, keptOf, mayRecycle } from './RecyclePick';
import { AUTOMATIC, type Kind, RecycleKind, recycleRow, RecycleTicks } from './RecycleTicks';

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

/** What the player ticks for recycling, and what goes by itself when the bag is nearly full. */
export class BagRecycle extends RecycleTicks {
  autoRonglianBoo = false;
  lidss: Long[] = [];
  ronglianlidArr: Long[] = [];
  /** The client has recycled by itself: an answer that comes by then is to that. */
  protected makesRoomUntil = 0;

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

  switchAutoRecycle(): void {
    this.autoRecycleBoo = !this.autoRecycleBoo;
    BagModel.ins().send36(AUTOMATIC, 0, this.autoRecycleBoo);
    this.sendNotif(Notif.RECYCLE_RULES);
  }

  /** What automatic recycling takes: never what the player only put into the pick by hand. */
  autoRecycle(): Long[] {
    const held = Object.values(this.bagDic);
    const ticked = held.filter(
      (item) => this.isTicked(item.itemId) && this.recyclePick.has(item) && !isSplendid(item.itemId),
    );
    this.lidss = goingByThemselves(ticked, held).map(({ lid }) => lid);
    return this.lidss;
  }

  /**
   * Who has hardly any room, or should recycle something for the story, and has nothing picked finds the common gear picked
   * that he has outgrown. Says whether there is some.
   */
  suggestRecycling(): boolean {
    const hasRoom = this.emptyItemGridCount > FEW_CELLS;
    if ((hasRoom && !isStorysWish()) || this.recyclePick.picked().length > 0) return false;
    for (const piece of this.equipList) {
      const isCommon = recycleRow(piece.itemId, RecycleKind.RECYCLE)?.TabType === COMMON_GEAR;
      if (isCommon && mayRecycle(piece, this.equipList) && isOutgrown(piece)) this.recyclePick.suggest(piece);
    }
    return this.recyclePick.picked().length > 0;
  }

  /**
   * What automatic smelting takes; it switches itself off when their cost can't be paid. Splendid gear is what the furnace is
   * for: its boxes name it.
   */
  autoRonglian(): Long[] {
    this.ronglianlidArr = [];
    const ticked = this.equipList.filter((piece) => this.isMarked(piece.itemId, RecycleKind.SMELT));
    const marked = goingByThemselves(ticked, this.equipList);
    const costs = sumCounts(
      marked.flatMap(({ itemId }) => itemCounts(cm.item[itemId]?.[ItemColumn.smeltingCost])),
    );
    if (costs.size === 0) return this.ronglianlidArr;
    const isHeld = [...costs].every(([itemId, count]) => this.getCount(itemId, true) >= count);
    if (isHeld) this.ronglianlidArr = marked.map(({ lid }) => lid);
    else {
      sendSetting(AUTO_SMELTING, { state: false });
      ncm.err('熔炼费用不足，自动熔炼已关闭');
    }
    return this.ronglianlidArr;
  }

  /** Sends off what may go, when few cells are free: first to smelting, and only without that to recycling. */
  makeRoom(): void {
    if (this.emptyItemGridCount > FEW_CELLS) return;
    let smelted: Long[] = [];
    if (this.autoRonglianBoo) {
      smelted = this.autoRonglian();
      BagModel.ins().send63(smelted);
    }
    if (!this.autoRecycleBoo || smelted.length > 0 || !gd.player.checkCanAutoRecycling()) return;
    const recycled = this.autoRecycle();
    if (recycled.length === 0) return;
    this.makesRoomUntil = clock.now + ANSWER_TIME;
    BagModel.ins().send7(recycled);
  }

  /** Whether one of those that he holds can go. Red dots ask for nothing that he will miss. */
  canSpare(itemId: number, held = this.getCount(itemId, true)): boolean {
    return held > keptOf(itemId);
  }

  private refinable(kind: Kind): BagEquipGridData[] {
    return this.equipList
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
