import { NetManager } from '#net/NetManager';
import { endOwned } from '#platform/services/owned';
import { type IObserver, Subject } from '#platform/Subject';

/** The base of every game-data object: mirrors part of the player's state and notifies the windows bound to it. */
export class DataBase extends Subject {
  private readonly asked = new Set<string>();

  /** True: windows alone show it. The first of them has it asked, and a login takes no time for it. */
  readonly isForWindows: boolean = false;

  /** Sends the requests that fill this object after a login. */
  sendLoginReq(): void {}

  override addObserver(observer: IObserver): void {
    super.addObserver(observer);
    if (this.isForWindows) this.askOnce('state', () => this.sendLoginReq());
  }

  /** Stores a value, and tells the windows that show it. */
  keep<K extends keyof this>(field: K, value: this[K], notification?: number, data?: unknown): void {
    this[field] = value;
    if (notification) this.sendNotif(notification, data);
  }

  /** Asks the server for something that it sends once and then keeps up to date: later calls do nothing. */
  askOnce(what: string, ask: () => void): void {
    if (this.asked.has(what)) return;
    this.asked.add(what);
    NetManager.Instance.quietly(ask);
  }

  /** After a lost connection: what was asked may never have been answered. */
  askAnew(): void {
    this.asked.clear();
  }

  /** Ends what runs by itself (timers, queues): a new login makes new objects. */
  dispose(): void {
    endOwned(this);
  }
}
