/*
 * Shows the warehouse pages and asks the server to move items in and out. Tabs count from 0 and
 * pages from 1; getStorageCurrentIndex turns one into the other. refr requests the pages, and
 * update refills the cells from gd.storage.storageList when a fitting notice comes. The quick mode
 * lies in gd.storage, and closing switches it off.
 */
import { Notif } from '#data/Notif';
import type { GridData } from '#logic/items/GridData';
import { present } from '#logic/lists';
import { BagModel } from '#net/models/BagModel';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { gd } from '#registry';
import type { DragEventData } from '#ui/framework/DragManager';
import { PopCommon } from '#ui/framework/PopCommon';
import { Mode } from '#ui/framework/tips/Mode';
import { CellPage } from '#ui/units/CellPage';
import { TapRule } from '#ui/units/TapRule';
import { dragged, type Stack, store } from './itemActs';
import { askToUnlock } from './unlock';

const FROM_BAG = 1;
/** With the worn pieces, to which those that lie here are compared. */
const CHANGES = [Notif.STORAGE, Notif.STORAGE_SIZE, Notif.WORN];
/** What unlocking a cell takes, by tab. */
const KEYS = [0, 1, 2, 4, 6];

/** The warehouse, a page a tab. It stands beside the bag: items come and go by double taps and drags. */
export class StoragePop extends skinned(PopCommon, 'StoragePopSkin') {
  override radioName = ['壹', '贰', '叁', '肆', '伍'];
  /**
   * The cells carry 2 as their origin, which tells their drags from those of the bag, marked 1.
   */
  private readonly cells = new CellPage(() => ({ from: 2, hidebg: true }));
  private readonly taps = new TapRule(this, (item) => this.takeOut(item), Mode.bag);

  protected override myCreated(): void {
    super.myCreated();
    this.cells.showIn(this.itemContainer, this);
    this.addAutoEventListener(() => BagModel.ins().send28(this.getStorageCurrentIndex()), this.btn_clearUp);
    this.addAutoEventListener(() => this.setFast(!gd.storage.storageFast), this.btn_btn_fast);
  }

  override refr(): void {
    // Bound before the pages are requested, so that notices about the answers reach update.
    this.bindSubject(gd.bag, gd.storage, gd.player, gd.worn);
    super.refr();
    this.radioName.forEach((_, tab) => BagModel.ins().send21(tab + 1));
  }

  override update(id: number): void {
    if (CHANGES.includes(id)) this.fill();
  }

  override onRadioSelected(tab: number): void {
    // Comes before fill, which looks up the page by this index.
    this.currSelectRadioIndex = tab;
    this.fill();
  }

  /** The page that shows, from 1. */
  getStorageCurrentIndex(): number {
    return this.currSelectRadioIndex + 1;
  }

  takeOut({ itemId, lid, count }: Stack): void {
    // A stack without a lid has nothing to take out, so no request is made for it.
    if (lid) gd.storage.storageOut(itemId, lid, -1, count, this.getStorageCurrentIndex());
  }

  private fill(): void {
    // A page that has not arrived yet counts as empty, with a capacity of 0.
    const { itemList, maxGridCount = 0 } = gd.storage.storageList[this.getStorageCurrentIndex()] ?? {};
    this.cells.fill(present(itemList), { capacity: maxGridCount });
  }

  takeIn({ from, targetData }: DragEventData): void {
    // Drags that began in the warehouse itself are ignored here.
    if (from === FROM_BAG) store(dragged(targetData));
  }

  tapped(item: GridData, cell: View): void {
    const tab = this.currSelectRadioIndex;
    // Locked cells are sorted out first, so that quick mode does not try to empty them. The third
    // tab, index 2, asks with KEYS[2] = 2 for page 3.
    if (item.bagSuo) askToUnlock(this.cells.locked, KEYS[tab], tab + 1);
    else if (gd.storage.storageFast) this.takeOut(item);
    else this.taps.tap(item, cell);
  }

  /** With quick storing a single tap is enough, in both windows. */
  private setFast(on: boolean): void {
    gd.storage.storageFast = on;
    this.btn_btn_fast.label = on ? '取消选中' : '快速存取';
    this.txt_hint.text = on ? '点一下物品即可存取' : '双击物品即可存取';
  }

  protected override closed(): void {
    super.closed();
    // storageFast is shared; left on, it would still hold after this window has gone.
    this.setFast(false);
    gd.bag.sendNotif(Notif.BAG_ALONE);
  }
}
