/*
 * Plays one touch on a phone game, from press to release, and checks which directions reach the
 * hero. The hero is a bare object whose steer call records each direction in one list, so every
 * step builds on those before it.
 */
import { expect, test } from 'vitest';
import { startGame } from '../../../../tests/harness/game';
import { clock } from '#platform/services/Clock';
import { gd, install } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import type { HomeUIVirtual } from './HomeUIVirtual';

test('the hero walks where the knob points, until the finger is lifted', async () => {
  const game = await startGame({ mobile: true });
  const steered: number[] = [];
  const hero = { _entityAI: { steer: (direction: number) => steered.push(direction) } };
  install({ emIns: { firstPlayer: hero } as never });
  const pad = game.open<HomeUIVirtual>(231);
  const rest = { x: pad.x, y: pad.y };
  const { stage } = game;
  const middle = { x: 150, y: 560 };
  const to = (x: number, y: number) => stage.move({ x: middle.x + x, y: middle.y + y });
  stage.press(middle);
  expect(pad.grp_container.toGlobal({ x: 0, y: 0 })).toMatchObject(middle);
  to(4, 0);
  // A move of 4 pixels is too short to steer.
  expect(steered).toEqual([]);
  to(100, 0);
  // The finger is 100 pixels away, but the middle of the knob stops at 55.
  expect(pad.grp_ball.x + pad.grp_ball.width / 2).toBe(55);
  to(40, -40);
  // Further away the finger means something else.
  to(300, 0);
  // The move to 300 adds no entry, so the last direction stays UP_RIGHT.
  expect(steered).toEqual([DirectionType.RIGHT, DirectionType.UP_RIGHT]);
  // New shortcuts stop him; the finger that is still down takes over again.
  pad.update(370);
  clock.advance(150);
  expect(steered.slice(2)).toEqual([DirectionType.NONE, DirectionType.UP_RIGHT]);
  stage.release(middle);
  expect(steered.at(-1)).toBe(DirectionType.NONE);
  expect([{ x: pad.x, y: pad.y }, gd.map.joyEnd]).toEqual([rest, false]);
  game.end();
});
