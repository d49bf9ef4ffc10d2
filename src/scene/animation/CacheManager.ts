import { Capability } from '#logic/Capability';
import { clock } from '#platform/services/Clock';
import { ActionLoader } from './ActionLoader';
import type { Sheet } from './Sheet';

interface Kept {
  loader: ActionLoader;
  /** Undefined while it loads, null when it can't be had. */
  sheet: Sheet | null | undefined;
  users: Set<(sheet: Sheet | null) => void>;
  /** Engine time at which the last user left. */
  unusedSince: number;
}

/** Keeps animation sheets as long as somebody shows them, and some time longer. */
export class CacheManager {
  static readonly Instance = new CacheManager();
  private readonly sheets = new Map<number, Kept>();
  private size = 0;

  /** Bytes of all sheets in memory. */
  get cacheSize(): number {
    return this.size;
  }

  /**
   * Loads a sheet and keeps it. `changed` runs at once when it is there, else when it arrives, with null when it can't
   * be had. Returns the way to let it go.
   */
  use(model: number, changed: (sheet: Sheet | null) => void, atOnce = false): () => void {
    const kept = this.sheets.get(model) ?? this.load(model, atOnce);
    const user = (sheet: Sheet | null): void => changed(sheet);
    kept.users.add(user);
    if (kept.sheet !== undefined) user(kept.sheet);
    // The world may have asked for it, and waits behind a window.
    else if (atOnce) kept.loader.load(true);
    return () => {
      if (kept.users.delete(user) && kept.users.size === 0) kept.unusedSince = clock.now;
    };
  }

  /** Drops what has been out of use for long enough, and at once when the memory is full. */
  update(): void {
    for (const [model, kept] of this.sheets) {
      if (kept.users.size > 0) continue;
      const isFull = this.size > Capability.ActionCacheMax;
      if (isFull || clock.now - kept.unusedSince > Capability.EFFECT_TIME_OUT) this.drop(model, kept);
    }
  }

  clear(): void {
    for (const [model, kept] of this.sheets) if (kept.users.size === 0) this.drop(model, kept);
  }

  private load(model: number, atOnce: boolean): Kept {
    const loader = new ActionLoader(model, (sheet) => {
      kept.sheet = sheet;
      this.size += sheet?.size ?? 0;
      for (const user of kept.users) user(sheet);
    });
    const kept: Kept = { loader, sheet: undefined, users: new Set(), unusedSince: clock.now };
    this.sheets.set(model, kept);
    loader.load(atOnce);
    return kept;
  }

  private drop(model: number, kept: Kept): void {
    this.sheets.delete(model);
    this.size -= kept.sheet?.size ?? 0;
    kept.sheet?.destroy();
    kept.loader.dispose();
  }
}
