/** Measures what players feel, each figure next to its baseline of the same run: `npm run bench`. */
import { execFileSync } from 'node:child_process';
import type { CDPSession, Page } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox';
import { buildInspected } from '../../tests/harness/inspected';
import { openBrowser } from '../../tests/journeys/browser';
import { enterGame } from '../../tests/journeys/enterGame';
import type * as InPage from './inPage';
import { sizes } from './sizes';
import { wayIn } from './wayIn';

const ENTITIES = 300;
const FIELD = { map: 1002, x: 60, y: 60 };
const MONSTER = 6004;
const Window = { PATROL: 695, BAG: 541 } as const;

const ms = (value: number): string => `${value.toFixed(2)} ms`;
const seconds = (value: number): string => `${(value / 1000).toFixed(1)} s`;
const mb = (value: number): string => `${value.toFixed(1)} MB`;
const print = (what: string, value: string, baseline: string): void =>
  console.log(`${what.padEnd(46)}${value.padStart(16)}   ${baseline}`);

execFileSync(process.execPath, ['tools/build.mjs'], { stdio: 'inherit' });
const { first, second, again } = await wayIn();
print('from the chosen role to the town, 10 Mbit/s', seconds(first.wait), 'at most 5 s');
print('downloads until the first step', mb(first.loaded / 1e6), 'at most 3 MB');
print('the same on a second visit', seconds(second.wait), `${mb(second.loaded / 1e6)} downloaded`);
print('files loaded again that may be kept', String(again.length), again.join(' ') || 'none');

const sandbox = await startSandbox({ crowd: 0, page: 'built', before: await buildInspected() });
const browser = await openBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  await enterGame(page, `${sandbox.address}?debug=1&user=bench`);
  const thread = await page.context().newCDPSession(page);
  await thread.send('Performance.enable', { timeDomain: 'threadTicks' });
  await run(page, 'drawSmall');

  await run(page, 'gameFrames', 100);
  const whole = await cost(page, thread, 'gameFrames', 500);
  await run(page, 'showMainScreen', 0);
  const town = await cost(page, thread, 'gameFrames', 500);
  await run(page, 'showMainScreen', 1);
  print('a frame of the idle main screen', ms(whole - town), `the town behind it ${ms(town)}`);

  await order({ do: 'level', level: 60 });
  await page.waitForFunction('game.gd.player.level === 60');

  for (const id of Object.values(Window)) {
    const first = await cost(page, thread, 'openings', 1, id);
    const parts = await run(page, 'partsOf', id);
    await run(page, 'openings', 30, id);
    const warm = await cost(page, thread, 'openings', 100, id);
    print(`a window of ${parts} parts opens and closes`, ms(warm), `the first time ${ms(first)}`);
  }
  const before = await memory(thread);
  await run(page, 'openings', 1000, Window.BAG);
  print('memory after 1,000 openings of a window', mb(await memory(thread)), `before them ${mb(before)}`);

  await fillField(page);
  await run(page, 'gameFrames', 30);
  const frame = await cost(page, thread, 'gameFrames', 200);
  const { entities, pictures } = await run(page, 'copyStage');
  await run(page, 'bareFrames', 30);
  const bare = await cost(page, thread, 'bareFrames', 200);
  print(`a frame, ${entities} entities`, ms(frame), `their ${pictures} pictures in bare pixi ${ms(bare)}`);

  const COUNT = 10_000;
  for (const warmUp of ['decodings', 'parsings'] as const) await run(page, warmUp, COUNT);
  const decode = (await cost(page, thread, 'decodings', COUNT)) * COUNT;
  const parse = (await cost(page, thread, 'parsings', COUNT)) * COUNT;
  print('decoding 10,000 creatures', ms(decode), `JSON.parse of the same ${ms(parse)}`);
} finally {
  await browser.close();
  await sandbox.close();
}
for (const { name, size, limit } of await sizes()) {
  print(`${name}, zipped`, `${(size / 1024).toFixed(0)} KB`, limit ? `at most ${limit} KB` : '');
}

/** Runs one of the measures in the page, among the game's own modules. */
async function run<N extends keyof typeof InPage>(page: Page, name: N, ...values: number[]) {
  const call = `inside.measures().then((measures) => measures.${name}(${values.join()}))`;
  return (await page.evaluate(call)) as ReturnType<(typeof InPage)[N]>;
}

/** What one of `count` repetitions takes of the page's thread, in milliseconds. Other programs don't count. */
async function cost(
  page: Page,
  thread: CDPSession,
  name: 'gameFrames' | 'bareFrames' | 'openings' | 'decodings' | 'parsings',
  count: number,
  id?: number,
): Promise<number> {
  const busy = async (): Promise<number> => {
    const { metrics } = await thread.send('Performance.getMetrics');
    return (metrics.find((metric) => metric.name === 'TaskDuration')?.value ?? 0) * 1000;
  };
  const before = await busy();
  await run(page, name, ...(id === undefined ? [count] : [count, id]));
  return ((await busy()) - before) / count;
}

/** Megabytes that the page's objects hold. */
async function memory(thread: CDPSession): Promise<number> {
  await thread.send('HeapProfiler.collectGarbage');
  return (await thread.send('Runtime.getHeapUsage')).usedSize / 2 ** 20;
}

async function order(detail: object): Promise<void> {
  const answer = await fetch(new URL('sandbox/do', sandbox.address), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(detail),
  });
  if (!answer.ok) throw new Error(await answer.text());
}

/** Sends the hero to the field and sets creatures around him that walk about. */
async function fillField(page: Page): Promise<void> {
  await run(page, 'watchCreatures');
  await order({ do: 'go', ...FIELD });
  await page.waitForFunction(`game.gd.map.curMapId === ${FIELD.map} && game.emIns.firstPlayer`);
  await order({ do: 'spawn', monster: MONSTER, count: ENTITIES, range: 8 });
  await page.waitForFunction(`game.emIns.getEntities().length > ${ENTITIES}`);
}
