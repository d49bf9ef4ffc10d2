import { mkdirSync } from 'node:fs';
import { expect, it } from 'vitest';
import { cm, gd } from '#registry';
import { HomeRightActiveType as Kind, NO_KIND } from '#ui/hud/right/HomeRightActiveType';
import type { H5RightActiveCtrl } from '#ui/hud/right/H5RightActiveCtrl';
import { hasPanelPage } from '#ui/hud/right/sidePanels';
import { useBuiltArt } from '../harness/art';
import { JoinedGame } from '../harness/joined';
import { textFaults } from '../harness/player';

const COLUMN = 216;
const COIN = 1;
const screen = { width: 1212, height: 560 };
/** Still without a panel: the heaven of ingots. */
const TO_COME: readonly number[] = [Kind.YuanBaoTianTang];
/** `SHOW=dist/panels npx vitest run tests/unit/panels.test.ts` keeps pictures; `PANELS=2101,8201` looks at some. */
const folder = process.env.SHOW;
const wanted = process.env.PANELS?.split(',').map(Number);
const isWanted = ({ id }: { id: number }): boolean => !wanted || wanted.includes(id);

it('every map that has a panel shows it, as the practice ground leads there', async () => {
  const joined = await JoinedGame.start({ mobile: true, level: 70, ...screen });
  joined.order({ do: 'give', item: COIN, count: 1_000_000 });
  if (folder) {
    mkdirSync(folder, { recursive: true });
    await useBuiltArt();
  }
  const { game } = joined;
  const column = game.open<H5RightActiveCtrl>(COLUMN);
  const faults: string[] = [];
  const look = async (name: string): Promise<void> => {
    await joined.pass(1000);
    const { btn_0, btn_1 } = column.pages;
    for (const tab of [btn_1, btn_0]) {
      await joined.tap(tab);
      faults.push(...textFaults(column, screen).map((fault) => `${name}: ${fault}`));
      if (hasPanelPage(column.type) && tab === btn_0 && !column.ui && !TO_COME.includes(column.type))
        faults.push(`${name}: no panel for ${column.type}`);
      if (folder) game.stage.png(`${folder}/${name}${tab === btn_1 ? '-2' : ''}.png`);
    }
  };
  for (const { id } of Object.values(cm.duplicate).filter(isWanted)) {
    await joined.enterInstance(id);
    if (gd.arpgInst.cfgId === id) await look(String(id));
  }
  gd.arpgInst.cfgId = 0;
  for (const { id } of Object.values(cm.map).filter(isWanted)) {
    joined.order({ do: 'go', map: id, x: 20, y: 20 });
    await joined.settle();
    if (column.type !== NO_KIND) await look(`map${id}`);
  }
  expect(faults).toEqual([]);
  await joined.end();
});
