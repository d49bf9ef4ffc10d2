/** The effects to draw, as `effects.json` and `clips.json` in `content/art` list them. */
import type { Job } from '../jobs';
import { mustBe, readList } from '../source';
import { type ClipInput, clips } from './clips';
import type { EffectInput } from './draw';
import { effects } from './kinds';

export const effectJobs = (): Job[] => [
  ...readList<Omit<EffectInput, 'id'>>('effects').map(([id, effect]): Job => {
    mustBe(effects, effect.kind, 'effects', id);
    return { painter: 'effects', input: { id, ...effect } };
  }),
  ...readList<Omit<ClipInput, 'path'>>('clips').map(([path, clip]): Job => {
    mustBe(clips, clip.kind, 'clips', path);
    return { painter: 'effects', input: { path, ...clip } };
  }),
];
