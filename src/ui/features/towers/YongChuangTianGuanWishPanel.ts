import { Html } from '#logic/Html';
import { GridFactory } from '#logic/items/GridFactory';
import { Lang } from '#logic/Lang';
import { numbers } from '#logic/text/joined';
import { TianguanModel } from '#net/models/TianguanModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Component } from '#platform/ui/Component';
import { DoubleTap } from '#platform/ui/DoubleTap';
import { onLongPress, onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { leavesFirst } from '#ui/framework/manager/innerParts';

/** Rows of `global`: what can be wished, and place by place the drops that the server knows it by. */
const [WISHES, DROPS] = [43227, 43236];
const TEXT = 2812;
const MOST = 3;
/** The panel's height with the list of wishes, and without. */
const [LISTED, CHOSEN] = [430, 264];

export interface Wishes {
  dalu: number;
  yuanWangList: readonly number[];
}

interface Wish {
  itemId: number;
  chosen: boolean;
}

/** Ids of one list as those of the other; what is in neither is left out. */
function turn(ids: readonly number[], from: number, to: number): number[] {
  const known = numbers(cm.global[from]?.value);
  const others = numbers(cm.global[to]?.value);
  return ids.flatMap((id) => others[known.indexOf(id)] ?? []);
}

/** An item that can be wished, or a place for one. It is explained when it is held down. */
class WishCell extends skinned(ItemRenderer<Wish>, 'PassWishSkin') {
  constructor() {
    super();
    this.cursor = 'pointer';
    this.item.interactiveChildren = false;
    onLongPress(this, ({ x, y }) => {
      const itemId = this.data?.itemId;
      if (itemId) openCellTip(GridFactory.createItemGridVo(itemId, null, 1), { xx: x, yy: y, x });
    });
  }

  protected override dataChanged(): void {
    const { itemId = 0, chosen = false } = this.data ?? {};
    this.item.data = itemId ? GridFactory.createItemGridVo(itemId, null, 1) : null;
    this.img_chosen.visible = chosen;
    this.img_add.visible = !itemId;
  }
}

/** Up to three things that the passes shall drop more often. */
export class YongChuangTianGuanWishPanel extends skinned(Component, 'YongChuangTianGuanWishPanelSkin') {
  private stored: Wishes = { dalu: 0, yuanWangList: [] };
  private chosen: number[] = [];
  private readonly taps = new DoubleTap<number>(
    () => {},
    (place) => this.takeBack(place),
    this,
  );

  constructor() {
    super();
    this.visible = false;
    this.slots.itemRenderer = this.list.itemRenderer = WishCell;
    this.slots.onItemTap(({ itemIndex }) => this.tapSlot(itemIndex));
    this.list.onItemTap(({ item }) => this.toggle((item as Wish).itemId));
    onTap(this.btn_select, () => this.confirm());
    onTap(this.btn_close, () => (this.visible = false));
    leavesFirst(this);
    onTap(this.touchGroup, () => this.offer(false));
  }

  /** Opens on the wishes that the server keeps. */
  init(wishes: Wishes): void {
    this.stored = wishes;
    this.chosen = this.kept;
    this.visible = true;
    this.offer(false);
    this.txt_wish_tip.textFlow = Html.toEle(Lang.getId(TEXT));
    this.draw();
  }

  private get kept(): number[] {
    return turn(this.stored.yuanWangList, DROPS, WISHES);
  }

  /** Shows what can be wished, or only what was chosen. */
  private offer(all: boolean): void {
    this.grp_list.visible = all;
    this.height = all ? LISTED : CHOSEN;
  }

  private draw(): void {
    this.slots.show(Array.from({ length: MOST }, (_, i) => ({ itemId: this.chosen[i] ?? 0, chosen: false })));
    this.list.show(
      numbers(cm.global[WISHES]?.value).map((itemId) => ({ itemId, chosen: this.chosen.includes(itemId) })),
    );
  }

  private tapSlot(place: number): void {
    const isFilled = place < this.chosen.length;
    if (!isFilled || this.chosen.length === MOST) this.offer(true);
    else this.taps.tap(place);
  }

  private takeBack(place: number): void {
    this.chosen.splice(place, 1);
    this.offer(true);
    this.draw();
  }

  private toggle(itemId: number): void {
    if (this.chosen.includes(itemId)) this.chosen = this.chosen.filter((id) => id !== itemId);
    else if (this.chosen.length < MOST) this.chosen.push(itemId);
    else AlertDialog.showAlert('愿望单已满', '提 示', ['确 定']);
    this.draw();
  }

  private confirm(): void {
    if (this.chosen.length === MOST) return this.send();
    const run = (answer: number): void => {
      if (answer === AlertDialog.AGREE) this.send();
    };
    AlertDialog.showAlert('愿望还没有选满，确定就这样许愿吗？', '提示', ['取 消', '确 认'], { run });
  }

  private send(): void {
    TianguanModel.ins().send8(this.stored.dalu, turn(this.chosen, WISHES, DROPS));
    this.visible = false;
  }

  /** Closes; a choice that was not sent is asked about. */
  doClose(): void {
    if (this.chosen.join() === this.kept.join()) {
      this.visible = false;
      return;
    }
    const run = (answer: number): void => {
      if (answer === AlertDialog.AGREE) this.visible = false;
    };
    AlertDialog.showAlert('是否放弃愿望选择？', '提示', ['取 消', '确 认'], { run });
  }
}
