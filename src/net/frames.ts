/** The frame around every message, both ways: int32 total length, int32 message id, int16 1, then the body. */
const HEADER = 10;
const LONGEST = 1 << 24;
const HIGHEST_ID = 999_999;

export function frame(id: number, body?: Uint8Array): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(HEADER + (body?.length ?? 0));
  const view = new DataView(bytes.buffer);
  view.setInt32(0, bytes.length);
  view.setInt32(4, id);
  view.setInt16(8, 1);
  if (body) bytes.set(body, HEADER);
  return bytes;
}

/**
 * Cuts a stream of bytes into messages, however they arrive. A damaged header costs its own frame only: reading
 * goes on where whole frames follow again.
 */
export class FrameReader {
  private bytes = new Uint8Array();
  private view = new DataView(this.bytes.buffer);

  constructor(private readonly deliver: (id: number, body: Uint8Array) => void) {}

  take(chunk: Uint8Array): void {
    this.append(chunk);
    const { bytes, view } = this;
    const { length } = bytes;
    let at = 0;
    while (length - at >= HEADER) {
      const end = this.endOf(at);
      const clean = end === length || (end > 0 && end < length && this.mayStartAt(end));
      if (!clean) {
        const next = end > 0 ? this.nextFrame(at + HEADER, true) : this.nextFrame(at + 1, false);
        if (end < 0 || (next > 0 && next < end)) {
          const skipped = (next > 0 ? next : length) - at;
          console.error(
            `frame dropped: id ${view.getInt32(at + 4)}, length ${view.getInt32(at)} at byte ${at}; ${skipped} bytes skipped`,
          );
          at += skipped;
          continue;
        }
        if (end > length) break;
      }
      const id = view.getInt32(at + 4);
      try {
        this.deliver(id, bytes.subarray(at + HEADER, end));
      } catch (error) {
        console.error(`message ${id} failed:`, error);
      }
      at = end;
    }
    this.bytes = bytes.subarray(at);
  }

  private append(chunk: Uint8Array): void {
    if (this.bytes.length === 0) {
      this.bytes = chunk as Uint8Array<ArrayBuffer>;
    } else {
      const joined = new Uint8Array(this.bytes.length + chunk.length);
      joined.set(this.bytes);
      joined.set(chunk, this.bytes.length);
      this.bytes = joined;
    }
    this.view = new DataView(this.bytes.buffer, this.bytes.byteOffset, this.bytes.length);
  }

  /** Where the frame at this place ends; -1 when no frame can start here. */
  private endOf(at: number): number {
    const size = this.view.getInt32(at);
    const id = this.view.getInt32(at + 4);
    const sound =
      size >= HEADER && size <= LONGEST && id > 0 && id <= HIGHEST_ID && this.view.getInt16(at + 8) === 1;
    return sound ? at + size : -1;
  }

  private mayStartAt(at: number): boolean {
    return this.bytes.length - at < HEADER || this.endOf(at) > 0;
  }

  /**
   * The first place from here on where a frame can start; -1 without one. Inside what may yet be a sound body, only
   * a frame that another one or the end of the bytes follows counts.
   */
  private nextFrame(from: number, inBody: boolean): number {
    const { length } = this.bytes;
    for (let at = from; at <= length - HEADER; at++) {
      const end = this.endOf(at);
      if (end > 0 && (!inBody || end === length || (end <= length - HEADER && this.endOf(end) > 0)))
        return at;
    }
    return -1;
  }
}
