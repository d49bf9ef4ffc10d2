/** A horse with a loaded wagon. */
import { bit, melt, wood, woodDark, iron } from '../ground/props/build';
import type { Mesh, Stuff } from '../solid/Mesh';
import type { Pose } from '../solid/scene';
import { ball, limb, ring } from '../solid/shapes';
import { box } from '../solid/surface';
import { still, turn, type Turn, type Vec } from '../solid/vec';
import { beast } from './beasts/beast';
import { horse } from './beasts/shapes';
import type { Creature, Look } from './Creature';

/** The wagon's axle, behind the horse. */
const AXLE: Vec = [0, 32, -150];
/**
 * Keep this even: each bar of a wheel runs through the hub and makes two spokes, so 8 spokes are 4
 * bars.
 */
const SPOKES = 8;

/**
 * Built round the height and depth of AXLE, which is also the rest place of the wheels' bone, so
 * that a turn of the bone spins the wheel on its hub.
 */
function wheel(x: number): Mesh[] {
  const [, y, z] = AXLE;
  const round = turn(90, 90);
  // The bars stand at 0, 45, 90 and 135 degrees; their far halves fill the other four directions.
  const spokes = Array.from({ length: SPOKES / 2 }, (_, i) => {
    const a = (i * 2 * Math.PI) / SPOKES;
    const [dy, dz] = [Math.sin(a) * 28, Math.cos(a) * 28];
    return bit(limb([x, y - dy, z - dz], [x, y + dy, z + dz], 2.1), wood);
  });
  return melt(
    [bit(ring([x, y, z], 28, 4, round), woodDark), bit(ball([x, y, z], 6), iron), ...spokes],
    0.6,
    1.9,
  );
}

function load({ colors }: Look): Mesh[] {
  const cover: Stuff = { color: colors.cover! };
  const trim: Stuff = { color: colors.trim! };
  const [, , z] = AXLE;
  // Of each 9 units 1.7 are a dark seam. The 200 keeps the sum positive, since % keeps the sign in
  // JavaScript and a negative rest would always come out dark.
  const boards = (x: number, y: number): Stuff => ((x + y + 200) % 9 < 1.7 ? woodDark : wood);
  return [
    ...box([0, 56, z], [32, 12, 62], boards, 2.8),
    ...[-1, 1].flatMap((x) => [
      ...box([x * 22, 58, z + 112], [2.6, 2.6, 52], woodDark),
      ...box([x * 33, 70, z], [2, 3, 64], trim),
    ]),
    ...melt(
      [-42, -14, 14, 42].map((at, i) =>
        bit(ball([(i % 2) * 8 - 4, 74 + (i % 3) * 3, z + at], [27, 19 + (i % 2) * 4, 22]), cover, (x, y) =>
          Math.abs(Math.abs(x) - 14) < 2.2 && y > 70 ? trim : undefined,
        ),
      ),
      5,
    ),
    // A banner tells whose it is.
    ...melt([bit(limb([24, 60, z - 52], [24, 176, z - 52], 1.8), woodDark)]),
    ...box([24, 152, z - 70], [0.8, 20, 17], trim),
  ];
}

/** Lets a mesh follow one bone only. */
const on = (bone: number, meshes: Mesh[]): Mesh[] =>
  meshes.map((mesh) => ({ ...mesh, bones: mesh.bones.map((_, i) => (i % 4 ? 0 : bone)) }));

/**
 * Adds two bones behind those of the horse, first the load and then both wheels. The meshes, the
 * rest places and each pose must keep this order.
 */
export function wagon(look: Look): Creature {
  const animal = beast({ ...horse, saddle: false }, look);
  const body = animal.rest.length;
  // With rolls at 1 / n, frame i turns the wheels by i * 45 / n degrees. The last frame stops one
  // step short of 45, where the spokes look as they do in the first. The lean goes to the load's
  // bone.
  const hitched =
    (rolls: number, lean: Turn = still) =>
    (pose: Pose, i: number): Pose => ({
      turns: [...pose.turns, lean, turn(0, (i * rolls * 360) / SPOKES)],
      places: [...pose.places, [0, 0, 0], AXLE],
    });
  return {
    ...animal,
    meshes: [...animal.meshes, ...on(body, load(look)), ...on(body + 1, [...wheel(-38), ...wheel(38)])],
    rest: [...animal.rest, [0, 0, 0], AXLE],
    stand: animal.stand.map(hitched(0)),
    // The wheels go on by a spoke a round, so that no jump shows.
    walk: animal.walk.map(hitched(1 / animal.walk.length)),
    attack: animal.attack.map(hitched(0)),
    hurt: animal.hurt.map(hitched(0, turn(0, 0, 3))),
    die: animal.die.map(hitched(0, turn(0, 0, 9))),
  };
}
