/** Houses, halls, towers and gates with curved tiled roofs. */
import { ALL } from './build';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { box } from '../../solid/surface';
import type { Vec } from '../../solid/vec';
import { plainHouse, richHouse, palace, post, roof } from './roofs';
import { storey, terrace, PAVE, steps, lampion } from './walls';

/**
 * The floor at 12 and a wall of 122 reach 134, while the eaves' plane lies at 128, so wall and
 * roof overlap by 6. Change these numbers together or a gap opens.
 */
export function house(): Mesh[] {
  const c = plainHouse;
  return [
    ...terrace(420, 206, 12),
    ...storey({ at: [0, 12, -4], width: 360, depth: 150, height: 122, colors: c, bays: 5 }),
    ...roof({ at: [0, 128, -2], width: 440, depth: 232, height: 96, ridge: 130, colors: c }),
    ...lampion([-46, 104, 92]),
    ...lampion([46, 104, 92]),
  ];
}

/**
 * The lower roof rises from 126 to 176 and the upper storey starts at 160, so its foot is sunk in
 * the slopes. The same overlap joins the upper wall, ending at 244, to its eaves at 240.
 */
export function inn(): Mesh[] {
  const c = richHouse;
  // Fills the middle of the board. The painter gets offsets from the board's centre, so the outer
  // 4 of 44 sideways and 3 of 14 up and down take the trim colour.
  const sign: Stuff = { color: '#2a1410' };
  return [
    ...terrace(566, 272, 14),
    ...storey({ at: [0, 14, -6], width: 490, depth: 208, height: 118, colors: c, bays: 7 }),
    ...roof({ at: [0, 126, -6], width: 570, depth: 296, height: 50, ridge: 200, colors: c, lift: 14 }),
    ...storey({ at: [0, 160, -16], width: 370, depth: 130, height: 84, colors: c, bays: 5, door: false }),
    ...roof({ at: [0, 240, -16], width: 460, depth: 216, height: 92, ridge: 130, colors: c }),
    ...box([0, 138, 142], [44, 14, 3], (x, y) =>
      Math.abs(x) > 40 || Math.abs(y) > 11 ? { color: c.trim, metal: 0.4 } : sign,
    ),
    ...[-150, -75, 75, 150].flatMap((x) => lampion([x, 100, 118], 9)),
  ];
}

/**
 * The 26 of the terrace returns in the steps and in the lower floor, so change all three together.
 * The upper storey starts at 194, under the lower roof's top at 210.
 */
export function hall(): Mesh[] {
  const c = palace;
  return [
    ...terrace(856, 280, 26),
    ...steps(190, 140, 26),
    ...storey({ at: [0, 26, -14], width: 700, depth: 180, height: 136, colors: c, bays: 9 }),
    ...roof({ at: [0, 156, -14], width: 830, depth: 290, height: 54, ridge: 310, colors: c, lift: 20 }),
    ...storey({ at: [0, 194, -24], width: 560, depth: 110, height: 58, colors: c, bays: 9, door: false }),
    ...roof({ at: [0, 250, -24], width: 690, depth: 224, height: 116, ridge: 230, colors: c, lift: 24 }),
    ...[-230, -77, 77, 230].flatMap((x) => lampion([x, 118, 96], 10)),
  ];
}

export function pagoda(): Mesh[] {
  const c = richHouse;
  const meshes = terrace(280, 206, 16);
  // Running height of the next piece. The first storey lifts it from 16 to 90, its roof adds 18,
  // and the second storey starts at 108, which is 16 below that roof's top.
  let y = 16;
  // Storeys shrink from 190 wide and 74 high to 86 wide and 54 high.
  for (let i = 0; i < 5; i++) {
    const w = 190 - i * 26;
    const tall = 74 - i * 5;
    meshes.push(
      ...storey({
        at: [0, y, 0],
        width: w,
        depth: w * 0.72,
        height: tall,
        colors: c,
        bays: 3,
        door: i === 0,
      }),
    );
    y += tall;
    // The last roof gets a ridge of 2, which `roof` treats as too short for a ridge bar, so the
    // slopes close almost to a point under the spire.
    const last = i === 4;
    meshes.push(
      ...roof({
        at: [0, y, 0],
        width: w + 74,
        depth: w * 0.72 + 70,
        height: last ? 74 : 34,
        ridge: last ? 2 : w * 0.36,
        colors: c,
        lift: 16,
      }),
    );
    // After the last roof the full 74 is added, so `y` ends at its peak, 482.
    y += last ? 74 : 18;
  }
  const gold: Stuff = { color: '#c9a04a', metal: 0.7, gloss: 0.6 };
  // Reads `y` when called, so it must be used after the loop. The lowest rib sits 6 below the peak
  // to hide the joint.
  const rib = (dy: number, r: number) => ({ at: [0, y + dy, 0] as Vec, width: r, depth: r, stuff: gold });
  meshes.push(
    loft(
      {
        bone: 'all',
        sides: 8,
        ribs: [
          rib(-6, 7),
          rib(4, 7),
          rib(10, 3),
          rib(18, 9),
          rib(26, 3),
          rib(34, 6),
          rib(40, 2),
          rib(62, 0.5),
        ],
      },
      ALL,
    ),
  );
  return meshes;
}

/** A gate of posts and roofs over a road. */
export function arch(): Mesh[] {
  const c = palace;
  const beam: Stuff = { color: c.beam, gloss: 0.3 };
  const green: Stuff = { color: '#2f5a50' };
  const gold: Stuff = { color: c.trim, metal: 0.4, gloss: 0.4 };
  // Rims beyond 8 of the beam's 12 are gold. Between them the bands are 22 wide: x of -186 gives
  // 714 / 22, whole part 32, even, so `beam`; x of -170 gives 33, so `green`.
  const painted = (x: number, y: number): Stuff =>
    Math.abs(y) > 8 ? gold : Math.floor((x + 900) / 22) % 2 ? green : beam;
  // The foot blocks end at 24 and the posts start at 20, inside them. The long beams reach 186 to
  // each side, just past the posts at 180.
  return [
    ...[-180, 180].flatMap((x) => [
      ...box([x, 12, 0], [20, 12, 24], PAVE[2]!),
      post(x, 20, 0, 250, 10, beam),
    ]),
    ...box([0, 196, 0], [186, 12, 7], painted),
    ...box([0, 236, 0], [186, 12, 7], painted),
    ...box([0, 216, 4], [56, 16, 6], (x, y) =>
      Math.abs(x) > 51 || Math.abs(y) > 12 ? gold : { color: '#1d2b3a' },
    ),
    ...roof({ at: [0, 256, 0], width: 290, depth: 96, height: 54, ridge: 108, colors: c, lift: 18 }),
    ...roof({ at: [-186, 224, 0], width: 110, depth: 84, height: 36, ridge: 30, colors: c, lift: 12 }),
    ...roof({ at: [186, 224, 0], width: 110, depth: 84, height: 36, ridge: 30, colors: c, lift: 12 }),
  ];
}
