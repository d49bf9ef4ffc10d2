import type { Joined } from '#logic/text/joined';

/** A place in a ranking. */
export interface Rank {
  /** Counted from 1; 0: not ranked. Without one it is no place at all. */
  rank?: number;
  /** In place of the number: "4-10". */
  place?: string | undefined;
  name: string;
  /** What an empty place asks for, marked up. */
  need?: string | undefined;
  score?: string | number;
  own?: boolean;
  /** What the place brings: "id#count&id#count". */
  reward?: Joined;
}

/** In the order of their places, those without one last; a copy. */
export const ranked = (ranks: readonly Rank[]): Rank[] =>
  ranks.toSorted((a, b) => (a.rank || Infinity) - (b.rank || Infinity));

/** The own place, or how it stands without one. */
export const ownRank = (ranks: readonly Rank[], without: Omit<Rank, 'rank'>): Rank =>
  ranks.find(({ own }) => own) ?? { ...without, rank: 0 };
