import { existsSync, readdirSync, readFileSync, watch } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { join, normalize } from 'node:path';
import { coming } from '../../tools/content/coming';
import { storedPath, type Stored } from '../../tools/content/StepOutput';
import { sendFile } from './sendFile';

const folder = 'dist/content';

type Manifest = Record<string, Stored>;

/** Stored files are named by the hash and size of what is in them. */
const isStored = (path: string): boolean => /(^|\/)resource\/[\da-f]{2}\/[\da-f]+_\d+(\.\w+)?$/.test(path);

/** The built content: which files there are, and the files. */
export const contentFiles = {
  manifest(): Manifest {
    const name = existsSync(folder) && readdirSync(folder).find((file) => file.startsWith('allmanifest'));
    return name ? (JSON.parse(readFileSync(join(folder, name), 'utf8')) as Manifest) : {};
  },

  /** Sends a file by its stored or its logical path. Says whether there is one. */
  serve(path: string, response: ServerResponse): boolean {
    const wanted = normalize(decodeURIComponent(path)).replace(/^[/\\]+/, '');
    const manifest = contentFiles.manifest();
    const stored = !isStored(wanted) && Object.hasOwn(manifest, wanted) ? manifest[wanted] : undefined;
    const file = join(folder, stored ? storedPath(wanted, stored) : wanted);
    if (!isStored(file) || !file.startsWith(join(folder, '/')) || !existsSync(file)) return false;
    // A stored name is made of the content: it never means anything else.
    sendFile(response, file, !stored);
    return true;
  },

  /** Waits for a picture that is still being drawn. Says whether it came. */
  async await(path: string, response: ServerResponse): Promise<boolean> {
    const wanted = normalize(decodeURIComponent(path)).replace(/^[/\\]+/, '');
    const file = await coming.wait(wanted);
    if (!file) return contentFiles.serve(path, response);
    sendFile(response, file, false);
    return true;
  },

  /** Tells which files a build has changed. Returns the way to stop. */
  watch(changed: (paths: string[]) => void): () => void {
    let before = contentFiles.manifest();
    let wait: NodeJS.Timeout | undefined;
    const compare = (): void => {
      const now = contentFiles.manifest();
      // What is only new hasn't been shown yet.
      const paths = Object.keys(now).filter((path) => before[path] && now[path]?.v !== before[path]?.v);
      before = now;
      if (paths.length > 0) changed(paths);
    };
    const watcher = watch(folder, () => {
      clearTimeout(wait);
      wait = setTimeout(compare, 100);
    });
    return () => {
      clearTimeout(wait);
      watcher.close();
    };
  },
};
