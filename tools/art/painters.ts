/** Everything that can be drawn, by the folder that draws it. */
import { drawFigure } from './figures/draw';
import { drawGround } from './ground/draw';

export const painters = {
  figures: drawFigure,
  ground: drawGround,
} as const;
