/*
 * Takes one piece of dragon gear through fusing and splitting. The blade starts with a red gem,
 * gets a green and a blue one, then loses all three. The server's answers are played in by hand,
 * and after each the piece must leave the list of the page that it no longer suits.
 */
import { expect, it } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { startGame } from '../../../../tests/harness/game';
import { gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { LongZhuangFenJie, LongZhuangHeCheng } from './dragonGear';
import type { LongZhuangPop } from './LongZhuangPop';

const [BLADE, BLOOD] = [11, 40];
const [RED, GREEN, BETTER_GREEN, BLUE] = [21, 22, 32, 23];
/**
 * Fusing costs three blood for each gem, so the six in the bag pay for exactly two.
 */
const gem = (itemId: number, type: number, level = 1) => {
  return { itemId, type, level, costR: `${BLOOD}#3`, costC: `${BLOOD}#1` };
};

it('fuses the gems that were placed at last, at a price for each, and takes all out again', async () => {
  const game = await startGame({
    tables: {
      item: {
        [BLADE]: { 1: 2, 2: '龙刃', 23: 11 },
        ...Object.fromEntries(
          [RED, GREEN, BETTER_GREEN, BLUE, BLOOD].map((id) => [id, { 1: 3, 2: `${id}` }]),
        ),
      },
      longhunronghe: { 1: [gem(RED, 1)], 2: [gem(GREEN, 2), gem(BETTER_GREEN, 2, 2)], 3: [gem(BLUE, 3)] },
    },
  });
  const [blade] = items(BLADE);
  gd.worn.setEquipInfo([{ ...blade!, index: 11 }]);
  gd.worn.equipInfo[11]!.longHunMix = [{ key: 1, value: RED }];
  fillBag(RED, GREEN, BETTER_GREEN, BLUE, { itemId: BLOOD, count: 6 });
  const window = game.open<LongZhuangPop>(455, new UIData(null, 0));
  const page = window.page as LongZhuangHeCheng;
  // This tap picks the blade; from then on the same list offers gems.
  game.tap(page.list.rowOf(0)!);
  // The type that it has is not offered.
  expect(page.list.dataProvider?.length).toBe(3);
  // Both greens are tapped, but a type has one place, so the later one pushes out the earlier.
  for (const row of [0, 1, 2]) game.tap(page.list.rowOf(row)!);
  // The third place is that of type 3: the blue gem is taken back here and placed again by the
  // next tap.
  game.tap(page.gems.rowOf(2)!);
  game.tap(page.list.rowOf(2)!);
  game.sent();
  game.tap(page.deal.btn);
  // Only the new gems are sent; the red one is in the blade already.
  expect(game.sent()).toEqual([[247001, 11, 0, blade!.lid, [BETTER_GREEN, BLUE]]]);
  const longhunGemIdList = [RED, BETTER_GREEN, BLUE];
  game.receive(247004, { resType: 0, index: 11, type: 0, lid: blade!.lid, longhunGemIdList });
  expect([page.list.dataProvider?.length, page.txt_none.text]).toEqual([0, '没有龙装']);

  window.onRadioSelected(2);
  const split = window.page as LongZhuangFenJie;
  game.tap(split.list.rowOf(0)!);
  game.sent();
  game.tap(split.deal.btn);
  expect(game.sent()).toEqual([[247002, 11, 0, blade!.lid]]);
  game.receive(247004, { resType: 1, index: 11, type: 0, lid: blade!.lid, longhunGemIdList: [] });
  // A piece without gems has nothing to split.
  expect(split.list.dataProvider?.length).toBe(0);
  game.end();
});
