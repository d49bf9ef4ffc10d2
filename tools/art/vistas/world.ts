/** All surfaces of a scene in one list of triangles. */
import { LOOK, type Mesh } from '../solid/Mesh';
import { add, apply, mul, turn, type Vec } from '../solid/vec';

/** The fine relief of a surface, which no mesh could hold. */
export interface Grain {
  /** Centimetres from bump to bump along x, y and z. */
  size: Vec;
  /** How high the bumps are, in centimetres. */
  bump: number;
  /** How much darker the hollows are: 0 to 1. */
  tone: number;
}

/** Something in the scene, and where it stands. */
export interface Thing {
  meshes: Mesh[];
  at?: Vec;
  scale?: number;
  /** Degrees to its own left, then forwards, then to its side. */
  yaw?: number;
  pitch?: number;
  roll?: number;
  grain?: Grain;
}

export const ROCK: Grain = { size: [46, 30, 46], bump: 5, tone: 0.45 };
export const STONE: Grain = { size: [16, 16, 16], bump: 0.7, tone: 0.3 };
export const WOOD: Grain = { size: [60, 5, 5], bump: 0.5, tone: 0.35 };
export const CLOTH: Grain = { size: [3, 9, 3], bump: 0.25, tone: 0.15 };

export class World {
  readonly places: Float32Array;
  readonly normals: Float32Array;
  readonly looks: Float32Array;
  readonly corners: Uint32Array;
  /** Which of the grains a corner has; 0 is none. */
  readonly grain: Uint8Array;
  readonly grains: Grain[] = [{ size: [1, 1, 1], bump: 0, tone: 0 }];

  constructor(things: Thing[]) {
    const meshes = things.flatMap((thing) => thing.meshes.map((mesh) => ({ thing, mesh })));
    const points = meshes.reduce((sum, { mesh }) => sum + mesh.place.length / 3, 0);
    this.places = new Float32Array(points * 3);
    this.normals = new Float32Array(points * 3);
    this.looks = new Float32Array(points * LOOK);
    this.grain = new Uint8Array(points);
    this.corners = new Uint32Array(meshes.reduce((sum, { mesh }) => sum + mesh.corners.length, 0));
    let point = 0;
    let corner = 0;
    for (const { thing, mesh } of meshes) {
      const { at = [0, 0, 0], scale = 1, yaw = 0, pitch = 0, roll = 0, grain } = thing;
      const turned = turn(yaw, pitch, roll);
      const count = mesh.place.length / 3;
      for (let i = 0; i < count; i++) {
        const p = apply(turned, [mesh.place[i * 3]!, mesh.place[i * 3 + 1]!, mesh.place[i * 3 + 2]!]);
        const n = apply(turned, [mesh.normal[i * 3]!, mesh.normal[i * 3 + 1]!, mesh.normal[i * 3 + 2]!]);
        this.places.set(add(mul(p, scale), at), (point + i) * 3);
        this.normals.set(n, (point + i) * 3);
      }
      this.looks.set(mesh.look, point * LOOK);
      if (grain) this.grain.fill(this.numberOf(grain), point, point + count);
      mesh.corners.forEach((c, i) => (this.corners[corner + i] = point + c));
      point += count;
      corner += mesh.corners.length;
    }
  }

  private numberOf(grain: Grain): number {
    const known = this.grains.indexOf(grain);
    return known < 0 ? this.grains.push(grain) - 1 : known;
  }
}
