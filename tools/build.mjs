/** From a fresh clone to `dist/release`, the folder that a web server serves: `npm run build`. */
import { spawnSync } from 'node:child_process';
import { buildContent } from './content/watch.mjs';
import { install } from './installed.mjs';

install();
if (!(await buildContent())) process.exit(1);
const build = ['node_modules/tsx/dist/cli.mjs', 'tools/release/build.ts'];
process.exit(spawnSync(process.execPath, build, { stdio: 'inherit' }).status ?? 1);
