import { beforeEach, expect, test, vi } from 'vitest';
import { FrameReader, frame } from './frames';

const join = (...parts: Uint8Array[]) => new Uint8Array(parts.flatMap((part) => [...part]));
const messages = [1, 2, 3, 4].map((n) => frame(67000 + n, new Uint8Array(n * 5).fill(n)));

function read(...chunks: Uint8Array[]): number[] {
  const ids: number[] = [];
  const reader = new FrameReader((id) => ids.push(id - 67000));
  for (const chunk of chunks) reader.take(chunk);
  return ids;
}

function damaged(place: number, value: number): Uint8Array {
  const copy = messages[1]!.slice();
  copy[place] = value;
  return copy;
}

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
});

test('frames arrive whole however the bytes are cut', () => {
  const all = join(...messages);
  for (const size of [1, 7, 16, 40, all.length]) {
    const chunks = [];
    for (let at = 0; at < all.length; at += size) chunks.push(all.subarray(at, at + size));
    expect(read(...chunks)).toEqual([1, 2, 3, 4]);
  }
  expect(console.error).not.toHaveBeenCalled();
});

test.each([
  ['a negative length', 0, 0x80],
  ['an absurd length', 0, 0x70],
  ['a length beyond what has arrived', 2, 1],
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

test('a stream with hundreds of broken frames, cut anywhere, still brings nearly all the others', () => {
  let seed = 7;
  const random = (below: number) => (seed = (seed * 48271) % 0x7fffffff) % below;
  const sound: number[] = [];
  const stream = join(
    ...Array.from({ length: 5000 }, (_, i) => {
      const one = frame(
        i + 1,
        Uint8Array.from({ length: random(60) }, () => random(3) && random(256)),
      );
      if (random(20) === 0) one[random(10)] = random(256);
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
  expect(sound.filter((id) => !heard.has(id)).length).toBeLessThan(sound.length / 100);
});

test('a receiver that fails does not keep back the next message', () => {
  const heard: number[] = [];
  const reader = new FrameReader((id) => {
    heard.push(id);
    if (id === 67001) throw new Error('broken');
  });
  reader.take(join(...messages));
  expect(heard).toEqual([67001, 67002, 67003, 67004]);
});
