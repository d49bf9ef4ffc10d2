/** A world in which somebody has played the story up to a level, with all that he won, wears and left undone; then it opens. */
import { writeFileSync } from 'node:fs';
import { test, vi } from 'vitest';
import { startSandbox } from '../../sandbox/startSandbox';
import { PlayedGame } from '../harness/played';
import { playUntil } from '../unit/story/play';

const { USERNAME = '', LEVEL, PHONE, CAREER, ADDRESS = '' } = process.env;

test('opens', async () => {
  const game = await PlayedGame.start(PHONE ? 'mobile' : 'desktop', {
    username: USERNAME,
    career: Number(CAREER),
  });
  await playUntil(game, () => game.hero.level >= Number(LEVEL));
  game.end();
  vi.restoreAllMocks();
  const { address } = await startSandbox({ page: 'built', world: game.world });
  writeFileSync(ADDRESS, address);
  await new Promise(() => {});
});
