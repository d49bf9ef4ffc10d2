/** The pictures behind the start page, the choice of a role and the loading bar. */
import { creatureOf } from '../creatures/draw';
import type { Stance } from '../figures/people';
import { hall, pagoda } from '../ground/props/houses';
import { pine } from '../ground/props/plants';
import { boulder } from '../ground/props/stones';
import { clouds, smooth } from '../paint/noise';
import { render } from '../solid/render';
import { type Air, embers, HEIGHT, hill, mist, paintAir, skyLantern, skyLanterns, WIDTH } from './air';
import { warrior, mage, monk, hair, saber, staff, jade } from './heroes';
import { type Grade, graded, place, model, person, cliff, vignette } from './stage';
import type { SKRSContext2D } from '@napi-rs/canvas';

/**
 * The base for all three pictures: `roles` and `loading` spread it and override parts. `roles`
 * keeps this horizon of 560 while `loading` sets 610, so a change here can move more than the
 * start page.
 */
const night: Air = {
  sky: ['#0a1024', '#1f2c52', '#b0603c'],
  cloud: '#3a3550',
  moon: { x: 1130, y: 210, radius: 118, color: '#ffe6b4' },
  near: '#0d1420',
  far: '#5a4a5c',
  horizon: 560,
  seed: 5,
};

/**
 * Paints from back to front, since each step covers what is already there: air, hills with their
 * houses and trees, mist, then the dark pines, the cliff and the warrior.
 */
export function start(g: SKRSContext2D): void {
  paintAir(g, night);
  const far: Grade = { tint: [0.42, 0.4, 0.5], contrast: 1.4, lamps: 1.9 };
  hill(g, { from: 700, to: 1010, top: 590, foot: 720, color: '#2c2636' });
  place(g, graded(model(pagoda(), { x: 850, y: 600, scale: 0.42 }), far));
  hill(g, { from: 130, to: 830, top: 556, foot: 760, color: '#241f2e' });
  place(g, graded(model(pagoda(), { x: 330, y: 572, scale: 0.62 }), far));
  for (const [x, seed] of [
    [232, 1],
    [420, 2],
    [770, 3],
    [700, 1],
  ] as const)
    place(
      g,
      graded(model(pine('town', seed), { x, y: 612, scale: 0.34, pitch: 4 }), { tint: [0.24, 0.26, 0.34] }),
    );
  place(g, graded(model(hall(), { x: 560, y: 628, scale: 0.5 }), far));
  mist(g, 560, 200, '#a8684a', 0.8, 21);
  skyLanterns(g, 90, 31, (x, y) => y > 520 || (x > 560 && x < 1040 && y > 60 && y < 330));
  const dark: Grade = { tint: [0.3, 0.33, 0.46], contrast: 1.5 };
  place(g, graded(model(pine('town', 2), { x: 90, y: 868, scale: 1.9, pitch: 4 }), dark));
  place(g, graded(model(pine('town', 1), { x: 1530, y: 900, scale: 2.2, pitch: 4 }), dark));
  // A smaller y is higher. Before the noise of `cliff`, the edge lies at 868 in the middle, climbs
  // to 816 at the left border and to 772 by x 1240, then sinks again to 812 at x 1600.
  cliff(
    g,
    (x) => 868 - smooth(900, 1240, x) * 96 + smooth(1420, 1600, x) * 40 - smooth(260, 0, x) * 52,
    [70, 66, 92],
  );
  const back: Partial<Stance> = {
    hipTurn: [0, 0, 0],
    chest: [0, -3, 0],
    head: [-18, -6, 0],
    handR: [12, -44, -2],
    itemR: [0.5, -0.75, 0.35],
    handL: [6, -20, 30],
    elbowL: [1, -0.6, 0],
    wind: [40, -16, 0],
  };
  // Has to follow `cliff`, which overwrites the pixels below its edge: at x 1246 the rock begins
  // near 772, and his origin lies at 806.
  place(
    g,
    graded(person(warrior, [hair(1), saber], back, { x: 1246, y: 806, scale: 2.35, yaw: 158, pitch: 5 }), {
      tint: [0.8, 0.62, 0.62],
      contrast: 1.45,
    }),
  );
  skyLantern(g, 1150, 604, 26);
  mist(g, 760, 140, '#46405c', 0.5, 23);
  embers(g, 90, 41);
  // Comes last so that the embers and the figure darken towards the borders together with the
  // scenery.
  vignette(g);
}

export function roles(g: SKRSContext2D): void {
  paintAir(g, {
    ...night,
    sky: ['#070d1e', '#16284a', '#54607c'],
    cloud: '#2c3850',
    moon: { x: 800, y: 190, radius: 150, color: '#dce8ff' },
    near: '#0a121e',
    far: '#3a4a64',
    seed: 15,
  });
  const blue: Grade = { tint: [0.42, 0.5, 0.7], contrast: 1.4, lamps: 1.9 };
  place(g, graded(model(hall(), { x: 800, y: 668, scale: 0.94, pitch: 9 }), blue));
  mist(g, 520, 220, '#6a7a98', 0.55, 22);
  // A terrace of stone, seen from close above the ground.
  const image = g.getImageData(0, 0, WIDTH, HEIGHT);
  // Starts at 650 because the depth below divides by y - 600: near row 600 it would grow without
  // limit.
  for (let y = 650; y < HEIGHT; y++)
    for (let x = 0; x < WIDTH; x++) {
      // Distance of the floor at this row: 5 at y 650, 2.5 at y 700 and 1 at y 850.
      const deep = 250 / (y - 600);
      // Place on the floor counted in stones. At y 850 a stone is 118 pixels wide, at y 650 less
      // than 24, which makes the joints run together towards the back.
      const [u, v] = [((x - WIDTH / 2) * deep) / 118, deep * 6.4];
      const row = Math.floor(v);
      // Odd rows shift by half a stone. The 99 keeps the sum positive left of the middle, where
      // `%` would give a negative rest. Both results are 0 at the middle of a stone and 0.5 at its
      // border.
      const [fx, fy] = [Math.abs(((u + (row % 2) * 0.5 + 99) % 1) - 0.5), Math.abs((v % 1) - 0.5)];
      const joint = smooth(0.5, 0.47, fx) * smooth(0.5, 0.45, fy);
      // Two soft pools of light around x 480 and 1120 at y 800; 190 pixels sideways or 66 up or
      // down leave about 0.37 of the strength.
      const pool = [480, 1120].reduce(
        (sum, at) => sum + Math.exp(-(((x - at) / 190) ** 2) - ((y - 800) / 66) ** 2),
        0,
      );
      const stone = 0.4 + 0.6 * clouds(u * 3 + 40, v * 3, 4, 6);
      const lit = stone * (0.3 + 0.7 * joint) * (0.32 + 0.75 * pool) * smooth(650, 690, y);
      const to = (x + y * WIDTH) * 4;
      // Is 1 at y 650 and 0 from y 672 on, so the terrace fades into the painted picture instead
      // of starting with a hard line.
      const edge = smooth(672, 650, y);
      for (let c = 0; c < 3; c++)
        image.data[to + c] =
          image.data[to + c]! * edge + (1 - edge) * [118, 128, 158][c]! * lit + pool * [34, 22, 8][c]!;
    }
  // Replaces the whole canvas with the edited copy, so whatever is drawn between `getImageData`
  // and here would be lost. Lanterns and embers follow for that reason.
  g.putImageData(image, 0, 0);
  // The remainder picks the height: 70 and 1270 hang at 600, 330 and 1530 at 560.
  for (const x of [70, 330, 1270, 1530]) skyLantern(g, x, x % 100 === 70 ? 600 : 560, 20);
  embers(g, 60, 43, '150,190,255');
  vignette(g);
}

export function loading(g: SKRSContext2D): void {
  paintAir(g, {
    ...night,
    sky: ['#14060a', '#4a140e', '#e0641e'],
    cloud: '#2a0f12',
    moon: { x: 800, y: 330, radius: 10, color: '#ffb050' },
    near: '#140808',
    far: '#5a2418',
    seed: 25,
    horizon: 610,
  });
  const king = creatureOf({
    kind: 'emberKing',
    colors: { main: '#2a2020', trim: '#b8762a', glow: '#ff6a1a' },
  });
  // Calls `render` directly because `model` knows only one unmoved bone, while this creature
  // brings its own rest and pose. The negative pitch looks up at it from below.
  const shade = render(
    { drawn: king.meshes.map((mesh) => ({ mesh })), rest: king.rest, pose: king.stand[0]! },
    { yaw: 8, pitch: -4, scale: 4.4, width: WIDTH, height: HEIGHT, originX: 800, originY: 1010 },
  );
  // The strong contrast and low tint leave little but a dark reddish shape, which the mist then
  // veils before the cliff and heroes are painted over it.
  place(g, graded(shade, { tint: [0.55, 0.2, 0.14], contrast: 1.9 }));
  mist(g, 300, 560, '#a8481c', 0.75, 24);
  cliff(g, (x) => 800 + smooth(300, 0, x) * -50 + smooth(1300, 1600, x) * -50, [120, 66, 48]);
  for (const [x, seed] of [
    [120, 3],
    [1490, 4],
  ] as const)
    place(g, graded(model(boulder('scorched', seed), { x, y: 840, scale: 4 }), { tint: [0.8, 0.5, 0.42] }));
  const hero: Grade = { tint: [0.92, 0.72, 0.68], contrast: 1.5 };
  place(
    g,
    graded(
      person(
        mage,
        [hair(2), staff],
        { itemR: [0.15, 1, 0.1], edgeR: [0, 0, 1], handR: [12, -14, 20], wind: [26, 18, 0] },
        { x: 500, y: 836, scale: 2.3, yaw: 32, pitch: 3 },
      ),
      hero,
    ),
  );
  place(
    g,
    graded(
      person(
        monk,
        [hair(1), jade],
        { handR: [14, -20, 24], itemR: [0.4, 0.9, 0.3], handL: [-2, -14, 32], wind: [26, -18, 0] },
        { x: 1100, y: 836, scale: 2.3, yaw: -36, pitch: 3 },
      ),
      hero,
    ),
  );
  // Painted after the other two, larger and lower in the picture, so he stands in front where they
  // overlap.
  place(
    g,
    graded(
      person(
        warrior,
        [hair(1), saber],
        {
          handR: [14, -40, 14],
          itemR: [0.55, -0.55, 0.7],
          wind: [34, 10, 0],
          footL: [16, 8, 12],
          footR: [18, 8, -8],
        },
        { x: 800, y: 872, scale: 2.6, yaw: 14, pitch: 3 },
      ),
      hero,
    ),
  );
  embers(g, 190, 45);
  vignette(g);
}
