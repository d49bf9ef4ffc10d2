/*
 * Checks that one day's hunting in three daily events yields exactly the things the calendar
 * lists, in its order. Each kill asks for the loot and then grants the reward, and this moves the
 * event on to its next gift.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { entries, numbers } from '#logic/text/joined';
import { content } from '../../content';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { loot } from '../../world/loot';
import { reward } from '../../world/reward';

let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await stillWorld();
  await (await TestPlayer.connect(sandbox)).enter();
});
afterEach(() => sandbox.close());

test.each([
  ['the forbidden land', 10, 180003],
  ['the highest heaven', 17, 171008],
  ['the dream', 54, 220011],
])('%s gives once a day what the calendar shows of it', (_, event, mapId) => {
  const [hero] = [...sandbox.world.heroes];
  const { monster } = sandbox.world.places.get(mapId)!.lairs[0]!;
  const shown = entries(content.tables.dailyActivityShow[event]!.showReward).map((entry) => numbers(entry));
  // One kill for each thing shown, keeping only finds of that item, as the monster may leave
  // others too.
  const hunt = () =>
    shown.flatMap((one) => {
      const found = loot(hero!, monster!);
      reward(hero!, monster!);
      return found.filter(([itemId]) => itemId === one[0]);
    });
  // For event 54 a second round must bring nothing.
  expect([hunt(), event === 54 ? hunt() : []]).toEqual([shown, []]);
});
