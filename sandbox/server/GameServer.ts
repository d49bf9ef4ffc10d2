import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { FrameReader } from '#net/frames';
import * as models from '#net/models/index';
import { ByteReader } from '#platform/ByteReader';
import '../features/index';
import { isOwn } from '../web/ownPage';
import type { World } from '../world/World';
import { Client } from './Client';
import { type Handler, handlers } from './messages';

/** The sockets by which the page follows its sources, and asks whether its server is back. */
const PAGE_UPDATES = /^vite-/;
const names = new Map(Object.entries(models).map(([name, { group }]) => [group, name]));

/** Lets players into a world: takes their web sockets, and hands each request to the feature that answers it. */
export class GameServer {
  private readonly sockets = new WebSocketServer({ noServer: true });
  private readonly told = new Set<number>();

  constructor(
    readonly world: World,
    web: Server,
    /** Pages elsewhere that may play, too. */
    guests: readonly string[] = [],
  ) {
    web.on('upgrade', (request: IncomingMessage, socket, head) => {
      if (PAGE_UPDATES.test(request.headers['sec-websocket-protocol'] ?? '')) return;
      const isGuest = guests.includes(request.headers.origin ?? '');
      if (!isGuest && !isOwn(request)) return void socket.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      this.sockets.handleUpgrade(request, socket, head, (opened) => this.welcome(opened));
    });
  }

  close(): void {
    for (const socket of this.sockets.clients) socket.terminate();
    this.sockets.close();
  }

  private welcome(socket: WebSocket): void {
    const client = new Client(this.world, socket);
    const frames = new FrameReader((id, body) => this.receive(client, id, body));
    socket.on('message', (data: Buffer) => frames.take(new Uint8Array(data)));
    socket.on('close', () => client.leave());
    socket.on('error', (error) => console.warn(`connection lost: ${error.message}`));
  }

  private receive(client: Client, id: number, body: Uint8Array): void {
    const handler = handlers.get(id);
    if (!handler) return this.tellUnanswered(id);
    try {
      this.answer(client, handler, handler.codec.read(new ByteReader(body)) as never);
    } catch (error) {
      console.error(`request ${id} failed:`, error);
    }
  }

  private answer(client: Client, handler: Handler, request: never): void {
    if ('ofClient' in handler) return handler.ofClient(client, request);
    if (!client.hero) return;
    handler.ofHero(client.hero, request);
    client.hero.tellChanges();
  }

  /** Features of which nobody has written the answers yet. */
  private tellUnanswered(id: number): void {
    if (this.told.has(id)) return;
    this.told.add(id);
    const group = Math.floor(id / 1000);
    console.log(`Nothing answers ${id} (${names.get(group) ?? `group ${group}`}.send${id % 1000}).`);
  }
}
