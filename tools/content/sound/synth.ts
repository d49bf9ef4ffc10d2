/** Instruments and noises, worked out sample by sample. */
export const RATE = 22050;

/** One part of an effect: a tone, a pluck or filtered noise that slides from one pitch to another. */
export interface Layer {
  wave: 'sine' | 'square' | 'noise' | 'pluck' | 'bell';
  /** Hertz at the beginning and at the end. */
  from: number;
  to?: number;
  /** Seconds until it is gone, and from when on it sounds. */
  time: number;
  at?: number;
  /** Seconds until it is at its loudest. */
  attack?: number;
  gain?: number;
}

/** The same noise at every build. */
export function noise(seed: number): () => number {
  let state = seed || 1;
  return () => {
    state = (Math.imul(state, 1103515245) + 12345) & 0x7fffffff;
    return state / 0x3fffffff - 1;
  };
}

export function addLayer(out: Float32Array, layer: Layer, seed = 1): void {
  const { wave, from, to = from, time, at = 0, attack = 0.005, gain = 0.5 } = layer;
  if (wave === 'pluck') return addPluck(out, from, at, time, gain, seed);
  const start = Math.round(at * RATE);
  const length = Math.min(Math.round(time * RATE), out.length - start);
  const random = noise(seed);
  let phase = 0;
  let low = 0;
  let band = 0;
  for (let i = 0; i < length; i++) {
    const share = i / length;
    const pitch = from * (to / from) ** share;
    phase += (2 * Math.PI * pitch) / RATE;
    let value: number;
    if (wave === 'noise') {
      // A resonant filter makes the noise ring around the pitch.
      const tune = 2 * Math.sin((Math.PI * Math.min(pitch, RATE / 7)) / RATE);
      low += tune * band;
      band += tune * (random() - low - 0.5 * band);
      value = band;
    } else if (wave === 'bell') {
      value =
        Math.sin(phase) +
        0.5 * Math.sin(2.76 * phase) * (1 - share) +
        0.25 * Math.sin(5.4 * phase) * (1 - share) ** 3;
    } else value = wave === 'square' ? Math.sign(Math.sin(phase)) * 0.5 : Math.sin(phase);
    const rise = Math.min(1, i / (attack * RATE));
    out[start + i]! += value * gain * rise * (1 - share) ** 2;
  }
}

/** A plucked string: a burst of noise that runs round and grows dull. */
export function addPluck(
  out: Float32Array,
  pitch: number,
  at: number,
  time: number,
  gain: number,
  seed: number,
): void {
  const start = Math.round(at * RATE);
  const random = noise(seed + Math.round(pitch));
  const period = RATE / pitch;
  const string = Float32Array.from({ length: Math.floor(period) }, random);
  const length = Math.min(Math.round(time * RATE), out.length - start);
  for (let i = 0, place = 0; i < length; i++) {
    const next = (place + 1) % string.length;
    const value = string[place]!;
    string[place] = 0.498 * (value + string[next]!);
    out[start + i]! += value * gain * Math.min(1, (length - i) / 400);
    place = next;
  }
}

/** A bamboo flute: a soft tone with breath in it, and a slow shake once it stands. */
export function addFlute(
  out: Float32Array,
  pitch: number,
  at: number,
  time: number,
  gain: number,
  seed: number,
): void {
  const start = Math.round(at * RATE);
  const length = Math.min(Math.round(time * RATE), out.length - start);
  const random = noise(seed);
  let phase = 0;
  for (let i = 0; i < length; i++) {
    const seconds = i / RATE;
    const shake = 1 + 0.006 * Math.sin(2 * Math.PI * 5 * seconds) * Math.min(1, seconds / 0.6);
    phase += (2 * Math.PI * pitch * shake) / RATE;
    const swell = Math.min(1, seconds / 0.09) * Math.min(1, (length - i) / RATE / 0.12);
    out[start + i]! += (Math.sin(phase) + 0.28 * Math.sin(2 * phase) + 0.05 * random()) * gain * swell;
  }
}
