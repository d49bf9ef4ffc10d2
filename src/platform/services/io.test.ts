/*
 * Tests requests, stored values and central events where something fails on the way. Http gets its
 * fetch function from each test, while its time limits and pauses hang on the shared clock, so a
 * test must let pending promises settle before it moves that clock on. The store and the event
 * center need no clock: they are called directly and must keep working when the browser or a
 * listener throws.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { clock } from './Clock';
import { GameEventCenter } from './GameEventCenter';
import { Http } from './http';
import { endOwned } from './owned';
import { KeyValueStore } from './storage';

afterEach(() => clock.clear());

it('gives the answer of a request, or the reason why there is none', async () => {
  const http = new Http(async (url, init) => {
    // Never answers by itself: it fails only when the time limit aborts the signal. The reason
    // reported is the one noted before the abort, not the event that arrives here.
    if (url === 'slow') await new Promise((_, fail) => init.signal?.addEventListener('abort', fail));
    if (url === 'gone') return new Response('', { status: 404, statusText: 'Not Found' });
    if (url === 'offline') throw new TypeError('fetch failed');
    return new Response('{"a":1}');
  });
  expect(await http.json('good')).toEqual({ ok: true, value: { a: 1 } });
  expect(await http.bytes('good')).toMatchObject({ ok: true, value: { length: 7 } });
  expect(await http.text('gone')).toEqual({ ok: false, error: '404 Not Found' });
  expect(await http.text('offline')).toEqual({ ok: false, error: 'fetch failed', isPassing: true });
  // Not awaited yet, because the answer depends on the clock. The call has already set its time
  // limit when it returns, so the next line can pass it.
  const slow = http.text('slow', { timeout: 500 });
  clock.advance(600);
  expect(await slow).toEqual({ ok: false, error: 'no answer within 500 ms', isPassing: true });
});

it('asks again when nobody answers, and takes a refusal for an answer', async () => {
  const fetched = vi.fn(async (url: string) => {
    if (url === 'gone') return new Response('', { status: 404 });
    // The current call is already counted, so the first two fail and the third gets through.
    if (fetched.mock.calls.length < 3) throw new TypeError('fetch failed');
    return new Response('here');
  });
  const http = new Http(fetched);
  const file = http.text('late', { tries: 3 });
  for (const _try of [1, 2]) {
    // Lets the failed try settle and set its timer of 1000 ms. If the clock moved first, that
    // timer would start too late and the request would stay waiting.
    await new Promise((done) => setImmediate(done));
    clock.advance(1001);
  }
  expect(await file).toEqual({ ok: true, value: 'here' });
  fetched.mockClear();
  expect(await http.text('gone', { tries: 3 })).toMatchObject({ ok: false });
  // A 404 is not marked as passing, so the other two tries are not used.
  expect(fetched).toHaveBeenCalledOnce();
});

it('asks for a file that can not be read once more, past what the browser keeps', async () => {
  const fetched = vi.fn(
    async (_: string, { cache }: RequestInit) => new Response(cache ? '{"a":1}' : '{"a"'),
  );
  const http = new Http(fetched);
  const read = (response: Response) => response.json();
  expect(await http.file('half', read)).toEqual({ ok: true, value: { a: 1 } });
  expect(fetched.mock.calls.map(([, { cache }]) => cache)).toEqual([undefined, 'reload']);
  fetched.mockImplementation(async () => new Response('{'));
  expect(await http.file('broken', read)).toMatchObject({ ok: false });
  // Two requests for each file: a second answer that can't be read is not followed by a third.
  expect(fetched).toHaveBeenCalledTimes(4);
});

it('waits for a large file as long as more of it comes', async () => {
  let send!: ReadableStreamDefaultController<Uint8Array>;
  const body = new ReadableStream<Uint8Array>({ start: (controller) => void (send = controller) });
  const http = new Http(async (_, { signal }) => {
    // An abort has to break the body too, or reading it would never end.
    signal?.addEventListener('abort', () => send.error(new Error('aborted')));
    return new Response(body);
  });
  const file = http.text('large', { timeout: 500 });
  for (const piece of ['a', 'b', 'c']) {
    // Four waits of 400 ms make 1600, far beyond the limit of 500, but each piece starts the limit
    // anew.
    clock.advance(400);
    send.enqueue(new TextEncoder().encode(piece));
    // The piece must be read before the clock moves on, since only reading it renews the limit.
    await new Promise((done) => setImmediate(done));
  }
  clock.advance(400);
  send.close();
  expect(await file).toEqual({ ok: true, value: 'abc' });
});

it('keeps values for the session when the browser refuses to store them', () => {
  const refuse = (): never => {
    throw new DOMException('full', 'QuotaExceededError');
  };
  // Reading still gives an old value here, so the store must prefer what was set or removed in
  // this session.
  const full = { getItem: () => 'old', setItem: refuse, removeItem: refuse } as unknown as Storage;
  // Three ways to have no storage: it refuses changes, asking for it throws, or there is none.
  for (const store of [
    new KeyValueStore(() => full),
    new KeyValueStore(refuse),
    new KeyValueStore(() => undefined),
  ]) {
    store.set('server', '7');
    expect(store.get('server')).toBe('7');
    store.remove('server');
    expect(store.get('server')).toBeNull();
  }
});

it('tells every listener of an event, also when one fails or another leaves', () => {
  const center = new GameEventCenter();
  const heard: unknown[] = [];
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const late = { centerEventHandler: () => heard.push('late') };
  center.addListener(13, {
    centerEventHandler() {
      // The dispatcher goes through a list taken beforehand, in which this listener still stands,
      // so it has to check again before each call.
      center.removeListener(13, late);
      throw new Error('broken');
    },
  });
  center.addListener(13, late);
  center.addListener(13, { centerEventHandler: (id, data) => heard.push(id, data) });
  const gone = { centerEventHandler: () => heard.push('gone') };
  center.addListener(13, gone);
  endOwned(gone);
  center.dispatcher(13, 'drop');
  // An event that nobody listens to passes without an error.
  center.dispatcher(14);
  expect(heard).toEqual([13, 'drop']);
});
