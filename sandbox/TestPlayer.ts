/** A player for tests: a real web socket that speaks the protocol from the client's side. */
import { vi } from 'vitest';
import { WebSocket } from 'ws';
import type { ModelClass, PayloadOf, RequestOf } from '#net/defineModel';
import { FrameReader, frame } from '#net/frames';
import { MapModel } from '#net/models/MapModel';
import { UserModel } from '#net/models/UserModel';
import { ByteReader } from '#platform/ByteReader';
import { ByteWriter } from '#platform/ByteWriter';
import type { Long } from '#platform/Long';
import { blankRequest } from './server/blank';
import { type Sandbox, startSandbox } from './startSandbox';

/** A world for tests: its clock moves when they step it, nobody plays by himself, and all dice fall alike. */
export function stillWorld(random = () => 0.45, veterans = false): Promise<Sandbox> {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  return startSandbox({ runs: false, page: false, crowd: 0, random, veterans });
}

export class TestPlayer {
  private readonly heard: { id: number; body: Uint8Array }[] = [];
  private awake = () => {};
  private readonly frames = new FrameReader((id, body) => {
    this.heard.push({ id, body: body.slice() });
    this.awake();
  });
  private readonly closed: Promise<void>;

  private constructor(
    private readonly sandbox: Sandbox,
    private readonly socket: WebSocket,
  ) {
    socket.on('message', (data: Buffer) => this.frames.take(new Uint8Array(data)));
    this.closed = new Promise((done) => socket.on('close', () => done()));
  }

  static async connect(sandbox: Sandbox): Promise<TestPlayer> {
    const socket = new WebSocket(sandbox.address.replace('http', 'ws').replace('localhost', '127.0.0.1'));
    await new Promise((done, failed) => socket.on('open', done).on('error', failed));
    return new TestPlayer(sandbox, socket);
  }

  /** Logs in, makes a warrior if the account has none, and enters the world. Gives the hero's id. */
  async enter(username = 'ann'): Promise<Long> {
    this.send(UserModel, 1, { ...blankRequest(UserModel, 1), username });
    const { roles } = await this.next(UserModel, 7);
    if (!roles[0]) this.send(UserModel, 3, { name: `试剑${username}`, sex: 1, career: 1 });
    const uid = roles[0]?.uid ?? (await this.next(UserModel, 18));
    this.send(UserModel, 28, { uid });
    await this.next(UserModel, 29);
    this.send(UserModel, 8, {});
    await this.arrive();
    return uid;
  }

  /** Goes on to the map that the server has named. */
  async arrive(): Promise<void> {
    await this.next(MapModel, 18);
    this.send(MapModel, 12, {});
    await this.settle();
  }

  send<Q, P, N extends keyof Q & number>(
    model: ModelClass<Q, P>,
    n: N,
    request: Q[N] extends readonly unknown[] ? RequestOf<Q[N]> : never,
  ): void {
    const body = new ByteWriter();
    model.requestCodec(n)?.write(body, request);
    this.socket.send(frame(model.group * 1000 + n, body.bytes));
  }

  /** The earliest reply of a kind that nobody has asked for yet. */
  async next<Q, P, N extends keyof P & number>(model: ModelClass<Q, P>, n: N): Promise<PayloadOf<P[N]>> {
    for (;;) {
      const at = this.heard.findIndex(({ id }) => id === model.group * 1000 + n);
      const [message] = at < 0 ? [] : this.heard.splice(at, 1);
      if (message) return model.replyCodec(n)!.read(new ByteReader(message.body)) as PayloadOf<P[N]>;
      await new Promise<void>((done) => (this.awake = done));
    }
  }

  /** All replies of a kind that have come, once the server has answered everything. */
  async all<Q, P, N extends keyof P & number>(model: ModelClass<Q, P>, n: N): Promise<PayloadOf<P[N]>[]> {
    await this.settle();
    const found = this.heard.filter(({ id }) => id === model.group * 1000 + n);
    return found.map(({ body }) => model.replyCodec(n)!.read(new ByteReader(body)) as PayloadOf<P[N]>);
  }

  /** Lets time pass in the world. */
  async pass(ms: number): Promise<void> {
    await this.settle();
    this.sandbox.world.clock.advance(ms, 100);
    await this.settle();
  }

  /** Waits until the server has taken all requests and its answers are here. */
  private async settle(): Promise<void> {
    const beats = () => this.heard.filter(({ id }) => id === 1010).length;
    const before = beats();
    this.send(UserModel, 9, {});
    while (beats() === before) await new Promise<void>((done) => (this.awake = done));
  }

  /** What has come until now doesn't count. */
  forget(): void {
    this.heard.length = 0;
  }

  async leave(): Promise<void> {
    this.socket.close();
    await this.closed;
  }
}
