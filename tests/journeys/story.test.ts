/** A new player's first tasks, with touches on what his screen offers: talks, hunts, a sword, a skill, herbs to gather. */
import type { Container } from 'pixi.js';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFailed } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import type { StoreBuyItemAlert } from '#ui/framework/windows/StoreBuyItemAlert';
import type { NpcDialogBase } from '#ui/features/npc/NpcDialogBase';
import { openBrowser } from './browser';
import { enterGame } from './enterGame';

/** Software graphics draw ten pictures a second: enough for a life in fast motion. */
const SPEED = 3;
/** The task after the one that wants herbs. */
const LAST = 9;

let sandbox: Sandbox;
let browser: Browser;

beforeAll(async () => {
  [sandbox, browser] = await Promise.all([
    startSandbox({ crowd: 0, page: 'built', speed: SPEED }),
    openBrowser(),
  ]);
});
afterAll(async () => {
  await browser?.close();
  await sandbox?.close();
});

/** Runs in the page: where a player would press next. */
function nextPress(turn: number): { x: number; y: number } | undefined {
  const offers = [
    '使用',
    '完成任务',
    '接受任务',
    '穿戴',
    turn % 2 ? '新手装备' : '一键回收',
    '木剑',
    '《回风斩》',
  ];
  const find = (view: Container, text: string): Container | undefined => {
    if (!view.visible || !view.renderable) return undefined;
    if ('textFlow' in view && (view as Container & { text?: string }).text === text) return view;
    for (const child of view.children.toReversed()) {
      const found = find(child, text);
      if (found) return found;
    }
    return undefined;
  };
  // Who wants to go on closes what lies over the talk.
  if (turn % 15 === 14) game.uim.closeTopmost();
  // Who has what he came for leaves the shop.
  if (find(game.stage, '已经有了，再买也用不上')) {
    game.uim.closeTopmost();
    const talk = game.uim.layers.chatLayer.children.find((view) => 'btn_close' in view);
    return talk && game.where((talk as NpcDialogBase).btn_close!);
  }
  const buy = (game.uim.getUI(711) as StoreBuyItemAlert | null)?.btn_buy;
  const texts = turn % 10 === 0 ? [...offers, '[主线]'] : offers;
  const view = buy ?? texts.map((text) => find(game.stage, text)).find(Boolean);
  return view && game.where(view);
}

it.each([
  { layout: 'desktop', size: { width: 1280, height: 720 } },
  { layout: 'phone', size: { width: 844, height: 390 } },
])(
  'the first tasks lead a new player on by themselves on a $layout',
  async ({ layout, size }) => {
    const page = await browser.newPage({ viewport: size });
    page.setDefaultTimeout(300_000);
    const errors: string[] = [];
    page.on('pageerror', ({ message }) => void errors.push(message));
    onTestFailed(async () => {
      await page.screenshot({ path: `dist/journeys/story-${layout}.png` });
    });
    await page.addInitScript((speed) => {
      const now = performance.now.bind(performance);
      performance.now = () => now() * speed;
    }, SPEED);
    // Phones are told something first.
    await page.addLocatorHandler(page.getByText('我知道了'), (button) => button.click());
    await enterGame(page, `${sandbox.address}?debug=1&user=${layout}&mobile=${Number(layout === 'phone')}`);
    const task = (): Promise<number> => page.evaluate(() => game.gd.task.currentMainTask?.id ?? 0);
    for (let turn = 0; turn < 1200 && (await task()) < LAST; turn++) {
      const spot = await page.evaluate(nextPress, turn);
      if (spot) await page.mouse.click(spot.x, spot.y);
      await page.waitForTimeout(300);
    }
    expect(await task()).toBe(LAST);
    expect(errors).toEqual([]);
    await page.close();
  },
  900_000,
);
