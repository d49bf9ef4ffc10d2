/** A market street at night, under rows of red lanterns. */
import { arch, house, inn } from '../../ground/props/houses';
import { stall } from '../../ground/props/village';
import { lampion } from '../../ground/props/walls';
import type { Mesh } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { ALL } from '../../ground/props/build';
import type { Vec } from '../../solid/vec';
import { paintAir, WIDTH, HEIGHT } from '../../scenes/air';
import { createCanvas } from '@napi-rs/canvas';
import type { Vista } from '../draw';
import { ground, jar, slabs } from '../parts';
import { STONE } from '../world';

/**
 * Shared between rope, which adds to it while the scene is built, and air, which reads it. The
 * glows therefore depend on things having run first; before that the list is empty.
 */
const lanterns: Vec[] = [];
/** A rope across the street with its lanterns. */
function rope(z: number, y: number): Mesh[] {
  // A point on the rope for t from 0 to 1. It spans x -310 to 310 and sags by 46 in the middle,
  // while the ends stay at the given height.
  const at = (t: number): Vec => [(t - 0.5) * 620, y - Math.sin(t * Math.PI) * 46, z];
  const line = loft(
    {
      bone: 'all',
      sides: 6,
      ribs: Array.from({ length: 17 }, (_, i) => ({
        at: at(i / 16),
        width: 1,
        depth: 1,
        stuff: { color: '#2a1a10' },
      })),
    },
    ALL,
  );
  // The lanterns use the same curve as the rope, so they follow its sag. For a rope at 300 the
  // middle one meets it at 254 and hangs at 230.
  const hung = [0.14, 0.26, 0.38, 0.5, 0.62, 0.74, 0.86].map(at);
  // The 24 taken off here must match the one in the next line, or the glow leaves its lantern.
  lanterns.push(...hung.map(([x, h]): Vec => [x, h - 24, z]));
  return [line, ...hung.flatMap(([x, h]) => lampion([x, h - 24, z], 14))];
}

/**
 * Four wide lamps along the street light it in place of one lamp for each of the 35 lanterns. They
 * gain power with distance, from 2.6 to 6.
 */
export const scene: Vista = {
  camera: { from: [0, 150, 560], to: [0, 168, 0], angle: 42 },
  light: {
    above: '#2a3460',
    below: '#2a1610',
    mirrored: '#a05a34',
    fog: { color: '#2a1820', from: 640, to: 2300, most: 0.85 },
    lamps: [
      { at: [0, 240, 240], color: '#ff7a3a', power: 2.6, size: 160, haze: 0.03 },
      { at: [0, 240, -80], color: '#ff6a2e', power: 3, size: 160, haze: 0.06 },
      { at: [0, 240, -480], color: '#ff7a3a', power: 4, size: 160, haze: 0.1 },
      { at: [0, 200, -980], color: '#ffa04a', power: 6, size: 160, haze: 0.12 },
    ],
  },
  exposure: 0.8,
  backdrop({ g, width, height }) {
    const far = createCanvas(WIDTH, HEIGHT);
    paintAir(far.getContext('2d'), {
      sky: ['#070b1e', '#1a2448', '#6a3a40'],
      cloud: '#2a2844',
      moon: { x: 1270, y: 130, radius: 34, color: '#ffe6b4' },
      near: '#0d1018',
      far: '#3a2c40',
      horizon: 560,
      seed: 5,
    });
    g.drawImage(far, 0, 0, width, height);
  },
  things() {
    // Without this, a second call would add the lanterns again, and air would paint their glows
    // twice and too bright. The array is emptied in place because it is a const that the other
    // functions share.
    lanterns.length = 0;
    // A yaw of 90 on the left and -90 on the right turns the houses towards the street. The ropes
    // further back hang slightly higher, from 300 up to 314.
    return [
      {
        meshes: [
          ground({
            width: 1500,
            depth: 2600,
            at: [0, 0, -600],
            stuff: slabs(['#5a5450', '#665f58', '#4c4744'], 72, 52),
            step: 6,
          }),
        ],
        grain: STONE,
      },
      { meshes: inn(), at: [-455, 0, 80], yaw: 90, scale: 1.05 },
      { meshes: house(), at: [-440, 0, -420], yaw: 90, scale: 1.1 },
      { meshes: inn(), at: [-460, 0, -900], yaw: 90 },
      { meshes: house(), at: [440, 0, 110], yaw: -90, scale: 1.1 },
      { meshes: inn(), at: [455, 0, -380], yaw: -90, scale: 1.05 },
      { meshes: house(), at: [440, 0, -880], yaw: -90, scale: 1.1 },
      { meshes: arch(), at: [0, 0, -1080], scale: 1.15 },
      { meshes: stall(1), at: [-222, 0, 150], yaw: 78, scale: 0.95 },
      { meshes: stall(2), at: [226, 0, 60], yaw: -78, scale: 0.95 },
      { meshes: stall(3), at: [-226, 0, -170], yaw: 84, scale: 0.95 },
      { meshes: stall(1), at: [228, 0, -260], yaw: -84, scale: 0.95 },
      {
        meshes: [
          jar([178, 0, 214], 22, '#5a3a28'),
          jar([214, 0, 240], 28, '#3a4a5a'),
          jar([-176, 0, 270], 24, '#6a5a3a'),
        ],
      },
      {
        meshes: [
          ...rope(190, 300),
          ...rope(-60, 306),
          ...rope(-310, 310),
          ...rope(-560, 312),
          ...rope(-820, 314),
        ],
      },
    ];
  },
  air(easel) {
    // Glows take points in the scene, so the places can be passed on just as rope stored them.
    for (const place of lanterns) easel.glow(place, 46, '#ff5a2a', 0.34);
    easel.dust([-260, 60, -100], [260, 330, 330], 60, '#ffb070', 0.9, 7);
  },
};
