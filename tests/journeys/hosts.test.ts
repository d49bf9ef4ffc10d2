/** The way into the world in hosts other than a browser, each behind a stand-in of what it offers. */
import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import { openBrowser } from './browser';
import './hand';

const VERSION = '9.9';
let sandbox: Sandbox;
let browser: Browser;
let page: Page;
/**
 * The list is shared by the tests and emptied before each, so a test sees only the console of its
 * own page.
 */
const lines: string[] = [];
/** The list of the content and the code, which these hosts name or bring along themselves. */
let files: string[];

beforeAll(async () => {
  [sandbox, browser] = await Promise.all([startSandbox({ crowd: 0, page: 'built' }), openBrowser()]);
  const manifest = await fetch(`${sandbox.address}manifest.json`);
  // The order matters below: entry 0 is the list of the content, entry 1 the code.
  files = ((await manifest.json()) as { game: string[] }).game;
});
afterAll(async () => {
  await browser?.close();
  await sandbox?.close();
});
beforeEach(async () => {
  lines.length = 0;
  page = await browser.newPage({ viewport: { width: 844, height: 390 } });
  page.setDefaultTimeout(300_000);
  page.on('console', (message) => void lines.push(message.text()));
});
afterEach(() => page.close());

/** What the host adds to the launch settings; `undefined` takes one away. */
async function launchWith(settings: object, code = ''): Promise<void> {
  // JSON drops undefined fields, so they travel as null and the added script deletes them:
  // `username: undefined` ends as `delete js_gameVars.username`. A setting can therefore not be
  // given the value null.
  const text = JSON.stringify(settings, (_, value: unknown) => value ?? null);
  await page.route('**/launch.js', async (route) => {
    // The real settings are fetched and the additions put behind them, because `js_gameVars` has
    // to exist when they run. The route must stand before `play` opens the page.
    const reply = await route.fetch();
    const more = `for (const [name, value] of Object.entries(${text}))
      if (value === null) delete js_gameVars[name]; else js_gameVars[name] = value;`;
    await route.fulfill({ response: reply, body: `${await reply.text()}\n${more}\n${code}` });
  });
}

async function play(): Promise<void> {
  await page.goto(`${sandbox.address}?debug=1&mobile=1`);
  await page.getByText('我知道了').click();
  await page.locator('#terms').check();
  await page.getByText('进入游戏').click();
  await page.getByText('提 交').click();
  // `game` appears on the page only some time after the click, hence the chain of `?.`.
  await page.waitForFunction(() => globalThis.game?.emIns?.firstPlayer);
}

test('the Android shell logs the player in, checks the version and tells the notch', async () => {
  // With `username` taken away, the name has to come from the shell's answer to `ReqLogin`. The
  // answers are sent by a timer, so they arrive after `postMessage` has returned, as from a real
  // host. The checks at the end look for the account zoe and for the password in the console.
  await launchWith(
    { isAdroid: 1, publish: 1, username: undefined, resVersion: VERSION, cdnServer: '/', qufu_version: '/' },
    `globalThis.asked = [];
    globalThis.getSafeArea = () => '0.05,0,0,0';
    globalThis.appShell = {
      postMessage(name, text) {
        asked.push(name);
        const answers = { ReqLogin: ['ResLogin', 'zoe:secret:1:a:b'], ReqGetVersion: ['ResVersionFinish', ''] };
        if (answers[name]) setTimeout(() => appShellMessage(...answers[name]));
      },
    };`,
  );
  // The shell asks for the code under a name with a version. A digit must follow `main`, so
  // main9.9.js is caught and main-new.js is not; the reply is one line that imports the real code.
  await page.route(/\/main\d[^/]*\.js$/, (route) =>
    route.fulfill({ contentType: 'text/javascript', body: `import '/${files[1]}'` }),
  );
  await page.route('**/allmanifest*.json', async (route) =>
    route.fulfill({ response: await route.fetch({ url: sandbox.address + files[0] }) }),
  );
  await play();
  expect([...sandbox.world.accounts.values()].map(({ username }) => username)).toContain('zoe');
  expect(await page.evaluate('asked')).toContain('ReqGetVersion');
  expect(await page.evaluate(() => game.stage.safeLeft)).toBeGreaterThan(60);
  expect(lines.join('\n')).not.toContain('secret');
});

test('the mini-game runtime brings the code along, and keeps its files under their version', async () => {
  // The disk is a plain object in the page, left global so that the test can look into it. `unzip`
  // and `download` succeed without doing anything, and `showModal` never settles, so a dialog that
  // the game waits for would end in a timeout.
  await launchWith(
    { isWX: 1, adaptationBang: 40, resVersion: VERSION },
    `const disk = {};
    globalThis.miniGame = {
      showLoading() {}, hideLoading() {}, showModal: () => new Promise(() => {}),
      menuButton: () => ({ left: 700, bottom: 40 }),
      files: {
        exists: (path) => path in disk, read: (path) => disk[path], remove: (path) => delete disk[path],
        write: (path, text) => (disk[path] = text), makeFolder() {}, unzip: async () => {}, download: async () => {},
      },
    };
    globalThis.disk = disk;
    document.write('<script type="module" src="/${files[1]}"><\\/script>');`,
  );
  // The sandbox has no folders named after versions. A request for /9.9/resource/a.json is sent on
  // to /resource/a.json, which no longer fits the pattern and so is not redirected again.
  const versioned = /\/\d+\.\d+[\d.]*\/(resource|img|qufu_resource1)\//;
  await page.route(versioned, (route) =>
    route.fulfill({ status: 307, headers: { location: route.request().url().replace(versioned, '/$1/') } }),
  );
  await play();
  // The path is an array because a plain 'version.txt' would be read as the field `txt` of
  // `version`.
  expect(await page.evaluate('disk')).toHaveProperty(['version.txt'], expect.stringContaining('#'));
});
