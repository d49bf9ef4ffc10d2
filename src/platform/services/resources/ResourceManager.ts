import { Texture } from 'pixi.js';
import { unbundle } from '../archive';
import { clock } from '../Clock';
import { http, type Http } from '../http';
import { type Files, type Kind, type Kinds, loaders, unload } from './loaders';
import type { PictureSource } from './PictureSource';
import { type Place, type ResourceEntry, ResourceIndex } from './ResourceIndex';

type Value = Kinds[Kind];

const unknownName = 'no resource has this name';

/** A file that is loading or loaded, and who uses it. */
interface Loaded {
  value: Value | undefined;
  /** Ended without a value. */
  failed: boolean;
  users: Set<() => void>;
  cancelRelease?: () => void;
}

/**
 * Loads files once for all who use them, counts the users, and releases a file some time after the last has gone.
 * Whatever can't be had is told once on the console.
 */
export class ResourceManager implements PictureSource, Files {
  /** Turns a logical path into the address to fetch; the resource manifest sets it. */
  addressOf: (path: string) => string = (path) => path;
  /** Milliseconds that an unused file stays, since what was just closed is often opened again. */
  releaseDelay = 20_000;
  /** The same for small pictures: a bag or a row of buttons that opens again would stand there without its icons. */
  iconDelay = 600_000;
  /** Milliseconds after which a download that got no answer is tried again for those who still wait: soon, then at leisure. */
  firstRetryDelay = 2000;
  retryDelay = 10_000;
  /** Hears of whatever could not be had. */
  missing: () => void = () => {};
  private readonly index = new ResourceIndex();
  private readonly files = new Map<string, Loaded>();
  private readonly told = new Set<string>();

  constructor(readonly http: Http) {}

  /** Makes the names of a resource-group file known. */
  addEntries(entries: readonly ResourceEntry[]): void {
    this.index.add(entries);
  }

  /** Reads a resource-group file. Says whether it could. */
  async loadConfig(path: string): Promise<boolean> {
    const entries = await this.read('json', path);
    if (entries) this.addEntries(entries as ResourceEntry[]);
    return !!entries;
  }

  /**
   * Loads the files of a group and keeps them. Gives the names of those that failed; asking for the group again tries
   * them again.
   */
  async loadGroup(name: string, progress?: (done: number, total: number) => void): Promise<string[]> {
    const entries = this.index.group(name);
    const failed: string[] = [];
    let done = 0;
    const load = async (entry: ResourceEntry): Promise<void> => {
      let release = (): void => {};
      const value = await new Promise((arrived) => {
        release = this.share(entry, arrived);
      });
      if (value === null) {
        failed.push(entry.name);
        release();
      }
      progress?.(++done, entries.length);
    };
    await Promise.all(entries.map(load));
    return failed;
  }

  /** Fetches a file without keeping it; null when it can't be had. */
  async read<K extends Kind>(kind: K, path: string): Promise<Kinds[K] | null> {
    const result = await loaders[kind](this, path, path);
    if (!result.ok) this.tell(path, result.error);
    return result.ok ? result.value : null;
  }

  /** Loads a bundle of files by their logical paths. Whoever asks for one of them next has it at once. */
  async readPack(path: string): Promise<void> {
    const unpack = async (response: Response) => unbundle(new Uint8Array(await response.arrayBuffer()));
    const pack = await this.http.file(this.addressOf(path), unpack);
    if (!pack.ok) return this.tell(path, pack.error);
    for (const [name, file] of Object.entries(pack.value)) this.http.prepare(this.addressOf(name), file);
  }

  /** Shares a file by its logical path. `changed` and the answer are those of `use`. */
  hold<K extends Kind>(kind: K, path: string, changed: (value: Kinds[K] | null) => void): () => void {
    return this.share({ name: path, type: kind, url: path }, (value) => changed(value as Kinds[K] | null));
  }

  /** Shares an atlas by its resource name or address: its pictures by name. */
  holdSheet(name: string, changed: (sheet: Kinds['sheet'] | null) => void): () => void {
    const entry = this.index.find(name)?.entry;
    return this.hold('sheet', entry?.type === 'sheet' ? entry.url : name, changed);
  }

  /** The logical path of a named resource; an unknown name is told once. */
  pathOf(name: string): string | undefined {
    const path = this.index.find(name)?.entry.url;
    if (path === undefined) this.tell(name, unknownName);
    return path;
  }

  has(name: string): boolean {
    return this.index.find(name) !== undefined;
  }

  textureOf(name: string): Texture | null {
    const place = this.index.find(name);
    return place ? this.picture(name, place, this.files.get(place.entry.url)?.value) : null;
  }

  use(name: string, changed: (texture: Texture | null) => void): () => void {
    const place = this.index.find(name);
    if (!place) {
      this.tell(name, unknownName);
      changed(null);
      return () => {};
    }
    return this.share(place.entry, (value) => changed(this.picture(name, place, value)));
  }

  private picture(name: string, { part }: Place, value: Value | null | undefined): Texture | null {
    if (!value) return null;
    const texture = part === undefined ? value : (value as Record<string, unknown>)[part];
    if (texture instanceof Texture) return texture;
    this.tell(name, part === undefined ? 'it is no picture' : 'its sheet has no such picture');
    return null;
  }

  private share(entry: ResourceEntry, changed: (value: Value | null) => void): () => void {
    const file = this.file(entry);
    const user = (): void => changed(file.value ?? null);
    file.users.add(user);
    if (file.value !== undefined || file.failed) user();
    return () => this.leave(entry.url, file, user);
  }

  private file(entry: ResourceEntry): Loaded {
    let file = this.files.get(entry.url);
    if (file) {
      file.cancelRelease?.();
      return file;
    }
    file = { value: undefined, failed: false, users: new Set() };
    this.files.set(entry.url, file);
    void this.load(entry, file);
    return file;
  }

  private async load(entry: ResourceEntry, file: Loaded): Promise<void> {
    const { type, url, name } = entry;
    const result = await loaders[type](this, url, name);
    if (this.files.get(url) !== file) {
      if (result.ok) unload(result.value);
      return;
    }
    if (result.ok) file.value = result.value;
    else {
      this.tell(url, result.error);
      const wait = file.failed ? this.retryDelay : this.firstRetryDelay;
      if (result.isPassing) clock.after(wait, () => this.retry(entry, file));
      if (file.failed) return;
    }
    file.failed = !result.ok;
    for (const user of file.users) user();
  }

  private retry(entry: ResourceEntry, file: Loaded): void {
    if (this.files.get(entry.url) === file && file.users.size > 0) void this.load(entry, file);
  }

  private leave(path: string, file: Loaded, user: () => void): void {
    if (!file.users.delete(user) || file.users.size > 0) return;
    const drop = (): void => {
      this.files.delete(path);
      if (file.value !== undefined) unload(file.value);
    };
    // A download that failed may work the next time.
    if (file.failed) drop();
    else file.cancelRelease = clock.after(isIcon(file.value) ? this.iconDelay : this.releaseDelay, drop);
  }

  private tell(name: string, reason: string): void {
    if (this.told.has(name)) return;
    this.told.add(name);
    console.warn(`"${name}" is missing: ${reason}`);
    this.missing();
  }
}

/** The longest side of an icon, in pixels. */
const ICON = 128;

const isIcon = (value: Loaded['value']): boolean =>
  value instanceof Texture && Math.max(value.source.pixelWidth, value.source.pixelHeight) <= ICON;

/** The program's one store of downloaded files. */
export const resources = new ResourceManager(http);
