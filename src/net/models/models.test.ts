/*
 * Checks the message models as a whole: each declared codec must read back what it wrote, damaged
 * reply bodies must not throw out of a model, and a few layouts must match fixed bytes. The first
 * two tests get their bytes from `encode`, which feeds a codec from `SampleReader` instead of a
 * real message.
 */
import { expect, test, vi } from 'vitest';
import { ByteReader } from '#platform/ByteReader';
import { ByteWriter } from '#platform/ByteWriter';
import { Long } from '#platform/Long';
import type { Codec } from '../fields';
import * as models from './index';

/** Gives a value for whatever a declaration asks, each one different, and lists of two. */
class SampleReader extends ByteReader {
  private next = -3;
  constructor() {
    super(new Uint8Array(99));
  }
  /**
   * Counts up from -3, so the values run -231, -154, -77, 0, 77: both signs, zero and numbers of
   * two bytes.
   */
  override readVarInt = () => this.next++ * 77;
  override readLong = () => new Long(this.next++, -this.next);
  override readString = () => `文${this.next++}`;
  override readShort = () => 2;
  /**
   * Also makes `readBoolean` true, since that calls `readByte`.
   */
  override readByte = () => 1;
}

function encode(codec: Codec<unknown>): Uint8Array {
  const output = new ByteWriter();
  codec.write(output, codec.read(new SampleReader()));
  return output.bytes;
}

const groups = Object.values(models);
const codecs = groups.flatMap((model) => [
  ...Object.keys(model.requests).map((n) => [model.group * 1000 + +n, model.requestCodec(+n)!] as const),
  ...Object.keys(model.replies).map((n) => [model.group * 1000 + +n, model.replyCodec(+n)!] as const),
]);

test('every message reads what was written, to the last byte', () => {
  // Ids are group * 1000 + n, so two models with one group would claim the same ids.
  expect(new Set(groups.map((model) => model.group)).size).toBe(groups.length);
  for (const [id, codec] of codecs) {
    const input = new ByteReader(encode(codec));
    // A fresh `SampleReader` starts over at -3 and so repeats the values that `encode` wrote.
    expect(codec.read(input), `message ${id}`).toEqual(codec.read(new SampleReader()));
    expect(input.bytesAvailable, `message ${id}`).toBe(0);
  }
});

test('broken bodies never raise anything into the game', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  let seed = 1;
  // The fixed start makes the same damage on every run, so a failure can be repeated.
  const random = (below: number) => (seed = (seed * 48271) % 0x7fffffff) % below;
  for (const model of groups) {
    for (const n of Object.keys(model.replies)) {
      const whole = encode(model.replyCodec(+n)!);
      for (let i = 0; i < 20; i++) {
        // Keeps from none to all of the bytes; `slice` copies, so `whole` stays intact for the
        // next round.
        const body = whole.slice(0, random(whole.length + 1));
        if (body.length > 0) body[random(body.length)] = random(256);
        expect(() => model.ins().dealBufferMessage(model.group * 1000 + +n, body)).not.toThrow();
      }
    }
  }
});

// In the first row 01 opens a record that is there and 00 stands for the null one; -1 becomes 01
// and 64 becomes 80 01.
test.each([
  [
    models.XuanshangModel.replyCodec(4),
    { countList: [{ mapId: 1, count: -1, sumCount: 64, isAlive: 0 }, null], type: 2 },
    '00 02 01 02 01 80 01 00 00 04',
  ],
  [models.ChongWuEquipModel.replyCodec(8), [{ pos: 3, equipItem: undefined }], '00 01 01 06 00'],
  [
    models.RoleModel.requestCodec(23),
    { key: 3020, state: true, state1: null, value: -1, value2: 64 },
    '98 2f 01 ff 01 80 01',
  ],
  [
    models.MoveModel.replyCodec(4),
    { lid: Long.fromNumber(258), x: -1, y: 64, dir: 3, time: 400 },
    '00 00 00 00 00 00 01 02 01 80 01 06 a0 06',
  ],
  [models.TianshuModel.requestCodec(2), { itemIds: [Long.fromNumber(258)] }, '00 01 00 00 00 00 00 00 01 02'],
])('the layout stays byte for byte (%#)', (codec, value, bytes) => {
  const output = new ByteWriter();
  codec!.write(output, value);
  expect([...output.bytes].map((byte) => byte.toString(16).padStart(2, '0')).join(' ')).toBe(bytes);
});
