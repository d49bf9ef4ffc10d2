/** The effects to draw, as `effects.json` and `clips.json` in `content/art` list them. */
import { readFileSync } from 'node:fs';
import type { Job } from '../jobs';
import type { ClipInput } from './clips';
import type { EffectInput } from './draw';

const read = <T>(name: string): [string, T][] =>
  Object.entries(JSON.parse(readFileSync(`content/art/${name}.json`, 'utf8')) as Record<string, T>);

export const effectJobs = (): Job[] => [
  ...read<Omit<EffectInput, 'id'>>('effects').map(
    ([id, effect]): Job => ({ painter: 'effects', input: { id, ...effect } }),
  ),
  ...read<Omit<ClipInput, 'path'>>('clips').map(
    ([path, clip]): Job => ({ painter: 'effects', input: { path, ...clip } }),
  ),
];
