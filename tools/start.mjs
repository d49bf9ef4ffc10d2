/** From a fresh clone to a playable client: `npm start`. Needs nothing but Node. */
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { buildContent, watchContent } from './content/watch.mjs';
import { install } from './installed.mjs';

install();
console.log('Building the content; the first time takes a few minutes ...');
if (!(await buildContent())) process.exit(1);

// The sandbox serves the page with its content and runs a small game server.
const server = existsSync('sandbox/main.ts')
  ? ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts']
  : ['node_modules/vite/bin/vite.js'];
const child = spawn(process.execPath, [...server, ...process.argv.slice(2)], { stdio: 'inherit' });
const stopWatching = watchContent();
child.on('close', (code) => {
  stopWatching();
  process.exitCode = code ?? 0;
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
