/** The effects to draw, as `content/art/effects.json` lists them. */
import { readFileSync } from 'node:fs';
import type { Job } from '../jobs';
import type { EffectInput } from './draw';

export function effectJobs(): Job[] {
  const list = JSON.parse(readFileSync('content/art/effects.json', 'utf8')) as Record<
    string,
    Omit<EffectInput, 'id'>
  >;
  return Object.entries(list).map(([id, effect]) => ({
    painter: 'effects',
    input: { id, ...effect },
  }));
}
