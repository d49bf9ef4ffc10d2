/*
 * Tests the pet windows from the player's side: choosing a pet, handling gear, appraising and
 * recycling. A simulated game runs on tables made for these cases; taps go in, and the messages,
 * notices and visible texts are compared. Server answers are fed in by hand, so the data stays as
 * it was until a test sends one.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import type { View } from '#platform/ui/View';
import { gd, TipsManager } from '#registry';
import type { ChongWuEquipJieDing, ChongWuEquipXiLian } from './ChongWuEquipJieDing';
import type { ChongWuEquipRecyclePop } from './ChongWuEquipRecyclePop';
import { type ChongWuPop, PetPages } from './ChongWuPop';
import type { PetChoicePage } from './PetChoicePage';
import type { PetGearPage } from './PetGearPage';

const [PACT, MEAT, COLLAR, DIRTY, PLAIN] = [61, 62, 71, 72, 73];
/**
 * The id is type plus level, so 2001 is type 2000 at level 1, and its nextId is 2002.
 */
const pet = (type: number, level: number) => {
  return {
    id: type + level,
    type,
    level,
    name: `宠${type}`,
    cost: `${PACT}#1`,
    attr: `1#${level}`,
    nextId: type + level + 1,
  };
};
/**
 * Column 23 makes 190 the place of each piece, the one place that has strengthening rows below.
 */
const gear = (grade: number) => ({ 1: 10, 4: grade, 19: 'gear', 23: 190, 12: '1#5' });
/**
 * The three pieces cover the cases that the gear page tells apart: COLLAR is appraised and can be
 * rerolled, DIRTY is not appraised, and PLAIN is appraised but has no xiLianCost.
 */
const tables = {
  item: {
    [PACT]: { 1: 3, 3: '契约', 19: 'pact' },
    [MEAT]: { 1: 3, 19: 'meat' },
    [COLLAR]: gear(30),
    [DIRTY]: gear(30),
    [PLAIN]: gear(10),
  },
  chongWu: { 2000: pet(2000, 0), 2001: pet(2000, 1), 3000: pet(3000, 0), 3001: pet(3000, 1) },
  petEquip: {
    [COLLAR]: { app: 1, itemid: COLLAR, xiLianCost: `${MEAT}#2` },
    [DIRTY]: { itemid: COLLAR, cost: `${MEAT}#1` },
    [PLAIN]: { app: 1, itemid: PLAIN },
  },
  petEquipStreng: {
    190: { 10001: { pos: 190, cost: `${MEAT}#1`, nextId: 10002 }, 10002: { pos: 190, attribute: '1#5' } },
  },
  petSkill: { 5: { id: 5, name: '叮当', quality: 40, desc: '响' } },
  global: { 43113: { value: `${MEAT}#7` } },
  tipsBox: { 204: { text: '{0}', buttons: '取消#确定' }, 205: { text: '{0}{1}', buttons: '取消#确定' } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  fillBag({ itemId: MEAT, count: 9 }, COLLAR, DIRTY, PLAIN, { itemId: PACT, count: 1 });
});
afterEach(() => game.end());

const open = <Page>(page: number): Page => {
  const window = game.open<ChongWuPop>(296, { data: null, args: [page] });
  game.sent();
  return window.page as Page;
};
const piece = (id: number, configId: number, skill = 0) => {
  return {
    uniqueId: Long.fromNumber(id),
    configId,
    count: 1,
    level: 0,
    data: skill ? [{ key: 1, value: skill }] : [],
  };
};

it('asks before a pet is chosen or changed, and keeps the level', () => {
  const page = open<PetChoicePage>(PetPages.CHOICE);
  game.tap(page.step.deal.btn);
  game.agree();
  expect(game.sent()).toEqual([[239003, 2000]]);
  // From here on the pet is type 3000 at level 1. Row 1 is that same type, so pressing there
  // raises a notice and sends nothing.
  game.receive(239001, 3001);
  expect(page.step.deal.btn.label).toBe('更换宠物');
  game.stage.step(400);
  game.tap(page.list.rowOf(1)!);
  game.tap(page.step.deal.btn);
  expect([game.sent(), game.data.notices]).toEqual([[], ['已拥有该宠物']]);
  game.tap(page.list.rowOf(0)!);
  game.tap(page.step.deal.btn);
  game.agree();
  // 2001 and not 2000: the new type is asked for at the level that the old pet had.
  expect(game.sent()).toEqual([[239004, 2001]]);
});

it('does with a piece what it allows, as it stands now', () => {
  const page = open<PetGearPage>(PetPages.GEAR);
  const buttons = () =>
    [page.btn_jianding, page.btn_up, page.btn_down]
      .filter(({ visible }) => visible)
      .map(({ label }) => label);
  // With nothing chosen and nothing worn the appraise button is the one shown, and both presses
  // end in a notice.
  game.tap(page.btn_jianding);
  game.tap(page.step.deal.btn);
  expect([buttons(), game.data.notices]).toEqual([['鉴 定'], ['请先选择装备', '未穿戴装备']]);

  // The grid is sorted by grade, so row 0 is COLLAR with 30 and row 2 is PLAIN with 10.
  const chosen = (place: number) => game.tap(page.bag.rowOf(place)!);
  chosen(0);
  expect(buttons()).toEqual(['穿 戴']);
  game.tap(page.btn_up);
  expect(game.sent()[0]?.[0]).toBe(13017);
  chosen(2);
  game.tap(page.btn_xilian);
  expect(game.data.notices.at(-1)).toBe('品质不足');

  // What is worn counts, not what was when it was chosen.
  game.tap(page.places.rowOf(0)!);
  // Tapping the place let go of PLAIN, so the worn piece that arrives now decides the button.
  game.receive(258008, [{ pos: 190, equipItem: piece(91, COLLAR) }]);
  expect(buttons()).toEqual(['卸 下']);
  // The same piece arrives again with skill 5, and the reroll has to open with this newer state.
  game.receive(258008, [{ pos: 190, equipItem: piece(91, COLLAR, 5) }]);
  game.tap(page.btn_xilian);
  game.sent();
  const reroll = game.uim.getUI(333) as ChongWuEquipXiLian;
  game.tap(reroll.deal.btn);
  expect(game.sent()[0]?.[0]).toBe(258004);
  game.uim.hide(333);

  game.stage.move((page.places.rowOf(0) as unknown as { grp_item: View }).grp_item);
  // One worn piece has the skill, out of the three that wake it.
  expect(textsOf(TipsManager.Instance.current!).join()).toContain('叮当(1/3)');
});

it('shows what became of its own piece only', () => {
  const window = game.open<ChongWuEquipJieDing>(332, { data: piece(5, DIRTY), args: [] });
  game.sent();
  game.tap(window.deal.btn);
  expect(game.sent()[0]?.[0]).toBe(258003);
  // Piece 6 is not the one this window was opened for, so its button has to stay. The answer for
  // piece 5 ends the appraisal. The count is 0 of 3 because that piece is not worn.
  game.receive(258005, piece(6, COLLAR));
  expect(window.deal.visible).toBe(true);
  game.receive(258005, piece(5, COLLAR, 5));
  expect([window.deal.visible, window.txt_info.text.includes('叮当(0/3)未激活')]).toEqual([false, true]);
});

it('leaves unknown pieces alone until their box is ticked', () => {
  const window = game.open<ChongWuEquipRecyclePop>(334);
  // Ticks add up from call to call. Reading the log before the press drops whatever the ticks
  // sent, so the first message left is the recycling; without one the count is 0.
  const sentWith = (...boxes: number[]) => {
    for (const box of boxes) game.tap((window.list.rowOf(box) as unknown as { cb_tick: never }).cb_tick);
    game.sent();
    game.tap(window.panel.deal.btn);
    // The pet wears nothing yet, so they would be of use.
    game.agree();
    return (game.sent()[0]?.[1] as unknown as unknown[] | undefined)?.length ?? 0;
  };
  expect(sentWith(2)).toBe(1);
  game.stage.step(3100);
  // Box 2 is still ticked and box 5 joins it. The first piece is counted again, because no answer
  // from the server has taken it out of the bag; for the same reason all three are there at the
  // end.
  expect(sentWith(5)).toBe(2);
  expect(gd.bag.petEquipList).toHaveLength(3);
});
