/*
 * Builds the client in memory, follows the static imports of an entry chunk, and adds up the
 * gzipped sizes of the chunks it reaches. What the login page has already brought is left out of
 * the game's sum, so no chunk counts in both.
 */
import { gzipSync } from 'node:zlib';
import { build, type Rolldown } from 'vite';

export interface Size {
  name: string;
  /**
   * Bytes after gzip, whereas `limit` counts kilobytes.
   */
  size: number;
  /** Kilobytes that it must stay below. */
  limit?: number;
}

/** What a player downloads of the client's code: first the login page, then the game behind its loading bar. */
export async function sizes(): Promise<Size[]> {
  const result = (await build({ logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput;
  const chunks = result.output.filter((file) => file.type === 'chunk');
  // One set goes through the whole recursion, so a shared chunk counts once and a circle of
  // imports ends. Chunks behind a dynamic `import()` aren't followed.
  const needed = (name: string, known = new Set<string>()): Set<string> => {
    const chunk = chunks.find(({ fileName }) => fileName === name);
    if (!chunk || known.has(name)) return known;
    known.add(name);
    for (const other of chunk.imports) needed(other, known);
    return known;
  };
  const entry = (name: string): Set<string> =>
    needed(chunks.find((chunk) => chunk.isEntry && chunk.name === name)?.fileName ?? '');
  const zipped = (names: Iterable<string>): number =>
    [...names].reduce(
      (sum, name) => sum + gzipSync(chunks.find(({ fileName }) => fileName === name)!.code).length,
      0,
    );
  const login = entry('index');
  return [
    { name: 'code of the login page', size: zipped(login), limit: 300 },
    {
      name: 'code of the game',
      size: zipped([...entry('main')].filter((name) => !login.has(name))),
      limit: 390,
    },
  ];
}
