/*
 * Checks a model built by `defineModel` in both directions: replies are written with the model's
 * own codec, fed to `dealBufferMessage` and collected by a control, while requests are caught
 * where they would enter `NetManager`.
 */
import { expect, test } from 'vitest';
import { Control } from '#control/Control';
import { ByteWriter } from '#platform/ByteWriter';
import { Long } from '#platform/Long';
import { defineModel, f } from './defineModel';
import { boolean, list, long, nothing, optional, records, string, varInt } from './fields';
import { NetManager } from './NetManager';

const Sample = defineModel('Sample', 999, {
  requests: { 1: [f('count', varInt), f('uid', long)], 2: [] },
  replies: {
    3: { items: records({ id: long, name: string }), levels: list(varInt), last: optional({ on: boolean }) },
    4: nothing,
    5: varInt,
  },
});

class SampleControl extends Control {
  heard: unknown[] = [];
  constructor() {
    super();
    this.on(Sample, {
      // A null entry gives undefined here and so keeps its place in the list.
      3: (p) => this.heard.push([p.items.map((item) => item?.name), p.levels, p.last?.on]),
      5: (n) => this.heard.push(n + 1),
    });
  }
}

test('a declared group reads what it wrote, keeps empty entries and survives broken bodies', () => {
  const control = new SampleControl();
  const body = new ByteWriter();
  Sample.replyCodec(3)!.write(body, {
    items: [
      { id: Long.fromNumber(-5), name: '剑' },
      null,
      { id: Long.fromString('9007199254740993'), name: '' },
    ],
    levels: [-1, 0, 3_000_000_000_000],
    last: undefined,
  });
  Sample.ins().dealBufferMessage(999003, body.bytes);
  // Two bytes of count, a presence mark and an eight-byte id leave one byte for the first name, so
  // decoding fails and the control hears nothing.
  Sample.ins().dealBufferMessage(999003, body.bytes.subarray(0, 12));
  // The byte 4 decodes to 2 and the listener adds 1, hence the 3 expected below.
  Sample.ins().dealBufferMessage(999005, new Uint8Array([4]));
  expect(control.heard).toEqual([[['剑', undefined, ''], [-1, 0, 3_000_000_000_000], undefined], 3]);
});

test('a request carries its fields in order', () => {
  const sent: [number, number[]][] = [];
  const { sendMessage } = NetManager.Instance;
  // `send` looks this method up on the instance at call time, so the replacement catches the bytes
  // without a connection.
  NetManager.Instance.sendMessage = (id, bytes) => void sent.push([id, [...bytes]]);
  Sample.ins().send1(-2, Long.fromNumber(1));
  Sample.ins().send2();
  NetManager.Instance.sendMessage = sendMessage;
  // -2 travels as the varint 3, the long as eight bytes with the highest first.
  expect(sent).toEqual([
    [999001, [3, 0, 0, 0, 0, 0, 0, 0, 1]],
    [999002, []],
  ]);
});
