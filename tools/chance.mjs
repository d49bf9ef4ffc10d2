/**
 * Plays the whole game from one seed after the other, until it is ended: `npm run chance -- 100 60` begins with seed 100 and plays
 * an hour each. For each find it names the seed, the step, and the shortest list of steps that still lead there.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { startNode } from './child.mjs';
import { install } from './installed.mjs';

const [first = 1, minutes = 60] = process.argv.slice(2).map(Number);
const MOST_TRIES = 30;
const file = `dist/chance-${process.pid}.json`;

install();
mkdirSync('dist', { recursive: true });

/** Plays a seed, or some of its steps until something is found, and gives all finds. */
function play(seed, wish = {}) {
  writeFileSync(file, JSON.stringify(wish));
  const env = { ...process.env, SEEDS: `${seed}`, MINUTES: `${minutes}`, CHANCE: file };
  const args = ['node_modules/vitest/vitest.mjs', 'run', 'tests/unit/chance', '-t', 'from seed'];
  return new Promise((done, fail) => {
    const child = startNode(args, { env, stdio: 'ignore' });
    child.on('close', () => {
      const { finds } = JSON.parse(readFileSync(file, 'utf8'));
      if (finds) done(finds);
      else fail(new Error(`seed ${seed} could not be played: npx vitest run tests/unit/chance says why`));
    });
  });
}

/** Looks how late a player can begin, and then leaves out whatever isn't needed, first large parts and then smaller ones. */
async function shorten(seed, { what, steps }) {
  const leadsThere = async (only) => {
    const finds = await play(seed, { only, until: what });
    return finds.some((find) => find.what === what);
  };
  let needed = steps;
  for (let last = 8; last < steps.length; last *= 4) {
    const late = steps.slice(-last);
    if (!(await leadsThere(late))) continue;
    needed = late;
    break;
  }
  let tries = 0;
  for (let size = Math.ceil(needed.length / 2); size > 0 && tries < MOST_TRIES; size >>= 1) {
    for (let at = 0; at < needed.length && tries < MOST_TRIES; tries++) {
      const fewer = needed.toSpliced(at, size);
      if (fewer.length > 0 && (await leadsThere(fewer))) needed = fewer;
      else at += size;
    }
  }
  return needed;
}

for (let seed = first; ; seed++) {
  const finds = await play(seed);
  console.log(`seed ${seed}: ${finds.length === 0 ? 'nothing found' : ''}`);
  for (const find of finds) {
    console.log(`  step ${find.steps.length}: ${[find.what, find.where].filter(Boolean).join('\n')}`);
    for (const { place, text } of await shorten(seed, find)) console.log(`    ${place}. ${text}`);
  }
}
