/** Every window in a real browser, on both layouts. `SHOW=dist/windows` keeps their pictures. */
import { mkdirSync } from 'node:fs';
import type { Container } from 'pixi.js';
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import { obey } from '../../sandbox/web/control';
import type { Inside } from '../harness/inside';
import { buildInspected } from '../harness/inspected';
import type { openingsOf as AllOpenings } from '../harness/openings';
import { openBrowser } from './browser';
import { enterGame } from './enterGame';

declare global {
  var inside: Inside;
  var openingsOf: typeof AllOpenings;
  /** The windows that don't belong to the main screen. */
  var guests: number[];
  /** Draws once. */
  var nextFrame: () => void;
}

const folder = process.env.SHOW;
/** It grows with the windows. */
const PATIENCE = 1_800_000;
let sandbox: Sandbox;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  const before = await buildInspected();
  [sandbox, browser] = await Promise.all([startSandbox({ crowd: 0, page: 'built', before }), openBrowser()]);
});
afterAll(async () => {
  await browser.close();
  await sandbox.close();
});
afterEach(() => page.close());

/** Gives the page what windows are opened with in other tests, too. From then on it draws only when told. */
async function learn(): Promise<void> {
  const [{ openingsOf }, { allWindows }] = await Promise.all([inside.openings(), inside.windows()]);
  const guests = Object.keys(allWindows)
    .map(Number)
    .filter((id) => !game.uim.getUI(id));
  const frames: FrameRequestCallback[] = [];
  window.requestAnimationFrame = (draw) => frames.push(draw);
  const nextFrame = (): void => {
    for (const draw of frames.splice(0)) draw(performance.now());
  };
  Object.assign(globalThis, { openingsOf, guests, nextFrame });
}

const open = (id: number): void => void game.uim.show(id, openingsOf(id)[0], false);
const closeAll = (): void => {
  for (const id of guests) game.uim.hide(id);
};

/** What a window still waits for: itself, or the pictures that aren't there. */
function missing(id: number): string {
  const loading = (view: Container & { source?: unknown }): unknown[] => [
    ...(view.source && view.children.length === 0 ? [view.source] : []),
    ...view.children.flatMap(loading),
  ];
  const window = game.uim.getUI(id);
  return window ? loading(window).join() : 'the window';
}

/** Waits until a window stands there with all its pictures. */
async function isComplete(id: number): Promise<void> {
  let lacks = '';
  const here = async (): Promise<boolean> => !(lacks = await page.evaluate(missing, id));
  await vi.waitUntil(here, { timeout: 120_000, interval: 20 }).catch(() => {
    throw new Error(`window ${id} lacks ${lacks}`);
  });
}

/** Opens and closes so many windows, one after another, and says how many bytes are in use then. */
async function heapAfter(openings: number): Promise<number> {
  await page.evaluate(async (count) => {
    for (let i = 0; i < count; i++) {
      const id = guests[i % guests.length]!;
      game.uim.show(id, openingsOf(id)[0], false);
      for (const other of guests) game.uim.hide(other);
      // Closed windows end with the task, and their drawings with the frame.
      await Promise.resolve();
      if (i % guests.length === 0) nextFrame();
    }
    // The first frame still draws without them, the second forgets them.
    for (let i = 0; i < 2; i++) nextFrame();
  }, openings);
  const tools = await page.context().newCDPSession(page);
  await tools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await tools.send('Runtime.getHeapUsage');
  return usedSize;
}

test.each([
  { layout: 'desktop', size: { width: 1280, height: 720 } },
  { layout: 'mobile', size: { width: 1560, height: 720 } },
])(
  'every window opens on the $layout layout without an error',
  async ({ layout, size }) => {
    page = await browser.newPage({ viewport: size });
    page.setDefaultTimeout(300_000);
    const errors: string[] = [];
    let id = 0;
    const note = (text: string): void => void errors.push(`window ${id}: ${text}`);
    page.on('pageerror', ({ message }) => note(message));
    page.on('console', (line) => {
      if (line.type() === 'error') note(line.text());
    });
    // Phones are told something first.
    await page.addLocatorHandler(page.getByText('我知道了'), (button) => button.click());
    await enterGame(page, `${sandbox.address}?debug=1&user=${layout}&mobile=${Number(layout === 'mobile')}`);
    obey(sandbox.world, { do: 'level', level: 60 });
    await page.evaluate(learn);
    if (folder) mkdirSync(folder, { recursive: true });
    // Without graphics hardware the world takes most of a frame's time.
    else await page.evaluate(() => void (game.uim.layers.mainLayer.visible = false));

    for (id of await page.evaluate(() => guests)) {
      await page.evaluate(open, id);
      // Lists make their rows with the first frame.
      await page.evaluate(() => nextFrame());
      await isComplete(id);
      await page.evaluate(() => nextFrame());
      if (folder) await page.screenshot({ path: `${folder}/${id}-${layout}-browser.png` });
      await page.evaluate(closeAll);
    }
    expect(errors).toEqual([]);
    if (layout === 'mobile') return;
    // By then each window has opened more than once, and keeps what it keeps.
    const before = await heapAfter(1000);
    expect((await heapAfter(1000)) - before, 'memory left over by 1,000 openings').toBeLessThan(3_000_000);
    expect(errors).toEqual([]);
  },
  PATIENCE,
);
