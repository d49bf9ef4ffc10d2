import { canBeUsed, isItemShowArrow } from '#logic/gear/equipment';
import { keyOf } from '#logic/keys';
import { Tween } from '#platform/services/Tween';
import { Picture } from '#platform/ui/Picture';
import { onTouch, Touch } from '#platform/ui/touch';
import { gd } from '#registry';
import { DragManager, type DropTarget } from '../DragManager';
import { itemPicture } from '../pictures';
import { BagEquipRender, type CellLook } from './BagEquipRender';

const DROPPED_HERE = 367;
const DRAGGED_FROM = [1, 2, 3, 6, 33];
const ITEM = 2;
/** A row of bright locks would outshine the items. */
const LOCKED = 0.45;
/** How small an item gets for a moment when some of it is used. */
const SPENT = 0.7;

/** A cell of a bag or warehouse: it can be dragged and dropped on, and shows locks, better pieces and what can be used. */
export class RealBagEquipRender extends BagEquipRender implements DropTarget {
  private hint: Picture | undefined;

  constructor(look: CellLook = {}) {
    super(look);
    onTouch(this.touchGroup, Touch.Down, (event) => event.button === 0 && this.startDrag());
    onTouch(this.touchGroup, Touch.RightTap, (event) => this.rightTap(event));
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { item, data } = this;
    this.markBetter(!!item && keyOf(item.lid) !== '0' && isItemShowArrow(item));
    this.mark('slot_locked', !!data?.bagSuo || !!item?.showGray);
    if (this.layers.marks) this.marks.alpha = data?.bagSuo ? LOCKED : 1;
    this.showHint(!!item?.showRed && canBeUsed(item.itemId));
    if (item && gd.bag.checkIsCostByItemId(item.itemId, item.gridIndex)) this.showSpent();
  }

  /** Some of it was used. */
  private showSpent(): void {
    const size = this.look.scale ?? 1;
    const small = size * SPENT;
    Tween.get(this.mainGroup.scale, { owner: this, replace: true })
      .to({ x: small, y: small }, 100)
      .to({ x: size, y: size }, 200);
  }

  private showHint(on: boolean): void {
    if (on && !this.hint) {
      this.hint = this.marks.addChild(new Picture('h_hint'));
      this.hint.position.set(43, -1);
      Tween.get(this.hint, { loop: true, yoyo: true }).to({ alpha: 0.5 }, 500);
    }
    if (this.hint) this.hint.visible = on;
  }

  private startDrag(): void {
    const { item } = this;
    if (!item || !DRAGGED_FROM.includes(item.from ?? 0)) return;
    const { itemId, lid, count, index = 0, from = 0 } = item;
    const record = { type: ITEM, id: itemId, lid, count, index };
    DragManager.instance.on(this, record, from, itemPicture(itemId));
  }

  dropped(): void {
    gd.player.sendNotif(DROPPED_HERE, this.itemIndex);
  }
}
