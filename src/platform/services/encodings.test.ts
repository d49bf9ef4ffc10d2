/*
 * Checks md5 against known digests, and the packing functions by a round trip and by damaged
 * input.
 */
import { expect, it } from 'vitest';
import { bundle, deflate, inflate, unbundle, unzipText, zip } from './archive';
import { md5 } from './md5';

it('digests the known texts of MD5', () => {
  expect(md5('')).toBe('d41d8cd98f00b204e9800998ecf8427e');
  expect(md5('message digest')).toBe('f96b697d7cb7938d525a2f31aaf161d0');
  expect(md5('1234567890'.repeat(8))).toBe('57edf4a22be3c955ac49da2e2107b67a');
  expect(md5('中文')).toBe('a7bac2239fcdcb3a067903d8077c4a07');
});

it('unpacks what it packs, and says what is wrong', () => {
  const bytes = new TextEncoder().encode('地图'.repeat(100));
  expect(inflate(deflate(bytes))).toEqual(bytes);
  expect(unzipText(zip({ 'map.dat': bytes }), 'map.dat')).toBe('地图'.repeat(100));
  expect(() => unzipText(zip({}), 'map.dat')).toThrow('"map.dat"');
  expect(() => inflate(bytes)).toThrow();
  // The byte 10 is also what ends the bundle's first line, so only the first one may count as that
  // end.
  const files = { 'map.dat': bytes, none: new Uint8Array(), 'a.json': Uint8Array.of(10, 0) };
  expect(unbundle(bundle(files))).toEqual(files);
  // The first line takes 42 bytes and the files 600, 0 and 2, which makes 644.
  expect(() => unbundle(bundle(files).slice(0, -1))).toThrow('643 bytes instead of 644');
});
