/*
 * Shows up to two ways to dig for the activity whose id is the window's data, each with its price
 * in items, and sends the dig. A tap runs through a row of checks and may end in a question about
 * buying the missing items, before the request goes out. The finds come back later as a
 * notification and are told from there. The second class adds the button for rewards that depend
 * on the number of digs.
 */
import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { itemCount } from '#logic/text/items';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { HuntModel } from '#net/models/HuntModel';
import { Long } from '#platform/Long';
import type { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import type { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import type { Label } from '#platform/ui/Label';
import { AlertDialog, cm, gd, uim } from '#registry';
import { costState } from '#ui/framework/costState';
import { UIBase } from '#ui/framework/UIBase';
import { canPay } from '#ui/units/common/Act';
import { UIData } from '#ui/framework/UIData';
import { Html } from '#logic/Html';
import { tellFinds } from '../hunts/hunting';

const [WAREHOUSE, COUNT_REWARDS] = [584, 740];
/** Milliseconds after a find in which nothing is dug. */
const REST = 500;
/**
 * The showType whose activities hold back digs until shenjianInitCreateItem is set, and send one
 * more request after each dig.
 */
const DIGS = 12;
/** What phones have at the bottom. */
const KEYS = 155;

interface Slot {
  btn: Button;
  item: BagEquipRender;
  txt: Label;
}

/** The two shovels on a map of buried treasures: one dig, or many at once. */
export class DigButtonCtrl extends skinned(UIBase<number>, 'DigButtonCtrlSkin') {
  /**
   * The place in this list is also the index into the ways of the activity, so the order of the
   * slots must follow the table's.
   */
  private readonly slots: readonly Slot[] = [
    { btn: this.img_dig1, item: this.item1, txt: this.txt_count1 },
    { btn: this.img_dig2, item: this.item2, txt: this.txt_count2 },
  ];
  protected override subjects = () => [gd.kept, gd.huntStorage, gd.bag, gd.angler, gd.digs, gd.xunbao];

  protected override myCreated(): void {
    this.slots.forEach(({ btn }, place) => this.addAutoEventListener(() => this.dig(place), btn));
    this.addAutoEventListener(() => uim.show(WAREHOUSE), this.btn_warehouse);
  }

  /**
   * An activity without a row gives an empty list, and draw then hides both slots.
   */
  private get ways() {
    return cm.fortreasureCost[this.opd.data ?? 0] ?? [];
  }

  override update(id: number, news?: unknown): void {
    if (id !== Notif.HUNTED) return;
    const { activityId, item } = news as Reply<typeof HuntModel, 12>;
    // Finds of another activity are passed over.
    if (activityId === this.opd.data) tellFinds(item);
  }

  protected override draw(): void {
    this.slots.forEach(({ btn, item, txt }, place) => {
      const way = this.ways[place];
      const cost = itemCount(way?.cost);
      // A way without a cost takes its button, icon and text away together.
      btn.visible = item.visible = txt.visible = !!cost;
      if (!cost) return;
      btn.label = `挖${way?.times ?? 1}次`;
      item.data = GridFactory.createItemGridVo(cost.itemId, Long.Zero, 1);
      const { held, colour } = costState(cost);
      txt.textFlow = Html.toEle(`${Html.str(Html.numToWan(held), colour)}/${cost.count}`);
    });
    this.updateHint(this.btn_warehouse, gd.huntStorage.xunbaoRecycleFlag);
  }

  /**
   * The order of the checks matters: a tap during the rest changes nothing, while a later refusal
   * has already cleared the old drops from the map.
   */
  private dig(place: number): void {
    const { digMap, xunbao } = gd;
    if (serverNow() - digMap.xunbaoTime < REST) return;
    // The splice empties the shared list first, so removing a drop can't disturb the loop.
    for (const drop of digMap.dropEntitys.splice(0)) drop.remove();
    if (digMap.xunbaoWaAct?.showType === DIGS && !digMap.shenjianInitCreateItem) return;
    const way = this.ways[place];
    const cost = itemCount(way?.cost);
    if (!way || !cost) return;
    // What the bag lacks is bought at the price of one piece: with a cost of 10, 7 in the bag and
    // a price of 5, 3 are missing and the sum is 15.
    const missing = cost.count - gd.bag.getCount(cost.itemId, true);
    const price = itemCount(way.price);
    if (missing <= 0) return this.send(cost.count);
    // With no price the item can't be bought here, so the player is told what he lacks.
    if (!price) return gd.using.showLack(cost.itemId);
    const sum = price.count * missing;
    if (!canPay(`${price.itemId}#${sum}`)) return;
    // Set by an earlier answer below and kept in gd.xunbao, so it outlives this window; from then
    // on missing items are paid for without a question.
    if (xunbao.xunbaoTips) return this.send(cost.count);
    const question = `还需要${missing}个${nameOf(cost.itemId)}，是否花费${sum}${nameOf(price.itemId)}购买${missing}个`;
    // Both ways of agreeing send the dig, and the second also remembers the choice. Other answers
    // do nothing.
    const answered = (answer: number): void => {
      if (answer === AlertDialog.AGREE_SELECT) xunbao.xunbaoTips = true;
      if (answer === AlertDialog.AGREE || answer === AlertDialog.AGREE_SELECT) this.send(cost.count);
    };
    AlertDialog.showAlert(question, '', ['取消', '确定'], { run: answered }, true, false, true);
  }

  private send(times: number): void {
    HuntModel.ins().send11(this.opd.data ?? 0, times);
    const row = gd.digMap.xunbaoWaAct;
    if (row?.showType === DIGS) HuntModel.ins().send30(row.id, gd.map.curMapId);
  }

  /** Beside the hero, who digs in the middle; on phones, which have keys there, below him. */
  override onResize(width: number, height: number): void {
    // In a view of 1000 by 600 the corner lands at 570, 260; on phones a control 200 wide starts
    // at 400 and ends 155 above the bottom.
    const middle = Math.floor(width / 2);
    if (Capability.mobileUI) this.position.set(middle - this.width / 2, height - KEYS - this.height);
    else this.position.set(middle + 70, Math.floor(height / 2) - 40);
  }
}

/** The same on the maps of mysteries, where the number of digs is rewarded, too. */
export class DigButtonCtrlExt extends skinned(DigButtonCtrl, 'DigButtonCtrlSkinExt') {
  protected override myCreated(): void {
    super.myCreated();
    // Asked anew at each tap, so the window opens for the map that the hero is on by then.
    const activity = (): number => gd.map.checkInShenMiWaBaoMap();
    this.addAutoEventListener(
      () => uim.showOrHide(COUNT_REWARDS, new UIData(null, activity())),
      this.btn_bz_rwd,
    );
  }

  /** Rewards that were left the last time wait behind their button. */
  override refr(): void {
    HuntModel.ins().send13(this.opd.data ?? 0);
  }

  protected override draw(): void {
    super.draw();
    this.updateHint(this.btn_bz_rwd, gd.digs.checkShenMiWaBaoHint());
  }
}
