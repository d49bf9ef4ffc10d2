/*
 * Tests the connection and the manager above it against fake sockets. `open` stands in for the
 * socket factory and records each socket in `sockets`; the tests then play the server's part by
 * hand, with `up` to open one, `data` to deliver bytes and a direct call of `onclose` to lose it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { gd, install } from '#registry';
import { Connection, type Socket } from './Connection';
import { frame } from './frames';
import { NetEvent } from './MessageHandler';
import { NetManager } from './NetManager';

const host = globalThis as { js_gameVars?: object; platform?: object };
let sockets: (Socket & { address: string; sent: number[][]; data(bytes: Uint8Array): void })[];

/**
 * Returns the very object it records, so the handlers that `Connection` sets on it can be called
 * from the tests.
 */
function open(address: string): Socket {
  const socket = {
    address,
    sent: [] as number[][],
    binaryType: 'blob' as const,
    readyState: 0,
    onopen: null,
    onerror: null,
    onclose: null,
    onmessage: null,
    send: (bytes: Uint8Array) => void socket.sent.push([...bytes]),
    // Only the state changes to 3, closed; `onclose` is not called, unlike with a real socket.
    close: () => void (socket.readyState = 3),
    // `slice` copies the bytes into a buffer of just their size, as `Connection` takes an
    // `ArrayBuffer` and reads it from the start.
    data: (bytes: Uint8Array) =>
      (sockets.at(-1)!.onmessage as unknown as (event: object) => void)?.({ data: bytes.slice().buffer }),
  };
  sockets.push(socket as never);
  return socket as unknown as Socket;
}

/**
 * The state must change before `onopen` runs, since `connected()` reads it. A dropped socket has
 * no `onopen` any more, hence the `?.`.
 */
function up(at = -1): void {
  const socket = sockets.at(at)!;
  (socket as { readyState: number }).readyState = 1;
  (socket.onopen as (() => void) | null)?.();
}

beforeEach(() => {
  sockets = [];
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
});
afterEach(() => {
  // `Connection` reads these settings from the global object at each use, so leftovers would
  // change the addresses in later tests.
  delete host.js_gameVars;
  delete host.platform;
});

test.each([
  [{}, true, 'ws://h:9'],
  [{ ssl: 0, forwardWs: 1 }, false, 'ws://h:9'],
  [{ ssl: 1 }, true, 'wss://h:9'],
  [{ ssl: 1, KRAV_EXM: 1 }, true, 'ws://h:9'],
  [{ ssl: 1, wxSocketConnect: 'wss://forward' }, false, 'wss://forward?ip=h&port=9'],
])('with the settings %j, direct %s, it opens %s', (settings, direct, address) => {
  // Must be set before `connect`, which works out the address at once.
  host.js_gameVars = settings;
  new Connection(open).connect('h', 9, direct);
  expect(sockets[0]?.address).toBe(address);
});

test('only one socket is ever open: a connecting one gives way, an open one stays', () => {
  const connection = new Connection(open);
  const handler = { connected: vi.fn(), connectError: vi.fn(), disConnect: vi.fn(), receive: vi.fn() };
  connection.setHandler(handler);
  connection.connect('first', 1);
  connection.connect('second', 2);
  // The second `connect` closed the first socket, which was still connecting, and the new one
  // waits in state 0.
  expect(sockets.map((socket) => socket.readyState)).toEqual([3, 0]);
  // Opening the dropped socket late must not reach the handler.
  up(0);
  expect(handler.connected).not.toHaveBeenCalled();
  up();
  connection.connect('third', 3);
  expect(sockets).toHaveLength(2);
  connection.disconnect();
  expect([sockets[1]?.readyState, connection.connected()]).toEqual([3, false]);
  expect(handler.disConnect).not.toHaveBeenCalled();
});

test('a message sent before the socket is open is lost; one without a body is ten bytes', () => {
  const connection = new Connection(open);
  connection.connect('h', 9);
  connection.sendData(10021);
  up();
  connection.sendData(10021);
  connection.sendData(10004, new Uint8Array([2, 6]));
  // The first four bytes are the length of the whole frame, the next four the id: 10021 is 0x2725.
  // A body of two bytes makes 12 out of 10. The send before `up` left nothing here.
  expect(sockets[0]?.sent).toEqual([
    [0, 0, 0, 10, 0, 0, 0x27, 0x25, 0, 1],
    [0, 0, 0, 12, 0, 0, 0x27, 0x14, 0, 1, 2, 6],
  ]);
});

test('who asks for something that the server can not hear is told, also while he logs in again', () => {
  const told: string[] = [];
  const serv = { reconnecting: false, beat() {} };
  Object.assign(gd, { serv });
  install({ ncm: { err: (text: string) => void told.push(text) } } as never);
  const net = new NetManager();
  const connection = new Connection(open);
  net.setConnection(connection);
  connection.connect('h', 9);
  const [login, step, buy] = [1001, 68001, 52003];
  const ask = (): number => {
    clock.advance(2000);
    for (const id of [login, step, buy, buy]) net.sendMessage(id, new Uint8Array());
    // `splice(0)` empties `told`, so each round counts only its own messages.
    return told.splice(0).length;
  };
  expect(ask()).toBe(1);
  up();
  expect(ask()).toBe(0);
  serv.reconnecting = true;
  // `sent` is not emptied between rounds, so the 5 covers both rounds on the open socket.
  expect([ask(), sockets[0]?.sent.length]).toEqual([1, 5]);
});

test('the game goes on with the open login connection and tells of its loss before the host reloads', () => {
  const login = new Connection(open);
  login.connect('h', 9);
  up();
  const net = new NetManager();
  expect(net.connected()).toBe(false);
  const seen: unknown[] = [];
  net.handler.addObserver({ update: (event) => seen.push(event) });
  // With an `observerCount` of 0 an open backlog would hold the frame back instead of passing it
  // on.
  net.registerHandler(1006, {
    observerCount: 1,
    dealBufferMessage: (id, body) => seen.push([id, [...body]]),
  });
  host.platform = { reload: () => seen.push('reload') };
  net.setConnection(login);
  net.connect('h', 9);
  // Still one socket: `connect` finds the login connection open and leaves it alone.
  expect([sockets.length, net.connected()]).toEqual([1, true]);
  sockets[0]?.data(frame(1006, new Uint8Array([7])));
  (sockets[0]!.onclose as unknown as () => void)();
  // The order matters: observers hear of the loss before `reload` is called.
  expect(seen).toEqual([[1006, [7]], NetEvent.Disconnected, 'reload']);
});
