import type { Hero } from './Hero';
import type { BagItem } from './items';

/** A sort of things that are set into pieces. */
interface Inset {
  in(item: BagItem): number[];
  /** Sets these in, in place of what is there. */
  set(item: BagItem, insetIds: number[]): void;
  fits?(pieceId: number, insetId: number): boolean;
  /** They have gone over from one piece to another. */
  passed?(hero: Hero, from: BagItem, to: BagItem): void;
}

const sorts: Inset[] = [];
/** Features name what can be set into pieces once: all that becomes of it when its piece goes or changes follows. */
export const isSetIn = (sort: Inset): void => void sorts.push(sort);

/** Takes everything out of a piece. */
export const emptied = (item: BagItem): number[] =>
  sorts.flatMap((sort) => {
    const insets = sort.in(item);
    if (insets.length > 0) sort.set(item, []);
    return insets;
  });

/** What was set into a piece stays with the hero when the piece is used up, or goes to somebody else. */
export function salvage(hero: Hero, item: BagItem): void {
  for (const itemId of emptied(item)) hero.getBack(itemId, 1);
}

/** A piece as somebody else gets it. */
export function bare(item: BagItem): BagItem {
  const copy = { ...item };
  for (const sort of sorts) sort.set(copy, []);
  return copy;
}

/** A piece takes the place of another one: what was set into that goes over, so that better gear never makes weaker. */
export function passOn(hero: Hero, from: BagItem, to: BagItem): void {
  for (const sort of sorts) {
    const insets = sort.in(from);
    const fits = insets.every((itemId) => sort.fits?.(to.itemId, itemId) ?? true);
    if (insets.length === 0 || sort.in(to).length > 0 || !fits) continue;
    sort.set(from, []);
    sort.set(to, insets);
    sort.passed?.(hero, from, to);
  }
}
