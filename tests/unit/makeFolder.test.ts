/*
 * Runs makeFolder in a temporary room of its own, first with a filler that throws, then with two
 * that race for the same name. After each run the room is listed, so a draft left behind shows up
 * too.
 */
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test } from 'vitest';
import { makeFolder } from '../harness/makeFolder';

const room = mkdtempSync(join(tmpdir(), 'make-folder-'));
const folder = join(room, 'browser');
afterEach(() => rmSync(room, { recursive: true }));

test('a folder is there whole or not at all, also when two make it at once', async () => {
  const fill = (text: string) => async (draft: string) => {
    writeFileSync(join(draft, 'a'), text);
    // Giving way here lets the other filler start before either is finished.
    await Promise.resolve();
    expect(existsSync(folder)).toBe(false);
  };
  const broken = makeFolder(folder, (draft) => {
    writeFileSync(join(draft, 'a'), 'half');
    throw new Error('no room left');
  });
  await expect(broken).rejects.toThrow('no room left');
  expect(readdirSync(room)).toEqual([]);
  await Promise.all([makeFolder(folder, fill('one')), makeFolder(folder, fill('two'))]);
  // Promise.all would reject if the slower one failed, so losing the race has to end quietly.
  expect(readdirSync(room)).toEqual(['browser']);
  expect(readFileSync(join(folder, 'a'), 'utf8')).toMatch(/^(one|two)$/);
});
