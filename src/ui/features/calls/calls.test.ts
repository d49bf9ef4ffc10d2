/*
 * Follows one siege call through its possible ends, and checks where the tip stands on a phone. An
 * observer of the siege model records whether the call counted as answered.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { gd } from '#registry';
import type { AssisKfSbktTip } from './AssisKfSbktTip';

const CALL = { data: { name: '甲', deliverId: 7 }, args: [] };
const SIEGE_CALL = 328;
const ANSWERED = 365;
const RULES = 749;

let game: Game;
afterEach(() => game.end());

it('a call goes by itself after five seconds, unanswered; only an answer ends it for good', async () => {
  game = await startGame({ tables: { deliver: { 7: { showName: '城楼' } } } });
  const heard: number[] = [];
  gd.kuafusbk.addObserver({ update: (id: number) => heard.push(id) } as never);
  const open = () => game.open<AssisKfSbktTip>(SIEGE_CALL, CALL);
  expect(open().txt_purpose.text).toContain('城楼');
  // The tip is still there at 4.9 seconds and gone by 6.1, with nothing sent and no answer
  // reported.
  game.stage.step(4900);
  expect(game.uim.getUI(SIEGE_CALL)).toBeTruthy();
  game.stage.step(1200);
  expect([game.uim.getUI(SIEGE_CALL), game.sent(), heard]).toEqual([null, [], []]);

  // A tip that comes unasked takes no taps at first, so the clock moves 700 ms before a button is
  // pressed.
  const read = () => {
    const tip = open();
    game.stage.step(700);
    return tip;
  };
  // He was about to press something else.
  game.tap(open().btn_sure);
  expect(game.sent()).toEqual([]);
  // The cancel button closes the tip without reporting an answer.
  game.tap(read().btn_closed);
  expect([game.uim.getUI(SIEGE_CALL), heard]).toEqual([null, []]);
  game.tap(read().btn_sure);
  expect(game.sent()).toEqual([[146008, gd.player.uid, 0]]);
  expect([game.uim.getUI(SIEGE_CALL), heard]).toEqual([null, [ANSWERED]]);
});

it('on phones a call keeps away from the keys of the skills', async () => {
  game = await startGame({ tables: {}, mobile: true, width: 996, height: 560 });
  // The right edge must stay left of 656, which keeps the last 340 pixels of the screen free.
  const tip = game.open<AssisKfSbktTip>(SIEGE_CALL, CALL);
  // The keys of both layouts begin there.
  expect(tip.getBounds().right).toBeLessThan(996 - 340);
  // Nobody fights beside an open window, in which he is about to press something.
  game.uim.hide(SIEGE_CALL);
  game.open(RULES);
  expect(game.open<AssisKfSbktTip>(SIEGE_CALL, CALL).getBounds().x).toBeGreaterThan(996 / 2);
});
