/*
 * Checks that `ItemEffects` starts one queued flight for each `update` and drops those whose turn
 * comes while the bag has no place.
 */
import { expect, test } from 'vitest';
import { startGame } from '../../../../tests/harness/game';
import { bagPlace } from '#ui/units/common/flyToBag';
import { uim } from '#registry';
import { ItemEffects } from './ItemEffects';

test('picked-up items set out one a frame, once there is a bag to fly to', async () => {
  const game = await startGame();
  const flying = () => uim.layers.hudLayer.children.length;
  const { Instance } = ItemEffects;
  delete bagPlace.at;
  Instance.add3({ icon: '1', x: 0, y: 0 });
  Instance.update();
  expect(flying()).toBe(0);
  bagPlace.at = { x: 600, y: 600 };
  for (let i = 0; i < 3; i++) Instance.add3({ icon: '1', x: 0, y: 0 });
  Instance.update();
  Instance.update();
  expect(flying()).toBe(2);
  // Three were queued, so the fourth update finds nothing: the flight from before wasn't kept.
  Instance.update();
  Instance.update();
  expect(flying()).toBe(3);
  game.end();
});
