/*
 * Runs a shop whose stock can be rolled anew, free of charge or for a price. refr() lists the
 * goods on sale, and draw() keeps the button, its hint and the countdown in step with the store. A
 * tap goes through askRoll(), which settles whether to ask first, and ends in roll(). When the
 * countdown runs out, the page requests the shop again.
 */
import { onSale } from '#data/trade/onSale';
import { StoreData } from '#data/trade/StoreData';
import { CallBack3 } from '#logic/CallBack';
import { toNumber } from '#logic/text/joined';
import { StoreModel } from '#net/models/StoreModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, gd } from '#registry';
import { goodsOffer } from '#ui/units/offers/goods';
import type { OfferSource } from '#ui/units/offers/Offer';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

const FIRST = 19820;
const ROLL_QUESTION = 191;
const Roll = { FREE: 0, PAID: 1 } as const;

/** A shop whose goods change by the clock or for charms; of each there is one. */
export class MysteryStorePage extends skinned(ActivityPage, 'MysteryStorePageSkin') {
  static readonly showTypes = [FIRST, 21010];
  protected override subjects = () => [gd.store, gd.bag];
  protected override readonly rulesId = 3813;

  private get shop(): number {
    const { showType, remarks } = this.row;
    // The first type has a fixed shop. Others name theirs in remarks, and a value that reads as 0
    // falls back to the second fixed shop.
    return showType === FIRST ? StoreData.Store_Mystery : toNumber(remarks) || StoreData.Store_Mystery_V2;
  }

  private get isFree(): boolean {
    return gd.store.hasFreeGoods(this.shop);
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_roll, () => this.askRoll());
    this.txt_next.over = () => StoreModel.ins().send2(this.shop);
  }

  override refr(): void {
    super.refr();
    this.prizes.show(rewardCells(this.row.param));
    this.list.show(this.source());
  }

  private source(): OfferSource {
    const { shop } = this;
    const offers = () =>
      onSale(shop).map((row) => {
        const before = toNumber(row.originalPrice);
        // Tenths of the old price, rounded up: 30 instead of 50 gives 6, and 33 instead of 50
        // gives 7. An old price of 0 makes this number meaningless, so the next line then leaves
        // the discount out.
        const tenths = Math.ceil((toNumber(row.price) / before) * 10);
        return { ...goodsOffer(row, true), discount: before ? `${tenths}折` : undefined };
      });
    return { from: [gd.store], ask: () => StoreModel.ins().send2(shop), offers };
  }

  private askRoll(): void {
    if (this.isFree) return this.roll(Roll.FREE);
    // A paid roll goes ahead unasked once the player has ticked the question away; a free one
    // never asks.
    if (!gd.store.smStoreRefreshCostAlert) return this.roll(Roll.PAID);
    const answered = (answer: number): void => {
      // Relies on the order of the dialog's constants: answers from CANCEL_SELECT up switch the
      // question off. That happens even when the player declines, since rolling is decided
      // separately below.
      if (answer >= AlertDialog.CANCEL_SELECT) gd.store.smStoreRefreshCostAlert = false;
      const { AGREE, AGREE_SELECT } = AlertDialog;
      if (answer === AGREE || answer === AGREE_SELECT) this.roll(Roll.PAID);
    };
    AlertDialog.showAlertById(ROLL_QUESTION, new CallBack3(answered));
  }

  private roll(kind: number): void {
    StoreModel.ins().send7(kind, this.shop);
  }

  protected override draw(): void {
    const { isFree } = this;
    // The goods change with each roll, so their coins are gathered again at every draw, without
    // repeats.
    this.held.show(...new Set(onSale(this.shop).map(({ moneyType }) => moneyType)));
    this.btn_roll.label = isFree ? '免费刷新' : '立即刷新';
    this.updateHint(this.btn_roll, isFree);
    this.updateUIEff(this.btn_roll, isFree ? 'btn_eff_red' : null);
    this.txt_next.visible = !isFree;
    // An unknown time counts as 0. While a free roll waits, the countdown is hidden.
    this.txt_next.until(gd.store.storeTimeDic[this.shop] ?? 0);
  }
}
