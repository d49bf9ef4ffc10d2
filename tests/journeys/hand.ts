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

/** So soon after a press, another one at its place would be the second half of a double tap. */
const SEEN = 400;
let pressed = { x: 0, y: 0 };

async function click(page: Page, find: string, choose: string): Promise<void> {
  for (let last: Spot | undefined; ; ) {
    const spot = await placeOf(page, find, choose);
    const { x, y, list, beyond } = spot;
    // A list glides for a while after it was scrolled, and slow machines draw a frame a second.
    if (!beyond && (!last || last.y === y)) {
      if (Math.hypot(x - pressed.x, y - pressed.y) < 20) await page.waitForTimeout(SEEN);
      pressed = { x, y };
      return page.mouse.click(x, y);
    }
    last = spot;
    // What it hides is scrolled to first.
    if (list && beyond) {
      await page.mouse.move(list.x, list.y);
      await page.mouse.wheel(0, beyond);
    }
    await page.waitForTimeout(1000);
  }
}

interface Spot extends PointData {
  /** The list that the view stands in, and how far it lies beyond its border. */
  list?: PointData;
  beyond?: number;
}

async function placeOf(page: Page, find: string, choose: string): Promise<Spot> {
  // As a function: pages that forbid to make code from texts allow it only at the first look.
  // oxlint-disable-next-line typescript/no-implied-eval
  const look = new Function(`
    const root = globalThis.game && (${find})();
    const view = root && (${choose})(root);
    if (!view) return undefined;
    const spot = game.where(view);
    let list = view.parent;
    while (list && !('maxScrollV' in list)) list = list.parent;
    if (!list || list.maxScrollV === 0) return spot;
    const middle = game.where(list);
    const scale = game.stage.renderer.canvas.getBoundingClientRect().width / game.stage.width;
    const half = ((list.height - view.height) / 2) * scale;
    const beyond = spot.y > middle.y + half ? spot.y - middle.y - half : Math.min(0, spot.y - middle.y + half);
    return { ...spot, list: middle, beyond: Math.ceil(Math.abs(beyond)) * Math.sign(beyond) };
  `) as () => Spot | undefined;
  const place = await page.waitForFunction(look);
  return (await place.jsonValue()) as Spot;
}
