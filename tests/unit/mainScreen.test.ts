import type { Container } from 'pixi.js';
import { expect, test } from 'vitest';
import { uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { PlayedGame } from '../harness/played';

/** What shows below a view, by the way there. */
function visible(view: Container, way = ''): string[] {
  if (!view.visible) return [];
  const here = `${way}/${view.constructor.name}`;
  return [here, ...view.children.flatMap((child, place) => visible(child, `${here}${place}`))];
}

test('buttons that a level brings come with it, not with the next map', async () => {
  const game = await PlayedGame.start('mobile');
  const screen = [206, 213, 216, 217, 220, 226]
    .map((id) => uim.getUI(id))
    .filter((one) => one instanceof UIBase);
  expect(screen).toHaveLength(4);
  for (const level of [8, 20, 60]) {
    game.order({ do: 'level', level });
    await game.pass(3500);
    const followed = screen.flatMap((one) => visible(one));
    for (const one of screen) one.refr();
    await game.pass(500);
    expect(screen.flatMap((one) => visible(one))).toEqual(followed);
  }
});
