import { ItemColumn } from '#config/rows/item';
import { cloneItem } from '#logic/equipment';
import type { BagEquipGridData } from '#logic/grid/GridData';
import { sendSetting } from '#logic/settings';
import { itemCount } from '#logic/text/items';
import { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { mayRecycle } from './RecyclePick';
import { type Kind, RecycleKind, recycleRow, RecycleTicks } from './RecycleTicks';

const AUTO_SMELTING = 2006;
/** Free cells at which the client makes room by itself. */
const FEW_CELLS = 5;

/** Recycling and smelting that go by themselves when the bag is nearly full. */
export class BagRecycle extends RecycleTicks {
  autoRonglianBoo = false;
  lidss: Long[] = [];
  ronglianlidArr: Long[] = [];

  /** What automatic recycling takes. */
  autoRecycle(): Long[] {
    this.lidss = Object.values(this.bagDic)
      .filter((item) => this.recyclePick.has(item) && mayRecycle(item))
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
    } else sendSetting(AUTO_SMELTING, { state: false });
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
