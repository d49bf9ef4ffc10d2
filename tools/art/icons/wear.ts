/** Pictures of what can be worn or carried, taken from the models that show on the figure. */
import { type Gear, gearPieces } from '../figures/gear';
import { dressed, type Dress } from '../figures/outfits';
import { BONE_NAMES, BONE_REST, PEOPLE_BONES, poseOf, STAND } from '../figures/people';
import { loft } from '../solid/loft';
import { type Drawn, type Picture, type Pose } from '../solid/scene';
import { render } from '../solid/render';
import { type Part, sculpt } from '../solid/sculpt';
import { after, apply, turn, type Turn } from '../solid/vec';

/** A thing of its own, or the garments of a dress without anybody in them. */
export type Worn = Gear | Dress;

/** Weapons lie across the picture; all else is seen a little from the side. */
const across: Turn = after(turn(0, 0, -45), turn(90));
const aslant: Turn = turn(24);
/** Shields hang at the left arm and look to that side. */
const facing: Turn = turn(-58);
const held = new Set(['saber', 'sword', 'staff']);
/** On an icon, blades and shafts are thicker than in the hand. */
const THICK = 1.75;

function thickened({ mesh }: Drawn): Drawn {
  const [x, , z] = PEOPLE_BONES.itemR;
  const middle = [x, 0, z];
  return {
    mesh: {
      ...mesh,
      place: mesh.place.map((v, i) => (i % 3 === 1 ? v : middle[i % 3]! + (v - middle[i % 3]!) * THICK)),
    },
  };
}

function meshes(worn: Worn): Drawn[] {
  const { parts = [], lofts = [] } = 'kind' in worn ? gearPieces(worn) : { parts: dressed(worn).slice(2) };
  const finer = (part: Part): Part => ({ ...part, cell: (part.cell ?? 1.5) * 0.6 });
  return [
    ...parts.map((part) => ({ mesh: sculpt(finer(part), BONE_NAMES) })),
    ...lofts.map((l) => ({ mesh: loft(l, BONE_NAMES) })),
  ];
}

export function wornPicture(worn: Worn, side: number): Picture {
  const isHeld = 'kind' in worn && held.has(worn.kind);
  const way = isHeld ? across : 'kind' in worn && worn.kind === 'shield' ? facing : aslant;
  const rest: Pose =
    'kind' in worn
      ? { turns: BONE_NAMES.map(() => turn(0)), places: BONE_REST }
      : poseOf({ ...STAND, hipTurn: [0, 0, 0], handR: [15, -38, 4], handL: [15, -38, 4] });
  const pose: Pose = {
    turns: rest.turns.map((t) => after(way, t)),
    places: rest.places.map((p) => apply(way, p)),
  };
  const drawn = isHeld ? meshes(worn).map(thickened) : meshes(worn);
  const shot = { drawn, rest: BONE_REST, pose };
  const look = { yaw: 0, pitch: 12 };
  const all = render(shot, {
    ...look,
    scale: 1,
    width: 800,
    height: 800,
    originX: 400,
    originY: 500,
    fine: 1,
  });
  const [wide, tall] = [all.width - 8, all.height - 8];
  const scale = (side * 0.9) / Math.max(wide, tall);
  const [x, y] = [all.left! + 4 + wide / 2 - 400, all.top! + 4 + tall / 2 - 500];
  return render(shot, {
    ...look,
    scale,
    width: side,
    height: side,
    originX: side / 2 - x * scale,
    originY: side / 2 - y * scale,
  });
}
