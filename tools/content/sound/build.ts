/*
 * Renders effects and music from their JSON descriptions, encodes them as MP3 and hands them to
 * the build's output. Most sounds get a file and a resource entry, but music listed for the page
 * gets only its file.
 */
import { readFileSync } from 'node:fs';
import { type BuildStep, SourceError } from '../Output';
import { mp3File } from './mp3';
import { play, type Score } from './score';
import { addLayer, type Layer, RATE } from './synth';

const folder = 'content/sound';
/** The login page's music lies beside the page, under the name that it asks for. */
const pageMusic: Readonly<Record<string, string>> = { roles: 'audio/1003.mp3' };

const read = <T>(name: string): Record<string, T> =>
  JSON.parse(readFileSync(`${folder}/${name}.json`, 'utf8')) as Record<string, T>;

function playEffect(layers: readonly Layer[]): Float32Array {
  // The effect lasts until its latest layer ends: 0.3 seconds from 0.2 on, beside 0.4 from 0 on,
  // make 0.5.
  const seconds = Math.max(...layers.map(({ at = 0, time }) => at + time));
  const out = new Float32Array(Math.round(seconds * RATE));
  // Seeds differ so that noise layers don't repeat each other. They begin at 1 because `noise`
  // treats 0 like 1.
  layers.forEach((layer, i) => addLayer(out, layer, i + 1));
  return out;
}

/** Plays the effects and the music of maps into files. */
export const buildSound: BuildStep = async (out) => {
  const save = (name: string, file: Uint8Array): void => {
    const url = `resource/assets/sound/${name}.mp3`;
    out.file(url, file);
    out.resource({ name, type: 'sound', url });
  };
  for (const [id, layers] of Object.entries(read<Layer[]>('effects')))
    save(`sound_${id}`, await mp3File(playEffect(layers)));
  for (const [name, score] of Object.entries(read<Score>('music'))) {
    try {
      const file = await mp3File(play(score), 0.5);
      const path = pageMusic[name];
      if (path) out.file(path, file);
      else save(`music_${name}`, file);
    } catch (error) {
      throw new SourceError(`${folder}/music.json`, name, String(error));
    }
  }
};
