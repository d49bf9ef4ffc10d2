/*
 * Turns the list of timed offers into a lookup by gift, a flag for each group and one flag for the
 * whole. Login clears the old state before asking, and the reply then rebuilds it and notifies.
 */
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { rowsBy } from '#logic/rows';
import { secondsLeft } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { TimegiftModel } from '#net/models/TimegiftModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

type Offers = Reply<typeof TimegiftModel, 1>;
type Offer = NonNullable<Offers[number]>;

/** Gifts that are on offer for a while. */
export class TimeGiftData extends DataBase {
  data: Record<number, Offer | undefined> = {};
  /** Some gift is on offer. */
  giftIsOpen = false;
  /** By group: nothing of it can be bought. */
  giftBuy: Record<number, boolean> = {};
  /** The button calls for attention once. */
  tips = true;

  override sendLoginReq(): void {
    // Clearing giftIsOpen also means that the next reply turns tips on again.
    this.resetData();
    TimegiftModel.ins().send2();
  }

  resetData(): void {
    this.data = {};
    this.giftBuy = {};
    this.giftIsOpen = false;
  }

  updateData(list: Offers): void {
    const offers = present(list);
    // This has to precede the assignments below, as it compares with the previous offers: with two
    // held and three arriving, tips turns on.
    if (!this.giftIsOpen || offers.length !== Object.keys(this.data).length) this.tips = true;
    this.data = Object.fromEntries(offers.map((offer) => [offer.configId, offer]));
    const groups = [...rowsBy(cm.timeGifg, 'group').keys()];
    this.giftBuy = Object.fromEntries(
      groups.map((group) => [group, !offers.some((one) => isOpen(one, group))]),
    );
    this.giftIsOpen = Object.values(this.giftBuy).includes(false);
    this.sendNotif(773);
  }
}

function isOpen({ configId, count, time }: Offer, group: number): boolean {
  // With a number of 3, a count of 2 is still open and 3 is not. An offer without a configured row
  // belongs to no group.
  const gift = cm.timeGifg[configId];
  return (
    gift?.group === group &&
    count < gift.number &&
    secondsLeft(time + gift.overtime) > 0 &&
    checkCondition(gift.conditions)
  );
}
