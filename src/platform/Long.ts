/** A 64-bit signed integer, kept as two 32-bit halves: unique ids of items, roles and guilds. */
export class Long {
  static readonly Zero = new Long(0, 0);
  #text?: string;

  constructor(
    readonly high: number,
    readonly low: number,
  ) {
    this.high = high | 0;
    this.low = low | 0;
  }

  static fromNumber(value: number): Long {
    if (value === 0) return Long.Zero;
    return new Long(Math.floor(value / 0x100000000), (value % 0x100000000) | 0);
  }

  static fromString(text: string): Long {
    const value = BigInt.asIntN(64, BigInt(text));
    return new Long(Number(value >> 32n), Number(BigInt.asIntN(32, value)));
  }

  equals(other: Long | null | undefined): boolean {
    return !!other && this.high === other.high && this.low === other.low;
  }

  isZero(): boolean {
    return this.high === 0 && this.low === 0;
  }

  toNumber(): number {
    return this.high * 0x100000000 + (this.low >>> 0);
  }

  /** The decimal text, which serves as a key: it is made once. */
  toString(): string {
    if (this.#text === undefined) {
      const small = this.high === 0 || (this.high === -1 && this.low < 0);
      this.#text = small
        ? String(this.toNumber())
        : String((BigInt(this.high) << 32n) | BigInt(this.low >>> 0));
    }
    return this.#text;
  }
}
