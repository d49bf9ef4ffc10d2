import { GridFactory } from '#logic/items/GridFactory';
import { constants } from '#logic/constants';
import { Refills, refills } from '#logic/items/potions';
import { quickGetItem } from '#logic/items/quickGet';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '../PopUpBase';

/** Little health is left: a potion is at hand, or the way to get one. */
export class LowHpPop extends skinned(PopUpBase, 'LowHpPopSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.heal(), this.btn_use);
  }

  protected override subjects = () => [gd.bag];

  /** The first kind that heals and is held, else the first that heals. */
  private get potion(): number {
    const potions = constants.chiyaoItem.flat().filter((itemId) => refills(itemId, Refills.HEALTH));
    return potions.find((itemId) => gd.bag.getCount(itemId, true) > 0) ?? potions[0] ?? 0;
  }

  protected override draw(): void {
    const count = gd.bag.getCount(this.potion, true);
    this.item.data = GridFactory.createItemGridVo(this.potion, null, count);
    this.btn_use.label = count > 0 ? '使用' : '获取';
  }

  private heal(): void {
    if (gd.bag.getCount(this.potion, true) > 0) gd.using.sendReqUseItem(1, this.potion);
    else quickGetItem(this.potion);
    this.closeUI();
  }

  /** Beside the hero, not over him. */
  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this.x = Math.round(width / 2 + 130);
    this.y = Math.round(height / 2 - this.height - 20);
  }
}
