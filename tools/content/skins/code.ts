/*
 * Writes the TypeScript that ties skins to classes: two constants with the classes behind elements
 * and layouts, split by when they are needed, and a module of types for the parts of each skin.
 * Both are put together as plain text from the element tables. The types also serve as checks, so
 * a mismatch between tables, skins and classes shows when the result is type-checked.
 */
import type { PartTypes } from './compile';
import { elements, layouts } from './elements';

const head = '// Made from content/skins by `npm run skins`. Changes here are lost.\n';

function imports(names: Iterable<[name: string, from: string]>, type: boolean): string {
  // One import line for each module, in order of first appearance. Names aren't compared, so a
  // pair given twice would be imported twice.
  const byModule = new Map<string, string[]>();
  for (const [name, from] of names) byModule.set(from, [...(byModule.get(from) ?? []), name]);
  return [...byModule]
    .map(([from, list]) => `import ${type ? 'type ' : ''}{ ${list.join(', ')} } from '${from}';\n`)
    .join('');
}

const classes = (): [string, string][] => Object.entries(elements).map(([name, { from }]) => [name, from]);
/**
 * Abstract classes are left out of the constants, but the type checks below still cover them.
 */
const usable = (): [string, string][] => classes().filter(([name]) => !elements[name]?.abstract);

/**
 * The classes behind the elements, for `theme.defineElements`: those of the skins that are there from the start, and those
 * that come with the features.
 */
export function elementsCode(usedAtStart: (element: string) => boolean): { start: string; features: string } {
  // Late takes both: a module under `#ui/` or `#platform/controls/`, and no use at the start. The
  // rest goes with the start, so each entry lands in exactly one list.
  const isLate = ([name, from]: [string, string]): boolean =>
    /^#(ui|platform\/controls)\//.test(from) && !usedAtStart(name);
  const all = [
    ...usable(),
    ...Object.values(layouts).map(({ type, from }) => [type, from] as [string, string]),
  ];
  // The shorthand makes the class name the key, so an element has to be called what its module
  // exports.
  const code = (constant: string, list: [string, string][]): string =>
    `${head}${imports(list, false)}\nexport const ${constant} = { ${list.map(([name]) => name).join(', ')} };\n`;
  return {
    start: code(
      'elements',
      all.filter((element) => !isLate(element)),
    ),
    features: code('featureElements', all.filter(isLate)),
  };
}

/** The parts of every skin as types; and a check that the elements' attributes are fields of their classes. */
export function typesCode(skins: ReadonlyMap<string, PartTypes>): string {
  // A part that wears a skin with parts of its own offers those as well; with an empty or unknown
  // skin it is just its class.
  const part = ({ type, skin }: { type: string; skin?: string | undefined }): string =>
    skin && skins.get(skin)?.size ? `${type} & Skins['${skin}']` : type;
  const skinTypes = [...skins].map(([name, parts]) => {
    // Field names are written without quotes, so a part's name has to be a valid identifier; skin
    // names are quoted and may hold other characters.
    const fields = [...parts].map(([field, type]) => ` ${field}: ${part(type)};`).join('');
    return `    ${JSON.stringify(name)}: {${fields} };\n`;
  });
  const checks = Object.keys(elements).map((name) => {
    // Only the element's own attributes are listed: those it has through `like` are checked where
    // they are declared. Without any, `never` passes.
    const keys = Object.keys(elements[name]?.attributes ?? {}).map((key) => `'${key}'`);
    return `  ${name}: Fields<${name}, ${keys.join(' | ') || 'never'}>;\n`;
  });
  // `Component` is used below without an import of its own, so it must be among the elements. If a
  // part's name clashes, the type of `noClash` becomes that name, and `true` no longer fits it.
  return `${head}${imports(classes(), true)}
import type { Skins } from '#platform/ui/skin/Skins';

declare module '#platform/ui/skin/Skins' {
  interface Skins {
${skinTypes.join('')}  }
}

type Fields<T, K extends keyof T> = K;
export interface Attributes {
${checks.join('')}}

/** A part by the name of something that every view has would break its wearer. */
type Clashes = { [S in keyof Skins]: keyof Skins[S] & keyof Component }[keyof Skins];
export const noClash: [Clashes] extends [never] ? true : Clashes = true;
`;
}
