/** How people move: for each action its stances, in the order of the animation. */
import type { Vec } from '../solid/vec';
import { between, STAND, type Stance } from './people';

export interface Motion {
  stances: Stance[];
  /** Frames a second. */
  rate: number;
  /** The order of play, where stances repeat. */
  order?: number[];
  /**
   * Index of the stance in which the blow or spell lands, counted from 0.
   */
  hit?: number;
}

export const Action = {
  stand: 1,
  walk: 2,
  run: 3,
  attack: 4,
  cast: 5,
  hurt: 6,
  die: 7,
  ride: 8,
} as const;

const TAU = Math.PI * 2;
/**
 * One full swing while t runs from 0 to 1; a shift of 0.25 turns the sine into a cosine.
 */
const wave = (t: number, shift = 0): number => Math.sin((t + shift) * TAU);
/**
 * t stops short of 1, since that would repeat the first stance: for 8 frames it runs from 0 to
 * 0.875 and the round closes without a pause.
 */
const frames = (n: number, make: (t: number) => Stance): Stance[] =>
  Array.from({ length: n }, (_, i) => make(i / n));

/** A foot's way: on the ground from `front` to `back` for a share of the round, then through the air. */
function step(
  t: number,
  share: number,
  front: number,
  back: number,
  lift: number,
): { up: number; z: number; toes: number } {
  // Wraps t into 0 to 1, below zero too; the second leg is asked for at t + 0.5, which runs past
  // 1.
  const u = ((t % 1) + 1) % 1;
  // On the ground the foot goes back at an even speed. The toes point up by 14 degrees at landing,
  // lie flat from a quarter to 0.6 of the way, then the heel rises until they point down by 28.
  if (u < share) {
    const s = u / share;
    return {
      up: 0,
      z: front + (back - front) * s,
      toes: s < 0.25 ? -14 * (1 - s * 4) : Math.max(0, s - 0.6) * 70,
    };
  }
  // The share must be below 1, or this divides by zero. s stays within 0 to 1, which keeps the
  // sine from going negative; a fractional power of a negative number is NaN.
  const s = (u - share) / (1 - share);
  // Starts and ends at zero speed, so the foot swings forward without a jerk.
  const ease = s * s * (3 - 2 * s);
  // Height is 0 at both ends and reaches lift halfway. The toes end at -14, the angle with which
  // the ground phase begins.
  return {
    up: Math.sin(s * Math.PI) ** 0.8 * lift,
    z: back + (front - back) * ease,
    toes: 50 * (1 - s) ** 1.5 - 14 * s,
  };
}

const breathe = (t: number): Stance => {
  // Goes from 0 to 1 only once, without coming back; the order of play supplies the way back.
  const b = (1 - Math.cos(t * Math.PI)) / 2;
  return {
    ...STAND,
    hip: [0, STAND.hip[1] - b * 1.1, 0],
    chest: [STAND.chest[0], STAND.chest[1] - b * 2.4, 0],
    handR: [STAND.handR[0] + b * 0.8, STAND.handR[1] + b * 1.2, STAND.handR[2]],
    handL: [STAND.handL[0] + b * 0.8, STAND.handL[1] + b * 1.2, STAND.handL[2]],
    wind: [4 + b * 4, b * 3, 0],
  };
};

const walk = (t: number): Stance => {
  // The legs are half a round apart and each is down for half of it, so one foot always carries.
  // At t 0 the left is at the front and the right at the back.
  const [l, r] = [step(t, 0.5, 34, -34, 11), step(t + 0.5, 0.5, 34, -34, 11)];
  // It is -1 when the left foot is foremost, which puts the left hand at the back (6 - 21 = -15)
  // and the right one in front.
  const swing = -Math.cos(t * TAU);
  // The hip bobs twice a round, lowest at -6.1 when the feet are furthest apart and highest at
  // -2.9 as they pass. The yaws of hip, waist, chest and head nearly cancel out, so the face looks
  // ahead.
  return {
    ...STAND,
    hip: [wave(t, 0.25) * 1.2, -4.5 + Math.cos(t * TAU * 2) * -1.6, 0],
    hipTurn: [swing * 9, 2, 0],
    waist: [-swing * 9, 2, 0],
    chest: [-swing * 9, 1, 0],
    head: [swing * 8, 0, 0],
    handL: [7, -43, 6 + swing * 21],
    handR: [9, -41, 9 - swing * 13],
    footL: [8.5, 8 + l.up, l.z],
    footR: [8.5, 8 + r.up, r.z],
    toesL: [l.toes, 6, 0],
    toesR: [r.toes, 6, 0],
    itemR: [0.3, -0.35, 0.95],
    wind: [16 + wave(t * 2) * 4, wave(t) * 7, 0],
  };
};

const run = (t: number): Stance => {
  // With a share of 0.26 both feet are in the air for about a quarter round after each push; of
  // the 8 frames these are t 0.375 and 0.875.
  const [l, r] = [step(t, 0.26, 34, -38, 30), step(t + 0.5, 0.26, 34, -38, 30)];
  const swing = -Math.cos((t - 0.05) * TAU);
  // The hip is lowest near t 0.13, in the middle of the left foot's ground phase, and highest near
  // 0.38, in flight.
  return {
    ...STAND,
    hip: [0, -6 + Math.cos((t - 0.13) * TAU * 2) * -4.5, 4],
    hipTurn: [swing * 13, 9, 0],
    waist: [-swing * 13, 8, 0],
    chest: [-swing * 12, 5, 0],
    head: [swing * 12, -15, 0],
    handL: [7, -27 + swing * 5, 11 + swing * 25],
    handR: [11, -33, 2 - swing * 18],
    elbowL: [0.5, -0.5, -1],
    elbowR: [0.5, -0.5, -1],
    footL: [6, 8 + l.up, l.z],
    footR: [6, 8 + r.up, r.z],
    toesL: [l.toes * 1.2, 2, 0],
    toesR: [r.toes * 1.2, 2, 0],
    itemR: [0.35, 0.05, -1],
    edgeR: [0, -1, 0],
    wind: [44 + wave(t * 2) * 6, wave(t) * 9, 0],
  };
};

/**
 * A vector that is given replaces the whole one of STAND; those left out are shared with it, so
 * never change a stance in place.
 */
const step1 = (s: Partial<Stance>): Stance => ({ ...STAND, ...s });

/**
 * Head yaw must undo the trunk: -26 - 14 - 18 is -58, and +48 leaves the face only 10 degrees off
 * the front. The other blows balance it likewise.
 */
const raised = step1({
  hip: [0, -5, -5],
  hipTurn: [-26, -2, 0],
  waist: [-14, -4, 0],
  chest: [-18, -8, 0],
  head: [48, 8, 0],
  handR: [6, 30, -14],
  elbowR: [1, 0.3, -0.3],
  handL: [4, -16, 30],
  itemR: [-0.1, 0.6, -1],
  edgeR: [0, 1, 0.4],
  footR: [15, 8, -20],
  footL: [12, 8, 16],
  toesR: [0, 40, 0],
  wind: [6, -8, 0],
});
const struck = step1({
  hip: [0, -14, 13],
  hipTurn: [28, 8, 0],
  waist: [12, 10, 0],
  chest: [18, 12, 0],
  head: [-46, -18, 0],
  handR: [-8, -10, 42],
  elbowR: [1, 0.1, -0.2],
  handL: [18, -20, -16],
  itemR: [-0.35, -0.15, 1],
  edgeR: [-0.6, -1, 0],
  footR: [13, 8, -24],
  footL: [11, 8, 33],
  toesR: [26, 36, 0],
  wind: [30, 16, 0],
});
/**
 * Feet and hip turn stay those of struck, so the figure doesn't slide as the blow runs out.
 */
const through = step1({
  ...struck,
  hip: [0, -17, 15],
  waist: [20, 13, 0],
  chest: [24, 14, 0],
  head: [-58, -20, 0],
  handR: [-26, -34, 26],
  itemR: [-1, -0.7, 0.45],
  edgeR: [-0.4, -0.6, -1],
  wind: [34, 22, 0],
});

/**
 * The motion's hit counts into this list, so adding a stance before struck means moving it too.
 */
const attack = [
  between(STAND, raised, 0.7),
  raised,
  between(raised, struck, 0.45),
  struck,
  through,
  between(through, STAND, 0.55),
];

const gather = step1({
  hip: [0, -8, -4],
  hipTurn: [0, 2, 0],
  chest: [0, 6, 0],
  head: [0, 10, 0],
  handR: [-4, -22, 24],
  handL: [-4, -22, 24],
  elbowR: [1, -0.3, 0],
  elbowL: [1, -0.3, 0],
  itemR: [0.2, 1, 0.25],
  edgeR: [0, 0, 1],
  footL: [15, 8, 9],
  footR: [15, 8, -9],
});
const release = step1({
  hip: [0, -5, 8],
  hipTurn: [8, 0, 0],
  chest: [6, -10, 0],
  head: [-10, 4, 0],
  handR: [10, 33, 14],
  handL: [4, 8, 44],
  elbowR: [1, 0, -0.4],
  elbowL: [1, -0.5, 0],
  itemR: [0.15, 1, 0.35],
  edgeR: [0, 0, 1],
  footL: [13, 8, 20],
  footR: [14, 8, -16],
  wind: [30, 0, 0],
});

/**
 * The second release sinks a little and has more wind, so that the hold doesn't look frozen.
 */
const cast = [
  between(STAND, gather, 0.6),
  gather,
  between(gather, release, 0.6),
  release,
  release,
  between(release, STAND, 0.5),
].map((s, i) => (i === 4 ? { ...s, hip: [0, -7, 9] as Vec, wind: [40, 6, 0] as Vec } : s));

const hurt = step1({
  hip: [0, -9, -9],
  hipTurn: [-14, -10, 0],
  waist: [-6, -4, 4],
  chest: [-8, 16, 6],
  head: [10, 26, 8],
  handR: [20, -30, 16],
  handL: [-6, -24, 22],
  footL: [14, 8, 8],
  footR: [14, 8, -20],
  wind: [-22, -10, 0],
});

const knees = step1({
  hip: [0, -40, -4],
  hipTurn: [0, 6, 4],
  waist: [0, 12, 4],
  chest: [0, 14, 6],
  head: [0, 26, 8],
  handR: [16, -42, 8],
  handL: [10, -36, 20],
  footL: [13, 8, -30],
  footR: [14, 8, -34],
  toesL: [60, 6, 0],
  toesR: [60, 6, 0],
});
/**
 * Only the fall depends on share: 0.5 tips the figure back by 42 degrees, 1 by the full 84.
 */
const lying = (share: number): Stance =>
  step1({
    hip: [0, -2, 0],
    hipTurn: [0, 0, 0],
    waist: [0, -4, 0],
    chest: [8, -4, 0],
    head: [24, -6, 0],
    handR: [34, -18, -2],
    handL: [30, 14, 0],
    elbowR: [0, 1, -0.4],
    elbowL: [0, -1, -0.4],
    footL: [14, 10, 4],
    footR: [18, 16, 10],
    toesL: [40, 30, 0],
    toesR: [40, 30, 0],
    fall: [0, -84 * share, 0],
    wind: [0, 0, 0],
  });

/**
 * The fall mixes in late: 0, 0, 21, 71.4 and 84 degrees back, so the knees give way before the
 * body tips.
 */
const die = [hurt, between(hurt, knees, 0.6), between(knees, lying(0.5), 0.5), lying(0.85), lying(1)];

/** Astride: as high as a mount's back, the feet on either side of it. */
const ride = step1({
  hip: [0, 18, -2],
  hipTurn: [0, 0, 0],
  waist: [0, 4, 0],
  chest: [0, 2, 0],
  head: [0, 2, 0],
  handL: [-4, -28, 24],
  handR: [10, -36, 12],
  footL: [25, 58, 12],
  footR: [25, 58, 12],
  toesL: [-6, 10, 0],
  toesR: [-6, 10, 0],
  itemR: [0.4, 0.5, 0.8],
});

/**
 * Dividing by 3, not 4, makes the last stance the full breath, at t 1.
 */
const breaths = [0, 1, 2, 3].map((i) => breathe(i / 3));
/**
 * Neither end is repeated, so the loop goes up and down evenly: 6 frames, 1.2 seconds at rate 5.
 */
const pingPong = [0, 1, 2, 3, 2, 1];

export const PEOPLE_MOTIONS: Record<number, Motion> = {
  [Action.stand]: { stances: breaths, order: pingPong, rate: 5 },
  [Action.walk]: { stances: frames(8, walk), rate: 10 },
  [Action.run]: { stances: frames(8, run), rate: 9.5 },
  [Action.attack]: { stances: attack, rate: 12, hit: 3 },
  [Action.cast]: { stances: cast, rate: 11, hit: 3 },
  [Action.hurt]: { stances: [hurt, between(hurt, STAND, 0.5)], rate: 9 },
  [Action.die]: { stances: die, rate: 9 },
  [Action.ride]: { stances: [ride], rate: 6 },
};
