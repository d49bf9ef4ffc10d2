/*
 * Follows the red dots twice in one game: first as a new player, then at level 14 after a payment
 * and a new day. Both walks must end with an empty list.
 */
import { expect, test } from 'vitest';
import { uim } from '#registry';
import { followDots } from '../../harness/dots';
import { PlayedGame } from '../../harness/played';

test('each red dot leads a new player to something that he can do, which puts it out', async () => {
  const game = await PlayedGame.start('mobile');
  expect(await followDots(game)).toEqual([]);
  game.order({ do: 'level', level: 14 });
  game.order({ do: 'pay', product: 3 });
  game.order({ do: 'day' });
  await game.pass(3000);
  // The call in the condition does the closing, so the second walk starts once no window is left
  // that it would close.
  while (uim.closeTopmost());
  expect(await followDots(game)).toEqual([]);
}, 600_000);
