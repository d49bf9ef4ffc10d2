/** Builds the content, and again after every change of its sources. */
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';

/** One build; says whether it succeeded. */
export function buildContent() {
  return new Promise((done) => {
    const args = ['node_modules/tsx/dist/cli.mjs', 'tools/content/build.ts'];
    spawn(process.execPath, args, { stdio: 'inherit' }).on('close', (code) => done(code === 0));
  });
}

/** Builds after every change, one at a time. */
export function watchContent() {
  let wait;
  let running = Promise.resolve();
  const changed = () => {
    clearTimeout(wait);
    wait = setTimeout(() => {
      running = running.then(buildContent);
    }, 150);
  };
  for (const folder of ['content', 'src/config']) watch(folder, { recursive: true }, changed);
}
