/** The creatures to draw, as `content/art/creatures.json` lists them. */
import { readFileSync } from 'node:fs';
import type { Job } from '../jobs';

export function creatureJobs(): Job[] {
  const list = JSON.parse(readFileSync('content/art/creatures.json', 'utf8')) as Record<string, object>;
  return Object.entries(list).map(([id, creature]) => ({
    painter: 'creatures',
    input: { id: Number(id), ...creature },
  }));
}
