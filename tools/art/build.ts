/** Draws everything that the client shows, from the sources in `content/art` and `content/maps`. */
import type { BuildStep } from '../content/Output';
import { creatureJobs } from './creatures/list';
import { effectJobs } from './effects/list';
import { figureJobs } from './figures/list';
import { buildGround } from './ground/list';
import { iconJobs } from './icons/list';
import { forgetOld, type Job, readDrawing, runJobs } from './jobs';
import { pictureJobs } from './pictures/list';
import { portraitJobs } from './portraits/list';
import { vistaJobs } from './vistas/list';

const scenes = (['start', 'roles', 'loading', 'title', 'ages'] as const).map(
  (make): Job => ({ painter: 'scenes', input: { make } }),
);

export const buildArt: BuildStep = async (out) => {
  for (const drawn of await runJobs([
    ...creatureJobs(),
    ...figureJobs(),
    ...effectJobs(),
    ...iconJobs(),
    ...pictureJobs(),
    ...portraitJobs(),
    ...scenes,
    ...vistaJobs(),
  ])) {
    const { files, resources } = readDrawing(drawn);
    for (const [path, content] of files) out.file(path, content);
    for (const entry of resources) out.resource(entry);
  }
  await buildGround(out);
  forgetOld();
};
