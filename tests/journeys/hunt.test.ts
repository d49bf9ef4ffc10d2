/** A hunt by hand and by itself, from the first tap to what is in the bag. */
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import { obey } from '../../sandbox/web/control';
import { when } from '../../sandbox/world/happenings';
import { openBrowser } from './browser';
import { enterGame } from './enterGame';

/**
 * Only what the functions below read of the game's entities; drops and the hero may lack a
 * `monsterObject`.
 */
interface Seen {
  view: object;
  gameObject: { gridX: number; gridY: number };
  monsterObject?: { isDead: number; monsterid: number };
}
interface Game {
  emIns: {
    firstPlayer: Seen | null;
    getAllMonster(): Record<string, Seen>;
    getAllDrop(): Record<string, Seen>;
  };
  gd: {
    map: { curMapId: number };
    arpgInst: { setAutoFight(type: number): void };
    bag: { getCount(item: number): number };
  };
  where(view: object): { x: number; y: number };
}

/**
 * Spread into the `go` command as it stands, and its `map` tells when the page has arrived.
 */
const FIELD = { map: 1002, x: 28, y: 60 };
/** It always leaves the oil that it has stolen. */
const SQUIRREL = 6002;
const LAMP_OIL = 9001;
let sandbox: Sandbox;
let browser: Browser;
let page: Page;
/**
 * Counted in the test's own process, where the sandbox runs, and not read from the page.
 */
let kills = 0;
const errors: string[] = [];

beforeAll(async () => {
  [sandbox, browser] = await Promise.all([startSandbox({ crowd: 0, page: 'built' }), openBrowser()]);
  // Registered before any player enters, so no kill is missed.
  when('killed', () => {
    kills += 1;
  });
  page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.setDefaultTimeout(300_000);
  page.on('pageerror', ({ message }) => void errors.push(message));
});
afterAll(async () => {
  await browser.close();
  await sandbox.close();
});

/** Where a near drop or, without one, some near prey is on the page. Who misses one that runs tries another. */
async function next(prey: number): Promise<{ x: number; y: number }> {
  const place = await page.waitForFunction((monsterId) => {
    // The function runs in the page, so the kind of prey has to be handed over as an argument.
    const { emIns, where } = (globalThis as unknown as { game: Game }).game;
    const hero = emIns.firstPlayer!.gameObject;
    // The longer of the two axes counts, so a diagonal step is one. From (28, 60) to (33, 57) it
    // is 5, which is under 7 and therefore near.
    const distance = ({ gameObject: { gridX, gridY } }: Seen) =>
      Math.max(Math.abs(gridX - hero.gridX), Math.abs(gridY - hero.gridY));
    // Dead monsters can still be listed for a while; a click on one would be wasted.
    const monsters = Object.values(emIns.getAllMonster()).filter(
      ({ monsterObject }) => monsterObject?.monsterid === monsterId && !monsterObject.isDead,
    );
    const [drops, prey] = [Object.values(emIns.getAllDrop()), monsters].map((kind) =>
      kind.filter((one) => distance(one) < 7),
    ) as [Seen[], Seen[]];
    // Drops go before prey, so that the leavings are picked up before the next fight.
    const all = drops.length > 0 ? drops : prey;
    // From an empty list this takes index 0 and gets undefined, and the wait then looks again
    // until something is near.
    const seen = all[Math.floor(Math.random() * all.length)];
    if (!seen) return undefined;
    const { x, y } = where(seen.view);
    // A drop is clicked at its very place, a monster 16 pixels higher: at y 300 the click goes to
    // 284.
    return { x, y: drops.length > 0 ? y : y - 16 };
  }, prey);
  return (await place.jsonValue())!;
}

const held = (): Promise<number> =>
  page.evaluate((item) => (globalThis as unknown as { game: Game }).game.gd.bag.getCount(item), LAMP_OIL);

test('a tapped monster is fought and its leavings end in the bag; the automatic fight goes on alone', async () => {
  await enterGame(page, `${sandbox.address}?debug=1&user=kim`);
  obey(sandbox.world, { do: 'level', level: 60 });
  obey(sandbox.world, { do: 'go', ...FIELD });
  await page.waitForFunction((map) => {
    const { emIns, gd } = (globalThis as unknown as { game: Game }).game;
    return gd.map.curMapId === map && emIns.firstPlayer;
  }, FIELD.map);

  obey(sandbox.world, { do: 'spawn', monster: SQUIRREL, count: 3, range: 3 });
  // The loop ends when the count differs from this one, so oil already in the bag does no harm.
  // Each round leaves 1.5 seconds for walking, fighting or picking up.
  const before = await held();
  while ((await held()) === before) {
    const { x, y } = await next(SQUIRREL);
    await page.mouse.click(x, y);
    await page.waitForTimeout(1500);
  }
  expect(kills).toBeGreaterThan(0);

  // Kills by hand are subtracted: after 2 of them the total has to reach 13. That is more than the
  // three monsters spawned above, so the automatic fight must find further prey without help.
  const byHand = kills;
  await page.evaluate(() => (globalThis as unknown as { game: Game }).game.gd.arpgInst.setAutoFight(1));
  await expect.poll(() => kills - byHand, { timeout: 300_000 }).toBeGreaterThan(10);
  expect(errors).toEqual([]);
});
