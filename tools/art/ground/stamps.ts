/** The things that stand on maps as pictures, each with its shadow, by the middle of its footprint. */
import { type ThingKind } from '../../content/maps';
import { toCanvas } from '../paint/canvas';
import { render } from '../solid/render';
import type { Picture } from '../solid/scene';
import { groundShadow } from '../solid/shadow';
import { still } from '../solid/vec';
import { snowed } from './frost';
import { props } from './props';
import type { LookName } from './textures';
import type { SKRSContext2D } from '@napi-rs/canvas';

/** The ground's cells are half as high again as wide: that is how steeply the viewer looks down. */
const VIEW = { pitch: 41.8, scale: 0.67 };

export interface Stamp {
  picture: Picture;
  shadow: Picture;
}

/** The first growths of a kind, or the frames of its movement. */
export function drawStamps(kind: ThingKind, look: LookName, count: number): Stamp[] {
  return Array.from({ length: count }, (_, i) => {
    const built = props[kind](look, i + 1);
    const meshes = look === 'snow' ? built.map((mesh) => snowed(mesh, i)) : built;
    const side = kind === 'hall' || kind === 'inn' ? 760 : 480;
    const view = { ...VIEW, yaw: 0, width: side, height: side, originX: side / 2, originY: side * 0.76 };
    const drawn = meshes.map((mesh) => ({ mesh }));
    const picture = render({ drawn, rest: [[0, 0, 0]], pose: { turns: [still], places: [[0, 0, 0]] } }, view);
    return {
      picture: {
        ...picture,
        left: picture.left! - view.originX,
        top: picture.top! - Math.round(view.originY),
      },
      shadow: groundShadow(meshes, VIEW),
    };
  });
}

const canvases = new WeakMap<Picture, ReturnType<typeof toCanvas>>();

export function stamp(g: SKRSContext2D, picture: Picture, x: number, y: number): void {
  let canvas = canvases.get(picture);
  if (!canvas) canvases.set(picture, (canvas = toCanvas(picture)));
  g.drawImage(canvas, Math.round(x + picture.left!), Math.round(y + picture.top!));
}
