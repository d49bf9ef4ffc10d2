/*
 * Plays the body windows in a started game with small tables made for these cases. Each test sets
 * the hero's state, opens a window, empties the list of sent messages and then taps, so that what
 * it compares comes from the taps alone. Results are read as messages to the server, as notices
 * and as texts on the screen. The game is started anew before each test and ended after it.
 */
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS } from '../../../../tests/harness/gameData';
import { textsOf } from '../../../../tests/harness/texts';
import { gd } from '#registry';
import type { BodyPage } from './BodyPage';
import type { CuitiDanYaoPop } from './CuitiDanYaoPop';
import type { CuitiPop } from './CuitiPop';
import type { FourInheritPop } from './FourInheritPop';
import type { GMChangeCareer } from './GMChangeCareer';
import type { GodBodyPage } from './GodBodyPage';
import type { LianTiPop } from './LianTiPop';

const [PILL, BOUND] = [61, 62];
/**
 * Just enough rows for the tests. A talent try costs 2 pills, the first lineage 5, and the second
 * only 1 but under a condition that fails. The one god-demon part goes from level 0 straight to
 * 20, its last, so a single answer from the server can finish it.
 */
const tables = {
  item: { [PILL]: { 1: 3, 2: '丹', 14: BOUND, 19: 'pill' }, [BOUND]: { 1: 3, 2: '丹', 19: 'pill' } },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  global: { 46010: { value: FAILS } },
  tipsBox: { 225: { text: '转职{0}', buttons: '取消#确定' } },
  lianti: Object.fromEntries(
    [101, 102].flatMap((type) =>
      [0, 1].map((level) => [
        type * 10 + level,
        {
          id: type * 10 + level,
          type,
          level,
          pr: 2900,
          nextId: level ? 0 : type * 10 + 1,
          attribute: level ? '1#5' : '',
        },
      ]),
    ),
  ),
  shenmo: {
    1: {
      1000: {
        type: 1,
        level: 0,
        nextId: 1001,
        upgrade: 5000,
        cost: `${PILL}#1`,
        extCost: `${BOUND}#2`,
        name: '天灵',
      },
      1001: { type: 1, level: 20, name: '天灵' },
    },
  },
  cuiticfgs: { 1: { cost1: `${PILL}#2`, probability1: 2900 }, 2: {} },
  cuitiPoint: { 1: { type: 1, name: '生命', max: 5, proportion: 10 } },
  lineage: {
    1: { 0: { level: 0, costItems: `${PILL}#5` } },
    2: { 0: { level: 0, costItems: `${PILL}#1`, condition: FAILS } },
  },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  // Three pills are too few for the first lineage, while the nine bound ones would do if they
  // counted.
  fillBag({ itemId: PILL, count: 3 }, { itemId: BOUND, count: 9 });
});
afterEach(() => game.end());
const open = <Page>(page: number): Page => {
  const window = game.open<LianTiPop>(398, { data: null, args: [page] });
  // Reading the sent messages also clears them; this drops the requests that opening makes.
  game.sent();
  return window.page as Page;
};

// The table holds bodies 101 and 102, and the window is expected to choose 102. Its chance of 2900
// must read 29%.
it('opens on the first body that shows', () => {
  const { list, step, chosen } = open<BodyPage>(0);
  expect([chosen, list.dataProvider?.length, step.txt_extra.text]).toEqual([102, 4, '成功率：29%']);
  game.tap(step.deal.btn);
  expect(game.sent()).toEqual([[268003, 102]]);
});

// The button is tapped once without and once with the tick, and the flag in the message must
// follow. The ticked price has two entries, the pill and the bound one. After the answer with
// level 20 the tick box has to be gone.
it('pays for protection only when it is ticked, and ends at the last level', () => {
  const page = open<GodBodyPage>(1);
  game.tap(page.step.deal.btn);
  game.tap(page.box_protect);
  game.tap(page.step.deal.btn);
  expect(game.sent()).toEqual([
    [248003, 1, false],
    [248003, 1, true],
  ]);
  expect(page.step.deal.price.dataProvider?.length).toBe(2);
  const shenMoDuanTiBeanList = [{ configId: 1001, type: 1, level: 20 }];
  game.receive(248002, { shenMoSuitConfigId: 100, shenMoDuanTiBeanList });
  expect([page.step.txt_closed.text, page.box_protect.visible]).toEqual(['已满级', false]);
});

// The second value is the number of tries sent, undefined where nothing may be sent. One pill
// still shows the price of a single try, 2, and ends in a notice; 19 pay for 9 tries at 18; 40
// would pay for 20 but stop at 10.
it.each([
  [1, undefined],
  [2, 1],
  [19, 9],
  [40, 10],
])('tries a talent as often as %i pills pay for', (count, tries) => {
  fillBag({ itemId: PILL, count });
  gd.cuitiData.updateTianfu({ tf1: 1, tf2: 2, perceptionConfigId: 2 });
  const window = game.open<CuitiPop>(388);
  game.sent();
  const card = window.list.rowOf(0) as unknown as { deal: { btn: never; price: Container } };
  expect(textsOf(card.deal.price).join('')).toContain(`/${2 * (tries ?? 1)}`);
  game.tap(card.deal.btn);
  expect(game.sent()).toEqual(tries ? [[232006, 1, tries]] : []);
  expect(game.data.notices).toEqual(tries ? [] : ['物品不足！']);
});

// One tap takes the points left from 10 to 8: the type has a max of 5 and holds 3, so it doesn't
// take all 10. No answer is played in after the message, hence the text must still say 8 at the
// end.
it('shows points that were put up as such until the server has taken them', () => {
  gd.cuitiData.updateDanyao({
    usageCount: 0,
    remainingPoints: 10,
    fengHaoId: 1,
    bean: [{ type: 1, count: 3 }],
  });
  gd.cuitiData.choseChangePoint = 10;
  const window = game.open<CuitiDanYaoPop>(389);
  game.sent();
  game.tap((window.list.rowOf(0) as unknown as { btn_add: never }).btn_add);
  expect(window.txt_left.text).toBe('未分配点数：8');
  game.tap(window.btn_ok);
  expect([game.sent().map(([id]) => id), window.txt_left.text]).toEqual([[232001], '未分配点数：8']);
});

it('raises a lineage for unbound items only, and tells what is missing', () => {
  gd.inherit.updateInheritInfo({
    lineageUnionId: 0,
    lineageRoleBeanList: [1, 2].map((type) => ({ type, level: 0 })),
  });
  const window = game.open<FourInheritPop>(451);
  game.sent();
  const raise = (place: number) =>
    game.tap((window.list_inherit.rowOf(place) as unknown as { deal: { btn: never } }).deal.btn);
  // Two taps on the first lineage each report 2 missing pills, 5 less the 3 held. The second
  // lineage is affordable but fails its condition, so it reports that instead.
  for (const place of [0, 0, 1]) raise(place);
  expect([game.sent(), game.data.notices]).toEqual([[], ['需要丹*2', '需要丹*2', '等级不足']]);
  fillBag({ itemId: PILL, count: 5 });
  // Lets the window take up the new bag before the next tap.
  game.stage.settle();
  raise(0);
  expect(game.sent()).toEqual([[238001, 1]]);
});

it('changes the career once asked, while changes are left and no rest is due', () => {
  gd.player.career = 2;
  const window = game.open<GMChangeCareer>(3454);
  const after = (leftConvertCount: number, rest: number) => {
    // A rest of 0 stays 0 and so means none; otherwise it becomes an end time in seconds of the
    // server's clock.
    const cdEndTime = rest && Math.floor(gd.serv.servertime / 1000) + rest;
    gd.player.updateChangeCareerInfo({ leftConvertCount, cdEndTime });
    game.stage.settle();
    game.sent();
    game.tap(window.btn_career1);
    // Only an allowed change asks first: nothing may have been sent before the player agrees.
    if (leftConvertCount > 0 && !rest) {
      expect(game.sent()).toEqual([]);
      game.agree();
    }
    return game.sent()[0] ?? game.data.notices.at(-1);
  };
  // With career 2 the second button stands for 3, which is what the last message carries. The
  // first case has neither changes nor rest on its side and must name the changes.
  expect([after(0, 90), after(2, 90), after(2, 0)]).toEqual([
    '剩余转职次数不足！',
    '还在冷却中！',
    [8052, 3],
  ]);
});
