/*
 * Shows two lists of prizes: those earned by a number of flights, and those lying in the realm.
 * draw() joins the config tables with the shared ice treasure record and turns the rows of both
 * into the same Prize shape, so one renderer serves both lists. Without a record it counts no
 * flights and marks nothing in the second list as found.
 */
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import type { ItemGridData } from '#logic/items/GridData';
import { present } from '#logic/lists';
import { itemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';

const BAG = 541;

interface Prize {
  cell: ItemGridData;
  /** Flights that earn it. */
  times?: number;
  /**
   * For a goal it means that enough flights were made, for a treasure of the realm that isFound()
   * holds.
   */
  isWon: boolean;
}

const cellOf = (reward: Joined): ItemGridData => {
  // A reward that yields no item becomes item 0 with count 0, so that taking it apart does not
  // throw.
  const { itemId = 0, count = 0 } = itemCount(reward) ?? {};
  return GridFactory.createItemGridVo(itemId, Long.Zero, count);
};

/** What the flights through the realm of hidden treasures earn, and what can be found there. */
export class IceRewardCtrl extends skinned(PopUpBase, 'IceRewardCtrlSkin') {
  protected override subjects = () => [gd.iceTreasure];

  protected override myCreated(): void {
    this.list_render1.itemRenderer = this.list_render2.itemRenderer = IceRewardRender;
    this.addAutoEventListener(() => uim.showOrHide(BAG), this.btn_bag);
  }

  protected override draw(): void {
    const flown = gd.iceTreasure.changanmijingInfo?.count ?? 0;
    this.txt_count.text = `今日已飞${flown}次`;
    this.list_render1.show(
      Object.values(cm.binggongbaozangGoal)
        .filter(({ condition }) => checkCondition(condition))
        .map(({ reward, num }): Prize => ({ cell: cellOf(reward), times: num, isWon: flown >= num })),
    );
    const pool = present(gd.iceTreasure.changanmijingItemInfo?.beanList ?? []);
    // Found means that count has dropped below cfgCount: 2 of 3 is found, 3 of 3 is not, and a
    // cfgCount of 0 can't be.
    const isFound = (id: number): boolean =>
      pool.some(({ cfgId, cfgCount, count }) => cfgId === id && cfgCount > 0 && count < cfgCount);
    this.list_render2.show(
      Object.values(cm.binggongbaozang)
        .filter(({ isShow }) => isShow === 1)
        .map(({ id, reward }): Prize => ({ cell: cellOf(reward), isWon: isFound(id) })),
    );
  }
}

class IceRewardRender extends skinned(ItemRendererBase<Prize>, 'IceRewardSkin') {
  protected override toInitDataBase({ cell, times, isWon }: Prize): void {
    this.item.data = cell;
    // Treasures of the realm carry no times, so their caption is cleared.
    this.txt_times.text = times ? `${times}次` : '';
    this.img_won.visible = isWon;
  }
}
