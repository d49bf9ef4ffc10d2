/*
 * Leads one played game through instances and then through ordinary maps, and looks at both tabs
 * of the right-hand column in each place. Faults gather in one list that is compared at the end,
 * so a single run reports all of them. The environment can narrow the round to some ids and have a
 * picture saved of each tab.
 */
import { mkdirSync } from 'node:fs';
import { expect, it } from 'vitest';
import { cm, gd, uim } from '#registry';
import { NO_KIND } from '#logic/maps/HomeRightActiveType';
import type { H5RightActiveCtrl } from '#ui/hud/right/H5RightActiveCtrl';
import { hasPanelPage } from '#ui/hud/right/sidePanels';
import { enterInstance } from '../../sandbox/features/instances/entries';
import { PlayedGame } from '../harness/played';
import { textFaults } from '../harness/player';

const COLUMN = 216;
const COIN = 1;
const screen = { width: 1212, height: 560 };
/** `SHOW=dist/panels npx vitest run tests/unit/panels.test.ts` keeps pictures; `PANELS=2101,8201` looks at some. */
const folder = process.env.SHOW;
const wanted = process.env.PANELS?.split(',').map(Number);
const isWanted = ({ id }: { id: number }): boolean => !wanted || wanted.includes(id);

it('every map that has a panel shows it, as the practice ground leads there', async () => {
  if (folder) mkdirSync(folder, { recursive: true });
  const game = await PlayedGame.start('mobile', { withArt: !!folder });
  game.order({ do: 'level', level: 70 });
  game.order({ do: 'give', item: COIN, count: 1_000_000 });
  const column = uim.getUI(COLUMN) as H5RightActiveCtrl;
  const faults: string[] = [];
  const look = async (name: string): Promise<void> => {
    const { btn_0, btn_1 } = column.pages;
    // The second tab comes first, so each look ends with the column back on btn_0, the only tab on
    // which a missing panel counts.
    for (const tab of [btn_1, btn_0]) {
      game.stage.tap(tab);
      await game.pass(100);
      faults.push(...textFaults(column, screen).map((fault) => `${name}: ${fault}`));
      if (hasPanelPage(column.type) && tab === btn_0 && !column.ui)
        faults.push(`${name}: no panel for ${column.type}`);
      if (folder) game.stage.png(`${folder}/${name}${tab === btn_1 ? '-2' : ''}.png`);
    }
  };
  // One instance of each kind, then the maps that instances don't copy.
  const instances = new Map(Object.values(cm.duplicate).map((row) => [row.duplicateType, row]));
  const copied = Object.values(cm.duplicate).map(({ mapId }) => mapId);
  // Later rows overwrite earlier ones in the Map, so the last row of each duplicateType stands for
  // its kind. With PANELS set, each wanted row is visited, even two of one kind.
  for (const { id } of wanted ? Object.values(cm.duplicate).filter(isWanted) : instances.values()) {
    enterInstance(game.hero, id);
    await game.pass(500);
    // An instance that the hero didn't get into is passed over without a fault.
    if (gd.running.cfgId === id) await look(String(id));
  }
  for (const { id } of Object.values(cm.map).filter(isWanted)) {
    if (copied.includes(id)) continue;
    game.order({ do: 'go', map: id, x: 20, y: 20 });
    await game.pass(500);
    if (column.type !== NO_KIND) await look(`map${id}`);
  }
  expect(faults).toEqual([]);
}, 600_000);
