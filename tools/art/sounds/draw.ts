/** Plays a sound or a piece of music into an MP3 file. */
import { mp3File } from '../../content/sound/mp3';
import { play, type Score } from '../../content/sound/score';
import { addLayer, type Layer, RATE } from '../../content/sound/synth';
import { SourceError } from '../../content/Output';
import type { Drawing } from '../jobs';

export type SoundInput = { path: string } & ({ layers: Layer[] } | { score: Score; name: string });

function playEffect(layers: readonly Layer[]): Float32Array {
  // A layer without `at` starts at 0, and the latest end sets the length: { time: 0.3 } and { at:
  // 0.2, time: 0.4 } give 0.6 seconds. The list needs at least one layer, as the maximum of none
  // is -Infinity.
  const seconds = Math.max(...layers.map(({ at = 0, time }) => at + time));
  const out = new Float32Array(Math.round(seconds * RATE));
  // The layers share one buffer, and their numbers count from 1.
  layers.forEach((layer, i) => addLayer(out, layer, i + 1));
  return out;
}

export async function drawSound(input: SoundInput): Promise<Drawing> {
  if ('layers' in input) return [[input.path, await mp3File(playEffect(input.layers))]];
  try {
    return [[input.path, await mp3File(play(input.score), 0.5)]];
  } catch (error) {
    // Errors of playing and of encoding both end here, so the message names the piece.
    throw new SourceError('content/sound/music.json', input.name, String(error));
  }
}
