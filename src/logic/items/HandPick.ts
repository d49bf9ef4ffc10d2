import type { Long } from '#platform/Long';
import { keyOf } from '../keys';

/** An owned item: its unique id tells it from its like. */
export interface Owned {
  itemId: number;
  lid: Long | null;
}

/**
 * What the player picks out of some items: those of a rule, and what he changed by hand. It is worked out anew whenever it
 * is asked, and what he took out by hand stays out, whatever comes and goes.
 */
export class HandPick<T extends Owned> {
  /** What the player put in (true) or took out (false), by unique id. */
  protected readonly byHand = new Map<string, boolean>();

  constructor(
    readonly items: () => readonly T[],
    private readonly rule: (item: T) => boolean = () => false,
  ) {}

  has(item: T): boolean {
    return this.byHand.get(keyOf(item.lid)) ?? this.rule(item);
  }

  /** It only goes because the player put it in himself. */
  isAdded(item: T): boolean {
    return this.has(item) && !this.rule(item);
  }

  set(item: T, on: boolean): void {
    this.byHand.set(keyOf(item.lid), on);
  }

  /** Puts an item in, unless the player has decided on it himself. */
  suggest(item: T): void {
    if (!this.byHand.has(keyOf(item.lid))) this.set(item, true);
  }

  /** Puts an item in, or takes it out. False: it can't be picked. */
  toggle(item: T): boolean {
    this.set(item, !this.has(item));
    return true;
  }

  picked(): T[] {
    return this.items().filter((item) => this.has(item));
  }

  /** The pick is done with. What the player took out stays out, or he would lose it at the next turn. */
  end(): void {
    for (const [key, isIn] of this.byHand) if (isIn) this.byHand.delete(key);
  }
}
