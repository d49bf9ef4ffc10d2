/** The skeleton of people: bones, and how hands and feet that are told a place pull the limbs along. */
import { aim, bend } from '../solid/joints';
import type { Pose } from '../solid/scene';
import { add, after, apply, frame, mix, mul, sub, turn, unit, type Turn, type Vec } from '../solid/vec';

const side = Math.sin(0.75);
const down = -Math.cos(0.75);
const UPPER = 26;
const LOWER = 24;
const elbow = (x: number): Vec => [x * (16 + UPPER * side), 138 + UPPER * down, 0];
const wrist = (x: number): Vec => [x * (16 + (UPPER + LOWER) * side), 138 + (UPPER + LOWER) * down, 0];

/** Rest places: arms held out, so that the limbs don't melt into the trunk. */
export const PEOPLE_BONES = {
  hip: [0, 92, 0],
  waist: [0, 102, 0],
  chest: [0, 118, 0],
  head: [0, 146, 0],
  armL: [16, 138, 0],
  foreL: elbow(1),
  handL: wrist(1),
  armR: [-16, 138, 0],
  foreR: elbow(-1),
  handR: wrist(-1),
  thighL: [8.5, 90, 0],
  shinL: [10, 49, 0.5],
  footL: [11, 8, -1],
  thighR: [-8.5, 90, 0],
  shinR: [-10, 49, 0.5],
  footR: [-11, 8, -1],
  skirtFL: [6, 96, 6],
  skirtFR: [-6, 96, 6],
  skirtBL: [6, 96, -6],
  skirtBR: [-6, 96, -6],
  cape: [0, 138, -9],
  capeEnd: [0, 92, -12],
  hair: [0, 150, -8],
  hairEnd: [0, 125, -12],
  itemR: wrist(-1),
  itemL: wrist(1),
} satisfies Record<string, Vec>;

export type PeopleBone = keyof typeof PEOPLE_BONES;
export const BONE_NAMES = Object.keys(PEOPLE_BONES) as PeopleBone[];
export const BONE_REST: Vec[] = Object.values(PEOPLE_BONES);

/** Hands and their poles are measured from the own shoulder: outwards, up, forwards. Turns: yaw, pitch, roll. */
export interface Stance {
  hip: Vec;
  hipTurn: Vec;
  waist: Vec;
  chest: Vec;
  head: Vec;
  handR: Vec;
  handL: Vec;
  elbowR: Vec;
  elbowL: Vec;
  /** Outwards, up, forwards on the ground. */
  footR: Vec;
  footL: Vec;
  /** Toes down, toes out. */
  toesR: Vec;
  toesL: Vec;
  /** Where the things in the hands point: outwards, up, forwards; then where their edges look. */
  itemR: Vec;
  edgeR: Vec;
  itemL: Vec;
  edgeL: Vec;
  /** How far cape and hair are blown back, and aside. */
  wind: Vec;
  /** The whole figure, falling: yaw, pitch, roll about the feet. */
  fall: Vec;
}

export const STAND: Stance = {
  hip: [0, -3, 0],
  hipTurn: [12, 0, 0],
  waist: [-4, 2, 0],
  chest: [-4, 2, 0],
  head: [-4, 4, 0],
  handR: [6, -43, 13],
  handL: [5, -46, 7],
  elbowR: [0.3, -0.1, -1],
  elbowL: [0.3, -0.1, -1],
  footR: [13, 8, -7],
  footL: [12, 8, 7],
  toesR: [0, 28, 0],
  toesL: [0, 8, 0],
  itemR: [0.35, -0.55, 0.9],
  edgeR: [0.9, -0.7, -0.8],
  itemL: [0.2, 1, 0.3],
  edgeL: [0, 0, 1],
  wind: [0, 0, 0],
  fall: [0, 0, 0],
};

/** The model's neck is long, so that the head doesn't melt into the shoulders. */
const NECK = 3.5;
const restOf = (bone: PeopleBone): Vec => PEOPLE_BONES[bone];

/** Places every bone for a stance. */
export function poseOf(s: Stance): Pose {
  const turns = new Map<PeopleBone, Turn>();
  const places = new Map<PeopleBone, Vec>();
  const put = (bone: PeopleBone, t: Turn, p: Vec) => {
    turns.set(bone, t);
    places.set(bone, p);
  };
  const hang = (bone: PeopleBone, parent: PeopleBone, t: Turn) =>
    put(bone, t, add(places.get(parent)!, apply(turns.get(parent)!, sub(restOf(bone), restOf(parent)))));
  const all = turn(...s.fall);

  put('hip', turn(...s.hipTurn), add(restOf('hip'), s.hip));
  hang('waist', 'hip', after(turns.get('hip')!, turn(...s.waist)));
  hang('chest', 'waist', after(turns.get('waist')!, turn(...s.chest)));
  const chest = turns.get('chest')!;
  hang('head', 'chest', after(chest, turn(...s.head)));
  places.set('head', sub(places.get('head')!, mul(chest[1], NECK)));

  for (const [x, S] of [
    [1, 'L'],
    [-1, 'R'],
  ] as const) {
    const own = (v: Vec): Vec => [v[0] * x, v[1], v[2]];
    hang(`arm${S}`, 'chest', chest);
    const shoulder = places.get(`arm${S}`)!;
    const pole = apply(chest, own(s[`elbow${S}`]));
    const arm = bend(shoulder, add(shoulder, apply(chest, own(s[`hand${S}`]))), pole, [UPPER, LOWER]);
    const [ra, rf, rh] = [restOf(`arm${S}`), restOf(`fore${S}`), restOf(`hand${S}`)];
    put(`arm${S}`, aim([shoulder, arm.joint, pole], [ra, rf, [0, 0, -1]]), shoulder);
    put(`fore${S}`, aim([arm.joint, arm.end, pole], [rf, rh, [0, 0, -1]]), arm.joint);
    put(`hand${S}`, turns.get(`fore${S}`)!, arm.end);
    const item = apply(chest, own(s[`item${S}`]));
    put(`item${S}`, frame(item, apply(chest, own(s[`edge${S}`]))), arm.end);

    hang(`thigh${S}`, 'hip', turns.get('hip')!);
    const root = places.get(`thigh${S}`)!;
    const toes = turn(s[`toes${S}`][1] * x, s[`toes${S}`][0]);
    const knee = apply(toes, [0, 0, 1]);
    const forward = unit([knee[0] * 0.6, 0.25, Math.max(0.4, knee[2])]);
    const leg = bend(root, own(s[`foot${S}`]), forward, [41, 41]);
    const [rt, rs, rfo] = [restOf(`thigh${S}`), restOf(`shin${S}`), restOf(`foot${S}`)];
    put(`thigh${S}`, aim([root, leg.joint, forward], [rt, rs, [0, 0, 1]]), root);
    put(`shin${S}`, aim([leg.joint, leg.end, forward], [rs, rfo, [0, 0, 1]]), leg.joint);
    put(`foot${S}`, toes, leg.end);

    // Each corner of a skirt is pushed by its own thigh and otherwise hangs.
    const way = sub(leg.joint, root);
    const swing = (Math.atan2(way[2], -way[1]) * 180) / Math.PI;
    const aside = (Math.atan2(way[0] * x, -way[1]) * 180) / Math.PI;
    const out = Math.max(0, aside) * 0.6 * x;
    const blown = s.wind[0] * 0.5;
    hang(
      `skirtF${S}`,
      'hip',
      turn(s.hipTurn[0] * 0.6, -(Math.max(swing, swing * 0.25) * 0.85) + blown * 0.4, -out),
    );
    hang(`skirtB${S}`, 'hip', turn(s.hipTurn[0] * 0.6, -(Math.min(swing, swing * 0.25) * 0.8) + blown, -out));
  }

  const lean = s.waist[1] + s.chest[1] + s.hipTurn[1];
  const yaw = s.hipTurn[0] + s.waist[0] + s.chest[0];
  hang('cape', 'chest', turn(yaw, Math.max(lean * 0.3, 0) + s.wind[0] * 0.7, s.wind[1] * 0.5));
  hang('capeEnd', 'cape', turn(yaw, s.wind[0] * 1.3, s.wind[1]));
  hang('hair', 'head', after(turn(yaw, s.wind[0] * 0.5, s.wind[1] * 0.5), turn(s.head[0], 0, 0)));
  hang('hairEnd', 'hair', turn(yaw, s.wind[0] * 1.2, s.wind[1]));

  return {
    turns: BONE_NAMES.map((b) => after(all, turns.get(b)!)),
    places: BONE_NAMES.map((b) => apply(all, places.get(b)!)),
  };
}

/** Between two stances. */
export function between(a: Stance, b: Stance, t: number): Stance {
  const out = {} as Record<keyof Stance, Vec>;
  for (const key of Object.keys(a) as (keyof Stance)[]) out[key] = mix(a[key], b[key], t);
  return out;
}
