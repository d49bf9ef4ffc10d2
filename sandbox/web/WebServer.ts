/*
 * Answers all plain HTTP calls of the sandbox out of one world. A request is matched by its exact
 * path first, then as a server list, and falls to the replaceable `page` handler last. The game
 * server and the development server are handed the same `server`, so it has to exist before either
 * of them. The lists quote the port in use, so they can be built only once `listen` has resolved.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { World } from '../world/World';
import { takeOrders } from './control';
import { launchScript } from './launch';
import { redeem } from './codes';
import { recentServers, serverList } from './lists';
import * as naming from './naming';
import { usage } from './usage';

/** Practice grounds are for this machine only. */
const HOST = '127.0.0.1';

type Answer = (request: IncomingMessage, response: ServerResponse, url: URL) => void | Promise<void>;

/** Answers what a host, a content server and an account service would. */
export class WebServer {
  readonly server: Server = createServer((request, response) => void this.answer(request, response));
  /** Serves the page, its code and the content; set when they are wanted. */
  page: Answer = (_, response) => void response.writeHead(404).end();

  constructor(
    private readonly world: World,
    private readonly version: string,
  ) {}

  /**
   * `address()` gives null until the server listens, so reading the port earlier throws. With port
   * 0 this is where the number that was really taken shows up.
   */
  get port(): number {
    return (this.server.address() as AddressInfo).port;
  }

  listen(port: number): Promise<void> {
    return new Promise((done, failed) => {
      // A port that is taken comes as an event and isn't thrown by `listen`; this turns it into a
      // rejection.
      this.server.once('error', failed);
      this.server.listen(port, HOST, done);
    });
  }

  close(): void {
    this.server.close();
    // `close` alone only refuses new connections and waits for the open ones. Sockets upgraded to
    // WebSocket aren't ended by this call.
    this.server.closeAllConnections();
  }

  private async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      const url = new URL(request.url ?? '/', `http://${HOST}`);
      const answer = this.answers.get(url.pathname) ?? this.listFor(url.pathname) ?? this.page;
      // A path such as "/%zz" can't be decoded: the file handlers would throw on it and the reply
      // would be 500 instead of 404.
      if (isPath(url.pathname)) await answer(request, response, url);
      else response.writeHead(404).end();
    } catch (error) {
      console.error(`${request.url}:`, error);
      // Once headers are out the status can't change, so a reply that fails midway is merely
      // ended.
      if (!response.headersSent) response.writeHead(500);
      response.end();
    }
  }

  private readonly answers = new Map<string, Answer>(
    Object.entries({
      '/launch.js': (_, response) => send(response, launchScript(this.version), 'text/javascript'),
      '/account': (_, response, url) =>
        json(response, recentServers(this.world, url.searchParams.get('loginname') ?? '', this.listSettings)),
      '/code': (_, response, url) => json(response, redeem(this.world, url.searchParams)),
      '/usage/data/Logchat': (_, response, url) => json(response, usage(this.world, url.searchParams)),
      '/naming/get_title.php': (_, response) => json(response, [naming.state(this.world)]),
      '/naming/title_name.php': (_, response, url) =>
        json(response, naming.submit(this.world, url.searchParams)),
      '/sandbox/do': (request, response) => takeOrders(this.world, request, response),
    } satisfies Record<string, Answer>),
  );

  /** One list serves all platforms and channels. */
  private listFor(path: string): Answer | undefined {
    // "/serverlist/a.txt" and "/gameserverlist/a/b.txt" both match; the part before ".txt" may not
    // be empty.
    if (!/^\/(game)?serverlist\/.+\.txt$/.test(path)) return undefined;
    return (_, response) => json(response, serverList(this.listSettings));
  }

  /**
   * Worked out anew for each request, since the title can change while the server runs.
   */
  private get listSettings() {
    return { port: this.port, version: this.version, title: naming.state(this.world).name };
  }
}

/** Whether a path is soundly encoded. */
function isPath(path: string): boolean {
  try {
    return decodeURIComponent(path) !== '';
  } catch {
    return false;
  }
}

export const json = (response: ServerResponse, value: unknown): void =>
  send(response, JSON.stringify(value), 'application/json');

function send(response: ServerResponse, text: string, type: string): void {
  response.writeHead(200, { 'Content-Type': `${type}; charset=utf-8`, 'Cache-Control': 'no-store' });
  response.end(text);
}
