/*
 * Plays the roll button of the mystery store against a small set of tables. The store's state is
 * fed straight into gd.store, and the messages sent after a tap tell whether the roll was free or
 * had to be agreed to.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { MysteryStorePage } from './MysteryStorePage';

const [ACTIVITY, SHOP, COIN] = [21010, 82, 2];
const tables = {
  item: { 61: { 0: 61, 1: 3 }, [COIN]: { 0: COIN, 1: 1, 2: '灵符' } },
  activitys: {
    [ACTIVITY]: {
      id: ACTIVITY,
      name: '神秘商店',
      showType: 21010,
      timeType: 3,
      param: '61#1',
      remarks: '82',
    },
  },
  store: {
    1: { id: 1, sellId: SHOP, index: 1, itemId: '61#1', moneyType: COIN, price: '71', originalPrice: '100' },
  },
  tipsBox: { 191: { text: '刷新吗？', buttons: '取消#确定', select: 1 } },
};

let game: Game;
afterEach(() => game.end());

it('changes its goods for nothing when it can, else for money and after a question', async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  const page = game.stage.add(new MysteryStorePage());
  page.show(new UIData(cm.activitys[ACTIVITY]!));
  // Throws away what was sent before the tap, so that the result holds just the answer to the tap.
  const roll = (state: number, nextFreshTime: number) => {
    gd.store.updateStore({ storeClassId: SHOP, state, nextFreshTime, storeInfo: [{ storeId: 1 }] as never });
    game.stage.step(400);
    game.sent();
    game.tap(page.btn_roll);
    return game.sent();
  };
  expect(roll(1, 0)).toEqual([[16007, 0, SHOP]]);
  // A price of 71 against 100 is 7.1 tenths, yet 8 is expected: the tenths round up.
  expect(page.list.dataProvider!.source[0]?.discount).toBe('8折');
  expect(roll(0, 60)).toEqual([]);
  // It stands over the question here.
  page.visible = false;
  // The message differs from the free one in its second number, 1 for 0.
  game.tap((game.uim.layer(2001).children.at(-1) as AlertDialog).btn_agree);
  expect(game.sent()).toEqual([[16007, 1, SHOP]]);
});
