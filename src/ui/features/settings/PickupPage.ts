/*
 * Lets the player choose what is picked up and whose names are shown, for a whole type or for
 * single items. Both kinds of row share one renderer, which works on a list of setting ids: a type
 * row has the ids of all its items, an item row just its own. The page shows one row for each type
 * and opens window 605 for the items of that type. Both lists read the same settings, so a change
 * made in one shows in the other when it is drawn.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { sendSetting, setting } from '#logic/settings';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { itemPicture } from '#ui/framework/pictures';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';

export type PickupRow = RowOf<'pickup_id'>;
const ITEMS = 605;

const tick = (on: boolean): string => (on ? 'hide_select' : 'hide_unselect');

/** Rows of what can be picked up, with a box for its name and one for taking it. */
abstract class PickupRenderer extends skinned(ItemRenderer<PickupRow>, 'PickupRowSkin') {
  constructor() {
    super();
    onTap(this.grp_1, () => this.switchNames());
    onTap(this.grp_2, () => this.switchTaking());
  }

  /** The settings that the row stands for. */
  protected abstract get ids(): number[];

  protected override dataChanged(): void {
    if (!this.data) return;
    this.img_check1.source = tick(this.isNamed);
    this.img_check2.source = tick(this.isTaken);
    this.img_icon.source = itemPicture(this.data.itemid);
  }

  /** One of several is enough. */
  private get isNamed(): boolean {
    return this.ids.some((id) => setting(id).state1);
  }

  private get isTaken(): boolean {
    return this.ids.some((id) => setting(id).state);
  }

  /**
   * If one item of the group is on, all go off; if none is, all go on. The state for taking is
   * read item by item and sent along, so this tap leaves it as it was.
   */
  private switchNames(): void {
    const state1 = !this.isNamed;
    for (const id of this.ids) sendSetting(id, { state: !!setting(id).state, state1 });
  }

  /**
   * With 4101 off and 4102 on, the group counts as on, so both are sent as off. Each keeps its own
   * state1.
   */
  private switchTaking(): void {
    const state = !this.isTaken;
    for (const id of this.ids) sendSetting(id, { state, state1: !!setting(id).state1 });
  }
}

/** All items of a type. */
class TypeRow extends PickupRenderer {
  constructor() {
    super();
    // The type travels as the window's data, and NewShiquTipsDialog finds its rows by it.
    onTap(this.txt_type, () => void uim.show(ITEMS, new UIData(this.data?.type)));
  }

  protected get ids(): number[] {
    return inOrder(cm.pickup[this.data?.type ?? 0]).map(({ id }) => id);
  }

  /**
   * The base draws ticks and picture; the name is left to each kind of row.
   */
  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_name.text = this.data?.typeName ?? '';
  }
}

class ItemRow extends PickupRenderer {
  protected get ids(): number[] {
    return this.data ? [this.data.id] : [];
  }

  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_name.text = this.data?.name ?? '';
    // An item has no further list to open.
    this.txt_type.visible = false;
  }
}

/** What the hero picks up by himself, by type. */
export class PickupPage extends skinned(UIBase, 'PickupPageSkin') {
  protected override subjects = () => [gd.player, gd.setting];

  protected override myCreated(): void {
    this.list.itemRenderer = TypeRow;
  }

  protected override draw(): void {
    // The first row in order speaks for its type; a type without rows yields an empty array, which
    // flatMap drops.
    const first = Object.values(cm.pickup).flatMap((rows) => inOrder(rows)[0] ?? []);
    // The condition of that first row alone decides whether the type is listed.
    this.list.show(first.filter(({ condtion }) => checkCondition(condtion)));
  }

  protected override closed(): void {
    // The list of items does not outlive the page that opened it.
    uim.hide(ITEMS);
  }
}

/** The items of one type. */
export class NewShiquTipsDialog extends skinned(PopUpBase<number>, 'PickupItemsSkin') {
  protected override subjects = () => [gd.player, gd.setting];

  protected override myCreated(): void {
    this.list.itemRenderer = ItemRow;
  }

  protected override draw(): void {
    const rows = inOrder(cm.pickup[this.opd.data ?? 0]);
    this.txt_title.text = rows[0]?.typeName ?? '';
    this.list.show(rows);
  }
}
