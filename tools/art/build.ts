/** Draws everything that the client shows, from the sources in `content/art`. */
import type { BuildStep } from '../content/Output';
import { figureJobs } from './figures/list';
import { runJobs } from './jobs';

export const buildArt: BuildStep = async (out) => {
  for (const { files, resources } of await runJobs([...figureJobs()])) {
    for (const [path, content] of files) out.file(path, content);
    for (const entry of resources) out.resource(entry);
  }
};
