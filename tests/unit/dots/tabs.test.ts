/*
 * Checks that the dot on a tab agrees with the page behind it. One hero of level 60 gets a stack
 * of every item, so that many pages have something to offer; then each open tab of the listed
 * windows is tapped and compared with what is lit on its page. Disagreements are collected and not
 * thrown at once, so a single run names them all.
 */
import { expect, test } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { cm, uim } from '#registry';
import type { PopCommon } from '#ui/framework/PopCommon';
import { litIn } from '../../harness/dots';
import { PlayedGame } from '../../harness/played';

/** Windows in which a hero grows. */
const WINDOWS = [241, 245, 296, 300, 318, 319, 383, 398, 512, 555, 589, 596];

test('a tab is lit when something waits on its page, and only then', async () => {
  const game = await PlayedGame.start('mobile');
  game.order({ do: 'level', level: 60 });
  game.hero.bag.cells = 1000;
  const items = Object.entries(cm.item).map(([id, row]) => `${id}#${row?.[ItemColumn.stack] || 1}`);
  game.hero.gainAll([...items, '1#1000000', '2#1000000', '20#1000000'].join('&'));
  await game.pass(3000);
  const faults: string[] = [];
  for (const id of WINDOWS) {
    const window = uim.show(id) as PopCommon;
    await game.pass(300);
    // A window without a radioList, or a row without data, adds no tabs here.
    for (const { value, open } of window.radioList?.children.flatMap(({ data }) => data ?? []) ?? []) {
      if (!open) continue;
      window.radioList!.reveal(value);
      game.stage.settle();
      // The tap has to come before the comparison, because window.page is the page of the chosen
      // tab.
      game.stage.tap(window.radioList!.tabOf(value)!);
      await game.pass(200);
      const isLit = window.isLit(window.radioList!.tabOf(value)!);
      const waits = litIn(window.page!).length > 0;
      if (isLit !== waits) faults.push(`${id} ${window.radioName[value]}: ${isLit ? 'lit' : 'dark'}`);
    }
    uim.hide(id);
  }
  expect(faults).toEqual([]);
}, 120_000);
