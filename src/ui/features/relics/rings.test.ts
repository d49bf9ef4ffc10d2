/*
 * Tests the soul stone page for a ring, from an empty bag to a stone set and a socket unlocked.
 * The ring's sockets are planted in gd.xinfa before the window opens, and bag changes are settled
 * on the stage before the next tap. A missing price must open the quick-buy window instead of
 * sending a request.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { gd } from '#registry';
import type { ShengQiPop } from './ShengQiPop';
import type { XinfaPanel } from './XinfaPanel';

const [WINDOW, QUICK_BUY, RING, STONE, DEW] = [245, 808, 41, 61, 62];
const SOUL_STONES = 8;
const stone = { itemid: STONE, itemName: '叹息', subType: 1, xinfaLevel: 1 };
const tables = {
  item: { [STONE]: { 1: 5, 2: '残魂石' }, [DEW]: { 1: 3, 2: '露' } },
  global: { 42785: { value: `${DEW}#2` } },
  xinfa: { 1: { 1: [stone] } },
  xinfacfg: { [STONE]: stone },
};

let game: Game;
afterEach(() => game.end());

/**
 * Gives only what this one tap caused, requests first and notices after them; both are emptied
 * beforehand.
 */
function press(page: XinfaPanel, button: 'btn_act' | 'btn_up_held'): unknown[] {
  game.sent();
  game.data.notices.length = 0;
  game.tap(page[button]);
  return [...game.sent(), ...game.data.notices];
}

it('unlocks sockets of a ring for their price, and sets stones into them', async () => {
  game = await startGame({ tables });
  // Socket 0 is open and empty, socket 1 is still locked.
  const lingShiList = [0, 1].map((index) => ({ index, state: Number(index === 0), lingShiId: 0 }));
  gd.xinfa.initXinfaInfo({ hunShiList: [{ mijiIndex: RING, lingShiList }], baoShiList: [] });
  const page = game.open<ShengQiPop>(WINDOW, { data: null, args: [SOUL_STONES] }).page as XinfaPanel;
  expect([press(page, 'btn_act'), press(page, 'btn_up_held')]).toEqual([
    ['请选择要镶嵌的魂石'],
    ['请选择要升级的魂石'],
  ]);
  fillBag({ itemId: STONE, count: 1 }, { itemId: DEW, count: 1 });
  game.stage.settle();
  // With a stone in the bag the same button now sets it into socket 0 of the ring.
  expect(press(page, 'btn_act')).toEqual([[217004, RING, 0, STONE, 1]]);
  game.tap(page.grp_sockets.children[1]!);
  expect([page.btn_act.visible, page.unlock.visible]).toEqual([false, true]);
  game.sent();
  game.tap(page.unlock.btn);
  // Unlocking costs two DEW (62#2) and the bag holds one.
  expect([game.sent(), !!game.uim.getUI(QUICK_BUY)]).toEqual([[], true]);
  game.uim.hide(QUICK_BUY);
  fillBag({ itemId: DEW, count: 2 });
  game.stage.settle();
  game.tap(page.unlock.btn);
  expect(game.sent()).toEqual([[217001, RING, 1]]);
});
