/*
 * Lets a level 60 hero of a veterans' game on the desktop follow the red dots, and expects that
 * none is left over.
 */
import { expect, test } from 'vitest';
import { followDots } from '../../harness/dots';
import { BagModel } from '#net/models/BagModel';
import { PlayedGame } from '../../harness/played';

test('who has something of everything to claim can put out every red dot', async () => {
  const game = await PlayedGame.start('desktop', { veterans: true });
  game.order({ do: 'level', level: 60 });
  await game.pass(3000);
  // What he claims finds room.
  game.hero.bag.cells += 100;
  // The bag is sent whole after it has grown, and before the first dot is followed.
  game.hero.send(BagModel, 2, game.hero.bag.whole());
  expect(await followDots(game)).toEqual([]);
}, 600_000);
