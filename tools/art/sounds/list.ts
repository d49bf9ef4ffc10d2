/** The effects and the music of `content/sound`. */
import { readFileSync } from 'node:fs';
import type { Score } from '../../content/sound/score';
import type { Layer } from '../../content/sound/synth';
import type { Job } from '../jobs';
import type { SoundInput } from './draw';

/** The login page's music lies beside the page, under the name that it asks for. */
const pageMusic: Readonly<Record<string, string>> = { roles: 'audio/1003' };

/**
 * The path is relative, so the working directory must be the one that holds `content`. T is merely
 * asserted; entries aren't checked here.
 */
const read = <T>(name: string): [string, T][] =>
  Object.entries(JSON.parse(readFileSync(`content/sound/${name}.json`, 'utf8')) as Record<string, T>);

const jobOf = (place: string, input: object): Job => ({
  painter: 'sounds',
  input: { path: `${place}.mp3`, ...input } as SoundInput,
  makes: [place],
});

function named(name: string, input: object): Job {
  // The address is built from `makes`, so it agrees with the path of the input: effect 3 becomes
  // resource/assets/sound/sound_3.mp3 in both.
  const job = jobOf(`resource/assets/sound/${name}`, input);
  return { ...job, resources: [{ name, type: 'sound', url: `${job.makes[0]}.mp3` }] };
}

export const soundJobs = (): Job[] => [
  ...read<Layer[]>('effects').map(([id, layers]) => named(`sound_${id}`, { layers })),
  ...read<Score>('music').map(([name, score]) => {
    // A piece with a place of its own gets no entry in `resources`: `roles` simply becomes
    // audio/1003.mp3.
    const place = pageMusic[name];
    return place ? jobOf(place, { score, name }) : named(`music_${name}`, { score, name });
  }),
];
