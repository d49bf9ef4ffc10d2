/** Hears the game's central events. */
export interface CenterListener {
  centerEventHandler(id: number, data?: unknown): void;
}

/** Events by number that belong to no data object: a drop after a drag, a resize, a lost connection. */
export class GameEventCenter {
  static readonly Instance = new GameEventCenter();
  private readonly listeners = new Map<number, Set<CenterListener>>();

  addListener(id: number, listener: CenterListener): void {
    const all = this.listeners.get(id);
    if (all) all.add(listener);
    else this.listeners.set(id, new Set([listener]));
  }

  removeListener(id: number, listener: CenterListener): void {
    this.listeners.get(id)?.delete(listener);
  }

  /** Tells all who listen now; one that fails is reported and keeps no other from hearing. */
  dispatcher(id: number, data?: unknown): void {
    const all = this.listeners.get(id);
    for (const listener of Array.from(all ?? [])) {
      if (!all?.has(listener)) continue;
      try {
        listener.centerEventHandler(id, data);
      } catch (error) {
        console.error(`${listener.constructor.name} failed at event ${id}:`, error);
      }
    }
  }
}
