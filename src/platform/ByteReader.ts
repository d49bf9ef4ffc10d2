import { Long } from './Long';

const utf8 = new TextDecoder('utf-8', { ignoreBOM: true });
/** Up to this many bytes a loop is many times faster than the browser's decoder. */
const SHORT = 64;

/** UTF-8 of up to three bytes a letter; nothing for whatever else the bytes hold. */
function readShortText(bytes: Uint8Array, from: number, end: number): string | undefined {
  let text = '';
  for (let at = from; at < end; ) {
    const first = bytes[at++]!;
    if (first < 0x80) {
      text += String.fromCharCode(first);
      continue;
    }
    const more = first >= 0xc2 && first < 0xe0 ? 1 : first >= 0xe0 && first < 0xf0 ? 2 : 0;
    if (more === 0 || at + more > end) return undefined;
    let code = first & (0x3f >> more);
    for (let i = 0; i < more; i++) {
      const next = bytes[at++]!;
      if ((next & 0xc0) !== 0x80) return undefined;
      code = (code << 6) | (next & 0x3f);
    }
    if (more === 2 && (code < 0x800 || (code >= 0xd800 && code < 0xe000))) return undefined;
    text += String.fromCharCode(code);
  }
  return text;
}

/** Reads values from bytes in order; big-endian unless told otherwise. Reading past the end throws a `RangeError`. */
export class ByteReader {
  position = 0;
  private readonly view: DataView;

  constructor(
    readonly bytes: Uint8Array,
    private readonly littleEndian = false,
  ) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  get bytesAvailable(): number {
    return this.bytes.length - this.position;
  }

  private take(size: number): number {
    const at = this.position;
    if (size < 0 || at + size > this.bytes.length) {
      throw new RangeError(`needs ${size} bytes at ${at}, has ${this.bytes.length - at}`);
    }
    this.position = at + size;
    return at;
  }

  readByte(): number {
    return this.view.getInt8(this.take(1));
  }

  readUnsignedByte(): number {
    return this.view.getUint8(this.take(1));
  }

  readBoolean(): boolean {
    return this.readByte() !== 0;
  }

  readShort(): number {
    return this.view.getInt16(this.take(2), this.littleEndian);
  }

  readInt(): number {
    return this.view.getInt32(this.take(4), this.littleEndian);
  }

  readLong(): Long {
    const at = this.take(8);
    const first = this.view.getInt32(at, this.littleEndian);
    const second = this.view.getInt32(at + 4, this.littleEndian);
    return this.littleEndian ? new Long(second, first) : new Long(first, second);
  }

  /** Seven bits a byte, lowest first. Signed values are folded (0, -1, 1, -2 ...) unless `unsigned`. */
  readVarInt(unsigned = false): number {
    const { bytes } = this;
    const start = this.position;
    let value = 0;
    let factor = 1;
    let at = start;
    for (;;) {
      const byte = bytes[at++];
      if (byte === undefined) throw new RangeError(`an integer at ${start} has no end`);
      value += (byte & 0x7f) * factor;
      if (byte < 0x80) break;
      factor *= 0x80;
      if (at - start > 8) throw new RangeError(`an integer at ${start} is longer than 8 bytes`);
    }
    this.position = at;
    if (unsigned) return value;
    return value % 2 === 0 ? value / 2 : -(value + 1) / 2;
  }

  /** UTF-8 text behind its length in bytes. */
  readString(): string {
    const length = this.readVarInt(true);
    const at = this.take(length);
    if (length === 0) return '';
    const short = length <= SHORT ? readShortText(this.bytes, at, at + length) : undefined;
    return short ?? utf8.decode(this.bytes.subarray(at, at + length));
  }

  readBytes(length: number): Uint8Array {
    const at = this.take(length);
    return this.bytes.subarray(at, at + length);
  }
}
