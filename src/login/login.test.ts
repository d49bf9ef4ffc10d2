import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Connection } from '#net/Connection';
import { frame } from '#net/frames';
import { UserModel } from '#net/models/UserModel';
import { ByteReader } from '#platform/ByteReader';
import { clock } from '#platform/services/Clock';
import { addressOf, EnterGameInstance } from './EnterGameInstance';
import { type Launch, launch } from './launch';
import { NServerData } from './NServerData';
import { notice } from './notice';
import { loginRequest } from './loginRequest';
import { QufuMessageHandler } from './QufuMessageHandler';
import { qufu } from './qufu';
import { SceneManager } from './SceneManager';
import { TalkToPhp } from './TalkToPhp';
import { rolesOf } from './views/CreateRoleUICtrl';

const host = globalThis as { js_gameVars?: Launch };
const pristine = structuredClone({ ...qufu, refer: undefined });
const scenes: (string | undefined)[] = [];

beforeEach(() => {
  host.js_gameVars = {};
  Object.assign(qufu, structuredClone(pristine), { refer: new NServerData() });
  EnterGameInstance.Instance['mServerInfo'] = undefined;
  scenes.length = 0;
  vi.spyOn(SceneManager.Instance, 'changeScene').mockImplementation((name) => void scenes.push(name));
  vi.spyOn(console, 'log').mockImplementation(() => {});
});
afterEach(() => {
  clock.clear();
  host.js_gameVars = undefined;
});

const server = (state = 2): NServerData => NServerData.from(['龙城', 12, state, 1000, '7', '1.20.3']);

test('the host and port of a server follow the launch settings', () => {
  qufu.domain = 'game.test';
  qufu.srvRootReview = 'review.test';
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
  EnterGameInstance.Instance.enterGame(server(4));
  expect(alert).toHaveBeenCalledWith('服务器维护中');
  expect(connect).not.toHaveBeenCalled();
  EnterGameInstance.Instance.enterGame(server());
  EnterGameInstance.Instance.enterGame(server());
  expect(connect).toHaveBeenCalledOnce();
  expect(launch()).toMatchObject({ server_id: 12, serverHost: 's7-game.test', serverPort: 9000 });
});

test('the login message tells what the launch settings lack as the text "undefined"', () => {
  Object.assign(launch(), { username: 'ann', platform: '3', resVersion: '1.20.3' });
  const request = loginRequest();
  expect(request).toMatchObject({ username: 'ann', platform: 3, minorVersion: 20, qudao: '0' });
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
  vi.stubGlobal('window', { top: { location: { reload } } });
  const handler = new QufuMessageHandler(connection);
  for (let failure = 1; failure <= 4; failure++) {
    handler.connectError();
    handler.disConnect();
    clock.advance(2900);
    expect(reconnect).toHaveBeenCalledTimes(failure - 1);
    clock.advance(200);
  }
  expect(reconnect).toHaveBeenCalledTimes(3);
  expect(reload).toHaveBeenCalledOnce();
  vi.unstubAllGlobals();
});

test('the server list fills the switches, and only whole entries are on its white list', () => {
  Object.assign(launch(), { username: 'ann', ip: '10.0.0.1', appid: 'a1', qufuType: 3 });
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
  TalkToPhp.updateLatelyList('{"0": []}');
  expect(qufu.lastLoginList).toEqual([]);
});

test('a new player goes straight into the recommended server, unless it is closed', () => {
  const enter = vi.spyOn(EnterGameInstance.Instance, 'enterGame').mockImplementation(() => {});
  Object.assign(launch(), { qufuType: 3 });
  qufu.refer = server();
  TalkToPhp.onLatelyList('');
  expect([enter.mock.calls.length, scenes]).toEqual([1, []]);
  qufu.refer = server(4);
  TalkToPhp.onLatelyList('[]');
  expect([enter.mock.calls.length, scenes]).toEqual([1, ['selectServer']]);
});

test('the roles that the server tells are offered in their order, also when only the second place is taken', () => {
  const record = { roleName1: '', roleName2: '云', level2: 3, career2: 2, sex2: 1, uid2: 1 };
  expect(rolesOf(record as never).map(({ name }) => name)).toEqual(['云']);
});

test('an open connection logs in, and a message out of shape is dropped', () => {
  const sent: Uint8Array[] = [];
  const socket = {
    readyState: 1,
    send: (bytes: Uint8Array) => sent.push(bytes),
    close() {},
  } as unknown as WebSocket;
  const connection = new Connection(() => socket);
  connection.connect('h', 1);
  Object.assign(launch(), { username: 'ann' });
  const handler = new QufuMessageHandler(connection);
  vi.spyOn(notice, 'hideLine').mockImplementation(() => {});
  handler.connected();
  const login = sent[0]!;
  expect(new DataView(login.buffer).getInt32(4)).toBe(1001);
  const body = UserModel.requestCodec(1)!.read(new ByteReader(login.subarray(10)));
  expect(body).toMatchObject({ username: 'ann' });
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  handler.receive(1007, frame(1).subarray(0, 3));
  expect(error).toHaveBeenCalledOnce();
});
