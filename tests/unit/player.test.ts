/*
 * Tests the harness itself on views made for the purpose: textFaults on labels placed to break one
 * rule each, and press on three buttons in different states.
 */
import { afterEach, expect, it } from 'vitest';
import { Button } from '#platform/ui/Button';
import { Label } from '#platform/ui/Label';
import { Group } from '#platform/ui/Group';
import { onTap } from '#platform/ui/touch';
import { type Game, startGame } from '../harness/game';
import { press, textFaults } from '../harness/player';

let game: Game;
afterEach(() => game.end());

it('finds texts without a value, off the screen and on each other, as far as they show', async () => {
  game = await startGame();
  const view = game.stage.add(new Group());
  const write = (text: string, x: number, y: number): Label =>
    Object.assign(view.addChild(new Label(text)), { x, y });
  write('等级 NaN', 100, 100);
  // Only 30 pixels are left between 1250 and the right edge at 1280.
  write('很长的名字', 1250, 200);
  write('攻击', 300, 300);
  // Just 10 to the right of 攻击 and 4 below it, so the two overlap, while 魔法 at 330 is clear of
  // both.
  write('防御', 310, 304);
  write('魔法', 300, 330);
  // It has the very place of 魔法, but what is hidden must not be reported.
  write('旧的', 300, 330).visible = false;
  game.stage.settle();
  expect(textFaults(view, { width: 1280, height: 720 })).toEqual([
    '"等级 NaN" lacks a value',
    '"很长的名字" leaves the screen',
    '"攻击" and "防御" lie on each other',
  ]);
});

it('knows a button that does something from one that rests and one that is dead', async () => {
  game = await startGame();
  const place = (x: number): Button =>
    Object.assign(game.stage.add(new Button()), { x, width: 90, height: 40 });
  const [live, resting, dead] = [place(0), place(100), place(200)];
  // The third button stays enabled and gets no handler, which is what sets dead apart from
  // resting.
  resting.enabled = false;
  onTap(live, () => (live.label = '停止'));
  expect([live, resting, dead].map((button) => press(game, button))).toEqual(['changes', 'rests', 'dead']);
});
