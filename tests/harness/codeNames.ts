/** Finds what code names by a number, a link or a path: rows, windows and clips. */
import { readdirSync, readFileSync } from 'node:fs';
import { parseSync } from 'vite';
import { link, type Named } from '#config/shapes';

export interface CodeName {
  /** File and line. */
  place: string;
  /**
   * Kind and key as texts, such as window and 610.
   */
  named: Named;
}

interface Node {
  type: string;
  start: number;
  [key: string]: unknown;
}

/**
 * What valueOf can work out without running the code: literals, and lists and records of them.
 */
type Value = number | string | Value[] | { [key: string]: Value };

/** What arguments of calls name, where the code doesn't tell it by itself. */
const told: readonly Lookup[] = [
  { call: 'uim.show', argument: 0, table: 'window' },
  { call: 'uim.showOrHide', argument: 0, table: 'window' },
  { call: 'createItemGridVo', argument: 0, table: 'item' },
  { call: 'guim.active', argument: 0, table: 'guideCfg' },
  { call: 'follow', argument: 0, table: 'link' },
  { call: 'checkLinkOpen', argument: 0, table: 'link' },
  { call: 'checkLinkOpen2', argument: 0, table: 'link' },
];

/** A function that looks rows up by an argument; without a table it does not. */
interface Lookup {
  call: string;
  argument: number;
  /**
   * Several tables are joined by a stroke, as in item|gem.
   */
  table?: string;
  /** Where it stands; functions of other files may bear the same name. */
  file?: string;
}

const isNode = (value: unknown): value is Node => typeof (value as Node | null)?.type === 'string';

/**
 * Goes through lists and fields alike, a node before its children. It keeps no record of where it
 * has been, so the tree must have no links back to parents.
 */
function walk(value: unknown, visit: (node: Node) => void): void {
  if (typeof value !== 'object' || !value) return;
  if (isNode(value)) visit(value);
  for (const child of Object.values(value)) walk(child, visit);
}

/** Numbers and texts that stand in the code, also by way of constants. */
function valueOf(node: unknown, constants: ReadonlyMap<string, Value>): Value | undefined {
  if (!isNode(node)) return undefined;
  const of = (part: unknown) => valueOf(part, constants);
  switch (node.type) {
    case 'Literal':
      return node.value as Value;
    case 'Identifier':
      return constants.get(node.name as string);
    case 'TSAsExpression':
    case 'TSSatisfiesExpression':
      return of(node.expression);
    case 'ArrayExpression':
      // An unknown element becomes an empty text instead of dropping out, so that those after it
      // keep their index.
      return (node.elements as unknown[]).map((part) => of(part) ?? '');
    case 'ObjectExpression':
      return Object.fromEntries(
        (node.properties as Node[]).flatMap((property) => {
          // Properties whose value can't be worked out are left out, spreads among them.
          const value = of(property.value);
          const key = property.key as { name?: string; value?: unknown } | undefined;
          return value === undefined ? [] : [[String(key?.name ?? key?.value), value]];
        }),
      );
    case 'MemberExpression': {
      const record = of(node.object);
      // With WINDOWS = { BAG: 610 }, both WINDOWS.BAG and WINDOWS['BAG'] give 610. A list works
      // the same way, its index turned into text.
      const key = node.computed ? of(node.property) : (node.property as { name: string }).name;
      return typeof record === 'object' ? (record as Record<string, Value>)[String(key)] : undefined;
    }
  }
  return undefined;
}

/** Each value that an argument may have. */
function valuesOf(node: unknown, constants: ReadonlyMap<string, Value>): Value[] {
  // A choice such as open ? 610 : 620 gives both numbers, and nested choices are followed too.
  // Only a choice that is the whole argument counts, not one inside a list.
  if (isNode(node) && node.type === 'ConditionalExpression')
    return [node.consequent, node.alternate].flatMap((part) => valuesOf(part, constants));
  const value = valueOf(node, constants);
  return value === undefined ? [] : [value];
}

interface Module {
  file: string;
  text: string;
  body: Node[];
}

/** The constants of a module by name; with `exported` alone, those that others may import. */
function constantsOf(
  { body }: Module,
  known: ReadonlyMap<string, Value>,
  exported = false,
): Map<string, Value> {
  // A copy, so the caller's map stays as it was. It grows with each declaration, which lets a
  // later constant build on an earlier one.
  const constants = new Map(known);
  // Only declarations at the top level of the module are seen. An export that merely lists names
  // declares nothing and is passed over.
  const declared = body.flatMap((node) =>
    node.type === 'ExportNamedDeclaration' ? ((node.declaration as Node | null) ?? []) : exported ? [] : node,
  );
  for (const { init, id } of declared.flatMap(
    (node) => (node.declarations as Record<string, Node>[]) ?? [],
  )) {
    const value = valueOf(init, constants);
    if (value === undefined || !id) continue;
    if (id.type === 'Identifier') constants.set(id.name as string, value);
    // Takes lists apart by position: const [PRESS, DRAW] = [700, 2500] gives PRESS 700 and DRAW
    // 2500.
    if (id.type !== 'ArrayPattern' || !Array.isArray(value)) continue;
    (id.elements as ({ name: string } | null)[]).forEach((part, i) => {
      if (part) constants.set(part.name, value[i]!);
    });
  }
  return constants;
}

const importedBy = ({ body }: Module): string[] =>
  body.flatMap((node) =>
    node.type === 'ImportDeclaration'
      ? (node.specifiers as { local: { name: string } }[]).map(({ local }) => local.name)
      : [],
  );

/** `a.b.c` as a list; other expressions count as nothing. */
function pathOf(node: unknown): string[] {
  if (!isNode(node)) return [];
  // Optional access is wrapped in a node of its own; unwrapped, cm?.item reads like cm.item.
  if (node.type === 'ChainExpression') return pathOf(node.expression);
  if (node.type === 'MemberExpression' && !node.computed)
    return [...pathOf(node.object), (node.property as { name: string }).name];
  // An empty text holds the place of what has no name, so f().show becomes a path of two parts and
  // isn't taken for a bare show.
  return node.type === 'Identifier' ? [node.name as string] : [''];
}

function namesOf(kind: string, value: Value): Named[] {
  // A link given as a number is the id of a window; one given as text is read by the link shape
  // and may name several things.
  if (kind === 'link') return typeof value === 'string' ? link.names!(value) : [['window', String(value)]];
  if (kind === 'clip') return [[kind, String(value)]];
  // Smaller numbers name nothing: 10 is no window to look up, 11 is, and 0 is no row of a table.
  const first = kind === 'window' ? 11 : 1;
  return typeof value === 'number' && value >= first ? [[kind, String(value)]] : [];
}

/** The table of `cm.table[...]` or `row('table', ...)`, and the place of the key there. */
function lookup(node: Node): [table: string, key: unknown] | undefined {
  if (node.type === 'MemberExpression' && node.computed) {
    // In cm.item[5][2] the outer access has no plain path and gives nothing; the walk then reaches
    // cm.item[5] inside it, which gives item and 5.
    const [root, table, ...rest] = pathOf(node.object);
    return root === 'cm' && table && rest.length === 0 ? [table, node.property] : undefined;
  }
  if (node.type !== 'CallExpression' || pathOf(node.callee).join('.') !== 'row') return undefined;
  const [table, key] = node.arguments as Node[];
  // The table must be written out as text in the call; one held in a variable is not followed.
  return typeof table?.value === 'string' ? [table.value, key] : undefined;
}

/** The functions of a module, with the tables in which they look up their arguments. */
function lookupsOf({ file, body }: Module): Lookup[] {
  const found: Lookup[] = [];
  walk(body, (node) => {
    const name = (node.id ?? node.key) as { name?: string } | undefined;
    // The function is the node itself, what a variable starts with, or the value of a method or
    // property.
    const made = [node, node.init, node.value].find((part) => isNode(part) && Array.isArray(part.params));
    if (!name?.name || !made) return;
    const { params, body: inner } = made as { params: Node[]; body: unknown };
    // Noted even if it looks nothing up, so that asked knows of a function with this name here and
    // doesn't take one from another file for it.
    found.push({ call: name.name, argument: 0, file });
    params.forEach((param, argument) => {
      // A parameter with a default keeps its name on the left. One that is taken apart has no name
      // and is skipped.
      const own = ((param.left ?? param) as { name?: string }).name;
      const tables = new Set<string>();
      walk(inner, (part) => {
        const [table, key] = lookup(part) ?? [];
        // Only the bare parameter as key counts. A function that merely passes it on to another
        // gets no table.
        if (table && own && (key as { name?: string }).name === own) tables.add(table);
      });
      if (tables.size > 0) found.push({ call: name.name!, argument, table: [...tables].join('|'), file });
    });
  });
  return found;
}

/**
 * Works in passes over all modules: parse them, gather exported constants and lookup functions,
 * and only then search each one. The gathering has to be finished first, since a module may use
 * names from one that is read after it.
 */
export function codeNames(): CodeName[] {
  // The dot in config.rows matches either kind of path separator.
  const files = (readdirSync('src', { recursive: true }) as string[]).filter(
    (name) => name.endsWith('.ts') && !/\.test\.ts$|generated|config.rows/.test(name),
  );
  const modules = files.map((name): Module => {
    const file = `src/${name.replaceAll('\\', '/')}`;
    const text = readFileSync(file, 'utf8');
    return { file, text, body: parseSync(file, text).program.body as unknown as Node[] };
  });
  // Keyed by name alone, without the file, so exported constants need different names to be told
  // apart.
  const shared = new Map(modules.flatMap((module) => [...constantsOf(module, new Map(), true)]));
  const lookups = new Map<string, Lookup[]>();
  for (const one of [...told, ...modules.flatMap(lookupsOf)])
    lookups.set(one.call, [...(lookups.get(one.call) ?? []), one]);
  /** What a call asks for: of functions with one name the one in this file, or the only one. */
  const asked = (path: readonly string[], here: string): Lookup[] => {
    // The last two parts are tried first, so this.uim.show finds uim.show; failing that, the last
    // name alone is sought.
    const all = lookups.get(path.slice(-2).join('.')) ?? lookups.get(path.at(-1) ?? '') ?? [];
    const own = all.filter(({ file }) => file === here);
    // If functions in several files bear the name and none is in this file, the call is left out
    // instead of guessed at.
    return own.length > 0 ? own : all.every(({ file }) => file === all[0]?.file) ? all : [];
  };
  return modules.flatMap((module) => {
    const { file, text, body } = module;
    const imported = importedBy(module).flatMap((name) => {
      const value = shared.get(name);
      return value === undefined ? [] : [[name, value] as const];
    });
    // Imported constants go in first, so that the module's own may build on them.
    const constants = constantsOf(module, new Map(imported));
    const found: CodeName[] = [];
    const add = (node: Node, kind: string, argument: unknown): void => {
      // Lines count from 1: the text before a node on the third line holds two breaks and splits
      // into three parts.
      const place = `${file}:${text.slice(0, node.start).split('\n').length}`;
      for (const value of valuesOf(argument, constants))
        for (const named of namesOf(kind, value)) found.push({ place, named });
    };
    walk(body, (node) => {
      const [table, key] = lookup(node) ?? [];
      // A key known only at run time has no value here and adds nothing.
      if (table) add(node, table, key);
      // Pictures have an extension, and folders end with a stroke.
      if (node.type === 'Literal' && /^resource\/assets\/[^.]*[^./]$/.test(`${node.value as string}`))
        add(node, 'clip', node);
      const field = node.type === 'Property' ? (node.key as { name?: string }).name : undefined;
      if (field === 'window' || field === 'link') add(node, field, node.value);
      if (node.type !== 'CallExpression') return;
      // Entries without a table have done their work in asked and are skipped. An argument that
      // the call leaves out names nothing.
      for (const { argument, table: kind } of asked(pathOf(node.callee), file))
        if (kind) add(node, kind, (node.arguments as Node[])[argument]);
    });
    return found;
  });
}
