import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { FrameReader } from '#net/frames';
import { isOwn } from '../web/ownPage';
import type { World } from '../world/World';
import { Client } from './Client';
import { answer } from './answer';

/** The sockets by which the page follows its sources, and asks whether its server is back. */
const PAGE_UPDATES = /^vite-/;

/** Lets players into a world: takes their web sockets, and hands each request to the feature that answers it. */
export class GameServer {
  private readonly sockets = new WebSocketServer({ noServer: true });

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
    const frames = new FrameReader((id, body) => answer(client, id, body));
    socket.on('message', (data: Buffer) => frames.take(new Uint8Array(data)));
    socket.on('close', () => client.leave());
    socket.on('error', (error) => console.warn(`connection lost: ${error.message}`));
  }
}
