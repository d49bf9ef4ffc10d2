/** Measures what players feel, each figure next to its baseline of the same run: `npm run bench`. */
import { execFileSync } from 'node:child_process';
import type { CDPSession, Page } from 'playwright-core';
import { ItemColumn } from '#config/rows/item';
import { itemCounts } from '#logic/text/items';
import { content } from '../../sandbox/content';
import { startSandbox } from '../../sandbox/startSandbox';
import { obey } from '../../sandbox/web/control';
import { buildInspected } from '../../tests/harness/inspected';
import { openBrowser } from '../../tests/journeys/browser';
import { enterGame } from '../../tests/journeys/enterGame';
import type * as InPage from './inPage';
import { sizes } from './sizes';
import { wayIn } from './wayIn';

const ENTITIES = 300;
const FIELD = { map: 1002, x: 60, y: 60 };
const MONSTER = 6004;
const LEVEL = 100;
const MAPS = 50;

const ms = (value: number): string => `${value.toFixed(2)} ms`;
const seconds = (value: number): string => `${(value / 1000).toFixed(1)} s`;
const mb = (value: number): string => `${value.toFixed(1)} MB`;
const print = (what: string, value: string, baseline: string): void =>
  console.log(`${what.padEnd(46)}${value.padStart(16)}   ${baseline}`);

execFileSync(process.execPath, ['tools/build.mjs'], { stdio: 'inherit' });
const { first, second, again } = await wayIn();
print('from the chosen role to the town, 10 Mbit/s', seconds(first.wait), 'at most 3 s');
print('downloads until the first step', mb(first.loaded / 1e6), 'at most 2.5 MB');
print(
  'the same on a second visit',
  seconds(second.wait),
  `at most 1.5 s; ${mb(second.loaded / 1e6)} downloaded`,
);
print('files loaded again that may be kept', String(again.length), again.join(' ') || 'none');

const sandbox = await startSandbox({
  crowd: 0,
  page: 'built',
  before: await buildInspected(),
  veterans: true,
});
const browser = await openBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  await enterGame(page, `${sandbox.address}?debug=1&user=bench`);
  // The features follow.
  await page.waitForFunction('game.gd.shengqi');
  const thread = await page.context().newCDPSession(page);
  await thread.send('Performance.enable', { timeDomain: 'threadTicks' });
  await run(page, 'drawSmall');

  await fillHero(page);
  const { items, relics, activities } = await run(page, 'belongings');
  console.log(`a hero with ${items} items, ${relics} relics and ${activities} running activities`);
  await run(page, 'gameFrames', 100);
  const whole = await cost(page, thread, 'gameFrames', 500);
  await run(page, 'showMainScreen', 0);
  const town = await cost(page, thread, 'gameFrames', 500);
  await run(page, 'showMainScreen', 1);
  print('a frame of his idle main screen', ms(whole - town), `at most 1 ms; the town behind it ${ms(town)}`);

  const windows = await run(page, 'guests');
  const rounds: Awaited<ReturnType<typeof openAll>>[] = [];
  for (let round = 0; round < 3; round++) rounds.push(await openAll(page, thread, windows));
  await visitMaps(page);
  const before = await memory(thread);
  // The best of three openings: the others may have had to tidy up after their predecessors.
  const slowest = windows
    .map((_, i) =>
      rounds.map((round) => round[i]!).reduce((one, other) => (other.time < one.time ? other : one)),
    )
    .sort((one, other) => other.time - one.time);
  const [first] = slowest;
  const next = slowest.slice(1, 4).map(({ name, time }) => `${name} ${ms(time)}`);
  print(
    `the slowest of ${windows.length} windows, ${first!.name}`,
    ms(first!.time),
    `at most 16 ms; ${next.join(', ')}`,
  );
  await openAll(page, thread, windows);
  await visitMaps(page);
  print('memory after all windows and 50 maps', mb(await memory(thread)), `once before ${mb(before)}`);

  await fillField(page);
  await run(page, 'gameFrames', 30);
  const frame = await cost(page, thread, 'gameFrames', 200);
  const { entities, pictures } = await run(page, 'copyStage');
  await run(page, 'bareFrames', 30);
  const bare = await cost(page, thread, 'bareFrames', 200);
  print(`a frame, ${entities} entities`, ms(frame), `their ${pictures} pictures in bare pixi ${ms(bare)}`);

  const COUNT = 10_000;
  const least = { decodings: Infinity, parsings: Infinity };
  // Taken in turns, many times: at first the engine is still learning the code, and pictures come between.
  for (let round = 0; round < 20; round++) {
    for (const name of ['decodings', 'parsings'] as const)
      least[name] = Math.min(least[name], (await cost(page, thread, name, COUNT)) * COUNT);
  }
  print(
    'decoding 10,000 creatures',
    ms(least.decodings),
    `at most a fifth more than JSON.parse of the same, ${ms(least.parsings)}`,
  );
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
  name: 'gameFrames' | 'bareFrames' | 'open' | 'decodings' | 'parsings',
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

/** Gives the hero a full bag, all relics, and the level at which everything is open. */
async function fillHero(page: Page): Promise<void> {
  const { world } = sandbox;
  obey(world, { do: 'level', level: LEVEL });
  const rows = Object.values(content.tables.shengqi).flatMap((groups) =>
    Object.values(groups ?? {}).flatMap((group) => Object.values(group ?? {})),
  );
  const materials = new Set(
    rows.flatMap(({ cost, costShow }) => itemCounts(`${cost}&${costShow}`)).map(({ itemId }) => itemId),
  );
  for (const item of materials) obey(world, { do: 'give', item, count: 1000 });
  await run(page, 'raiseRelics');
  await page.waitForFunction(`game.gd.player.level === ${LEVEL}`);
  const gear = Object.values(content.tables.item).filter((row) => (row?.[ItemColumn.slot] ?? 0) > 0);
  for (const row of gear.slice(0, 60)) obey(world, { do: 'give', item: row![ItemColumn.id] });
  await page.waitForFunction('game.gd.bag.equipList.length > 20');
}

/** Opens each window once, and says how long that takes. */
async function openAll(page: Page, thread: CDPSession, windows: readonly number[]) {
  const opened: { name: string; time: number }[] = [];
  for (const id of windows) {
    await run(page, 'furnish', id);
    const time = await cost(page, thread, 'open', 1, id);
    opened.push({ name: await run(page, 'close', id), time });
  }
  return opened;
}

/** Sends the hero to so many maps, again and again to the same ones when there are fewer. */
async function visitMaps(page: Page): Promise<void> {
  // Maps with an exit may send him home in the middle.
  const maps = [...sandbox.world.places.values()].filter(({ row }) => !row.mapquit).map(({ id }) => id);
  for (let i = 0; i < MAPS; i++) {
    const map = maps[i % maps.length]!;
    // Nobody looks after him there.
    obey(sandbox.world, { do: 'health', hp: 1e9 });
    obey(sandbox.world, { do: 'go', map, x: FIELD.x, y: FIELD.y });
    await page.waitForFunction(`game.gd.map.curMapId === ${map} && game.emIns.firstPlayer`);
  }
}

/** Sends the hero to the field and sets creatures around him that walk about. */
async function fillField(page: Page): Promise<void> {
  await run(page, 'watchCreatures');
  obey(sandbox.world, { do: 'go', ...FIELD });
  await page.waitForFunction(`game.gd.map.curMapId === ${FIELD.map} && game.emIns.firstPlayer`);
  obey(sandbox.world, { do: 'spawn', monster: MONSTER, count: ENTITIES, range: 8 });
  await page.waitForFunction(`game.emIns.getEntities().length > ${ENTITIES}`);
}
