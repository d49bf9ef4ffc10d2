/**
 * Pads the text's UTF-8 bytes to whole blocks of 64 bytes and folds block after block into four
 * 32-bit words, which come out little-endian as the digest. Nothing is kept between calls.
 */
const shifts = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const sines = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32) | 0);

/** The MD5 digest (RFC 1321) of a text's UTF-8 bytes, as 32 lower-case hexadecimal digits. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text);
  // Room for the 0x80 byte and the 8-byte length: 55 bytes still fit in 64, while 56 already take
  // 128.
  const view = new DataView(new ArrayBuffer((((bytes.length + 8) >> 6) << 6) + 64));
  new Uint8Array(view.buffer).set(bytes);
  view.setUint8(bytes.length, 0x80);
  view.setUint32(view.byteLength - 8, bytes.length * 8, true);
  // The upper half of the bit count, which the 32-bit write above cuts off: bytes / 2 ** 29 is
  // bits / 2 ** 32.
  view.setUint32(view.byteLength - 4, Math.floor(bytes.length / 2 ** 29), true);

  const state = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < view.byteLength; block += 64) {
    let [a, b, c, d] = state as [number, number, number, number];
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      const [mix, word] = (
        [
          [(b & c) | (~b & d), i],
          [(d & b) | (~d & c), 5 * i + 1],
          [b ^ c ^ d, 3 * i + 5],
          [c ^ (b | ~d), 7 * i],
        ] as [number, number][]
      )[round] as [number, number];
      // The plain sum stays far below 2 ** 53, hence exact, so wrapping once at the end is enough.
      const sum = (a + mix + (sines[i] ?? 0) + view.getInt32(block + (word % 16) * 4, true)) | 0;
      const shift = shifts[round * 4 + (i % 4)] ?? 0;
      [a, d, c, b] = [d, c, b, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0];
    }
    for (const [i, part] of [a, b, c, d].entries()) state[i] = ((state[i] ?? 0) + part) | 0;
  }
  const digest = new DataView(new ArrayBuffer(16));
  for (const [i, part] of state.entries()) digest.setInt32(i * 4, part, true);
  return Array.from(new Uint8Array(digest.buffer), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
