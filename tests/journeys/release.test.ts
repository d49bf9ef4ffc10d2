/** The release as an operator puts it online: on a web server that knows nothing but files, beside the game server. */
import { readFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import { serveRelease } from '../../sandbox/web/releaseFiles';
import { openBrowser } from './browser';
import { enterGame } from './enterGame';
import { pressText, seeText } from './hand';

let web: Server;
let site: string;
let sandbox: Sandbox;
let browser: Browser;
let page: Page;
/** What the operator adds to the folder, or has in the place of its files. */
const own = new Map<string, string>();

beforeAll(async () => {
  web = createServer((request, response) => {
    const file = own.get(new URL(request.url!, site).pathname);
    if (file !== undefined) response.end(file);
    else if (!serveRelease(request, response)) response.writeHead(404).end();
  });
  await new Promise<void>((done) => void web.listen(0, '127.0.0.1', done));
  site = `http://localhost:${(web.address() as AddressInfo).port}`;
  [sandbox, browser] = await Promise.all([
    startSandbox({ crowd: 0, page: false, guests: [site] }),
    openBrowser(),
  ]);
  const list = await fetch(`${sandbox.address}serverlist/1/serverlist_1.txt`);
  own.set('/serverlist/1/serverlist_1.txt', await list.text());
  own.set('/account', '[]');
  const player = { username: 'ann', isTxdt: 1, debug: 1 };
  const settings = readFileSync('dist/release/launch.js', 'utf8');
  own.set('/launch.js', `${settings}Object.assign(js_gameVars, ${JSON.stringify(player)});`);
});
afterAll(async () => {
  await browser.close();
  await sandbox.close();
  web.close();
});
beforeEach(async () => {
  own.delete('/manifest.json');
  page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.setDefaultTimeout(300_000);
});
afterEach(() => page.close());

const newRelease = { game: ['resource/00/0_0.json', 'code/main-new.js'], page: 'code/index-new.js' };

test('it plays from nothing but files, and keeps playing when a new release takes its place', async () => {
  const asked: string[] = [];
  page.on('request', (request) => void asked.push(request.url()));
  await enterGame(page, site);
  expect(asked.filter((url) => !url.startsWith(site) && !url.startsWith('data:'))).toEqual([]);
  expect(sandbox.world.heroes.size).toBe(1);

  own.set('/manifest.json', JSON.stringify(newRelease));
  await page.evaluate("void game.resources.read('image', 'resource/assets/gone.png')");
  await seeText(page, '刷新游戏');
  await pressText(page, '稍后');
  await page.mouse.click(900, 420);
  await page.waitForFunction(() => game.emIns.firstPlayer!.gameObject.gridX > 63);
});

test('a page that is older than the game is loaded anew before they meet', async () => {
  await page.goto(site);
  await page.locator('#terms').check();
  await page.getByText('进入游戏').click();
  const start = page.getByText('开   始');
  await start.waitFor();
  own.set('/manifest.json', JSON.stringify(newRelease));
  await start.click();
  await page.getByText('游戏版本已更新，请重新进入游戏').waitFor();
  own.delete('/manifest.json');
  await page.getByText('确定').click();
  await page.locator('#terms').waitFor();
});
