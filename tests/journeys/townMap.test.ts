/** The map of the town leads a new player to who waits for him. */
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFailed } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import type { MapPanel } from '#ui/features/worldmap/MapPanel';
import type { MiniMapPop } from '#ui/features/worldmap/MiniMapPop';
import { openBrowser } from './browser';
import { enterGame } from './enterGame';
import { press, pressText } from './hand';

/**
 * Filled in `beforeAll`, so nothing may read these three while the file is still being loaded.
 */
let sandbox: Sandbox;
let browser: Browser;
let page: Page;
const errors: string[] = [];

beforeAll(async () => {
  [sandbox, browser] = await Promise.all([
    startSandbox({ crowd: 0, page: 'built', random: () => 0.45 }),
    openBrowser(),
  ]);
  page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.setDefaultTimeout(300_000);
  // Listens before the game is entered, so that an error while it loads counts at the end, too.
  page.on('pageerror', ({ message }) => void errors.push(message));
});
afterAll(async () => {
  // Still undefined when the start failed; `?.` keeps a second error from joining the first.
  await browser?.close();
  await sandbox?.close();
});

it('leads from the list of its people to the first reward', async () => {
  onTestFailed(async () => {
    await page.screenshot({ path: 'dist/journeys/townMap.png' });
  });
  await enterGame(page, `${sandbox.address}?debug=1`);

  await press(page, () => game.uim.getUI(213));
  await pressText(page, '地图目标');
  await pressText(page, 'NPC');
  // The function gives undefined, not an error, as long as window 804 or its page isn't there.
  await pressText(
    page,
    '镇长·杜三更',
    () => ((game.uim.getUI(804) as MiniMapPop | null)?.page as MapPanel | undefined)?.obj_gro,
  );

  await pressText(page, '接受任务');
  await pressText(page, '完成任务');
  // Task 2 has to be there before the errors are read, so that those on the way to it count.
  await page.waitForFunction(() => game.gd.task.currentMainTask?.id === 2);
  expect(errors).toEqual([]);
}, 900_000);
