/** Draws the animation sheet of a dressed person, or of one thing that people wear or carry. */
import type { Drawing } from '../jobs';
import { drawSheet, type Played } from '../paint/sheet';
import { loft } from '../solid/loft';
import { type Drawn, type Picture, render } from '../solid/render';
import { type Part, sculpt } from '../solid/sculpt';
import { type Gear, gearPieces } from './gear';
import { PEOPLE_MOTIONS } from './motions';
import { dressed, type Dress } from './outfits';
import { BONE_NAMES, BONE_REST, poseOf } from './people';

export interface FigureInput {
  id: number;
  dress?: Dress;
  /** Drawn alone, where the body doesn't hide it: a layer over any body. */
  layer?: Gear;
  /** Carried by a dressed person and drawn with him. */
  gear?: Gear[];
  actions?: number[];
  scale?: number;
}

/** The viewer looks less steeply at figures than at the ground, so that faces show. */
const PITCH = 33;
const SCALE = 0.67;
/** Up, up-right, right, down-right, down: the left ones are their mirrors. */
const DIRECTIONS = [0, 1, 2, 3, 4];
const SIDE = 270;
const ORIGIN_Y = 180;

const wearer: Dress = {
  sex: 1,
  cut: 'plain',
  colors: { main: '#000000', under: '#000000', trim: '#000000' },
};

const solid = (parts: Part[]): Drawn[] => parts.map((part) => ({ mesh: sculpt(part, BONE_NAMES) }));

function gearMeshes(gear: Gear): Drawn[] {
  const { parts = [], lofts = [] } = gearPieces(gear);
  return [...solid(parts), ...lofts.map((l) => ({ mesh: loft(l, BONE_NAMES) }))];
}

export async function drawFigure({
  id,
  dress,
  layer,
  gear = [],
  actions,
  scale = 1,
}: FigureInput): Promise<Drawing> {
  const drawn = layer
    ? [...solid(dressed(wearer)).map((d) => ({ ...d, hidden: true })), ...gearMeshes(layer)]
    : [...solid(dressed(dress ?? wearer)), ...gear.flatMap(gearMeshes)];
  const played: Record<number, Played> = {};
  for (const [action, motion] of Object.entries(PEOPLE_MOTIONS)) {
    if (actions && !actions.includes(Number(action))) continue;
    const directions: Record<number, Picture[]> = {};
    for (const direction of motion.directions ?? DIRECTIONS) {
      const pictures = motion.stances.map((stance) =>
        render(
          { drawn, rest: BONE_REST, pose: poseOf(stance) },
          {
            yaw: (4 - direction) * 45,
            pitch: PITCH,
            scale: SCALE * scale,
            width: SIDE,
            height: SIDE,
            originX: SIDE / 2,
            originY: ORIGIN_Y,
          },
        ),
      );
      directions[direction] = (motion.order ?? pictures.map((_, i) => i)).map((i) => pictures[i]!);
    }
    played[Number(action)] = {
      rate: motion.rate,
      ...(motion.hit !== undefined && { hit: motion.hit }),
      directions,
    };
  }
  return drawSheet({ id, rate: 10, actions: played, originX: SIDE / 2, originY: ORIGIN_Y });
}
