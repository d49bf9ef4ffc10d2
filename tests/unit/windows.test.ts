import { mkdirSync } from 'node:fs';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, it, vi } from 'vitest';
import { LoadingPop } from '#ui/framework/windows/LoadingPop';
import { windowTable } from '#ui/windowTable';
import { buildTables, readTables } from '../../tools/content/tables';
import { useBuiltArt } from '../harness/art';
import { type Game, startGame } from '../harness/game';
import { openings } from '../harness/openings';

/** `SHOW=dist/windows npx vitest run tests/unit/windows.test.ts` keeps a picture of each. */
const folder = process.env.SHOW;
setFlagsFromString('--expose_gc');
const collectGarbage = runInNewContext('gc') as () => void;
const tables = buildTables(readTables(), []);

/** Closes a window, and those that came with it. */
function close({ uim }: Game, id: number): void {
  uim.hide(id);
  while (uim.closeTopmost());
}

it.each([
  { layout: 'desktop', mobile: false, width: 1280, height: 720 },
  { layout: 'mobile', mobile: true, width: 1560, height: 720 },
])(
  'every window opens and closes on the $layout layout without an error, and leaves nothing behind',
  async (size) => {
    const game = await startGame({ tables, ...size });
    if (folder) {
      mkdirSync(folder, { recursive: true });
      await useBuiltArt();
    }
    const errors = vi.spyOn(console, 'error');
    const ids = Object.keys(windowTable).map(Number);
    for (const id of ids) {
      const window = game.open(id, openings[id]?.());
      if (window instanceof LoadingPop) {
        window.setText('加载配置中....(2/4)');
        window.setProgress(2, 4);
      }
      if (folder) game.stage.png(`${folder}/${id}-${size.layout}.png`);
      close(game, id);
      expect(errors.mock.calls, `window ${id}`).toEqual([]);
    }
    if (!size.mobile) {
      const heapAfter = async (rounds: number): Promise<number> => {
        for (let i = 0; i < rounds; i++) {
          for (const id of ids) {
            game.open(id, openings[id]?.());
            close(game, id);
          }
          // Closed windows end with the task.
          await Promise.resolve();
          game.stage.step();
        }
        collectGarbage();
        return process.memoryUsage().heapUsed;
      };
      const before = await heapAfter(15);
      expect((await heapAfter(30)) - before, 'memory left over').toBeLessThan(1_500_000);
    }
    game.end();
  },
  30_000,
);
