/** A skeleton of any build: bones that turn with their parents, and legs that reach for the ground. */
import { aim, bend } from '../solid/joints';
import type { Pose } from '../solid/scene';
import { add, after, apply, size, sub, type Turn, turn, type Vec } from '../solid/vec';

export interface Bone {
  at: Vec;
  parent?: string;
}

/** Three bones from the body to the ground. */
export interface Leg {
  upper: string;
  lower: string;
  foot: string;
  /** Where the joint bends to. */
  pole: Vec;
}

export interface Stand {
  /** The whole creature, from the ground. */
  move?: Vec;
  fall?: Vec;
  /** Yaw, pitch and roll of each bone against its parent. */
  turns?: Record<string, Vec>;
  /** Places of the feet; those left out stand at rest. */
  feet?: Record<string, Vec>;
}

export class Rig {
  readonly names: string[];
  readonly rest: Vec[];

  /** Parents stand before their children. */
  constructor(
    private readonly bones: Record<string, Bone>,
    private readonly legs: Leg[] = [],
  ) {
    this.names = Object.keys(bones);
    this.rest = Object.values(bones).map((b) => b.at);
  }

  pose({ move = [0, 0, 0], fall = [0, 0, 0], turns = {}, feet = {} }: Stand): Pose {
    const turned = new Map<string, Turn>();
    const places = new Map<string, Vec>();
    for (const [name, { at, parent }] of Object.entries(this.bones)) {
      const own = turn(...(turns[name] ?? [0, 0, 0]));
      if (parent === undefined) {
        turned.set(name, own);
        places.set(name, add(at, move));
      } else {
        const before = turned.get(parent)!;
        turned.set(name, after(before, own));
        places.set(name, add(places.get(parent)!, apply(before, sub(at, this.bones[parent]!.at))));
      }
    }
    for (const { upper, lower, foot, pole } of this.legs) {
      const [ru, rl, rf] = [this.bones[upper]!.at, this.bones[lower]!.at, this.bones[foot]!.at];
      const root = places.get(upper)!;
      const { joint, end } = bend(root, feet[foot] ?? rf, pole, [size(sub(rl, ru)), size(sub(rf, rl))]);
      turned.set(upper, aim([root, joint, pole], [ru, rl, pole]));
      turned.set(lower, aim([joint, end, pole], [rl, rf, pole]));
      turned.set(foot, turn(...(turns[foot] ?? [0, 0, 0])));
      places.set(lower, joint);
      places.set(foot, end);
    }
    const all = turn(...fall);
    return {
      turns: this.names.map((n) => after(all, turned.get(n)!)),
      places: this.names.map((n) => apply(all, places.get(n)!)),
    };
  }
}
