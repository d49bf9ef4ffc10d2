/*
 * Runs the preload states against an in-memory record of files, a fake loading window and an empty
 * login state. The setup points resources.read at that record, so a test decides what can be
 * loaded by changing its entries. Tests then enter Preload, let pending work run with settle, and
 * check which state was reached and what was loaded or reported on the way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ConfigManager } from '#config/ConfigManager';
import { deflate, zip } from '#platform/services/archive';
import { clock } from '#platform/services/Clock';
import { resources } from '#platform/services/resources/ResourceManager';
import { theme } from '#platform/ui/skin/theme';
import { Vars } from '#platform/Vars';
import { cm, gd, install } from '#registry';
import { TestHero } from '../../../tests/harness/hero';
import { VornGame } from '../VornGame';
import { GameState, GameStateManager } from './GameStateManager';
import { PreLoadJsonState } from './PreLoadJsonState';
import { PreLoadWXState } from './PreLoadWXState';

const bytes = (value: unknown): Uint8Array => new TextEncoder().encode(JSON.stringify(value));
/** A map pack with map 7 of two bytes. */
const maps = new Uint8Array([0, 1, 0, 0, 0, 7, 0, 0, 0, 2, 5, 6]);

let files: Record<string, unknown>;
const progress: number[] = [];
const states = GameStateManager.Instance;

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  new TestHero();
  // The array is emptied in place because it is a constant shared by the tests.
  progress.length = 0;
  const loading = { setText() {}, setProgress: (done: number) => void progress.push(done) };
  install({
    cm: new ConfigManager(),
    uim: { getUI: () => loading, hide() {} } as never,
  });
  files = {
    'resource/data/map.dat': deflate(maps),
    'resource/default.thm.json': {},
    'resource/default.res.json': [],
  };
  // For n = 3 this makes config3.json with a row 1 in table3, which the first test looks up as
  // table3.1.
  for (let n = 0; n < 6; n++) files[`resource/data/config${n}.json`] = { [`table${n}`]: { 1: {} } };
  // A path that is not in the record reads as null, which is how a test makes a file missing.
  vi.spyOn(resources, 'read').mockImplementation(async (_, path) => (files[path] ?? null) as never);
  vi.spyOn(theme, 'load').mockImplementation(() => {});
  const shell = VornGame.Instance;
  vi.spyOn(shell, 'init1').mockImplementation(() => {});
  vi.spyOn(shell, 'connectionInit').mockImplementation(() => {});
  Object.assign(Vars, { serverHost: 's1.test', serverPort: 9000 });
  states.register({
    [GameState.Preload]: () => new PreLoadJsonState(),
    [GameState.Login]: () => ({ gameState: () => GameState.Login, enter() {}, exit() {} }),
  });
});
afterEach(() => {
  // Vars and the state manager outlive a test, so the server and the current state are put back by
  // hand.
  Object.assign(Vars, { serverHost: '', serverPort: 0 });
  states.curState = undefined;
  clock.clear();
  vi.unstubAllGlobals();
});

/** Lets downloads and what they lead to run. */
const settle = () => new Promise((done) => setImmediate(done));

test('maps, tables, pictures and theme load at once; what is missing is tried again until it is there', async () => {
  const inited = vi.spyOn(cm, 'onInited');
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const missing = files['resource/data/config3.json'];
  delete files['resource/data/config3.json'];
  states.changeGameState(GameState.Preload);
  await settle();
  // Three of the four parts are in. The tables lack config3, so the tables are not yet initialised
  // and Preload stays.
  expect([states.id, Math.max(...progress), inited.mock.calls.length]).toEqual([GameState.Preload, 3, 0]);
  expect(error).toHaveBeenCalledOnce();
  files['resource/data/config3.json'] = missing;
  // The new attempt waits on the game clock, so the file alone changes nothing until the clock is
  // moved on.
  clock.advance(3100);
  await settle();
  expect([states.id, progress.at(-1), inited.mock.calls.length]).toEqual([GameState.Login, 4, 1]);
  expect([cm.mapDatas[7], gd.serv.port]).toEqual([new Uint8Array([5, 6]), 9000]);
  expect(cm).toHaveProperty('table3.1');
});

test('what loads while the player still chooses his role keeps him waiting no more', async () => {
  const state = new PreLoadJsonState();
  void state.begin();
  await settle();
  // The state was begun without being entered, so everything loads with no progress shown.
  expect(progress).toEqual([]);
  states.register({ [GameState.Preload]: () => state });
  states.changeGameState(GameState.Preload);
  // There is no settle before this check: entering a state that has finished loading must lead to
  // Login at once.
  expect(states.id).toBe(GameState.Login);
});

test('without a server to talk to the game stays where it is', async () => {
  Vars.serverPort = 0;
  states.changeGameState(GameState.Preload);
  await settle();
  // All files are there, yet progress stops at 3 and the step to 4 is held back.
  expect([states.id, progress.at(-1)]).toEqual([GameState.Preload, 3]);
});

test('the mini-game runtime takes its tables from the device where they are, else from the server', async () => {
  const disk: Record<string, string> = {};
  const runtime = {
    exists: (path: string) => path in disk,
    read: (path: string) => disk[path] ?? '',
    write: (path: string, text: string) => void (disk[path] = text),
    remove(path: string) {
      delete disk[path];
    },
    makeFolder() {},
    // Whatever pack is named, one table file appears, and its word "unpacked" tells this source
    // from "fetched" and "kept".
    unzip: async () => void (disk['cfg/0config.json'] = '{"table0": {"1": "unpacked"}}'),
  };
  // These values shape the paths below: version 7 gives 7/resource/gameUi.zip and zips/7.zip, and
  // the target folder gives cfg/0config.json.
  const settings = { isWX: 1, resVersion: '7', zipFilePath: 'zips', targetPath: 'cfg', cfgTotalCount: 1 };
  vi.stubGlobal('miniGame', { files: runtime });
  files['resource/data/map.zip'] = zip({ 'map.dat': deflate(maps) });
  files['7/resource/gameUi.zip'] = zip({ 'gameUi.json': bytes({}) });
  for (let n = 0; n < 6; n++)
    files[`resource/data/${n}config.zip`] = zip({
      [`${n}config.json`]: bytes({ [`table${n}`]: { 1: 'fetched' } }),
    });
  states.register({ [GameState.Preload]: () => new PreLoadWXState() });

  const start = async (more: object): Promise<unknown> => {
    // The state works out its theme path when it is constructed, so the settings must be in place
    // before Preload is entered.
    vi.stubGlobal('js_gameVars', { ...settings, ...more });
    // A new manager holds no tables from the start before, so table0 shows where this start took
    // them from.
    install({ cm: new ConfigManager() });
    const inited = vi.spyOn(cm, 'onInited');
    states.changeGameState(GameState.Preload);
    await settle();
    await settle();
    expect([states.id, inited.mock.calls.length]).toEqual([GameState.Login, 1]);
    return (cm as unknown as { table0: object }).table0;
  };
  // Nothing has been unpacked to cfg yet, so the tables come from the server.
  expect(await start({})).toEqual({ 1: 'fetched' });
  disk['zips/7.zip'] = 'pack';
  expect(await start({ newCfgZip: true, wxVersionTxt: 'r#7' })).toEqual({ 1: 'unpacked' });
  expect(disk).toMatchObject({ 'version.txt': 'r#7', 'cfg/0config.json': expect.anything() });
  // The pack is removed once it has been unpacked.
  expect(disk).not.toHaveProperty(['zips/7.zip']);
  disk['cfg/0config.json'] = '{"table0": {"1": "kept"}}';
  // With no new pack, the file already in cfg is read.
  expect(await start({ newCfgZip: false })).toEqual({ 1: 'kept' });
});
