/** The effects to draw, as `effects.json` and `clips.json` in `content/art` list them. */
import { SourceError } from '../../content/Output';
import type { Job } from '../jobs';
import { missingLetter } from '../paint/lettering';
import { mustBe, readList } from '../source';
import { type ClipInput, clips } from './clips';
import { type EffectInput, effectPaths } from './draw';
import { effects } from './kinds';

/**
 * Turns both lists into jobs for one painter, effects first and clips after them. The kind of an
 * entry is checked against its own table before the job is built. An effect gets its output names
 * from `effectPaths`, while a clip makes a single file named after its path.
 */
export const effectJobs = (): Job[] => [
  ...readList<Omit<EffectInput, 'id'>>('effects').map(([id, effect, file]): Job => {
    mustBe(effects, effect.kind, file, id);
    const input = { id, ...effect };
    return { painter: 'effects', input, makes: effectPaths(input) };
  }),
  ...readList<Omit<ClipInput, 'path'>>('clips').map(([path, clip, file]): Job => {
    mustBe(clips, clip.kind, file, path);
    // Checked while listing, so a letter the font lacks stops everything with the file and path
    // named.
    const missing = missingLetter(clip.text ?? '');
    if (missing) throw new SourceError(file, path, `the font has no "${missing}"`);
    return { painter: 'effects', input: { path, ...clip }, makes: [`resource/assets/eff/${path}`] };
  }),
];
