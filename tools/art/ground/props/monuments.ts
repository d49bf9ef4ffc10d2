/** Statues and altars. */
import { gearPieces } from '../../figures/gear';
import { dressed } from '../../figures/outfits';
import { BONE_NAMES, BONE_REST, poseOf, STAND } from '../../figures/people';
import { look, LOOK, type Mesh, type Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { place } from '../../solid/place';
import { sculpt } from '../../solid/sculpt';
import { box, surface } from '../../solid/surface';
import { still } from '../../solid/vec';
import type { LookName } from '../textures';
import { stone, rocks, rounded } from './build';
import { terrace } from './walls';

/** A warrior of stone on a base. */
export function statue(name: LookName): Mesh[] {
  // The figure is made like a living one, and its greys matter just for their brightness: the
  // casting below turns them into light and dark of one stone.
  const figure = dressed({
    sex: 1,
    cut: 'plate',
    shoulders: 'horned',
    cape: '#888888',
    colors: { main: '#888888', under: '#888888', trim: '#aaaaaa' },
  });
  const gear = ['saber', 'helmet'] as const;
  const pieces = gear.map((kind) => gearPieces({ kind, colors: { main: '#999999', trim: '#aaaaaa' } }));
  // These meshes need the full list of bones, since the pose is applied to them afterwards. A
  // piece of gear may lack parts or lofts; the empty lists cover that.
  const meshes = [
    ...[...figure, ...pieces.flatMap((p) => p.parts ?? [])].map((part) => sculpt(part, BONE_NAMES)),
    ...pieces.flatMap((p) => p.lofts ?? []).map((l) => loft(l, BONE_NAMES)),
  ];
  // `STAND` is spread first so that the values after it win.
  const pose = poseOf({
    ...STAND,
    handR: [-8, -24, 24],
    handL: [-8, -26, 26],
    itemR: [0.1, -1, 0.1],
    edgeR: [0, 0, 1],
    elbowR: [1, -0.2, 0],
    elbowL: [1, -0.2, 0],
  });
  const grey = look(rocks[name]);
  // Posing happens here once and the result is stored as plain positions, so the statue no longer
  // depends on the figure's skeleton.
  const cast = meshes.map((mesh): Mesh => {
    const { places, normals } = place({ mesh }, { drawn: [], rest: BONE_REST, pose }, still);
    const looks = new Float32Array(mesh.look.length);
    // Steps through `look` one vertex at a time. A mean brightness of 0.2 gives a shade of 0.91;
    // the cap at 0.6 holds the shade to 1.23. The slots after the colour are overwritten, so the
    // armour's own values there are lost.
    for (let i = 0; i < looks.length; i += LOOK) {
      const shade = 0.75 + 0.8 * Math.min(0.6, (mesh.look[i]! + mesh.look[i + 1]! + mesh.look[i + 2]!) / 3);
      for (let c = 0; c < LOOK; c++) looks[i + c] = c < 3 ? grey[c]! * shade : c === 3 ? 0.15 : 0;
    }
    const count = places.length / 3;
    // The plinth's top is at 33 + 17 = 50, hence the lift: a point at height 100 lands at 162.
    // Even scaling does not turn normals, so they are used as they come. Zeroed bones with weights
    // 1, 0, 0, 0 tie each vertex wholly to the first bone.
    return {
      ...mesh,
      place: places.map((v, i) => v * 1.12 + (i % 3 === 1 ? 50 : 0)),
      normal: normals,
      look: looks,
      bones: new Uint8Array(count * 4),
      weights: new Float32Array(count * 4).map((_, i) => (i % 4 ? 0 : 1)),
    };
  });
  return [...terrace(132, 126, 16), ...box([0, 33, 0], [42, 17, 38], stone), ...cast];
}

export function altar(name: LookName): Mesh[] {
  const s = rocks[name];
  const glow: Stuff = name === 'scorched' ? { color: '#ff5a1e', glow: 1.4 } : { color: '#4ac8e8', glow: 1.3 };
  const trim: Stuff = { color: '#8a6c30', metal: 0.5, gloss: 0.5 };
  return [
    ...box([0, 8, 0], [140, 8, 70], s, 5),
    ...box([0, 22, -2], [112, 7, 54], s, 5),
    surface({
      counts: [90, 26],
      // The disc floats 0.4 above the slab's top at 29, so the two faces don't coincide. `v` runs
      // from centre to rim: rings glow around 0.62 and 0.9, and 16 spokes join them, each filling
      // 22 hundredths of its sector.
      at: (u, v) => [Math.sin(u * 6.283) * v * 44, 29.4, Math.cos(u * 6.283) * v * 40 - 2],
      stuff: (u, v) =>
        Math.abs(v - 0.9) < 0.05 || Math.abs(v - 0.62) < 0.04 || (v > 0.62 && v < 0.9 && (u * 16) % 1 < 0.22)
          ? glow
          : s,
    }),
    rounded(
      [0, 29, -2],
      [
        [0, 9, trim],
        [10, 6, trim],
        [22, 20, trim],
        [36, 24, trim],
        [40, 26, trim],
        [41, 22, glow],
      ],
      14,
    ),
    ...[-118, 118].map((x) =>
      rounded(
        [x, 16, 40],
        [
          [0, 9, s],
          [40, 7, s],
          [42, 10, trim],
          [48, 8, glow],
          [64, 0.5, glow],
        ],
        8,
      ),
    ),
  ];
}
