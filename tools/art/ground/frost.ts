/** Snow, ice, and what shows through them, as squares that repeat. */
import { clouds, noise, smooth } from '../paint/noise';
import { LOOK, look, type Mesh } from '../solid/Mesh';
import { blend, brush, carve, css, P, type Rgb, type Texture, u } from './carving';

/** Drifts that the wind has combed, with a glitter here and there. */
export function snow(shade: Rgb, bright: Rgb, seed: number): Texture {
  const drift = (x: number, y: number) => clouds(u(x), u(y), 3, seed, P);
  // The second noise runs three times as fast down as across, which stretches it into flat
  // streaks. It spans 16 units across and 48 down, whole multiples of its period P * 2, so it
  // still closes at the border. Colour follows height: hollows take the shade, crests the bright
  // tone.
  const base = carve(
    (x, y) => drift(x, y) * 0.75 + 0.2 * clouds(u(x) * 2, u(y) * 6, 3, seed + 3, P * 2),
    (_x, _y, h) => blend(shade, bright, smooth(0.18, 0.62, h)),
    1.5,
  );
  // Specks one to two pixels wide, with an opacity from 0.35 to 0.95.
  return brush(base, 520, seed, (g, roll) => {
    g.fillStyle = css([255, 255, 255], 1, 0.35 + roll() * 0.6);
    g.fillRect(0, 0, 1 + roll(), 1);
  });
}

/** Dry grass that sticks out of the snow. */
export const stalks = (ground: Texture, colors: Rgb[], seed: number): Texture =>
  brush(ground, 260, seed, (g, roll) => {
    const color = colors[Math.floor(roll() * colors.length)]!;
    // The limit is rolled again before each blade, so a tuft has at least three and at most seven.
    for (let i = 0; i < 3 + roll() * 4; i++) {
      const x = (roll() - 0.5) * 9;
      // The uneven -0.3 bends more blades to the right. With the height of at most 13 a tuft stays
      // well inside the 24 pixels that brush repeats.
      const lean = x * 0.6 + (roll() - 0.3) * 6;
      g.strokeStyle = css(color, 0.7 + roll() * 0.5, 0.85);
      g.lineWidth = 0.9;
      g.beginPath();
      g.moveTo(x * 0.4, 0);
      g.quadraticCurveTo(x * 0.6, -5, lean, -7 - roll() * 6);
      g.stroke();
    }
  });

/** Many feet have been here: earth and snow lie in patches. */
export function trodden(earth: Texture, bright: Rgb, seed: number): Texture {
  // A copy, so that the earth can still be used by itself. Its height bytes stay as they were.
  const data = new Uint8ClampedArray(earth.data);
  const side = Math.sqrt(data.length / 4);
  for (let y = 0; y < side; y++)
    for (let x = 0; x < side; x++) {
      const at = (x + y * side) * 4;
      // Cover runs from 0.16 to 0.78: a little snow lies everywhere, and earth shows through even
      // the thickest patch. The factors 3 and 5 are whole, which keeps the pattern seamless.
      const cover = 0.16 + smooth(0.36, 0.72, clouds(u(x) * 3, u(y) * 5, 5, seed, P)) * 0.62;
      // With a cover of 0.5, earth of 100 under a bright of 200 becomes 50 + 93 = 143.
      for (let c = 0; c < 3; c++) data[at + c] = data[at + c]! * (1 - cover) + bright[c]! * 0.93 * cover;
    }
  return { data };
}

/** Clear ice with clouds in it, and white cracks. */
export function ice(deep: Rgb, bright: Rgb, seed: number): Texture {
  // Shifts the place where the crack noise is read, so that cracks wander. It repeats with the
  // square itself and opens no seam.
  const bend = (x: number, y: number) => (clouds(u(x) * 2, u(y) * 2, 3, seed + 7, P * 2) - 0.5) * 1.1;
  const crack = (x: number, y: number) => {
    // Small where the noise passes through 0.5, which happens along thin lines; those lines are
    // the cracks.
    const at = (k: number) => Math.abs(noise(u(x) + bend(x, y), u(y) + bend(y, x), seed + k, P) - 0.5);
    // The bounds run downwards, so the value is highest on the line and gone at 0.016. The second
    // set is finer and weaker. Taking the larger keeps crossings from adding up.
    return Math.max(smooth(0.016, 0, at(1)), smooth(0.01, 0, at(2)) * 0.7);
  };
  return carve(
    (x, y) => 0.5 + 0.25 * clouds(u(x), u(y), 3, seed + 5, P) + crack(x, y) * 0.08,
    (x, y) => {
      const milky = smooth(0.3, 0.72, clouds(u(x), u(y) * 2, 5, seed, P));
      return blend(blend(deep, bright, 0.15 + milky * 0.65), [250, 253, 255], crack(x, y) * 0.75);
    },
    1.2,
  );
}

const WHITE = look({ color: '#e4ecf6', gloss: 0.25 });

/** Snow lies on whatever faces the sky. */
export function snowed(mesh: Mesh, seed: number): Mesh {
  // Only the look is copied and changed; the mesh that came in stays bare, and the result shares
  // its other arrays.
  const covered = new Float32Array(mesh.look);
  // Two indexes walk together: three numbers a point in place and normal, LOOK numbers a point in
  // look.
  for (let i = 0, at = 0; i < mesh.place.length; i += 3, at += LOOK) {
    const [x, y, z] = mesh.place.subarray(i, i + 3) as unknown as [number, number, number];
    // Nothing settles on fire.
    if (covered[at + 5]! > 0.3) continue;
    const patch = clouds(x / 22 + 40, (z + y) / 22 + 40, 3, seed);
    // A level face starts at 0.85, so a patch of 0.3 brings it to 1.075, half way between the
    // bounds. An upright face has only the patch, at most 0.75 of it, and stays below 0.95.
    const cover = smooth(0.95, 1.2, Math.abs(mesh.normal[i + 1]!) * 0.85 + patch * 0.75);
    // Only the first five numbers turn to snow; the sixth, tested above for fire, stays.
    for (let c = 0; c < 5; c++) covered[at + c] = covered[at + c]! * (1 - cover) + WHITE[c]! * cover;
  }
  return { ...mesh, look: covered };
}
