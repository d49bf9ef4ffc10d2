/** Makes a folder whole or not at all: a run may be broken off, or make the same one as another run. */
import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';

/** After so long, nobody still works on a draft. */
const HOUR = 3_600_000;

/** Unless it is there, `fill` puts into the draft what shall be in the folder. */
export async function makeFolder(folder: string, fill: (draft: string) => unknown): Promise<void> {
  if (existsSync(folder)) return;
  const room = dirname(folder);
  const drafts = `${basename(folder)}.draft`;
  const draft = join(room, `${drafts}-${randomUUID().slice(0, 8)}`);
  mkdirSync(draft, { recursive: true });
  for (const name of readdirSync(room)) {
    const old = join(room, name);
    if (name.startsWith(drafts) && statSync(old).mtimeMs < Date.now() - HOUR)
      rmSync(old, { recursive: true, force: true });
  }
  try {
    await fill(draft);
    renameSync(draft, folder);
  } catch (error) {
    rmSync(draft, { recursive: true, force: true });
    // Another run may have been quicker.
    if (!existsSync(folder)) throw error;
  }
}
