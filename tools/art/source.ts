/** Reads the lists in `content/art`, and tells which line is wrong. */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { SourceError } from '../content/Output';

type Line<T> = [key: string, entry: T, file: string];

/** The lines of one file. */
export function readLines<T>(file: string): Line<T>[] {
  try {
    const lines = JSON.parse(readFileSync(file, 'utf8')) as Record<string, T>;
    return Object.entries(lines).map(([key, entry]) => [key, entry, file]);
  } catch (error) {
    throw new SourceError(file, '', String(error));
  }
}

/** The lines of a list, which is a file, a folder of files, or both. */
export function readList<T>(name: string): Line<T>[] {
  const path = `content/art/${name}`;
  const names = existsSync(path) ? readdirSync(path).sort() : [];
  const files = names.filter((file) => file.endsWith('.json')).map((file) => `${path}/${file}`);
  if (existsSync(`${path}.json`)) files.unshift(`${path}.json`);
  const lines = files.flatMap((file) => readLines<T>(file));
  const seen = new Map<string, string>();
  for (const [key, , file] of lines) {
    const other = seen.get(key);
    if (other) throw new SourceError(file, key, `${other} has it, too`);
    seen.set(key, file);
  }
  return lines;
}

/** Throws unless an entry names something that can be drawn. */
export function mustBe(known: object, word: string | undefined, file: string, key: string): void {
  if (word === undefined || !Object.hasOwn(known, word))
    throw new SourceError(file, key, `nothing draws "${word}"; there are ${Object.keys(known).join(', ')}`);
}
