/*
 * Runs the registry, its loader and the helpers for map files and addresses on small hand-made
 * inputs, with the network and the host's files replaced by stubs. Launch settings reach the code
 * through the global `js_gameVars` and player data through `Vars`, which all tests share. The hook
 * after each test therefore puts both back, together with the stubbed globals.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { ByteWriter } from '#platform/ByteWriter';
import { deflate } from '#platform/services/archive';
import { Vars } from '#platform/Vars';
import { cm, install } from '#registry';
import { ConfigManager } from './ConfigManager';
import { GameVersionController } from './GameVersionController';
import { readMapGrid } from './mapFiles';
import { ResUrl } from './ResUrl';
import { ItemColumn } from './rows/item';

const host = globalThis as { js_gameVars?: Record<string, unknown> };
/**
 * Copied before any test runs, so that the hook has the first values to restore.
 */
const { userIp, cdnServer } = Vars;
afterEach(() => {
  Object.assign(Vars, { userIp, cdnServer });
  host.js_gameVars = undefined;
  vi.unstubAllGlobals();
});

it('keeps tables under their names', () => {
  // Installing makes the imported `cm` this fresh manager. `biaoche` is in the list of tables and
  // so starts empty; `unheardOf` isn't, yet is kept too.
  install({ cm: new ConfigManager() });
  cm.parseCfg('item', { 5: { [ItemColumn.name]: '木剑' } });
  cm.parseCfg('unheardOf', { 1: 2 });
  expect(cm.item[5]?.[ItemColumn.name]).toBe('木剑');
  expect(cm).toMatchObject({ biaoche: {}, unheardOf: { 1: 2 } });
});

// A last digit of 7 shifts by 7 - 5 = 2, so 0 becomes 2, while e (14) would reach 16 and stops at
// 15, f. The capital F isn't among the digits looked up and counts as -1, which a shift of 1
// brings to 0. An empty address counts as 5, and one that ends in 0 moves nothing.
it.each([
  ['10.0.0.7', 'ffe400', 'ffe402'],
  ['10.0.0.7', 'ffe40e', 'ffe40f'],
  ['10.0.0.1', 'FFE40F', 'FFE400'],
  ['', 'ffe400', 'ffe405'],
  ['10.0.0.10', 'ffe403', 'ffe403'],
])('moves text colours by the last digit of the address (%s: %s)', (userIp, before, after) => {
  Vars.userIp = userIp;
  const config = new ConfigManager();
  config.parseCfg('textstyle', { 1: { textColor: before } });
  config.onInited();
  expect(config.textstyle[1]?.textColor).toBe(after);
});

it('takes the switches of the operator from the server-list file', async () => {
  const condition = {
    recharged: { show: '1', operid: '7', openday: '' },
    wailian: { show: 'true', sort: '3' },
  };
  const fetched = vi.fn(async (_url: string) => new Response(JSON.stringify({ condition })));
  vi.stubGlobal('fetch', fetched);
  host.js_gameVars = { qufuList: 'http://list/', platform: 'p', fixedPlatform: 'f', channel: '9' };
  const config = new ConfigManager();
  await config.reqPhpServerInfo();
  // The folder comes from `fixedPlatform`, not `platform`, and the channel ends the file's name.
  expect(fetched.mock.calls[0]![0]).toMatch(/^http:\/\/list\/serverlist\/f\/serverlist_9\.txt\?v=\d+$/);
  // Switches that the file lacks still arrive, turned off. The text '1' turns one on but 'true'
  // doesn't, and an empty `openday` becomes NaN.
  expect(config).toMatchObject({
    vipkeFu: { show: false },
    rechargeMng: { show: true, platformid: 7, openday: Number.NaN },
    wailianManage: { show: false, sort: '3' },
    officialManage: { show: false },
  });
});

it('loads itself in the mini-game runtime, from the zip that the page has left there', async () => {
  const written: Record<string, string> = {};
  // File 0 brings a text style for the closing step to work on; file 1 brings the text that proves
  // the second file was read too.
  const table = (n: number) =>
    JSON.stringify(n === 0 ? { textstyle: { 1: { textColor: 'ffffff' } } } : { lang: { 5: '好' } });
  const files = {
    makeFolder: vi.fn(),
    unzip: vi.fn(async () => {}),
    remove: vi.fn(),
    write: (path: string, text: string) => (written[path] = text),
    read: (path: string) => table(Number(/\/(\d)config/.exec(path)![1])),
  };
  vi.stubGlobal('miniGame', { files });
  // Two zero bytes make a map pack that announces no maps, so the loader gets past it to the zip.
  vi.stubGlobal('fetch', async () => new Response(deflate(new Uint8Array(2)) as BodyInit));
  vi.spyOn(console, 'log').mockImplementation(() => {});
  host.js_gameVars = {
    isWX: true,
    resVersion: '7',
    zipFilePath: 'in',
    targetPath: 'out',
    cfgTotalCount: 2,
    wxVersionTxt: 'v',
  };
  const config = new ConfigManager();
  const ready = vi.fn();
  await config.initConfigItems(ready);
  expect(ready).toHaveBeenCalledOnce();
  expect(files.unzip).toHaveBeenCalledWith('in/7.zip', 'out');
  expect([config.lang[5], written, files.remove.mock.calls]).toEqual([
    '好',
    { 'version.txt': 'v' },
    [['in/7.zip']],
  ]);

  // The same spy counts on: a failed unpacking must not run the callback, so the total stays at
  // one.
  files.unzip.mockRejectedValue(new Error('full'));
  await config.initConfigItems(ready);
  expect(ready).toHaveBeenCalledOnce();
});

it('reads the map pack, and what is left of a short one', () => {
  const pack = new ByteWriter();
  // Announces three maps though only two follow, each as id, length and bytes. Both must be kept,
  // and the warning counts 3 - 2 = 1.
  pack.writeShort(3);
  for (const [id, byte] of [
    [7, 1],
    [8, 2],
  ] as const) {
    pack.writeInt(id);
    pack.writeInt(1);
    pack.writeByte(byte);
  }
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const config = new ConfigManager();
  config.readMaps(pack.bytes);
  expect(config.mapDatas).toEqual({ 7: Uint8Array.of(1), 8: Uint8Array.of(2) });
  expect(warn).toHaveBeenCalledWith('The map pack ends early: 1 maps are missing');
});

it('reads a map grid by column and row, with signed areas', () => {
  // Four bytes for 2 columns and 3 rows, then 6 cells of 11 bytes each, then the version at index
  // 70.
  const bytes = new Uint8Array(4 + 66 + 1);
  bytes.set([2, 0, 3, 0]);
  // Fills the second cell, which is column 1 of row 0, since the cells run along a row first. The
  // low byte leads, so 5, 1 gives 5 + 256 = 261, and 255, 255 gives -1. The single byte 255 of
  // `Area` is signed as well, but the 200 of `AniFrame` isn't.
  bytes.set([5, 1, 255, 255, 0, 0, 0, 0, 255, 200, 9], 4 + 11);
  bytes[70] = 4;
  const { grid, version } = readMapGrid(deflate(bytes));
  expect([grid.length, grid[0]!.length, version]).toEqual([2, 3, 4]);
  expect(grid[1]![0]).toEqual({
    BkImg: 261,
    MidImg: -1,
    FrImg: 0,
    TilesArea: 0,
    SmTilesArea: 0,
    Area: -1,
    AniFrame: 200,
    AniTick: 9,
  });
});

// A listed file lies in a folder named by the first two characters of its hash, as hash and size
// with the old ending. An unlisted one keeps its path, and a full address stays untouched. With
// `isWX` a version folder comes first: the resource's own, or else `resVersion`.
it('finds stored files by hash and size', () => {
  const versions = new GameVersionController();
  Vars.cdnServer = 'cdn/';
  host.js_gameVars = { allManifast: { 'resource/assets/a.png': { v: 'dbe73', s: 175901 } } };
  expect(versions.getVirtualUrl('resource/assets/a.png')).toBe('cdn/resource/db/dbe73_175901.png');
  expect(versions.getVirtualUrl('resource/b.png')).toBe('cdn/resource/b.png');
  expect(versions.getVirtualUrl('https://x/b.png')).toBe('https://x/b.png');
  host.js_gameVars = { isWX: true, resVersion: '1.2', resourceVersion: { 'model/1': '1.1' } };
  expect(versions.getVirtualUrl('model/1')).toBe('cdn/1.1/model/1');
  expect(versions.getVirtualUrl('resource/assets/a.png')).toBe('cdn/1.2/resource/assets/a.png');
});

// Kind 9 turns a bare id into an icon's path but gives `a/b.png` back as it is.
it('names resources by kind', () => {
  expect([
    ResUrl.url('/config0', 13),
    ResUrl.url('/map', 16),
    ResUrl.url(104, 9),
    ResUrl.url('town', 7),
    ResUrl.url('a/b.png', 9),
  ]).toEqual([
    'resource/data/config0.json',
    'resource/data/map.zip',
    'resource/assets/icon/item/104.png',
    'resource/assets/minimap/town.jpg',
    'a/b.png',
  ]);
});
