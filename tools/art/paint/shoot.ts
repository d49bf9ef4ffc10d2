/** Takes the pictures of a model's animations, from all sides, onto sheets. */
import type { Drawing } from '../jobs';
import { type Drawn, type Picture, type Pose } from '../solid/scene';
import { render } from '../solid/render';
import type { Vec } from '../solid/vec';
import { drawSheet, largePath, modelPath, type Played } from './sheet';

export interface Clip {
  poses: Pose[];
  /** Frames a second. */
  rate: number;
  /** The order of play, where poses repeat. */
  order?: number[];
  /** The frame at which a blow lands. */
  hit?: number;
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

/** Windows show figures standing, turned to the player or half aside, and up to three times as large as the world. */
const IN_WINDOWS = { directions: [3, 4], fine: 3 };
const STAND = 1;

/** Two sheets: a small one for the world, and a large one for windows. */
export async function shoot(model: Model): Promise<Drawing> {
  const { id, clips, scale = 1 } = model;
  // Large figures hide what a stronger packing takes away.
  const quality = scale > 1.3 ? 56 : 72;
  const world = await shootSheet(model, { path: modelPath(id), quality, directions: DIRECTIONS });
  const stand = clips[STAND];
  if (!stand) return world;
  const standing = { ...model, clips: { [STAND]: stand } };
  return [...world, ...(await shootSheet(standing, { path: largePath(id), quality: 56, ...IN_WINDOWS }))];
}

interface Sheet {
  path: string;
  quality: number;
  directions: number[];
  fine?: number;
}

function shootSheet({ drawn, rest, clips, scale = 1, room = 180 }: Model, sheet: Sheet): Promise<Drawing> {
  const { fine = 1 } = sheet;
  const view = {
    pitch: PITCH,
    scale: SCALE * scale * fine,
    width: room * 2 * fine,
    height: Math.round(room * 1.6 * fine),
    originX: room * fine,
    originY: room * fine,
    fine: 2,
  };
  const shot = new Map<Clip, Record<number, Picture[]>>();
  const actions: Record<number, Played> = {};
  for (const [action, clip] of Object.entries(clips)) {
    let directions = shot.get(clip);
    if (!directions) {
      directions = {};
      for (const direction of sheet.directions) {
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
  const { originX, originY } = view;
  return drawSheet({ ...sheet, rate: 10, actions, originX, originY });
}
