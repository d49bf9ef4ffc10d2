import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { conditionShenEquip, itemConditon } from '#logic/gear/equipment';
import { powerGain } from '#logic/gear/gain';
import { nameOf, slotOf } from '#logic/items';
import type { ItemRow } from '#logic/items/GridData';
import { isOfUseNow } from '#logic/items/isOwned';
import { checkFuBenBtn, FBButtonID } from '#logic/maps/mapButtons';
import { GoalAim, TaskState } from '#logic/states';
import { fields, lists, numbers, toNumber } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm, NoticeUseItemView, NoticeWearEquipView, type OfferView, uim } from '#registry';
import { DataBase } from '../DataBase';
import { nextGoal } from '../tasks/taskTravel';
import { type BagItem, ItemKind } from './BagData';

const BAG = 541;
const OFFERED_ITEMS = 9701;
const LEVEL_BOX = 10;
const MOUNT_CARD = 611;
/** It does something only where the hero's time is short. */
const MORE_TIME = 8244;
/** A change that brings back what the player had. */
const RETURNED = 27;

const suits = (row: ItemRow): boolean => {
  const { career, sex } = gd.player;
  const careerFits = !row[ItemColumn.career] || row[ItemColumn.career] === career;
  return careerFits && (!row[ItemColumn.sex] || row[ItemColumn.sex] === sex);
};

/** The first and the last level at which a box opens. */
function levelsOf(param: string): [number, number] {
  const [lowest = 0, highest = 0] = numbers(fields(param, ';')[0]);
  return [lowest, highest];
}

function opensAt(row: ItemRow | undefined): number {
  if (!row) return 0;
  const isBox = row[ItemColumn.useKind] === LEVEL_BOX && !!row[ItemColumn.useParam];
  return Math.max(row[ItemColumn.level], isBox ? levelsOf(row[ItemColumn.useParam])[0] : 0);
}

/** Offers to use or wear what has just come into the bag. */
export class WearOffersData extends DataBase {
  /** The player has looked at the reward for what he was the first to find. */
  equipFirstGetTips = true;
  /** Items whose offer is open, and on the mobile layout the offers themselves. */
  ViewShowId: Record<number, boolean | undefined> = {};
  useItemTipsViews = new Set<OfferView>();
  /** Offers of gear, in the order of their coming. */
  wearEquipTipsArr: OfferView[] = [];
  private readonly delayed: BagItem[] = [];
  private endDelay?: (() => void) | undefined;

  /** Offers to use an item that came, if it is one to be offered. */
  checkTip(item: BagItem, action: number, amount: number): void {
    const row = cm.item[item.itemId];
    if (!row || row[ItemColumn.kind] !== ItemKind.ITEM || action === RETURNED) return;
    const { level, career } = gd.player;
    if (level < row[ItemColumn.level] || (row[ItemColumn.career] && row[ItemColumn.career] !== career))
      return;
    if (!lists(cm.global[OFFERED_ITEMS]?.value, item.itemId)) return;
    const param = row[ItemColumn.useParam];
    if (row[ItemColumn.useKind] === LEVEL_BOX && param) {
      const [lowest, highest] = levelsOf(param);
      if (level < lowest || level > highest) return;
    } else if (row[ItemColumn.useKind] !== LEVEL_BOX && !itemConditon(row)) return;
    this.showViewShow(item, amount);
  }

  showViewShow(item: BagItem, amount: number): void {
    if (this.ViewShowId[item.itemId]) return this.sendNotif(10, { id: item.itemId, addc: amount });
    const view = NoticeUseItemView?.showNotice(item, amount);
    if (!view) return;
    this.ViewShowId[item.itemId] = true;
    if (Capability.mobileUI) this.useItemTipsViews.add(view);
  }

  /** Offers gear that is better than the worn, and items that are marked for it. */
  checkEquipGet(item: BagItem, checkNotices: boolean, _action = 0): void {
    const row = cm.item[item.itemId];
    if (!row || !checkNotices) return;
    if (row[ItemColumn.kind] === ItemKind.EQUIPMENT) {
      const gain = this.wearGain(item);
      if (gain) this.queue(item, row, gain);
    } else if (this.isOffered(row)) this.queue(item, row);
  }

  /** The power that the hero gains by a piece, if he may put it on. */
  wearGain(item: BagItem): number | undefined {
    const row = cm.item[item.itemId];
    const isOpen = !!row && !conditionShenEquip(row[ItemColumn.slot]) && itemConditon(row);
    return isOpen && suits(row) ? powerGain(item) : undefined;
  }

  private isOffered(row: ItemRow): boolean {
    const kind = row[ItemColumn.kind];
    const mark = row[ItemColumn.quickUse];
    if ((kind !== ItemKind.ITEM && kind !== ItemKind.PET_ITEM) || !mark || !itemConditon(row)) return false;
    if (!isOfUseNow(row)) return false;
    if (row[ItemColumn.useKind] === MORE_TIME && !checkFuBenBtn(FBButtonID.hj)) return false;
    if (mark !== '1') return !lists(gd.privilege.use, row[ItemColumn.id]);
    return (
      row[ItemColumn.useKind] !== MOUNT_CARD ||
      gd.zuoqi.checkCanUseDirectUpgradeCard(toNumber(row[ItemColumn.useParam]))
    );
  }

  private queue(item: BagItem, row: ItemRow, gain?: number): void {
    if (this.wearEquipTipsArr.some((view) => view.opd.data === item)) return;
    const lesser = gain ? this.lesserThan(item, gain) : [];
    for (const { view } of lesser) view.preDis();
    const view = NoticeWearEquipView?.showNotice(item, row, gain, gain ? gd.player.uid : undefined);
    if (view) this.wearEquipTipsArr.push(view);
    const story = gd.task.currentMainTask;
    if (story?.state === TaskState.Accepted && this.heldFor(nextGoal(story)) === item) view?.comeFirst();
    for (const { piece } of lesser) this.checkEquipGet(piece, true);
  }

  /** What a goal wants worn or learnt, when the hero has it with him. */
  heldFor(goalId = 0): BagItem | undefined {
    const { aim, param } = cm.goals[goalId] ?? {};
    if (aim !== GoalAim.WEAR && aim !== GoalAim.LEARN) return undefined;
    return Object.values(gd.bag.bagDic).find((item) => {
      const row = cm.item[item.itemId];
      if (!row) return false;
      if (aim === GoalAim.LEARN)
        return lists(param, toNumber(row[ItemColumn.useParam])) && suits(row) && this.isOffered(row);
      const slot = slotOf(item.itemId);
      return lists(param, slot) && !gd.worn.equipInfo[slot] && !!this.wearGain(item);
    });
  }

  /** Offers an item before all others, and says so; the bag opens where there is no room for offers. */
  remindOf(item: BagItem): void {
    const offer = () => this.wearEquipTipsArr.find(({ opd }) => opd.data === item);
    if (!offer()) this.checkEquipGet(item, true);
    offer()?.comeFirst();
    ncm.show(`${nameOf(item.itemId)}就在背包里`);
    if (!offer()?.visible) uim.show(BAG);
  }

  /** Offers for the same slot that wait until the better piece is worn: most are no gain then. */
  private lesserThan(item: BagItem, gain: number): { view: OfferView; piece: BagItem }[] {
    return this.wearEquipTipsArr.flatMap((view) => {
      const piece = view.opd.data as BagItem;
      if (cm.item[piece.itemId]?.[ItemColumn.kind] !== ItemKind.EQUIPMENT) return [];
      const isLesser = slotOf(piece.itemId) === slotOf(item.itemId) && (powerGain(piece) ?? 0) < gain;
      return isLesser ? [{ view, piece }] : [];
    });
  }

  /** The first offer was answered or closed: those that no longer hold go with it. */
  updateWearEquipTipsInfo(): void {
    for (let view = this.wearEquipTipsArr[0]; view; view = this.wearEquipTipsArr[0]) {
      const item = view.opd.data as BagItem;
      const row = cm.item[item.itemId];
      const mark = row?.[ItemColumn.quickUse] ?? '';
      const isMarked = mark && (fields(mark, '&').length === 2 || row?.[ItemColumn.kind] === ItemKind.ITEM);
      if (isMarked ? isOfUseNow(row!) : powerGain(item)) return;
      view.preDis();
      this.removeCurWearEquipTips(view);
    }
  }

  removeCurWearEquipTips(view: OfferView): void {
    this.wearEquipTipsArr = this.wearEquipTipsArr.filter((waiting) => waiting !== view);
  }

  /** Looks through the whole bag again. */
  checkBagEquipWear(): void {
    for (const view of this.wearEquipTipsArr.splice(0)) view.preDis();
    for (const item of Object.values(gd.bag.bagDic)) this.checkEquipGet(item, true);
  }

  /** The hero has risen: gear, books and boxes that were kept for his new level can be used now. */
  offerKept(before: number): void {
    for (const item of Object.values(gd.bag.bagDic)) {
      const level = opensAt(cm.item[item.itemId]);
      const isNew = level > before && level <= gd.player.level;
      if (isNew) this.checkEquipGet(item, true);
      if (isNew && !cm.item[item.itemId]?.[ItemColumn.quickUse]) this.checkTip(item, 0, item.count);
    }
  }

  /** Offers a piece again after some seconds. */
  updateJiaoxie(itemId: number, seconds: number): void {
    const piece = gd.bag.equipList.find((held) => held.itemId === itemId);
    if (!piece) return;
    this.delayed.push(piece);
    this.endDelay ??= clock.after(seconds * 1000, () => this.doCheckData(), this);
  }

  doCheckData(): void {
    this.endDelay?.();
    this.endDelay = undefined;
    for (const piece of this.delayed.splice(0)) this.checkEquipGet(piece, true);
  }

  /** Hides the offer on the screen, and shows it again; the mobile layout leaves it alone. */
  someTipsShowOrHinde(visible: boolean): void {
    const [first] = this.wearEquipTipsArr;
    if (first && !Capability.mobileUI) first.visible = visible;
  }
}
