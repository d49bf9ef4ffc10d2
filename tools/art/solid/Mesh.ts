/** A surface of triangles that follows up to four bones a corner. */
export interface Mesh {
  place: Float32Array;
  normal: Float32Array;
  /** Linear red, green, blue, then gloss (0 to 1), metal (0 to 1) and glow (0 and up). */
  look: Float32Array;
  bones: Uint8Array;
  weights: Float32Array;
  corners: Uint32Array;
}

/** What a surface is made of. */
export interface Stuff {
  /** "#rrggbb" */
  color: string;
  gloss?: number;
  metal?: number;
  glow?: number;
}

export const LOOK = 6;

export type Look = [number, number, number, number, number, number];

const linear = (byte: number): number => (byte / 255) ** 2.2;

export function look(stuff: Stuff): Look {
  const n = Number.parseInt(stuff.color.slice(1), 16);
  return [
    linear(n >> 16),
    linear((n >> 8) & 255),
    linear(n & 255),
    stuff.gloss ?? 0.15,
    stuff.metal ?? 0,
    stuff.glow ?? 0,
  ];
}
