/*
 * Raises a desktop game to level 60, passes ten seconds of play and expects an empty list of touch
 * faults.
 */
import { expect, test } from 'vitest';
import { PlayedGame } from '../../harness/played';
import { touchFaults } from '../../harness/touches';

test('what shows of the main screen takes touches, and nothing else of it', async () => {
  const game = await PlayedGame.start('desktop');
  game.order({ do: 'level', level: 60 });
  await game.pass(10_000);
  expect(await touchFaults(game)).toEqual([]);
});
