/** Everything that can be drawn, by the folder that draws it. */
import { drawFigure } from './figures/draw';

export const painters = {
  figures: drawFigure,
} as const;
