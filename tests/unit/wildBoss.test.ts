/*
 * Starts a mobile game whose features wait for a promise, selects a boss near the hero, and only
 * then lets the features arrive. That order makes both parts of the interface appear late.
 */
import { expect, test } from 'vitest';
import { PlayedGame } from '../harness/played';

const [TARGET, BOARD, WILDS] = [199, 210, 210001];

test('the bar of a wild boss stands below his board, also when both come late', async () => {
  let arrive = (): void => {};
  const game = await PlayedGame.start('mobile', { features: new Promise<void>((done) => (arrive = done)) });
  const { cm, emIns, uim } = game.rooms;
  const isLord = (id = 0): boolean => Object.values(cm.honghuangconfig).some(({ boss }) => boss === id);
  const { x, y } = cm.mongen[WILDS]!.find(({ mid }) => isLord(mid))!;
  game.order({ do: 'level', level: 20 });
  game.order({ do: 'go', map: WILDS, x: x - 3, y });
  await game.pass(4000);
  // The uid exists only once the boss is among the entities, hence the four seconds passed before.
  emIns.selectEntity(emIns.getEntities().find(({ monsterObject }) => isLord(monsterObject?.monsterid))!.uid);
  arrive();
  await game.pass(1000);
  const [bar, board] = [TARGET, BOARD].map((id) => uim.getUI(id)!);
  expect(bar!.y).toBeGreaterThanOrEqual(board!.y + board!.height);
}, 300_000);
