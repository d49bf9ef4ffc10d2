import { joinBytes } from '#platform/joinBytes';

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
 * Cuts a stream of bytes into messages, however they arrive. A sound header is believed until its bytes are there; a
 * damaged one costs its own frame only, for reading goes on where whole frames follow again.
 */
export class FrameReader {
  private pieces: Uint8Array[] = [];
  private held = 0;
  /** How many bytes there must be before it's worth looking at them. */
  private wanted = HEADER;
  private view: DataView = new DataView(new ArrayBuffer(0));

  constructor(private readonly deliver: (id: number, body: Uint8Array) => void) {}

  take(chunk: Uint8Array): void {
    this.pieces.push(chunk);
    this.held += chunk.length;
    if (this.held < this.wanted) return;
    const bytes = this.pieces.length === 1 ? this.pieces[0]! : joinBytes(this.pieces);
    const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
    this.view = view;
    const { length } = bytes;
    let at = 0;
    this.wanted = HEADER;
    while (length - at >= HEADER) {
      const end = this.endOf(at);
      if (end > length) {
        this.wanted = end - at;
        break;
      }
      const next = this.otherFrame(at, end);
      if (next > 0) {
        console.error(
          `frame dropped: id ${view.getInt32(at + 4)}, length ${view.getInt32(at)} at byte ${at}; ${next - at} bytes skipped`,
        );
        at = next;
        continue;
      }
      const id = view.getInt32(at + 4);
      try {
        this.deliver(id, bytes.subarray(at + HEADER, end));
      } catch (error) {
        console.error(`message ${id} failed:`, error);
      }
      at = end;
    }
    this.pieces = at < length ? [bytes.subarray(at)] : [];
    this.held = length - at;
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
    return this.view.byteLength - at < HEADER || this.endOf(at) > 0;
  }

  /** Where reading goes on instead when the header at this place must be damaged; -1 when its frame stands. */
  private otherFrame(at: number, end: number): number {
    if (end > 0) return this.mayStartAt(end) ? -1 : this.nextWhole(at + HEADER, end);
    const { byteLength: length } = this.view;
    const whole = this.nextWhole(at + 1, length);
    return whole > 0 ? whole : this.nextBegun(at + 1);
  }

  /**
   * The first place between these two where a frame starts that another one or the end of the bytes follows; -1 without
   * one.
   */
  private nextWhole(from: number, to: number): number {
    const { byteLength: length } = this.view;
    for (let at = from; at < to && at <= length - HEADER; at++) {
      const end = this.endOf(at);
      if (end === length || (end > 0 && end <= length - HEADER && this.endOf(end) > 0)) return at;
    }
    return -1;
  }

  /** The first place from here on where a frame may start that is still to come; without one, the end. */
  private nextBegun(from: number): number {
    const { byteLength: length } = this.view;
    for (let at = from; at <= length - HEADER; at++) if (this.endOf(at) > 0) return at;
    return length;
  }
}
