/** The scenes to draw: one for each family of features. */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { families } from '../../content/skins/families';
import type { Job } from '../jobs';

export const vistaJobs = (): Job[] =>
  Object.keys(families)
    .filter((name) => existsSync(join(import.meta.dirname, `places/${name}.ts`)))
    .map((name) => ({ painter: 'vistas', input: { name }, files: [`vistas/places/${name}.ts`] }));
