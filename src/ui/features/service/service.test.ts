/*
 * Tests the gift code page and the words for reaching the service. The http call is replaced by a
 * spy, so the tests decide what is answered and can count the requests. The stubbed global
 * supplies the address for codes and is restored after each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { http } from '#platform/services/http';
import { gd } from '#registry';
import { type Game, startGame } from '../../../../tests/harness/game';
import { codeAddress, type FuliPopKey } from './FuliPopKey';
import { contactOf, kindOf } from './serviceWords';
import type { VipKefuPanel } from './VipKefuPanel';

let game: Game;
beforeEach(async () => {
  game = await startGame();
  vi.stubGlobal('js_gameVars', { check_codeUrl: '/code?' });
});
afterEach(() => {
  game.end();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('asks for a code once, and keeps it when nobody answers', async () => {
  gd.player.roleName = '甲&乙';
  // The ampersand in the name must be encoded, or it would start a new parameter.
  expect(codeAddress('A B', 5)).toContain('&name=%E7%94%B2%26%E4%B9%99&code=A%20B&');
  const page = game.open<VipKefuPanel>(567, { data: null, args: [1] }).page as FuliPopKey;
  const asked = vi.spyOn(http, 'json').mockResolvedValueOnce({ ok: false, error: 'offline' });
  page.txt_input.text = 'ABC';
  game.tap(page.btn_get);
  // The first request is still pending, so this tap must not cause a second one.
  game.tap(page.btn_get);
  await vi.waitFor(() => expect(game.data.notices).toEqual(['兑换失败，请检查网络后重试']));
  expect([asked.mock.calls.length, page.txt_input.text]).toEqual([1, 'ABC']);
  const accepted = { ok: true, value: { msg: '兑换成功' } } as const;
  asked.mockResolvedValueOnce(accepted);
  game.tap(page.btn_get);
  // Typed while the accepted code is still being answered: the window must stay open and keep the
  // new text.
  page.txt_input.text = 'DEF';
  await vi.waitFor(() => expect(page.btn_get.enabled).toBe(true));
  expect(page.txt_input.text).toBe('DEF');
  asked.mockResolvedValueOnce(accepted);
  game.tap(page.btn_get);
  // This time the text is unchanged when the answer comes, so the window closes.
  await vi.waitFor(() => expect(game.uim.getUI(567)).toBeNull());
});

it.each([
  [{ QQ: '1', weChat: 'a', weChatCode: '' }, 'QQ号', '美女QQ号: 1\n美女微信号: a', '1'],
  [
    { QQ: '', weChat: 'a', weChatCode: 'x' },
    '二维码',
    '美女微信号: a\n扫码二维码\n立即添加VIP客服小姐姐',
    'a',
  ],
  [{ QQ: '', weChat: '', weChatCode: '' }, '信息', '', ''],
])('tells members of %o how they reach their service', (row, kind, text, copy) => {
  // Where a row has both contacts, both are shown but only the QQ number is copied.
  expect([kindOf(row as never), contactOf(row as never, '1')]).toEqual([kind, { text, copy }]);
});
