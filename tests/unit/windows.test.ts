/*
 * Opens every look of every window in one running game per layout, then closes it again. Each
 * visit collects text faults and weak references to the parts, and stops at the first error on the
 * console. After the last visit the test lets go of what still holds closed windows, collects
 * garbage and expects no tracked part to be left.
 */
import { mkdirSync } from 'node:fs';
import { setImmediate, setTimeout } from 'node:timers/promises';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import type { Container } from 'pixi.js';
import { expect, it, vi } from 'vitest';
import { Component } from '#platform/ui/Component';
import { LoadingPop } from '#ui/framework/windows/LoadingPop';
import { lineOf } from '#ui/framework/windowLines';
import { buildTables, readTables } from '../../tools/content/tables';
import { useBuiltArt } from '../harness/art';
import { startGame } from '../harness/game';
import { watchDraws } from '../harness/observed';
import { type Look, looksOf, textFaults, windowIds } from '../harness/player';
import { allWindows } from '../harness/windows';

/** `SHOW=dist/windows npx vitest run tests/unit/windows.test.ts` keeps a picture of each. */
const folder = process.env.SHOW;
setFlagsFromString('--expose_gc');
const collectGarbage = runInNewContext('gc') as () => void;
const RULES = 749;
const tables = buildTables(readTables(), []);

/** What wears a skin in a window: its pages, rows and buttons. */
const partsOf = (view: Container): Component[] => [
  ...(view instanceof Component ? [view] : []),
  ...view.children.flatMap(partsOf),
];

/** It grows with the windows. */
const PATIENCE = 1_800_000;

it.each([
  { layout: 'desktop', mobile: false, width: 1280, height: 720 },
  { layout: 'mobile', mobile: true, width: 1212, height: 560 },
])(
  'every window opens and closes on the $layout layout without an error, and ends whole',
  async (size) => {
    const game = await startGame({ tables, ...size });
    const unobserved = watchDraws();
    if (folder) {
      mkdirSync(folder, { recursive: true });
      await useBuiltArt();
    }
    const errors = vi.spyOn(console, 'error');
    const parts: { name: string; part: WeakRef<Component> }[] = [];
    const faults: string[] = [];
    const visit = async (id: number, { name, open }: Look): Promise<void> => {
      const window = open();
      if (window instanceof LoadingPop) {
        window.setText('加载配置中....(2/4)');
        window.setProgress(2, 4);
      }
      if (folder) {
        // Figures are on their way.
        await setTimeout(200);
        game.stage.step();
        game.stage.png(`${folder}/${name}-${size.layout}.png`);
      }
      // Some things slide to their places.
      if (textFaults(window, size).length > 0) game.stage.step(500);
      faults.push(...textFaults(window, size).map((fault) => `window ${name}: ${fault}`));
      // Windows whose line has `keep` set aren't tracked, so the memory check at the end says
      // nothing about them.
      const all = lineOf(allWindows[id]!).keep ? [] : partsOf(window);
      // Only the name and a weak reference are stored, since a plain reference in this list would
      // itself keep each part alive.
      for (const part of all) parts.push({ name: `${id} ${part.constructor.name}`, part: new WeakRef(part) });
      game.uim.hide(id);
      // A look may have opened more than the window with this id, so the rest is closed too.
      game.closeAll();
      // Calls add up over the whole run. Checking after each visit ties an error to the window
      // that caused it.
      expect(errors.mock.calls, `window ${name}`).toEqual([]);
    };
    for (const id of windowIds) for (const look of looksOf(game, id)) await visit(id, look);
    expect(faults).toEqual([]);
    expect(unobserved()).toEqual([]);
    // pixi remembers what left the stage and what was tapped last.
    game.tap(game.open(RULES));
    game.uim.hide(RULES);
    // Closed windows end with the task.
    await setImmediate();
    game.stage.step();
    await setImmediate();
    // A weak reference holds its target until the current job ends, so collecting without the
    // waits above could find parts that nothing else needs.
    collectGarbage();
    const left = parts.filter(({ part }) => part.deref()).map(({ name }) => name);
    expect([...new Set(left)], 'still in memory').toEqual([]);
    game.end();
  },
  PATIENCE,
);
