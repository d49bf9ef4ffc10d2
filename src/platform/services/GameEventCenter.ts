import { own } from './owned';

/** Hears the game's central events. */
export interface CenterListener {
  centerEventHandler(id: number, data?: unknown): void;
}

/** Events by number that belong to no data object: a drop after a drag, a resize, a lost connection. */
export class GameEventCenter {
  static readonly Instance = new GameEventCenter();
  /** By event: who listens, and how to untie what ends the listening. */
  private readonly listeners = new Map<number, Map<CenterListener, () => void>>();

  /** A view that listens stops with its end. */
  addListener(id: number, listener: CenterListener): void {
    const all = this.listeners.get(id) ?? new Map<CenterListener, () => void>();
    this.listeners.set(id, all);
    if (!all.has(listener))
      all.set(
        listener,
        own(listener, () => all.delete(listener)),
      );
  }

  removeListener(id: number, listener: CenterListener): void {
    const all = this.listeners.get(id);
    all?.get(listener)?.();
    all?.delete(listener);
  }

  /** Tells all who listen now; one that fails is reported and keeps no other from hearing. */
  dispatcher(id: number, data?: unknown): void {
    const all = this.listeners.get(id);
    for (const listener of Array.from(all?.keys() ?? [])) {
      if (!all?.has(listener)) continue;
      try {
        listener.centerEventHandler(id, data);
      } catch (error) {
        console.error(`${listener.constructor.name} failed at event ${id}:`, error);
      }
    }
  }
}
