/*
 * Feeds `FrameReader` streams that are cut, damaged or misleading and compares the ids it
 * delivers. Four small frames serve most tests, and `read` passes chunks to a fresh reader, so no
 * bytes are held over from one call to the next. The later tests cover lengths that must be waited
 * for, a long pseudo-random stream and a receiver that throws.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FrameReader, frame } from './frames';

const join = (...parts: Uint8Array[]) => new Uint8Array(parts.flatMap((part) => [...part]));
/**
 * With the ten-byte header the frames are 15, 20, 25 and 30 bytes long.
 */
const messages = [1, 2, 3, 4].map((n) => frame(67000 + n, new Uint8Array(n * 5).fill(n)));

function read(...chunks: Uint8Array[]): number[] {
  const ids: number[] = [];
  const reader = new FrameReader((id) => ids.push(id - 67000));
  for (const chunk of chunks) reader.take(chunk);
  return ids;
}

function damaged(place: number, value: number): Uint8Array {
  // The copy keeps the shared frames whole for the other tests.
  const copy = messages[1]!.slice();
  copy[place] = value;
  return copy;
}

beforeEach(() => {
  // `FrameReader` reports dropped frames and failing receivers here, so tests can assert on it.
  vi.spyOn(console, 'error').mockReturnValue();
});

test('frames arrive whole however the bytes are cut', () => {
  const all = join(...messages);
  // 1 and 7 are shorter than a header, 16 ends one byte into the second frame, and the last size
  // brings everything at once.
  for (const size of [1, 7, 16, 40, all.length]) {
    const chunks = [];
    for (let at = 0; at < all.length; at += size) chunks.push(all.subarray(at, at + size));
    expect(read(...chunks)).toEqual([1, 2, 3, 4]);
  }
  expect(console.error).not.toHaveBeenCalled();
});

test('a frame may carry the bytes of another one, wherever it is cut', () => {
  // The inner frames have sound headers of their own but must not be delivered, because the outer
  // frame of 89 bytes stands.
  const outer = frame(67001, join(frame(67009), frame(67008, new Uint8Array(9)), new Uint8Array(50)));
  for (let cut = 1; cut < outer.length; cut++) {
    expect([cut, read(outer.subarray(0, cut), outer.subarray(cut))]).toEqual([cut, [1]]);
  }
});

test('a large message in thousands of pieces takes no time to speak of', () => {
  // The first piece shows the full length of 2,000,010 bytes, so the reader joins the pieces once,
  // when that many are held, and not at every piece.
  const large = frame(67001, new Uint8Array(2_000_000));
  const chunks = Array.from({ length: 10_000 }, (_, i) => large.subarray(i * 201, (i + 1) * 201));
  expect(read(...chunks)).toEqual([1]);
});

// Places 0 to 3 are the length and 4 to 7 the id. A length of 30 instead of 20 ends ten bytes
// inside the third frame, where no header starts, so the reader searches back for the real one.
test.each([
  ['a negative length', 0, 0x80],
  ['an absurd length', 0, 0x70],
  ['a length that reaches into the next frame', 3, 30],
  ['a length without a header', 3, 0],
  ['an absurd id', 4, 0x7f],
])('%s costs only its own frame', (_, place, value) => {
  const [one, , three, four] = messages as [Uint8Array, Uint8Array, Uint8Array, Uint8Array];
  const bad = damaged(place, value);
  expect(read(join(one, bad, three, four))).toEqual([1, 3, 4]);
  expect(read(one, bad, three, four)).toEqual([1, 3, 4]);
  expect(console.error).toHaveBeenCalledWith(expect.stringContaining('frame dropped: id'));
});

test('a length beyond what has arrived is believed until as many bytes are there', () => {
  const [one, , three, four] = messages as [Uint8Array, Uint8Array, Uint8Array, Uint8Array];
  const large = frame(67005, new Uint8Array(1000));
  // Setting byte 2 to 1 turns the length 20 into 276; only 45 bytes have come from there on, so
  // the third frame waits too.
  expect(read(one, damaged(2, 1), three)).toEqual([1]);
  // The large frame brings more than 276 bytes. No frame starts at the claimed end, so the third
  // is found and delivered late, still in order.
  expect(read(one, damaged(2, 1), three, large, four)).toEqual([1, 3, 5, 4]);
});

test('a stream with hundreds of broken frames, cut anywhere, still brings nearly all the others', () => {
  // A fixed seed makes each run produce the same stream, damage and cuts.
  let seed = 7;
  const random = (below: number) => (seed = (seed * 48271) % 0x7fffffff) % below;
  const sound: number[] = [];
  const stream = join(
    ...Array.from({ length: 5000 }, (_, i) => {
      const one = frame(
        i + 1,
        Uint8Array.from({ length: random(60) }, () => random(3) && random(256)),
      );
      // The upper bytes of a length hold everything up until as much has come.
      if (random(20) === 0) one[[0, 3, 4, 5, 6, 7, 8, 9][random(8)]!] = random(256);
      else sound.push(i + 1);
      return one;
    }),
  );
  const heard = new Set<number>();
  const reader = new FrameReader((id) => heard.add(id));
  for (let at = 0, size: number; at < stream.length; at += size) {
    size = 1 + random(1000);
    reader.take(stream.subarray(at, at + size));
  }
  // A damaged header may cost sound neighbours as well, so a loss below one percent is accepted.
  expect(sound.filter((id) => !heard.has(id)).length).toBeLessThan(sound.length / 100);
});

test('a receiver that fails does not keep back the next message', () => {
  const heard: number[] = [];
  const reader = new FrameReader((id) => {
    heard.push(id);
    if (id === 67001) throw new Error('broken');
  });
  // All four frames come in one chunk, so the loop itself must go on after the first delivery
  // throws.
  reader.take(join(...messages));
  expect(heard).toEqual([67001, 67002, 67003, 67004]);
});
