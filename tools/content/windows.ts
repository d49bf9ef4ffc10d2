import { readdirSync, readFileSync } from 'node:fs';
import { layerOnly } from '../../src/ui/framework/windowLines';

/** The window tables, read as text: their classes need a page to live in. */
function builtWindows(): string[] {
  const files = (readdirSync('src/ui', { recursive: true }) as string[]).filter((name) =>
    /(^|[\\/])(windowTable|windows)\.ts$/.test(name),
  );
  return files.flatMap((name) =>
    Array.from(
      readFileSync(`src/ui/${name}`, 'utf8').matchAll(
        /^(?: {2}|export const \w+: WindowTable = \{ )(\d+): /gm,
      ),
      ([, id]) => id!,
    ),
  );
}

/** Says whether a link leads to a window. */
export function windowCheck(): (named: string) => boolean {
  const ids = new Set([...builtWindows(), ...Object.keys(layerOnly)]);
  return (named) => ids.has(named.split('#')[0]!);
}
