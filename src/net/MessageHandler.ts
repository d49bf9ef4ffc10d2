import { Subject } from '#platform/Subject';
import { backlog } from './backlog';
import type { IReceiveHandler } from './Connection';

/** Receives the frames of the message ids it is registered for. */
export interface ICMDHandler {
  readonly observerCount: number;
  dealBufferMessage(id: number, body: Uint8Array): void;
}

/** What the handler tells its observers of the connection itself. */
export const NetEvent = { ConnectError: 2, Disconnected: 3, Connected: 5 } as const;

/** The receiving side of the game's connection: passes each message to the model that registered its id. */
export class MessageHandler extends Subject implements IReceiveHandler {
  private readonly handlers = new Map<number, ICMDHandler>();
  private readonly unknown = new Set<number>();

  registerHandler(id: number, handler: ICMDHandler): void {
    this.handlers.set(id, handler);
  }

  connected(): void {
    this.sendNotif(NetEvent.Connected);
  }

  connectError(): void {
    this.sendNotif(NetEvent.ConnectError);
  }

  /** A host that can reload the game does so; elsewhere the observers offer to connect again. */
  disConnect(): void {
    this.sendNotif(NetEvent.Disconnected);
    (globalThis as { platform?: { reload?(): void } }).platform?.reload?.();
  }

  receive(id: number, body: Uint8Array): void {
    const handler = this.handlers.get(id);
    if (!handler?.observerCount && backlog.isOpen) {
      // The control that hears this group is still to come.
      backlog.add(() => this.receive(id, body));
    } else if (handler) {
      handler.dealBufferMessage(id, body);
    } else if (!this.unknown.has(id)) {
      this.unknown.add(id);
      console.warn(`message ${id}: no model takes it`);
    }
  }
}
