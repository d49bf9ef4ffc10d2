/*
 * Moves the clock to the beginning of an event, lets the hero travel by the button on the screen,
 * and then leaves him alone until he has had all rewards of the boss.
 */
import { expect, test } from 'vitest';
import { rewardsLeft } from '#logic/maps/bossRewards';
import { isRunning } from '#logic/time/dailyEvents';
import { cm, gd } from '#registry';
import { PlayedGame } from '../harness/played';

/** The boar king's feast: whoever beats him meanwhile gets a present each time. */
const FEAST = 12;
const KING = 6101;

test('who goes to the boss of an event stays for him as long as he brings something', async () => {
  const game = await PlayedGame.start('mobile');
  game.order({ do: 'level', level: 60 });
  const { startTime } = cm.dailyActivityTime[FEAST]!;
  const now = new Date(game.world.timeAt());
  // Both times are minutes of the day, and the order takes days. With a startTime of 1200 and the
  // clock at 10:00 it is (1201 - 600) / 1440, which lands one minute after the start.
  game.order({ do: 'day', count: (startTime + 1 - now.getHours() * 60 - now.getMinutes()) / 1440 });
  await game.until('the feast begins', () => isRunning(FEAST) && game.reading('前往'));
  await game.press('前往');
  await game.until('he is there', () => gd.map.config.name === '落枫原');
  const isSpent = () => rewardsLeft(gd.map.curMapId, KING) === 0;
  await game.until('the feast is over, or all is his', () => isSpent() || !isRunning(FEAST), 2_000_000);
  // The wait also ends when the feast does, so this line tells the two outcomes apart.
  expect(isSpent()).toBe(true);
});
