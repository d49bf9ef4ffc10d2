/*
 * Plays the attribute column and the rising lines in a started game, stepping its clock by hand
 * instead of waiting. The first test changes the player's data, sends the notice and reads the
 * texts back; the second follows which layer holds the lines while windows open.
 */
import { expect, test } from 'vitest';
import { startGame } from '../../../../tests/harness/game';
import { clock } from '#platform/services/Clock';
import { gd, ncm } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { AttributeRune } from './AttributeRune';
import type { AttrInfoUI } from './AttrInfoUI';

const [ATTRIBUTES, RULES, WAYS] = [211, 749, 808];

test('the list of attributes tells plain percents, and counts down to the buff that revives', async () => {
  const game = await startGame();
  // Makes the server's time 1000 seconds now, so that the 1090 below lies 90 seconds ahead.
  gd.serv.servertime = 1_000_000 - clock.now;
  gd.times.reviveBuffCd = -1;
  const view = game.open<AttrInfoUI>(ATTRIBUTES);
  const texts = () =>
    [view.monHurtAdd, view.farmRate, view.cutHurt, view.recycleRatio].map(({ text }) => text);
  expect([texts(), view.txt_revive.text]).toEqual([['100%', '0%', '0', '100%'], '未激活']);
  // Nothing is redrawn until the notice: 3 is one of the ids that the column listens for.
  gd.player.attribute = { 30: 2500, 50: 7, 118: 12000, 161: 1230 };
  gd.player.sendNotif(3);
  expect(texts()).toEqual(['125%', '12.3%', '7', '120%']);
  gd.arpgInst.updateReviveBuffCd(1090);
  expect(view.txt_revive.text).toBe('00:01:30');
  game.stage.step(91_000);
  expect(view.txt_revive.text).toBe('生效中');

  const isOpen = () => [view.attr_gro.visible, gd.arpgInst.tongTianTeQuanUIPos];
  expect(isOpen(), 'at first').toEqual([false, false]);
  game.tap(view.icon_switch);
  expect(isOpen()).toEqual([true, true]);
  game.end();
});

test('lines on what has grown go behind a window that opens, and never lie on the ways to an item', async () => {
  const game = await startGame({ tables: { item: { 7: { 0: 7, 1: 3 } } } });
  const rise = (): void =>
    AttributeRune.ins().checkShowAttribute([1, 2, 3].map((type) => ({ type: `${type}`, value: '：+ 5' })));
  const layer = () => ncm.rising.parent?.label;
  game.open(RULES);
  rise();
  expect(layer()).toBe('noticeLayer');
  game.open(WAYS, new UIData(null, 7));
  // Lines last 1300 ms, so the layer changes here while some are still in sight.
  game.stage.step(200);
  expect(layer()).toBe('hudLayer');
  // The third line starts at 320 ms and is gone by 1620, so the next rise begins with an empty
  // container and chooses its layer anew.
  game.stage.step(3000);
  rise();
  expect(layer()).toBe('hudLayer');
  game.end();
});
