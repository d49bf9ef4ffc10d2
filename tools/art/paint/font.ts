/** Reads the outlines of letters from a TrueType font. */
import { Path2D } from '@napi-rs/canvas';
import { readFileSync } from 'node:fs';

export interface Letter {
  /** How far the next letter stands, and the outline on its baseline, both as shares of the letter's height. */
  wide: number;
  path: Path2D;
}

/**
 * Measured in shares of the letter's height, with y growing downwards as on a canvas.
 */
interface Corner {
  x: number;
  y: number;
  /** On the outline; the others only pull it. */
  on: boolean;
}

export class Font {
  private readonly data: DataView;
  /**
   * Where each table starts, in bytes from the start of the file, by its four-letter tag.
   */
  private readonly tables = new Map<string, number>();
  /**
   * One unit of the font as a share of the letter's height: 0.001 if the font counts 1000 to a
   * letter.
   */
  private readonly unit: number;
  private readonly numbers = new Map<string, number>();

  constructor(file: string) {
    // A Buffer can be a window onto a larger block of memory, so its offset and length must go
    // along.
    const { buffer, byteOffset, length } = readFileSync(file);
    const data = new DataView(buffer, byteOffset, length);
    this.data = data;
    // The directory starts at byte 12 with 16 bytes a table: tag, checksum, offset, length. It
    // must be read before anything calls table().
    for (let i = 0, at = 12; i < data.getUint16(4); i++, at += 16) {
      const tag = String.fromCharCode(...[0, 1, 2, 3].map((n) => data.getUint8(at + n)));
      this.tables.set(tag, data.getUint32(at + 8));
    }
    this.unit = 1 / data.getUint16(this.table('head') + 18);
    this.readNumbers();
  }

  letter(sign: string): Letter | undefined {
    const number = this.numbers.get(sign);
    if (number === undefined) return undefined;
    const measured = this.data.getUint16(this.table('hhea') + 34);
    // Letters past the last measured one share its width: with 3 measured, letter 7 takes entry 2.
    const wide = this.data.getUint16(this.table('hmtx') + Math.min(number, measured - 1) * 4) * this.unit;
    const path = new Path2D();
    for (const line of this.outline(number)) this.draw(path, line);
    return { wide, path };
  }

  private table(tag: string): number {
    const at = this.tables.get(tag);
    if (at === undefined) throw new Error(`the font has no table ${tag}`);
    return at;
  }

  /** The letters' numbers, from the list of the first 65,536 signs. */
  private readNumbers(): void {
    const { data } = this;
    const all = this.table('cmap');
    for (let i = 0; i < data.getUint16(all + 2); i++) {
      const list = all + data.getUint32(all + 8 + i * 8);
      // Other formats of the list are passed over.
      if (data.getUint16(list) !== 4) continue;
      const size = data.getUint16(list + 6);
      for (let s = 0; s < size; s += 2) {
        // Four columns of two-byte entries, one entry a range; size is a column's length in bytes.
        // Two spare bytes follow the first column, so with 3 ranges (size 6) they start at 14, 22,
        // 28 and 34.
        const [last, first, shift, far] = [14, 16 + size, 16 + size * 2, 16 + size * 3].map((column) =>
          data.getUint16(list + column + s),
        ) as [number, number, number, number];
        for (let code = first; code <= last && code < 0xffff; code++) {
          // The offset counts from the place where it is itself stored, hence the s in the sum.
          const place = list + 16 + size * 3 + s + far + (code - first) * 2;
          const number = far ? data.getUint16(place) : code;
          // Number 0 means that the font lacks the sign, so letter() finds nothing for it. The sum
          // wraps at 65,536, which lets a shift go backwards: 65 + 65507 gives 36.
          if (number) this.numbers.set(String.fromCharCode(code), (number + shift) & 0xffff);
        }
      }
    }
  }

  private outline(number: number): Corner[][] {
    const { data } = this;
    const isLong = data.getUint16(this.table('head') + 50) === 1;
    // The short form stores half the offset. A letter ends where the next one starts.
    const [from, to] = [number, number + 1].map((n) =>
      isLong ? data.getUint32(this.table('loca') + n * 4) : data.getUint16(this.table('loca') + n * 2) * 2,
    ) as [number, number];
    // A sign without ink, such as a space, still has a width.
    if (from === to) return [];
    let at = this.table('glyf') + from;
    const lines = data.getInt16(at);
    // Past the count of lines and the four numbers of the bounding box.
    at += 10;
    if (lines < 0) return this.joined(at);
    const ends = Array.from({ length: lines }, (_, i) => data.getUint16(at + i * 2));
    at += lines * 2;
    // Skips the hinting instructions, which stand behind their own length.
    at += 2 + data.getUint16(at);
    const count = (ends.at(-1) ?? -1) + 1;
    const flags: number[] = [];
    while (flags.length < count) {
      const flag = data.getUint8(at++);
      // Bit 8 says that a count follows: the flag then holds for that many further corners too.
      const times = flag & 8 ? data.getUint8(at++) : 0;
      for (let i = 0; i <= times; i++) flags.push(flag);
    }
    // Corners are stored as steps from the one before. For a one-byte step the second bit gives
    // the sign, set meaning plus; otherwise it means no step at all, and nothing is stored.
    const along = (short: number, same: number): number[] => {
      let value = 0;
      return flags.map((flag) => {
        if (flag & short) value += flag & same ? data.getUint8(at++) : -data.getUint8(at++);
        else if (!(flag & same)) {
          value += data.getInt16(at);
          at += 2;
        }
        return value * this.unit;
      });
    };
    // Both calls move the same reading position, and all x steps are stored ahead of the y steps,
    // so this order must stay.
    const xs = along(2, 16);
    const ys = along(4, 32);
    const corners = flags.map((flag, i): Corner => ({ x: xs[i]!, y: -ys[i]!, on: (flag & 1) > 0 }));
    // Ends are the last corner of each line, inclusive: [3, 7] cuts corners 0 to 3 and 4 to 7.
    return ends.map((end, i) => corners.slice(i > 0 ? ends[i - 1]! + 1 : 0, end + 1));
  }

  /** A letter that is put together from others. */
  private joined(at: number): Corner[][] {
    const { data } = this;
    const lines: Corner[][] = [];
    // Starts with the "more follows" bit set so that the first part is read; from then on each
    // part's own flag decides.
    for (let flag = 0x20; flag & 0x20; ) {
      flag = data.getUint16(at);
      const part = data.getUint16(at + 2);
      const [dx, dy] =
        flag & 1
          ? [data.getInt16(at + 4), data.getInt16(at + 6)]
          : [data.getInt8(at + 4), data.getInt8(at + 5)];
      // On to the next part: two-byte offsets make 8 bytes, one-byte offsets 6, and a transform
      // adds 2, 4 or 8.
      at += flag & 1 ? 8 : 6;
      at += flag & 0x80 ? 8 : flag & 0x40 ? 4 : flag & 8 ? 2 : 0;
      for (const line of this.outline(part))
        lines.push(line.map(({ x, y, on }) => ({ x: x + dx * this.unit, y: y - dy * this.unit, on })));
    }
    return lines;
  }

  private draw(path: Path2D, line: Corner[]): void {
    const between = (a: Corner, b: Corner): Corner => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2, on: true });
    // Between two corners that pull, the outline passes through the middle.
    const full = line.flatMap((corner, i) => {
      const next = line[(i + 1) % line.length]!;
      return corner.on || next.on ? [corner] : [corner, between(corner, next)];
    });
    // Only an empty line has no corner on the outline, since two pulling neighbours have just got
    // one between them.
    const start = full.findIndex(({ on }) => on);
    if (start < 0) return;
    // The first corner comes again at the end, so that a pulling corner in last place still has a
    // point to curve to.
    const turn = [...full.slice(start), ...full.slice(0, start + 1)];
    path.moveTo(turn[0]!.x, turn[0]!.y);
    for (let i = 1; i < turn.length; i++) {
      const corner = turn[i]!;
      if (corner.on) path.lineTo(corner.x, corner.y);
      else {
        // Always on the outline, thanks to the added middles; the extra step keeps it from being
        // drawn twice.
        const end = turn[++i]!;
        path.quadraticCurveTo(corner.x, corner.y, end.x, end.y);
      }
    }
    path.closePath();
  }
}
