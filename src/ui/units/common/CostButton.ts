import { itemCounts } from '#logic/text/items';
import { clock } from '#platform/services/Clock';
import { DOUBLE_TAP } from '#platform/ui/DoubleTap';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm } from '#registry';
import { ViewHint } from '#ui/framework/ViewHint';
import { asksForIt, type Deal, dressButton, perform, refusal } from './Act';
import { Asking } from './Asking';
import { StockRow } from './StockRow';

/** So long after its deal was done the button may come to offer another one, which no impatient tap is meant for. */
const AWAITED = 3000;
/** Charms and ingots are bought: a double tap spends them once, too. */
const DEAR = [2, 20];

/**
 * The golden button with its price above it: `<CostButton name="btn_up" auto="自动升星"/>`. With `auto` a second button
 * repeats the deal while it can be paid.
 */
export class CostButton extends skinned(Component, 'CostButtonSkin') {
  /** How many at once: pages with several such buttons ask it. */
  times = 1;
  /** The name of the button that repeats; none: there is no such button. */
  auto = '';
  /** A double tap does it once, however fast the first answer was: for what is made, not raised. */
  isSingle = false;
  /** Milliseconds between its requests. */
  pace = 200;
  private deal: Deal | undefined;
  /** What the player has last done with it, and when. */
  private done = { caption: '', time: -AWAITED };
  private changed = -DOUBLE_TAP;
  private stopRepeating: (() => void) | undefined;
  /** The server has not taken the last request of the repeating yet. */
  private isUnderWay = false;
  private readonly dots = new ViewHint();
  private readonly asking = new Asking();

  constructor(skinName?: string) {
    super(skinName);
    this.visible = false;
    this.price.itemRenderer = StockRow;
    onTap(this.btn, () => this.tapped());
    onTap(this.btn_auto, () => this.switchAuto());
    this.own(() => this.dots.dispose());
  }

  /** Without a deal it hides. */
  show(deal: Deal | undefined): void {
    this.visible = !!deal;
    this.deal = deal;
    if (!deal) return;
    const { caption, time } = this.done;
    if (deal.caption !== caption && clock.now < time + AWAITED) {
      this.done.time = -AWAITED;
      this.changed = clock.now;
    }
    const { unbound = false } = deal;
    const costs = itemCounts(deal.price).map((cost) => ({ ...cost, unbound }));
    this.price.visible = costs.length > 0;
    this.price.show(costs);
    dressButton(this.btn, deal);
    this.dots.updateHint(this.btn, asksForIt(deal));
    this.btn_auto.visible = this.auto !== '';
    this.dots.updateHint(this.btn_auto, this.auto !== '' && asksForIt(deal));
    this.btn_auto.label = this.repeats ? this.auto.replace('自动', '停止') : this.auto;
  }

  get repeats(): boolean {
    return this.stopRepeating !== undefined;
  }

  /** Ends the repeating, and tells why when it ran. */
  stop(why?: string): void {
    if (!this.repeats) return;
    this.stopRepeating?.();
    this.stopRepeating = undefined;
    this.btn_auto.label = this.auto;
    if (why) ncm.err(why);
  }

  private tapped(): void {
    const { deal } = this;
    if (!deal || clock.now < this.changed + DOUBLE_TAP) return;
    const act = (): boolean => {
      const isDone = perform(deal);
      if (isDone) this.done = { caption: deal.caption, time: clock.now };
      return isDone;
    };
    const isDear = itemCounts(deal.price).some(({ itemId }) => DEAR.includes(itemId));
    // What can't be done is told at every tap.
    if (refusal(deal) === undefined && (this.isSingle || isDear)) this.asking.once(act);
    else act();
  }

  private switchAuto(): void {
    if (this.repeats) return this.stop();
    // What can't be done once isn't begun: it is told as at a tap.
    if (this.deal && refusal(this.deal)) return void perform(this.deal);
    this.stopRepeating = clock.every(this.pace, () => this.repeat(), this);
    this.btn_auto.label = this.auto.replace('自动', '停止');
  }

  private repeat(): void {
    if (this.isUnderWay) return;
    const { deal } = this;
    const refused = deal ? refusal(deal) : '';
    if (refused !== undefined) return this.stop(refused);
    // The next one goes out when this one has come: who stops it pays for no more.
    this.isUnderWay = true;
    deal?.run?.();
    gd.serv.beat(() => (this.isUnderWay = false));
  }
}
