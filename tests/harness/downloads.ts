/** Stands in for all downloads: one small picture, and one plain animation sheet whose blows land after 300 ms. */
import { createCanvas } from '@napi-rs/canvas';
import { vi } from 'vitest';

const picture = new Uint8Array(createCanvas(8, 8).toBuffer('image/png'));
const sheet = JSON.stringify({
  image: 'plain.png',
  rate: 10,
  frames: [[0, 0, 8, 8, -4, -90]],
  actions: {
    1: { directions: { 4: [0] } },
    4: { hit: 3, directions: { 4: [0, 0, 0, 0, 0, 0] } },
  },
});

export function useDownloads(): void {
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) =>
    String(url).endsWith('.json') ? new Response(sheet) : new Response(picture),
  );
}
