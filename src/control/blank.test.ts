/*
 * Sends nearly every reply of every model once with empty content and expects that no error with
 * the word 'failed' is logged. Blank makes the content by answering each read of the codec with a
 * fixed value, and the whole round is run with record marks 0 and 1.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Codec } from '#net/fields';
import * as models from '#net/models/index';
import { ByteReader } from '#platform/ByteReader';
import { clock } from '#platform/services/Clock';
import { type Installed, install } from '#registry';
import { TestHero } from '../../tests/harness/hero';

/** Reads zeros and empty texts, and one entry in every list. Its records are absent, or there and say nothing. */
class Blank extends ByteReader {
  constructor(private readonly mark: 0 | 1) {
    super(new Uint8Array(10_000));
  }

  override readVarInt = () => 0;
  override readString = () => '';
  /**
   * A length read as a short is 1, which is what puts one entry into each list.
   */
  override readShort = () => 1;
  override readByte = () => this.mark;
}

/** Takes and answers everything: notices and tooltips. */
const anything: object = new Proxy(() => undefined, {
  // A property leads back to the same proxy, so chains of any depth work. Iteration needs its own
  // answer, an empty one, or a spread or loop over the proxy would fail.
  get: (_, key) => (key === Symbol.iterator ? () => [].values() : anything),
});

/** Nobody is on the map. */
const nobody: object = new Proxy(
  { firstPlayer: null },
  {
    get: (own, name) =>
      name in own ? Reflect.get(own, name) : () => (String(name).startsWith('getAll') ? {} : undefined),
  },
);

/** Builds a map, for which there is no row. */
const ENTER_MAP = 67009;

vi.setConfig({ testTimeout: 30_000 });
afterEach(() => clock.clear());

test.each([
  ['absent records', 0],
  ['records that say nothing', 1],
] as const)('no control fails at empty entries, ids without a row and %s', (_, mark) => {
  const failures: string[] = [];
  // Failures are known by their log text alone, so an error that does not contain 'failed' goes
  // unnoticed here.
  vi.spyOn(console, 'error').mockImplementation((text) => {
    if (String(text).includes('failed')) failures.push(String(text));
  });
  for (const quiet of ['warn', 'log'] as const) vi.spyOn(console, quiet).mockImplementation(() => {});
  for (const model of Object.values(models)) {
    for (const n of Object.keys(model.replies).map(Number)) {
      // The id is the group times 1000 plus the number: group 67 with reply 9 gives 67009, which
      // is skipped below.
      const id = model.group * 1000 + n;
      if (id === ENTER_MAP) continue;
      // A new hero for each reply keeps what one message has changed from reaching the next.
      new TestHero();
      install({
        emIns: nobody,
        ncm: anything,
        TipsManager: anything,
        PlatformManager: anything,
      } as Partial<Installed>);
      const codec = (model as { replyCodec(n: number): Codec<unknown> | undefined }).replyCodec(n);
      // A reply without a codec is sent with undefined as its message.
      const message = codec?.read(new Blank(mark));
      model.ins().sendNotif(id, message);
    }
  }
  expect(failures).toEqual([]);
});
