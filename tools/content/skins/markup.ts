/*
 * Turns the text of a skin into a tree in one pass: one pattern cuts it into comments, tags and
 * runs of text, and a stack of open elements tells where each tag belongs. The line counter moves
 * on only after a piece is handled, so errors and elements carry the line on which their piece
 * begins. The first mistake throws and ends the reading.
 */
import { SourceError } from '../Output';

/** An element of a markup file. */
export interface Markup {
  name: string;
  attributes: Map<string, string>;
  children: Markup[];
  line: number;
}

const entities: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };
/**
 * The lone "<" comes last, so it matches only where no comment or tag does. Every character falls
 * into some piece, which keeps the line count right.
 */
const piece =
  /<!--[\s\S]*?-->|<\/([\w.-]+)\s*>|<([\w.-]+)((?:\s+[\w.-]+\s*=\s*(?:"[^"<]*"|'[^'<]*'))*)\s*(\/?)>|[^<]+|</g;
const attribute = /([\w.-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g;

/** Reads the part of XML that skins need: elements, attributes and comments. Text between elements is a mistake. */
export function readMarkup(file: string, text: string): Markup {
  let line = 1;
  const fail = (reason: string): never => {
    throw new SourceError(file, `line ${line}`, reason);
  };
  const plain = (value: string): string =>
    value.replace(/&(\w+|#\d+);/g, (all, name: string) =>
      name.startsWith('#')
        ? String.fromCodePoint(Number(name.slice(1)))
        : (entities[name] ?? fail(`${all} is no entity`)),
    );

  const open: Markup[] = [];
  let root: Markup | undefined;
  for (const [all, closing, name, attributes = '', single] of text.matchAll(piece)) {
    if (name) {
      const element: Markup = { name, attributes: new Map(), children: [], line };
      for (const [, key = '', double, quoted] of attributes.matchAll(attribute)) {
        if (element.attributes.has(key)) fail(`"${key}" is given twice`);
        element.attributes.set(key, plain(double ?? quoted ?? ''));
      }
      const parent = open.at(-1);
      if (parent) parent.children.push(element);
      else if (root) fail(`<${name}> stands beside the first element`);
      else root = element;
      // An element that ends in "/>" has no closing tag to wait for, so it can't become a parent.
      if (!single) open.push(element);
    } else if (closing) {
      const last = open.pop();
      if (last?.name !== closing) fail(`</${closing}> closes ${last ? `<${last.name}>` : 'nothing'}`);
    } else if (!all.startsWith('<!--') && all.trim() !== '') {
      fail(
        all === '<' ? 'this is no element: look for a missing quote or ">"' : `"${all.trim()}" is no element`,
      );
    }
    line += all.split('\n').length - 1;
  }
  const left = open.at(-1);
  if (left) throw new SourceError(file, `line ${left.line}`, `<${left.name}> is never closed`);
  // Text of nothing but comments and blanks ends here, too.
  return root ?? fail('the file is empty');
}
