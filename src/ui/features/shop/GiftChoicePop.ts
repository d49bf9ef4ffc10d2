/*
 * Lets the player pick one item out of a gift's content and sends the pick when he confirms. refr
 * sets the starting pick, a tap on a cell changes it and redraws, and the button sends it and
 * closes. Until then the pick lives only in this window, so closing it otherwise changes nothing.
 */
import type { GridData } from '#logic/items/GridData';
import { numbers } from '#logic/text/joined';
import { GridFactory } from '#logic/items/GridFactory';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { BagEquipRender68 } from '#ui/framework/cells/variants';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Gift } from '#ui/units/offers/gifts';
import { chosenFor } from './DailyGiftsPage';

const RECORD = 609;

/** Chooses the item that a gift gives besides: `new UIData(gift)`. */
export class GiftChoicePop extends skinned(PopUpBase<Gift>, 'GiftChoicePopSkin') {
  protected override subjects = () => [gd.gifts];
  private chosen = 0;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = BagEquipRender68;
    onTap(this.btn_sure, () => {
      const { data } = this.opd;
      // Without a gift or a pick nothing is sent, yet the window closes all the same.
      if (data && this.chosen) ZhuanshengModel.ins().send9(data.activityid, data.id, this.chosen);
      this.closeUI();
    });
  }

  override refr(): void {
    super.refr();
    const { data } = this.opd;
    // An earlier choice wins, else the first item of the content. For "101&102" and no choice yet
    // this gives 101, and with no content it gives 0.
    this.chosen = (data && chosenFor(data)) || numbers(data?.content, '&')[0] || 0;
  }

  /** The gifts stand otherwise now. */
  override update(id: number): void {
    if (id === RECORD) this.closeUI();
  }

  protected override draw(): void {
    const clickCallback = ({ itemId }: GridData): void => {
      this.chosen = itemId;
      // The mark is set while the cells are built, so they must be built again for it to move.
      this.redraw();
    };
    const cells = numbers(this.opd.data?.content, '&').map((itemId) =>
      Object.assign(GridFactory.createItemGridVo(itemId, null, 1), {
        selected: itemId === this.chosen,
        isLongPressShowTip: true,
        clickCallback,
      }),
    );
    this.list.show(cells);
  }
}
