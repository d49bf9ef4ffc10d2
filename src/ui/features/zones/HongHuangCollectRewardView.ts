/*
 * Unfolds one joined config value into nested lists. Semicolons part the targets, a bar parts a
 * target's monster from its rewards, and each reward is a row of numbers. The renderers hand
 * strings down, and each one parses only its own level.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { entries, numbers } from '#logic/text/joined';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const REWARDS = 45503;
/** "必掉" and "概率掉落". */
const [SURE, MAYBE] = ['realm_sure', 'realm_maybe'];

class CollectReward extends skinned(ItemRenderer<string>, 'RealmRewardSkin') {
  protected override dataChanged(): void {
    // Item, count and mark in that order, with 0 for whatever is missing. The numbers 5, 2, 1 show
    // two of item 5 with the mark for a sure drop.
    const [itemId = 0, count = 0, mark = 0] = numbers(this.data);
    this.item.data = GridFactory.createItemGridVo(itemId, null, count);
    // A mark of 0 or none leaves the picture empty, 1 means sure, and any other number falls to
    // the chance mark.
    this.img_mark.source = mark === 0 ? '' : mark === 1 ? SURE : MAYBE;
  }
}

/** A target of the zone and what it gives. */
class CollectTarget extends skinned(ItemRenderer<string>, 'CollectTargetSkin') {
  constructor() {
    super();
    this.rewards.itemRenderer = CollectReward;
  }

  protected override dataChanged(): void {
    const [monster = '', rewards = ''] = entries(this.data, '|');
    this.preview.monster = Number(monster);
    this.txt_name.text = cm.monster[Number(monster)]?.name ?? '';
    this.rewards.show(entries(rewards));
  }
}

/** What the three targets of a wild zone give. */
export class HongHuangCollectRewardView extends skinned(PopUpBase, 'HongHuangCollectRewardSkin') {
  protected override myCreated(): void {
    super.myCreated();
    this.targets.itemRenderer = CollectTarget;
  }

  protected override draw(): void {
    this.targets.show(entries(cm.global[REWARDS]?.value, ';'));
  }
}
