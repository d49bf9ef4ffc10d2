/** Reads the lists in `content/art`, and tells which line is wrong. */
import { readFileSync } from 'node:fs';
import { SourceError } from '../content/Output';

export function readList<T>(name: string): [key: string, entry: T][] {
  const file = `content/art/${name}.json`;
  try {
    return Object.entries(JSON.parse(readFileSync(file, 'utf8')) as Record<string, T>);
  } catch (error) {
    throw new SourceError(file, '', String(error));
  }
}

/** Throws unless the list's entry names something that can be drawn. */
export function mustBe(known: object, word: string | undefined, list: string, key: string): void {
  if (word === undefined || !Object.hasOwn(known, word))
    throw new SourceError(
      `content/art/${list}.json`,
      key,
      `nothing draws "${word}"; there are ${Object.keys(known).join(', ')}`,
    );
}
