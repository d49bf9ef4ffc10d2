/*
 * Lists what the current dig activity can bring, in two groups with a chance above nothing but
 * their own rows. Rows whose conditions fail are left out, and the rest are sorted by `showId`
 * before they are split.
 */
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import { BoxUtil } from '#logic/items/BoxUtil';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** What the digs of the map can bring: rare and common prizes, with the chance of each group. */
export class H5HuangLingMiJingAlert extends skinned(PopUpBase, 'TreasurePoolSkin') {
  protected override subjects = () => [gd.digMap];

  protected override myCreated(): void {
    for (const list of [this.list_reward, this.list_reward1]) list.itemRenderer = BagEquipRender;
  }

  protected override draw(): void {
    // `filter` makes a new array, so the sorting in place below leaves the config table as it is.
    const pool = inOrder(cm.treasuryReward[gd.digMap.xunbaoWaAct?.id ?? 0])
      .filter(({ conditions }) => !conditions || checkCondition(conditions))
      .sort((a, b) => a.showId - b.showId);
    const groups = [
      { group: 1, list: this.list_reward, chance: this.txt_chance },
      { group: 2, list: this.list_reward1, chance: this.txt_chance1 },
    ];
    for (const { group, list, chance } of groups) {
      const rows = pool.filter(({ showGroup }) => showGroup === group);
      // One chance stands for the whole group: that of the last row with one other than 0, or `0%`
      // when there is none.
      chance.text = `${rows.findLast((row) => row.chance)?.chance ?? 0}%`;
      list.show(
        rows.map(({ itemId }) => {
          // The cell shows the first item found for the text, but takes its count from the text
          // itself, or 1 if that can't be read.
          const [first] = BoxUtil.getItemOrBox(itemId);
          return GridFactory.createItemGridVo(first?.itemId ?? 0, null, itemCount(itemId)?.count ?? 1);
        }),
      );
    }
  }
}
