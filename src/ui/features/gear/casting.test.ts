/*
 * Drives the casting page by taps and server messages: a cast that succeeds, one that is refused
 * for want of a level, and the top level. The steps build on each other, as each message moves the
 * sword's slot to another config row and the following checks count on it.
 */
import { expect, it, vi } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { startGame } from '../../../../tests/harness/game';
import { gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { SmeltPages, type SmeltPop } from './SmeltPop';
import type { ZhuangBeiShenZhuAttrPop } from './ZhuangBeiShenZhuAttrPop';
import type { ZhuangBeiShenZhuPanel } from './ZhuangBeiShenZhuPanel';

const [SWORD, HELMET, COAL] = [11, 12, 31];
/**
 * Three levels of one slot. Ids are slot * 10 + level, so slot 4 has 40, 41 and 42. The last one
 * has no next and no price.
 */
const ladder = (slot: number, sort: number) =>
  Object.fromEntries(
    [0, 1, 2].map((level) => {
      const id = slot * 10 + level;
      // Attribute 50 stands beside 4 so that a list which fails to leave it out would be one line
      // too long.
      const gains = level ? `4#${level}|50#9` : '';
      return [
        level,
        {
          id,
          level,
          sort,
          StdMode: slot,
          typeName: `部位${slot}`,
          next: level < 2 ? id + 1 : 0,
          item: level < 2 ? `${COAL}#1` : '',
          condition: level ? '60' : '',
          atShow: gains,
          attShow: gains,
          show: `甲${level}<br>乙`,
        },
      ];
    }),
  );

it('casts slots, and tells how it went whatever is looked at by then', async () => {
  const game = await startGame({
    tables: {
      item: {
        [SWORD]: { 1: 2, 2: '剑', 23: 1 },
        [HELMET]: { 1: 2, 2: '盔', 23: 4 },
        [COAL]: { 1: 3, 2: '炭' },
      },
      zhuangbeishenzhu: { 1: ladder(1, 2), 4: ladder(4, 1) },
      conditions: { 60: { conditionType: 1, conditionParam: '60' } },
      attribute_score: Object.fromEntries(
        [4, 50].map((id) => [id, { description: `属性${id}`, display3: 1 }]),
      ),
    },
  });
  gd.worn.setEquipInfo([1, 4].map((index, i) => ({ ...items([SWORD, HELMET][i]!)[0]!, index })));
  fillBag({ itemId: COAL, count: 5 });
  const told = (sword: number, helmet: number): void =>
    game.receive(280002, [
      { stdMode: 1, cfgId: sword, rate: 2550 },
      { stdMode: 4, cfgId: helmet, rate: 5000 },
    ]);
  told(10, 40);
  const page = game.open<SmeltPop>(589, new UIData(null, SmeltPages.CASTING)).page as ZhuangBeiShenZhuPanel;
  // The helmet has sort 1 and the sword sort 2, which puts the sword in the second row.
  game.tap(page.list.rowOf(1)!);
  expect(page.step.txt_extra.text).toContain('25.5%');
  const result = vi.spyOn(ncm, 'show');
  // Reading the sent messages also empties them, so the next check sees only what the tap sends.
  game.sent();
  game.tap(page.step.deal.btn);
  expect(game.sent()).toEqual([[280003, 1]]);
  game.tap(page.list.rowOf(0)!);
  // The answer comes while the helmet is chosen, and twice. Exactly one message is expected, about
  // the sword.
  told(11, 40);
  told(11, 40);
  expect(result.mock.calls.map(([text]) => text)).toEqual(['神铸成功']);

  game.tap(page.list.rowOf(1)!);
  expect(page.step.list.dataProvider?.length).toBe(1);
  game.tap(page.step.deal.btn);
  // Level 1 carries condition 60, which this player doesn't meet: a notice appears and nothing is
  // sent.
  expect([game.sent(), game.data.notices.at(-1)]).toEqual([[], '等级达到60后可继续升级']);

  told(12, 40);
  expect([page.step.txt_closed.text, page.step.deal.visible]).toEqual(['已满级', false]);
  game.tap(page.btn_suit);
  const overview = uim.getUI(585) as ZhuangBeiShenZhuAttrPop;
  // The chosen key is 2, the sword's sort, although its slot is 1.
  expect([overview.list.chosen, overview.gains.txt_extra.text]).toEqual([2, '甲2\n乙']);
  game.end();
});
