import { FrameReader, frame } from './frames';

/** Hears what happens on a connection. */
export interface IReceiveHandler {
  connected(): void;
  connectError(): void;
  disConnect(): void;
  receive(id: number, body: Uint8Array): void;
}

export interface IConnection {
  setHandler(handler: IReceiveHandler): void;
  connect(host: string, port: number, direct?: boolean): void;
  connected(): boolean;
  disconnect(): void;
  sendData(id: number, body?: Uint8Array): void;
}

/** The part of a web socket that a connection uses. */
export type Socket = Pick<
  WebSocket,
  'binaryType' | 'readyState' | 'onopen' | 'onerror' | 'onclose' | 'onmessage' | 'send' | 'close'
>;

interface ConnectionSettings {
  ssl?: unknown;
  forwardWs?: unknown;
  KRAV_EXM?: unknown;
  mylog?: unknown;
  /** Address of the forwarding endpoint. */
  wxSocketConnect?: string;
}

const HEARTBEAT = 1009;
const OPEN = 1;

const settings = (): ConnectionSettings =>
  (globalThis as { js_gameVars?: ConnectionSettings }).js_gameVars ?? {};

/** Whether the host is reached itself, not through the forwarding endpoint. */
export const isDirect = (): boolean => !settings().forwardWs;

/** One binary web socket and its frames. At most one socket lives at a time, connecting ones included. */
export class Connection implements IConnection {
  private handler?: IReceiveHandler;
  private socket?: Socket;
  private host = '';
  private port = 0;
  private direct = true;

  constructor(
    private readonly openSocket: (address: string) => Socket = (address) => new WebSocket(address),
  ) {}

  setHandler(handler: IReceiveHandler): void {
    this.handler = handler;
  }

  connect(host: string, port: number, direct = true): void {
    this.direct = direct;
    if (this.connected()) {
      console.log('已有连接,勿重复...');
      return;
    }
    this.drop();
    this.host = host;
    this.port = port;
    this.doConnect();
  }

  reconnect(): void {
    this.connect(this.host, this.port, isDirect());
  }

  connected(): boolean {
    return this.socket?.readyState === OPEN;
  }

  disconnect(): void {
    console.log('主动断开链接.....');
    if (this.connected()) console.log('销毁连接.......');
    this.drop();
  }

  dispose(): void {
    this.disconnect();
  }

  /** Without an open socket the message is lost. */
  sendData(id: number, body?: Uint8Array): void {
    if (!this.connected()) return;
    if (settings().mylog && id !== HEARTBEAT) console.log('send msg to server...', id);
    this.socket?.send(frame(id, body));
  }

  private doConnect(): void {
    console.log('开始链接...', this.host, this.port);
    let socket: Socket;
    try {
      socket = this.openSocket(this.address());
    } catch (error) {
      console.error('连接错误....', error);
      this.handler?.connectError();
      return;
    }
    this.socket = socket;
    const frames = new FrameReader((id, body) => {
      // A handler may close the connection while frames of the same delivery are still to come.
      if (this.socket === socket) this.handler?.receive(id, body);
    });
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => {
      console.log('连接成功.....');
      this.handler?.connected();
    };
    socket.onerror = () => {
      console.log('连接错误....');
      this.handler?.connectError();
    };
    socket.onclose = () => {
      console.log('连接断开....');
      this.handler?.disConnect();
    };
    socket.onmessage = ({ data }) => {
      if (data instanceof ArrayBuffer) frames.take(new Uint8Array(data));
    };
  }

  private address(): string {
    const { ssl, KRAV_EXM, wxSocketConnect } = settings();
    const { host, port } = this;
    const plain = `ws://${host}:${port}`;
    if (!ssl || ssl === '0') return plain;
    if (!this.direct) return `${wxSocketConnect}?ip=${host}&port=${port}`;
    if (!KRAV_EXM) return `wss://${host}:${port}`;
    console.log(plain);
    return plain;
  }

  private drop(): void {
    const { socket } = this;
    if (!socket) return;
    this.socket = undefined;
    socket.onopen = socket.onerror = socket.onclose = socket.onmessage = null;
    socket.close();
  }
}
