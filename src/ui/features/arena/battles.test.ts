/*
 * Plays the battles' panels and windows in a game from the test harness. The tests feed in server
 * messages, tap what a player would tap, and compare the texts shown or the messages sent. The
 * config is the small set of tables below, and every test starts a game of its own and ends it
 * afterwards, so nothing carries over.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { panelOf, panelWindows, secondPanelOf } from '../../../../tests/harness/panels';
import { textsOf } from '../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import { serverNow } from '#logic/time/server';
import type { PrizesPop } from '#ui/units/panels/PrizesPop';
import type { SidePanel } from '#ui/units/panels/SidePanel';
import { panels } from './panels';

const tables = {
  kuafuduoqiJiangli: { 2: { 1000: { id: 1000, giftid: '61#1' }, 3000: { id: 3000, giftid: '61#2' } } },
  diyuReward: { 1: { 0: { param: 1, reward: '61#9' } }, 3: { 0: { id: 301, param: 3, reward: '61#1' } } },
  sbkkfRewardPoint: { 1: { 1: { point: 10, reward: '61#1' }, 2: { point: 30, reward: '61#2' } } },
  biqiReward: { 1: { type: 1, needPoints: 100, reward: '61#1' }, 2: { type: 1, needPoints: 300 } },
  jiutian: { 1: { 0: { num: 1 }, 1: { num: 2, param: 8 } } },
  item: { 61: { 2: '石' } },
  lang: { 2617: '归{H}，{H}', 2618: '无主' },
  global: { 42889: { value: '14#15#前往战旗' }, 46204: { value: '28#14#前往宫殿' } },
  map: { 171000: { id: 171000 } },
};
let game: Game;
beforeEach(async () => {
  game = await startGame({ tables, windows: panelWindows(panels) });
  // The hero's uid, server and name are fixed here, as the expected texts contain them, such as S3
  // and 阿九.
  gd.player.uid = Long.fromNumber(1);
  gd.player.sid = 3;
  gd.player.roleName = '阿九';
});
afterEach(() => game.end());

const first = (kind: number) => game.open<SidePanel>(panelOf(kind));
const second = (kind: number) => game.open<SidePanel>(secondPanelOf(kind));

it('flags: a guild of the same name from elsewhere is another one, and the chosen ranking stays', () => {
  gd.union.unionName = '灯火';
  // The score follows from the rank: the guild of server 3 is second with 10 - 2 = 8 points, the
  // one of server 4 first with 9.
  const guild = (sid: number, rank: number) => ({ unionName: '灯火', sid, rank, score: 10 - rank });
  const scores = { personBean: [], selfScore: 1200, selfUnionScore: 8, hasReward: [] as number[] };
  const tell = () => game.receive(218002, { ...scores, unionBean: [guild(4, 1), guild(3, 2)] });
  const panel = first(Kind.kuafuduoqi);
  tell();
  expect(textsOf(panel.own_rank)).toEqual(['medal_2', 'S3.灯火', '8']);
  game.tap(panel.tabs.rowOf(1)!);
  // The same message again, now with the second tab chosen: the own row must still be that of the
  // persons, whose list is empty.
  tell();
  expect(textsOf(panel.own_rank)).toEqual(['未上榜', '阿九', '0']);

  const { claim } = second(Kind.kuafuduoqi);
  // 1200 points reach the step of 1000 but not that of 3000, so this claims 1000.
  game.tap(claim.btn!.btn);
  // The spread in tell copies only the reference to this array, so the next message carries the
  // pushed id.
  scores.hasReward.push(1000);
  tell();
  game.tap(claim.btn!.btn_go);
  // The target has moved on to 3000, and the one message sent is the claim: tapping btn_go has
  // sent nothing.
  expect([claim.data?.target, game.sent()]).toEqual([3000, [[218001, 1000]]]);
});

it('the road to hell pays for the slain, step by step, and the last step stays', () => {
  const panel = second(Kind.diyuzhilu);
  // The single step, 301, asks for 3 slain: 2 leave it ahead and 3 make it ready.
  const states = [2, 3].map((killCount) => {
    game.receive(252004, { jiFen: 0, killCount, reward: [] });
    return panel.claim.data?.state;
  });
  game.receive(252004, { jiFen: 0, killCount: 3, reward: [301] });
  expect([...states, panel.claim.data?.state]).toEqual(['ahead', 'ready', 'claimed']);
});

it('the battle of two sides shows what is reached and what comes next', () => {
  const panel = second(Kind.biqi);
  const at = (score: number) => {
    game.receive(79007, { rank: 0, score });
    return textsOf(panel.lines).filter((text) => /获得|奖励/.test(text));
  };
  // The steps lie at 100 and 300 points, so 100 points leave 300 - 100 = 200 to go.
  expect([at(0), at(100), at(300)]).toEqual([
    ['再获得100积分奖励升级为'],
    ['已获得', '再获得200积分奖励升级为'],
    ['恭喜你已获得最高奖励'],
  ]);
});

it('the siege leads to the flag, and to the palace once that has fallen, for who came later, too', () => {
  const panel = first(Kind.shenbingcheng);
  // The name holds markup and the {H} that the text 2617 uses for its gaps. Both must come out as
  // plain characters, and filling the second gap must not touch the {H} of the name.
  const defence = { sid: 2, unionId: Long.fromNumber(9), unionName: '<b>夜</b>{H}', openPalace: 0 };
  const way = () => textsOf(panel.lines).slice(2);
  game.receive(146003, defence);
  expect(way()).toEqual(['前往战旗', '前往', '归S2.<b>夜</b>{H}，S2.<b>夜</b>{H}']);
  game.receive(146003, { ...defence, unionName: '', openPalace: 1 });
  expect(way()).toEqual(['前往宫殿', '前往', '无主']);
});

it('a boss of the nine heavens returns when it was said, whatever news comes meanwhile', () => {
  gd.map.enter(171000);
  const panel = first(Kind.jiutian);
  const score = (jiFen: number) => game.receive(250005, { jiFen, killCount: 0, reward: [] });
  game.receive(250008, [{ mcid: 260009, time: 600, exit: 0 }]);
  // A little over 60 seconds of the 600 pass before the score arrives, which leaves 540, or
  // 00:09:00. Counting anew from the stored 600 at that redraw would show ten minutes.
  game.stage.step(60_100);
  score(8);
  expect(textsOf(panel.lines)).toEqual(expect.arrayContaining(['8/8', '00:09:00']));
});

it('prizes open on their first sheet again', () => {
  // Kind 2 is diyuzhilu of YulanType, whose first sheet pays for points and whose second pays for
  // kills.
  const open = () => game.open<PrizesPop>(763, { data: 2, args: [] });
  game.tap(open().tabs.rowOf(1)!);
  expect((uim.getUI(763) as PrizesPop).txt_title.text).toBe('击杀排行奖励预览');
  uim.hide(763);
  expect(open().txt_title.text).toBe('积分排行奖励预览');
});

it('who closes the choice of skills still sees when the fight begins, and can choose', () => {
  const panel = first(Kind.kuafuwzzb);
  // createTime is in seconds while serverNow gives milliseconds.
  gd.running.createTime = serverNow() / 1000;
  // The hero is the only one in allBuffPanelInfo, so his own choice is enough to end the choosing
  // for all.
  const shown = (select: number) => {
    const own = { rId: gd.player.uid, roleName: '阿九', camp: 1, cfgId: [1], select };
    gd.honourbattle.myBuffPanelInfo = own;
    gd.honourbattle.allBuffPanelInfo = { 1: own };
    gd.honourbattle.sendNotif(301);
    game.stage.settle();
    return [...textsOf(panel.lines), ...textsOf(panel.acts)].filter((text) => /开战|选择/.test(text));
  };
  expect([shown(0), shown(1)]).toEqual([['开战倒计时：', '选择技能'], []]);
});
