import { Graphics } from 'pixi.js';
import type { Group } from '#platform/ui/Group';
import type { Picture } from '#platform/ui/Picture';

/** Cuts the corners off a square picture that stands in a ring. */
export function roundOff(host: Group, picture: Picture): void {
  const { x, y, width } = picture;
  const radius = width / 2;
  picture.mask = host.addChild(new Graphics().circle(x + radius, y + radius, radius).fill());
}
