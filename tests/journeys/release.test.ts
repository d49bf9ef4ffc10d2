/**
 * The release as an operator puts it online: on a web server that knows nothing but files, from a folder of it, under the
 * policy that the README names, beside the game server.
 */
import { createHash } from 'node:crypto';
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

/**
 * The release lies below the root, so an address that starts at the root of the server misses it.
 */
const FOLDER = '/online/client';
/**
 * If the README has no such line the policy is empty, and the test of the hashes fails.
 */
const policy = /Content-Security-Policy "(.+)"/.exec(readFileSync('README.md', 'utf8'))?.[1] ?? '';
let web: Server;
let site: string;
let sandbox: Sandbox;
let browser: Browser;
let page: Page;
/** What the operator adds to the folder, or has in the place of its files. */
const own = new Map<string, string>();
/** What comes half the next time that it is asked for, as while the folder is being filled. */
const halves: RegExp[] = [];
/**
 * Shared by all pages; `afterEach` empties it while checking.
 */
const refused: string[] = [];

beforeAll(async () => {
  web = createServer((request, response) => {
    const { pathname } = new URL(request.url!, 'http://localhost');
    // /online/client/launch.js becomes /launch.js, while /launch.js itself becomes /nowhere and is
    // answered with 404.
    const path = pathname.startsWith(`${FOLDER}/`) ? pathname.slice(FOLDER.length) : '/nowhere';
    response.setHeader('Content-Security-Policy', policy);
    const file = own.get(path);
    const half = halves.findIndex((name) => name.test(path));
    if (half >= 0) {
      // The entry is taken out before the reply, so the same file comes whole the next time.
      halves.splice(half, 1);
      const whole = readFileSync(`dist/release${path}`);
      const type = path.endsWith('.js') ? 'text/javascript' : 'application/json';
      // The browser may keep the half for a year, so simply asking for the same address again
      // could bring the half back from its cache.
      response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'max-age=31536000, immutable' });
      response.end(whole.subarray(0, whole.length / 2));
    } else if (file !== undefined) response.end(file);
    else {
      // `serveRelease` gets the path as seen from the root of the release. When it reports that it
      // has not answered, the 404 is sent here.
      request.url = request.url!.replace(FOLDER, '');
      if (path === '/nowhere' || !serveRelease(request, response)) response.writeHead(404).end();
    }
  });
  // Port 0 lets the system choose a free one. The sandbox starts only afterwards, because it has
  // to be told this origin as a guest.
  await new Promise<void>((done) => void web.listen(0, '127.0.0.1', done));
  const origin = `http://localhost:${(web.address() as AddressInfo).port}`;
  site = `${origin}${FOLDER}/`;
  [sandbox, browser] = await Promise.all([
    startSandbox({ crowd: 0, page: false, guests: [origin] }),
    openBrowser(),
  ]);
  // The list of servers comes from the running sandbox and is then offered as a plain file of the
  // site.
  const list = await fetch(`${sandbox.address}serverlist/1/serverlist_1.txt`);
  own.set('/serverlist/1/serverlist_1.txt', await list.text());
  own.set('/account', '[]');
  const player = { username: 'ann', isTxdt: 1, debug: 1 };
  const settings = readFileSync('dist/release/launch.js', 'utf8');
  // The additions stand behind the shipped settings and so win over them.
  own.set('/launch.js', `${settings}Object.assign(js_gameVars, ${JSON.stringify(player)});`);
});
afterAll(async () => {
  await browser.close();
  await sandbox.close();
  web.close();
});
beforeEach(async () => {
  // Each test starts with the shipped manifest, even if the one before stopped halfway.
  own.delete('/manifest.json');
  page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.setDefaultTimeout(300_000);
  page.on('console', (line) => {
    if (line.text().includes('Content Security Policy')) refused.push(line.text());
  });
});
afterEach(async () => {
  // Closing comes first, so the page adds no more lines. `splice(0)` hands over the lines and
  // empties the list, which keeps one test's refusals out of the next.
  await page.close();
  expect(refused.splice(0)).toEqual([]);
});

/**
 * Only the names matter: they differ from the shipped ones, which makes the page take this for
 * another release.
 */
const newRelease = { game: ['resource/00/0_0.json', 'code/main-new.js'], page: 'code/index-new.js' };

test('the policy of the README knows the script and the style of the page', () => {
  const html = readFileSync('dist/release/index.html', 'utf8');
  // The policy holds the hash of the exact text between the tags, so changing even a space there
  // calls for a new hash in the README. Tags with attributes are not matched.
  for (const [, content] of html.matchAll(/<(?:script|style)>(.*?)<\//gs))
    expect(policy).toContain(`'sha256-${createHash('sha256').update(content!).digest('base64')}'`);
});

test('it plays from nothing but files, and keeps playing when a new release takes its place', async () => {
  const asked: string[] = [];
  page.on('request', (request) => void asked.push(request.url()));
  await enterGame(page, site);
  // Every request has to stay within the folder or be a data address.
  expect(asked.filter((url) => !url.startsWith(site) && !url.startsWith('data:'))).toEqual([]);
  expect(sandbox.world.heroes.size).toBe(1);

  own.set('/manifest.json', JSON.stringify(newRelease));
  // The picture does not exist, and the failed read leads the game to offer a refresh. `void`
  // keeps the test from waiting for the read itself.
  await page.evaluate("void game.resources.read('image', 'resource/assets/gone.png')");
  await seeText(page, '刷新游戏');
  await pressText(page, '稍后');
  await page.mouse.click(900, 420);
  // The hero still walks where the click sent him, so putting the refresh off has not stopped the
  // game.
  await page.waitForFunction(() => game.emIns.firstPlayer!.gameObject.gridX > 63);
});

test('a file that came half once keeps nobody out', async () => {
  const { game } = JSON.parse(readFileSync('dist/release/manifest.json', 'utf8')) as { game: string[] };
  // Code of the page, the list of the files and the code of the game, which the page asks for ahead.
  halves.push(/code\/pageAddress-/, ...game.map((file) => new RegExp(file)));
  const enterAgain = async (): Promise<void> => {
    await page.locator('#terms').check();
    await page.getByText('进入游戏').click();
    await page.getByText('开   始').click();
  };
  await page.goto(site);
  await enterAgain();
  await page.getByText('游戏加载失败').waitFor();
  // An empty list proves that every one of these files was asked for and came half, so the second
  // try gets them whole.
  expect(halves).toEqual([]);
  await page.getByText('确定').click();
  await enterAgain();
  await page.waitForFunction(() => globalThis.game?.emIns?.firstPlayer);
});

test('a page that is older than the game is loaded anew before they meet', async () => {
  await page.goto(site);
  await page.locator('#terms').check();
  await page.getByText('进入游戏').click();
  const start = page.getByText('开   始');
  await start.waitFor();
  // The manifest changes only once the start button shows, so the page has loaded as the old
  // release and meets the new one at the click.
  own.set('/manifest.json', JSON.stringify(newRelease));
  await start.click();
  await page.getByText('游戏版本已更新，请重新进入游戏').waitFor();
  // Removed before the confirmation, so that the page loaded anew fits the manifest again.
  own.delete('/manifest.json');
  await page.getByText('确定').click();
  await page.locator('#terms').waitFor();
});
