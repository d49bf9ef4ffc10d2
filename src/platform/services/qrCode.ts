/** How much of a code may be damaged: about 7, 15, 25 and 30 percent. */
export type QrLevel = 'L' | 'M' | 'Q' | 'H';

/** By level: the bits that name it, and for versions 1 to 40 the check bytes a block and the number of blocks. */
const levels: Record<QrLevel, { bits: number; check: number[]; blocks: number[] }> = {
  L: {
    bits: 1,
    check: [
      7, 10, 15, 20, 26, 18, 20, 24, 30, 18, 20, 24, 26, 30, 22, 24, 28, 30, 28, 28, 28, 28, 30, 30, 26, 28,
      30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30,
    ],
    blocks: [
      1, 1, 1, 1, 1, 2, 2, 2, 2, 4, 4, 4, 4, 4, 6, 6, 6, 6, 7, 8, 8, 9, 9, 10, 12, 12, 12, 13, 14, 15, 16, 17,
      18, 19, 19, 20, 21, 22, 24, 25,
    ],
  },
  M: {
    bits: 0,
    check: [
      10, 16, 26, 18, 24, 16, 18, 22, 22, 26, 30, 22, 22, 24, 24, 28, 28, 26, 26, 26, 26, 28, 28, 28, 28, 28,
      28, 28, 28, 28, 28, 28, 28, 28, 28, 28, 28, 28, 28, 28,
    ],
    blocks: [
      1, 1, 1, 2, 2, 4, 4, 4, 5, 5, 5, 8, 9, 9, 10, 10, 11, 13, 14, 16, 17, 17, 18, 20, 21, 23, 25, 26, 28,
      29, 31, 33, 35, 37, 38, 40, 43, 45, 47, 49,
    ],
  },
  Q: {
    bits: 3,
    check: [
      13, 22, 18, 26, 18, 24, 18, 22, 20, 24, 28, 26, 24, 20, 30, 24, 28, 28, 26, 30, 28, 30, 30, 30, 30, 28,
      30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30,
    ],
    blocks: [
      1, 1, 2, 2, 4, 4, 6, 6, 8, 8, 8, 10, 12, 16, 12, 17, 16, 18, 21, 20, 23, 23, 25, 27, 29, 34, 34, 35, 38,
      40, 43, 45, 48, 51, 53, 56, 59, 62, 65, 68,
    ],
  },
  H: {
    bits: 2,
    check: [
      17, 28, 22, 16, 22, 28, 26, 26, 24, 28, 24, 28, 22, 24, 24, 30, 28, 28, 26, 28, 30, 24, 30, 30, 30, 30,
      30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30, 30,
    ],
    blocks: [
      1, 1, 2, 4, 4, 4, 5, 6, 8, 8, 11, 11, 16, 16, 18, 16, 19, 21, 25, 25, 25, 34, 30, 32, 35, 37, 40, 42,
      45, 48, 51, 54, 57, 60, 63, 66, 70, 74, 77, 81,
    ],
  },
};

/** The squares of a code: 1 dark, 0 light; `fixed` marks those that carry no data. */
class Grid {
  readonly dark: Uint8Array;
  readonly fixed: Uint8Array;

  constructor(readonly size: number) {
    this.dark = new Uint8Array(size * size);
    this.fixed = new Uint8Array(size * size);
  }

  fix(x: number, y: number, dark: boolean | number): void {
    if (x < 0 || y < 0 || x >= this.size || y >= this.size) return;
    this.dark[y * this.size + x] = dark ? 1 : 0;
    this.fixed[y * this.size + x] = 1;
  }

  /** Rings around a centre, dark unless listed. */
  square(cx: number, cy: number, radius: number, light: number[]): void {
    for (let y = -radius; y <= radius; y++) {
      for (let x = -radius; x <= radius; x++) {
        this.fix(cx + x, cy + y, !light.includes(Math.max(Math.abs(x), Math.abs(y))));
      }
    }
  }
}

const masks: ((x: number, y: number) => boolean)[] = [
  (x, y) => (x + y) % 2 === 0,
  (_, y) => y % 2 === 0,
  (x) => x % 3 === 0,
  (x, y) => (x + y) % 3 === 0,
  (x, y) => (Math.floor(x / 3) + Math.floor(y / 2)) % 2 === 0,
  (x, y) => ((x * y) % 2) + ((x * y) % 3) === 0,
  (x, y) => (((x * y) % 2) + ((x * y) % 3)) % 2 === 0,
  (x, y) => (((x + y) % 2) + ((x * y) % 3)) % 2 === 0,
];

/** Rows and columns of the small alignment squares. */
function alignments(version: number): number[] {
  if (version === 1) return [];
  const count = Math.floor(version / 7) + 2;
  const step = Math.floor((version * 8 + count * 3 + 5) / (count * 4 - 4)) * 2;
  return [6, ...Array.from({ length: count - 1 }, (_, i) => version * 4 + 10 - (count - 2 - i) * step)];
}

/** The bytes that a version holds, check bytes included. */
function capacity(version: number): number {
  let bits = (16 * version + 128) * version + 64;
  if (version > 1) {
    const count = Math.floor(version / 7) + 2;
    bits -= (25 * count - 10) * count - 55;
    if (version > 6) bits -= 36;
  }
  return bits >> 3;
}

const multiply = (a: number, b: number): number => {
  let product = 0;
  for (let i = 7; i >= 0; i--) product = (product << 1) ^ ((product >>> 7) * 0x11d) ^ (((b >>> i) & 1) * a);
  return product;
};

/** Reed-Solomon check bytes of a block. */
export function checkBytes(data: Uint8Array, count: number): Uint8Array {
  const factors = new Uint8Array(count);
  factors[count - 1] = 1;
  for (let i = 0, root = 1; i < count; i++, root = multiply(root, 2)) {
    for (let j = 0; j < count; j++) factors[j] = multiply(factors[j] ?? 0, root) ^ (factors[j + 1] ?? 0);
  }
  const rest = new Uint8Array(count);
  for (const byte of data) {
    const factor = byte ^ (rest[0] ?? 0);
    rest.copyWithin(0, 1);
    rest[count - 1] = 0;
    for (let i = 0; i < count; i++) rest[i] = (rest[i] ?? 0) ^ multiply(factors[i] ?? 0, factor);
  }
  return rest;
}

/** The text as bytes with its mode and length, filled up to `size`. */
function payload(text: Uint8Array, lengthBits: number, size: number): Uint8Array {
  const bytes = new Uint8Array(size);
  let at = 0;
  const write = (value: number, bits: number): void => {
    for (let i = bits - 1; i >= 0; i--, at++) {
      bytes[at >> 3] = (bytes[at >> 3] ?? 0) | (((value >>> i) & 1) << (7 - (at & 7)));
    }
  };
  write(4, 4);
  write(text.length, lengthBits);
  for (const byte of text) write(byte, 8);
  at = Math.ceil(Math.min(at + 4, size * 8) / 8);
  for (let pad = 0xec; at < size; pad ^= 0xec ^ 0x11) bytes[at++] = pad;
  return bytes;
}

/** Splits into blocks, adds their check bytes and weaves them together. */
function weave(data: Uint8Array, blocks: number, check: number): number[] {
  const short = Math.floor(data.length / blocks);
  const shortBlocks = blocks - (data.length % blocks);
  const parts = Array.from({ length: blocks }, (_, i) => {
    const start = i * short + Math.max(0, i - shortBlocks);
    return data.subarray(start, start + short + (i < shortBlocks ? 0 : 1));
  });
  const checks = parts.map((part) => checkBytes(part, check));
  const woven: number[] = [];
  for (const list of [parts, checks]) {
    for (let i = 0; i <= short || i < check; i++) {
      for (const part of list) if (i < part.length) woven.push(part[i] ?? 0);
    }
  }
  return woven;
}

function drawFrame(grid: Grid, version: number): void {
  const last = grid.size - 1;
  for (let i = 0; i <= last; i++) {
    grid.fix(6, i, i % 2 === 0);
    grid.fix(i, 6, i % 2 === 0);
  }
  for (const [x, y] of [
    [3, 3],
    [last - 3, 3],
    [3, last - 3],
  ] as const) {
    grid.square(x, y, 4, [2, 4]);
  }
  const places = alignments(version);
  const end = places.length - 1;
  places.forEach((x, i) => {
    places.forEach((y, j) => {
      const corner = (i === 0 && j === 0) || (i === 0 && j === end) || (i === end && j === 0);
      if (!corner) grid.square(x, y, 2, [1]);
    });
  });
  if (version < 7) return;
  let rest = version;
  for (let i = 0; i < 12; i++) rest = (rest << 1) ^ ((rest >>> 11) * 0x1f25);
  const bits = (version << 12) | rest;
  for (let i = 0; i < 18; i++) {
    const [a, b] = [last - 10 + (i % 3), Math.floor(i / 3)];
    grid.fix(a, b, (bits >>> i) & 1);
    grid.fix(b, a, (bits >>> i) & 1);
  }
}

/** Level and mask, written twice beside the corners. */
function drawFormat(grid: Grid, level: number, mask: number): void {
  const { size } = grid;
  const data = (level << 3) | mask;
  let rest = data;
  for (let i = 0; i < 10; i++) rest = (rest << 1) ^ ((rest >>> 9) * 0x537);
  const bits = ((data << 10) | rest) ^ 0x5412;
  for (let i = 0; i < 15; i++) {
    const bit = (bits >>> i) & 1;
    if (i < 8) {
      grid.fix(8, i < 6 ? i : i + 1, bit);
      grid.fix(size - 1 - i, 8, bit);
    } else {
      grid.fix(i === 8 ? 7 : 14 - i, 8, bit);
      grid.fix(8, size - 15 + i, bit);
    }
  }
  grid.fix(8, size - 8, 1);
}

/** Up and down in columns two squares wide, from the right edge. */
function drawData(grid: Grid, bytes: number[]): void {
  const { size } = grid;
  let bit = 0;
  for (let right = size - 1; right >= 1; right -= 2) {
    if (right === 6) right = 5;
    for (let step = 0; step < size; step++) {
      const y = ((right + 1) & 2) === 0 ? size - 1 - step : step;
      for (const x of [right, right - 1]) {
        const at = y * size + x;
        if (grid.fixed[at]) continue;
        grid.dark[at] = ((bytes[bit >> 3] ?? 0) >>> (7 - (bit & 7))) & 1;
        bit++;
      }
    }
  }
}

function applyMask(grid: Grid, mask: number): void {
  const flips = masks[mask];
  for (let at = 0; at < grid.dark.length; at++) {
    if (!grid.fixed[at] && flips?.(at % grid.size, Math.floor(at / grid.size)))
      grid.dark[at] = grid.dark[at] ? 0 : 1;
  }
}

/** How hard a code is to read: long runs, blocks, false corners, too much of one colour. */
function penalty({ size, dark }: Grid): number {
  let sum = 0;
  let darkCount = 0;
  for (let i = 0; i < size; i++) {
    let row = '';
    let column = '';
    for (let j = 0; j < size; j++) {
      const at = i * size + j;
      row += dark[at];
      column += dark[j * size + i];
      darkCount += dark[at] ?? 0;
      const same =
        dark[at] === dark[at + 1] && dark[at] === dark[at + size] && dark[at] === dark[at + size + 1];
      if (same && i < size - 1 && j < size - 1) sum += 3;
    }
    for (const line of [row, column]) {
      for (const [run] of line.matchAll(/0{5,}|1{5,}/g)) sum += run.length - 2;
      sum += 40 * (line.match(/(?=10111010000|00001011101)/g)?.length ?? 0);
    }
  }
  return sum + 10 * Math.floor(Math.abs((darkCount * 20) / (size * size) - 10));
}

/**
 * A QR code (ISO/IEC 18004, byte mode) as rows of squares, true for dark, without the quiet border. Takes the smallest
 * version that fits; throws a `RangeError` for a text that fits none.
 */
export function qrCode(text: string, level: QrLevel = 'M'): boolean[][] {
  const bytes = new TextEncoder().encode(text);
  const { bits, check, blocks } = levels[level];
  for (let version = 1; version <= 40; version++) {
    const [checkCount, blockCount] = [check[version - 1] ?? 0, blocks[version - 1] ?? 0];
    const room = capacity(version) - checkCount * blockCount;
    const lengthBits = version < 10 ? 8 : 16;
    if (4 + lengthBits + bytes.length * 8 > room * 8) continue;
    const grid = new Grid(version * 4 + 17);
    drawFrame(grid, version);
    drawFormat(grid, bits, 0);
    drawData(grid, weave(payload(bytes, lengthBits, room), blockCount, checkCount));
    let best = 0;
    let least = Infinity;
    for (const mask of masks.keys()) {
      applyMask(grid, mask);
      drawFormat(grid, bits, mask);
      const score = penalty(grid);
      if (score < least) [best, least] = [mask, score];
      applyMask(grid, mask);
    }
    applyMask(grid, best);
    drawFormat(grid, bits, best);
    return Array.from({ length: grid.size }, (_, y) =>
      Array.from({ length: grid.size }, (_, x) => grid.dark[y * grid.size + x] === 1),
    );
  }
  throw new RangeError(`a code of level ${level} can't hold ${bytes.length} bytes`);
}
