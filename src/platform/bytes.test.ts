import { expect, test } from 'vitest';
import { ByteReader } from './ByteReader';

test('texts read like the platform reads them, sound bytes or not', () => {
  const cases = [
    [...new TextEncoder().encode('a é 剑 𠮷 ﻿')],
    [0xc0, 0x80],
    [0xe0, 0x80, 0x80],
    [0xed, 0xa0, 0x80],
    [0xe5, 0x89],
    [0x41, 0xff, 0x42],
    [0xf0, 0x9f, 0x98],
  ];
  for (const bytes of cases) {
    const input = new ByteReader(new Uint8Array([bytes.length, ...bytes]));
    expect(input.readString()).toBe(
      new TextDecoder('utf-8', { ignoreBOM: true }).decode(new Uint8Array(bytes)),
    );
  }
});
