import { mkdirSync } from 'node:fs';
import { expect, it, vi } from 'vitest';
import { LoadingPop } from '#ui/framework/windows/LoadingPop';
import { windowTable } from '#ui/windowTable';
import { buildTables, readTables } from '../../tools/content/tables';
import { useBuiltArt } from '../harness/art';
import { startGame } from '../harness/game';
import { openings } from '../harness/openings';

/** `SHOW=dist/windows npx vitest run tests/unit/windows.test.ts` keeps a picture of each. */
const folder = process.env.SHOW;
const tables = buildTables(readTables(), []);

it.each([
  { layout: 'desktop', mobile: false, width: 1280, height: 720 },
  { layout: 'mobile', mobile: true, width: 1560, height: 720 },
])('every window opens and closes on the $layout layout without an error', async (size) => {
  const game = await startGame({ tables, ...size });
  if (folder) {
    mkdirSync(folder, { recursive: true });
    await useBuiltArt();
  }
  const errors = vi.spyOn(console, 'error');
  for (const id of Object.keys(windowTable).map(Number)) {
    const window = game.open(id, openings[id]?.());
    if (window instanceof LoadingPop) {
      window.setText('加载配置中....(2/4)');
      window.setProgress(2, 4);
    }
    if (folder) game.stage.png(`${folder}/${id}-${size.layout}.png`);
    game.uim.hide(id);
    expect(errors.mock.calls, `window ${id}`).toEqual([]);
  }
  game.end();
});
