import { expect, it } from 'vitest';
import type { Output } from '../Output';
import { readTables } from '../tables';
import { buildSound } from './build';
import { readNotes } from './score';

it('reads numbered notation', () => {
  expect(readNotes("1' - | 5,/ 0//")).toEqual([
    { step: 12, length: 2 },
    { step: -5, length: 0.5 },
    { step: undefined, length: 0.25 },
  ]);
  expect(() => readNotes('8')).toThrow('"8" is no note');
});

it('plays every sound that the tables name', async () => {
  const names = new Set<string>();
  await buildSound({
    file: () => {},
    resource: ({ name }: { name: string }) => names.add(name),
  } as unknown as Output);
  const missing = Object.values(readTables()).flatMap((table) =>
    Object.values(table).flatMap((row) =>
      Object.entries((row ?? {}) as Record<string, unknown>).flatMap(([column, value]) => {
        const name = column === 'music' ? `music_${value}` : /sound$/i.test(column) ? `sound_${value}` : '';
        return name && !names.has(name) ? name : [];
      }),
    ),
  );
  expect(missing).toEqual([]);
});
