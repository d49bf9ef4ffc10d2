/** Builds the content, and again after every change of its sources. */
import { watch } from 'node:fs';
import { startNode } from '../child.mjs';

/** One build, of all or only what the words tell; says whether it succeeded. */
export function buildContent(...words) {
  return new Promise((done) => {
    const args = ['node_modules/tsx/dist/cli.mjs', 'tools/content/build.ts', ...words];
    startNode(args).on('close', (code) => done(code === 0));
  });
}

/** Builds what is still missing, and after every change, one build at a time. */
export function watchContent() {
  let wait;
  let running = buildContent();
  const changed = () => {
    clearTimeout(wait);
    wait = setTimeout(() => {
      running = running.then(() => buildContent());
    }, 150);
  };
  for (const folder of ['content', 'src/config']) watch(folder, { recursive: true }, changed);
}
