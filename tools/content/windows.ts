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

/** The ids of all windows that links may lead to: those that stand, and those that are still to come. */
export function windowIds(): Set<string> {
  const others = [...Object.keys(layerOnly), ...Object.values(windowsToCome).flat()];
  return new Set([...builtWindows(), ...others.map(String)]);
}
