/*
 * Runs the login page's logic without a browser or a network: sockets, HTTP answers, the
 * mini-game's files and the app shell are replaced by small fakes. A test typically fills the
 * launch record or the shared qufu state, calls a singleton such as TalkToPhp or a message
 * handler, and then checks the spies, the names in scenes and the settings written back. Since
 * these singletons outlive a test, beforeEach puts their state back and afterEach empties the
 * clock. Time passes only through clock.advance, so waits of many seconds take none.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Connection } from '#net/Connection';
import { frame } from '#net/frames';
import { UserModel } from '#net/models/UserModel';
import { ByteReader } from '#platform/ByteReader';
import { ByteWriter } from '#platform/ByteWriter';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { http } from '#platform/services/http';
import { addressOf, EnterGameInstance } from './EnterGameInstance';
import { type Launch, launch } from './launch';
import { clearCache, configPack, refreshVersionFile } from './miniGameCache';
import { NServerData } from './NServerData';
import { notice } from './notice';
import { loginRequest } from './loginRequest';
import { getVirtualUrl, soundUrl } from './pageAddress';
import { QufuMessageHandler } from './QufuMessageHandler';
import { qufu } from './qufu';
import { SceneManager } from './SceneManager';
import { startQFLogic } from './start';
import { TalkToPhp } from './TalkToPhp';
import { rolesOf } from './views/CreateRoleUICtrl';

/**
 * The same global record that launch() looks up at every use, so a test may swap the whole object
 * in the middle of its run.
 */
const host = globalThis as { js_gameVars?: Launch };
/**
 * The refer entry is left out because a structured clone would strip an NServerData of its
 * prototype and with it of its methods.
 */
const pristine = structuredClone({ ...qufu, refer: undefined });
/**
 * Scene names in the order they were asked for. The mocked changeScene keeps hold of this array,
 * so it is emptied in place and not replaced.
 */
const scenes: (string | undefined)[] = [];

beforeEach(() => {
  host.js_gameVars = {};
  // The pristine copy is cloned again for each test; otherwise a test that changes a nested list
  // would change the starting state of those after it.
  Object.assign(qufu, structuredClone(pristine), { refer: new NServerData() });
  EnterGameInstance.Instance['mServerInfo'] = undefined;
  scenes.length = 0;
  // No scene is really built, and currentName doesn't follow either: a test that depends on the
  // current scene has to set it itself.
  vi.spyOn(SceneManager.Instance, 'changeScene').mockImplementation((name) => void scenes.push(name));
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  // The clock is shared by all tests here, so a timer left waiting could go off when a later test
  // advances it.
  clock.clear();
  host.js_gameVars = undefined;
});

/**
 * The fields go by position: name, server id, state, port, the number used in the host name, and
 * the version of the game files. State 2 can be entered, 4 is maintenance.
 */
const server = (state = 2): NServerData => NServerData.from(['龙城', 12, state, 1000, '7', '1.20.3']);

test('the host and port of a server follow the launch settings', () => {
  qufu.domain = 'game.test';
  qufu.srvRootReview = 'review.test';
  // The listed port 1000 becomes 8000 + 1000 = 9000, except under KRAV_EXM, which takes it as it
  // is and uses the review domain. forwardWs changes only direct, isTxdt joins number and domain
  // with a dot, and qufuTest takes the server's name as the host and outweighs forwardWs.
  const cases: [Launch, object][] = [
    [{}, { host: 's7-game.test', port: 9000, direct: true }],
    [{ forwardWs: 1 }, { host: 's7-game.test', port: 9000, direct: false }],
    [{ isTxdt: 1 }, { host: 's7.game.test', port: 9000, direct: true }],
    [
      { qufuTest: 1, forwardWs: 1 },
      { host: '龙城', port: 9000, direct: true },
    ],
    [{ KRAV_EXM: 1 }, { host: 's7-review.test', port: 1000, direct: true }],
  ];
  for (const [settings, expected] of cases) {
    host.js_gameVars = settings;
    expect(addressOf(server())).toEqual(expected);
  }
});

test('a server in maintenance is refused, and another one can be entered after it', () => {
  const alert = vi.spyOn(notice, 'alert').mockImplementation(() => {});
  const connect = vi.spyOn(Connection.prototype, 'connect').mockImplementation(() => {});
  qufu.domain = 'game.test';
  // The refused server must leave nothing behind that would block the next attempt.
  EnterGameInstance.Instance.enterGame(server(4));
  expect(alert).toHaveBeenCalledWith('服务器维护中', expect.anything());
  expect(connect).not.toHaveBeenCalled();
  EnterGameInstance.Instance.enterGame(server());
  // Entering the same server once more opens no second connection, so the three calls together
  // make exactly one.
  EnterGameInstance.Instance.enterGame(server());
  expect(connect).toHaveBeenCalledOnce();
  expect(launch()).toMatchObject({ server_id: 12, serverHost: 's7-game.test', serverPort: 9000 });
});

test('the login message tells what the launch settings lack as the text "undefined"', () => {
  Object.assign(launch(), { username: 'ann', platform: '3', resVersion: '1.20.3' });
  const request = loginRequest();
  expect(request).toMatchObject({ username: 'ann', platform: 3, minorVersion: 20, qudao: '0' });
  // The same missing qudao goes out in two ways: as '0' in its own field, and as "undefined" in
  // extra, where each value passes through String(). The order of extra is fixed by loginRequest,
  // so its first two entries can be compared by position. The minor version 20 is the middle part
  // of 1.20.3; with fewer than three parts it would be 0.
  expect(request.extra.slice(0, 2)).toEqual([
    { key: 'platfrom', value: '3' },
    { key: 'qudao', value: 'undefined' },
  ]);
});

test('a lost connection is tried again three times, 3 seconds apart, and then the page reloads', () => {
  vi.spyOn(notice, 'showLine').mockImplementation(() => {});
  const connection = new Connection(() => ({ close() {} }) as WebSocket);
  const reconnect = vi.spyOn(connection, 'reconnect').mockImplementation(() => {});
  const reload = vi.fn();
  // The reload is looked for on the top window, which the test has to supply.
  vi.stubGlobal('window', { top: { location: { reload } } });
  const handler = new QufuMessageHandler(connection);
  for (let failure = 1; failure <= 4; failure++) {
    // One lost connection can be reported both as an error and as a close. The two calls together
    // must count as one failure and start one wait, or the attempts would run out too early.
    handler.connectError();
    handler.disConnect();
    // After 2.9 seconds only the earlier failures have led to a call; 0.2 seconds later the
    // 3-second wait is over. The fourth failure finds the three attempts used up, so the count
    // stays at 3 and the page reloads.
    clock.advance(2900);
    expect(reconnect).toHaveBeenCalledTimes(failure - 1);
    clock.advance(200);
  }
  expect(reconnect).toHaveBeenCalledTimes(3);
  expect(reload).toHaveBeenCalledOnce();
  vi.unstubAllGlobals();
});

test('a server that takes no call, or says nothing any more, is called again', () => {
  const line = vi.spyOn(notice, 'showLine').mockImplementation(() => {});
  // A readyState of 1 is an open WebSocket: the connection looks healthy, and only the missing
  // answers give it away.
  const connection = new Connection(() => ({ readyState: 1, send() {}, close() {} }) as never);
  const reconnect = vi.spyOn(connection, 'reconnect').mockImplementation(() => {});
  const handler = new QufuMessageHandler(connection);
  handler.listen();
  // Ten answers 6 seconds apart cover 60 seconds, far more than the 25 seconds of silence that
  // bring the line below. So each answer has to start the wait anew.
  for (let heard = 0; heard < 10; heard++) {
    clock.advance(6000);
    handler.receive(QufuMessageHandler.CMDResHeartMessage, new Uint8Array(8));
  }
  expect(line).not.toHaveBeenCalled();
  clock.advance(25_000);
  expect([line.mock.calls.length, reconnect.mock.calls.length]).toEqual([1, 1]);
  // The mocked reconnect brings no connection back, which stands for a server that takes no call;
  // another 25 seconds of silence must lead to a second attempt.
  clock.advance(25_000);
  expect(reconnect).toHaveBeenCalledTimes(2);
});

test('the server list fills the switches, and only whole entries are on its white list', () => {
  Object.assign(launch(), { username: 'ann', ip: '10.0.0.1', appid: 'a1', qufuType: 3 });
  // A promise that never settles keeps the answer about recent servers from changing the state
  // under test.
  vi.spyOn(TalkToPhp, 'requestLatelyList').mockReturnValue(new Promise(() => {}));
  TalkToPhp.onGetData({
    domain: 'game.test',
    whitelist: ['10.0.0.12', 'anna', ''],
    refer: ['龙城', 12, 2, 1000, 7, 'v'],
    condition: {
      disableChat: { show: '1' },
      agreement: { userAgreement: 'A', dafaultSelectd: 1 },
      agreements: { a1: { userPrivacy: 'P' } },
    },
  });
  expect(launch().disableChat).toBe(true);
  expect(qufu).toMatchObject({
    isInWhiteList: false,
    userAgreement: '',
    userPrivacy: 'P',
    dafaultSelectd: true,
  });
  TalkToPhp.updateLatelyList('not json');
  expect(qufu.lastLoginList).toEqual([]);
  // Valid JSON is not enough: an object with the key 0 can be indexed like a list but is none, and
  // must give an empty list just as broken text does.
  TalkToPhp.updateLatelyList('{"0": []}');
  expect(qufu.lastLoginList).toEqual([]);
});

test('a new player goes straight into the recommended server, unless it is closed', () => {
  const enter = vi.spyOn(EnterGameInstance.Instance, 'enterGame').mockImplementation(() => {});
  Object.assign(launch(), { qufuType: 3 });
  qufu.refer = server();
  // An empty answer and an empty list both mean that the account has no recent server. The state
  // of refer then decides: 2 is entered without any scene, 4 leads to the server selection.
  TalkToPhp.onLatelyList('');
  expect([enter.mock.calls.length, scenes]).toEqual([1, []]);
  qufu.refer = server(4);
  TalkToPhp.onLatelyList('[]');
  expect([enter.mock.calls.length, scenes]).toEqual([1, ['selectServer']]);
});

test('a service that fails says nothing of recent servers: nobody is sent elsewhere, and the next press asks again', async () => {
  Object.assign(launch(), { username: 'ann', qufuType: 3 });
  const enter = vi.spyOn(EnterGameInstance.Instance, 'enterGame').mockImplementation(() => {});
  const ask = vi.spyOn(http, 'text').mockResolvedValue({ ok: false, error: '502' });
  qufu.refer = server();
  // The failed request must stay distinguishable from an empty answer. Taken for one, it would
  // send a returning player into the recommended server, which is open here; and initLastlogin has
  // to stay false so that the list is asked for again.
  TalkToPhp.onLatelyList(await TalkToPhp.requestLatelyList());
  expect([enter.mock.calls.length, scenes, qufu.initLastlogin]).toEqual([0, ['selectServer'], false]);
  ask.mockRestore();
});

test('servers that open are known as open, and a service that fails takes no recent server away', async () => {
  Object.assign(launch(), { username: 'ann' });
  const closed = ['龙城', 12, 4, 1000, '7', ''];
  TalkToPhp.updateLatelyList(JSON.stringify([closed]));
  qufu.servers = [server(4)];
  const ask = vi.spyOn(http, 'text');
  // Only the server list answers, with server 12 now in state 2; the request for recent servers
  // fails. The recent entry must survive that failure and still take its new state from the server
  // list, so both lists go from 4 to 2.
  ask.mockImplementation(async (address) =>
    address.includes('serverlist')
      ? { ok: true, value: JSON.stringify({ servers: [['龙城', 12, 2]] }) }
      : { ok: false, error: '502' },
  );
  await TalkToPhp.renewServers();
  const states = () => [qufu.servers, qufu.lastLoginList].map((list) => list?.[0]?.show_state);
  expect(states()).toEqual([2, 2]);

  // The account service takes its time.
  TalkToPhp.updateLatelyList(JSON.stringify([closed]));
  const list = ask.getMockImplementation()!;
  ask.mockImplementation((address) =>
    address.includes('serverlist') ? list(address) : new Promise(() => {}),
  );
  // The promise settles only through the callback, so the test would hang if renewServers waited
  // for the account service, whose request never ends here.
  await new Promise<void>((renewed) => void TalkToPhp.renewServers(renewed));
  expect(states()).toEqual([2, 2]);
  ask.mockRestore();
});

test('the roles that the server tells are offered in their order, also when only the second place is taken', () => {
  const record = { roleName1: '', roleName2: '云', level2: 3, career2: 2, sex2: 1, uid2: 1 };
  // An empty first name is skipped rather than offered as a blank role, and the role in the second
  // place moves to the front.
  expect(rolesOf(record as never).map(({ name }) => name)).toEqual(['云']);
});

test('an open connection logs in and tells who waits for the answer; a message out of shape is dropped', () => {
  const sent: Uint8Array[] = [];
  const socket = {
    readyState: 1,
    // Keeps the raw bytes, so that the login message can be decoded again below.
    send: (bytes: Uint8Array) => sent.push(bytes),
    close() {},
  } as unknown as WebSocket;
  const connection = new Connection(() => socket);
  connection.connect('h', 1);
  Object.assign(launch(), { username: 'ann' });
  const handler = new QufuMessageHandler(connection);
  const line = vi.spyOn(notice, 'showLine').mockImplementation(() => {});
  handler.connected();
  // notice.await holds its line back for 1000 ms: nothing shows at 900, and the line is there at
  // 1100. The spy sees it because await calls showLine through the notice object.
  clock.advance(900);
  expect(line).not.toHaveBeenCalled();
  clock.advance(200);
  expect(line).toHaveBeenCalledOnce();
  const login = sent[0]!;
  // The message id stands at byte 4 in big-endian order, and the body begins at byte 10. Reading
  // login.buffer directly requires that the message starts at the beginning of its buffer.
  expect(new DataView(login.buffer).getInt32(4)).toBe(1001);
  const body = UserModel.requestCodec(1)!.read(new ByteReader(login.subarray(10)));
  expect(body).toMatchObject({ username: 'ann' });
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Three bytes are too few for the body of message 1007. The failed read must end in one
  // console.error and not be thrown at the caller.
  handler.receive(1007, frame(1).subarray(0, 3));
  expect(error).toHaveBeenCalledOnce();
});

test('the server is heard before the hero is in the game', () => {
  const heard: unknown[] = [];
  // Calls to tell are kept as argument lists and those to alert as bare text, so the expected
  // values also show which of the two was used. For 7002 the second argument is missing, which
  // leaves isError at its default of true.
  vi.spyOn(notice, 'tell').mockImplementation((...said) => void heard.push(said));
  vi.spyOn(notice, 'alert').mockImplementation((text) => void heard.push(text));
  const handler = new QufuMessageHandler(new Connection(() => ({}) as WebSocket));
  for (const id of [7001, 7002, 7004]) {
    const body = new ByteWriter();
    body.writeString(`服务器已满 ${id}`);
    handler.receive(id, body.bytes);
  }
  expect(heard).toEqual([['服务器已满 7001', false], ['服务器已满 7002'], '服务器已满 7004']);
});

test('a connection lost while the game loads takes the chosen role again', () => {
  const connection = new Connection(() => ({ close() {} }) as WebSocket);
  const sent = vi.spyOn(connection, 'sendData').mockImplementation(() => {});
  const handler = new QufuMessageHandler(connection);
  // Plays the server's part: the payload is encoded with the handler's own reply codec and
  // delivered under 1000 + n, so 7 arrives as message 1007.
  const hear = (n: 7 | 29, payload: unknown): void => {
    const body = new ByteWriter();
    UserModel.replyCodec(n)!.write(body, payload as never);
    handler.receive(1000 + n, body.bytes);
  };
  const account = { lastLoginUid: Long.Zero, randomRoleName: '', roles: [] };
  hear(7, account);
  // The choice is stored in the launch record as lastLoginUid, where it can be found again after
  // the connection is lost.
  handler.sendReqTryEnterGameMessage(Long.fromNumber(5));
  expect(launch().createRoleMsg?.lastLoginUid.toNumber()).toBe(5);
  hear(29, 0);
  expect(scenes).toEqual(['createRole', 'loading']);
  // Set by hand because the mocked changeScene doesn't do it. In this scene a new login reply must
  // not open role creation again but repeat request 1028 for the chosen role, and the second
  // acceptance must not start another loading scene.
  SceneManager.Instance.currentName = 'loading';
  hear(7, account);
  expect(sent.mock.calls.map(([id]) => id)).toEqual([1028, 1028]);
  hear(29, 0);
  expect(scenes).toHaveLength(2);
  // Refused now: there is no role screen that could tell it.
  const alert = vi.spyOn(notice, 'alert').mockImplementation(() => {});
  hear(29, 1);
  expect(alert).toHaveBeenCalledOnce();
  // beforeEach doesn't reset this field, so it would carry over into the next test.
  SceneManager.Instance.currentName = undefined;
});

test('files of the page lie under their version, by the host and the template of the app', () => {
  const file = 'qufu_resource1/assets/a.png';
  // With a CDN, the template goes before the path and the page version into the query. Under
  // isAdroid the version is put straight before image paths, without a slash, while audio paths
  // stay as they are.
  const cases: [Launch, string, string][] = [
    [{}, file, file],
    [{ cdnServer: 'c/', qufu_version: '3', uitemplate: 't2' }, file, `c/t2_${file}?qufu_version=3`],
    [{ uitemplate: 't2' }, 'qufu_resource1/qufu.json', 'qufu_resource1/qufu.json'],
    [{ isAdroid: 1, qufu_version: '1.2' }, 'img/a.png', '1.2img/a.png'],
    [{ isAdroid: 1, qufu_version: '1.2' }, 'audio/a.mp3', 'audio/a.mp3'],
  ];
  for (const [settings, path, address] of cases) {
    host.js_gameVars = settings;
    expect(getVirtualUrl(path)).toBe(address);
  }
});

// resUrl gets the version only together with isWX, as the first two cases show; an address built
// from cdnServer carries it without that flag.
test.each([
  [{ isWX: true, resUrl: 'r/', qufu_version: '7' }, 'r/audio/1.mp3?qufu_version=7'],
  [{ resUrl: 'r/', qufu_version: '7' }, 'r/audio/1.mp3'],
  [{ cdnServer: 'c/', qufu_version: '7' }, 'c/audio/1.mp3?qufu_version=7'],
])('sounds come from where the host keeps them (%#)', (settings, address) => {
  host.js_gameVars = settings;
  expect(soundUrl('audio/1.mp3')).toBe(address);
});

test("the mini-game runtime's template changes the page only when it is meant for this app", async () => {
  const ask = vi.spyOn(http, 'text');
  const answer = { gameid: 'a1', show: '1', taskid: '7', modelid: 't2', copyModelid: '' };
  for (const [data, template] of [
    [answer, 't2'],
    [{ ...answer, gameid: 'a2' }, undefined],
    [{ ...answer, show: 0 }, undefined],
  ] as const) {
    // A new record for every round: a template left from the first case would hide that the other
    // two must set none. A missing pid goes out empty, and the & in qudao is escaped so that it
    // doesn't split the query.
    host.js_gameVars = { reqtemplate_url: 'u?', appid: 'a1', qudao: 'x&y' };
    ask.mockResolvedValue({ ok: true, value: JSON.stringify({ data }) });
    await TalkToPhp.onGetGametemplate();
    expect(launch().uitemplate).toBe(template);
  }
  expect(ask).toHaveBeenLastCalledWith('u?pid=&operid=x%26y&gameid=a1');
});

test('the mini-game runtime drops what belongs to another version, and fetches the new tables in one pack', async () => {
  // Files and folders alike are keys of the map. The version file reads: resver r1, game files 5,
  // page 1.
  const disk = new Map([
    ['version.txt', 'r1#5#1'],
    ...['temp_local', 'temp_root', 'temp_qufu', 'temp_img', 'cfg'].map((name) => [name, ''] as const),
  ]);
  const files = {
    exists: (path: string) => disk.has(path),
    read: (path: string) => disk.get(path),
    write: (path: string, text: string) => disk.set(path, text),
    remove: (path: string) => disk.delete(path),
    download: vi.fn(async (_address: string, path: string) => void disk.set(path, '')),
  };
  vi.stubGlobal('miniGame', { files });
  const names = (): string => [...disk.keys()].join(' ');
  host.js_gameVars = {
    qufu_version: '1',
    zipFilePath: 'zips',
    targetPath: 'cfg',
    cfgTotalCount: 6,
    cdnServer: 'c/',
  };
  qufu.resver = 'r1';
  // Nothing differs yet: page 1 and version 5 match the file, so all six entries stay and no new
  // version text is left waiting.
  clearCache();
  refreshVersionFile(NServerData.from(['龙城', 12, 2, 1, 1, '5']));
  expect([disk.size, launch().wxVersionTxt]).toEqual([6, undefined]);

  // Version 6 makes the tables and the two game folders outdated, while the page's own pictures in
  // temp_qufu and temp_img stay. The version file itself isn't rewritten yet; its next text waits
  // in wxVersionTxt.
  refreshVersionFile(NServerData.from(['龙城', 12, 2, 1, 1, '6']));
  await configPack();
  expect(files.download).toHaveBeenCalledExactlyOnceWith('c/6/config.zip', 'zips/6.zip');
  expect(launch()).toMatchObject({ wxVersionTxt: 'r1#6#1', newCfgZip: true, resVersion: '6' });
  expect(names()).toBe('version.txt temp_qufu temp_img zips/6.zip');
  launch().qufu_version = '2';
  // Only the page version has changed, so only the page's pictures go. The file still says 5 for
  // the game files, since clearCache carries over the first two fields it has read.
  clearCache();
  expect([names(), disk.get('version.txt')]).toEqual(['version.txt zips/6.zip', 'r1#5#2']);
  vi.unstubAllGlobals();
});

test('an app under review plays on servers of its own; a server that the settings name is entered at once', () => {
  const asked = vi.fn();
  vi.stubGlobal('appShell', { postMessage: asked });
  vi.stubGlobal('document', { getElementById: () => null });
  host.js_gameVars = { KRAV_SH: 1, qufuType: 4, qufuList: 'all/', qufuList2: 'review/' };
  startQFLogic();
  expect([asked.mock.lastCall?.[0], scenes]).toEqual(['ReqIOSGS', []]);
  // The start stands still until the shell answers. Its answer '1' swaps in the second server
  // list, and only then does the connecting scene open.
  (globalThis as { appShellMessage?: (name: string, text: string) => void }).appShellMessage?.(
    'ResIOSGS',
    '1',
  );
  expect([launch().qufuList, scenes]).toEqual(['review/', ['connecting']]);

  const enter = vi.spyOn(EnterGameInstance.Instance, 'enterGame').mockImplementation(() => {});
  const list = vi.spyOn(TalkToPhp, 'requestServerList').mockResolvedValue(true);
  // A server id and a host without a port are not enough to enter directly, so the server list is
  // requested.
  host.js_gameVars = { qufuType: 3, serverid: 5, sNum: 5, serverHost: 'h.test' } as Launch;
  startQFLogic();
  expect([enter.mock.calls.length, list.mock.calls.length]).toEqual([0, 1]);
  // The port comes as text and must be added as a number: 8000 + 900 = 8900, where joining texts
  // would give 8000900.
  host.js_gameVars.serverPort = '900' as never;
  startQFLogic();
  expect(addressOf(enter.mock.lastCall![0])).toEqual({ host: 'h.test', port: 8900, direct: true });
  vi.unstubAllGlobals();
});
