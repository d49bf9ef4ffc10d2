import type { ICMDHandler } from './ModelBase';

/** The game's one connection: frames requests and routes replies to the models that registered them. */
export class NetManager {
  static readonly Instance = new NetManager();
  private readonly handlers = new Map<number, ICMDHandler>();

  registerHandler(id: number, handler: ICMDHandler): void {
    this.handlers.set(id, handler);
  }

  sendMessage(_id: number, _body: Uint8Array): void {}
}
