/*
 * Walks through the windows of one game at the given size and presses their buttons by index. Dead
 * ones are gathered under the name of the look and of the button, and the expectation at the end
 * fails with the whole list. The calling test sets the time limit.
 */
import { expect } from 'vitest';
import type { Button } from '#platform/ui/Button';
import { buildTables, readTables } from '../../../tools/content/tables';
import { startGame } from '../../harness/game';
import { buttonsIn, looksOf, press, windowIds } from '../../harness/player';

const tables = buildTables(readTables(), []);

const nameOf = (button: Button, window: object): string =>
  Object.entries(window).find(([, part]) => part === button)?.[0] ?? `"${button.label}"`;

/** Presses every lit button of every window; each must do something. */
export async function pressAll(size: { mobile: boolean; width: number; height: number }): Promise<void> {
  const game = await startGame({ tables, ...size });
  const dead: string[] = [];
  for (const id of windowIds) {
    for (const { name, open } of looksOf(game, id)) {
      let window = open();
      // Counted once on the fresh window: a different number later means that a press has changed
      // it, and it is opened anew.
      const count = buttonsIn(window).length;
      for (let i = 0; i < count; i++) {
        // What earlier presses opened, closed or changed is undone when it stands in the way.
        if (
          game.uim.getUI(id) !== window ||
          buttonsIn(window).length !== count ||
          !game.stage.takes(buttonsIn(window)[i]!)
        ) {
          // Hidden first, so that `open` starts afresh; the new window is another object, hence
          // `let`.
          game.uim.hide(id);
          game.closeAll();
          window = open();
        }
        const button = buttonsIn(window)[i];
        if (button && press(game, button) === 'dead') dead.push(`window ${name}: ${nameOf(button, window)}`);
      }
      game.uim.hide(id);
      game.closeAll();
    }
  }
  expect(dead).toEqual([]);
  game.end();
}
