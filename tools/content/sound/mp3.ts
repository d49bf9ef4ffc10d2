import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE } from './synth';

const KILOBITS = 48;
/** Samples in a frame at this rate, and those that the encoder puts before the first of ours. */
const FRAME = 576;
const DELAY = 576;
/** Of a frame with the same header as the sound's first: where its data begins, and how long it is. */
const DATA = 13;
const LENGTH = Math.floor((FRAME / 8) * ((KILOBITS * 1000) / RATE));

/** A sound as MP3, its loudest sample at `loudness`. */
export async function mp3File(samples: Float32Array, loudness = 0.85): Promise<Uint8Array> {
  const peak = samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0) || 1;
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, outputSampleRate: RATE, channels: 1, bitrate: KILOBITS });
  // What the encoder gives is overwritten by its next step.
  const start = encoder.encode([samples.map((value) => (value / peak) * loudness)]).slice();
  const sound = Buffer.concat([start, encoder.finalize()]);
  return Buffer.concat([lengthFrame(sound, samples.length), sound]);
}

/**
 * A silent frame that tells players how many samples before and after the sound are not part of it. Without it, music
 * that repeats would halt for a moment at its seam.
 */
function lengthFrame(sound: Buffer, samples: number): Buffer {
  const frames = Math.round(sound.length / ((FRAME / 8) * ((KILOBITS * 1000) / RATE)));
  const frame = Buffer.alloc(LENGTH);
  sound.copy(frame, 0, 0, 4);
  let at = DATA + frame.write('Info', DATA, 'latin1');
  // Of the fields that may follow, only the number of frames does.
  at = frame.writeUInt32BE(1, at);
  at = frame.writeUInt32BE(frames, at);
  frame.write('LAME3.100', at, 'latin1');
  frame.writeUIntBE((DELAY << 12) | (frames * FRAME - DELAY - samples), at + 21, 3);
  return frame;
}
