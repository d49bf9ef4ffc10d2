/*
 * Checks over real HTTP what the web side of one running sandbox answers. The tests share that
 * sandbox, started before the first and closed after the last, so what one does to the world is
 * still there for the next. Most go through `status`, which boils an answer down to its code. The
 * package test asks the server nothing and compares the sources on disk with `packages`, while the
 * last one plays as a connected player and reads the count back as JSON.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { request } from 'node:http';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Channel } from '#logic/chat/channels';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import type { Sandbox } from '../startSandbox';
import { stillWorld, TestPlayer } from '../TestPlayer';
import { packages } from './page';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await stillWorld();
});
afterAll(() => sandbox.close());

/** The status that a request gets; `fetch` would not let a page's origin be named. */
function status(path: string, headers: Record<string, string> = {}, body?: string): Promise<number> {
  const { port } = new URL(sandbox.address);
  const method = body === undefined ? 'GET' : 'POST';
  return new Promise((done, failed) => {
    const asked = request({ host: '127.0.0.1', port, path, method, headers }, (answer) => {
      // Only the code matters, but an unread body would keep the connection busy.
      answer.resume();
      done(answer.statusCode!);
    });
    // Node reports a 101 here and not to the callback above, so without this listener an accepted
    // socket would never count as an answer.
    asked.on('upgrade', (_, socket) => {
      socket.destroy();
      done(101);
    });
    asked.on('error', failed);
    asked.end(body);
  });
}

// Names that plain objects inherit, a broken percent escape, and a slash that appears only after
// decoding.
test.each(['/constructor', '/%', '/toString', '/..%2fpackage.json'])('%s is missing', async (path) => {
  expect(await status(path)).toBe(404);
});

test('a page that plays from its sources knows every package that these import', () => {
  const code = (readdirSync('src', { recursive: true }) as string[])
    .filter((name) => /(?<!\.test|\.d)\.ts$/.test(name))
    .map((name) => readFileSync(`src/${name}`, 'utf8'));
  // Type-only imports, relative paths and `#` aliases don't count. The first group catches static
  // imports, even over several lines, the second `import('…')`.
  const imports = /^(?:import|export) (?!type )(?:[^;']* from )?'([^.#'][^']*)'|\bimport\('([^.#'][^']*)'/gm;
  const names = code.flatMap((text) => [...text.matchAll(imports)].map(([, one, late]) => one ?? late!));
  // Styles are served as they are.
  const scripts = new Set(names.filter((name) => !import.meta.resolve(name).endsWith('.css')));
  expect([...scripts].sort()).toEqual([...packages].sort());
});

test('only the own page plays and gives orders', async () => {
  const { host, port } = new URL(sandbox.address);
  const socket = {
    Connection: 'Upgrade',
    Upgrade: 'websocket',
    'Sec-WebSocket-Version': '13',
    'Sec-WebSocket-Key': 'dGhlIHNhbXBsZSBub25jZQ==',
  };
  const json = { 'Content-Type': 'application/json' };
  // `from` is spread last, so its headers win. No order is called "constructor": 400 shows that
  // the request was let through, 403 that it was stopped before.
  const ask = async (from: object) => [
    await status('/', { ...socket, ...from }),
    await status('/sandbox/do', { ...json, ...from }, '{"do":"constructor"}'),
  ];
  const [open, unknown, closed] = [101, 400, 403];
  expect(await ask({ Host: `s1.${host}`, Origin: `http://${host}` })).toEqual([open, unknown]);
  expect(await ask({ Host: host })).toEqual([open, unknown]);
  const others = [{ Origin: 'https://evil.test' }, { Origin: 'null' }, { Origin: 'http://localhost:1' }];
  for (const from of [...others, { Host: `evil.test:${port}` }]) {
    expect(await ask({ Host: host, ...from })).toEqual([closed, closed]);
  }
});

test('an order that is too long is not read to its end', async () => {
  const body = JSON.stringify({ do: 'restart', text: 'x'.repeat(1_000_000) });
  expect(await status('/sandbox/do', { 'Content-Type': 'application/json' }, body)).toBe(413);
});

test('players learn how often what they have written was used', async () => {
  const ann = await TestPlayer.connect(sandbox);
  const rid = await ann.enter('ann');
  ann.send(ChatModel, 3, {
    targetId: Long.Zero,
    channel: Channel.WORLD,
    text: '有人吗',
    itemLids: [],
    equipIndexes: [],
  });
  await ann.pass(0);
  const now = sandbox.world.seconds();
  const count = async (stime: number, type: number): Promise<unknown> => {
    const query = new URLSearchParams(
      Object.entries({ rid, stime, etime: now, type }).map(([k, v]) => [k, `${v}`]),
    );
    return (await fetch(`${sandbox.address}usage/data/Logchat?${query}`)).json();
  };
  // Both ends count, so a line said in this very second is found.
  expect(await count(now - 60, 2)).toEqual([{ lnum: 1 }]);
  // The span starts after its end, so no time fits.
  expect(await count(now + 60, 2)).toEqual([{ lnum: 0 }]);
});
