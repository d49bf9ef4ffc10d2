import { clock } from '#platform/services/Clock';
import { gd, ncm } from '#registry';
import { Connection, type IConnection, isDirect } from './Connection';
import { type ICMDHandler, MessageHandler } from './MessageHandler';
import { Presses } from './Presses';

/** The group that logs in: all that the server hears before the hero is there. */
const LOGIN = 1;
/** Groups whose requests nobody waits for: that one, and steps and blows, which are of the moment. */
const PASSING = [LOGIN, 67, 68, 69];
/** One press may send several requests. */
const TELL_EVERY = 1000;

/** The game's one connection: sends requests and routes replies to the models that registered them. */
export class NetManager {
  static readonly Instance = new NetManager();
  readonly handler = new MessageHandler();
  /** The clock time of the last request that the player may wait for. */
  lastRequest = -1;
  private connection?: IConnection;
  private toldLoss = -Infinity;
  private isQuiet = false;
  private readonly presses = new Presses((done) => gd.serv.beat(done));

  /** Goes on with a connection that is already open: the login page's. */
  setConnection(connection: IConnection): void {
    this.connection?.disconnect();
    this.connection = connection;
    const { handler } = this;
    connection.setHandler({
      connected: () => handler.connected(),
      connectError: () => handler.connectError(),
      disConnect: () => handler.disConnect(),
      receive: (id, body) => this.quietly(() => handler.receive(id, body)),
    });
  }

  connect(host: string, port: number): void {
    if (!this.connection) this.setConnection(new Connection());
    this.connection?.connect(host, port, isDirect());
  }

  connected(): boolean {
    return this.connection?.connected() ?? false;
  }

  disconnect(): void {
    this.connection?.disconnect();
  }

  reconnect(): void {
    this.disconnect();
    this.connect(gd.serv.host, gd.serv.port);
  }

  heart(): void {}

  /** A request that can't go out is lost. Who has pressed something hears so: he may have paid for it. */
  sendMessage(id: number, body: Uint8Array): void {
    if (!this.connection) return;
    const group = Math.floor(id / 1000);
    const isHeard = this.connected() && (group === LOGIN || !gd.serv.reconnecting);
    const isPressed = group !== LOGIN && !this.isQuiet && !clock.isRunning;
    if (isHeard && isPressed && this.presses.repeats(id, body)) return;
    if (isHeard) this.connection.sendData(id, body);
    if (PASSING.includes(group) || !isPressed) return;
    if (isHeard) this.lastRequest = clock.now;
    else if (clock.now - this.toldLoss > TELL_EVERY) {
      this.toldLoss = clock.now;
      ncm.err('网络已断开，刚才的操作没有完成');
    }
  }

  /** Sends what the game asks for by itself: the player waits for none of it. */
  quietly(send: () => void): void {
    const wasQuiet = this.isQuiet;
    this.isQuiet = true;
    try {
      send();
    } finally {
      this.isQuiet = wasQuiet;
    }
  }

  registerHandler(id: number, handler: ICMDHandler): void {
    this.handler.registerHandler(id, handler);
  }
}
