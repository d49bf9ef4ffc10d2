/** Heads in round frames: those of players, and those of monsters as boss bars and lists show them. */
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import { type CreatureInput, creatureOf } from '../creatures/draw';
import type { Drawing } from '../jobs';
import type { Stance } from '../figures/people';
import { toCanvas } from '../paint/canvas';
import { crop } from '../paint/crop';
import { drawSheet } from '../paint/sheet';
import { type Picture } from '../solid/scene';
import { render } from '../solid/render';
import { add, apply, sub, turn } from '../solid/vec';
import { type Person, personMeshes, shootPerson } from './people';

/**
 * Renders people and creatures and turns the results into portrait files, in a way chosen by
 * `make`. Players and monsters pass through a round frame, roles become an animated sheet of eight
 * pictures, and `whole` gives a creature fitted into a square. Views are set so that the wanted
 * part of the body falls inside the picture: by fixed numbers for people, and worked out from the
 * posed face for monsters. Round heads are drawn at three times SIZE and reduced at the end, which
 * smooths their edges.
 */
export type PortraitInput =
  | { make: 'player'; names: string[]; person: Person }
  | { make: 'role'; path: string; person: Person }
  | { make: 'monster'; path: string; creature: Omit<CreatureInput, 'id'> }
  | { make: 'whole'; path: string; creature: Omit<CreatureInput, 'id'> };

/**
 * Side of a finished head in pixels before the `fine` factor: monsters come out at 72, players at
 * 144.
 */
const SIZE = 72;
const FINE = 2;

export async function drawPortrait(input: PortraitInput): Promise<Drawing> {
  if (input.make === 'monster') {
    const png = await framed(monster(input.creature), '#5a2a1c', 1);
    return [[input.path, png]];
  }
  if (input.make === 'whole') return whole(input.path, input.creature);
  if (input.make === 'role') return role(input.path, input.person);
  const png = await framed(player(input.person), '#3a4a5a', FINE);
  // All names get the same bytes; the head is rendered and encoded once.
  return input.names.map((name) => [`resource/assets/portrait/${name}.png`, png]);
}

/**
 * The origin is set at 3.86 times the picture's height, about 834 pixels down in a picture of 216,
 * so the body falls below the edge and the head stays in view.
 */
function player(person: Person): Picture {
  const side = SIZE * 3;
  const view = {
    yaw: 20,
    pitch: 8,
    scale: side / 46,
    width: side,
    height: side,
    originX: side * 0.48,
    originY: side * 3.86,
  };
  // These entries replace those of the standing pose, which keeps the head straight in its frame.
  const upright = {
    hipTurn: [0, 0, 0],
    waist: [0, 0, 0],
    chest: [0, 0, 0],
    head: [12, 2, 0],
    hip: [0, 0, 0],
  } as const;
  return shootPerson(personMeshes(person), upright, view);
}

/** The whole figure, breathing, as the choice of a role shows it. */
function role(path: string, person: Person): Promise<Drawing> {
  // Built once, as only the stance changes between the eight pictures.
  const meshes = personMeshes(person);
  const view = { yaw: 16, pitch: 9, scale: 1.78, width: 460, height: 460, originX: 230, originY: 380 };
  const pictures = Array.from({ length: 8 }, (_, i) => {
    // `breath` runs from 0 over 1 at picture 4 and back, and `wind` peaks at picture 2. As `i / 8`
    // never reaches 1, the last picture doesn't repeat the first and the loop closes evenly.
    const [breath, wind] = [(1 - Math.cos((i / 8) * Math.PI * 2)) / 2, Math.sin((i / 8) * Math.PI * 2)];
    const stance: Partial<Stance> = {
      hip: [0, -3 - breath * 0.9, 0],
      chest: [-4, 1 - breath * 2, 0],
      head: [2, 3, 0],
      handR: [15, -38 + breath, 13],
      itemR: person.gear?.some(({ kind }) => kind === 'staff') ? [0.12, 1, 0.1] : [0.55, -0.72, 0.45],
      edgeR: [0.3, 0, 1],
      wind: [14 + wind * 5, 6 + wind * 6, 0],
    };
    return shootPerson(meshes, stance, view);
  });
  return drawSheet({
    path,
    rate: 8,
    actions: { 1: { directions: { 4: pictures } } },
    originX: 230,
    originY: 380,
    quality: 84,
  });
}

/** All of a creature, from its side, as large as windows show it. */
async function whole(path: string, input: Omit<CreatureInput, 'id'>): Promise<Drawing> {
  const { meshes, rest, stand } = creatureOf(input);
  const picture = render(
    { drawn: meshes.map((mesh) => ({ mesh })), rest, pose: stand[0]! },
    { yaw: 46, pitch: 13, scale: 1.4, width: 640, height: 460, originX: 420, originY: 390 },
  );
  const cut = crop(picture);
  const canvas = createCanvas(340, 340);
  const g = canvas.getContext('2d');
  // The 1 keeps small creatures from being enlarged. A cut of 640 by 400 gets the scale 0.53 and
  // becomes 340 by 212.5, centred with free space above and below.
  const scale = Math.min(1, 340 / cut.width, 340 / cut.height);
  g.imageSmoothingQuality = 'high';
  const [width, height] = [cut.width * scale, cut.height * scale];
  g.drawImage(toCanvas(cut), (340 - width) / 2, (340 - height) / 2, width, height);
  return [[path, await canvas.encode('webp', 88)]];
}

/** A creature's face. */
function monster(input: Omit<CreatureInput, 'id'>): Picture {
  const { meshes, rest, stand, face } = creatureOf(input);
  const pose = stand[0]!;
  const side = SIZE * 3;
  const look = { yaw: 28, pitch: 10 };
  // The face is given in the rest pose. Its offset from the bone is turned with the bone and then
  // added to the bone's posed place, so the frame follows the head wherever the stance puts it.
  const away = apply(pose.turns[face.bone]!, sub(face.at, rest[face.bone]!));
  const [x, y, z] = apply(turn(look.yaw), add(pose.places[face.bone]!, away));
  // `reach` fills half the picture: at a reach of 12, 108 / 12 makes 9 pixels for each unit.
  const scale = side / 2 / face.reach;
  const tilt = (look.pitch * Math.PI) / 180;
  return render(
    { drawn: meshes.map((mesh) => ({ mesh })), rest, pose },
    {
      ...look,
      scale,
      width: side,
      height: side,
      originX: side / 2 - x * scale,
      originY: side / 2 + (y * Math.cos(tilt) - z * Math.sin(tilt)) * scale,
    },
  );
}

/** A head before a dim light, cut round, with a thin bronze edge. */
function framed(picture: Picture, light: string, fine: number): Promise<Uint8Array> {
  const side = SIZE * 3;
  const large = createCanvas(side, side);
  const g = large.getContext('2d');
  const c = side / 2;
  g.save();
  g.beginPath();
  // An angle of 7 is more than a full turn of about 6.28, so the circle closes.
  g.arc(c, c, c - 4, 0, 7);
  g.clip();
  const ground = g.createRadialGradient(c * 0.8, c * 0.7, 6, c, c, c * 1.1);
  ground.addColorStop(0, light);
  ground.addColorStop(1, '#0d0a0a');
  g.fillStyle = ground;
  g.fillRect(0, 0, side, side);
  // A picture may cover only part of its view; `left` and `top` then say where it belongs.
  g.drawImage(toCanvas(picture), picture.left ?? 0, picture.top ?? 0);
  const dim = g.createRadialGradient(c, c, c * 0.66, c, c, c);
  dim.addColorStop(0, 'rgba(0,0,0,0)');
  dim.addColorStop(1, 'rgba(0,0,0,0.62)');
  g.fillStyle = dim;
  g.fillRect(0, 0, side, side);
  // Ends the clip before the edge is drawn. The clip's radius is 104, while the dark ring reaches
  // 107 and would lose its outer rim.
  g.restore();
  edge(g, c);
  const out = createCanvas(SIZE * fine, SIZE * fine);
  const s = out.getContext('2d');
  s.imageSmoothingQuality = 'high';
  s.drawImage(large, 0, 0, out.width, out.height);
  return out.encode('png');
}

function edge(g: SKRSContext2D, c: number): void {
  const metal = g.createLinearGradient(0, 0, 0, c * 2);
  metal.addColorStop(0, '#f0d08a');
  metal.addColorStop(0.5, '#8a6230');
  metal.addColorStop(1, '#caa05a');
  // Both rings share a radius of 102: the dark one covers 97 to 107 and the metal 99.5 to 104.5,
  // which leaves a dark line on either side.
  for (const [color, width] of [
    ['#140c06', 10],
    [metal, 5],
  ] as const) {
    g.strokeStyle = color;
    g.lineWidth = width;
    g.beginPath();
    g.arc(c, c, c - 6, 0, 7);
    g.stroke();
  }
}
