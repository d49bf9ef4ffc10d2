import type { Page } from 'playwright-core';

/** The window that shows how far the game has loaded. */
const LOADING = 11;

/** From the start page into the world, as a new player goes. */
export async function enterGame(page: Page, address: string): Promise<void> {
  await chooseRole(page, address);
  await enterWorld(page);
}

export async function chooseRole(page: Page, address: string): Promise<void> {
  await page.goto(address);
  await page.locator('#terms').check();
  await page.getByText('进入游戏').click();
  // The page draws a career by lot: journeys always play the same one.
  await page.getByRole('button', { name: '战士' }).click();
}

export async function enterWorld(page: Page): Promise<void> {
  await page.getByText('提 交').click();
  await page.waitForFunction((loading) => {
    const { game } = globalThis as {
      game?: { emIns?: { firstPlayer: unknown }; uim: { getUI(id: number): unknown } };
    };
    return game?.emIns?.firstPlayer && !game.uim.getUI(loading);
  }, LOADING);
}
