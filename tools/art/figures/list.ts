/** The figures to draw, as `content/art/figures.json` lists them. */
import type { Job } from '../jobs';
import { figurePaths } from '../paint/sheet';
import { mustBe, readList } from '../source';
import type { FigureInput } from './draw';
import { gearKinds } from './gear';
import { cuts } from './outfits';

export const figureJobs = (): Job[] =>
  readList<Omit<FigureInput, 'id'>>('figures').map(([id, figure, file]) => {
    const { dress, layer, gear = [] } = figure;
    // A figure without a layer must have a known cut; a missing dress passes undefined to the
    // check.
    if (dress || !layer) mustBe(cuts, dress?.cut, file, id);
    // The layer's own kind is checked along with its gear.
    for (const { kind } of layer ? [layer, ...gear] : gear) mustBe(gearKinds, kind, file, id);
    // Input takes the id as a number, the paths as listed.
    return { painter: 'figures', input: { id: Number(id), ...figure }, makes: figurePaths(id) };
  });
