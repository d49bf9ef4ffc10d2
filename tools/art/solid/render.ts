/** Draws meshes as small painted pictures: light from the upper left, soft shadows, a rim and dark inner edges. */
import { Points } from './Points';
import { Sun } from './Sun';
import { bounds, place } from './place';
import type { View, Picture, Scene } from './scene';
import { shade } from './shade';
import { turn } from './vec';

export function render(scene: Scene, view: View): Picture {
  const facing = turn(view.yaw);
  const placed = scene.drawn.map((d) => place(d, scene, facing));
  const sun = new Sun(view);
  for (const p of placed) sun.cast(p);
  const part = bounds(placed, view);
  const points = new Points(part);
  placed.forEach((p, i) => points.draw(p, i));
  return {
    ...shade(points, placed, sun, part),
    left: Math.round(view.originX - part.originX),
    top: Math.round(view.originY - part.originY),
  };
}
