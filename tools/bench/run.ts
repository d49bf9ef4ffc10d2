/** Measures what players feel, each figure next to its baseline of the same run: `npm run bench`. */
import type { Page } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox';
import { openBrowser } from '../../tests/journeys/browser';
import { enterGame } from '../../tests/journeys/enterGame';
import type * as InPage from './inPage';
import { sizes } from './sizes';

const ENTITIES = 300;
const FIELD = { map: 1002, x: 60, y: 60 };
const MONSTER = 6004;
const BAG = 541;

const ms = (value: number): string => `${value.toFixed(2)} ms`;
const mb = (value: number): string => `${value.toFixed(1)} MB`;
const print = (what: string, value: string, baseline: string): void =>
  console.log(`${what.padEnd(46)}${value.padStart(16)}   ${baseline}`);

const sandbox = await startSandbox({ crowd: 0, follows: false });
const browser = await openBrowser();
try {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  await enterGame(page, `${sandbox.address}?debug=1&user=bench`);
  await fillField(page);

  const frame = await measure(page, 'frames');
  print(
    `script of a frame, ${frame.entities} entities`,
    ms(frame.game),
    `their ${frame.pictures} pictures in bare pixi ${ms(frame.bare)}`,
  );
  const window = await measure(page, 'opening', BAG);
  print(`opening a window of ${window.parts} parts`, ms(window.warm), `the first time ${ms(window.first)}`);
  const message = await measure(page, 'decoding');
  print('decoding 10,000 creatures', ms(message.decode), `JSON.parse of the same ${ms(message.parse)}`);
  const heap = await measure(page, 'memory', BAG);
  print('memory after 1,000 openings of a window', mb(heap.after), `before them ${mb(heap.before)}`);
} finally {
  await browser.close();
  await sandbox.close();
}
for (const { name, size, limit } of await sizes()) {
  print(`${name}, zipped`, `${(size / 1024).toFixed(0)} KB`, limit ? `at most ${limit} KB` : '');
}

/** Runs a measure in the page, among the game's own modules. */
async function measure<N extends keyof typeof InPage>(page: Page, name: N, argument?: number) {
  const call = `import('/tools/bench/inPage.ts').then((measures) => measures.${name}(${argument ?? ''}))`;
  return (await page.evaluate(call)) as ReturnType<(typeof InPage)[N]>;
}

/** Sends the hero to the field and sets creatures around him that walk about. */
async function fillField(page: Page): Promise<void> {
  const order = async (detail: object): Promise<void> => {
    const answer = await fetch(new URL('sandbox/do', sandbox.address), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(detail),
    });
    if (!answer.ok) throw new Error(await answer.text());
  };
  await measure(page, 'watchCreatures');
  await order({ do: 'level', level: 60 });
  await order({ do: 'go', ...FIELD });
  await page.waitForFunction(`game.gd.map.curMapId === ${FIELD.map} && game.emIns.firstPlayer`);
  await order({ do: 'spawn', monster: MONSTER, count: ENTITIES, range: 8 });
  await page.waitForFunction(`game.emIns.getEntities().length > ${ENTITIES}`);
}
