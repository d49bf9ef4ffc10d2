import { versions } from '#config/GameVersionController';
import { ResUrl } from '#config/ResUrl';
import { Capability } from '#logic/Capability';
import { clock } from '#platform/services/Clock';
import { ActionLoader } from './ActionLoader';
import type { Sheet } from './Sheet';

const SHEET_KIND = 100;
const sheetOf = (model: number): string => ResUrl.url(model, SHEET_KIND);
/** The same figure as windows show it: large, and only standing. Effects of the world alone have none. */
const largeSheetOf = (model: number): string | undefined => {
  const address = ResUrl.url(`${model}_large`, SHEET_KIND);
  return versions.stored(address) && address;
};

type User = (sheet: Sheet | null) => void;

interface Kept {
  loader: ActionLoader;
  /** Undefined while it loads, null when it can't be had. */
  sheet: Sheet | null | undefined;
  users: Set<User>;
  /** Engine time at which the last user left. */
  unusedSince: number;
}

/** Keeps animation sheets as long as somebody shows them, and some time longer. */
export class CacheManager {
  static readonly Instance = new CacheManager();
  private readonly sheets = new Map<string, Kept>();
  private size = 0;

  /** Bytes of all sheets in memory. */
  get cacheSize(): number {
    return this.size;
  }

  /**
   * Loads a sheet and keeps it. `changed` runs at once when it is there, else when it arrives, with null when it can't
   * be had. Returns the way to let it go.
   */
  use(model: number, changed: User): () => void {
    return this.share(sheetOf(model), changed, false);
  }

  /** The same for a window, which doesn't wait its turn. What the world shows already stands in for the large figure. */
  useLarge(model: number, changed: User): () => void {
    const small = sheetOf(model);
    const large = largeSheetOf(model);
    if (!large) return this.share(small, changed, true);
    let leaveSmall = this.sheets.get(small)?.sheet ? this.share(small, changed, true) : undefined;
    const leaveLarge = this.share(
      large,
      (sheet) => {
        if (!sheet) return void (leaveSmall ??= this.share(small, changed, true));
        changed(sheet);
        leaveSmall?.();
      },
      true,
    );
    return () => {
      leaveLarge();
      leaveSmall?.();
    };
  }

  private share(address: string, changed: User, atOnce: boolean): () => void {
    const kept = this.sheets.get(address) ?? this.load(address, atOnce);
    const user: User = (sheet) => changed(sheet);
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
    for (const [address, kept] of this.sheets) {
      if (kept.users.size > 0) continue;
      const isFull = this.size > Capability.ActionCacheMax;
      if (isFull || clock.now - kept.unusedSince > Capability.EFFECT_TIME_OUT) this.drop(address, kept);
    }
  }

  clear(): void {
    for (const [address, kept] of this.sheets) if (kept.users.size === 0) this.drop(address, kept);
  }

  private load(address: string, atOnce: boolean): Kept {
    const loader = new ActionLoader(address, (sheet) => {
      kept.sheet = sheet;
      this.size += sheet?.size ?? 0;
      for (const user of kept.users) user(sheet);
    });
    const kept: Kept = { loader, sheet: undefined, users: new Set(), unusedSince: clock.now };
    this.sheets.set(address, kept);
    loader.load(atOnce);
    return kept;
  }

  private drop(address: string, kept: Kept): void {
    this.sheets.delete(address);
    this.size -= kept.sheet?.size ?? 0;
    kept.sheet?.destroy();
    kept.loader.dispose();
  }
}
