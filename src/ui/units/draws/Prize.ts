import type { Joined } from '#logic/text/joined';
import type { View } from '#platform/ui/View';

/** What a draw may give. */
export interface Prize {
  /** By what the server's answer names it. */
  key: number;
  /** "id#count" */
  item: Joined;
  /** A picture in place of the item's. */
  picture?: string;
  /** It can't be won again. */
  taken?: boolean;
  /** Written below it: how likely it is, how often it is worth the stake. */
  note?: string;
  /** It shines among the others. */
  special?: boolean;
}

/** Prizes that show which of them are won: a ring with a light, a wheel with a needle. */
export interface PrizeShow {
  /** Leads to them one after the other, the last first, and calls `done` at the end. What isn't there is left out. */
  run(won: readonly number[], done: () => void): void;
  /** Lights them at once. */
  light(won: readonly number[]): void;
  /** Ends a run at once, as it would have ended. */
  finish(): void;
  /** Lets them fly to a view, or into the bag. */
  fly(won: readonly number[], to?: View): void;
}
