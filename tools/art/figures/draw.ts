/** Draws the animation sheet of a dressed person, or of one thing that people wear or carry. */
import type { Drawing } from '../jobs';
import { type Clip, shoot } from '../paint/shoot';
import { loft } from '../solid/loft';
import type { Drawn } from '../solid/scene';
import { type Part, sculpt } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import { type Gear, gearPieces } from './gear';
import { Action, PEOPLE_MOTIONS } from './motions';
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
}

const wearer: Dress = {
  sex: 1,
  cut: 'plain',
  colors: { main: '#000000', under: '#000000', trim: '#000000' },
};

/** The back that a rider straddles: it hides his far leg. */
const mount: Part = {
  cell: 2.4,
  blend: 6,
  bits: [
    { bone: 'hip', shape: ball([0, 66, 0], [17, 20, 40]), stuff: { color: '#000000' } },
    { bone: 'hip', shape: limb([0, 70, 34], [0, 100, 60], 13, 9), stuff: { color: '#000000' } },
  ],
};

const solid = (parts: Part[]): Drawn[] => parts.map((part) => ({ mesh: sculpt(part, BONE_NAMES) }));

function gearMeshes(gear: Gear): Drawn[] {
  const { parts = [], lofts = [] } = gearPieces(gear);
  return [...solid(parts), ...lofts.map((l) => ({ mesh: loft(l, BONE_NAMES) }))];
}

export function drawFigure({ id, dress, layer, gear = [], actions }: FigureInput): Promise<Drawing> {
  const drawn = layer
    ? [...solid(dressed(wearer)).map((d) => ({ ...d, hidden: true })), ...gearMeshes(layer)]
    : [...solid(dressed(dress ?? wearer)), ...gear.flatMap(gearMeshes)];
  const clips: Record<number, Clip> = {};
  for (const [action, { stances, ...clip }] of Object.entries(PEOPLE_MOTIONS))
    if (!actions || actions.includes(Number(action)))
      clips[Number(action)] = { ...clip, poses: stances.map(poseOf) };
  const ride = clips[Action.ride];
  if (ride) ride.behind = solid([mount]).map((d) => ({ ...d, hidden: true }));
  return shoot({ id, drawn, rest: BONE_REST, clips });
}
