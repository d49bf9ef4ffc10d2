/** Maps that several servers share, and the large ones among them: their classes. */
import { cm } from '#registry';

const SHARED = [2, 43, 49, 50, 53, 55, 56, 57, 58, 59, 61, 63, 66];
const LARGE = [57, 58, 61, 66];

const isOf = (classes: readonly number[], mapId: number): boolean =>
  classes.includes(cm.map[mapId]?.cls ?? 0);

export const iskuafumap = (mapId: number): boolean => isOf(SHARED, mapId);
export const isDakuafumap = (mapId: number): boolean => isOf(LARGE, mapId);
