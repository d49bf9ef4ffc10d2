import { expect, test } from 'vitest';
import { RecycleKind } from '#data/bag/RecyclingData';
import { SECOND_SLOTS } from '#logic/gear/slots';
import { slotOf } from '#logic/items';
import { sendSetting } from '#logic/settings';
import { EquipModel } from '#net/models/EquipModel';
import { cm, gd } from '#registry';
import { PlayedGame } from '../harness/played';

const AUTO_SMELTING = 2006;
const MONEY = 1;
/** What the hero wears: a weapon, clothes and the rest of one level. */
const DRESS = [11018, 10026, 10036, 10046, 11056, 10066, 10076, 10086];
/** As much as a night of hunting leaves, many times a bag. */
const FINDS = 250;

/** Lets the hero find gear of a kind, one by one. Gives the fewest free cells that he had meanwhile. */
async function fewestFree(game: PlayedGame, itemIds: readonly number[]): Promise<number> {
  let least = Infinity;
  for (let i = 0; i < FINDS; i++) {
    game.order({ do: 'give', item: itemIds[(i * 7) % itemIds.length]! });
    await game.pass(100);
    least = Math.min(least, gd.bag.emptyItemGridCount);
  }
  return least;
}

test('what recycles and smelts by itself never lets the bag fill up', async () => {
  const game = await PlayedGame.start('desktop');
  game.order({ do: 'level', level: 75 });
  game.order({ do: 'give', item: MONEY, count: 9_000_000 });
  // All gear that monsters leave may go: at this level most of it is splendid.
  const gear = gd.recycling.recycleCategories(0).flatMap(({ id }) => {
    gd.recycling.tickCategory(id, true);
    return gd.recycling.recycleItems(id);
  });
  if (!gd.recycling.autoRecycleBoo) gd.recycling.switchAutoRecycle();
  expect(await fewestFree(game, gear), 'while he puts nothing on').toBeGreaterThan(0);

  for (const itemId of DRESS) {
    for (const slot of [slotOf(itemId), SECOND_SLOTS[slotOf(itemId)] ?? []].flat()) {
      game.order({ do: 'give', item: itemId });
      await game.pass(100);
      EquipModel.ins().send17(1, gd.player.uid, slot, gd.bag.getLidFromItemId(itemId)!);
      await game.pass(100);
    }
  }
  expect(await fewestFree(game, gear), 'while it recycles').toBeGreaterThan(0);

  const { bag } = game.hero;
  for (const item of bag.items.values()) bag.remove(item);
  gd.recycling.switchAutoRecycle();
  sendSetting(AUTO_SMELTING, { state: true });
  const molten = Object.values(cm.huishou).flatMap((kinds) => kinds[RecycleKind.SMELT]?.id ?? []);
  for (const itemId of molten) gd.recycling.tickItem(itemId, true, RecycleKind.SMELT);
  expect(await fewestFree(game, molten), 'while it smelts').toBeGreaterThan(0);
});
