/** From the start page into the world, and what may go wrong on the way and after it. */
import type { Browser, Page, Route } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { UserModel } from '#net/models/UserModel';
import { reply } from '../../sandbox/server/messages';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import { obey } from '../../sandbox/web/control';
import { openBrowser } from './browser';
import { enterGame } from './enterGame';
import { pressText, seeText } from './hand';

const BAG = 541;
/**
 * For `expect.poll`, which knows nothing of the page's own default timeout and would give up after
 * a second.
 */
const patience = { timeout: 300_000 };
let sandbox: Sandbox;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  [sandbox, browser] = await Promise.all([startSandbox({ crowd: 0, page: 'built' }), openBrowser()]);
});
afterAll(async () => {
  await browser.close();
  await sandbox.close();
});
beforeEach(async () => {
  // A page made by the browser itself has a context of its own: routes and storage end with the
  // test. The sandbox is shared, and keeps the accounts and heroes of earlier tests.
  page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.setDefaultTimeout(300_000);
});
afterEach(() => page.close());

const missing = (route: Route): Promise<void> => route.fulfill({ status: 404 });
/**
 * Each test takes another user, so that none begins with the role that an earlier one made.
 */
const address = (user: string): string => `${sandbox.address}?debug=1&user=${user}`;

/** The hero's cell, once he stands in the world and the connection is there. */
const cell = async (): Promise<number[]> => {
  // Compares with undefined because column 0 is a cell, too. The array counts as true even as [0,
  // 0], which ends the wait.
  const place = await page.waitForFunction(() => {
    const { gridX, gridY } = globalThis.game?.emIns?.firstPlayer?.gameObject ?? {};
    return gridX !== undefined && !game.gd.serv.reconnecting && [gridX, gridY];
  });
  return (await place.jsonValue()) as number[];
};

test('a hero whose connection is cut comes back to his place; a restart of the server leads to a new login', async () => {
  await enterGame(page, address('ann'));
  // The first hero of the world is ann's only because nobody has entered before her: this test has
  // to run first.
  const [hero] = [...sandbox.world.heroes];
  // Plain numbers, taken once: from 10, 10 he is sent to 12, 11, and the checks below compare with
  // that, wherever the hero object moves later.
  const free = { x: hero!.x + 2, y: hero!.y + 1 };
  obey(sandbox.world, { do: 'go', ...free });
  await expect.poll(cell, patience).toEqual([free.x, free.y]);

  obey(sandbox.world, { do: 'drop' });
  await seeText(page, '您已断开连接，是否重连!');
  await pressText(page, '重连');
  // The server has to have his connection back before his cell is read, or the old picture of the
  // world could pass for the new one.
  await expect.poll(() => !!hero!.client, patience).toBe(true);
  expect(await cell()).toEqual([free.x, free.y]);

  // The text goes out while the connection still stands; the cut comes after it. This time the way
  // leads to the start page, not back into the world.
  obey(sandbox.world, { do: 'restart', text: '服务器重启中' });
  obey(sandbox.world, { do: 'drop' });
  await seeText(page, '服务器重启中');
  await pressText(page, '确定');
  await page.locator('#terms').waitFor();
});

test('files that are missing are told, and had as soon as they are there', async () => {
  // After so many misses a route steps aside and the real file is served. It has to stand before
  // the page is opened.
  await page.route('**/serverlist/**', missing, { times: 1 });
  // Whenever a page loads it ahead, and once when it is needed.
  await page.route('**/code/main-*.js', missing, { times: 2 });
  // The last star also takes addresses that go on behind `.js`, as with a query; without it the
  // pattern would have to end there.
  await page.route('**/code/features-*.js*', missing, { times: 3 });
  await page.goto(address('ben'));
  await page.getByText('服务器列表加载失败').waitFor();
  await page.getByText('确定').click();
  await page.locator('#terms').check();
  await page.getByText('进入游戏').click();
  await page.getByText('提 交').click();
  await page.getByText('游戏加载失败').waitFor();
  await page.getByText('确定').click();
  // The page begins anew, now with the server where he has a role.
  await page.getByText('进入游戏').click();
  await page.getByText('开   始').click();
  // The waiting inside `cell` is the real check: it gives nothing until he stands in the world.
  expect(await cell()).toHaveLength(2);
  await page.evaluate((bag) => void game.uim.show(bag), BAG);
  await page.waitForFunction((bag) => game.uim.getUI(bag), BAG);
});

test('a refused login says why, once, and leads back to the start page', async () => {
  let logins = 0;
  // Never connected to the server, so the page talks to this handler alone. An address with
  // s1.localhost fits the pattern.
  await page.routeWebSocket(/s\d+\.localhost/, (socket) => {
    socket.onMessage(() => {
      logins += 1;
      // The answer has to leave before the socket closes. A second try to log in would be answered
      // the same way and make `logins` 2.
      socket.send(Buffer.from(reply(UserModel, 14, '账号已被封停')));
      void socket.close();
    });
  });
  await page.goto(address('eve'));
  await page.locator('#terms').check();
  await page.getByText('进入游戏').click();
  await page.getByText('账号已被封停').waitFor();
  // One message means that nobody tried again by himself; zero means that the closed socket wasn't
  // told as a failure of its own.
  expect([logins, await page.getByText('连接失败').count()]).toEqual([1, 0]);
  await page.getByText('确定').click();
  await expect.poll(() => page.getByText('账号已被封停').count(), patience).toBe(0);
  await page.locator('#terms').waitFor();
});

test('a hint leaves the buttons where they are, and who types a name is given time for it', async () => {
  await page.goto(address('may'));
  const start = page.getByText('进入游戏');
  const before = await start.boundingBox();
  await start.click();
  await page.getByText('请先阅读并勾选协议!').waitFor();
  // Place and size both have to be the same: a hint that pushed the button down by a single pixel
  // would fail here.
  expect(await start.boundingBox()).toEqual(before);
  await page.locator('#terms').check();
  await start.click();
  // Waits until the countdown shows 27 to 20. From there it can't reach 29 or 30 by running on, so
  // the check below proves that typing set it back.
  await page.getByText(/\(2[0-7]\)/).waitFor();
  await page.getByLabel('名字').pressSequentially('小');
  expect(await page.locator('.countdown').textContent()).toMatch(/\((30|29)\)/);
});

test('what is refused can be tried again: a server in maintenance, and a name that is taken', async () => {
  // Needs a hero left by an earlier test; run alone, this one finds no name here and throws.
  const taken = [...sandbox.world.accounts.values()].flatMap(({ heroes }) => heroes)[0]!.name;
  await page.goto(address('joe'));
  await page.locator('#terms').check();
  await page.locator('.start-controls .server').click();
  const closed = page.locator('.server-list [data-state="4"]');
  await closed.click();
  await page.getByText('服务器维护中').waitFor();
  // Set only after the first refusal, so that the list came with its closed server before. From
  // now on each list has state 2 in the third field of every row.
  await page.route('**/serverlist/**', async (route) => {
    const reply = await route.fetch();
    const list = (await reply.json()) as { servers: unknown[][] };
    for (const server of list.servers) server[2] = 2;
    await route.fulfill({ response: reply, json: list });
  });
  // One step a round: close the message if it is told, otherwise click the closed server. Both are
  // looked at before the step, so only a round that found neither ends the poll. The click gets
  // one second and may fail, since the list can change under it.
  const tryAgain = async (): Promise<boolean> => {
    const isTold = await page.getByText('服务器维护中').isVisible();
    const isClosed = (await closed.count()) > 0;
    if (isTold) await page.keyboard.press('Enter');
    else if (isClosed) await closed.click({ timeout: 1000 }).catch(() => {});
    return !isTold && !isClosed;
  };
  await expect.poll(tryAgain, { ...patience, interval: 2000 }).toBe(true);
  await page.locator('.server-list .server').nth(1).click();

  await page.getByText(/\(2[0-7]\)/).waitFor();
  await page.getByLabel('名字').fill(taken);
  await page.getByText('提 交').click();
  await page.getByText('角色名已存在').waitFor();
  await page.getByText('随机').click();
  await expect.poll(() => page.getByLabel('名字').inputValue(), patience).not.toBe(taken);
  // Two quick clicks ask twice for a hero; the account must still end up with one, as counted
  // below.
  await page.getByText('提 交').dblclick();
  expect(await cell()).toHaveLength(2);
  const account = [...sandbox.world.accounts.values()].find(({ username }) => username === 'joe');
  expect(account!.heroes).toHaveLength(1);
});

test('a list of 2,000 servers can be looked through to the first one', async () => {
  await page.route('**/serverlist/**', async (route) => {
    const reply = await route.fetch();
    const list = (await reply.json()) as { servers: unknown[][]; pagenum: number };
    // Leaves out name and number and keeps the rest of a real row as the pattern: `i` 0 becomes
    // 长街1 with number 1, `i` 1999 becomes 长街2000.
    const [, , ...server] = list.servers[0]!;
    list.servers = Array.from({ length: 2000 }, (_, i) => [`长街${i + 1}`, i + 1, ...server]);
    list.pagenum = 100;
    await route.fulfill({ response: reply, json: list });
  });
  await page.goto(address('leo'));
  await page.locator('#terms').check();
  await page.locator('.start-controls .server').click();
  await page.locator('.server-list').getByText('长街2000').waitFor();
  await page.getByText('1-100区', { exact: true }).click();
  const servers = page.locator('.server-list .server');
  expect(await servers.count()).toBe(100);
  // The rows run from high to low, so the last of the hundred is 长街1.
  await servers.last().click();
  await page.getByText('提 交').waitFor();
  expect(await page.locator('.server-name').textContent()).toBe('长街1');
});

test('a browser without WebGL plays, too', async () => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => void errors.push(message));
  await page.addInitScript(() => {
    for (const { prototype } of [HTMLCanvasElement, OffscreenCanvas]) {
      // Kept before it is replaced; looked up later, it would be the replacement, calling itself
      // without end.
      const getContext = prototype.getContext as (...wanted: unknown[]) => unknown;
      // A `function`, not an arrow: `this` has to be the canvas that was asked. Both webgl and
      // webgl2 get null, 2d goes through.
      const without = function (this: unknown, kind: string, ...options: unknown[]): unknown {
        return kind.startsWith('webgl') ? null : getContext.call(this, kind, ...options);
      };
      Object.assign(prototype, { getContext: without });
    }
  });
  await enterGame(page, address('sue'));
  await page.keyboard.press('b');
  await page.waitForFunction((bag) => game.uim.getUI(bag), BAG);
  expect(errors).toEqual([]);
});
