/**
 * A browser that stays open and does what its lines say, for whoever plays from a command line:
 * `npm run build`, then `npm run seat -- 9001 844x390 ann`. Behind the name there may be the address of another's world,
 * or a level: then ann has played the story up to there.
 *
 * `curl localhost:9001 --data-binary $'tap 120 300\nwait 2'` answers with the place of a picture. `doings` lists what it knows.
 */
import { spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { text } from 'node:stream/consumers';
import { setTimeout as wait } from 'node:timers/promises';
import { startSandbox } from '../../sandbox/startSandbox';
import { openBrowser } from '../journeys/browser';

const [port = '9001', size = '1280x720', user = 'ann', where = '', career = '1'] = process.argv.slice(2);
const [width = 1280, height = 720] = size.split('x').map(Number);
const isPhone = height < 500;
const folder = `dist/seats/${user}`;
mkdirSync(folder, { recursive: true });

/** Starts a world in which the player is as far as that, and gives its address. */
async function playedWorld(level: string): Promise<string> {
  const file = `${folder}/address`;
  rmSync(file, { force: true });
  const env = { ...process.env, USERNAME: user, LEVEL: level, CAREER: career, ADDRESS: file };
  const args = ['node_modules/vitest/vitest.mjs', 'run', '--config', 'tests/seat/vitest.config.ts'];
  const world = spawn(process.execPath, args, {
    env: isPhone ? { ...env, PHONE: '1' } : env,
    stdio: 'inherit',
  });
  process.on('exit', () => world.kill());
  while (!existsSync(file) && world.exitCode === null) await wait(500);
  return readFileSync(file, 'utf8');
}

const isLevel = /^\d+$/.test(where);
const sandbox = where ? undefined : await startSandbox({ page: 'built' });
const ground = sandbox?.address ?? (isLevel ? await playedWorld(where) : where);
const address = `${ground}?debug=1&user=${user}${isPhone ? '&mobile=1' : ''}`;
const browser = await openBrowser();
const context = await browser.newContext({
  viewport: { width, height },
  hasTouch: isPhone,
  isMobile: isPhone,
});
const page = await context.newPage();
const told: string[] = [];
page.on('pageerror', ({ message }) => void told.push(`error: ${message}`));
page.on('console', (said) => {
  if (said.type() === 'error' || said.type() === 'warning') told.push(`${said.type()}: ${said.text()}`);
});
await page.goto(address);

const fingers = await context.newCDPSession(page);
/** The mouse, or a finger. */
const hand = isPhone
  ? {
      down: (x: number, y: number) =>
        fingers.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] }),
      move: (x: number, y: number) =>
        fingers.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y }] }),
      up: () => fingers.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
    }
  : {
      down: (x: number, y: number) => page.mouse.move(x, y).then(() => page.mouse.down()),
      move: (x: number, y: number) => page.mouse.move(x, y),
      up: () => page.mouse.up(),
    };

async function drag(x: number, y: number, toX: number, toY: number, seconds = 0.4): Promise<void> {
  const STEPS = 8;
  await hand.down(x, y);
  for (let step = 1; step <= STEPS; step++) {
    await hand.move(x + ((toX - x) * step) / STEPS, y + ((toY - y) * step) / STEPS);
    await wait((seconds * 1000) / STEPS);
  }
  await hand.up();
}

/** What a line can ask for: its first word, and what stands behind it. */
const doings: Record<string, (...words: string[]) => unknown> = {
  tap: (x, y) =>
    isPhone ? page.touchscreen.tap(Number(x), Number(y)) : page.mouse.click(Number(x), Number(y)),
  double: (x, y) => page.mouse.dblclick(Number(x), Number(y)),
  right: (x, y) => page.mouse.click(Number(x), Number(y), { button: 'right' }),
  point: (x, y) => page.mouse.move(Number(x), Number(y)),
  wheel: (by) => page.mouse.wheel(0, Number(by)),
  /** Stays on a place for some seconds. */
  hold: (x, y, seconds = '1') => drag(Number(x), Number(y), Number(x), Number(y), Number(seconds)),
  /** From a place to another one; with a number of seconds behind it slowly, as on the stick. */
  drag: (...numbers) => drag(...(numbers.map(Number) as [number, number, number, number, number?])),
  key: (name = '') => page.keyboard.press(name),
  type: (...words) => page.keyboard.type(words.join(' ')),
  wait: (seconds) => wait(Number(seconds) * 1000),
  reload: async () => {
    await page.goto(address);
  },
  /** An order of `sandbox/README.md`. */
  order: async (...words) => {
    const answer = await fetch(new URL('sandbox/do', ground), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: words.join(' '),
    });
    return answer.text();
  },
  /** What a line of script gives, as `game.gd.user.level`. */
  ask: async (...words) => JSON.stringify(await page.evaluate(words.join(' '))),
  end: async () => {
    await browser.close();
    await sandbox?.close();
    process.exit();
  },
};

let pictures = 0;
const server = createServer(async (request, response) => {
  const lines = (await text(request)).split('\n').filter((line) => line.trim());
  for (const line of lines) {
    const [name = '', ...words] = line.trim().split(/\s+/);
    try {
      const answer = await (doings[name] ?? (() => `unknown: ${name}`))(...words);
      if (answer) told.push(String(answer));
    } catch (error) {
      told.push(String(error));
    }
  }
  pictures += 1;
  const picture = `${folder}/${String(pictures).padStart(4, '0')}.png`;
  await page.screenshot({ path: picture }).catch((error: unknown) => told.push(String(error)));
  response.end(`${[...told.splice(0), `${process.cwd()}/${picture}`].join('\n')}\n`);
});
server.listen(Number(port), 'localhost', () => console.log(`${ground} sits at ${port}`));
