import { GridFactory } from '#logic/items/GridFactory';
import { Capability } from '#logic/Capability';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** What keeps free of the window on phones: the keys at the edge, and the bar below. */
const FREE = { right: 188, bottom: 64 };

interface Chest {
  itemId: number;
  count: number;
  isOpen: boolean;
}

/** What the chests of a treasure book hold, and what was won already. */
export class H5CbtRewardDialog extends skinned(PopUpBase, 'H5CbtRewardDialogSkin') {
  protected override subjects = () => [gd.cangbaotu];

  protected override myCreated(): void {
    this.list.itemRenderer = H5DugSkillRender;
    if (!Capability.mobileUI) return;
    this.place = (width, height) => ({
      x: width - FREE.right - this.width,
      y: height - FREE.bottom - this.height,
    });
  }

  protected override draw(): void {
    const { bookReward, bookDugIndexs } = gd.cangbaotu;
    this.list.show(
      bookReward.map(
        (reward, place): Chest => ({
          itemId: reward?.itemId[0] ?? 0,
          count: reward?.count[0] ?? 0,
          isOpen: bookDugIndexs.includes(place),
        }),
      ),
    );
  }
}

class H5DugSkillRender extends skinned(ItemRendererBase<Chest>, 'H5DugSkillSkin') {
  protected override toInitDataBase({ itemId, count, isOpen }: Chest): void {
    this.item.data = GridFactory.createItemGridVo(itemId, Long.Zero, count);
    this.img_won.visible = isOpen;
  }
}
