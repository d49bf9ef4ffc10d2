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

/** `built` runs after each build that succeeded. */
export function watchContent(built = () => {}) {
  let wait;
  let running = Promise.resolve();
  const changed = () => {
    clearTimeout(wait);
    wait = setTimeout(() => {
      running = running.then(buildContent).then((ok) => ok && built());
    }, 150);
  };
  const watchers = ['content', 'src/config'].map((folder) => watch(folder, { recursive: true }, changed));
  return () => {
    clearTimeout(wait);
    for (const watcher of watchers) watcher.close();
  };
}
