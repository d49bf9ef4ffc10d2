/*
 * Shows the recycling categories of one tab as rows to tick, and hands over what is picked when
 * the button is tapped. Ticks and the automatic switch live in gd.recycling, while the pick, the
 * request and the window beside it come from the subclass. The bag and recycling data are bound in
 * refr, and their notifications arrive in update, which redraws the rows or just the note. Closing
 * ends the pick and takes the side windows along.
 */
import { Notif } from '#data/Notif';
import { missedOf, type RecyclePick } from '#data/bag/RecyclePick';
import { RecycleKind } from '#data/bag/RecyclingData';
import { cloneItem } from '#logic/gear/equipment';
import { Task_Id, TaskState } from '#logic/states';
import { AudioManager } from '#platform/services/AudioManager';
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { partWith } from './partWith';
import { categoryTicks, TICK_SOUND, TickRow } from './TickRow';

/**
 * The first is the window that categoryTicks opens from the arrow of a recycling row, so the two
 * numbers must stay the same.
 */
const [ITEMS, SETTINGS] = [791, 792];
/**
 * Index of '宝装' among the tabs. It holds because moreTabs are appended after the three fixed
 * names.
 */
const TREASURES = 2;
const TASKS: readonly number[] = [Task_Id.recycle_1, Task_Id.recycle_2, Task_Id.recycle_3];
const RULES = [Notif.RECYCLE_RULES, Notif.RECYCLE_TICKS];

/**
 * Looks through the items of all configured groups, not just those of the open tab. The ids are
 * object keys, hence strings, and are turned back into numbers.
 */
const isAnyTicked = (): boolean =>
  Object.values(gd.recycling.recycleCfg).some((items) =>
    Object.keys(items).some((id) => gd.recycling.isTicked(Number(id))),
  );

/** Recycling: categories are ticked here, single items are tapped in the window beside it. */
export abstract class RecyclingPop extends skinned(PopCommon, 'RecyclePopSkin') {
  /** Tabs that only this window has. */
  protected readonly moreTabs: readonly string[] = [];

  /** Where the items lie, as the player calls it. */
  protected abstract readonly store: string;
  /** What becomes of ticked kinds while they go by themselves. */
  protected readonly promise: string = '关窗后，背包快满时自动回收勾选的：比身上好的留着，能拍卖的橙装最后走';
  /** Lets the window beside it show what is picked. */
  protected abstract showPick(): void;
  protected abstract endPick(): void;
  protected abstract pick(): RecyclePick;
  protected abstract recycle(picked: Long[]): void;
  /** While the bag is nearly full and recycles by itself, what is ticked goes: not before the player has chosen. */
  protected abstract makeRoom(): void;

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = TickRow;
    this.addAutoEventListener(() => uim.showOrHide(SETTINGS), this.btn_setting);
    this.addAutoEventListener(() => this.doRecycle(), this.btn_oneKey);
    this.cb_auto.onChange(() => this.switchAuto());
  }

  override refr(): void {
    this.bindSubject(gd.bag, gd.recycling);
    this.radioName = ['套装', '特殊', '宝装', ...this.moreTabs];
    super.refr();
    const task = gd.task.currentMainTask;
    if (task && TASKS.includes(task.id) && task.state === TaskState.Accepted)
      gd.task.sendNotif(Notif.MAIN_TASK, task);
  }

  override checkAddItem(tab: number): boolean {
    // The treasure tab appears while it has at least one category; other tabs are not held back
    // here.
    return tab !== TREASURES || gd.recycling.recycleCategories(TREASURES).length > 0;
  }

  override update(id: number, data?: unknown): void {
    if (id === Notif.RECYCLE_PICK) this.tellPick();
    if (id === Notif.RECYCLE_TICKS) this.warn(data as readonly number[]);
    // A bag notification without data redraws nothing. RECYCLE_TICKS gets here too, after its
    // warning.
    if ((id === Notif.BAG && data) || RULES.includes(id)) this.drawCategories();
  }

  override onRadioSelected(tab: number): void {
    // Must compare before the index is overwritten below: choosing the same tab again keeps the
    // scroll position.
    if (tab !== this.currSelectRadioIndex) this.scroller.scrollTo({ v: 0 });
    this.currSelectRadioIndex = tab;
    uim.hide(SETTINGS);
    this.drawCategories();
  }

  private drawCategories(): void {
    const categories = categoryTicks(RecycleKind.RECYCLE, this.currSelectRadioIndex);
    this.list.show(categories);
    this.txt_none.visible = categories.length === 0;
    this.cb_auto.selected = gd.recycling.autoRecycleBoo;
    this.showPick();
  }

  /** More may go than the categories say: what was put in by hand, or suggested for a full bag. */
  private tellPick(): void {
    const count = this.picked().length;
    this.txt_note.textStyle = count > 0 ? 'value' : 'hint';
    this.txt_note.text = this.wordsFor(count);
  }

  protected wordsFor(count: number): string {
    return count > 0
      ? `${this.store}里亮框的${count}件会被回收，点一下可以留下`
      : `点${this.store}里的物品，可以单独挑出或留下`;
  }

  private warn(ticked: readonly number[]): void {
    // Ids that were just unticked fail isTicked, so taking ticks away stays silent.
    if (gd.recycling.autoRecycleBoo && ticked.some((itemId) => gd.recycling.isTicked(itemId)))
      ncm.err(this.promise);
  }

  private switchAuto(): void {
    AudioManager.Instance.playSound(TICK_SOUND);
    gd.recycling.switchAutoRecycle();
    // Reads the state after the switch: the hint comes when automatic recycling was turned on with
    // no kind ticked, not when it was turned off.
    if (gd.recycling.autoRecycleBoo && !isAnyTicked()) ncm.err('勾选了的种类才会自动回收');
  }

  protected picked(): Long[] {
    return Object.values(this.pick().lids());
  }

  private doRecycle(): void {
    // Taken before partWith, whose callback may run after a question to the player. What goes is
    // then what was picked at the tap, even if the pick has changed since.
    const picked = this.picked();
    if (picked.length === 0)
      return ncm.err(isAnyTicked() ? '勾选的种类里没有可以回收的' : '请先选出要回收的物品');
    // Copies are passed on, so the dialog doesn't work on the records of the bag itself.
    partWith(missedOf(this.pick()).map(cloneItem), '回收', () => {
      this.recycle(picked);
      this.endPick();
      uim.hide(SETTINGS);
    });
  }

  protected override closed(): void {
    super.closed();
    this.makeRoom();
    this.endPick();
    gd.bag.sendNotif(Notif.BAG_ALONE);
    for (const window of [ITEMS, SETTINGS]) uim.hide(window);
  }
}
