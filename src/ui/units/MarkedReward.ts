import { GridFactory } from '#logic/items/GridFactory';
import { numbers } from '#logic/text/joined';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';

/** What marks a reward: "概率掉落" and "必掉". */
const MARKS: Readonly<Record<number, string>> = { 0: 'realm_maybe', 1: 'realm_sure' };

/** Something that a boss may or will leave: "id#count#mark". */
export class MarkedReward extends skinned(ItemRenderer<string>, 'RealmRewardSkin') {
  protected override dataChanged(): void {
    const [itemId = 0, count = 0, mark = -1] = numbers(this.data);
    this.item.data = GridFactory.createItemGridVo(itemId, null, count);
    this.img_mark.source = MARKS[mark] ?? '';
  }
}
