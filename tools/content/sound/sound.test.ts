/*
 * Checks the reader of numbered notation, and that the sound jobs cover the names that the tables
 * use. The second test compares names, then draws only the first job to see that an MP3 comes out.
 */
import { expect, it } from 'vitest';
import { drawSound, type SoundInput } from '../../art/sounds/draw';
import { soundJobs } from '../../art/sounds/list';
import { readTables } from '../tables';
import { readNotes } from './score';

it('reads numbered notation', () => {
  // "5,/" is 7 semitones less an octave of 12, so -5, for half a beat.
  expect(readNotes("1' - | 5,/ 0//")).toEqual([
    { step: 12, length: 2 },
    { step: -5, length: 0.5 },
    { step: undefined, length: 0.25 },
  ]);
  expect(() => readNotes('8')).toThrow('"8" is no note');
});

it('has every sound that the tables name', async () => {
  const jobs = soundJobs();
  const names = new Set(jobs.flatMap(({ resources = [] }) => resources.map(({ name }) => name)));
  const missing = Object.values(readTables()).flatMap((table) =>
    Object.values(table).flatMap((row) =>
      Object.entries((row ?? {}) as Record<string, unknown>).flatMap(([column, value]) => {
        // Columns of other names give an empty name, which the next line drops.
        const name = column === 'music' ? `music_${value}` : /sound$/i.test(column) ? `sound_${value}` : '';
        return name && !names.has(name) ? name : [];
      }),
    ),
  );
  expect(missing).toEqual([]);
  const [first] = await drawSound(jobs[0]!.input as SoundInput);
  expect(first![0]).toMatch(/^resource\/assets\/sound\/.*\.mp3$/);
  expect(first![1].length).toBeGreaterThan(500);
});
