/**
 * The places of rows in an open list that hears of others: each stays under the finger whatever changes in it, and
 * what is new comes below. Clear it to sort anew.
 */
export class Places<T> {
  private keys: string[] = [];
  /** Whether something has gone since the last time, so that what stood below it has moved up. */
  hasGaps = false;

  constructor(private readonly keyOf: (row: T) => string) {}

  clear(): void {
    this.keys = [];
  }

  sorted(rows: readonly T[], compare: (a: T, b: T) => number): T[] {
    const places = new Map(this.keys.map((key, place) => [key, place]));
    const place = (row: T): number => places.get(this.keyOf(row)) ?? places.size;
    const sorted = rows.toSorted((a, b) => place(a) - place(b) || compare(a, b));
    const before = this.keys;
    this.keys = sorted.map(this.keyOf);
    this.hasGaps = before.some((key) => !this.keys.includes(key));
    return sorted;
  }
}
