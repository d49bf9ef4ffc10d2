/*
 * Runs a ResourceManager against a table of ready answers instead of a network, with time moved by
 * hand on the shared clock. Before each test a new manager reads the resource-group file from that
 * table, which makes the names known that the tests ask for. The table itself is shared: what one
 * test adds to it is still there for the next, so the group test, which needs "rules.txt" to be
 * absent at first, has to run before the pack test.
 */
import '../../../../tests/harness/pixiNode';
import { createCanvas } from '@napi-rs/canvas';
import type { Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { bundle } from '../archive';
import { clock } from '../Clock';
import { Http } from '../http';
import { ResourceManager } from './ResourceManager';

const png = new Uint8Array(createCanvas(64, 32).toBuffer('image/png'));
const frame = { frame: { x: 8, y: 0, w: 20, h: 10 } };
/**
 * The group file below also promises a picture "lost", which has no frame here.
 */
const sheet = { frames: { btn: frame, icon: frame }, meta: { image: 'common.png', scale: 1 } };
const files: Record<string, BodyInit> = {
  'cdn/assets/common.json': JSON.stringify(sheet),
  'cdn/assets/common.png': png,
  'cdn/assets/bad.png': 'no picture',
  'cdn/default.res.json': JSON.stringify([
    {
      name: 'common_json',
      type: 'sheet',
      url: 'assets/common.json',
      subkeys: ['btn', 'icon', 'lost'],
      group: 'game',
    },
    { name: 'rules', type: 'text', url: 'rules.txt', group: 'game' },
  ]),
};
/**
 * Looks into the table at each call, so a test can add a file between two requests.
 */
const fetched = vi.fn(async (url: string) => new Response(files[url], { status: url in files ? 200 : 404 }));

let resources: ResourceManager;
const arrival = (name: string): Promise<Texture | null> => new Promise((done) => resources.use(name, done));

beforeEach(async () => {
  fetched.mockClear();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // A new manager has told of nothing yet and holds no files, so warnings and downloads count from
  // zero.
  resources = new ResourceManager(new Http(fetched));
  resources.addressOf = (path) => `cdn/${path}`;
  await resources.loadConfig('default.res.json');
});
afterEach(() => clock.clear());

it('finds a picture by its name, by sheet and name, and by address, and loads its file once', async () => {
  expect(resources.textureOf('btn')).toBeNull();
  // Both names of the button lead to the same sheet entry and share one load. The address is no
  // known name, so it becomes an image entry of its own and gives the whole 64 x 32 picture.
  const [plain, full, whole] = await Promise.all([
    arrival('btn'),
    arrival('common_json.btn'),
    arrival('assets/common.png'),
  ]);
  expect(plain).toMatchObject({ width: 20, height: 10 });
  expect([full, resources.textureOf('btn')]).toEqual([plain, plain]);
  expect(whole).toMatchObject({ width: 64, height: 32 });
  expect(fetched.mock.calls.filter(([url]) => url.endsWith('common.json'))).toHaveLength(1);
});

it('releases a file some time after its last user has gone, unless it is used again', async () => {
  let texture: Texture | null = null;
  // This works because the picture isn't loaded yet: were `changed` called at once, it would read
  // `end` before it is set.
  const stop = await new Promise<() => void>((done) => {
    const end = resources.use('btn', (arrived) => {
      texture = arrived;
      done(end);
    });
  });
  stop();
  clock.advance(15_000, 1000);
  // Another picture of the same sheet, taken and let go at once: that cancels the release due at
  // 20 s and starts a new wait at 15 s. So the sheet still stands at 30 s and is gone at 36 s.
  resources.use('icon', () => {})();
  clock.advance(15_000, 1000);
  expect(texture).toMatchObject({ destroyed: false });
  clock.advance(6000, 1000);
  expect(texture).toMatchObject({ destroyed: true });
  expect(await arrival('btn')).toMatchObject({ destroyed: false });
});

it('keeps small pictures longer than large ones: a bag that opens again has its icons at once', async () => {
  // Longer than the 128 pixels up to which a picture counts as an icon; common.png with its 64
  // stays below.
  files['cdn/assets/scene.png'] = new Uint8Array(createCanvas(400, 300).toBuffer('image/png'));
  const look = async (name: string): Promise<Texture> => {
    const seen = await new Promise<{ texture: Texture; end: () => void }>((done) => {
      const end = resources.use(name, (texture) => done({ texture: texture!, end }));
    });
    seen.end();
    return seen.texture;
  };
  const [icon, scene] = [await look('assets/common.png'), await look('assets/scene.png')];
  // Past the 20 s of large files, but well within the 600 s of icons.
  clock.advance(60_000, 1000);
  expect([icon.destroyed, scene.destroyed]).toEqual([false, true]);
  clock.advance(600_000, 1000);
  expect(icon.destroyed).toBe(true);
});

it('loads a group with its progress, names what failed and tries that again', async () => {
  const progress = vi.fn();
  // A file that fails counts as done too, so the progress still reaches 2 of 2.
  expect(await resources.loadGroup('game', progress)).toEqual(['rules']);
  expect(progress).toHaveBeenLastCalledWith(2, 2);
  files['cdn/rules.txt'] = 'rules';
  // The failed file was dropped when the group let it go, so this call fetches it anew.
  expect(await resources.loadGroup('game')).toEqual([]);
});

it('hands out what came in a pack once, without a download', async () => {
  files['cdn/start.txt'] = bundle({
    'rules.txt': new TextEncoder().encode('packed'),
  }) as Uint8Array<ArrayBuffer>;
  files['cdn/rules.txt'] = 'alone';
  await resources.readPack('start.txt');
  // The two reads run one after the other: the first uses up the packed file, the second has to
  // fetch.
  expect([await resources.read('text', 'rules.txt'), await resources.read('text', 'rules.txt')]).toEqual([
    'packed',
    'alone',
  ]);
});

it('tells once about whatever is missing', async () => {
  for (const name of ['nowhere', 'lost', 'common_json', 'assets/bad.png', 'assets/none.png']) {
    // Each name is asked for twice and answers null both times, yet the list below has one warning
    // for each.
    expect([name, await arrival(name), await arrival(name)]).toEqual([name, null, null]);
  }
  expect(vi.mocked(console.warn).mock.calls.map(([text]) => text)).toEqual([
    '"nowhere" is missing: no resource has this name',
    '"lost" is missing: its sheet has no such picture',
    '"common_json" is missing: it is no picture',
    '"assets/bad.png" is missing: not a picture',
    '"assets/none.png" is missing: 404',
  ]);
});

it('tries a download again that got no answer, as long as somebody waits for it', async () => {
  fetched.mockRejectedValueOnce(new Error('offline'));
  const arrived = vi.fn();
  resources.use('assets/common.png', arrived);
  // The one who waits hears null first and stays a user. The retry is only scheduled once the
  // download has failed, so the clock must not move before this.
  await vi.waitFor(() => expect(arrived).toHaveBeenCalledWith(null));
  clock.advance(resources.firstRetryDelay, 1000);
  await vi.waitFor(() => expect(arrived).toHaveBeenLastCalledWith(expect.objectContaining({ width: 64 })));
});
