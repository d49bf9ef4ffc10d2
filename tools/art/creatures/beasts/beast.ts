/** Four-legged beasts: wolves, boars, squirrels. */
import type { Creature, Look } from '../Creature';
import { bodyOf, edgesOf } from './body';
import { frameOf } from './frame';
import { motionsOf } from './motions';
import type { BeastShape } from './shapes';
import { trappingsOf } from './trappings';

/**
 * Derives one frame from the shape and hands that same frame to the mesh builders and the motions,
 * so bones and measures agree. The face point lies 0.4 of the snout ahead of the head's centre,
 * for a wolf at z 55 + 15 * 0.4 = 61.
 */
export function beast(shape: BeastShape, look: Look): Creature {
  const frame = frameOf(shape, look);
  const { rig } = frame;
  const [, y, z] = shape.head;
  return {
    meshes: [bodyOf(frame), edgesOf(frame), ...trappingsOf(frame)],
    rest: rig.rest,
    ...motionsOf(frame),
    hit: 3,
    face: { at: [0, y, z + shape.snout * 0.4], bone: rig.names.indexOf('head'), reach: shape.skull * 2.3 },
  };
}
