import { gd } from '#registry';
import { Connection, type IConnection, isDirect } from './Connection';
import { type ICMDHandler, MessageHandler } from './MessageHandler';

/** The game's one connection: sends requests and routes replies to the models that registered them. */
export class NetManager {
  static readonly Instance = new NetManager();
  readonly handler = new MessageHandler();
  private connection?: IConnection;

  /** Goes on with a connection that is already open: the login page's. */
  setConnection(connection: IConnection): void {
    this.connection?.disconnect();
    this.connection = connection;
    connection.setHandler(this.handler);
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

  sendMessage(id: number, body: Uint8Array, _flag = false): void {
    this.connection?.sendData(id, body);
  }

  registerHandler(id: number, handler: ICMDHandler): void {
    this.handler.registerHandler(id, handler);
  }
}
