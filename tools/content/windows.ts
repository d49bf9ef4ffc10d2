import { readdirSync, readFileSync } from 'node:fs';
import { layerOnly } from '../../src/ui/framework/windowLines';
import { windowsToCome } from '../../src/ui/windowsToCome';

/** The window tables, read as text: their classes need a page to live in. */
function builtWindows(): string[] {
  const files = (readdirSync('src/ui', { recursive: true }) as string[]).filter((name) =>
    /(^|[\\/])(windowTable|windows)\.ts$/.test(name),
  );
  return files.flatMap((name) =>
    Array.from(readFileSync(`src/ui/${name}`, 'utf8').matchAll(/^ {2}(\d+): /gm), ([, id]) => id!),
  );
}

/** Says whether a link may lead to a window: to one that stands, or to one that is still to come. */
export function windowCheck(): (named: string) => boolean {
  const others = [...Object.keys(layerOnly), ...Object.values(windowsToCome).flat()];
  const ids = new Set([...builtWindows(), ...others.map(String)]);
  return (named) => ids.has(named.split('#')[0]!);
}
