/** Colours as numbers. */
import type { Rgb } from '../ground/carving';

/**
 * Needs six digits: "#f0c25a" gives [240, 194, 90].
 */
export const rgb = (hex: string): Rgb => {
  const n = Number.parseInt(hex.slice(1), 16);
  return [n >> 16, (n >> 8) & 255, n & 255];
};
