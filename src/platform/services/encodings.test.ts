import { expect, it } from 'vitest';
import { bundle, deflate, inflate, unbundle, unzipText, zip } from './archive';
import { md5 } from './md5';
import { checkBytes, qrCode } from './qrCode';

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
  const files = { 'map.dat': bytes, none: new Uint8Array(), 'a.json': Uint8Array.of(10, 0) };
  expect(unbundle(bundle(files))).toEqual(files);
  expect(() => unbundle(bundle(files).slice(0, -1))).toThrow('643 bytes instead of 644');
});

it('makes QR codes as the standard tells', () => {
  const block = Uint8Array.of(32, 91, 11, 120, 209, 114, 220, 77, 67, 64, 236, 17, 236, 17, 236, 17);
  expect([...checkBytes(block, 10)]).toEqual([196, 35, 39, 119, 235, 215, 231, 226, 93, 23]);
  // Each row as one number, read with two other programs.
  const rows =
    '8tcz27 4j9s1t 6guusd 6ggual 6gy8gt 4iszep 8tz2pr 6ry8 5wtmvm 8rsh8p 7lw1vb uo902 4y79vv 3t7sg9 8b912z ' +
    '60nwdm 2lgvd7 47iv9p 6bgmhf 2ogegq 5345io 15gd3 8tnujf 4iv1ui 6gwuep 6gsmmv 6gve49 4ivqrm 8twrar';
  const code = qrCode('https://example.com/付款?id=42');
  expect(code.map((row) => Number.parseInt(row.map(Number).join(''), 2).toString(36)).join(' ')).toBe(rows);
  expect([511, 512].map((length) => qrCode('x'.repeat(length), 'H').length)).toEqual([113, 117]);
  expect(() => qrCode('x'.repeat(3000))).toThrow('3000 bytes');
});
