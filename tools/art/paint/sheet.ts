/** Packs the frames of a figure or an effect into one picture with its list. */
import { createCanvas } from '@napi-rs/canvas';
import type { AnimationSheet, SheetAction } from '../../../src/platform/AnimationSheet';
import type { Drawing } from '../jobs';
import type { Picture } from '../solid/scene';
import { put } from './canvas';
import { type Cut, crop, pack } from './crop';

export interface Played {
  rate?: number;
  hit?: number;
  /** Pictures by direction; the same picture may stand in several places. */
  directions: Record<number, Picture[]>;
}

export interface SheetSource {
  /** Where it goes, without the ending. */
  path: string;
  rate: number;
  actions: Record<number, Played>;
  /** Where the feet stand on every picture. */
  originX: number;
  originY: number;
  quality?: number;
  /** How many pixels stand for one of the figure's. */
  fine?: number;
}

/** Models of figures come with a large one for windows. */
export const figurePaths = (id: number | string): string[] => [modelPath(id), largePath(id)];
export const largePath = (id: number | string): string => `${modelPath(id)}_large`;
export const modelPath = (id: number | string): string => `resource/assets/model/${id}`;

export async function drawSheet(source: SheetSource): Promise<Drawing> {
  const { path, rate, originX, originY, quality = 76, fine } = source;
  const numbers = new Map<Picture, number>();
  const cuts: Cut[] = [];
  const number = (picture: Picture): number => {
    let n = numbers.get(picture);
    if (n === undefined) {
      n = cuts.push(crop(picture)) - 1;
      numbers.set(picture, n);
    }
    return n;
  };
  const actions: Record<number, SheetAction> = {};
  for (const [action, played] of Object.entries(source.actions)) {
    const directions: Record<number, number[]> = {};
    for (const [direction, pictures] of Object.entries(played.directions))
      directions[Number(direction)] = pictures.map(number);
    actions[Number(action)] = {
      ...(played.rate && { rate: played.rate }),
      ...(played.hit !== undefined && { hit: played.hit }),
      directions,
    };
  }
  const { width, height, at } = pack(cuts, 2);
  const canvas = createCanvas(width, height);
  const g = canvas.getContext('2d');
  cuts.forEach((cut, i) => put(g, cut, ...at[i]!));
  const sheet: AnimationSheet = {
    image: `${path.slice(path.lastIndexOf('/') + 1)}.webp`,
    rate,
    ...(fine && { fine }),
    frames: cuts.map((cut, i) => [
      ...at[i]!,
      cut.width,
      cut.height,
      cut.left - Math.round(originX),
      cut.top - Math.round(originY),
    ]),
    actions,
  };
  return [
    [`${path}.json`, Buffer.from(JSON.stringify(sheet))],
    [`${path}.webp`, await canvas.encode('webp', quality)],
  ];
}
