/*
 * Sells the goods of one shop and, when the main task is finished, shows a button that leads on
 * with the story. The shop's list is requested once on creation, and the rows are built from what
 * `gd.store` holds at the time. Task changes touch only the button; changes of goods, purchases or
 * coins rebuild only the rows. Buying itself happens in a separate window, which closes with the
 * talk.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { nameOf } from '#logic/items';
import { BoxUtil } from '#logic/items/BoxUtil';
import { TaskState } from '#logic/states';
import { StoreModel } from '#net/models/StoreModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { taskLines } from '#ui/hud/right/taskLines';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { GoodsRow, type NpcOption } from './OptionRow';

const BUY_WINDOW = 711;

/** A shopkeeper: the goods of the shop whose number is `param`. */
export class NpcStoreDialog extends NpcTextDialog {
  readonly onward = new Onward();

  protected override myCreated(): void {
    super.myCreated();
    this.grp_talk.addChild(this.onward);
    this.addAutoEventListener(() => this.goOn(), this.onward.btn_go);
    this.list_option.itemRenderer = GoodsRow;
    StoreModel.ins().send2(this.shop);
  }

  private get shop(): number {
    return Number(this.opd.data?.param);
  }

  protected override refresh(npc: NpcRow): void {
    // `update` relies on these three: the store for goods, the bag for coins and the task for the
    // button.
    this.bindSubject(gd.store, gd.bag, gd.task);
    super.refresh(npc);
    this.showOnward();
  }

  override update(id: number): void {
    if (id === Notif.TASK) this.showOnward();
    if ([Notif.GOODS, Notif.BOUGHT, Notif.COINS].includes(id)) this.offer(this.options());
  }

  /** The hero waits while the player looks at the goods: who has what the story wanted is told where it goes on. */
  private showOnward(): void {
    const story = gd.task.currentMainTask;
    // Only a finished task gives a line. Otherwise `next` is undefined, the button hides and its
    // label is emptied.
    const [next] = story?.state === TaskState.Finish ? taskLines(story) : [];
    this.onward.visible = !!next;
    this.onward.btn_go.label = next?.text ?? '';
  }

  private goOn(): void {
    // The task is picked up first, then the talk ends, and only then does the hero set off.
    const story = gd.task.currentMainTask;
    this.endTalk();
    if (story) gd.questing.gotask(story);
  }

  /** A question about its goods ends with the talk. */
  protected override closed(): void {
    super.closed();
    uim.hide(BUY_WINDOW);
  }

  protected override options(): NpcOption[] {
    // While the store has no list for this shop the page simply has no rows.
    return (gd.store.getStroeListById(this.shop) ?? [])
      .filter(({ showCondition }) => checkCondition(showCondition))
      .map(offer);
  }
}

/** Leads on to whom the story waits for. */
class Onward extends skinned(Component, 'OnwardSkin') {}

function offer(row: RowOf<'store'>): NpcOption {
  // Only the first item of the row is shown. If there is none the cell is left out, and the
  // caption depends on `showText`.
  const [item] = BoxUtil.getItem(row.itemId);
  const price = gd.store.getStoreItemPrice(row);
  return {
    caption: row.showText || nameOf(item?.itemId ?? 0),
    hint: `${price}${nameOf(row.moneyType)}`,
    isOpen: gd.bag.getCount(row.moneyType, true) >= price,
    ...(item && { item }),
    // A `count` of 0 or none starts the purchase at 1. Too few coins only grey the price; the
    // window opens all the same.
    run: () => void uim.show(BUY_WINDOW, new UIData({ storeId: row.id, initNum: row.count || 1 })),
  };
}
