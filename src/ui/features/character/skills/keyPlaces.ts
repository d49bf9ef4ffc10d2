import type { PointData } from 'pixi.js';

/** The keys in their picture: the fan of two arcs as it lies under the thumb, or all around the main one. */
const FAN: readonly (readonly [number, number])[] = [
  [236, 214],
  [92, 240],
  [112, 162],
  [166, 98],
  [242, 76],
  [6, 232],
  [26, 140],
  [76, 62],
  [146, 8],
  [228, -10],
];
const MIDDLE = { x: 140, y: 140 };
const RADIUS = 138;

const around = (place: number, count: number): PointData => {
  const angle = Math.PI + (2 * Math.PI * place) / count;
  return { x: MIDDLE.x + RADIUS * Math.cos(angle), y: MIDDLE.y + RADIUS * Math.sin(angle) };
};

export function keyPlaces(turning: boolean): readonly PointData[] {
  if (!turning) return FAN.map(([x, y]) => ({ x, y }));
  const others = FAN.length - 1;
  return [MIDDLE, ...Array.from({ length: others }, (_, i) => around(i, others))];
}
