import { CallBack3 } from '#logic/CallBack';
import { checkCondition } from '#logic/conditions/check';
import type { GridData } from '#logic/grid/GridData';
import { keyOf } from '#logic/keys';
import { Task_Id, TaskState } from '#logic/states';
import { toNumber } from '#logic/text/joined';
import { deliverToFindNpc } from '#logic/travel';
import { BagModel } from '#net/models/BagModel';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { Vars } from '#platform/Vars';
import { AlertDialog, cm, gd, guim, ncm, TipsManager, uim } from '#registry';
import type { DragEventData } from '#ui/framework/DragManager';
import { itemPicture } from '#ui/framework/pictures';
import { PopCommon } from '#ui/framework/PopCommon';
import { type TipPlace, tipOn } from '#ui/framework/tipOn';
import { Mode } from '#ui/framework/tips/Mode';
import { CellPage } from '../units/CellPage';
import { TapRule } from '../units/TapRule';
import { takeOff } from '../units/wornCells';
import { act, dragged, Partner, partner, store } from './itemActs';
import type { StoragePop } from './StoragePop';
import { askToUnlock } from './unlock';

const [RELICS, PRIVILEGES, LUCKY_BOX] = [805, 237, 707];
const PAGE = 48;
const STORAGE_TAB = 4;
const INGOTS = 20;
const KEY = 413;
const KEY_TIP = 5;
const CARD_GUIDE = 24;
/** Rows of `global`: what opens the relics, and the way to who keeps the warehouse. */
const Row = { relics: 43118, keeper: 10802 } as const;
const KEEPER = 1005;
const NEEDS_PRIVILEGE = 81;
/** Where dragged things come from. */
const From = { storage: 2, worn: [7, 41, 42] };
/** Told when capacity, the recycle window's pick, worn pieces, stars, refinement, the trade or treasure maps have changed. */
const REFILLS = [7, 9, 14, 245, 246, 247, 356, 379];

/** The bag. What a tap does with an item depends on the window that stands beside it. */
export class BagPop extends skinned(PopCommon, 'BagPopSkin') {
  override radioName = ['背包', '背包', '背包', '背包', '仓库'];
  private curPage = 0;
  private lastSelectedValue = 0;
  private readonly cells = new CellPage(({ lid }) => ({
    from: 1,
    hidebg: true,
    showRed: true,
    selected: keyOf(lid) in gd.bag.recycleLids,
  }));
  private readonly taps = new TapRule(this, act, Mode.bag);

  protected override myCreated(): void {
    super.myCreated();
    this.cells.showIn(this.itemContainer, this);
    this.img_yb.source = itemPicture(INGOTS);
    this.img_lockTip.icon = itemPicture(KEY);
    tipOn(this.img_lockTip, (place) => this.explainLocks(place));
    this.addAutoEventListener(() => BagModel.ins().send34(), this.btn_oneKey);
    this.addAutoEventListener(() => uim.showOrHide(RELICS), this.btn_shenqi);
    this.addAutoEventListener(() => uim.show(Partner.RECYCLE), this.btn_recy);
  }

  override refr(): void {
    this.bindSubject(gd.bag, gd.player, gd.cangbaotu);
    this.currSelectRadioIndex = 0;
    this.showPage(0);
    super.refr();
    this.btn_shenqi.visible = uim.has(RELICS) && checkCondition(cm.global[Row.relics]?.value);
  }

  override update(id: number, data?: unknown): void {
    if (id === 5) this.showIngots();
    if (id === 8) this.leaveStorageTab();
    if (id === 558 && this.currSelectRadioIndex === 2) this.occupation.selectedValue = this.lastSelectedValue;
    if ((id === 5 && data) || id === 8 || REFILLS.includes(id)) this.fill();
  }

  override isTabOpen(): boolean {
    return true;
  }

  override onRadioSelected(tab: number): void {
    if (!this.turnTo(tab)) {
      this.occupation.selectedValue = this.currSelectRadioIndex;
      return;
    }
    this.currSelectRadioIndex = tab;
    if (tab !== 2) this.lastSelectedValue = tab;
  }

  /** False: the tab stays as it was. */
  private turnTo(tab: number): boolean {
    if (tab === STORAGE_TAB) return this.openStorage();
    if (tab > 0 && !gd.privilege.bag) {
      ncm.err('特权未开启');
      return false;
    }
    this.showPage(tab);
    return true;
  }

  private openStorage(): boolean {
    if (gd.privilege.cangku) uim.show(Partner.STORAGE);
    else if (Vars.banshu) this.goTo(toNumber(cm.global[Row.keeper]?.value));
    else AlertDialog.showAlertById(NEEDS_PRIVILEGE, new CallBack3((answer) => this.answered(answer)));
    return gd.privilege.cangku;
  }

  private answered(answer: number): void {
    if (answer === AlertDialog.AGREE) uim.show(PRIVILEGES);
    if (answer === AlertDialog.CANCEL) this.goTo(KEEPER);
  }

  private goTo(keeper: number): void {
    deliverToFindNpc(keeper);
    uim.hide(Partner.RECYCLE);
  }

  /** The warehouse has closed: its tab stands for nothing now. */
  private leaveStorageTab(): void {
    if (this.currSelectRadioIndex !== STORAGE_TAB) return;
    this.currSelectRadioIndex = this.occupation.selectedValue = this.curPage;
  }

  private showPage(page: number): void {
    this.curPage = page;
    this.fill();
    this.showIngots();
  }

  private fill(): void {
    const { bagDic, myTradeItemByLid, maxItemGridCount, allItemGridCount, handItemCount } = gd.bag;
    const items = Object.values(bagDic).filter(({ lid }) => !myTradeItemByLid[lid.toString()]);
    const capacity = maxItemGridCount < allItemGridCount ? maxItemGridCount - handItemCount : Infinity;
    this.cells.fill(items, { first: this.curPage * PAGE, count: PAGE, capacity });
    guim?.cancelGuide(CARD_GUIDE);
    const task = gd.task.currentMainTask;
    if (task?.id === Task_Id.use_tequan_card && task.state === TaskState.Accepted) guim?.active(CARD_GUIDE);
  }

  private showIngots(): void {
    this.txt_coin.text = gd.bag.getCount(INGOTS, true);
  }

  private explainLocks({ xx, yy, x }: TipPlace): void {
    TipsManager.Instance.showTips(1, { itemId: KEY, config: cm.item[KEY], xx, yy }, KEY_TIP, x);
  }

  tapped(item: GridData, cell: View): void {
    if (item.bagSuo) return askToUnlock(this.cells.locked);
    const beside = partner();
    if (!item.config) return;
    if (beside === Partner.RECYCLE) this.pick(item);
    else if (beside === Partner.STORAGE && gd.bag.storageFast) store(item);
    else this.taps.tap(item, cell);
  }

  private pick({ lid }: GridData): void {
    const held = gd.bag.bagDic[keyOf(lid)];
    if (held && gd.bag.recyclePick.toggle(held)) gd.bag.showRecyclePick();
    else ncm.err('该物品不能被回收');
  }

  takeIn({ from, targetData, stopP }: DragEventData): void {
    const { lid, index = 0 } = targetData;
    const cell = this.itemContainer.rowAt(stopP)?.itemIndex ?? -1;
    const isFree = !!this.cells.getItemAt(cell) && !this.cells.getItemAt(cell)?.bagSuo;
    if (From.worn.includes(from)) takeOff(index);
    else if (from === From.storage)
      (uim.getUI(Partner.STORAGE) as StoragePop | null)?.takeOut(dragged(targetData));
    else if (lid && isFree) BagModel.ins().send33(lid, this.curPage * PAGE + cell);
  }

  protected override closed(): void {
    super.closed();
    guim?.cancelGuide(CARD_GUIDE);
    for (const window of [Partner.TRADE, Partner.RECYCLE, LUCKY_BOX]) uim.hide(window);
  }
}
