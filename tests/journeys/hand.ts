/** A player's hand in the browser: it waits for things to show, and presses them where they stand. */
import type { Container, PointData } from 'pixi.js';
import type { Page } from 'playwright-core';
import type { Stage } from '#platform/ui/Stage';
import type * as registry from '#registry';

declare global {
  /** What the page offers with `?debug=1`. */
  var game: Pick<typeof registry, 'gd' | 'cm' | 'uim' | 'emIns'> & { stage: Stage; where: Stage['where'] };
}

/** Gives a view; it runs in the page, and nothing of the test is known there. */
type Find = () => Container | null | undefined;

/** Presses a view as soon as there is one. */
export async function press(page: Page, find: Find): Promise<void> {
  await click(page, find.toString(), '(view) => view');
}

/** Presses what reads so, of several the one on top; `within` names the part of the screen that is meant. */
export async function pressText(page: Page, text: string, within: Find = () => game.stage): Promise<void> {
  await click(page, within.toString(), reads(text));
}

/** Waits until something reads so. */
export async function seeText(page: Page, text: string): Promise<void> {
  await placeOf(page, '() => game.stage', reads(text));
}

const reads = (text: string): string => `function find(view) {
    if (!view.visible || !view.renderable) return undefined;
    if ('textFlow' in view && view.text === ${JSON.stringify(text)}) return view;
    return view.children.toReversed().map(find).find(Boolean);
  }`;

async function click(page: Page, find: string, choose: string): Promise<void> {
  const { x, y } = await placeOf(page, find, choose);
  await page.mouse.click(x, y);
}

async function placeOf(page: Page, find: string, choose: string): Promise<PointData> {
  const place = await page.waitForFunction(`(() => {
    const root = globalThis.game && (${find})();
    const view = root && (${choose})(root);
    return view && game.where(view);
  })()`);
  return (await place.jsonValue()) as PointData;
}
