/** Chance from a seed: the same one plays the same game. */
export class Dice {
  constructor(private state: number) {}

  /** From 0 to 1. */
  readonly roll = (): number => {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };

  between(least: number, most: number): number {
    return least + this.roll() * (most - least);
  }

  whole(least: number, most: number): number {
    return Math.floor(this.between(least, most + 1));
  }

  pick<T>(things: readonly T[]): T | undefined {
    return things[Math.floor(this.roll() * things.length)];
  }

  /** One of several things, by how much each weighs. */
  weigh<T>(things: readonly T[], weightOf: (thing: T) => number): T | undefined {
    let left = this.roll() * things.reduce((sum, thing) => sum + weightOf(thing), 0);
    return things.find((thing) => (left -= weightOf(thing)) <= 0) ?? things.at(-1);
  }
}
