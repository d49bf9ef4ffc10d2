/** Everything that can be drawn, by the folder that draws it. */
import { drawCreature } from './creatures/draw';
import { drawEffect } from './effects/draw';
import { drawFigure } from './figures/draw';
import { drawGround } from './ground/draw';
import { drawIcon } from './icons/draw';
import { drawPictures } from './pictures/draw';
import { drawPortrait } from './portraits/draw';
import { drawScene } from './scenes/draw';
import { drawSound } from './sounds/draw';
import { drawVista } from './vistas/draw';

/**
 * Maps a painter's key to the function that turns a job's input into files. Jobs such as those of
 * the pictures and portraits lists name their painter by such a key, so a key and its jobs must
 * change together.
 */
export const painters = {
  creatures: drawCreature,
  effects: drawEffect,
  figures: drawFigure,
  ground: drawGround,
  icons: drawIcon,
  pictures: drawPictures,
  portraits: drawPortrait,
  scenes: drawScene,
  sounds: drawSound,
  vistas: drawVista,
} as const;
