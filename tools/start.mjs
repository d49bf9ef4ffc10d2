/** From a fresh clone to a playable client: `npm start`. Needs nothing but Node. */
import { spawn } from 'node:child_process';
import { buildContent, watchContent } from './content/watch.mjs';
import { install } from './installed.mjs';

install();
console.log('Building the content ...');
// The start page is enough to begin with; the rest is drawn while somebody plays.
if (!(await buildContent('early'))) process.exit(1);

// The sandbox serves the page with its content and runs a small game server; it prints the address.
const server = ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts', ...process.argv.slice(2)];
const child = spawn(process.execPath, server, { stdio: 'inherit' });
watchContent();
// Watching never ends by itself.
child.on('close', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
