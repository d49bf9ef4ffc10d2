import { expect, test } from 'vitest';
import { startGame } from '../../../../tests/harness/game';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import type { AttrInfoUI } from './AttrInfoUI';

const ATTRIBUTES = 211;

test('the list of attributes tells plain percents, and counts down to the buff that revives', async () => {
  const game = await startGame();
  gd.serv.servertime = 1_000_000 - clock.now;
  gd.times.reviveBuffCd = -1;
  const view = game.open<AttrInfoUI>(ATTRIBUTES);
  const texts = () =>
    [view.monHurtAdd, view.farmRate, view.cutHurt, view.recycleRatio].map(({ text }) => text);
  expect([texts(), view.txt_revive.text]).toEqual([['100%', '0%', '0', '100%'], '未激活']);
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
