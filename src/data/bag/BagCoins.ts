import { nameOf } from '#logic/items';
import { DataBase } from '../DataBase';
import { type CoinField, coinFields, coinPair, silentCoins } from './coins';
import type { BagLine } from './lines';

const noCoins = Object.fromEntries(Object.values(coinFields).map((field) => [field, 0]));

/** A data object with a number for each currency that has a name. */
const WithCoins = class extends DataBase {
  constructor() {
    super();
    Object.assign(this, noCoins);
  }
} as new () => DataBase & Record<CoinField, number>;

/** The hero's currencies. */
export class BagCoins extends WithCoins {
  coins: Record<number, number> = {};
  /** What the change being worked on tells the player. */
  showArrs: BagLine[] = [];

  get allgold(): number {
    return this.gold + this.binding_gold;
  }

  get allmoney(): number {
    return this.money + this.binding_money;
  }

  /** Takes a currency's new value; unknown ids have no field and tell nothing. */
  updateCoin(id: number, value: number, addLine = true): void {
    const field: CoinField | undefined = coinFields[id as keyof typeof coinFields];
    if (!field) return;
    const change = value - this[field];
    this[field] = value;
    if (!addLine || change === 0 || silentCoins.includes(id)) return;
    this.showArrs.push({ gain: change > 0, text: `${nameOf(id)} *${Math.abs(change)}` });
  }

  protected coinCount(id: number, withBound: boolean): number {
    const ids = withBound ? coinPair(id) : [id];
    return ids.reduce((sum, coin) => sum + (this.coins[coin] ?? 0), 0);
  }
}
