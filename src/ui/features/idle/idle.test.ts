/*
 * Tries the two idle pages within the windows that hold them: the price and time of the points
 * page, and the log lines of the other. Each test starts its own game, because the tables differ.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { FreeVipPop } from '../payment/FreeVipPop';
import type { FriendPop } from '../people/FriendPop';
import type { GuajiPanel } from './GuajiPanel';
import type { NewGuaJiPop } from './NewGuaJiPop';

let game: Game;
afterEach(() => game.end());

it('points buy a reward once there are enough; the last day of the card counts as one', async () => {
  // A reward costs 100 points; the cap is 600 without the card and 1200 with it.
  const global = {
    46033: { value: '60#10&120#10' },
    46034: { value: '60#20&120#20' },
    46036: { value: '600' },
    46037: { value: '1200' },
    46038: { value: '100' },
  };
  game = await startGame({ tables: { global } });
  const page = game.open<FreeVipPop>(244, new UIData(null, 2)).page as NewGuaJiPop;
  // Gives the page its points and a card ending `card` seconds from now, lets it redraw, and drops
  // earlier messages before the tap, so that only the claim itself is returned.
  const claim = (activePoint: number, card: number) => {
    const now = Math.floor(gd.serv.servertime / 1000);
    const privilegeEndTime = now + card;
    game.receive(277003, { onlineGuaJiStartTime: now, activePoint, privilegeEndTime });
    game.stage.step(50);
    game.sent();
    game.tap(page.btn_reward);
    return [`${page.bar.value}/${page.bar.maximum}`, page.txt_leaveTime.text, game.sent()];
  };
  // One point short: nothing is sent, and a card that ends now counts as none.
  expect(claim(99, 0)).toEqual(['99/600', '', []]);
  expect(game.data.notices.at(-1)).toBe('您的活跃点不足，无法领取');
  expect(claim(100, 86_000)).toEqual(['100/1200', '月卡剩余1天', [[277002]]]);
});

it('what others have written into a log stays text', async () => {
  const lang = { 7: '遇到{0}', 2780: '得到{0}' };
  game = await startGame({ tables: { lang, item: { 60: { 2: '剑' }, 61: { 2: '盾' } } } });
  const page = game.open<FriendPop>(526, new UIData(null, 3)).page as GuajiPanel;
  const log = (logLangId: number, param: string) => ({ type: 1, logTime: 1, logLangId, logParams: [param] });
  const logs = [log(7, '<b>坏人</b>'), log(2780, '60#2&61#3')];
  const rewards = { rewardList: [], taskRewards: [], rewardMultiple: 1 };
  game.receive(260002, { activited: 1, offLineTime: 5, ...rewards, logs });
  game.stage.step(50);
  // The tags must appear as letters, while the parameter of 2780 is told as items with counts.
  expect(textsOf(page.list_log)).toEqual(expect.arrayContaining(['遇到<b>坏人</b>', '得到2剑、3盾']));
});
