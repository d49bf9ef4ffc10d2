/*
 * Switches a gift window between claims earned by progress and offers to buy. Subclasses supply
 * the tabs and both lists; the base decides which list is visible and fills that one alone. A
 * change of tab is reported through `looked` before the redraw, so marks cleared there are already
 * gone from the tabs.
 */
import type { Claim } from '#data/shapes/claims';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import type { Offer } from '#ui/units/offers/Offer';

export const Gifts = { GIVEN: 0, SOLD: 1 } as const;

/** What progress gives on one tab, and what it lets buy on the other. */
export abstract class GiftTabs extends skinned(PopUpBase<number>, 'TowerGiftsSkin') {
  protected abstract choices(): Choice[];
  protected abstract claims(): Claim[];
  protected abstract offers(): Offer[];
  /** The player has turned to a tab. */
  protected looked(_tab: number): void {}

  protected override myCreated(): void {
    super.myCreated();
    this.own(
      this.tabs.onChoose((tab) => {
        this.looked(tab);
        this.draw();
      }),
    );
  }

  protected override draw(): void {
    // The tabs come first, because the chosen one is read from them on the next line.
    this.tabs.show(this.choices());
    const isSold = this.tabs.chosen === Gifts.SOLD;
    this.scr_claims.visible = !isSold;
    this.scr_offers.visible = isSold;
    if (isSold) this.list_offers.show(this.offers());
    else this.list_claims.show(this.claims());
  }
}
