import type { Kind } from './loaders';

/** One line of a resource-group file: a file, and the names under which code and skins ask for it. */
export interface ResourceEntry {
  name: string;
  type: Kind;
  /** Logical path, for example "resource/assets/common.json". */
  url: string;
  /** Names of the pictures inside a sheet. */
  subkeys?: string[];
  group?: string;
}

/** Where a picture is: a file, and its name in the file when that is a sheet. */
export interface Place {
  entry: ResourceEntry;
  part?: string;
}

/** Finds the file behind a resource name, a picture name ("btn" or "common_json.btn") or an address. */
export class ResourceIndex {
  private readonly entries = new Map<string, ResourceEntry>();
  private readonly sheets = new Map<string, ResourceEntry>();

  /** A name given again replaces the older one: the later file holds. */
  add(entries: readonly ResourceEntry[]): void {
    for (const entry of entries) {
      this.entries.set(entry.name, entry);
      for (const part of entry.subkeys ?? []) this.sheets.set(part, entry);
    }
  }

  group(name: string): ResourceEntry[] {
    return [...this.entries.values()].filter((entry) => entry.group === name);
  }

  find(name: string): Place | undefined {
    const entry = this.entries.get(name);
    if (entry) return { entry };
    const sheet = this.sheets.get(name);
    if (sheet) return { entry: sheet, part: name };
    if (/[/:]/.test(name)) return { entry: { name, type: 'image', url: name } };
    const dot = name.indexOf('.');
    const named = dot > 0 ? this.entries.get(name.slice(0, dot)) : undefined;
    return named && { entry: named, part: name.slice(dot + 1) };
  }
}
