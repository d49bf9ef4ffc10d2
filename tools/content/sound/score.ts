import { addFlute, addLayer, addPluck, RATE } from './synth';

/** A piece of music in numbered notation. */
export interface Score {
  /** Beats a minute. */
  tempo: number;
  /** Hertz of the "1". */
  key: number;
  /** Voices play side by side; the shorter ones begin again. */
  voices: { instrument: 'string' | 'flute' | 'bell' | 'drum'; gain: number; notes: string }[];
}

export interface Note {
  /** Semitones above the key; none for a rest. */
  step?: number;
  /** In beats. */
  length: number;
}

const STEPS = [0, 2, 4, 5, 7, 9, 11];

/**
 * Notes are "1" to "7", a beat each, "0" is a rest. After the number: ' an octave up, "," one down, "/" half as long.
 * "-" holds the last note for another beat; "|" only helps the eye.
 */
export function readNotes(text: string): Note[] {
  const notes: Note[] = [];
  for (const sign of text.split(/[\s|]+/).filter(Boolean)) {
    const last = notes.at(-1);
    if (sign === '-' && last) {
      last.length++;
      continue;
    }
    const parts = /^([0-7])('*)(,*)(\/*)$/.exec(sign);
    if (!parts) throw new Error(`"${sign}" is no note`);
    const [, number, up, down, halves] = parts as unknown as [string, string, string, string, string];
    const step = number === '0' ? undefined : STEPS[Number(number) - 1]! + 12 * (up.length - down.length);
    notes.push({ step, length: 0.5 ** halves.length });
  }
  return notes;
}

const beatsOf = (notes: readonly Note[]): number => notes.reduce((sum, { length }) => sum + length, 0);

/** Plays a piece so that its end runs into its beginning. */
export function play({ tempo, key, voices }: Score): Float32Array {
  const beat = 60 / tempo;
  const parts = voices.map((voice) => ({ ...voice, read: readNotes(voice.notes) }));
  const beats = Math.max(...parts.map(({ read }) => beatsOf(read)));
  const length = Math.round(beats * beat * RATE);
  // What still rings at the end is laid over the beginning.
  const out = new Float32Array(length + 3 * RATE);
  for (const { instrument, gain, read } of parts) {
    let at = 0;
    for (let i = 0; at < beats; i++) {
      const { step, length: held } = read[i % read.length]!;
      if (step !== undefined) {
        const pitch = key * 2 ** (step / 12);
        const seconds = at * beat;
        if (instrument === 'string') addPluck(out, pitch, seconds, 2.6, gain, i);
        else if (instrument === 'flute') addFlute(out, pitch, seconds, held * beat * 0.96, gain * 0.5, i);
        else if (instrument === 'bell')
          addLayer(out, { wave: 'bell', from: pitch, time: 2.4, at: seconds, gain: gain * 0.4 });
        else addLayer(out, { wave: 'sine', from: pitch / 2, to: pitch / 5, time: 0.5, at: seconds, gain }, i);
      }
      at += held;
    }
  }
  for (let i = length; i < out.length; i++) out[i - length]! += out[i]!;
  return out.subarray(0, length);
}
