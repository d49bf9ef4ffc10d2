import { EggPage } from '../EggPage';

export class GoldenEggs extends EggPage {
  static readonly showTypes = [100040];
}

/** What was won stands last. */
export class MoreGoldenEggs extends EggPage {
  static readonly showTypes = [110040];

  protected override inOrder<T extends { won: boolean }>(prizes: T[]): T[] {
    return prizes.toSorted((a, b) => Number(a.won) - Number(b.won));
  }
}
