/** Runs every check and ends with the number of tests: `npm test`. Needs nothing but Node. */
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { startNode } from './child.mjs';
import { install } from './installed.mjs';

const results = 'dist/test-results';
const broken = [];

/** Runs a command of the installed packages. Its output is shown only when it fails. */
function run(name, command, ...args) {
  const start = performance.now();
  return new Promise((done) => {
    const child = startNode([`node_modules/${command}`, ...args], {
      env: { ...process.env, NO_COLOR: '1' },
    });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('close', (code) => {
      const seconds = ((performance.now() - start) / 1000).toFixed(1);
      console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name}, ${seconds} s`);
      if (code !== 0) {
        broken.push(name);
        console.log(output.trimEnd());
      }
      done(code === 0);
    });
  });
}

/** A check without tests of its own counts only when it fails. */
const check = async (...command) => ({ passed: 0, failed: (await run(...command)) ? 0 : 1 });

async function tests(name, ...args) {
  const file = `${results}/${name.replaceAll(' ', '-')}.json`;
  const report = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`];
  const ok = await run(name, 'vitest/vitest.mjs', 'run', ...args, ...report);
  const { numPassedTests: passed = 0, numFailedTests: failed = 0 } = existsSync(file)
    ? JSON.parse(readFileSync(file, 'utf8'))
    : {};
  // A file that can't even be read has no tests to count.
  return { passed, failed: ok ? failed : Math.max(1, failed) };
}

install();
rmSync(results, { recursive: true, force: true });
mkdirSync(results, { recursive: true });

/** Journeys mostly wait for what happens in the game: the other tests take the time. */
async function journeys() {
  const content = await check('content', 'tsx/dist/cli.mjs', 'tools/content/build.ts');
  const { passed, failed } = await tests(
    'journeys in a browser',
    '--config',
    'tests/journeys/vitest.config.ts',
  );
  return { passed, failed: content.failed + failed };
}

const counts = [await check('skins', 'tsx/dist/cli.mjs', 'tools/skins.ts')];
counts.push(
  ...(await Promise.all([
    journeys(),
    check('types', 'typescript/lib/tsc.js', '--noEmit'),
    check('lint', 'oxlint/bin/oxlint', '--type-aware', '--deny-warnings'),
    check('format', '@biomejs/biome/bin/biome', 'format'),
    tests('tests'),
  ])),
);

if (broken.length > 0) console.log(`\nWhat failed: ${broken.join(', ')}. The reasons stand above.`);
const sum = (key) => counts.reduce((total, count) => total + count[key], 0);
console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
process.exitCode = sum('failed') > 0 ? 1 : 0;
