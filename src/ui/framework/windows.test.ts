import { expect, test } from 'vitest';
import { startGame } from '../../../tests/harness/game';
import { PopCommon } from './PopCommon';
import { UIBase } from './UIBase';

class First extends UIBase {}
class Second extends UIBase {}
class TwoPages extends PopCommon {
  override radioName = ['升级', '进阶'];
  override pages = [First, Second];
}

test('a tabbed window opens on its first page and turns to the tab that is tapped', async () => {
  const game = await startGame({ windows: { 9000: TwoPages } });
  const window = game.open<TwoPages>(9000);
  expect(window.page).toBeInstanceOf(First);
  const tab = window.radioList?.tabOf(1);
  if (tab) game.tap(tab);
  expect(window.page).toBeInstanceOf(Second);
  expect(window.txt_title.text).toBe('进阶');
  game.end();
});
