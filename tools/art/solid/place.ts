/** Moves models by their bones and finds where they show. */
import type { Mesh } from './Mesh';
import type { View, Drawn, Scene } from './scene';
import { apply, type Turn } from './vec';

/**
 * A mesh after posing: `places` and `normals` run parallel to the mesh's own corners, while
 * triangles and looks are still read from `mesh`.
 */
export interface Placed {
  mesh: Mesh;
  hidden: boolean;
  places: Float32Array;
  normals: Float32Array;
}

/** The piece of the view that has something on it, with a margin for what looks around each point. */
export function bounds(placed: Placed[], view: View): View {
  // The same tilt as in `Points.draw`, with y already pointing down; the two must agree or the cut
  // would miss parts of the model.
  const sin = Math.sin((view.pitch * Math.PI) / 180);
  const cos = Math.cos((view.pitch * Math.PI) / 180);
  let [left, top, right, bottom] = [1e9, 1e9, -1e9, -1e9];
  for (const { hidden, places } of placed) {
    if (hidden) continue;
    for (let i = 0; i < places.length; i += 3) {
      const x = places[i]!;
      const y = places[i + 2]! * sin - places[i + 1]! * cos;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      if (y > bottom) bottom = y;
    }
  }
  // With an origin at 800, a left end of -50 and a scale of 2, the cut begins at 800 - 100 - 4 =
  // 696, and the new origin becomes 104. The limits keep it inside the view.
  const x0 = Math.max(0, Math.floor(view.originX + left * view.scale) - 4);
  const y0 = Math.max(0, Math.floor(view.originY + top * view.scale) - 4);
  const x1 = Math.min(view.width, Math.ceil(view.originX + right * view.scale) + 4);
  const y1 = Math.min(view.height, Math.ceil(view.originY + bottom * view.scale) + 4);
  // The least size of 9 also covers the case that everything is hidden or outside, where the
  // difference would be negative.
  return {
    ...view,
    width: Math.max(9, x1 - x0),
    height: Math.max(9, y1 - y0),
    originX: view.originX - x0,
    originY: view.originY - y0,
  };
}

/** Moves the mesh's corners by the bones, then turns the whole model. */
export function place({ mesh, hidden = false }: Drawn, { rest, pose }: Scene, facing: Turn): Placed {
  const { place: from, normal, weights, bones } = mesh;
  const count = from.length / 3;
  const places = new Float32Array(count * 3);
  const normals = new Float32Array(count * 3);
  // Twelve numbers a bone: three columns of the turn, then the shift.
  const m = new Float32Array(rest.length * 12);
  rest.forEach((r, i) => {
    const t = pose.turns[i]!;
    const at = apply(facing, pose.places[i]!);
    // Subtracting the turned rest place makes the bone turn about its own joint: a corner lying
    // exactly at the rest ends up exactly at the pose's place.
    const back = apply(facing, apply(t, r));
    t.forEach((column, c) => m.set(apply(facing, column), i * 12 + c * 3));
    m.set([at[0] - back[0], at[1] - back[1], at[2] - back[2]], i * 12 + 9);
  });
  for (let i = 0; i < count; i++) {
    const a = i * 3;
    const x = from[a]!;
    const y = from[a + 1]!;
    const z = from[a + 2]!;
    const nx = normal[a]!;
    const ny = normal[a + 1]!;
    const nz = normal[a + 2]!;
    for (let k = 0; k < 4; k++) {
      const w = weights[i * 4 + k]!;
      // The first zero ends the list, so used weights must come first. They should add up to 1, or
      // the corner is drawn towards the origin.
      if (w === 0) break;
      const b = bones[i * 4 + k]! * 12;
      places[a]! += w * (m[b]! * x + m[b + 3]! * y + m[b + 6]! * z + m[b + 9]!);
      places[a + 1]! += w * (m[b + 1]! * x + m[b + 4]! * y + m[b + 7]! * z + m[b + 10]!);
      places[a + 2]! += w * (m[b + 2]! * x + m[b + 5]! * y + m[b + 8]! * z + m[b + 11]!);
      // Normals take the turn but not the shift. Blending several bones can shorten them, and they
      // are not brought back to length 1 here.
      normals[a]! += w * (m[b]! * nx + m[b + 3]! * ny + m[b + 6]! * nz);
      normals[a + 1]! += w * (m[b + 1]! * nx + m[b + 4]! * ny + m[b + 7]! * nz);
      normals[a + 2]! += w * (m[b + 2]! * nx + m[b + 5]! * ny + m[b + 8]! * nz);
    }
  }
  return { mesh, hidden, places, normals };
}
