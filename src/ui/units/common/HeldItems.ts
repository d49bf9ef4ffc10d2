import { coinPair } from '#data/bag/coins';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { DrawSoon } from '#ui/framework/DrawSoon';
import { StockRow } from './StockRow';

/** What the hero holds of some items, with their icons: `held.show(1, 499)`. It follows the bag. */
export class HeldItems extends skinned(Component, 'HeldItemsSkin') {
  private items: readonly number[] = [];
  private isFree = false;
  private readonly drawing = new DrawSoon(() => this.draw());

  constructor(skinName?: string) {
    super(skinName);
    this.list.itemRenderer = StockRow;
    this.own(() => this.drawing.stop());
  }

  show(...items: readonly number[]): void {
    this.follow(items, false);
  }

  /** The same without bound money, where that doesn't count. */
  showFree(...items: readonly number[]): void {
    this.follow(items, true);
  }

  private follow(items: readonly number[], isFree: boolean): void {
    this.items = items;
    this.isFree = isFree;
    this.drawing.follow(gd.bag);
    this.draw();
  }

  private draw(): void {
    this.list.show(this.items.map((itemId) => ({ itemId, unbound: this.isFree || this.showsTwin(itemId) })));
  }

  /** A currency counts with its bound form, unless that stands beside it. */
  private showsTwin(itemId: number): boolean {
    return coinPair(itemId).some((coin) => coin !== itemId && this.items.includes(coin));
  }
}
