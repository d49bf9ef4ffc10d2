/*
 * Turns numbers, longs, texts and raw bytes into one growing run of bytes. Each write first claims
 * its space through `room`, which advances `length` and may replace the buffer, so `buffer` and
 * `view` may be used only after that call.
 */
import type { Long } from './Long';

const utf8 = new TextEncoder();

/** Writes values one after the other into bytes that grow as needed. The counterpart of `ByteReader`. */
export class ByteWriter {
  private buffer: Uint8Array<ArrayBuffer>;
  private view: DataView;
  length = 0;

  constructor(
    private readonly littleEndian = false,
    capacity = 64,
  ) {
    this.buffer = new Uint8Array(capacity);
    this.view = new DataView(this.buffer.buffer);
  }

  /** The bytes written so far. */
  get bytes(): Uint8Array<ArrayBuffer> {
    // Shares memory with the buffer until the next growth, so it is no lasting copy.
    return this.buffer.subarray(0, this.length);
  }

  private room(size: number): number {
    const at = this.length;
    this.length += size;
    if (this.length > this.buffer.length) {
      // Doubles, or takes what is needed if that is more: 100 bytes after 60 in a buffer of 64
      // make 160.
      const grown = new Uint8Array(Math.max(this.length, this.buffer.length * 2));
      grown.set(this.buffer);
      this.buffer = grown;
      // The old view would still write into the old buffer.
      this.view = new DataView(grown.buffer);
    }
    return at;
  }

  writeByte(value: number): void {
    const at = this.room(1);
    this.view.setInt8(at, value);
  }

  writeBoolean(value: boolean): void {
    this.writeByte(value ? 1 : 0);
  }

  writeShort(value: number): void {
    const at = this.room(2);
    this.view.setInt16(at, value, this.littleEndian);
  }

  writeInt(value: number): void {
    const at = this.room(4);
    this.view.setInt32(at, value, this.littleEndian);
  }

  writeLong(value: Long): void {
    const at = this.room(8);
    const { littleEndian } = this;
    this.view.setInt32(at, littleEndian ? value.low : value.high, littleEndian);
    this.view.setInt32(at + 4, littleEndian ? value.high : value.low, littleEndian);
  }

  /** Whole numbers of up to 51 bits and their negatives; a fraction is cut off. */
  writeVarInt(value: number, unsigned = false): void {
    const whole = Math.trunc(value) || 0;
    // Folds the sign into the lowest bit: -1 becomes 1, and 64 becomes 128, written as 80 01.
    let rest = unsigned ? whole : whole < 0 ? -2 * whole - 1 : 2 * whole;
    while (rest >= 0x80) {
      this.writeByte((rest % 0x80) | 0x80);
      // Divides because a shift would cut the number to 32 bits.
      rest = Math.floor(rest / 0x80);
    }
    this.writeByte(rest);
  }

  writeString(value: string): void {
    const text = utf8.encode(value);
    this.writeVarInt(text.length, true);
    this.writeBytes(text);
  }

  writeBytes(value: Uint8Array): void {
    const at = this.room(value.length);
    this.buffer.set(value, at);
  }
}
