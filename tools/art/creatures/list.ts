/** The creatures to draw, as `content/art/creatures.json` lists them. */
import type { Job } from '../jobs';
import { figurePaths } from '../paint/sheet';
import { mustBe, readList } from '../source';
import { type CreatureInput, kinds } from './draw';

/**
 * Turns each entry of the creature list into a painting job, checking its kind first; the painter
 * gets a numeric id, while the output paths use the id as read.
 */
export const creatureJobs = (): Job[] =>
  readList<Omit<CreatureInput, 'id'>>('creatures').map(([id, creature, file]) => {
    mustBe(kinds, creature.kind, file, id);
    return { painter: 'creatures', input: { id: Number(id), ...creature }, makes: figurePaths(id) };
  });
