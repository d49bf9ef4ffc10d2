/*
 * Runs the spirit windows in a simulated game with small tables made for these cases. Each test
 * sets player data or opens a window, taps or feeds in an answer, and then compares texts,
 * visibility and sent messages. A new game is started before each test and ended after it, so no
 * state passes between them. Calls to `game.sent()` hand over what was sent since the last call,
 * which makes their order matter.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS } from '../../../../tests/harness/gameData';
import { gd } from '#registry';
import { tierText } from './FatePage';
import type { FuxiPage } from './FuxiPage';
import { fuxiSuit } from './FuxiTaoZhuangSuit';
import type { LotPage } from './LotPage';
import type { TianMingPop } from './TianMingPop';
import type { UniqueSkillPage } from './UniqueSkillPage';

const [CRANE, TIGER] = [71, 72];
const TYPES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
/**
 * One row of the set table: level 2 of kind 1 has id 21, needs 6 pieces and leads to 31. Level 3
 * is the last, so its next id is 0.
 */
const tier = (level: number, kind: number) => {
  return [
    {
      id: 10 * level + kind,
      level,
      num: kind === 1 ? 6 : 10,
      nextId: level < 3 ? 10 * level + 10 + kind : 0,
    },
  ];
};
/**
 * The first skill group has a condition that fails and the second has none, so only the second
 * should get a tab. Each Fuxi level names the next through (level + 1) % 4, which turns 3 into 0
 * and so ends the chain.
 */
const tables = {
  item: { [CRANE]: { 1: 2, 3: '鹤', 19: 'x', 23: 211 }, [TIGER]: { 1: 2, 3: '虎', 19: 'x', 23: 212 } },
  jueji: {
    1: { 1: { id: 1, itemId: CRANE, itemName: '藏', suitName: '藏', showCondition: FAILS } },
    2: { 5: { id: 5, itemId: TIGER, itemName: '虎步', suitName: '虎形', suitId: '9' } },
  },
  equipsuit: { 9: { name: '虎套', num: 2, subType: '212#213', desc: '快' } },
  fuxi: Object.fromEntries(
    TYPES.map((type) => [
      type,
      Object.fromEntries(
        [0, 1, 2, 3].map((level) => [level, [{ type, level, nextId: (level + 1) % 4, name: `器${type}` }]]),
      ),
    ]),
  ),
  fuxitaozhuang: Object.fromEntries(
    [1, 2, 3].map((level) => [level, { 1: tier(level, 1), 2: tier(level, 2) }]),
  ),
  fate: { 1: { id: 1, type: 1, lv: 0 } },
  fatenum: { 1: { id: 1, lv: 0, nextId: 2 }, 2: { id: 2, lv: 6, nextId: 0 } },
  chouqian: { 1: { id: 1, type: 2, award: `${TIGER}#1` } },
  global: { 43162: { value: '2#10' } },
  tipsBox: { 212: { text: '{0}{1}', buttons: '取消#确定' } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());
/**
 * Strips the markup, so the checks do not depend on colours.
 */
const plain = (text: string) => text.replaceAll(/<[^>]+>/g, '');

it('wears the piece that is a unique skill; groups that are closed have no tab', () => {
  fillBag(TIGER);
  const page = game.open(241, { data: null, args: [4] }) as unknown as { page: UniqueSkillPage };
  const { groups, step, txt_name } = page.page;
  expect([groups.dataProvider?.source.map(({ name }) => name), txt_name.text]).toEqual([['虎形'], '虎步']);
  // Discards what opening the page sent, so that the next call holds just the result of the tap.
  game.sent();
  game.tap(step.deal.btn);
  expect(game.sent()[0]?.slice(0, 2)).toEqual([13017, 1]);
  // Plays the server's part: the piece now fills slot 212, and the notice makes the open page draw
  // again.
  gd.worn.setEquipInfo([{ ...gd.bag.equipList[0]!, index: 212 } as never]);
  gd.player.sendNotif(662);
  game.stage.settle();
  expect(step.txt_closed.text).toBe('已激活');
});

it('names the tiers of the Fuxi set that six and ten pieces reach', () => {
  // Levels left out count as 0, so all ten types are always set.
  const have = (...levels: number[]) =>
    gd.fuxiData.updateFuxiData(TYPES.map((type, i) => ({ type, level: levels[i] ?? 0 })));
  const tiers = (text: string) => plain(text).match(/\(\d+\/\d+\)件伏羲装备达到\d+阶/g);
  // Five pieces at level 1 miss the tier of six by one: nothing is reached, and both tiers of
  // level 1 are still to come.
  have(1, 1, 1, 1, 1);
  expect([fuxiSuit().now, tiers(fuxiSuit().next)]).toEqual([
    '',
    ['(5/6)件伏羲装备达到1阶', '(5/10)件伏羲装备达到1阶'],
  ]);
  // Six pieces stand at 3 and all ten at 1 or more, so six reach level 3 and ten reach level 1.
  // The six have no higher tier, so only ten at level 2 remains, with 6 of 10 done.
  have(3, 3, 3, 3, 3, 3, 1, 1, 1, 1);
  expect(tiers(fuxiSuit().now)).toEqual(['(6/6)件伏羲装备达到3阶', '(10/10)件伏羲装备达到1阶']);
  expect(tiers(fuxiSuit().next)).toEqual(['(6/10)件伏羲装备达到2阶']);
});

it('offers no step beyond the last level of a Fuxi piece', () => {
  gd.fuxiData.updateFuxiData([{ type: 1, level: 3 }]);
  const { page } = game.open(241, { data: null, args: [6] }) as unknown as { page: FuxiPage };
  expect(page.step.txt_closed.text).toBe('已满级');
});

it('tells of the fates together: what is reached, and what comes', () => {
  const have = (level: number, suitConfigId: number) =>
    gd.tianming.updateInfo({ suitConfigId, fateBeanList: [{ type: 1, level }] });
  // Level 3 is short of the 6 that the second row asks for, so the coming tier is shown. Level 7
  // with the second row reached has no next tier, and the reached one is shown.
  have(3, 1);
  expect(plain(tierText())).toBe('下阶属性：Lv.6  未激活');
  have(7, 2);
  expect(plain(tierText())).toBe('天命等级：Lv.7  已激活');
});

it('draws a lot after the holder has rocked, or at once; only the answer shows it', () => {
  gd.chouqian.updateInfo({ configId: 0, surplusCount: 1, surplusBuyCount: 0 });
  const page = game.open<TianMingPop>(319, { data: null, args: [1] }).page as LotPage;
  game.sent();
  // Two taps during the rocking must lead to one draw. Nothing is sent yet, since the request
  // waits for the animation.
  game.tap(page.btn_get);
  game.tap(page.btn_get);
  expect(game.sent()).toEqual([]);
  // Long enough for rocking and clip together. The request is out by then, but the lot stays
  // hidden until the answer is received.
  game.stage.step(1000);
  expect([game.sent(), page.grp_lot.visible]).toEqual([[[259003]], false]);
  game.receive(259007, { configId: 1, surplusCount: 0, surplusBuyCount: 0 });
  expect([page.grp_lot.visible, page.qGrp.visible]).toEqual([true, true]);
  // Taking the prize is answered by a state without lot or draws. The next two taps then meet the
  // limits of draws and of purchases, so they leave notices and no message.
  game.tap(page.btn_get0);
  game.receive(259007, { configId: 0, surplusCount: 0, surplusBuyCount: 0 });
  game.tap(page.btn_get);
  game.tap(page.jiaBtn);
  expect([game.sent(), game.data.notices]).toEqual([[[259004]], ['剩余次数不足', '今日购买次数已达上限']]);
});
