/*
 * Starts a game for each of two layouts, opens the windows look by look and presses their buttons
 * by index, noting those whose press comes back as 'dead'. One game serves the whole walk, so what
 * a press leaves behind is checked before the next one. The list is compared only at the end, so
 * one run names all dead buttons.
 */
import { expect, it } from 'vitest';
import type { Button } from '#platform/ui/Button';
import { buildTables, readTables } from '../../tools/content/tables';
import { startGame } from '../harness/game';
import { buttonsIn, looksOf, press, windowIds } from '../harness/player';

const tables = buildTables(readTables(), []);

/**
 * Compares by identity with the window's own fields; a button held deeper, in a list for example,
 * goes by its label in quotes.
 */
const nameOf = (button: Button, window: object): string =>
  Object.entries(window).find(([, part]) => part === button)?.[0] ?? `"${button.label}"`;

/** It grows with the windows. */
const PATIENCE = 900_000;

it.each([
  { layout: 'desktop', mobile: false, width: 1280, height: 720 },
  { layout: 'mobile', mobile: true, width: 1560, height: 720 },
])(
  'every lit button of every window does something on the $layout layout',
  async (size) => {
    const game = await startGame({ tables, ...size });
    const dead: string[] = [];
    for (const id of windowIds) {
      for (const { name, open } of looksOf(game, id)) {
        let window = open();
        const count = buttonsIn(window).length;
        for (let i = 0; i < count; i++) {
          // What earlier presses opened, closed or changed is undone when it stands in the way.
          if (
            game.uim.getUI(id) !== window ||
            buttonsIn(window).length !== count ||
            !game.stage.takes(buttonsIn(window)[i]!)
          ) {
            game.uim.hide(id);
            game.closeAll();
            window = open();
          }
          // Undefined if the reopened window has fewer buttons than `count`; that index is passed
          // over.
          const button = buttonsIn(window)[i];
          if (button && press(game, button) === 'dead')
            dead.push(`window ${name}: ${nameOf(button, window)}`);
        }
        game.uim.hide(id);
        game.closeAll();
      }
    }
    expect(dead).toEqual([]);
    game.end();
  },
  PATIENCE,
);
