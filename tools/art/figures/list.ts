/** The figures to draw, as `content/art/figures.json` lists them. */
import { readFileSync } from 'node:fs';
import type { Job } from '../jobs';

export function figureJobs(): Job[] {
  const list = JSON.parse(readFileSync('content/art/figures.json', 'utf8')) as Record<string, object>;
  return Object.entries(list).map(([id, figure]) => ({
    painter: 'figures',
    input: { id: Number(id), ...figure },
  }));
}
