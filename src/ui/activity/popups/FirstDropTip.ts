/*
 * Fills the column prompt with an item's name, picture and first-find reward, and leads to a link
 * from the global table. The item's row, given at opening, is read again on each notice, so the
 * prompt can tell when its own reward is gone. Closing it sends the state of the box.
 */
import { ItemColumn } from '#config/rows/item';
import { Notif } from '#data/Notif';
import { isRewarded } from '#data/activity/findClaims';
import { Global } from '#logic/globals';
import type { ItemRow } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { checkLinkOpen2 } from '#logic/links';
import { itemCount } from '#logic/text/items';
import { lists } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import { ColumnTip } from './ColumnTip';

/** Tells that something on the ground brings a reward to who finds it first. It is opened with the item's row. */
export class FirstDropTip extends ColumnTip {
  protected readonly fromTop = 158;
  protected override subjects = () => [gd.drops, gd.player];

  override refr(): void {
    super.refr();
    const item = this.opd.data as ItemRow | null;
    if (!item) return;
    const itemId = item[ItemColumn.id];
    // One row can cover several items: an equipId of 11#12 matches both 11 and 12.
    const row = Object.values(cm.zhuangbeishoubao).find(({ equipId }) => lists(equipId, itemId));
    const reward = itemCount(row?.reward);
    this.txt_title.text = '首爆大奖';
    this.about.text = item[ItemColumn.name2] || item[ItemColumn.name];
    this.item.data = GridFactory.createItemGridVo(itemId, null, 1);
    if (reward)
      this.txt_reward.text = `捡到可得${reward.count}${cm.item[reward.itemId]?.[ItemColumn.name] ?? ''}`;
  }

  /** It was picked up, or left behind. */
  override update(id: number): void {
    const itemId = (this.opd.data as ItemRow | null)?.[ItemColumn.id] ?? 0;
    // A change of scene closes it at once; news of first finds does so only when this item no
    // longer brings a reward.
    if (id === Notif.SCENE || (id === Notif.FIRST_DROPS && !isRewarded(itemId))) this.closeUI();
  }

  protected go(): void {
    checkLinkOpen2(cm.global[Global.FIRST_DROP_LINK]?.value ?? '');
  }

  protected override closed(): void {
    super.closed();
    // Once gd.drops holds an answer, closing sends nothing. Otherwise the box goes out as 0 or 1.
    if (!gd.drops.zhuangBeiShouBaoTips) ActivityModel.ins().send303(Number(this.box.selected));
  }
}
