/*
 * Buys one try of each of four kinds and checks that it comes on top of the free ones after a day
 * change. Each reading starts a new day first, the baseline included.
 */
import { expect, test } from 'vitest';
import { BossModel } from '#net/models/BossModel';
import { FateModel } from '#net/models/FateModel';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { RoleModel } from '#net/models/RoleModel';
import { stillWorld, TestPlayer } from '../TestPlayer';
import { obey } from '../web/control';

test('tries that were paid for outlive the day until they are used, free ones do not', async () => {
  const sandbox = await stillWorld();
  const player = await TestPlayer.connect(sandbox);
  await player.enter();
  const tries = async (): Promise<(number | undefined)[]> => {
    // Without this, replies from an earlier day could be taken for the new one's.
    player.forget();
    obey(sandbox.world, { do: 'day', count: 1 });
    await player.pass(1000);
    const [drops] = (await player.all(RoleModel, 70)).at(-1)!;
    return [
      (await player.all(GamepvpModel, 18)).at(-1)!.leftCount,
      (await player.all(BossModel, 16)).at(-1)!.affiliationCount,
      (await player.all(FateModel, 7)).at(-1)!.surplusCount,
      drops!.buyCount - drops!.count,
    ];
  };
  const free = await tries();
  for (const item of [2, 20]) obey(sandbox.world, { do: 'give', item, count: 10_000 });
  player.send(GamepvpModel, 23, {});
  player.send(BossModel, 17, {});
  player.send(FateModel, 9, {});
  player.send(RoleModel, 71, { dropCfgId: 1 });
  const more = free.map((count) => (count ?? 0) + 1);
  // The two calls run one after the other, so two days pass: the second shows that an unused try
  // neither lapses nor piles up.
  expect([await tries(), await tries()]).toEqual([more, more]);
  await sandbox.close();
});
