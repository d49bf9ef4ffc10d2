/*
 * Checks the reset date, the naming page and the naming window against prepared web replies. The
 * setup gives the game one naming activity that counts as running, and a player and server whose
 * values reappear in the expected addresses. Replies come asynchronously, so tests wait for
 * `arrived` before they look at the screen.
 */
import { setImmediate } from 'node:timers/promises';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { http } from '#platform/services/http';
import { md5 } from '#platform/services/md5';
import { Vars } from '#platform/Vars';
import { ActivityTimeUtil, AlertDialog, gd } from '#registry';
import { NamingPage, resetDate } from './NamingPage';
import type { NamingPop } from './NamingPop';

const ROW = 180001;
const tables = {
  activitys: { [ROW]: { id: ROW, group: 148, timeType: 3, activityType: ROW, description: '' } },
  guanming: { [ROW]: { txt: '', reward: '', condition: 30 } },
};
const settings = globalThis as { js_gameVars?: Record<string, unknown> };

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  settings.js_gameVars = { namingUrl: 'https://names.example/' };
  // The addresses expected below carry serverid=1 for this serverid of 0.
  Object.assign(Vars, { platform: '9', serverid: 0 });
  // The activity counts as running whatever the date, so the tests need no start or end times in
  // the table.
  ActivityTimeUtil.checkActivityState = () => true;
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  Object.assign(gd.player, { uid: Long.fromNumber(77), roleName: '甲' });
  Object.assign(gd.serv, { openDay: 3, openTime: 0 });
});
afterEach(() => {
  // The settings sit on globalThis and would otherwise outlive the game.
  delete settings.js_gameVars;
  game.end();
});

/**
 * The reply is stored under the full address, so the query fields are part of what a test expects.
 */
const answers = (page: string, reply: unknown) =>
  http.prepare(`https://names.example/${page}`, new TextEncoder().encode(JSON.stringify(reply)));
async function arrived(): Promise<void> {
  // Several turns of the event loop let chained promises finish before the stage settles and draws
  // the result.
  for (let i = 0; i < 5; i++) await setImmediate();
  game.stage.settle();
}

// A plain month, a step into the next year, and a server opened on 22 March that skips April
// because its 15 days end on 6 April.
it.each([
  ['2026-03-10', 0, '2026年4月1日'],
  ['2026-12-10', 0, '2027年1月1日'],
  ['2026-03-25', new Date(2026, 2, 22).getTime(), '2026年5月1日'],
])('gives the title anew on the first of a month: from %s', (today, openTime, reset) => {
  expect(resetDate(new Date(today).getTime(), openTime)).toBe(`${reset}0时0分冠名重置`);
});

it('shows the title, and lets only who has paid enough claim', async () => {
  answers('get_title.php?operid=9&serverid=1', [{ name: '灯会', state: 1 }]);
  const page = game.stage.add(new NamingPage());
  page.show({ data: null, args: [] });
  await arrived();
  expect(game.sent()).toEqual([[4003, 148], [4027, ROW], [4331]]);
  // Reports a payment, taps the claim button and returns what was sent. The condition is 30, so 29
  // brings only a notice and 30 sends the claim.
  const tell = (rechargeProgress: number, required = false) => {
    gd.feasts.UpdateQufuName({ hasGuanMingPower: true, required, rechargeProgress });
    game.stage.settle();
    game.tap(page.btn_get);
    return game.sent();
  };
  expect([tell(29), game.data.notices, tell(30)]).toEqual([[], ['充值金额不满足'], [[4330]]]);
  // State 1 means submitted: the button to name goes and the state text appears, although the
  // player has the right.
  expect([page.txt_title.text, page.btn_name.visible, page.txt_state.visible]).toEqual(['灯会', false, true]);
});

it('signs a title as it was typed, and sends it as one value', async () => {
  gd.feasts.UpdateQufuName({ hasGuanMingPower: true, required: false, rechargeProgress: 0 });
  const title = '灯 & 会#1';
  // The signature covers the values 9, 1, 77 and 甲 followed by the raw title, while the address
  // carries the encoded one.
  const sign = md5(`9177甲${title}`);
  // Unencoded, the & would begin a new field and the # would cut the address short.
  const fields = `operid=9&serverid=1&userid=77&nickname=%E7%94%B2&titlename=${encodeURIComponent(title)}`;
  answers(`title_name.php?${fields}&sign=${sign}`, { code: 200, message: '好' });
  const window = game.open<NamingPop>(323);
  window.input.text = title;
  // Agrees at once in place of the player, so the tap on submit goes straight through to the
  // request.
  const agree: typeof AlertDialog.showAlert = (_text, _title, _words, answered) =>
    answered?.run?.(AlertDialog.AGREE) as never;
  AlertDialog.showAlert = agree;
  game.tap(window.btn_submit);
  await arrived();
  expect([game.data.notices, game.uim.getUI(323)]).toEqual([['好'], null]);
});
