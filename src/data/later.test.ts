/*
 * Guards the split between code loaded at the start and code that comes later, in two ways. The
 * first test reads the sources as text, follows their static imports from the starting modules and
 * looks for uses of game data listed in the later table. The second creates the early controls,
 * then the later ones, and compares how many observers each message model has.
 */
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, it } from 'vitest';
import { controlTable } from '#control/controlTable';
import { laterControls } from '#control/laterControls';
import { NetManager } from '#net/NetManager';
import { laterTable } from './laterTable';

/** The modules that code needs before it runs, but for types: what is imported on demand comes later. */
function needed(path: string, known = new Map<string, string>()): Map<string, string> {
  if (known.has(path)) return known;
  const code = readFileSync(path, 'utf8').replaceAll(/^import type .*?;$|\/\*\*.*?\*\//gms, '');
  // Entered before its imports are followed, so that modules importing each other don't recurse
  // for ever.
  known.set(path, code);
  for (const [, names = '', from = ''] of code.matchAll(
    /^(?:import|export) ([^;]*?) ?from '([.#][^']+)';$/gms,
  )) {
    // An empty name, as after a trailing comma, passes too.
    const isType = (name: string): boolean => /^\s*(type .*)?$/.test(name);
    if (/^\{.*\}$/s.test(names) && names.slice(1, -1).split(',').every(isType)) continue;
    // '#net/NetManager' becomes 'src/net/NetManager.ts'; other paths start from the importing
    // file's folder.
    const file = `${from.startsWith('#') ? join('src', from.slice(1)) : join(dirname(path), from)}.ts`;
    if (existsSync(file)) needed(file, known);
  }
  return known;
}

/** Where the code of the start begins: `windowTable` takes the lists of windows by their place. */
const STARTS = ['src/shell/Main.ts', 'src/ui/hud/windows.ts', 'src/ui/framework/windows.ts'];

it('what is there from the start asks for no data that comes later', () => {
  const later = new Set(Object.keys(laterTable));
  const known = new Map<string, string>();
  for (const path of STARTS) needed(path, known);
  const asked = [...known].flatMap(([path, code]) => {
    const named = Array.from(code.matchAll(/\bgd\??\.(\w+)/g), ([, name = '']) => name);
    // Catches destructuring as well: `const { guaji, rank } = gd;` names both.
    const taken = Array.from(
      code.matchAll(/\{([^{}]*)\} = gd;/g),
      ([, names = '']) => names.match(/\w+/g) ?? [],
    );
    const wrong = new Set([...named, ...taken.flat()].filter((name) => later.has(name)));
    return wrong.size > 0 ? `${path}: ${[...wrong].join(' ')}` : [];
  });
  expect(asked).toEqual([]);
});

it('a group of messages is heard from the start or later, not both: those that nobody hears yet wait', () => {
  const observers = (): Map<number, number> =>
    new Map(
      [...NetManager.Instance.handler['handlers']].map(([id, model]) => [
        Math.floor(id / 1000),
        model.observerCount,
      ]),
    );
  for (const Type of controlTable) new Type();
  // Must be taken between the two loops, since both kinds of control add to the same models.
  const early = observers();
  for (const Type of laterControls) new Type();
  // A group with no early observer may gain some later; only one that had some and gains more is
  // wrong.
  const both = [...observers()].filter(([group, count]) => early.get(group) && count > early.get(group)!);
  expect(both.map(([group]) => group)).toEqual([]);
});
