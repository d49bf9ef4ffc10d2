/** From a fresh clone to a playable client: `npm start`. Needs nothing but Node. */
import { startNode } from './child.mjs';
import { buildContent, watchContent } from './content/watch.mjs';
import { install } from './installed.mjs';

install();
// Whoever ends the game by a signal has had no failure.
process.exitCode = 0;
console.log('Building the content ...');
// The start page is enough to begin with; the rest is drawn while somebody plays.
if (!(await buildContent('early'))) process.exit(1);

// The sandbox serves the page with its content and runs a small game server; it prints the address.
const server = ['node_modules/tsx/dist/cli.mjs', 'sandbox/main.ts', ...process.argv.slice(2)];
// Watching never ends by itself.
startNode(server).on('close', (code) => process.exit(code ?? 0));
watchContent();
