/** Pictures that are still being drawn while the game is played already: whoever asks for one waits, and it is drawn next. */
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { write } from './StepOutput';

const folder = 'dist/coming';
const list = `${folder}/list.json`;
const wishes = `${folder}/wishes`;
const LONGEST = 5 * 60_000;

/** Whether a path is one that is told by its beginning: "a/b" stands for "a/b.json", "a/" for all in the folder. */
export const isMeant = (path: string, beginnings: readonly string[]): boolean =>
  beginnings.some((start) => path.startsWith(start.endsWith('/') ? start : `${start}.`));

const place = (path: string): string => join(folder, 'files', path);

export const coming = {
  open(beginnings: readonly string[]): void {
    coming.close();
    mkdirSync(wishes, { recursive: true });
    write(list, JSON.stringify(beginnings));
  },

  close(): void {
    rmSync(folder, { recursive: true, force: true });
  },

  get isOpen(): boolean {
    return existsSync(list);
  },

  put(path: string, content: Uint8Array | string): void {
    if (coming.isOpen) write(place(path), content);
  },

  /** What somebody waits for. */
  wishes: (): string[] => (existsSync(wishes) ? readdirSync(wishes).map(decodeURIComponent) : []),

  /** Gives the file as soon as it is there; nothing when it isn't to come, or came with all others. */
  async wait(path: string): Promise<string | undefined> {
    if (!coming.isOpen || !isMeant(path, JSON.parse(readFileSync(list, 'utf8')) as string[]))
      return undefined;
    const wish = join(wishes, encodeURIComponent(path));
    writeFileSync(wish, '');
    for (const end = Date.now() + LONGEST; coming.isOpen && Date.now() < end; await setTimeout(100))
      if (existsSync(place(path))) break;
    rmSync(wish, { force: true });
    return existsSync(place(path)) ? place(path) : undefined;
  },
};
