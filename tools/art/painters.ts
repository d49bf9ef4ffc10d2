/** Everything that can be drawn, by the folder that draws it. */
import { drawCreature } from './creatures/draw';
import { drawFigure } from './figures/draw';
import { drawGround } from './ground/draw';

export const painters = {
  creatures: drawCreature,
  figures: drawFigure,
  ground: drawGround,
} as const;
