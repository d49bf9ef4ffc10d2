/** Small texts that outlast the page. Where the browser refuses (private mode, full disk) they last as long as it. */
export class KeyValueStore {
  private readonly memory = new Map<string, string | null>();

  constructor(private readonly disk: () => Storage | undefined) {}

  get(key: string): string | null {
    const kept = this.memory.get(key);
    if (kept !== undefined) return kept;
    try {
      return this.disk()?.getItem(key) ?? null;
    } catch {
      return null;
    }
  }

  set(key: string, value: string): void {
    try {
      const disk = this.disk();
      if (disk) {
        disk.setItem(key, value);
        this.memory.delete(key);
        return;
      }
    } catch {}
    this.memory.set(key, value);
  }

  remove(key: string): void {
    this.memory.delete(key);
    try {
      this.disk()?.removeItem(key);
    } catch {
      this.memory.set(key, null);
    }
  }
}

export const storage = new KeyValueStore(() =>
  typeof window === 'undefined' ? undefined : window.localStorage,
);
