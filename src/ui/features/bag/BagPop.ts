/*
 * Shows the bag in pages of 48 cells with the money below, and passes taps and drops on to the
 * window beside it. Changes in the bound data arrive in update, which redraws the money or calls
 * fill; fill builds the cells anew from gd.bag less what is offered in a trade. curPage ties the
 * parts together: it picks the cells that are shown and turns a drop into a place in the bag. The
 * storage tab is no page of its own, so the last page stays visible under it.
 */
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { Task_Id, TaskState } from '#logic/states';
import { BagModel } from '#net/models/BagModel';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { cm, gd, guim, ncm, TipsManager, uim } from '#registry';
import type { DragEventData } from '#ui/framework/DragManager';
import { itemPicture } from '#ui/framework/pictures';
import { PopCommon } from '#ui/framework/PopCommon';
import { type TipPlace, tipOn } from '#ui/framework/tipOn';
import { Mode } from '#ui/framework/tips/Mode';
import { CellPage } from '#ui/units/CellPage';
import { TapRule } from '#ui/units/TapRule';
import { takeOff } from '#ui/units/wornCells';
import { act, dragged, openBeside, Partner, partner, storage, store } from './itemActs';
import { openStorage } from './storageDoor';
import { askToUnlock } from './unlock';

const [RELICS, LUCKY_BOX] = [805, 707];
/** The row of `global` that says from when on there are relics. */
const RELICS_ROW = 43118;
const PAGE = 48;
const STORAGE_TAB = 4;
/** The privilege card that opens the other pages. */
const WHOLE_BAG = 2;
const INGOTS = 20;
const GOLD = 1;
const KEY = 413;
const KEY_TIP = 5;
const CARD_GUIDE = 24;
/** Where dragged things come from. */
const From = { storage: 2, worn: [7, 41, 42] };
const TABS_SORTED = 558;
const REFILLS = [
  Notif.BAG_SIZE,
  Notif.BAG_ALONE,
  Notif.RECYCLE_PICK,
  Notif.WORN,
  Notif.STARS,
  Notif.REFINED,
  Notif.BETTERED,
  Notif.TRADE,
  Notif.TREASURE_MAPS,
];

/** The bag. What a tap does with an item depends on the window that stands beside it. */
export class BagPop extends skinned(PopCommon, 'BagPopSkin') {
  override radioName = ['一页', '二页', '三页', '四页', '仓库'];
  /**
   * The page whose cells are shown, from 0 to 3. It differs from currSelectRadioIndex while the
   * storage tab is chosen, and leaveStorageTab goes back to it.
   */
  private curPage = 0;
  private lastSelectedValue = 0;
  /**
   * The marks are worked out when cells are filled, so a new pick for recycling shows after the
   * next fill.
   */
  private readonly cells = new CellPage(({ lid }) => ({
    from: 1,
    hidebg: true,
    showRed: true,
    selected: keyOf(lid) in gd.recycling.recycleLids,
  }));
  private readonly taps = new TapRule(this, act, Mode.bag);

  protected override myCreated(): void {
    super.myCreated();
    this.cells.showIn(this.itemContainer, this);
    this.img_gold.source = itemPicture(GOLD);
    this.img_yb.source = itemPicture(INGOTS);
    this.img_lockTip.icon = itemPicture(KEY);
    tipOn(this.img_lockTip, (place) => this.explainLocks(place));
    this.addAutoEventListener(() => BagModel.ins().send34(), this.btn_oneKey);
    this.addAutoEventListener(() => uim.showOrHide(RELICS), this.btn_shenqi);
    this.addAutoEventListener(() => openBeside(Partner.RECYCLE), this.btn_recy);
  }

  override refr(): void {
    this.bindSubject(
      gd.bag,
      gd.recycling,
      gd.storage,
      gd.player,
      gd.worn,
      gd.upgrades,
      gd.setting,
      gd.cangbaotu,
    );
    this.currSelectRadioIndex = this.curPage = 0;
    super.refr();
    this.showMoney();
    this.btn_shenqi.visible = checkCondition(cm.global[RELICS_ROW]?.value);
  }

  /**
   * One id may pass several branches: BAG_ALONE leaves the storage tab and, being in REFILLS,
   * fills the cells too. BAG redraws the money in any case, but the cells only when it carries
   * data.
   */
  override update(id: number, data?: unknown): void {
    if (id === Notif.BAG || id === Notif.COINS) this.showMoney();
    if (id === Notif.BAG_ALONE) this.leaveStorageTab();
    if (id === TABS_SORTED && this.currSelectRadioIndex === 2)
      this.occupation.selectedValue = this.lastSelectedValue;
    if ((id === Notif.BAG && data) || REFILLS.includes(id)) this.fill();
  }

  override isTabOpen(): boolean {
    return true;
  }

  /** A tab that the player may not choose leaves everything as it was. */
  override onRadioSelected(tab: number): void {
    // Asked once per choice, as opens also acts: it may open the storage or show a message.
    if (this.opens(tab)) {
      this.currSelectRadioIndex = tab;
      if (tab !== 2) this.lastSelectedValue = tab;
      if (tab !== STORAGE_TAB) this.curPage = tab;
    }
    // The control has already moved to the tapped tab; this moves it back when the tab was
    // refused.
    this.occupation.selectedValue = this.currSelectRadioIndex;
    this.fill();
  }

  /**
   * The first page is free and the other three need the privilege. For the storage tab the result
   * of openStorage decides.
   */
  private opens(tab: number): boolean {
    if (tab === STORAGE_TAB) return openStorage();
    if (tab === 0 || gd.privilege.bag) return true;
    ncm.err(`特权未开启：在会员页激活${cm.mengzhuling[WHOLE_BAG]?.name ?? ''}，四页全开`);
    return false;
  }

  /** The warehouse has closed: its tab stands for nothing now. */
  private leaveStorageTab(): void {
    if (this.currSelectRadioIndex !== STORAGE_TAB) return;
    this.currSelectRadioIndex = this.occupation.selectedValue = this.curPage;
  }

  private fill(): void {
    const { bagDic, lockedGridCount, maxItemGridCount, handItemCount } = gd.bag;
    const { myTradeItemByLid } = gd.storage;
    // Of 20 pieces with 5 offered, 15 are shown; with 20 offered the item leaves the cells. The
    // lower count goes into a copy, so the bag's own item keeps its 20.
    const items = Object.values(bagDic).flatMap((item) => {
      const offered = myTradeItemByLid[item.lid.toString()]?.count ?? 0;
      if (offered === 0) return item;
      return offered < item.count ? { ...item, count: item.count - offered } : [];
    });
    // Cells from this number on count as locked; without locked cells there is no bound.
    const capacity = lockedGridCount > 0 ? maxItemGridCount - handItemCount : Infinity;
    // The third page has curPage 2 and starts at 2 × 48 = 96.
    this.cells.fill(items, { first: this.curPage * PAGE, count: PAGE, capacity });
    this.updateHint(this.btn_recy, gd.bag.isFull);
    // Withdrawn on each fill and set again only while the card task is accepted, so the guide goes
    // once the task has moved on.
    guim?.cancelGuide(CARD_GUIDE);
    const task = gd.task.currentMainTask;
    if (task?.id === Task_Id.use_tequan_card && task.state === TaskState.Accepted) guim?.active(CARD_GUIDE);
  }

  private showMoney(): void {
    this.txt_gold.text = Html.numToWan(gd.bag.getCount(GOLD, true));
    this.txt_coin.text = Html.numToWan(gd.bag.getCount(INGOTS, true));
  }

  private explainLocks({ xx, yy, x }: TipPlace): void {
    TipsManager.Instance.showTips(1, { itemId: KEY, config: cm.item[KEY], xx, yy }, KEY_TIP, x);
  }

  /**
   * The lock is tested before config, since a locked cell must ask to be opened even if it holds
   * no item. Then the window beside decides: recycling picks, storage stores if its fast mode is
   * on, and otherwise TapRule handles the tap.
   */
  tapped(item: GridData, cell: View): void {
    if (item.bagSuo) return askToUnlock(this.cells.locked);
    if (!item.config) return;
    const beside = partner();
    if (beside === Partner.RECYCLE) this.pick(item);
    else if (beside === Partner.STORAGE && gd.storage.storageFast) store(item);
    else this.taps.tap(item, cell);
  }

  private pick({ lid }: GridData): void {
    // Looks the item up in the bag again, as the cell may hold a copy with a lowered count, or the
    // item may be gone by now. Both a missing item and a refused toggle end in the message.
    const held = gd.bag.bagDic[keyOf(lid)];
    if (held && gd.recycling.recyclePick.toggle(held)) gd.recycling.showRecyclePick();
    else ncm.err('该物品不能被回收');
  }

  /**
   * Worn things are taken off by their index and stored ones fetched wherever they are dropped. A
   * thing of the bag needs an unlocked cell under it: cell 5 of the second page is place 1 × 48 +
   * 5 = 53. Beside the cells, at is -1.
   */
  takeIn({ from, targetData, stopP }: DragEventData): void {
    const { lid, index = 0 } = targetData;
    const at = this.itemContainer.rowAt(stopP)?.itemIndex ?? -1;
    const cell = this.cells.getItemAt(at);
    if (From.worn.includes(from)) takeOff(index);
    else if (from === From.storage) storage()?.takeOut(dragged(targetData));
    else if (lid && cell && !cell.bagSuo) BagModel.ins().send33(lid, this.curPage * PAGE + at);
  }

  protected override closed(): void {
    super.closed();
    guim?.cancelGuide(CARD_GUIDE);
    // These windows don't outlive the bag. Hiding the trade window also ends a running trade.
    for (const window of [Partner.TRADE, Partner.RECYCLE, LUCKY_BOX]) uim.hide(window);
  }
}
