/** A new player's first tasks, with nothing but his mouse: a talk, a walk, a hunt, a sword, a reward for each. */
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFailed } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import type { NpcTextDialog } from '#ui/features/npc/NpcTextDialog';
import type { GoodsRow } from '#ui/features/npc/OptionRow';
import type { MapPanel } from '#ui/features/worldmap/MapPanel';
import type { MiniMapPop } from '#ui/features/worldmap/MiniMapPop';
import type { StoreBuyItemAlert } from '#ui/framework/windows/StoreBuyItemAlert';
import { openBrowser } from './browser';
import { enterGame } from './enterGame';
import { press, pressText } from './hand';

const LAMP_OIL = 9001;

let sandbox: Sandbox;
let browser: Browser;
let page: Page;
/**
 * Errors of the page are gathered here and judged at the end of the journey.
 */
const errors: string[] = [];

beforeAll(async () => {
  // A fixed `random` takes chance out of the sandbox's rolls, and without a crowd the new player
  // is the only hero.
  [sandbox, browser] = await Promise.all([
    startSandbox({ crowd: 0, page: 'built', random: () => 0.45 }),
    openBrowser(),
  ]);
  page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  // This limits each single wait; the whole journey has the 600 seconds given at its end.
  page.setDefaultTimeout(150_000);
  page.on('pageerror', ({ message }) => void errors.push(message));
});
afterAll(async () => {
  // If the start failed, neither variable is set, and without `?.` the cleanup would hide the
  // first error behind its own.
  await browser?.close();
  await sandbox?.close();
});

it('leads a new player to his first reward', async () => {
  onTestFailed(async () => {
    await page.screenshot({ path: 'dist/journeys/firstDay.png' });
  });
  await enterGame(page, `${sandbox.address}?debug=1`);

  await press(page, () => game.uim.getUI(213));
  await pressText(page, '地图目标');
  await pressText(page, 'NPC');
  // The name is looked for in the list of the map panel alone. While that window is closed the
  // function gives undefined, and the press keeps waiting.
  await pressText(
    page,
    '镇长·杜三更',
    () => ((game.uim.getUI(804) as MiniMapPop | null)?.page as MapPanel | undefined)?.obj_gro,
  );

  // The hero finds the way from task to task by himself, and hunts when he is there.
  await pressText(page, '接受任务');
  await pressText(page, '完成任务');
  await pressText(page, '接受任务');

  await page.waitForFunction(() => game.gd.map.curMapId === 1002 && game.emIns.firstPlayer);
  await pressText(page, '完成任务');

  await pressText(page, '接受任务');
  // This is the sandbox's own hero, not the page's picture of him. The object is live, so the
  // level read at the end is the one he has by then.
  const [hero] = sandbox.world.heroes;
  expect(hero?.bag.count(LAMP_OIL), 'what the squirrels left').toBeGreaterThan(0);
  // The smith shows weapons of the hero's career first.
  await press(page, () => {
    // The dialog is recognised by having a `list_option`, as other views may share its layer.
    const talk = game.uim.layer(818).children.find((view): view is NpcTextDialog => 'list_option' in view);
    return (talk?.list_option.children as GoodsRow[] | undefined)?.find(({ data }) => data?.item);
  });
  await press(page, () => (game.uim.getUI(711) as StoreBuyItemAlert | null)?.btn_buy);
  await pressText(page, '穿戴');
  await pressText(page, '完成任务');
  // The page learns of the next task only after the reward, so the level is compared after this
  // wait.
  await page.waitForFunction(() => game.gd.task.currentMainTask?.id === 4);
  expect(hero?.level).toBeGreaterThan(2);
  expect(errors).toEqual([]);
}, 600_000);
