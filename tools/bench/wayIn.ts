/** What a player waits for and downloads on his way in, over a line of 10 Mbit/s and 50 ms. */
import type { BrowserContext, Page } from 'playwright-core';
import { startSandbox } from '../../sandbox/startSandbox';
import { openBrowser } from '../../tests/journeys/browser';
import { chooseRole, enterWorld } from '../../tests/journeys/enterGame';

const LINE = { offline: false, latency: 50, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };
/** Milliseconds in which a player looks at the careers and at his name, at the least. The game comes meanwhile. */
const CHOICE = 5000;
/** Players have a Chinese font; where the bench runs there may be none. */
const FONT = ['*.woff2', '*/noto-sans*.css'];
/** Addresses that never mean another file. */
const LASTING = /\/(code|resource)\/|\?qufu_version=./;

interface Visit {
  /** Milliseconds from the choice of the role until the town stands. */
  wait: number;
  /** Bytes until the first step. */
  loaded: number;
  /** Files that may be kept for ever, by their addresses. */
  lasting: string[];
}

/** The first visit, and one with what the browser has kept of it; `again` came over the line in both. */
export async function wayIn(): Promise<{ first: Visit; second: Visit; again: string[] }> {
  const sandbox = await startSandbox({ crowd: 0, page: 'built' });
  const browser = await openBrowser();
  try {
    const context = await browser.newContext({ viewport: { width: 1280, height: 720 } });
    const address = `${sandbox.address}?debug=1&user=`;
    const first = await visit(context, `${address}ann`);
    const second = await visit(context, `${address}ben`);
    return { first, second, again: second.lasting.filter((file) => first.lasting.includes(file)) };
  } finally {
    await browser.close();
    await sandbox.close();
  }
}

async function visit(context: BrowserContext, address: string): Promise<Visit> {
  const page = await context.newPage();
  const line = await context.newCDPSession(page);
  await line.send('Network.enable');
  await line.send('Network.setBlockedURLs', { urls: FONT });
  await line.send('Network.emulateNetworkConditions', LINE);
  const kept = new Set<string>();
  const addresses = new Map<string, string>();
  let loaded = 0;
  const lasting: string[] = [];
  line.on('Network.responseReceived', ({ requestId, response }) => {
    addresses.set(requestId, response.url);
    if (response.fromDiskCache) kept.add(requestId);
  });
  line.on('Network.requestServedFromCache', ({ requestId }) => void kept.add(requestId));
  line.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const url = addresses.get(requestId) ?? 'data:';
    if (kept.has(requestId) || url.startsWith('data:')) return;
    loaded += encodedDataLength;
    if (LASTING.test(url)) lasting.push(url);
  });

  await chooseRole(page, address);
  await page.waitForTimeout(CHOICE);
  const start = performance.now();
  await enterWorld(page);
  const wait = performance.now() - start;
  await firstStep(page);
  const result = { wait, loaded, lasting };
  await page.close();
  return result;
}

async function firstStep(page: Page): Promise<void> {
  const column = 'game.emIns.firstPlayer.gameObject.gridX';
  const from = await page.evaluate(column);
  const hasMoved = (): Promise<boolean> => page.evaluate(`${column} !== ${from}`);
  for (let i = 0; !(await hasMoved()); i++) {
    // He puts away the window that greets him.
    await page.evaluate('while (game.uim.closeTopmost());');
    if (i % 10 === 0) await page.mouse.click(900, 420);
    await page.waitForTimeout(100);
  }
}
