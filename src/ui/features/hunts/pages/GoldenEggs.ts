/*
 * Two egg pages that differ in show type and in where won prizes stand.
 */
import { gd } from '#registry';
import { EggPage } from '../EggPage';

export class GoldenEggs extends EggPage {
  static readonly showTypes = [100040];
  protected override subjects = () => [gd.draws];
}

/** What was won stands last. */
export class MoreGoldenEggs extends EggPage {
  static readonly showTypes = [110040];
  protected override subjects = () => [gd.draws];

  protected override inOrder<T extends { won: boolean }>(prizes: T[]): T[] {
    // `toSorted` is stable and leaves its input alone, so the order within both groups stays.
    return prizes.toSorted((a, b) => Number(a.won) - Number(b.won));
  }
}
