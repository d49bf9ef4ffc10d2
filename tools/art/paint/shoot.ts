/** Takes the pictures of a model's animations, from all sides, onto one sheet. */
import type { Drawing } from '../jobs';
import { type Drawn, type Picture, type Pose } from '../solid/scene';
import { render } from '../solid/render';
import type { Vec } from '../solid/vec';
import { drawSheet, modelPath, type Played } from './sheet';

export interface Clip {
  poses: Pose[];
  /** Frames a second. */
  rate: number;
  /** The order of play, where poses repeat. */
  order?: number[];
  /** The frame at which a blow lands. */
  hit?: number;
  /** Only these directions. */
  directions?: number[];
  /** Hides what lies behind it, in this clip only. */
  behind?: Drawn[];
}

export interface Model {
  id: number;
  drawn: Drawn[];
  rest: Vec[];
  /** By action; actions that share a clip share its frames. */
  clips: Record<number, Clip>;
  scale?: number;
  /** Pixels from the feet to the picture's upper edge. */
  room?: number;
}

/** The viewer looks less steeply at figures than at the ground, so that faces show. */
const PITCH = 33;
const SCALE = 0.67;
/** Up, up-right, right, down-right, down: the left ones are their mirrors. */
const DIRECTIONS = [0, 1, 2, 3, 4];

export async function shoot({ id, drawn, rest, clips, scale = 1, room = 180 }: Model): Promise<Drawing> {
  const view = {
    pitch: PITCH,
    scale: SCALE * scale,
    width: room * 2,
    height: Math.round(room * 1.6),
    originX: room,
    originY: room,
    fine: 2,
  };
  const shot = new Map<Clip, Record<number, Picture[]>>();
  const actions: Record<number, Played> = {};
  for (const [action, clip] of Object.entries(clips)) {
    let directions = shot.get(clip);
    if (!directions) {
      directions = {};
      for (const direction of clip.directions ?? DIRECTIONS) {
        const pictures = clip.poses.map((pose) =>
          render(
            { drawn: clip.behind ? [...clip.behind, ...drawn] : drawn, rest, pose },
            { ...view, yaw: (4 - direction) * 45 },
          ),
        );
        directions[direction] = (clip.order ?? pictures.map((_, i) => i)).map((i) => pictures[i]!);
      }
      shot.set(clip, directions);
    }
    actions[Number(action)] = {
      rate: clip.rate,
      ...(clip.hit !== undefined && { hit: clip.hit }),
      directions,
    };
  }
  // Large figures hide what a stronger packing takes away.
  const quality = scale > 1.3 ? 56 : 72;
  return drawSheet({ path: modelPath(id), rate: 10, actions, originX: room, originY: room, quality });
}
