/** Measuring texts is what takes a played game longest: here texts are as wide as their characters, each measured once. */
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';

type Metrics = ReturnType<SKRSContext2D['measureText']>;

const context = createCanvas(1, 1).getContext('2d');
const canvas = Object.getPrototypeOf(context) as SKRSContext2D;
const known = new Map<string, Metrics>();
/** All Chinese characters of a font are equally wide. */
const CHINESE = /[\u4e00-\u9fff]/g;

/** From now on, in this test file. */
export function measureQuickly(): void {
  if (canvas.measureText === measureByCharacter) return;
  measure = canvas.measureText;
  canvas.measureText = measureByCharacter;
}

let measure: SKRSContext2D['measureText'];

function measureByCharacter(this: SKRSContext2D, text: string): Metrics {
  const { font } = this;
  const of = (part: string): Metrics => {
    const key = font + part;
    const metrics = known.get(key) ?? measure.call(this, part);
    known.set(key, metrics);
    return metrics;
  };
  const parts = Array.from(text.replaceAll(CHINESE, '一'));
  if (parts.length < 2) return of(parts[0] ?? '');
  return { ...of(parts[0]!), width: parts.reduce((sum, part) => sum + of(part).width, 0) };
}
