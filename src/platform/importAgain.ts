import { renewCode } from './renewCode';

/**
 * Makes a way to fetch code that can be tried again. Browsers remember by its address that a file failed to load, so the
 * next try takes another address of the same file; the error names the first one.
 */
export function importAgain<T>(load: () => Promise<T>): () => Promise<T> {
  let address: string | undefined;
  let tries = 0;
  return async () => {
    try {
      if (!address) return await load();
      tries += 1;
      return (await import(/* @vite-ignore */ `${address}?again=${tries}`)) as T;
    } catch (error) {
      address ??= /https?:\/\/[^\s?#]+/.exec(String(error))?.[0];
      // It came, and can't be read: only a new page can take it.
      if (!address) await renewCode();
      throw error;
    }
  };
}
