import type { Page } from 'playwright-core';

interface Shown {
  visible: boolean;
  text?: unknown;
  children: Shown[];
}
interface Game {
  stage: Shown;
  where(view: Shown): { x: number; y: number };
}

/** Waits until a text can be read on the game's canvas. Gives its place on the page. */
export async function findText(page: Page, text: string): Promise<{ x: number; y: number }> {
  const place = await page.waitForFunction((wanted) => {
    const { game } = globalThis as unknown as { game?: Game };
    const find = (view: Shown): Shown | undefined => {
      if (!view.visible) return undefined;
      if (view.text === wanted) return view;
      for (const child of view.children) {
        const found = find(child);
        if (found) return found;
      }
      return undefined;
    };
    const found = game && find(game.stage);
    return found && game.where(found);
  }, text);
  return (await place.jsonValue())!;
}

/** Taps what bears a text on the canvas. */
export async function tapText(page: Page, text: string): Promise<void> {
  const { x, y } = await findText(page, text);
  await page.mouse.click(x, y);
}
